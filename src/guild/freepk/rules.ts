// Rules that the client and the world must read alike.

type Range = readonly [low: number, high: number]

/** What the next one costs after so many that were paid for. */
export function extraCost(prices: { readonly [price: string]: Range }, paid: number): number {
  const fitting = Object.keys(prices)
    .map(Number)
    .sort((a, b) => a - b)
    .find((price) => {
      const [low, high] = prices[price] as Range
      return low <= paid && paid <= high
    })
  return fitting ?? 1
}

export interface FreeMatches {
  readonly left: number
  /** still used, after those that have come back */
  readonly used: number
  /** seconds until one more comes back */
  readonly wait: number
}

/** Used matches come back one after the other. */
export function freeMatches([most, period]: Range, used: number, since: number, now: number): FreeMatches {
  const passed = Math.max(0, now - since)
  const left = Math.max(0, used - Math.floor(passed / period))
  return { left: Math.max(0, most - left), used: left, wait: left > 0 ? period - (passed % period) : 0 }
}
