import { BaseModel } from '../../app/BaseModel'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import type { ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'
import { ActLoopModel } from '../loop/ActLoopModel'
import { LoopEvent } from '../loop/groups'
import type { DrawPrice } from './tables'

/** Values that draws with a free one a day keep, and the badges that are lit while either draw lights its own. */
export const DailyDrawVal = {
  Keys: { count: 1, free: 2 },
  Red: { free: 701601, ten: 701602 },
} as const

const TEN = 10

/** One draw is free, and ten can be paid. */
export interface DrawReds {
  readonly free: number
  readonly ten: number
}

/** A draw that is always open, and free once a day. */
export abstract class DailyDrawModel extends BaseModel {
  /** size of the last draw, which the award window offers again */
  againNum = 0
  /** the window behind which it opens */
  protected abstract readonly view: ViewName
  protected abstract get config(): DrawPrice | undefined
  abstract readonly reds: DrawReds

  override setModuleDefaultDatas(notify = false): void {
    const { count, free } = DailyDrawVal.Keys
    this.setDatas({ [count]: 0, [free]: 0 }, notify)
  }

  /** What one draw costs. */
  get cost(): ItemPair {
    return this.config?.com_cost ?? [0, 0]
  }

  get token(): number {
    return this.cost[0]
  }

  get count(): number {
    return this.get(DailyDrawVal.Keys.count) ?? 0
  }

  /** Seconds until the next free draw; 0: it is there. */
  getFreeTime(): number {
    return this.get(DailyDrawVal.Keys.free) ? zq.timer.getTodayLeftTime() : 0
  }

  // ---------------------------------------------------------------- badges

  protected get isOpen(): boolean {
    return GameUtils.checkOpenLimit(uiidOf(this.view), false)
  }

  protected override checkRed(): void {
    this.checkFreeRed()
    this.checkTenRed()
  }

  checkFreeRed(): void {
    zq.rd.setRdTimes(this.reds.free, Number(this.isOpen && this.getFreeTime() === 0))
  }

  checkTenRed(): void {
    const isLit =
      this.isOpen && GameUtils.isEnoughItem(this.token, TEN) && ActLoopModel.ins.getIsOpenById(LoopEvent.spirits)
    zq.rd.setRdTimes(this.reds.ten, Number(isLit))
  }
}
