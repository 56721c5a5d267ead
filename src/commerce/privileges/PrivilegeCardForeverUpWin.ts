/*
 * Shows the goods, daily awards and benefits of the next lifelong card, and starts its payment.
 * The card is looked up in WelfareModel when the window is drawn and again on the tap, so the
 * purchase follows the model and not what was drawn earlier.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared } from '../../app/registry'
import { BaseWinComp, closeOnceBought, goldenPrice, XButton } from '../../ui'
import { AD_FREE_CARD } from '../../welfare/WelfareVal'
import { hoursOf, saysClosed, withoutAds } from './PrivilegeCardForeverView'

/** Offers the next lifelong card to a player who has the one below it. */
export class PrivilegeCardForeverUpWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    // Without a next card nothing is filled in, and a tap on the button then pays for nothing.
    const card = models.WelfareModel.nextLifeCard
    if (!card) {
      return
    }
    const { id, duration, earnings, rewards_daily = [] } = card
    closeOnceBought(this, id)
    const { props = [], money = 0 } = CfgUtils.getRechageCfg(id) ?? {}
    // The picture number is the last two digits of the id without a leading zero: an id ending in
    // 03 gives bt_3.
    this.updateImg('imgTitle', `privilege12#bt_${id % 100}`)
    this.updateXList('listBuy', GameUtils.createProps(props))
    this.updateXList('listDay', GameUtils.createProps(rewards_daily))
    this.updateRichText('labTime', this.localized('welfare.guajishichangshangxian', [hoursOf(duration)]))
    this.updateRichText('labEarnings', this.localized('welfare.guajishouyi', [earnings?.[0]?.[1] ?? 0]))
    this.setShown('labAd', id === AD_FREE_CARD)
    this.updateLabel('labAd', withoutAds())
    this.get('btnBuy', XButton)?.setBtnLabel(goldenPrice(money))
  }

  private onBuy(): void {
    const id = models.WelfareModel.nextLifeCard?.id
    if (saysClosed()) {
      return
    }
    // Card data means the card is already held, so no second payment is started.
    if (id && !models.WelfareModel.getPrivilegeData(id)) {
      shared.SdkUtils?.pay(id)
    }
    this.close()
  }
}
