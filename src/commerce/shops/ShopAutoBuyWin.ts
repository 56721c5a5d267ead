/*
 * Shows the goods with a check box for each price and saves the chosen ones in a single request.
 * The data is a list of groups: a group is one item, and its entries are the item's prices, each
 * with its own id and auto flag. A toggle writes the flag and sends ShopAutoBuyCheck, on which the
 * window updates its entry and the rows redraw their buttons. Nothing reaches the server until the
 * sure button is pressed, and the window closes once the save succeeds.
 */
import { Ask } from '../../../proto'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { storage } from '../../framework'
import { BaseWinComp, BtnColorType, XButton, XList, XListItem, XToggle } from '../../ui'
import { nameOfGoods, showGoods, showPrice } from './cells'
import { conditionsOf } from './goods'
import { type AutoBuyEntry, ShopModel, ShopVal } from './ShopModel'

const SAVE = Ask.saveAutoBuy
const SCROLL_SECONDS = 0.1
const HIDDEN_SECONDS = 0.2

/** Lets the player choose the goods that the wandering merchant sells him automatically. */
export class ShopAutoBuyWin extends BaseWinComp {
  private list: AutoBuyEntry[][] = []
  private lastNew = 0

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.save)
    this.addEvent('ShopAutoBuyCheck', (_, { id, auto }) => this.choose(id, auto))
    this.onResActionSuc(SAVE, this.closeSaved)
  }

  override initView(): void {
    this.get('btnSure', XButton)?.setBtnLabel(this.localized('common.sure'))
    this.list = ShopModel.ins.getAutoBuySettngDatas().list
    const isNew = ([first]: AutoBuyEntry[]) => !!first?.isNew
    // findIndex and lastIndexOf give -1 when nothing is new, which becomes 0. If the groups at 2
    // and 4 are new, firstNew is 2 and lastNew is 4.
    const firstNew = Math.max(0, this.list.findIndex(isNew))
    this.lastNew = Math.max(0, this.list.map(isNew).lastIndexOf(true))
    const list = this.updateXList('listView', this.list)
    list?.setScollEndHandler(() => this.showMore())
    if (firstNew > 0 && list) {
      // The list is invisible while it scrolls for 0.1 seconds and returns at 0.2, so the player
      // does not see it jump.
      list.node.opacity = 0
      list.scrollTo(firstNew, SCROLL_SECONDS)
      this.scheduleOnce(() => {
        list.node.opacity = 255
      }, HIDDEN_SECONDS)
    }
    // Opening the window counts as having seen the news: the current stage is stored and the badge
    // cleared.
    storage.set(StorageKey.ShopAutoGk, models.ExploreModel.guanka)
    zq.rd.setRdTimes(ShopVal.Red.NewUnlock, 0)
    this.scheduleOnce(this.showMore)
  }

  /** More that is new lies below. */
  private readonly showMore = (): void => {
    // The extra 0 keeps Math.max from returning -Infinity when no row is displayed. With rows 0 to
    // 3 displayed and lastNew 4, the mark is shown; once row 4 is displayed it goes.
    const last = Math.max(...(this.get('listView', XList)?.displayData ?? []).map(({ id }) => id), 0)
    this.setShown('imgListRed', last < this.lastNew)
  }

  private choose(id: number, auto: boolean): void {
    // The groups are flattened because an id belongs to a price and not to an item. An unknown id
    // is ignored.
    const entry = this.list.flat().find((one) => one.id === id)
    if (entry) {
      entry.auto = auto
    }
  }

  private save(): void {
    // Prices that are not chosen are left out of the request, so with no choice an empty list is
    // sent.
    const chosen = this.list.flat().filter(({ auto }) => auto)
    this.reqModuleAction(SAVE, { goods_id: chosen.map(({ id }) => ({ key: id, value: 1 })), msg: 1 })
  }

  private closeSaved(): void {
    zq.module.toast('shop.save_suc', true)
    this.close()
  }
}

/** check boxes for the prices of an item */
const CHECKS = ['check1', 'check2', 'check3'] as const

/** Shows an item that the merchant may offer, with each of its prices. */
export class ShopAutoBuyItem extends XListItem<AutoBuyEntry[]> {
  override initEvents(): void {
    this.setOnClickButton('btnAll', this.onTapAll)
    // The event carries no row, so each row that hears it refreshes its button, after the current
    // dispatch has ended.
    this.addEvent('ShopAutoBuyCheck', () => this.scheduleOnce(this.showAll))
  }

  override dataChanged(): void {
    const [first] = this.data
    // An empty group leaves the row as it was; without this check first.cfg would throw.
    if (!first) {
      return
    }
    const isOpen = ShopModel.ins.isOpenItem(first.cfg)
    showGoods(this, first.cfg)
    this.updateLabel('labName', nameOfGoods(first.cfg))
    this.setShown('imgNew', first.isNew)
    this.setShown('boxChecks', isOpen)
    this.setShown('btnAll', isOpen)
    this.setShown('labLock', !isOpen)
    this.updateLabel('labLock', isOpen ? '' : conditionsOf(first.cfg))
    this.drawChecks()
    this.showAll()
  }

  private drawChecks(): void {
    // An item with two prices fills check1 and check2 and hides check3, which may still be visible
    // from earlier data.
    for (const [at, name] of CHECKS.entries()) {
      const entry = this.data[at]
      this.setShown(name, !!entry)
      if (entry) {
        this.get(name, ShopAutoBuyCheck, { data: entry })
      }
    }
  }

  private get isAll(): boolean {
    return this.data.every(({ auto }) => auto)
  }

  /**
   * The button names what a tap will do, not the present state: with all prices chosen it offers
   * to drop them.
   */
  private readonly showAll = (): void => {
    this.get('btnAll', XButton)
      ?.setBtnLabel(this.localized(this.isAll ? 'shop.dropAll' : 'shop.chooseAll'))
      .setDefaultBgByType(this.isAll ? BtnColorType.Small_Green : BtnColorType.Small_Yellow)
  }

  private onTapAll(): void {
    // Worked out before the loop, since isAll changes as the flags do. From true and false the
    // first tap makes both true, and the next makes both false.
    const auto = !this.isAll
    for (const entry of this.data) {
      entry.auto = auto
    }
    // The flags were changed without an event, so the check boxes must be given their entries
    // again.
    this.drawChecks()
    this.showAll()
  }
}

/** Shows one price of the item, with its check box. */
export class ShopAutoBuyCheck extends XListItem<AutoBuyEntry> {
  override initEvents(): void {
    this.get('toggle', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      this.scheduleOnce(() => this.onToggle(isChecked)),
    )
  }

  override dataChanged(): void {
    const { cfg, auto } = this.data
    showPrice(this, cfg.cost ?? [0, 0])
    // A discount of 0 or none is shown as the full price.
    this.updateLabel(
      'labDiscount',
      cfg.discount ? this.localized('shop.discounted', [cfg.discount]) : this.localized('shop.fullPrice'),
    )
    this.get('toggle', XToggle, { isChecked: auto })
  }

  private onToggle(isChecked: boolean): void {
    // The flag is written before the event goes out, because the listeners read it from this same
    // entry.
    this.data.auto = isChecked
    this.dispatchEvent('ShopAutoBuyCheck', this.data)
  }
}

// The names must match those that the layout uses for its cells.
register('ShopAutoBuyItem', ShopAutoBuyItem)
register('ShopAutoBuyCheck', ShopAutoBuyCheck)
