// A rule of units that the client and the world share.

/** The HP that a fight leaves to a unit are kept as a share: this one belongs to a unit that wasn't hurt. */
export const FULL_HP = 10_000
