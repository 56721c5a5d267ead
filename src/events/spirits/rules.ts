// Keys of the draws that the client and the world share.

/** The key that marks a target as claimed. */
export const targetKey = (target: number): number => 100 + target
