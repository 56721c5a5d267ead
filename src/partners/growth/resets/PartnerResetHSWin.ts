/*
 * Fills the reset window for awakened partners: besides the refund it lists the skills that will
 * be lost, and on confirmation it takes back either everything or the stages alone.
 */
import type { ItemPair } from '../../../app/cfg/rows'
import { zq } from '../../../app/zq'
import { detailSkills } from '../../detail/levelPage'
import '../../skills/PartnerSkillItem'
import { ResetWin } from './ResetWin'
import { fullRefund, stageRefund } from './refunds'

/** The same for a partner whose skills have awakened: they are lost again, his skins stay. */
export class PartnerResetHSWin extends ResetWin {
  override initView(): void {
    super.initView()
    // Leaves the awakened skills that are in effect: grey ones are not reached yet, and those of
    // skins are not lost.
    const skills = detailSkills(this.card, false).filter(({ isJX, isGray, skinSkill }) => isJX && !isGray && !skinSkill)
    this.updateXList('listSkill', skills)
    this.setShown('boxSkills', skills.length > 0)
  }

  protected override getRefund(): readonly ItemPair[] {
    return this._vdata.addAll ? fullRefund(this.card) : stageRefund(this.card, true)
  }

  protected override onSure(): void {
    const { code } = this.card
    // A partner with a line-up of its own goes this way even if addAll is set.
    if (this.ownTeam) {
      this.leaveAndReset(this.ownTeam)
    } else if (this._vdata.addAll) {
      zq.proxy.partner.reqReborn(code)
    } else {
      zq.proxy.partner.reqHSReset(code)
    }
  }

  protected override onCancel(): void {
    if (this.ownTeam) {
      this.leave(this.ownTeam)
    }
  }
}
