// Rules that the client and the world share.

/** seconds before the end of a season at which its god leaves */
export const REST = 600

/** Which boss a season has. */
export const godOfSeason = (season: number, count: number): number => season % count || count
