const HUNDREDTHS = 10_000

/** Returns the chances for these weights as players read them: in percent with two decimals, together exactly 100. */
export function percents(weights: readonly number[]): string[] {
  const all = weights.reduce((sum, weight) => sum + weight, 0)
  const exact = weights.map((weight) => (weight * HUNDREDTHS) / all)
  const parts = exact.map(Math.floor)
  const missing = HUNDREDTHS - parts.reduce((sum, part) => sum + part, 0)
  // the numbers with the greatest loss are rounded up; with equal losses the rarest, where it shows least
  const lost = (at: number) => Math.round(1000 * ((exact[at] ?? 0) - (parts[at] ?? 0)))
  const order = [...parts.keys()].sort((a, b) => lost(b) - lost(a) || (parts[a] ?? 0) - (parts[b] ?? 0))
  const raised = new Set(order.slice(0, missing))
  return parts.map((part, at) => `${(part + Number(raised.has(at))) / 100}%`)
}
