import { models } from '../../../app/registry'
import { YunActModel } from '../../YunActModel'

/** A pack with a title. */
export interface TitleSale {
  /** charge */
  readonly recharge_id: number
  /** effect of the title above a figure */
  readonly effect?: number
}

/** Holds a pack with a title: charge id -> number of purchases. */
export class TitleBuyModel extends YunActModel {
  get sale(): Partial<TitleSale> {
    return this.getCfg()?.get('TitleBuy') ?? {}
  }

  get bought(): number {
    return this.get(this.sale.recharge_id ?? 0) ?? 0
  }

  get left(): number {
    const { buy_time = 0 } = models.ChargeModel.getChargeCfg(this.sale.recharge_id ?? 0) ?? {}
    return Math.max(0, buy_time - this.bought)
  }
}
