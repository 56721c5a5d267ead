/** The arena of the player's own server, and the arena of several servers. Any number except the first counts as the second. */
export const AreanType = { arena: 1, arena_cross: 2 } as const
export type AreanType = (typeof AreanType)[keyof typeof AreanType]
