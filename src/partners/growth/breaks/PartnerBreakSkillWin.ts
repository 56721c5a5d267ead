/*
 * Shows one unlocked skill with its icon, name and description. The data is a list, of which the
 * first entry is used.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { SkillIcon, type SkillOwner, type SkillRecord } from '../../../items/widgets/SkillIcon'
import { BaseWinComp } from '../../../ui'
import { BEHIND_NEWS, playHeadline } from '../headline'

const HEADLINE = 50000097
const WORDS = 'FEDD97'
/** a single line stands in the middle */
const ONE_LINE = 30

/** A skill that was unlocked, with its description. */
export class PartnerBreakSkillWin extends BaseWinComp<readonly { readonly id: number }[]> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const [first] = this._vdata
    // The effect row of level 1 comes first; the plain row of the same code is the fallback. With
    // an empty list both lookups may fail, hence the `?.` and `??` below.
    const cfg = CfgUtils.getSkillEffByCode(first?.id ?? 0, 1) ?? CfgUtils.getCfgByCode<SkillRecord>(first?.id)
    this.get('SkillIcon', SkillIcon)?.setData({ cfg, owner: this._vdata as unknown as SkillOwner })
    this.updateLabel('lbSkillName', cfg?.name ?? '')
    const words = this.updateRichText('lbSkillDec', [{ text: CfgUtils.transferCfgDesc(cfg?.dec), textColor: WORDS }])
    if (words) {
      this.scheduleOnce(() => {
        // Measured in a scheduled call, not at once after the text was set. A height of 30 still
        // counts as one line and is centred, 31 is set to the left.
        words.align = words.node.height > ONE_LINE ? 'left' : 'centre'
      })
    }
    playHeadline(this.get('effNode'), HEADLINE)
  }
}
