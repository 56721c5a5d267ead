// Keys of the rankings that run in turn, for the client and the world.

/** Where a ranking keeps the players whom the player has liked. */
export const likesKey = (type: number): number => 10 * type + 2
/** Where a ranking keeps the player's place at its end. */
export const lastPlaceKey = (type: number): number => 10 * type + 4
