import { BaseModel } from '../../app/BaseModel'
import type { BaseModuleData } from '../../app/BaseModuleData'
import type { ChargeConfigRow, TableOf } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'

export const TreasureVal = {
  Keys: {
    /** 探宝阁: draws since the last guaranteed prize, free draw of today, and number of all draws */
    mini_num: 1,
    free_num: 4,
    count_num: 3,
    /** points in the window of the grab */
    cost_num: 5,
    /** 珍宝阁: the same values */
    senior_mini: 8,
    free_num1: 2,
    senior_count: 9,
    /** 珍宝阁: the wish, and number of fulfilled wishes */
    xinyuan_code: 6,
    xinyuan_count: 7,
  },
  _default: { 1: 0, 2: 0, 3: 0, 4: 0, 5: 0, 6: 0, 7: 0, 8: 0, 9: 0 },
  /** `free` belongs to the hunt; `today` is the free draw of 探宝阁 */
  Red: { free: 70070101, freezb: 70070102, xb_free: 70070401, today: 70070402 },
} as const

const { Keys, Red } = TreasureVal

interface Count {
  readonly key: number
  readonly value: number
}

/** Holds the permanent draws of the treasure page, 探宝阁 and 珍宝阁, and the season of their prizes. */
export class TreasureModel extends BaseModel {
  declare static readonly ins: TreasureModel

  /** undefined until the server has sent it */
  season: number | undefined = undefined
  private goods: readonly Count[] = []
  /** item of the last draw, and mark of its button: "0" for one draw, "1" for ten */
  againItemId: number | string = ''
  againMark = ''

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(TreasureVal._default, notify)
  }

  protected override checkRed(): void {
    if (GameUtils.checkOpenLimit(UIID.XunBaoPage, false)) {
      zq.rd.setRdTimes(Red.today, this.getFreeTime() === 0 ? 1 : 0)
    }
  }

  value(name: keyof typeof Keys): number {
    return this.get(Keys[name]) ?? 0
  }

  /** Gives the seconds until the next free draw of 探宝阁. */
  getFreeTime(): number {
    return this.value('free_num') === 0 ? 0 : zq.timer.getTodayLeftTime()
  }

  /** @public */
  getFreeTimeZB(): number {
    return this.value('free_num1') === 0 ? 0 : zq.timer.getTodayLeftTime()
  }

  setGoods(goods: readonly Count[]): void {
    this.goods = goods
  }

  override getData(): BaseModuleData
  /** Gives how often a pack of the treasure shop was bought. */
  override getData(charge: number): number
  override getData(charge?: number): BaseModuleData | number {
    return charge === undefined ? super.getData() : (this.goods.find(({ key }) => key === charge)?.value ?? 0)
  }

  getChargeCfg(id: number): { readonly type: 1 | 2; readonly rechargeCfg: ChargeConfigRow | null } {
    const charges = zq.cfg.get('Charge')
    const rechargeCfg = charges.get('ChargeConfig').get(id)
    const others = charges as unknown as TableOf<{ CurrencyConfig: ChargeConfigRow }>
    return rechargeCfg
      ? { type: 1, rechargeCfg }
      : { type: 2, rechargeCfg: others.get('CurrencyConfig')?.get(id) ?? null }
  }

  /** @public */
  getFreeShop(): number {
    return 0
  }
}
