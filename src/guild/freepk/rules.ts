// Rules that the client and the world share.

type Range = readonly [low: number, high: number]

/** The price of the next match or challenge, after so many paid ones. */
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
  /** matches that still count as used */
  readonly used: number
  /** seconds until the next used match is given back */
  readonly wait: number
}

/** Used matches are given back one after the other. */
export function freeMatches([most, period]: Range, used: number, since: number, now: number): FreeMatches {
  const passed = Math.max(0, now - since)
  const left = Math.max(0, used - Math.floor(passed / period))
  return { left: Math.max(0, most - left), used: left, wait: left > 0 ? period - (passed % period) : 0 }
}
