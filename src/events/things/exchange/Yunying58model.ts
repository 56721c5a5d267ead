import { models } from '../../../app/registry'
import { ExChangeShopModel, type ExchangeRow } from '../../sales/ExChangeShopModel'

/** @public */
export const Yunying58Val = { Keys: {}, _default: {}, Red: { exchange: 1 } } as const

export interface LayerGoods extends ExchangeRow {
  /** from 1 */
  readonly layer: number
}

/** What has to be spent in each layer before the next one opens; the first entry is that of the first layer. */
export type LayerPrices = readonly number[]

export interface Layer {
  readonly number: number
  readonly goods: readonly LayerGoods[]
}

/** An exchange shop with layers: each opens once enough was spent in the one below. */
export class Yunying58model extends ExChangeShopModel {
  private get phase(): number {
    return models.YunModel.getKeyByFly({ actId: this.type }) ?? 1
  }

  // biome-ignore lint/suspicious/noExplicitAny: sheets differ
  getCfgByTag(tag: string): any {
    return this.getCfg()?.get(tag === 'Exchange' ? `Exchange${this.phase}` : tag)
  }

  override get rows(): readonly LayerGoods[] {
    return this.getCfgByTag('Exchange')?.values ?? []
  }

  /** By the phase of now, the lowest first. */
  get shopListCfg(): readonly Layer[] {
    const { rows } = this
    return [...new Set(rows.map(({ layer }) => layer))]
      .sort((a, b) => a - b)
      .map((number) => ({
        number,
        goods: rows.filter(({ layer }) => layer === number).sort((a, b) => a.order - b.order),
      }))
  }

  /** What must be spent in the layer below this one. */
  priceOf(layer: number): number {
    const prices: LayerPrices = this.getCfgByTag('Config')?.[`condition_${this.phase}`] ?? []
    return prices[layer - 1] ?? 0
  }

  /** What has to be spent there still. */
  missingFor(layer: number): number {
    return Math.max(0, this.priceOf(layer) - (this.get(layer - 1) ?? 0))
  }

  checkLayerOpen(layer: number): boolean {
    return this.missingFor(layer) === 0
  }

  /** nothing is new in it */
  protected override checkRed(): void {
    this.checkExchange()
  }
}
