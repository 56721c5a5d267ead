/*
 * Feeds the shared break question with a divine power: its present state, the state one level
 * higher, and the materials which that level costs. A click sends the request and closes the
 * window if the items suffice.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { PartnerBreakUpLvWin } from '../../../partners/growth/breaks/PartnerBreakUpLvWin'
import type { BeautyVO } from '../../BeautyVO'

/** Asks before a divine power enters its next realm. */
export class BeautyBreakUpLvWin extends PartnerBreakUpLvWin<BeautyVO> {
  override getCurrAndNext(): [BeautyVO, BeautyVO] {
    return [this._vdata, this._vdata.getTempByLevel(1)]
  }

  override getBreakCost(): readonly ItemPair[] {
    // Without a next level the cost is an empty list.
    return this._vdata.getLevelCfg(1)?.materials_cost ?? []
  }

  override onClick(): void {
    if (GameUtils.isEnoughItem(this.getBreakCost(), true)) {
      this.createRect()
      this.onBreakLevel()
    }
  }

  override onBreakLevel(): void {
    zq.proxy.beauty.Req_Couple_Break(this._vdata.code)
    this.close()
  }
}
