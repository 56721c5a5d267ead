/** How many eggs the last hatch asked for, when the player chose them one by one. */
export const single: { count: number | null } = { count: null }
