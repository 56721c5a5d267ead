// Rules that the client and the world share.

/** The period after which a count of purchases is set to zero. */
export const Period = { day: 1, week: 2, month: 3, ever: 4 } as const
export type Period = (typeof Period)[keyof typeof Period]
