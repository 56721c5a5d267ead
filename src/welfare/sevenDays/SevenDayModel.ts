/*
 * Works out which of the first seven days' awards are locked, ready or claimed, from a few stored
 * numbers, two config tables and the server time. The states are computed anew on each read of
 * awards, and checkRed derives the red mark from them.
 */
import { BaseModel } from '../../app/BaseModel'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { DAY, MINUTE } from '../../app/spans'
import { zq } from '../../app/zq'

export const SevenDayVal = {
  Keys: { start_time: 1, get_day: 2, get_time: 3, online_time: 4 },
  _default: { 1: 0, 2: 0, 3: 0, 4: 0 },
} as const

export enum SevenDayState {
  locked = -1,
  ready = 0,
  claimed = 1,
}

const { Keys } = SevenDayVal
const RED = 702007

export interface SevenAward {
  readonly status: SevenDayState
  readonly award: ItemPair
  readonly caption: string
  /** seconds until the award can be claimed */
  readonly left: number
}

/** The awards of the first seven days: for time online, and for each day. */
export class SevenDayModel extends BaseModel {
  declare static readonly ins: SevenDayModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(SevenDayVal._default, notify)
  }

  private value(key: number): number {
    return this.get(key) ?? 0
  }

  /** false until the server has told when the first day began; no award is ready before */
  private get hasBegun(): boolean {
    return this.value(Keys.start_time) > 0
  }

  /**
   * online_time is used as a moment, not as a length: the seconds online are the server time minus
   * it.
   */
  private get online(): number {
    return zq.timer.getServerTime() - this.value(Keys.online_time)
  }

  /** seconds since the midnight that began the first day */
  private get dayClock(): number {
    const start = this.value(Keys.start_time)
    // With a start at 10:00, five hours later this gives 18000 + 36000 = 54000 seconds.
    return zq.timer.getServerTime() - start + zq.timer.getTodayPassTime(start)
  }

  private statusOf(id: number, claimed: number, left: number): SevenDayState {
    // One number covers all claimed awards, because they count in order of id: with 3 claimed, ids
    // 1 to 3 are done and 4 is ready or locked.
    return claimed >= id
      ? SevenDayState.claimed
      : left <= 0 && this.hasBegun
        ? SevenDayState.ready
        : SevenDayState.locked
  }

  get awards(): SevenAward[] {
    // Read once, so that all rows are measured at the same moment. Day 3 has DAY * 2 - dayClock
    // left, which reaches 0 at the midnight that begins the third day.
    const { online, dayClock } = this
    const minutes = GameUtils.localized('explore.minutes')
    const times = zq.cfg.get('Signing').get('Time').values
    const days = zq.cfg.get('Signing').get('Sign').values
    return [
      ...times.map(({ id, time, award }) => ({
        award,
        left: time - online,
        status: this.statusOf(id, this.value(Keys.get_time), time - online),
        caption: `${time / MINUTE}${minutes}`,
      })),
      ...days.map(({ id, award }) => ({
        award,
        left: DAY * (id - 1) - dayClock,
        status: this.statusOf(id, this.value(Keys.get_day), DAY * (id - 1) - dayClock),
        caption: GameUtils.localized('welfare.daydd', [id]),
      })),
    ]
  }

  checkComplete(): boolean {
    // Relies on the last key being the highest id. An empty table gives 0 and counts as complete.
    const last = (name: 'Time' | 'Sign') => Number(zq.cfg.get('Signing').get(name).keys.at(-1) ?? 0)
    return last('Time') <= this.value(Keys.get_time) && last('Sign') <= this.value(Keys.get_day)
  }

  protected override checkRed(): void {
    const { awards } = this
    zq.rd.setRdTimes(RED, awards.some(({ status }) => status === SevenDayState.ready) ? 1 : 0)
    // Time alone can make a locked award ready, without new data, so the timer is given the
    // seconds left for each.
    for (const { left } of awards.filter(({ status }) => status === SevenDayState.locked)) {
      zq.timer.awaitMoment(left)
    }
  }
}
