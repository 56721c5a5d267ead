/*
 * Lets the player buy more challenges for the arena named in the window's data. setCost picks that
 * arena's price and shows the item being bought; onClickBtn sends the count through ArenaProxy.
 * The local window closes as soon as the request is sent, while the other stays open until the
 * server confirms, and then names the count kept in asked.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { EditBox } from '../../engine'
import { BaseItem, ComPowerBuyWin } from '../../ui'
import { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'
import { arenaRequest } from './ArenaProxy'

export interface BuyData {
  readonly type: AreanType
}

/** Sells challenges for items. */
export class ArenaPowerBuyWin extends ComPowerBuyWin {
  private asked = 0

  private get kind(): AreanType {
    return (this._vdata as BuyData).type
  }

  override initEvents(): void {
    super.initEvents()
    this.onResActionSuc(arenaRequest('buy', AreanType.arena_cross), () => {
      zq.module.toast('copy.yizengjia', true, [this.asked])
      this.close()
    })
  }

  override setCost(): void {
    const { local_buy, cross_buy } = zq.cfg.get('Arena').get('Config')
    this.cfgBuy = this.kind === AreanType.arena ? local_buy : cross_buy
    const [code, count] = ArenaModel.ins.getCost(this.kind)
    this.get('item', BaseItem, { data: GameUtils.createOneProp([code, count]) })
    this.get('item', BaseItem)?.setClick(() => this.onClickItem({ code, count }), this)
    this.updateLabel('labDH', `${this.localized('common.dh')}${CfgUtils.getCfgByCode(code)?.name ?? ''}`)
    // Comes last, once cfgBuy holds the price of the right arena.
    this.setNum(1)
  }

  override onClickBtn(): void {
    const count = MathUtls.toInt(this.get('ebPower', EditBox)?.text)
    // Zero or a negative count sends nothing, and when the player can't pay the window stays open
    // and asked keeps its old value.
    if (count > 0 && zq.proxy.arena.reqArenaBuy(count, this.kind)) {
      this.asked = count
      if (this.kind === AreanType.arena) {
        this.close()
      }
    }
  }
}
