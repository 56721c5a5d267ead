/** The arena of the player's own server (1), and the arena of several servers (2). All other numbers count as 2. */
export const AreanType = { arena: 1, arena_cross: 2 } as const
export type AreanType = (typeof AreanType)[keyof typeof AreanType]
