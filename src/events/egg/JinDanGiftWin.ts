/*
 * Shows the contents, price and remaining time of one charge pack, and starts its purchase. The
 * charge id from the egg's config decides both what is shown and what is bought, so both read it
 * through the same getter.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { BaseWinComp, XButton } from '../../ui'
import { eggConfig, JinDan1Model, JinDanModel } from './JinDanModel'

/** Sells the pack with the hammer. */
export class JinDanGiftWin extends BaseWinComp {
  override initEvents(): void {
    this.setOnClickButton('btnCharge', this.onBuy)
  }

  override initView(): void {
    // A charge id without config gives an empty list and the price 0.
    const { props = [], money = 0 } = models.ChargeModel.getChargeCfg(this.chargeId) ?? {}
    this.updateXList('listAward', GameUtils.createProps(props))
    this.get('btnCharge', XButton)?.setBtnLabel(this.localized('common.yuan1', [money]))
    this.tellTimeLeft('labTime', () => JinDan1Model.ins.getLastLeftTime(), {
      words: 'jindan.daojsi',
      spell: DateUtils.getFormatBySecond1,
      over: '',
    })
  }

  private get chargeId(): number {
    return eggConfig().recharge_id ?? 0
  }

  private onBuy(): void {
    // A pack already owned is not requested again. The window closes either way, without waiting
    // for the payment.
    if (!JinDanModel.ins.hasPack) {
      models.ChargeModel.getGiftByChargeId(this.chargeId, 0)
    }
    this.close()
  }
}
