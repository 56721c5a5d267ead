// Requests of the pass for orders that the client and the world share.

/** claim the award of a task, and those of all reached levels */
export const [CLAIM_TASK, CLAIM_LEVELS] = [1, 2] as const
