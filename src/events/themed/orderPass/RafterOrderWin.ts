/*
 * Draws the pass as a list of levels, with a button that buys the paid line or, once it is bought,
 * one that claims. `drawList` sets the buttons, fills the list and scrolls to the level that
 * matters now. The button and the callback for the levels share one `claim`, which asks the model
 * before it sends anything. The cells show the free award and the paid awards of one level.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { RecordedClaim } from '../../../app/claims'
import { Appearance } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { BaseItem, XButton, XList } from '../../../ui'
import { LINES, Line, type PassRow } from '../../pass/EventPassModel'
import { levelsOf, PassLevelItem } from '../../pass/PassLevelItem'
import { RafterVal } from './RafterModel'
import { RafterPanel } from './RafterPanel'
import { CLAIM_LEVELS } from './rules'

/** Shows the levels of the pass, with the awards of both lines. */
export class RafterOrderWin extends RafterPanel {
  /**
   * The last target of the scroll; undefined at first, so the first draw scrolls even to place 0.
   */
  private place: number | undefined

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnBuy', () => this.actModel.openOrderBuy())
    this.setOnClickButton('btnGet', this.claim)
    this.makeButton('imgBigAward', this.onShowcase)
  }

  override initShow(): void {
    super.initShow()
    // The model sets this dot from `checkOrder`, the same test that `claim` makes, so a lit dot
    // means that the button has something to claim.
    this.bindRed(this.actModel.getRedID(RafterVal.Red.order), undefined, 'btnGet')
    this.drawShowcase()
  }

  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/tag/bg_${this.actId}`)
  }

  protected drawList(): void {
    const model = this.actModel
    const { money = 0 } = models.ChargeModel.getChargeCfg(model.chargeId) ?? {}
    this.get('btnBuy', XButton)?.setBtnLabel(this.localized('welfare.yuan', money))
    // Only one of the two buttons is shown. Before the purchase, this class offers claiming
    // through the callback given to `levelsOf`.
    this.setShown('btnBuy', !model.isOrderBuy)
    this.setShown('btnGet', model.isOrderBuy)
    this.updateXList(
      'listView',
      levelsOf(model, () => this.claim()),
    )
    this.goTo(this.placeOf(model.rows))
  }

  /** Scrolls to a level, but only if it isn't the last target, since the player may have scrolled on. */
  private goTo(place: number): void {
    if (place !== this.place) {
      this.place = place
      this.get('listView', XList)?.scrollTo(place)
    }
  }

  /** Gives the place of the first claimable level, or of the level before the next one. */
  private placeOf(rows: readonly PassRow[]): number {
    const model = this.actModel
    const isTurn = (row: PassRow, next: PassRow | undefined) =>
      !next ||
      LINES.some(
        (line) =>
          model.getOrderState(row.id, line) === RecordedClaim.claimed &&
          model.getOrderState(next.id, line) === RecordedClaim.pending,
      )
    const at = rows.findIndex((row, place) => model.isReady(row.id) || isTurn(row, rows[place + 1]))
    // Without rows `at` is -1 and there is no row, so the result is place 0.
    const row = rows[at]
    return row && model.isReady(row.id) ? at : Math.max(0, at - 1)
  }

  private get showcase(): number {
    return this.actModel.config.show ?? 0
  }

  private drawShowcase(): void {
    const { showcase } = this
    // A head frame takes its icon from the `image` of its row, other items from their own code. A
    // missing row or image falls back to the code, and a missing row leaves the name empty.
    const { name = '', image = showcase } = CfgUtils.getCfgByCode(showcase) ?? {}
    const isFrame = CfgUtils.getAppearanceType(showcase) === Appearance.headframe
    this.updateImg('imgBigAward', CfgUtils.getIconByCode(isFrame ? image : showcase))
    this.updateLabel('labelName', name)
  }

  private onShowcase(): void {
    zq.display.openTips(GameUtils.createOneProp([this.showcase, 1]))
  }

  private claim(): void {
    if (this.actModel.checkOrder()) {
      const id = this.actId
      // The request names the event and the action, but no level or line.
      zq.proxy.yunProxy.reqAction({ id, action: CLAIM_LEVELS })
    } else {
      zq.module.toast(Tip.nothingDue)
    }
  }
}

export class RafterOrderItem extends PassLevelItem {
  protected readonly number = 'labelNum'

  protected drawAwards({ free_award = [], pay_award }: PassRow): void {
    // The cell has a single place for the free line, so only the first award is used, and the
    // place is hidden when there is none. The paid line fills a list instead.
    const [free] = this.marked(free_award.slice(0, 1), Line.free)
    this.setShown('BaseItem', free !== undefined)
    this.get('BaseItem', BaseItem, { data: free })
    this.updateXList('listReward', this.marked(pay_award, Line.paid))
  }
}

register('RafterOrderItem', RafterOrderItem)
