/*
 * Asks how many of some goods to buy and sends the purchase. `initView` settles the goods and
 * their price; `countMost` keeps the upper limit in `_max_num`, and buttons and edit box all end
 * in `setNum`, which writes the count and the price on the buy button. What the player can pay is
 * checked apart from that limit, since a limit on purchases says nothing of his purse.
 * `onClickBuy` tests everything again before `buy` picks one of three ways to send.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { GoodsRow, ItemPair } from '../../app/cfg/rows'
import { neededOf } from '../../app/items/ShopEnum'
import { missingWearers } from '../../app/items/skins'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { EditBox, TouchEventName } from '../../engine'
import { BaseWinComp, ComBuyButton } from '../../ui'
import { nameOfGoods, showGoods } from './cells'
import { goodsById } from './goods'
import { ShopModel } from './ShopModel'

const BUY = Ask.buyInShop
/** the ids of goods in the fairyland contain the level, times this number */
const FAIRYLAND_LEVEL = 10_000_000

export interface ShopBuyData {
  /** goods, or id of the goods */
  readonly shopItem?: number | GoodsRow
  readonly num?: number
  readonly maxNum?: number
  /** goods of an event that sends the request itself, by `buyFunc` */
  readonly isDice?: boolean
  readonly buyFunc?: () => void
  /** goods of the fairyland, and their level */
  readonly fairyland?: unknown
  readonly level?: number
}

/** How many of some goods. */
export class ShopBuyWin extends BaseWinComp<ShopBuyData> {
  protected vo: GoodsRow | null | undefined
  private shop_id = 0
  private goods_id = 0
  private cost: ItemPair = [0, 0]
  protected _num = 1
  protected _max_num = 0

  override initEvents(): void {
    this.onStep('btnAdd', () => this.add())
    this.onStep('btnSub', () => this.setNum(this._num - 1))
    this.onStep('btnMin', () => this.setNum(1))
    this.onStep('btnMax', () => this.setMost())
    // While the player types, only the price follows; `_num` and the text are corrected when
    // editing ends.
    this.get('edbCount')?.on('text-changed', () => this.showCost(this.written), this)
    this.get('edbCount')?.on('editing-ended', this.onEdited, this)
    this.setOnClickButton('btnBuy', this.onClickBuy)
  }

  private onStep(button: string, step: () => void): void {
    this.get(button)?.on(TouchEventName.Start, step, this)
  }

  override initView(): void {
    const { shopItem, num } = this._vdata ?? {}
    this.vo = typeof shopItem === 'object' ? shopItem : goodsById(shopItem ?? 0)
    const { vo } = this
    if (!vo) {
      return
    }
    this.shop_id = vo.id
    this.goods_id = vo.cid
    this.cost = vo.cost ?? [0, 0]
    zq.proxy.activity.reqNoItem(vo.item)
    this.updateLabel('labTitle', this.localized('shop.buy', ['']))
    this.updateLabel('labName', this.localized('shop.buy', [nameOfGoods(vo)]))
    const missing = missingWearers([[vo.item, 1]])
    this.setShown('labWaits', missing !== '')
    this.updateLabel('labWaits', this.localized('common.lacksWearer', [missing]))
    showGoods(this, vo)
    this.get('btnBuy', ComBuyButton)?.setActionText(this.localized('shop.buy', ['']))
    this.keepDrawn(this.countMost)
    this.setNum(num || 1)
  }

  private countMost(): void {
    this._max_num = this.vo ? this.bound(this.vo) : 0
  }

  /**
   * Takes the smallest of three bounds. With `limit` 10, 4 bought, `once_limit` 3 and 20 needed it
   * gives min(6, 3, 20) = 3. A missing or zero `once_limit` adds no bound, while a `maxNum` of 0
   * counts as given.
   */
  protected bound({ limit, once_limit }: GoodsRow): number {
    const { maxNum } = this._vdata
    const most = maxNum ?? (limit ? limit - ShopModel.ins.getShopItemCont(this.goods_id) : this.payable)
    return Math.min(most, once_limit || most, this.needed)
  }

