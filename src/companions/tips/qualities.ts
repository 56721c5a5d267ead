/** qualities that companions can have */
export const QUALITIES = [3, 4, 5, 6, 7] as const
/** which only stars bring */
export const BY_STARS = 7
