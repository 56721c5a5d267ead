// Requests of the treasure dig that the client and the world share.

/** choose a big prize, and dig at a place */
export const [CHOOSE, UNEARTH] = [1, 2] as const
