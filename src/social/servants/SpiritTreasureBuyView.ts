/*
 * Lets the player pick an amount of stamina and asks the server for it. `setCost` reads price and
 * item from the config, starts at 1 and keeps `setRoom` running, which moves the upper bound. The
 * amount is read back from the text of `ebPower`, and the window closes only once the server
 * confirms.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { EditBox } from '../../engine'
import { BaseItem, ComBuyButton, ComPowerBuyWin } from '../../ui'
import { FriendModel } from '../FriendModel'

/** Sells stamina, up to its limit. */
export class SpiritTreasureBuyView extends ComPowerBuyWin {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnMin', () => this.setNum(1))
    this.setOnClickButton('btnMax', () => this.setNum(this.buyMaxLimit))
    this.onResActionSuc(Ask.buyServantFights, () => {
      zq.module.toast('friend.goumaichenggong', true)
      this.close()
    })
  }

  /**
   * Zero and negative input count as 1.
   */
  private get count(): number {
    return Math.max(1, MathUtls.toInt(this.get('ebPower', EditBox)?.text))
  }

  override setCost(): void {
    const { ability_consume, ability_name } = zq.cfg.get('Friend').get('Friend')
    this.cfgBuy = ability_consume
    this.get('item', BaseItem, { data: GameUtils.createOneProp([ability_name, 1]) })
    this.updateLabel('labTitle', this.localized('shop.buy', CfgUtils.getCfgByCode(ability_name)?.name ?? ''))
    this.get('btnBuy', ComBuyButton)?.setActionText(this.localized('shop.buy', ''))
    this.setNum(1)
    this.keepDrawn(this.setRoom)
  }

  /** The stamina grows while the window is open: the limit of the purchase falls with it. */
  private setRoom(): void {
    // With a limit of 30 and 28 in stock, 2 can be bought; at 30 or more the maximum stays 1. A
    // chosen amount is only ever lowered here.
    const { ability_limit } = zq.cfg.get('Friend').get('Friend')
    this.buyMaxLimit = Math.max(1, ability_limit - FriendModel.ins.getCurrentPower())
    if (this.count > this.buyMaxLimit) {
      this.setNum(this.buyMaxLimit)
    }
  }

  override setNum(count: number): void {
    super.setNum(count)
    this.get('item', BaseItem)?.setCount(1)
  }

  /**
   * `count` is read once, so the check and the request use the same amount: at a price of 20, 3
   * units need 60.
   */
  override onClickBtn(): void {
    const [code, price] = this.cfgBuy
    const { count } = this
    if (GameUtils.isEnoughItem(code, price * count, false, true)) {
      zq.proxy.friendProxy.reqBuy(count)
    }
  }
}
