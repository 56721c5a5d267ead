/*
 * Exchanges items for better torches in a number that the player picks. The stepper holds the
 * count, the button shows its price, and a click either sends the request or, when the items don't
 * cover one exchange, offers to pay for the missing ones. Both ways end in compose, which sends
 * the count and closes the window without waiting for a reply.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { CountStepper } from '../../items/use/CountStepper'
import { BaseItem, BaseWinComp, ComBuyButton } from '../../ui'
import { composeCost, held } from './torchRows'

const COMPOSE = Ask.composeTorch
/** the shop that sells the missing items for the first torch */
const SHOP = 902
const CONTROLS = { add: 'btnAdd', sub: 'btnSub', min: 'btnMin', max: 'btnMax', box: 'edbCount' } as const

/** Turns torches that are no longer needed into better ones. */
export class ExpComTorchWin extends BaseWinComp {
  private stepper!: CountStepper

  override initEvents(): void {
    // The limit is a function because the number held can change. It stays at 1 even with too few
    // items, so that the button can still lead to askForMissing.
    const most = () => Math.max(1, this.payable)
    this.stepper = new CountStepper(this, { controls: CONTROLS, most, changed: () => this.showCost() })
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    const [code = 0] = zq.cfg.get('Explore').get('Config').compose_get ?? []
    this.get('item', BaseItem, { data: GameUtils.createOneProp([code, 1]) })
    this.get('btnBuy', ComBuyButton)?.setActionText(this.localized('explore.compose'))
    this.stepper.start()
  }

  /**
   * How many exchanges the held items cover: at 10 each, 25 give 2 and 9 give 0.
   */
  private get payable(): number {
    const [stone, needed] = composeCost()
    return Math.floor(held(stone) / needed)
  }

  private showCost(): void {
    const [stone, needed] = composeCost()
    this.get('btnBuy', ComBuyButton)?.setCost([[stone, needed * this.stepper.count]])
  }

  private onBuy(): void {
    if (this.payable === 0) {
      this.askForMissing()
    } else {
      this.compose()
    }
  }

  private askForMissing(): void {
    const [stone, needed] = composeCost()
    // This runs when payable is 0, so held is below needed and missing is positive: 4 of 10 leave
    // 6, which cost 30 at a price of 5.
    const missing = needed - held(stone)
    const goods = zq.cfg
      .get('Shop')
      .get('Goods')
      .get(SHOP)
      ?.values.find(({ item }) => item === stone)
    const [currency, price] = goods?.cost ?? [0, 0]
    const total = price * missing
    GameUtils.openAlertWin({
      content: this.localized('explore.buy_sec_zhufu', [total, missing]),
      sureObj: {
        func: () => {
          if (GameUtils.isEnoughItem([[currency, total]])) {
            this.compose()
          } else {
            zq.module.toast('common.velmora_not_enough', true)
          }
        },
      },
    })
  }

  private compose(): void {
    zq.net.sendMsg(COMPOSE, { cnt: this.stepper.count })
    this.close()
  }
}

register('ExpComTorchWin', ExpComTorchWin)
