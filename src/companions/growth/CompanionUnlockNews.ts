import { QualityType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import { BEHIND_NEWS, edition, playHeadline } from '../../partners/growth/headline'
import { BaseItem, BaseWinComp } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import type { CompanionScreens } from '../screens'
import './cells'

const NOTHING = '0'

/** height of the attributes at most */
const TALLEST = 132

/** A companion has joined the player. */
export abstract class CompanionUnlockNews<V extends CompanionVO> extends BaseWinComp<V> {
  protected abstract readonly screens: CompanionScreens<V>
  /** what the newcomer does */
  protected readonly movement: string = 'stand'
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { _vdata: vo } = this
    const lines = this.screens.model().getShowAttr(vo.getAttributes())
    this.updateXList(
      'listAttr',
      lines.map(({ key, name, showValue }) => ({ key, name, before: NOTHING, after: showValue })),
    ).setScrollMaxSize(TALLEST)
    this.get('BaseItem', BaseItem, { data: vo })
    this.updateLabel('labName', { text: vo.name, colour: vo.colour(QualityType.Drak) })
    this.drawSkills(vo)
    zq.display.addSkeleton(vo.skeletonId, this.get('skeModel'), {
      actName: this.movement,
      loop: true,
      isAutoPlay: true,
      tag: this._uiid,
    })
    playHeadline(this.get('effNode'), edition(50000135, 50000115))
  }

  protected abstract drawSkills(vo: V): void
}
