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

/** Holds the goods that show a badge as soon as the player can buy them. */
export class ShopRemindModel extends BaseModel {
  declare static readonly ins: ShopRemindModel

  /** goods -> 1 when the player has ticked them */
  remindObj: { [goodsId: number]: 0 | 1 } = {}

  /** Replaces all data, since every message of the server is complete. */
  override setDatas(record: ModuleRecord, notify = true): void {
    this.clearData()
    super.setDatas(record, notify)
  }

  isRemind(goodsId: number): 0 | 1 {
    return this.get(goodsId) === 1 ? 1 : 0
  }

  /** Gives the shops in the settings. The merchant is left out, since he has settings of his own. */
  private get groups(): readonly ShopGroup[] {
    return shopGroups().filter(({ type }) => type !== yunyou)
  }

  getTabData(): RemindTab[] {
    return this.groups.map(({ type, info }) => ({ shopType: type, img: IMAGES[type] ?? '', info }))
  }

  /** Tells whether the goods call for a badge. The cheap tests come first, since most goods have no reminder. */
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
