import type { GoodsRow } from '../app/cfg/rows'
import type { ItemObject } from '../app/items/itemKinds'
import { createOneProp, type ItemOptions } from '../app/items/props'
import { type PropMeta, PropVO } from './PropVO'

interface GoodTypes {
  meta: PropMeta
  cfg: GoodsRow
  owner: unknown
}

/** A row of a shop: the thing and its price. */
export class GoodVO extends PropVO<GoodTypes> {
  declare private goodItem: ItemObject | null | undefined
  declare private costItem: ItemObject | null | undefined

  // shops list rows only by their code: without one there is nothing to count
  override get count(): number {
    return this.cfg?.number as number
  }

  get good(): ItemObject | null {
    const { cfg } = this
    this.goodItem = cfg && renew(this.goodItem, cfg.item, cfg.number ?? 1, this.options)
    return this.goodItem
  }

  get cost(): ItemObject | null {
    const price = this.cfg?.cost
    this.costItem = price ? renew(this.costItem, price[0], price[1]) : null
    return this.costItem
  }
}

/** The item that a cell may be showing already, brought up to date; a new one when the code is another. */
function renew(
  item: ItemObject | null | undefined,
  code: number,
  count: number,
  options?: ItemOptions,
): ItemObject | null {
  if (item?.code !== code) {
    return createOneProp([code, count], 0, options)
  }
  return item.count === count ? item : (item as PropVO).update({ code, count })
}
