/*
 * Sells one pack and shows its title effect above the player's own figure. The charge id in the
 * model's sale leads to the row with awards, discount, limit and price. initShow draws the fixed
 * parts and hands drawOffer to keepDrawn, because the number left changes with purchases.
 * drawOffer then tells drawPrice whether the pack can still be bought.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ChargeConfigRow } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { RoleImage } from '../../../role/widgets/RoleImage'
import { XButton } from '../../../ui'
import { YunBasePanel } from '../../YunBasePanel'
import type { TitleBuyModel } from './TitleBuyModel'

const ABOVE = 250
const SIZE = 2.2
/** types of rows whose price is in items, for two currencies */
const FOR_THINGS: readonly (number | undefined)[] = [1, 2]

/** Sells a pack with a title, up to its limit. */
export class TitleBuyView extends YunBasePanel<TitleBuyModel> {
  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/draws/${this.config.all_convert ?? this.actId}`)
  }

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onClickBuy)
  }

  /**
   * An unknown charge gives an empty row, so readers must cope with absent fields, as the defaults
   * of buy_time and money do.
   */
  private get row(): Partial<ChargeConfigRow> {
    return models.ChargeModel.getChargeCfg(this.actModel.sale.recharge_id ?? 0) ?? {}
  }

  override initShow(): void {
    const { discount, props } = this.row
    this.setShown('boxPercent', !!discount)
    this.updateLabel('labelPercent', discount ? `${discount}b` : '')
    this.updateXList('listAward', GameUtils.createProps(props))
    zq.display.addSkeleton(this.actModel.sale.effect ?? 0, this.get('nodeTitle'), {
      isAutoPlay: true,
      loop: true,
      y: ABOVE,
      // the same scale as in the window of a new mount
      scale: SIZE * CfgUtils.getSpineScaleByCode(UIID.RoleNewRiderWin),
    })
    this.get('RoleImage', RoleImage)?.setViewData({ role_id: models.RoleModel.role_id, tag: UIID.RankPage })
    this.keepDrawn(this.drawOffer)
    this.showTimeLeft('labelTime')
  }

  /**
   * With a limit of 3 and one purchase, the label gets 2/3 and the button stays enabled.
   */
  private drawOffer(): void {
    const { left } = this.actModel
    const { buy_time = 0 } = this.row
    this.updateLabel('labelLimit', this.localized('act.xiangou', [`${left}/${buy_time}`]))
    this.drawPrice(left > 0)
  }

  private drawPrice(isLeft: boolean): void {
    const { type, currency, money = 0 } = this.row
    // A price in items needs both a listed type and a currency pair: its first entry gives the
    // icon, its second the number on the button. Otherwise money is shown as text.
    const isForThings = FOR_THINGS.includes(type) && currency !== undefined
    this.setShown('imgCost', isForThings && isLeft)
    this.updateImg('imgCost', isForThings ? CfgUtils.getIconByCode(currency[0]) : '')
    const price = isForThings ? currency[1] : this.localized('welfare.yuan2', [money])
    this.get('btnBuy', XButton)
      ?.setBtnLabel(isLeft ? price : this.localized('welfare.yigoumai'))
      .setClickEnable(isLeft, true)
  }

  private onClickBuy(): void {
    const { sale, bought } = this.actModel
    models.ChargeModel.getGiftByChargeId(sale.recharge_id ?? 0, bought)
  }
}
