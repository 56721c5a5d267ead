// Rules that the client and the world share.

/** The key of a goal's progress. */
export const progressKey = (goal: number): number => 10_000 + goal

/** Keys of an event's pass: whether it was bought, and whether a level's free or paid award was claimed. */
export const PASS_BOUGHT = 11
export const freeKey = (level: number): number => 1000 + level
export const paidKey = (level: number): number => 2000 + level

/** Keys of the first seven days: the money recharged in cents, and the highest milestone whose award was claimed. */
export const RECHARGED = 1000
export const MILESTONE = 2000
/** The key that marks the award for an amount of recharged money as claimed. */
export const totalKey = (id: number): number => RECHARGED + id
