// The days and times of the war.
import { HOUR } from '../../app/spans'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { type TdhwMatchState, TdhwMathStage } from './state'
import type { ZiroDuvConfig } from './tables'

/** Saturdays */
const WEEKDAYS: NonNullable<ZiroDuvConfig['weekday']> = { 6: 1 }

export const warConfig = (): ZiroDuvConfig => zq.cfg.get('Vazoziz').get('Config')

/** the days of the war in their order; 1 is Monday */
export const warDays = (): number[] =>
  Object.keys(warConfig().weekday ?? WEEKDAYS)
    .map(Number)
    .sort((a, b) => a - b)

/** Seconds until the end of all fights. */
export function secondsOfPlay({ stage, time = 0 }: TdhwMatchState): number {
  const { BaoMing, EndBaoMing, BattleBef, SafeBattle, HunBattle } = TdhwMathStage
  const { safe_time, fight_time, ready_time } = warConfig()
  switch (stage) {
    case BaoMing:
      return time + safe_time + fight_time
    case BattleBef:
      return Math.max(0, safe_time + fight_time - (ready_time - time))
    case SafeBattle:
      return Math.max(0, fight_time + time)
    case EndBaoMing:
    case HunBattle:
      return Math.max(0, time)
    default:
      return 0
  }
}

/** Whether the chat of the war is open now. */
export function isChatHour(): boolean {
  const now = zq.timer.getServerTime()
  if (!warDays().includes(Number(DateUtils.getWeekDate(now)))) {
    return false
  }
  const midnight = DateUtils.getDayZeroTime(now)
  const start = midnight + HOUR * Number(warConfig().challenge_start_time.slice(0, 2))
  const end = midnight + DateUtils.getTimeByHHMMSS(zq.cfg.get('Tips').get('ChatConfig').impose_end_time)
  return now >= start && now < end
}
