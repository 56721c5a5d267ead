import type { CfgTable } from '../app/cfg/CfgTable'

type Forms = CfgTable<{ readonly id: number; readonly public?: number; readonly quality?: number }>

/** Which form a treasure has at another star: each awakening leads to the next of its family, if there is one. */
export function formAt(
  rows: Forms,
  awakenings: readonly number[],
  { code, star }: { readonly code: number; readonly star: number },
  goal: number,
): number {
  const family = rows.get(code)?.public
  const forms = family ? rows.values.filter((row) => row.public === family) : []
  const codes = forms.sort((a, b) => (a.quality ?? 0) - (b.quality ?? 0)).map(({ id }) => id)
  const last = codes.length - 1
  const stepsBy = (reached: number): number => Math.min(awakenings.filter((one) => one <= reached).length, last)
  const place = codes.indexOf(code) + stepsBy(goal) - stepsBy(star)
  return codes[Math.max(0, Math.min(place, last))] ?? code
}
