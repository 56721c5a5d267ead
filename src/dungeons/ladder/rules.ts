// Rules that the client and the world share.

/** The ids of each ladder's floors begin after another multiple of this number. */
const LADDER = 10_000

/** The number just before a ladder's first floor. */
export const footOf = (ladder: number): number => ladder * LADDER

/** Counts the floors of a ladder up to this one; 0 for the ladder's foot. */
export const heightOf = (id: number): number => id % LADDER

/** The highest floor that the player has won; before the first victory, the ladder's foot. */
export const progressOn = (ladder: number, won: number | undefined): number => won || footOf(ladder)
