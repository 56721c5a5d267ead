// A request of the pool of prizes that the client and the world share, besides a draw.

/** fill the pool again */
export const RESET = 2
