/*
 * Fills the window for an unlocked treasure from the `PreciousVO` that it is opened with.
 * `initView` runs once through the attributes, the item, the picture and the effect, and calls
 * `playHeadline` last. Nothing is asked of the player's model: the treasure passed in supplies all
 * values.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { BEHIND_NEWS, edition, playHeadline } from '../../partners/growth/headline'
import { BaseItem, BaseWinComp } from '../../ui'
import '../growth/cells'
import type { PreciousVO } from '../PreciousVO'
import { shownAttributes } from '../shownAttributes'
import { deedWords, effectAt } from './effects'

/** Presents a treasure that was unlocked. Its attributes rise from 0. */
export class PreciousUnLockSucWin extends BaseWinComp<PreciousVO> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { _vdata: vo } = this
    const { name, quality, star, cfg } = vo
    const lines = shownAttributes(vo.getAttributes())
    this.updateXList(
      'listAttr',
      lines.map((line) => ({ key: line.key, name: line.name, before: '0', after: line.showValue })),
    )
    // `carry` is called on a clone, so that `lvVisible: false` is set for this item and not on the
    // treasure that was passed in.
    this.get('BaseItem', BaseItem, { data: vo.clone().carry({ lvVisible: false }) })
    this.updateImg('imgFull', `picture@precious/${vo.code}_c`, false)
    this.updateLabel('labName', { text: name, colour: CfgUtils.getQualityColor(quality, QualityType.Drak) })
    // Without `add_attribute` the whole block is hidden; its label is written all the same.
    this.setShown('effectNode', !!cfg?.add_attribute)
    this.updateLabel('labEffect', deedWords(vo, effectAt(vo, star).gain))
    playHeadline(this.get('effNode'), edition(50000135, 50000115))
  }
}
