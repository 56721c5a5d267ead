import { models } from '../../../app/registry'
import { LimitedBuyModel, type LimitedMallRow } from '../../buy/LimitedBuyModel'

/** @public */
export const YunYing31Val = { Keys: {}, _default: {}, Red: { free: 1 } } as const

export interface CycleMallRow {
  /** number of the round */
  readonly id: number
  /** charge */
  readonly cid: number
  /** 0: none, 1: good value, otherwise: a must */
  readonly tag: number
}

/** Holds the packs of a recurring event, which differ from round to round. */
export class YunYing31Model extends LimitedBuyModel {
  get getCycle(): number {
    return models.YunModel.getActOpenData(this.type)?.cycle ?? 0
  }

  override get packs(): readonly LimitedMallRow[] {
    const rows: readonly CycleMallRow[] = this.getCfg()?.get('LimitedMall')?.get(this.getCycle)?.values ?? []
    return rows.map(({ cid: id, tag }) => ({ id, ...(tag && { tag }) }))
  }
}
