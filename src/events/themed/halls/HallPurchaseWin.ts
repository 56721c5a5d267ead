/*
 * Sells several packs of one charge at once for items. The window is opened with the id of a
 * charge and reads its row from the charge table whenever it needs it. A `CountStepper` holds the
 * chosen count, and each change redraws the cost and the amount of the item. The window closes
 * once the purchase has succeeded.
 */
import { Ask } from '../../../../proto'
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { CountStepper } from '../../../items/use/CountStepper'
import { BaseItem, BaseWinComp, ComBuyButton } from '../../../ui'
import { COUNT_CONTROLS } from '../../things/controls'
import { fairyHall, type Hall, monkeyHall } from './halls'

const BUY = Ask.buyForThings

export interface HallPurchase {
  /** the charge */
  readonly id: number
}

/** Lets the player choose how many packs he buys with items. */
abstract class HallPurchaseWin extends BaseWinComp<HallPurchase> {
  protected abstract readonly hall: Hall
  private stepper!: CountStepper

  override initEvents(): void {
    // `initView` starts the stepper, so it has to be created before that. The upper limit is given
    // as a function, so it can be worked out from the current bag and purchases.
    this.stepper = new CountStepper(this, {
      controls: COUNT_CONTROLS.steps,
      most: () => this.most,
      changed: () => this.showCount(),
    })
    this.setOnClickButton('BuyButton', this.onBuy)
    this.onResActionSuc(BUY, this.close)
  }

  override initView(): void {
    this.stepper.start()
    const [first] = this.row?.props ?? []
    const name = GameUtils.createOneProp(first)?.name ?? ''
    this.updateLabel('labName', this.localized('shop.buy', [name]))
  }

  private get row() {
    return models.ChargeModel.getChargeCfg(this._vdata.id)
  }

  /**
   * The fallback has a price of 1 and not 0, because `payable` divides by it.
   */
  private get price(): ItemPair {
    return this.row?.currency ?? [0, 1]
  }

  // ---------------------------------------------------------------- number of packs

  private get payable(): number {
    const [code, price] = this.price
    // Rounded down: 25 items at a price of 10 pay for 2 packs.
    return Math.floor(models.BagModel.getItemCount(code) / price)
  }

  private get most(): number {
    // With 3 purchases left and items for 2 packs, the limit is 2. An unknown charge gives 0.
    return Math.min(this.row ? this.hall.packs.leftOf(this.row) : 0, this.payable)
  }

  private showCount(): void {
    const { count } = this.stepper
    const [code, price] = this.price
    // At a count of 0 the button still shows the cost of one pack.
    this.get('BuyButton', ComBuyButton)
      ?.setCost([[code, price * (count || 1)]])
      .setActionText(this.localized('shop.buy', ['']))
    const [thing, each] = this.row?.props?.[0] ?? [0, 0]
    this.get('item', BaseItem, { data: GameUtils.createOneProp([thing, each * count]) })
  }

  private onBuy(): void {
    const { id } = this._vdata
    const bought = this.hall.packs.getBought(id)
    models.ChargeModel.getGiftByChargeId(id, bought, this.stepper.count)
  }
}

export class DemonMonkeyLimitedCoinBuyWin extends HallPurchaseWin {
  protected override readonly hall = monkeyHall
}

export class FairyDemonLimitedCoinBuyWin extends HallPurchaseWin {
  protected override readonly hall = fairyHall
}
