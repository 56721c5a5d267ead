import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { EditBox } from '../../../engine'
import { BaseItem, BaseWinComp, ComBuyButton } from '../../../ui'
import { fairyHall, type Hall, monkeyHall } from './halls'

const BUY = 14701

export interface HallPurchase {
  /** the charge */
  readonly id: number
}

/** How many of a pack that is paid with things. */
abstract class HallPurchaseWin extends BaseWinComp<HallPurchase> {
  protected abstract readonly hall: Hall
  private count = 0

  override initEvents(): void {
    this.setOnClickButton('btnJia', () => this.setCount(this.count + 1))
    this.setOnClickButton('btnJian', () => this.setCount(this.count - 1))
    this.setOnClickButton('btnMin', () => this.setCount(this.least))
    this.setOnClickButton('btnMax', () => this.setCount(this.most))
    this.get('editBoxNum')?.on('editing-ended', this.onWritten, this)
    this.setOnClickButton('BuyButton', this.onBuy)
    this.onResActionSuc(BUY, this.close)
  }

  override initView(): void {
    this.setCount(this.least)
    const [first] = this.row?.props ?? []
    const name = (GameUtils.createOneProp(first) as { readonly name?: string } | null)?.name ?? ''
    this.updateLabel('labName', this.localized('shop.buy', [name]))
  }

  private get row() {
    return models.ChargeModel.getChargeCfg(this._vdata.id)
  }

  private get price(): ItemPair {
    return this.row?.currency ?? [0, 1]
  }

  // ---------------------------------------------------------------- how many

  private get payable(): number {
    const [code, price] = this.price
    return Math.floor(models.BagModel.getItemCount(code) / price)
  }

  private get least(): number {
    return Math.min(1, this.payable)
  }

  private get most(): number {
    return Math.min(this.row ? this.hall.packs.leftOf(this.row) : 0, this.payable)
  }

  private onWritten(): void {
    this.setCount(Math.trunc(Number.parseFloat(this.get('editBoxNum', EditBox)?.text ?? '')) || 0)
  }

  private setCount(count: number): void {
    this.count = Math.max(0, Math.min(Math.max(count, this.least), this.most))
    this.get('editBoxNum', EditBox, { text: String(this.count) })
    const [code, price] = this.price
    this.get('BuyButton', ComBuyButton)
      ?.setCost([[code, price * (this.count || 1)]])
      .setActionText(this.localized('shop.buy', ['']))
    const [thing, each] = this.row?.props?.[0] ?? [0, 0]
    this.get('item', BaseItem, { data: GameUtils.createOneProp([thing, each * this.count]) })
  }

  private onBuy(): void {
    const { id } = this._vdata
    const bought = this.hall.packs.getBought(id)
    models.ChargeModel.getGiftByChargeId(id, bought, this.count)
  }
}

export class DemonMonkeyLimitedCoinBuyWin extends HallPurchaseWin {
  protected override readonly hall = monkeyHall
}

export class FairyDemonLimitedCoinBuyWin extends HallPurchaseWin {
  protected override readonly hall = fairyHall
}