  /** Gives the number of goods that are of use to the player. */
  protected get needed(): number {
    return this.vo ? neededOf(this.vo, models.BagModel.getItemCount(this.vo.item)) : 0
  }

  /** Gives the number of goods that the player can pay. Free goods have no limit here. */
  protected get payable(): number {
    // With 250 in the bag and a price of 100 this gives 2.
    const [code, count] = this.cost
    return count > 0 ? Math.floor(models.BagModel.getItemCount(code) / count) : Number.MAX_SAFE_INTEGER
  }

  protected toastShortage(): void {
    zq.module.toast(this.localized('common.shuliangbuzu', [CfgUtils.getCfgByCode(this.cost[0])?.name ?? '']))
  }

  // ---------------------------------------------------------------- how many

  protected setNum(count: number): void {
    // Holds the count at 1 or more, even if `_max_num` is 0; callers have to apply the upper limit
    // themselves.
    this._num = Math.max(1, count)
    this.get('edbCount', EditBox, { text: String(this._num) })
    this.showCost(this._num)
  }

  protected showCost(count: number): void {
    const [code, price] = this.cost
    this.get('btnBuy', ComBuyButton)?.setCost(price > 0 ? [[code, price * count]] : null)
  }

  protected add(): void {
    const next = this._num + 1
    // With a limit of 6 and money for 4, a step from 4 to 5 toasts and leaves the count at 4; a
    // step from 6 stays at 6 without a toast.
    if (next > this._max_num) {
      this.setNum(this._max_num)
    } else if (next > this.payable) {
      this.toastShortage()
    } else {
      this.setNum(next)
    }
  }

  protected setMost(): void {
    const most = Math.min(this.payable, this._max_num || 1) || 1
    this.setNum(most)
    // `most` exceeds both bounds only when it was raised from 0 to 1, that is, when `_max_num` and
    // `payable` are both 0.
    if (most > this._max_num && most > this.payable) {
      this.toastShortage()
    }
  }

  private get written(): number {
    // Reads "2.9" as 2; an empty text, letters or a negative number become 1.
    return Math.max(1, Math.trunc(Number.parseFloat(this.get('edbCount', EditBox)?.text ?? '')) || 0)
  }

  private onEdited(): void {
    const { written, _max_num: most } = this
    if (written > most && written > this.payable) {
      this.toastShortage()
    }
    this.setNum(Math.min(written, most))
  }

  // ---------------------------------------------------------------- buying

  protected onClickBuy(): void {
    if (!this.vo) {
      return
    }
    // The offer and the need may have changed while the window was open. Both cases close it,
    // since no other count would help; the limit and the shortage leave it open for a smaller
    // count.
    if (!ShopModel.ins.isOffered(this.vo)) {
      zq.module.toast('shop.gone', true)
      this.close()
    } else if (this.needed === 0) {
      zq.module.toast(Tip.trackIsTop)
      this.close()
    } else if (this.vo.limit && this._num > this._max_num) {
      zq.module.toast('shop.cont_limit', true)
    } else if (this._num > this.payable) {
      this.toastShortage()
    } else if (this._vdata.fairyland || ShopModel.ins.isOpenItem(this.vo, true)) {
      // goods of the fairyland have conditions of their own
      this.buy()
      this.close()
    }
  }

  private buy(): void {
    const { isDice, buyFunc, fairyland, level = 0 } = this._vdata
    if (isDice) {
      buyFunc?.()
    } else if (fairyland) {
      // Level 3 and goods 1201 are sent as 30001201, so goods ids must stay below 10,000,000 to
      // keep the two parts apart.
      zq.proxy.fairyland.Req_Fairyland_Shop_Buy(FAIRYLAND_LEVEL * level + this.goods_id, this._num)
    } else {
      this.reqModuleAction(BUY, { shop_id: this.shop_id, goods_id: this.goods_id, num: this._num })
    }
  }

  override onDestroy(): void {
    super.onDestroy()
    // `ShopWin` listens for this event to put its currencies back into the top bar.
    zq.gms.dispatchEvent('AlertWinClose')
  }
}
