/*
 * Lets the player pick a number of packs, bounded by the purchase limit and by the items in the
 * bag, and then sends the purchase. The stepper holds the number and asks for its upper bound
 * through a callback; every change redraws the contents and the price. Event packs are bought
 * through ChargeModel, while callers that pass actData bring their own purchase count and possibly
 * their own request.
 */
import { Ask } from '../../../proto'
import type { ChargeConfigRow, ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { CountStepper } from '../../items/use/CountStepper'
import { BaseItem, BaseWinComp, ComBuyButton } from '../../ui'

const BUY = Ask.buyForThings
const CONTROLS = { add: 'btnAdd', sub: 'btnSub', min: 'btnMin', max: 'btnMax', box: 'edbCount' } as const

export interface CoinBuyData {
  /** charge */
  readonly id: number
  /** event that sells the pack */
  readonly actId?: number
  /** data of another seller: number of purchases, and the request that buys more */
  readonly actData?: {
    readonly comBuy: number
    readonly reqId?: number
    readonly reqData?: { readonly [field: string]: unknown }
  }
}

/** Lets the player choose how many packs he buys with items. */
export class LimitedCoinBuyWin extends BaseWinComp<CoinBuyData> {
  private stepper!: CountStepper

  override initEvents(): void {
    this.stepper = new CountStepper(this, {
      controls: CONTROLS,
      // Passed as a function, so the bound follows the current bag and purchases instead of those
      // at creation.
      most: () => this.most,
      changed: () => this.showCount(),
    })
    this.setOnClickButton('btnBuy', this.onBuy)
    // The path through ChargeModel doesn't close the window itself; it stays open until this
    // request succeeds.
    this.onResActionSuc(BUY, () => this.close())
  }

  override initView(): void {
    const [item] = GameUtils.createProps(this.row.props?.slice(0, 1) ?? [])
    this.updateLabel('labTitle', this.localized('shop.buy', [item?.name ?? '']))
    // Starts at 0 when not even one pack can be paid for, otherwise at 1.
    this.stepper.start(Math.min(1, this.payable))
  }

  private get row(): ChargeConfigRow {
    return models.ChargeModel.getChargeCfg(this._vdata.id) ?? { id: this._vdata.id }
  }

  private get price(): ItemPair {
    // The fallback count of 1 keeps payable from dividing by zero when a charge has no currency.
    return this.row.currency ?? [0, 1]
  }

  private get bought(): number {
    const { id, actId = 0, actData } = this._vdata
    // A count passed by the caller wins, even when it is 0; only without one is the event's model
    // asked.
    return actData?.comBuy ?? models.YunModel.getModel(actId)?.get(id) ?? 0
  }

  private get payable(): number {
    const [code, count] = this.price
    // With 25 items and a price of 10, 2 packs can be paid for.
    return Math.floor(models.BagModel.getItemCount(code) / count)
  }

  private get most(): number {
    // With a limit of 5, 4 bought and items for 2 packs, the result is 1.
    return Math.min((this.row.buy_time ?? 0) - this.bought, this.payable)
  }

  /** Shows the price. Without enough items the price of one pack is shown. */
  private showCount(): void {
    const { count } = this.stepper
    const [code, price] = this.price
    const [thing] = this.row.props ?? []
    this.get('BaseItem', BaseItem, {
      data: thing && GameUtils.createOneProp([thing[0], thing[1] * Math.max(1, count)]),
    })
    this.get('btnBuy', ComBuyButton)
      ?.setActionText(this.localized('shop.buy', ['']))
      .setCost([[code, price * Math.max(1, count)]])
  }

  private onBuy(): void {
    const { id, actData } = this._vdata
    const { count } = this.stepper
    const { vip_limit = 0, buy_time = 0, currency } = this.row
    if (!actData) {
      models.ChargeModel.getGiftByChargeId(id, this.bought, count)
    } else if (models.RoleModel.vip < vip_limit) {
      // The window stays open here, unlike in the branch below.
      zq.module.toast(this.localized('welfare.vipbuy', [vip_limit]))
    } else {
      if (actData.comBuy < buy_time && currency && GameUtils.isEnoughItem([currency], true)) {
        this.request(count)
      }
      this.close()
    }
  }

  private request(count: number): void {
    const { id, actData } = this._vdata
    if (actData?.reqId) {
      // amount is spread last, so it replaces a field of that name in reqData.
      zq.proxy.test.req(actData.reqId, { ...actData.reqData, amount: count })
    } else {
      zq.proxy.guild.reqGuildMeleeAdvAward(id, count)
    }
  }
}
