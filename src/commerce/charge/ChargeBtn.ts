/*
 * Turns a charge row into the face of a button: an icon with an amount for a price in items,
 * otherwise a money price or the word for free.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { zq } from '../../app/zq'
import { Label, register, Sprite } from '../../engine'
import { priceText } from '../../net/host/prices'
import { XButton } from '../../ui'
import { COLOUR, TEXT } from '../../ui/theme'
import { PAID_WITH_THINGS } from '../PackCell'

/** Shows the price of a charge on its button. */
export class ChargeBtn extends XButton {
  setChargetCfg(row: ChargeConfigRow): this {
    const { type, currency, money = 0 } = row
    const isThings = type === PAID_WITH_THINGS && currency !== undefined
    const cost = this.node.getChild('boxCost')
    if (cost) {
      // Set both ways, so a button that gets a money price after one in items loses the old cost.
      cost.active = isThings
      const icon = cost.getChild('imgIcon')?.getComponent(Sprite)
      const count = cost.getChild('lbCnt')?.getComponent(Label)
      if (isThings && icon && count) {
        zq.display.updateSprite(icon, CfgUtils.getIconByCode(currency[0]))?.setLoadedHandler(this.node, this.node.hold)
        count.text = String(currency[1])
        // The amount takes the warning colour when the bag holds too little: a price of 30 with 20
        // owned does.
        count.colour = GameUtils.isEnoughItem([currency]) ? TEXT.onGold.colour : COLOUR.lightBad
      }
    }
    const words = money > 0 ? priceText(row) : localized('common.free')
    // The label is emptied for a price in items, as the cost box shows it already.
    return this.setAutoChkDscView(false).setBtnLabel(isThings ? '' : words)
  }
}

register('ChargeBtn', ChargeBtn)
