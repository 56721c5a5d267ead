import { models } from '../../../app/registry'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

export const SkinBuyVal = { Keys: {}, _default: {}, Red: {} } as const

export interface NewSkinConfig extends EventConfig {
  /** charge */
  readonly recharge_id: number
  /** id of the skin */
  readonly move: number
  /** effect of the opening door */
  readonly effect: number
  readonly preview?: string
  readonly fight_id?: number
}

/** Holds the sale of a new skin, which can be bought once. */
export class Yunying36Model extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(SkinBuyVal._default, notify)
  }

  get config(): Partial<NewSkinConfig> {
    return this.getCfg()?.get('Config') ?? {}
  }

  get isSoldOut(): boolean {
    const { recharge_id = 0 } = this.config
    const { buy_time = 1 } = models.ChargeModel.getChargeCfg(recharge_id) ?? {}
    return (this.get(recharge_id) ?? 0) >= buy_time
  }
}
