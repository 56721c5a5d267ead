// Rules that the client and the world share.
import { DateUtils } from '../../app/utils/DateUtils'
import type { BaitRow, FishingConfig, FishRow } from './tables'

const WHOLE = 10_000
const STARS_A_LEVEL = 5

/** Gives the levels that a partner adds to his boat. */
export function partnerLevels({ partner_lv }: FishingConfig, quality: number, star: number): number {
  return (partner_lv[quality] ?? 0) + Math.floor(star / STARS_A_LEVEL)
}

/** Converts an order of baits into a list. Each digit of the number is a bait, the first one to be used first. */
export const baitsOf = (order: number): number[] => [...String(order)].map(Number).filter((bait) => bait > 0)

/** Gives the first bait of an order that the player has. If he has none, the free bait is given. */
export function baitInUse(
  baits: readonly BaitRow[],
  order: number,
  count: (item: number) => number,
): BaitRow | undefined {
  const [endless] = baits
  const ordered = baitsOf(order).flatMap((id) => baits.find((one) => one.id === id) ?? [])
  return ordered.find((one) => one === endless || count(one.item) > 0) ?? endless
}

/** Returns the points for a fish; a fish without a measured size counts as perfect. */
export const pointsOf = ({ integral }: Pick<FishRow, 'integral'>, perfect: number): number =>
  perfect > 0 ? Math.floor((integral * perfect) / WHOLE) : integral

/** Gives start and end of the fishing hours in seconds after midnight; null if there are none. */
export function hoursOf({ start_time, end_time }: FishingConfig): readonly [start: number, end: number] | null {
  return start_time === undefined || end_time === undefined
    ? null
    : [DateUtils.getTimeByHHMMSS(start_time), DateUtils.getTimeByHHMMSS(end_time)]
}
