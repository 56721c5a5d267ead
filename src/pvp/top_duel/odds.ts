/** arithmetic loses it: fifty times 2.3 is a little less than 115 */
const LOST = 1e-6

/** Points that a right guess brings back: the player reads them before he stakes his own. */
export const payoutOf = (staked: number, odds: number): number => Math.floor(staked * odds + LOST)
