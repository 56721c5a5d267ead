// Rules of a guild's foundation that the client and the world share.

/** number of letters in a guild's name */
export const NAME = { shortest: 2, longest: 6 } as const
/** the parts of a guild's banner */
export const Banner = { flag: 1, sign: 2 } as const
