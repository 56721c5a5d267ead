import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { BtnColorType, pricedText, XButton } from '../../ui'
import { YunBasePanel } from '../YunBasePanel'
import type { WeeklyCardModel } from './WeeklyCardModel'

/** Look of the button for a charge. */
interface Offer {
  readonly words: string
  readonly style: BtnColorType
  /** picture beside the button */
  readonly mark?: 'imgMore' | 'imgExtra'
  /** text after the purchase */
  readonly news?: string
}

const CARD: Offer = { words: 'common.yuan1', style: BtnColorType.Big_Yellow }
const UPGRADE: Offer = {
  words: 'yunying.money_up',
  style: BtnColorType.Big_Green,
  mark: 'imgExtra',
  news: 'yunying.zhoukashengji',
}
const LONGER: Offer = {
  words: 'yunying.money_more',
  style: BtnColorType.Big_Green,
  mark: 'imgMore',
  news: 'yunying.zhoukagxuqi',
}

/** Shows the weekly card with its awards, the daily claim, and the charges that can be added. */
export class WeeklyCardWin extends YunBasePanel<WeeklyCardModel> {
  /** charge that is being paid, and its number of purchases before */
  private curRechargeId = 0
  private boughtBefore = 0

  /** Does nothing, since the window has no banner. */
  override updateBg(): void {}

  override initEvents(): void {
    this.onModelEvent(this.actId, this.tellNews)
    this.setOnClickButton('btnGet', () => zq.proxy.yunProxy.reqAction({ id: this.actId }))
    this.setOnClickButton('btnUp', this.buy)
  }

  override initShow(): void {
    this.tellTimeLeft('labTime', () => this.actModel.left, { words: 'explore.left_time', box: 'boxTime' })
    this.keepDrawn(this.drawCard)
  }

  private offerOf(chargeId: number): Offer | undefined {
    const { recharge_id_1, recharge_id_2, recharge_id_3 } = this.actModel.week
    return { [recharge_id_1]: CARD, [recharge_id_2]: UPGRADE, [recharge_id_3]: LONGER }[chargeId]
  }

  private buy(): void {
    const { actModel: model } = this
    this.curRechargeId = model.getRechargeId
    this.boughtBefore = model.boughtOf(this.curRechargeId)
    shared.SdkUtils?.pay(this.curRechargeId, 1, this.boughtBefore)
  }

  private drawCard(): void {
    const { actModel: model } = this
    const { isBought, isUpgraded, canGet, week } = model
    this.updateXList('listView', GameUtils.createProps(model.getRewards))
    // after the upgrade its award is part of the card's list
    this.setShown('boxExtra', !isUpgraded)
    this.updateXList('listExtra', GameUtils.createProps(week.award_2))
    const { money = 0 } = models.ChargeModel.getChargeCfg(week.recharge_id_2) ?? {}
    this.updateLabel('labExtra', pricedText(this.localized('weekCard.upgrade', [money])).text)
    this.setShown('btnGet', isBought)
    this.get('btnGet', XButton)?.setGrayScale(!canGet).showRed(canGet)
    this.showOffer(model.getRechargeId)
  }

  /** Announces a purchase. Other values can change while the payment is open, so the number of purchases is compared. */
  private tellNews(): void {
    if (this.curRechargeId && this.actModel.boughtOf(this.curRechargeId) > this.boughtBefore) {
      const { news } = this.offerOf(this.curRechargeId) ?? {}
      if (news) {
        zq.module.toast(news, true)
      }
      this.curRechargeId = 0
    }
  }

  private showOffer(chargeId: number): void {
    const offer = this.offerOf(chargeId)
    const { money = 0 } = models.ChargeModel.getChargeCfg(chargeId) ?? {}
    this.setShown('btnUp', !!offer)
    for (const mark of ['imgMore', 'imgExtra'] as const) {
      this.setShown(mark, offer?.mark === mark)
    }
    if (offer) {
      this.get('btnUp', XButton)
        ?.setBtnLabel(this.localized(offer.words, [money]))
        .setDefaultBgByType(offer.style)
    }
  }
}
