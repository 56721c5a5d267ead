import { QualityType } from '../../app/items/GameEnum'
import { PartnerFormatItem } from '../../partners/cells/PartnerFormatItem'
import { BEHIND_NEWS, edition, playHeadline } from '../../partners/growth/headline'
import { BaseWinComp, ComStars } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import type { CompanionScreens } from '../screens'
import { starChanges } from './changes'
import './cells'

/** A companion has won a star. */
export abstract class CompanionStarNews<V extends CompanionVO> extends BaseWinComp<V> {
  protected abstract readonly screens: CompanionScreens<V>
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { _vdata: vo } = this
    const { star, next, rows, skills } = starChanges(this.screens, vo, -1)
    const other = { textType: QualityType.Drak }
    this.get('PartnerFormatItem', PartnerFormatItem, { data: { vo: vo, other } })
    this.get('ComStars1', ComStars)?.setEmptyShow(true).setStars(star)
    this.get('ComStars2', ComStars)?.setStars(next)
    this.updateXList('listAttr', rows)
    this.setShown('skillNode', skills.length > 0)
    this.updateXList('listSkill', skills)
    playHeadline(this.get('effNode'), edition(50000119, 50000098))
  }
}
