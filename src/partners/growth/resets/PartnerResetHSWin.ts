import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { BaseItem } from '../../../ui'
import { detailSkills } from '../../detail/levelPage'
import '../../skills/PartnerSkillItem'
import { ResetWin } from './ResetWin'
import { fullRefund, stageRefund } from './refunds'

/** The same for a partner whose skills have awakened: they fall asleep again. */
export class PartnerResetHSWin extends ResetWin {
  override initView(): void {
    super.initView()
    const skills = detailSkills(this.card, false).filter(({ isJX, isGray, skinSkill }) => isJX && !isGray && !skinSkill)
    this.updateXList('listSkill', skills)
    this.drawSkin()
  }

  protected override getRefund(): readonly ItemPair[] {
    return this._vdata.addAll ? fullRefund(this.card) : stageRefund(this.card, true)
  }

  /** The last sage stage has brought a skin, which goes, too. */
  private drawSkin(): void {
    const { card } = this
    const skin = card.getRefiningCfg(1) ? undefined : card.cfg?.sage_skin
    const item = skin ? zq.cfg.get('Partner').get('PartnerSkin').get(skin)?.unlock : undefined
    this.get('boxSkin', item !== undefined)
    if (item) {
      this.get('itemSkin', BaseItem, { data: GameUtils.createOneProp([item, 0]) })
    }
  }

  protected override onSure(): void {
    const { code } = this.card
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
