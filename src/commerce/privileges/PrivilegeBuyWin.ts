import type { ItemPair } from '../../app/cfg/rows'
import { type OrderOffer, PassOfferWin } from '../../welfare/goals/passOffer'
import { PrivilegeIndex } from './ladders'

export interface PassOffer extends OrderOffer {
  /** kind of the pass, or the event that sells it */
  readonly index: number
  readonly cid?: number
  /** stage of the track */
  readonly state?: number
  /** the offer was opened by the game, not by the player */
  readonly isPush?: boolean
  /** pictures of an event's own */
  readonly bg?: string
  readonly icon?: string
  readonly title?: string
  /** the window closes once the payment has begun */
  readonly close?: boolean
  /** offered once a day */
  readonly isDailyTag?: boolean
}

/** The pass of a track. */
export class PrivilegeBuyWin extends PassOfferWin<PassOffer> {
  override initView(): void {
    super.initView()
    const { index } = this._vdata
    this.updateLabel('labNull', this.localized(index <= PrivilegeIndex.fengyao ? 'act.zlguanqia' : 'act.zllevel'))
    this.setShown('labHint', index === PrivilegeIndex.doufa)
  }

  protected override ordered(things: readonly ItemPair[]): readonly ItemPair[] {
    return things
  }
}
