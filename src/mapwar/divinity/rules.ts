// Rules that the client and the world share.
import type { ItemPair } from '../../app/cfg/rows'

/** all HP, in percent */
export const FULL = 100

const ZONE = 100
/** The id of a place contains its zone and its code, which is the same in each zone. */
export const placeId = (zone: number, code: number): number => zone * ZONE + code
export const zoneOf = (place: number): number => Math.floor(place / ZONE)
export const codeOf = (place: number): number => place % ZONE

/** The price of the next recovery; behind the end of the table, the last price. */
export const recoveryCost = (costs: { readonly [time: number]: ItemPair }, used: number): ItemPair | undefined =>
  costs[used + 1] ?? Object.values(costs).at(-1)
