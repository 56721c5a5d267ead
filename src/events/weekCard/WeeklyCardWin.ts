import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { BtnColorType, pricedText, XButton } from '../../ui'
import { YunBasePanel } from '../YunBasePanel'
import type { WeeklyCardModel } from './WeeklyCardModel'

/** How the button looks that sells a charge. */
interface Offer {
  readonly words: string
  readonly style: BtnColorType
  /** sign beside it */
  readonly mark?: 'imgMore' | 'imgExtra'
  /** said when it was bought */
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

/** A card for a week: what it brings, the claim of the day, and what can be bought to it. */
export class WeeklyCardWin extends YunBasePanel<WeeklyCardModel> {
  /** what is being paid for, and how many of it there were before */
  private curRechargeId = 0
  private boughtBefore = 0

  /** A window has no banner. */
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
    // once he has it, it is told with all that the card brings
    this.setShown('boxExtra', !isUpgraded)
    this.updateXList('listExtra', GameUtils.createProps(week.award_2))
    const { money = 0 } = models.ChargeModel.getChargeCfg(week.recharge_id_2) ?? {}
    this.updateLabel('labExtra', pricedText(this.localized('weekCard.upgrade', [money])).text)
    this.setShown('btnGet', isBought)
    this.get('btnGet', XButton)?.setGrayScale(!canGet).showRed(canGet)
    this.showOffer(model.getRechargeId)
  }

  /** Only what was really bought is news: other values change while he makes up his mind. */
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
