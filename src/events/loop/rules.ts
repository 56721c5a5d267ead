// Rules of the wishing tree that the client and the world share.
import type { TreePrize } from './tables'

/** key of the number of chops */
export const CHOPS = 1

/** number of chops until a guaranteed prize */
export const TOP_PRIZE_AFTER = 90

/** day of the server from which on other chances are valid */
const LATER = 22
/** The chance of a prize in hundredths of a percent; 0 for prizes that can't come yet. */
export const chanceOf = ({ prob = 0, prob1 = 0 }: TreePrize, openDays: number): number =>
  openDays >= LATER ? prob1 : prob
