/*
 * Draws an event's login days as a list with one award per track, and offers the two paid tracks
 * on buttons. Both drawings read everything from the model, which keeps one claimed-up-to day per
 * track. Items don't send requests themselves: each receives a claim callback from the view, and a
 * single request with the event's id covers the claim.
 */
import { RecordedClaim } from '../../app/claims'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import { markedAward, markOf } from '../../items/marked'
import { BaseItem, XButton, XListItem } from '../../ui'
import { YunBasePanel } from '../YunBasePanel'
import { isForThings, type LoginDailyModel, type RegisterRow, Track } from './LoginDayModel'
import { reachable } from './reachable'

const BUTTONS = [
  ['btnAdv', Track.adv, 'events.adv'],
  ['btnLux', Track.lux, 'events.lux'],
] as const
/**
 * The last entry is the field of RegisterRow that holds the track's award.
 */
const CELLS = [
  ['freeItem', Track.free, 'award'],
  ['advItem', Track.adv, 'award_g'],
  ['luxItem', Track.lux, 'award_h'],
] as const
interface Day {
  readonly row: RegisterRow
  readonly model: LoginDailyModel
  /**
   * Refers to the rows that reachable returns, not to all configured ones.
   */
  readonly isLast: boolean
  readonly claim: () => void
}

/** Shows awards for the days on which the player has logged in, on up to three tracks. Two of them are for sale. */
export class LoginDailyView extends YunBasePanel<LoginDailyModel> {
  /** day to which the list was last scrolled */
  private broughtTo = -1

  override initEvents(): void {
    for (const [button, track] of BUTTONS) {
      this.setOnClickButton(button, () => this.buy(track))
    }
  }

  override initShow(): void {
    this.keepDrawn(this.drawOffers)
    this.keepDrawn(this.drawDays)
    this.showTimeLeft('labelTime')
  }

  private buy(track: number): void {
    const id = this.actModel.chargeOf(track)
    if (isForThings(id)) {
      zq.module.open(UIID.LimitedCoinBuyWin, { id, actId: this.actId })
    } else {
      // The button is hidden once its track is bought, so the number of earlier purchases is 0.
      models.ChargeModel.getGiftByChargeId(id, 0)
    }
  }

  private drawOffers(): void {
    const { actModel: model } = this
    for (const [button, track, name] of BUTTONS) {
      const { money = 0 } = models.ChargeModel.getChargeCfg(model.chargeOf(track)) ?? {}
      this.setShown(button, !model.isBought(track))
      this.get(button, XButton)?.setBtnLabel(`${this.localized(name)} ${this.localized('common.yuan1', [money])}`)
    }
  }

  private drawDays(): void {
    const { actModel: model, actId } = this
    const { day } = model
    const rows = reachable(model.rows, day, actId)
    const claim = () => this.claim()
    const days = rows.map((row, at): Day => ({ row, model, isLast: at === rows.length - 1, claim }))
    const list = this.updateXList('listView', days)
    // the list doesn't scroll again on the same day, since the player may look at other days
    if (day !== this.broughtTo) {
      this.broughtTo = day
      // With days 1 to 7 and day 3, three rows are reached and the list scrolls to index 2, the
      // third row. On day 0 the result would be -1, hence the lower bound.
      list.scrollTo(Math.max(0, rows.filter(({ id }) => id <= day).length - 1))
    }
  }

  private claim(): void {
    // Ready awards on any track are enough, whichever cell was tapped.
    if (this.actModel.checkGain()) {
      zq.proxy.yunProxy.reqAction({ id: this.actId })
    } else {
      zq.module.toast(Tip.nothingDue)
    }
  }
}

export class LoginDailyItem extends XListItem<Day> {
  override dataChanged(): void {
    const { row, model, isLast, claim } = this.data
    const { id } = row
    this.updateLabel('labelNum', this.localized('common.days', [id]))
    for (const [cell, track, field] of CELLS) {
      // If the adv track is bought, claimed up to day 3 and the player is on day 5, then day 3 is
      // claimed, 4 and 5 are ready and 6 is pending.
      const state = model.getState(id, track)
      const mark = markOf(state === RecordedClaim.ready, state === RecordedClaim.claimed)
      // Only the first item of an award is shown; a row without this track's award leaves the cell
      // without data.
      const [thing] = markedAward(row[field]?.slice(0, 1) ?? [], mark, claim)
      this.get(cell, BaseItem, { data: thing })
    }
    this.setShown('expBar', !isLast)
    // The bar leads to the next day, so it is full only once that day has come: on day 3 it is
    // full for row 2 and empty for row 3.
    this.get('expBar', ProgressBar, { progress: model.day > id ? 1 : 0 })
    this.setShown('img_liebzhez_g3', model.day < id)
  }
}

register('LoginDailyItem', LoginDailyItem)
