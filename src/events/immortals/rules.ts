// Keys of the feast that the client and the world share.

/** the feast's start, the round of recharging, the last claimed milestone, and the recharged money */
export const FeastKeys = { start: 1, round: 3, goal: 4, charged: 5 } as const
/** The keys that mark the award of a quest, and that of a tier of a round, as claimed. */
export const questKey = (quest: number): number => 100 + quest
export const tierKey = (round: number, tier: number): number => 1000 * round + tier
