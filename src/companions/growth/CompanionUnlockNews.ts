import { QualityType } from '../../app/items/GameEnum'
import { zq } from '../../app/zq'
import { BEHIND_NEWS, edition, playHeadline } from '../../partners/growth/headline'
import { BaseItem, BaseWinComp } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import type { CompanionScreens } from '../screens'
import './cells'

const NOTHING = '0'

/** Shows the companion with its name. */
export function presentCompanion(view: BaseWinComp, vo: CompanionVO, movement = 'stand'): void {
  view.get('BaseItem', BaseItem, { data: vo.clone().carry({ lvVisible: false }) })
  view.updateLabel('labName', { text: vo.name, colour: vo.colour(QualityType.Drak) })
  zq.display.addSkeleton(vo.skeletonId, view.get('skeModel'), {
    actName: movement,
    loop: true,
    isAutoPlay: true,
    tag: view._uiid,
  })
  playHeadline(view.get('effNode'), edition(50000135, 50000115))
}

/** A companion has joined the player. */
export abstract class CompanionUnlockNews<V extends CompanionVO> extends BaseWinComp<V> {
  protected abstract readonly screens: CompanionScreens<V>
  /** animation of the companion */
  protected readonly movement: string = 'stand'
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { _vdata: vo } = this
    const lines = this.screens.model().getShowAttr(vo.getAttributes())
    this.updateXList(
      'listAttr',
      lines.map(({ key, name, showValue }) => ({ key, name, before: NOTHING, after: showValue })),
    )
    this.drawSkills(vo)
    presentCompanion(this, vo, this.movement)
  }

  protected abstract drawSkills(vo: V): void
}
