/**
 * Returns how many bought tries are left when the free ones are renewed; free tries are used first. Kept tries count as bought on
 * the new day: they raise the price of the next one, and nobody can hoard more than can be bought in a day.
 */
export const keptTries = (free: number, bought: number, used: number): number =>
  Math.max(0, Math.min(bought, free + bought - used))
