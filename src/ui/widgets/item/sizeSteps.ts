import { zq } from '../../../app/zq'

export interface SizeStep {
  percent: number
  letters: number
}

/** on the screen */
const LEAST_LETTERS = 20
const PERCENT = [100, 95, 90, 85, 80, 70, 60, 55, 50, 45] as const
const LETTERS = [22, 22, 22, 22, 22, 18, 18, 16, 16, 16] as const

/** The size of an item cell at a step, from the game tables when they say so. */
export function sizeStep(step: number): SizeStep | undefined {
  const own = zq.cfg?.get('Basics')?.get('Basics')?.icon_size as { [step: number]: readonly number[] } | undefined
  const [percent, letters] = own ? (own[step] ?? []) : [PERCENT[step - 1], LETTERS[step - 1]]
  if (percent === undefined) {
    return undefined
  }
  // the letters shrink with their cell, but can still be read
  return { percent, letters: Math.max(letters ?? 0, Math.ceil((LEAST_LETTERS * 100) / percent)) }
}
