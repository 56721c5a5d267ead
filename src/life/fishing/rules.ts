// Rules that the world goes by, too.
import { DateUtils } from '../../app/utils/DateUtils'
import type { BaitRow, FishingConfig, FishRow } from './tables'

const WHOLE = 10_000
const STARS_A_LEVEL = 5

/** Levels that a partner adds where it fishes. */
export function partnerLevels({ partner_lv }: FishingConfig, quality: number, star: number): number {
  return (partner_lv[quality] ?? 0) + Math.floor(star / STARS_A_LEVEL)
}

/** An order of baits is written with the digits of their numbers, the first one first. */
export const baitsOf = (order: number): number[] => [...String(order)].map(Number).filter((bait) => bait > 0)

/** The first bait of an order of which there is any; the one that needs no stock when all others are spent. */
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

/** Seconds after midnight between which fish bite; null when they always do. */
export function hoursOf({ start_time, end_time }: FishingConfig): readonly [start: number, end: number] | null {
  return start_time === undefined || end_time === undefined
    ? null
    : [DateUtils.getTimeByHHMMSS(start_time), DateUtils.getTimeByHHMMSS(end_time)]
}
