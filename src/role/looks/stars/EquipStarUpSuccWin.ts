/*
 * Celebrates a star that was just gained. The look in hand already counts the new star, so the
 * state before is worked out by going back one.
 */
import { BEHIND_NEWS, edition, playHeadline } from '../../../partners/growth/headline'
import { BaseItem, BaseWinComp, ComStars } from '../../../ui'
// its rows are the same
import './EquipStarUpWin'
import type { StarRow, Starred } from './EquipStarUpWin'

const MOST = 320

/** The star is there. */
export class EquipStarUpSuccWin extends BaseWinComp<Starred> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { _vdata: look } = this
    playHeadline(this.get('effNode'), edition(50000119, 50000098))
    this.get('itemNode', BaseItem, { canClick: false, data: look })
    this.get('nextStar', ComStars)?.setStars(look.star)
    // A first star was preceded by none, which shows as one grey star; at star 3 two bright ones
    // stand here.
    this.get('curStar', ComStars)
      ?.setStars(Math.max(look.star - 1, 1))
      .setStarGrayByIdx(0, look.star <= 1)
    this.updateXList('listAttr', this.rows()).setScrollMaxSize(MOST)
  }

  private rows(): StarRow[] {
    const { _vdata: look } = this
    const after = look.getAttributes().toDescriptions()
    const before = look.getTempByStar(-1).getAttributes().toDescriptions()
    // Lines pair by position, so both lists have to name the attributes in the same order.
    return after.map((line, at) => ({ now: before[at], next: line }))
  }
}
