import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, closeOnceBought, XButton } from '../../ui'
import type { OrderOffer } from './PassButton'

/** Sells the pass. The window lists the awards that come at once, and those of all levels. */
export class PassOfferWin extends BaseWinComp<OrderOffer> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    const { charge_id, free_award, pay_award } = this._vdata
    const { money = 0 } = models.ChargeModel.getChargeCfg(charge_id) ?? {}
    closeOnceBought(this, charge_id)
    const things = (list: OrderOffer['free_award']) => GameUtils.createProps(GameUtils.sortItemsByQuality([...list]))
    this.setShown('listAward', free_award.length > 0)
    this.setShown('labNull', free_award.length === 0)
    this.updateXList('listAward', things(free_award))
    this.updateXList('listAward1', things(pay_award))
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('common.payFor', [money, this.localized('shop.buy', [''])]))
  }

  private onBuy(): void {
    if (this._vdata.isOver?.()) {
      zq.module.toast('privilege.over', true)
    } else {
      shared.SdkUtils?.pay(this._vdata.charge_id)
    }
    this.close()
  }
}
