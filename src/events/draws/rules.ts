// Keys that the client and the world share.

/** the number of draws, in most events */
export const DRAWS = 1
/** from this key on most events store the claimed targets */
export const CLAIMED = 10_000

/** the requests of most events with draws: draw, claim the reached targets, and choose the wished prize */
export const [DRAW, CLAIM, CHOOSE] = [1, 2, 3] as const
