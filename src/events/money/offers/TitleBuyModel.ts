import { models } from '../../../app/registry'
import { YunActModel } from '../../YunActModel'

/** What sells a title. */
export interface TitleSale {
  /** charge */
  readonly recharge_id: number
  /** the title as it floats over heads */
  readonly effect?: number
}

/** A pack with a title; under its charge's id stands how often it was bought. */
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
