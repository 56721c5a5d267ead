/*
 * Keeps the numbers of the bond draws under numeric keys and derives the wait for the next free
 * draw from them. That wait decides the red dot here and is also what FindBabyView shows as its
 * free time.
 */
import { BaseModel } from '../../app/BaseModel'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'

export const FindBabyVal = {
  Keys: { mini_num: 1, cost_num: 2, count_num: 3, free_num: 4 },
  _default: { 1: 0, 2: 0, 3: 0, 4: 0 },
  Red: { free: 701701 },
} as const

/** Holds the draws for bonds. */
export class FindBabyModel extends BaseModel {
  declare static readonly ins: FindBabyModel
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(FindBabyVal._default, notify)
  }

  protected override checkRed(): void {
    const left = this.getFreeTime()
    const isFree = left === 0 && GameUtils.checkOpenLimit(UIID.FindBabyPage, false)
    zq.rd.setRdTimes(FindBabyVal.Red.free, Number(isFree))
  }

  value(name: keyof typeof FindBabyVal.Keys): number {
    return this.get(FindBabyVal.Keys[name]) ?? 0
  }

  /** Gives the seconds until the next free draw. */
  getFreeTime(): number {
    const last = this.value('free_num')
    const { cd_time } = zq.cfg.get('Fairyland').get('Config')
    // Zero means that no free draw is recorded, so one is free at once. With a last draw at 1000
    // and a cd_time of 100, time 1030 gives 70 and time 1200 gives 0.
    return last === 0 ? 0 : Math.max(0, last + cd_time - zq.timer.getServerTime())
  }
}
