/*
 * Lets the player choose a count, and shows what that many packs give and cost. The stepper owns
 * the count: initEvents has to create it before initView starts it at 1, and its changed callback
 * redraws awards and price. onBuy then passes the count on to the payment.
 */
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { ZhekouQuan } from '../../app/items/GlobalConst'
import { models, shared } from '../../app/registry'
import { CountStepper } from '../../items/use/CountStepper'
import { priceIn } from '../../net/host/pay'
import { BaseWinComp, ComBuyButton } from '../../ui'

const CONTROLS = { add: 'btnAdd', sub: 'btnSub', min: 'btnMin', max: 'btnMax', box: 'edbCount' } as const

export interface SeveralData {
  readonly cfg: ChargeConfigRow
  /** how many were bought already */
  readonly buy_time: number
  /** item that pays for the pack */
  readonly currency?: number
}

/** How many of a pack, paid with vouchers or coupons. */
export class BuyShopWin extends BaseWinComp<SeveralData> {
  private stepper!: CountStepper

  override initEvents(): void {
    this.stepper = new CountStepper(this, {
      controls: CONTROLS,
      isLive: true,
      most: () => this.most,
      changed: () => this.showCount(),
    })
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    this.updateLabel('labTitle', this.localized('shop.buy', [this._vdata.cfg.name ?? '']))
    this.stepper.start(1)
  }

  private get currency(): number {
    return this._vdata.currency ?? ZhekouQuan
  }

  /** Gives the price of a single pack in the chosen currency. */
  private get price(): number {
    return priceIn(this.currency, this._vdata.cfg)
  }

  private get most(): number {
    const { cfg, buy_time } = this._vdata
    const left = (cfg.buy_time ?? 0) - buy_time
    // A price of 0 can't be divided by, so only the remaining purchases limit the count then. With
    // 10 allowed, 4 bought, a price of 30 and 100 in the bag, left is 6, payable is 3 and the
    // result is 3. With 20 in the bag payable is 0, but the result doesn't fall below 1.
    const payable = this.price > 0 ? Math.floor(models.BagModel.getItemCount(this.currency) / this.price) : left
    return Math.max(1, Math.min(left, payable))
  }

  private showCount(): void {
    const { count } = this.stepper
    // Awards grow with the count: 5 of an item per pack and a count of 3 give 15.
    const props = (this._vdata.cfg.props ?? []).map(([code, each]) => [code, each * count] as const)
    this.updateXList('listAward', GameUtils.createProps(props))
    this.get('btnBuy', ComBuyButton)?.setCost([[this.currency, this.price * count]])
  }

  private onBuy(): void {
    const { cfg, buy_time } = this._vdata
    const { count } = this.stepper
    this.close()
    shared.SdkUtils?.pay(cfg.id, count, buy_time)
  }
}
