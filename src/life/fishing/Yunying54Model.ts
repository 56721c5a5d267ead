/*
 * Answers the questions of the shared pass logic from this event's stored values: level, purchase
 * and claimed awards. Points and level are the same number here.
 */
import { EventPassModel, Line } from '../../events/pass/EventPassModel'

export const Yunying54Val = {
  Keys: { isOrderBuy: 1, normalOrder: 2, advOrder: 3, lv: 4 },
  _default: { 3: 0, 4: 0 },
  Red: { order: 1, Gain: 2 },
} as const

const { Keys, Red } = Yunying54Val

/** Holds the pass of a fishing contest. */
export class Yunying54Model extends EventPassModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(Yunying54Val._default, notify)
  }

  get chargeId(): number {
    return this.getCfg()?.get('Config')?.unlock ?? 0
  }

  get isOrderBuy(): boolean {
    return this.get(Keys.isOrderBuy) === 1
  }

  get lv(): number {
    return this.get(Keys.lv) ?? 0
  }

  get points(): number {
    return this.lv
  }

  /**
   * Each line stores the highest claimed level: a value of 5 means levels 1 to 5 are claimed and 6
   * is not. The paid line also requires the purchase.
   */
  protected isClaimed(level: number, line: number): boolean {
    const claimed = this.get(line === Line.free ? Keys.normalOrder : Keys.advOrder)
    return claimed !== undefined && claimed >= level && (line === Line.free || this.isOrderBuy)
  }

  protected override checkRed(): void {
    this.showRed(Red.order, this.checkOrder())
  }
}
