/*
 * Drives the rows of the windows that tell where an item comes from: places, gifts, the shop,
 * other items to use and picture tabs. List rows are redrawn in `dataChanged` from their `data`,
 * while the shop row is handed its item through `setData`. Taps look up the record or the bag
 * again instead of keeping what was drawn. The names registered at the end are the ones that the
 * prefabs give in `is`, so both sides have to change together.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BaseViewComp, BtnColorType, XButton, XListItem } from '../../ui'
import { BagModel } from '../BagModel'
import type { ItemVO } from '../ItemVO'
import { openOther } from '../otherViews'
import { GiftCell } from './GiftCell'
import { closedReason, goTo, wayOf } from './places'

const NAME = '6f5948'
/** goods are numbered within their shop */
const SHOP = 1000

/** A place that yields the item, with the way there or the reason why it is closed. */
export class ItemGetWayItem extends XListItem<number> {
  override initEvents(): void {
    this.setOnClickButton('btnGo', this.onClickGo)
  }

  override dataChanged(): void {
    // An id without a record still draws a row: the empty object has no module, so its reason is
    // empty, the name stays blank and the button is hidden.
    const way = wayOf(this.data)
    const reason = closedReason(way ?? {})
    this.updateImg('imgIcon', `picture@functionicon/way${this.data}`, false)
    this.updateRichText('labName', [{ text: way?.name ?? '', textColor: NAME }])
    this.setShown('labCond', !!reason)
    this.updateLabel('labCond', reason)
    // An empty reason alone is not enough for the button, since a place without a module has none
    // either but leads nowhere. Such a row shows only its picture and name.
    this.setShown('btnGo', !!way?.module && !reason)
    this.get('btnGo', XButton)?.setDefaultBgByType(BtnColorType.Small_Green)
  }

  private onClickGo(): void {
    const way = wayOf(this.data)
    if (way) {
      goTo(way)
    }
    // The window goes after the jump, and also when there was nothing to jump to, for instance
    // when all events of the way are over.
    zq.module.remove(UIID.ItemGetWayWin)
  }
}

/** A gift in the ways window. */
export class ItemGetWayGiftItem extends GiftCell {
  protected override readonly buyButton = 'btnBuy'
  protected override readonly dragsFrom = Number.POSITIVE_INFINITY

  protected override leave({ module }: { readonly module?: string }): void {
    // Jumps straight to the module and ignores `module1`, unlike the gifts below, which go through
    // `goTo` and so can fall back to a later event.
    GameUtils.jump(module ?? '')
  }
}

/** A gift in the window that shows them all. */
export class ItemGetWayRecommendedItem extends GiftCell {
  protected override readonly buyButton = 'btnGo'
  protected override readonly dragsFrom = 4

  protected override leave(way: { readonly module?: string; readonly module1?: readonly number[] }): void {
    goTo(way)
  }
}

/** The shop that sells the item. */
export class ItemGetWayShopItem extends BaseViewComp<ItemVO> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onClickBuy)
  }

  override initShow(): void {
    this.get('btnBuy', XButton)?.setDefaultBgByType(BtnColorType.Small_Green)
  }

  setData(item: ItemVO): void {
    this.setViewData(item)
  }

  private onClickBuy(): void {
    // The number of the goods contains that of the shop: 3012 / 1000 rounds down to shop 3, where
    // the goods are found under the full 3012. An item without `shop_id` looks for goods 0 in shop
    // 0.
    const goods = this._vdata.cfg?.shop_id ?? 0
    openOther('ShopBuyWin', {
      shopItem: zq.cfg
        .get('Shop')
        .get('Goods')
        .get(Math.floor(goods / SHOP))
        ?.get(goods),
    })
  }
}

/** An item from which the wanted one can be had. */
export class ItemGetWayUseItem extends XListItem<number> {
  override initEvents(): void {
    this.setOnClickButton('btnUse', this.onClickUse)
  }

  override dataChanged(): void {
    const held = BagModel.ins.getItemInfo(this.data)
    // An item that the bag lacks is drawn locked with a count of 0. The grey button below is only
    // a look; the tap itself decides in `onClickUse`.
    const item = GameUtils.createOneProp([this.data, held?.count ?? 0], 0, { isLock: !held })
    this.get('BaseItem', BaseItem, { data: item })
    this.updateLabel('labName', item?.name ?? '')
    this.get('btnUse', XButton)
      ?.setDefaultBgByType(BtnColorType.Small_Yellow)
      .setBtnLabel(this.localized('common.use'))
      .setGrayScale(!held)
  }

  private onClickUse(): void {
    const held = BagModel.ins.getItemInfo(this.data)
    // The count is checked as well as the record, so an entry with 0 left gets the toast and not
    // the tips.
    if (held && held.count > 0) {
      zq.display.openTips(held)
    } else {
      zq.module.toast(Tip.lacksThings)
    }
  }
}

/** A picture that can be chosen. */
export class ItemGetWayTabItem extends XListItem<{ readonly icon: string }> {
  override dataChanged(): void {
    this.updateImg('imgIcon', this.data.icon)
    this.showMark()
  }

  override onSelected(selected: boolean, byTouch?: boolean): void {
    super.onSelected(selected, byTouch)
    // The mark is drawn from `selected` and not from the argument, so this comes after the base
    // class has handled the change.
    this.showMark()
  }

  override onEnable(): void {
    super.onEnable()
    this.showMark()
  }

  override onDisable(): void {
    super.onDisable()
    // Hidden directly and not through `showMark`, because the tab may still be the selected one;
    // `onEnable` brings the mark back from `selected`.
    this.setShown('imgSelect', false)
  }

  private showMark(): void {
    this.setShown('imgSelect', this.selected)
  }
}

register('ItemGetWayItem', ItemGetWayItem)
register('ItemGetWayGiftItem', ItemGetWayGiftItem)
register('ItemGetWayRecommendedItem', ItemGetWayRecommendedItem)
register('ItemGetWayShopItem', ItemGetWayShopItem)
register('ItemGetWayUseItem', ItemGetWayUseItem)
register('ItemGetWayTabItem', ItemGetWayTabItem)
