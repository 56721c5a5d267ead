/*
 * Lets a cell of the shop's list open the purchase window for its own goods and node.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ShopListItem } from '../../commerce/shops/ShopListItem'
import type { ShopEntry } from '../../commerce/shops/ShopModel'
import { register } from '../../engine'

/** Goods of a node's shop. Purchases are counted for each node. */
export class FairylandShopItem extends ShopListItem<Pick<ShopEntry, 'conf' | 'cont'> & { readonly level: number }> {
  protected override openBuying(): void {
    const { conf, cont, level } = this.data
    // Without a limit, or with a limit of 0, `maxNum` is left out altogether. A limit of 5 with 2
    // already bought gives 3.
    const left = conf.limit ? { maxNum: conf.limit - cont } : {}
    zq.module.open(UIID.ShopBuyWin, { shopItem: conf, level, fairyland: true, ...left })
  }
}

register('FairylandShopItem', FairylandShopItem)
