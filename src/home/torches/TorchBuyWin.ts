/*
 * Sells torches at a price per piece that comes from the torch's row. Opening sets the title, item
 * and price; a click checks the total for the typed number, sends the purchase and closes the
 * window.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { EditBox, register } from '../../engine'
import { BaseItem, ComBuyButton, ComPowerBuyWin } from '../../ui'
import { costOf, nameOf, rowOf } from './torchRows'

const BUY = Ask.buyTorches

/** Sells torches for items. */
export class TorchBuyWin extends ComPowerBuyWin {
  override setCost(): void {
    const { id } = this._vdata as { id: number }
    const [item] = costOf(id)
    // A torch without a price of its own keeps the one that cfgBuy already holds.
    this.cfgBuy = rowOf(id)?.buy ?? this.cfgBuy
    this.updateLabel('labTitle', this.localized('explore.exchange', [nameOf(item)]))
    this.get('item', BaseItem, { data: GameUtils.createOneProp([item, 1]) })
    this.keepDrawn(this.drawButton)
    this.setNum(1)
  }

  private drawButton(): void {
    // Grey depends on the price of one piece. With 60 owned and a price of 50 the button looks
    // active, and the total of 100 for two is left to onClickBtn, which refuses it.
    this.get('btnBuy', ComBuyButton)?.setGray(!GameUtils.isEnoughItem([this.cfgBuy]))
  }

  override onClickBtn(): void {
    const { id } = this._vdata as { id: number }
    const [code, price] = this.cfgBuy
    const num = MathUtls.toInt(this.get('ebPower', EditBox)?.text)
    if (num > 0 && GameUtils.isEnoughItem([[code, price * num]], true)) {
      zq.net.sendMsg(BUY, { id, num })
      this.close()
    }
  }
}

register('TorchBuyWin', TorchBuyWin)
