import { BaseModel } from '../../app/BaseModel'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'

export const AnswerVal = { Keys: { add: 99 }, Red: { can_buy: 70200504 } } as const

export const AnswerState = { before: 0, running: 1, over: 2 } as const

/** When the quiz of the day runs, and how many answers of the player were right. */
export class AnswerModel extends BaseModel {
  declare static readonly ins: AnswerModel

  get addRight(): number {
    return this.get(AnswerVal.Keys.add) ?? 0
  }

  /** seconds of server time */
  private get times(): readonly [start: number, end: number] {
    const midnight = zq.timer.getServerTime() - zq.timer.getTodayPassTime()
    const [from, to] = zq.cfg.get('City').get('Config').answer_time
    return [midnight + DateUtils.getTimeByHHMMSS(from), midnight + DateUtils.getTimeByHHMMSS(to)]
  }

  getAnswerState(): (typeof AnswerState)[keyof typeof AnswerState] {
    const [start, end] = this.times
    const now = zq.timer.getServerTime()
    return now < start ? AnswerState.before : now <= end ? AnswerState.running : AnswerState.over
  }

  /** Seconds until the quiz begins, then until it ends; `asTime` gives the time of that moment. */
  getActLeftTime(asTime = false): number {
    const [start, end] = this.times
    const now = zq.timer.getServerTime()
    return start >= now ? start - now : asTime ? end : end - now
  }
}
