/** Number of eggs in the last request, if the player has chosen it himself. */
export const single: { count: number | null } = { count: null }
