import { BaseModel } from '../../app/BaseModel'
import type { ModuleRecord } from '../../app/BaseModuleData'
import type { GoodsRow } from '../../app/cfg/rows'
import { ShopEnum } from '../../app/items/ShopEnum'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { goodsOf, type ShopGroup, type ShopTab, shopGroups } from './goods'
import { ShopModel } from './ShopModel'

/** @public */
export const ShopRemindVal = { Keys: {}, _default: {}, Red: {} } as const

const { yunyou, jifen, jinji, huodong, heaven } = ShopEnum.shopType
const IMAGES: { readonly [type: number]: string | undefined } = {
  [jifen]: 'tab_jfjs2',
  [jinji]: 'tab_jjjs2',
  [huodong]: 'tab_hdjs2',
  [heaven]: 'tab_tdjs2',
}

export interface RemindTab {
  readonly shopType: number
  readonly img: string
  readonly info: readonly ShopTab[]
}

/** Goods of which the player wants to hear as soon as he can buy them. */
export class ShopRemindModel extends BaseModel {
  declare static readonly ins: ShopRemindModel

  /** what the player is choosing: goods -> 0 or 1 */
  remindObj: { [goodsId: number]: 0 | 1 } = {}

  /** Every push tells all of them. */
  override setDatas(record: ModuleRecord, notify = true): void {
    this.clearData()
    super.setDatas(record, notify)
  }

  isRemind(goodsId: number): 0 | 1 {
    return this.get(goodsId) === 1 ? 1 : 0
  }

  /** The merchant has settings of his own. */
  private get groups(): readonly ShopGroup[] {
    return shopGroups().filter(({ type }) => type !== yunyou)
  }

  getTabData(): RemindTab[] {
    return this.groups.map(({ type, info }) => ({ shopType: type, img: IMAGES[type] ?? '', info }))
  }

  /** The cheapest questions first: most goods are in nobody's mind. */
  showRedItem(goods: GoodsRow): boolean {
    const { cid, limit, cost } = goods
    return (
      this.isRemind(cid) === 1 &&
      (!limit || ShopModel.ins.getShopItemCont(cid) < limit) &&
      (!cost || models.BagModel.getItemCount(cost[0]) >= cost[1]) &&
      ShopModel.ins.isOpenItem(goods)
    )
  }

  protected override checkRed(): void {
    for (const { info } of this.groups) {
      info.forEach(this.checkOneShop)
    }
  }

  readonly checkOneShop = ({ shop_id, shopCfg: { red_id } }: ShopTab): void => {
    if (red_id) {
      const isLit = goodsOf(shop_id).some((goods) => this.showRedItem(goods) && ShopModel.ins.isShowItem(goods))
      zq.rd.setRdTimes(red_id, Number(isLit))
    }
  }
}
