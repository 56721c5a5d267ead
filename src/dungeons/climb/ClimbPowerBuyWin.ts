/*
 * Fills the common purchase window with the stamina item and price of a climb, and passes the
 * typed amount to the proxy. The window closes only when the proxy has sent the request.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { EditBox } from '../../engine'
import { BaseItem, ComPowerBuyWin } from '../../ui'
import type { Climb } from './climbs'

/** Sells stamina for items. */
export abstract class ClimbPowerBuyWin extends ComPowerBuyWin {
  protected abstract readonly climb: Climb

  override setCost(): void {
    const { stamina: code, config } = this.climb
    this.cfgBuy = config().buy
    this.get('item', BaseItem, { data: GameUtils.createOneProp([code, 1]) })
    this.get('item', BaseItem)?.setClick(() => this.onClickItem({ code, count: 1 }), this)
    this.updateLabel('labDH', `${this.localized('common.dh')}${CfgUtils.getCfgByCode(code)?.name ?? ''}`)
    this.setNum(1)
  }

  /**
   * Zero and negative amounts are ignored. If the proxy refuses, the window stays open so that the
   * player can change the number.
   */
  override onClickBtn(): void {
    const count = MathUtls.toInt(this.get('ebPower', EditBox)?.text)
    if (count > 0 && this.climb.proxy().reqReqTowerBuy(count)) {
      this.close()
    }
  }
}
