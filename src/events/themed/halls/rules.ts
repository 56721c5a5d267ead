// A key of the halls that the client and the world share.

/** the number of the running period */
export const PERIOD = 7
