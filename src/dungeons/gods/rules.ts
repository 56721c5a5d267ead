/** Which boss a season has. */
export const godOfSeason = (season: number, count: number): number => season % count || count
