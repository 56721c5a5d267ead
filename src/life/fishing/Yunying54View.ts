/*
 * Shows the fishing pass with its levels, and either a button to buy it or one to claim.
 * `initShow` sets up the badge, the preview of awards and the time left, then hands `drawPass` to
 * `keepDrawn` and scrolls the list. The claim button and the callback given to the rows lead to
 * the same `claim`, whose request names the event but no level. `Yunying54Item` fills one row of
 * the list.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { Line, type PassRow, Total } from '../../events/pass/EventPassModel'
import { levelsOf, PassLevelItem } from '../../events/pass/PassLevelItem'
import { YunBasePanel } from '../../events/YunBasePanel'
import { XButton, XList } from '../../ui'
import { type Yunying54Model, Yunying54Val } from './Yunying54Model'

const CLAIM = 1
const [LABEL, TIME] = ['ebeae7', 'c2ff87'] as const

/** Lists the levels of the fishing pass: each has a free award and one for buyers of the pass. */
export class Yunying54View extends YunBasePanel<Yunying54Model> {
  override initEvents(): void {
    this.setOnClickButton('btnBuy', () => this.actModel.openOrderBuy())
    this.setOnClickButton('btnGet', this.claim)
  }

  override initShow(): void {
    const model = this.actModel
    this.bindRed(model.getRedID(Yunying54Val.Red.order), undefined, 'btnGet')
    // `reverse` changes an array in place, so it works on a copy; a list kept by the model would
    // otherwise be turned round at each opening.
    const best = [...model.getOrdeTotalAward(Total.all)].reverse()
    this.updateXList('listAwards', GameUtils.createProps(best))
    this.showTimeLeft('labelTime', { colours: [LABEL, TIME] })
    this.keepDrawn(this.drawPass)
    this.setListScorll()
  }

  private drawPass(): void {
    const model = this.actModel
    // Without a row for this charge the price falls back to 0, and the button still gets a label.
    const { money = 0 } = models.ChargeModel.getChargeCfg(model.chargeId) ?? {}
    this.updateLabel('labelLv', this.localized('common.dangqianj', [model.lv]))
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('welfare.yuan', [money]))
    // Exactly one of the two buttons is visible. Before the purchase, free awards are claimed
    // through the callback that the rows receive below.
    this.setShown('btnBuy', !model.isOrderBuy)
    this.setShown('btnGet', model.isOrderBuy)
    this.updateXList(
      'listView',
      levelsOf(model, () => this.claim()),
    )
  }

  /**
   * Scrolls to the first level that is ready. `findIndex` gives -1 if there is none, which becomes
   * 0, the top of the list. It is called from `initShow` and not from `drawPass`, so drawing the
   * pass again does not move the list under the player.
   */
  private setListScorll(): void {
    const model = this.actModel
    const ready = model.rows.findIndex(({ id }) => model.isReady(id))
    this.get('listView', XList)?.scrollTo(Math.max(0, ready))
  }

  private claim(): void {
    if (this.actModel.checkOrder()) {
      this.oneAtATime(() => zq.proxy.yunProxy.reqAction({ id: this.actId, action: CLAIM }))
    } else {
      zq.module.toast(Tip.nothingDue)
    }
  }
}

export class Yunying54Item extends PassLevelItem {
  protected readonly number = 'labelLv'

  /**
   * A level may lack a free award, which then counts as an empty list. The `Line` tells `marked`
   * which of the two claims of the level the awards belong to.
   */
  protected drawAwards({ free_award = [], pay_award }: PassRow): void {
    this.updateXList('listBaseReward', this.marked(free_award, Line.free))
    this.updateXList('listReward', this.marked(pay_award, Line.paid))
  }
}

// The name must equal the `is` of the level row in ranks.prefab.tsx.
register('Yunying54Item', Yunying54Item)
