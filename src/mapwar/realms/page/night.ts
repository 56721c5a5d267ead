import { DAY } from '../../../app/spans'
import { DateUtils } from '../../../app/utils/DateUtils'
import type { RealmsConfig } from '../tables'

export const Night = { none: 0, soon: 1, here: 2 } as const

/** Whether it is night or soon will be, and the seconds until the night begins or ends. */
export function nightAt({ rest_time, challenge_time, rest_prepare_time }: RealmsConfig, now: number) {
  const second = now - DateUtils.getDayZeroTime(now)
  const [dusk, dawn] = [DateUtils.getTimeByHHMMSS(rest_time), DateUtils.getTimeByHHMMSS(challenge_time)]
  if (second >= dusk) {
    return { state: Night.here, left: dawn + DAY - second }
  }
  if (second >= dusk - rest_prepare_time) {
    return { state: Night.soon, left: dusk - second }
  }
  return second < dawn ? { state: Night.here, left: dawn - second } : { state: Night.none, left: 0 }
}
