import { DAY } from '../../app/spans'
import { DateUtils } from '../../app/utils/DateUtils'
import type { DivinityConfig } from './tables'

/**
 * The times at which a season's fights begin and end. A season that ends at midnight has its last fights in the evening
 * before.
 */
export function fightingTime(
  [begin, end]: readonly [number, number],
  { challenge_time, over_time }: Pick<DivinityConfig, 'challenge_time' | 'over_time'>,
): [start: number, end: number] {
  const lastMidnight = DateUtils.getDayZeroTime(end)
  const lastDay = lastMidnight === end ? lastMidnight - DAY : lastMidnight
  return [
    Math.max(DateUtils.getDayZeroTime(begin) + DateUtils.getTimeByHHMMSS(challenge_time), begin),
    Math.min(lastDay + DateUtils.getTimeByHHMMSS(over_time), end),
  ]
}
