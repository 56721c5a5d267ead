import { models } from '../../../app/registry'
import { ExChangeShopModel, type ExchangeRow } from '../../sales/ExChangeShopModel'

/** @public */
export const Yunying58Val = { Keys: {}, _default: {}, Red: { exchange: 1 } } as const

export interface LayerGoods extends ExchangeRow {
  /** number of the layer, from 1 */
  readonly layer: number
}

/** Amounts that the player must spend in each layer before the next one opens, from the first layer on. */
export type LayerPrices = readonly number[]

export interface Layer {
  readonly number: number
  readonly goods: readonly LayerGoods[]
}

/** Holds an exchange shop with layers. Each opens when enough was spent in the layer below. */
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

  /** Layers of the present phase, the lowest first. */
  get shopListCfg(): readonly Layer[] {
    const { rows } = this
    return [...new Set(rows.map(({ layer }) => layer))]
      .sort((a, b) => a - b)
      .map((number) => ({
        number,
        goods: rows.filter(({ layer }) => layer === number).sort((a, b) => a.order - b.order),
      }))
  }

  /** Gives the amount that must be spent in the layer below. */
  priceOf(layer: number): number {
    const prices: LayerPrices = this.getCfgByTag('Config')?.[`condition_${this.phase}`] ?? []
    return prices[layer - 1] ?? 0
  }

  /** Gives the amount that is still missing there. */
  missingFor(layer: number): number {
    return Math.max(0, this.priceOf(layer) - (this.get(layer - 1) ?? 0))
  }

  checkLayerOpen(layer: number): boolean {
    return this.missingFor(layer) === 0
  }

  /** without the badge for new goods, since no goods are added later */
  protected override checkRed(): void {
    this.checkExchange()
  }
}
