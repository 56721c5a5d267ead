// Rules that the client and the world share.

/** seconds before the end of a season at which its god leaves */
export const REST = 600

/** further fights with the god of a season that a player can buy in a day */
export const MOST_BOUGHT = 5

/** Which boss a season has. */
export const godOfSeason = (season: number, count: number): number => season % count || count
