/** The arena of the own server, and that among several. Whatever isn't the first counts as the second. */
export const AreanType = { arena: 1, arena_cross: 2 } as const
export type AreanType = (typeof AreanType)[keyof typeof AreanType]
