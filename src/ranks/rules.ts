// Rules that the client and the world share.

/** The key under which a row names the partner for which the player is ranked. */
export const PARTNER = 1

/** Rankings by percent have values in hundredths. */
export const HUNDREDTHS = 100

/** The last six digits of some values are the score. Multiples of this number only set the order of the rows. */
export const ORDER = 1_000_000
