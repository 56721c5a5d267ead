/** what companions are, and can become */
export const QUALITIES = [3, 4, 5, 6] as const
