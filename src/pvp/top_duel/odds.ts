/** makes up for rounding errors: 50 * 2.3 is a little less than 115 */
const LOST = 1e-6

/** The points that a right guess returns; the player sees them before staking points. */
export const payoutOf = (staked: number, odds: number): number => Math.floor(staked * odds + LOST)
