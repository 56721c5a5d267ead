import { BaseModel } from '../../app/BaseModel'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import type { ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'
import { ActLoopModel } from '../loop/ActLoopModel'
import { LoopEvent } from '../loop/groups'
import type { DrawPrice } from './tables'

/** Keys of draws that are free once a day, and badges that are lit while any of these draws has a badge. */
export const DailyDrawVal = {
  Keys: { count: 1, free: 2 },
  Red: { free: 701601, ten: 701602 },
} as const

const TEN = 10

/** Badges of the free draw and of ten draws. */
export interface DrawReds {
  readonly free: number
  readonly ten: number
}

/** Base of permanent draws that are free once a day. */
export abstract class DailyDrawModel extends BaseModel {
  /** number of draws in the last request, for "draw again" in the window of the award */
  againNum = 0
  /** window of the draw, whose condition must be met */
  protected abstract readonly view: ViewName
  protected abstract get config(): DrawPrice | undefined
  abstract readonly reds: DrawReds

  override setModuleDefaultDatas(notify = false): void {
    const { count, free } = DailyDrawVal.Keys
    this.setDatas({ [count]: 0, [free]: 0 }, notify)
  }

  /** Price of one draw. */
  get cost(): ItemPair {
    return this.config?.com_cost ?? [0, 0]
  }

  get token(): number {
    return this.cost[0]
  }

  get count(): number {
    return this.get(DailyDrawVal.Keys.count) ?? 0
  }

  /** Gives the seconds until the next free draw; 0 if it is available. */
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
