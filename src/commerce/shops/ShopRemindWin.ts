/*
 * Edits the reminders on a working copy and sends them when the player confirms. `readChoices`
 * fills `remindObj` on `ShopRemindModel` from the stored reminders, the toggles of the rows write
 * into it, and `save` sends what is ticked there. Choosing a kind fills the list of shops, and
 * choosing a shop fills the list of goods. Closing without `save` sends nothing, and the next
 * opening builds the copy anew.
 */
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XList, XListItem, XToggle } from '../../ui'
import { nameOfGoods, showDiscount, showGoods, showPrice } from './cells'
import { type ShopEntry, ShopModel } from './ShopModel'
import { type RemindTab, ShopRemindModel } from './ShopRemindModel'

const LONGEST_NAME = 10

/** Lets the player choose the goods that show a badge as soon as he can buy them. */
export class ShopRemindWin extends BaseWinComp<{ readonly shop_id?: number | string } | undefined> {
  private tabs: readonly RemindTab[] = []
  /**
   * Starts at -1 so that the first choice of kind 0 counts as a change in `showKind`.
   */
  private curTop = -1
  /** shop that is scrolled into view, for the tab that is shown first */
  private startRow = 0

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.save)
  }

  override initView(): void {
    this.tabs = ShopRemindModel.ins.getTabData()
    // Without a shop id the comparison is with NaN, which equals nothing, so the window begins at
    // the first kind and row 0.
    const rowIn = ({ info }: RemindTab) => info.findIndex(({ shop_id }) => shop_id === Number(this._vdata?.shop_id))
    const top = this.tabs.findIndex((tab) => rowIn(tab) >= 0)
    this.startRow = top < 0 ? 0 : rowIn(this.tabs[top] as RemindTab)
    // Has to run before a shop is shown, because the rows take their ticks from `remindObj`.
    this.readChoices()
    this.updateXList('listTop', this.tabs)?.setSelectHandler((_: unknown, index: number) => this.showKind(index))
    this.get('listShop', XList, { repeatEventSingle: true })?.setSelectHandler((_: unknown, index: number) =>
      this.showShop(index),
    )
    this.get('listTop', XList, { selectedId: Math.max(0, top) })
  }

  private readChoices(): void {
    const model = ShopRemindModel.ins
    const shops = this.tabs.flatMap(({ info }) => info)
    const goods = shops.flatMap(({ shop_id }) => ShopModel.ins.getShopListById(shop_id))
    model.remindObj = Object.fromEntries(goods.map(({ cid }) => [cid, model.isRemind(cid)]))
  }

  private showKind(index: number): void {
    const tab = this.tabs[index]
    if (tab && index !== this.curTop) {
      // Set before the shop list is given its selection, since `showShop` looks the row up in the
      // kind named by `curTop`.
      this.curTop = index
      this.updateXList(
        'listShop',
        tab.info.map(({ shopCfg }) => ({ txt: shopCfg.name })),
      )
      const row = this.startRow
      // Used once; kinds chosen later begin at row 0.
      this.startRow = 0
      this.get('listShop', XList, { selectedId: row })?.scrollTo(row)
    }
  }

  private showShop(row: number): void {
    const shop = this.tabs[this.curTop]?.info[row]
    if (shop) {
      this.updateXList('listGoods', ShopModel.ins.getShopListById(shop.shop_id))
      this.get('listGoods', XList)?.scrollTo(0)
    }
  }

  private save(): void {
    const chosen = Object.entries(ShopRemindModel.ins.remindObj).filter(([, isOn]) => isOn === 1)
    // Object keys are strings, so the ids are turned back into numbers.
    zq.proxy.shop.reqSaveRemind(chosen.map(([id]) => ({ key: Number(id), value: 1 })))
    this.close()
  }
}

/** A kind of shops; those that were not chosen lie in the dark. */
export class ShopRemindKindItem extends XListItem<RemindTab> {
  override dataChanged(): void {
    const { img } = this.data
    this.updateImg('imgIcon', `shop1#${img}`)
    // The dark picture differs in its last digit: 'tab_jfjs2' becomes 'tab_jfjs1'.
    this.updateImg('imgDim', `shop1#${img.replace(/2$/, '1')}`)
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgDim', !this.selected)
  }
}

export class ShopRemindItem extends XListItem<ShopEntry> {
  override initEvents(): void {
    this.get('toggle', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      this.scheduleOnce(() => {
        ShopRemindModel.ins.remindObj[this.data.cid] = isChecked ? 1 : 0
      }),
    )
  }

  override dataChanged(): void {
    const { conf, cid } = this.data
    this.updateLabel('labName', StringUtils.sub(nameOfGoods(conf), LONGEST_NAME, true))
    showGoods(this, conf)
    showPrice(this, conf.cost ?? [0, 0])
    showDiscount(this, conf)
    // Reads the working copy and not the stored reminders, so ticks that are not yet saved survive
    // a change of shop.
    this.get('toggle', XToggle, { isChecked: ShopRemindModel.ins.remindObj[cid] === 1 })
  }
}

register('ShopRemindKindItem', ShopRemindKindItem)
register('ShopRemindItem', ShopRemindItem)
