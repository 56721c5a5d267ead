import { models } from '../../../app/registry'
import { ExChangeShopModel, type ExchangeRow } from '../../sales/ExChangeShopModel'

export const Yunying37Val = { Keys: { jie: 1 }, _default: {}, Red: { exchange: 1, news: 2 } } as const

/** A place of the weekly shop. Its goods depend on the day of the event. */
export interface WeekExchangeRow {
  readonly cid: number
  readonly order: number
  /** goods of the first days, and of all later days */
  readonly reward?: number
  readonly reward1?: number
}

export interface WeekExchangeConfig {
  /** ranges of days, with both ends */
  readonly phase?: readonly (readonly [from: number, to: number])[]
}

export interface WeekOffer extends ExchangeRow {
  /** number of the place, which is sent in the request */
  readonly cid: number
}

/** Gives the valid column of the places on a day of the event; the first one outside of all ranges. */
export function columnOf({ phase = [] }: WeekExchangeConfig, day: number): 'reward' | 'reward1' {
  return phase.findIndex(([from, to]) => from <= day && day <= to) > 0 ? 'reward1' : 'reward'
}

/** Holds an exchange shop with different goods each week. Some of them open later. */
export class Yunying37Model extends ExChangeShopModel {
  getCycle(): number {
    return models.YunModel.getActOpenData(this.type)?.cycle ?? 0
  }

  getDay(): number {
    return this.get(Yunying37Val.Keys.jie) ?? 0
  }

  getStrAward(): 'reward' | 'reward1' {
    return columnOf(this.getCfg()?.get('Config') ?? {}, this.getDay())
  }

  override get rows(): readonly WeekOffer[] {
    const places: readonly WeekExchangeRow[] = this.getCfg()?.get('Exchange')?.get(this.getCycle())?.values ?? []
    const column = this.getStrAward()
    return places
      .flatMap(({ cid, order, [column]: id }) => (id ? [{ id, cid, order }] : []))
      .sort((a, b) => a.order - b.order)
  }
}
