// Rules that the client and the world share.

/** Keys of the day's pack: whether it was bought, whether a row was claimed, and the progress of a task. */
export const BOUGHT = 1
export const claimedKey = (row: number): number => 100 + row
export const progressKey = (task: number): number => 1000 + task
