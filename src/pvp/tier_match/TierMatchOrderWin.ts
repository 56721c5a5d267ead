/*
 * Shows the levels of the pass, the time left and the button to buy it. initView works out the
 * season's time first, because the clock and its wording read it, and then keeps the levels drawn
 * from TierMatchOrderModel. Buying and claiming go back through the model and a module request.
 */
import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import { BaseWinComp, XButton } from '../../ui'
import '../orders'
import { SeasonTime } from './seasonTime'
import { TierMatchOrderModel } from './TierMatchOrderModel'

/** Shows the pass with its free awards, and with the awards for buyers. */
export class TierMatchOrderWin extends BaseWinComp<undefined> {
  private readonly time = new SeasonTime()

  override initEvents(): void {
    this.setOnClickButton('btnBuy', this.onBuy)
  }

  override initView(): void {
    this.time.workOut()
    this.showTime()
    const { money = 0 } = TierMatchOrderModel.ins.getRechargeCfg() ?? {}
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('welfare.yuan2', [money]))
    this.updateLabel('labAbout', zq.cfg.get('TierMatch').get('Config').welfare_lab ?? '')
    this.keepDrawn(this.drawLevels)
  }

  private showTime(): void {
    this.tellTimeLeft('labTime', () => this.time.left(), {
      // The words are a function because a season can begin or end while the window is open, and
      // the label must then change with it.
      words: () => this.localized(this.time.isOpen ? 'explore.left_time' : 'tierMatch.nextSeasonTime'),
    })
  }

  private drawLevels(): void {
    const model = TierMatchOrderModel.ins
    const isBought = model.getBuyOrderState()
    this.updateLabel('labCount', `${this.localized('tierMatch.matchNum')}${model.getMatchCount()}`)
    this.setShown('btnBuy', !isBought)
    this.setShown('imgBought', isBought)
    const claim = () => this.reqModuleAction(Ask.claimTierPass, { msg: 0 })
    // Each level is measured by its exp, which the model compares with the count of matches.
    this.updateXList(
      'listView',
      model.levelsFor(claim, ({ exp }) => exp),
    )
  }

  private onBuy(): void {
    // between two seasons it counts for the next one
    TierMatchOrderModel.ins.buy(() => (this.time.isOpen ? this.time.left() : Number.POSITIVE_INFINITY))
  }
}
