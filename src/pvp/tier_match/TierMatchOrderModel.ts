import { BaseModel } from '../../app/BaseModel'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GlobalVar } from '../../app/GlobalVar'
import { zq } from '../../app/zq'
import { TierMatchOrderVar } from './TierMatchVal'
import type { OrderLevelRow } from './tables'

const { Keys, Red, _default } = TierMatchOrderVar

/** Of a level's award. */
export const OrderAward = { locked: 0, ready: 1, done: 2 } as const

/** Awards for matches, win or lose: some free, some for who bought the order. */
export class TierMatchOrderModel extends BaseModel {
  declare static readonly ins: TierMatchOrderModel

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(_default, notify)
  }

  override onSetMetaDatas(): void {
    if (GlobalVar.isEnterGame) {
      this.checkRed()
    }
  }

  get levels(): readonly OrderLevelRow[] {
    return zq.cfg.get('Privilege').get('TierWelfare').values
  }

  getMatchCount(): number {
    return this.get(Keys.MatchNum) ?? 0
  }

  getOrderLevelCfg(): OrderLevelRow | null {
    const above = this.levels.findIndex(({ exp }) => exp > this.getMatchCount())
    return this.levels.slice(0, above < 0 ? undefined : above).at(-1) ?? null
  }

  getRechargeCfg(): ChargeConfigRow | null {
    return CfgUtils.getRechageCfg(zq.cfg.get('Privilege').get('Config').tier_unlock ?? 0)
  }

  getBuyOrderState(): boolean {
    return (this.get(Keys.BuyOrder) ?? 0) > 0
  }

  getFreeState({ id, exp, free_award }: OrderLevelRow): number {
    return free_award ? this.stateOf(id, exp, Keys.Tap_pos_free) : OrderAward.done
  }

  getPayState({ id, exp }: OrderLevelRow): number {
    return this.getBuyOrderState() ? this.stateOf(id, exp, Keys.Tap_pos_pay) : OrderAward.locked
  }

  private stateOf(id: number, exp: number, claimed: number): number {
    if (exp > this.getMatchCount()) {
      return OrderAward.locked
    }
    return (this.get(claimed) ?? 0) >= id ? OrderAward.done : OrderAward.ready
  }

  override checkRed(): void {
    const isReady = this.levels.some((row) =>
      [this.getFreeState(row), this.getPayState(row)].includes(OrderAward.ready),
    )
    zq.rd.setRdTimes(Red.order, Number(isReady))
  }
}
