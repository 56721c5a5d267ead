// Rules that the client and the world share.

/** Keys of a gift that the server has begun for a player: the time of its start, and the number of purchases of a charge. */
export const begunKey = (gift: number): number => 100 + gift
export const boughtKey = (chargeId: number): number => 1000 + chargeId

const PLACES = 100
/** Gives the key of the choice for a place of a pack. The arguments count from 0, the keys from 1. */
export const placeKey = (pack: number, place: number): number => PLACES * pack + place + 1
/** The pack and the place of such a key. */
export const placeOf = (key: number): readonly [pack: number, place: number] => [
  Math.floor(key / PLACES),
  (key % PLACES) - 1,
]
