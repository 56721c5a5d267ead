/*
 * Announces a skill that a divine power has learnt from its law. The skill's name, icon and
 * description are filled in here, and `presentCompanion` handles the divine power itself.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { BEHIND_NEWS } from '../../../partners/growth/headline'
import { RoleModel } from '../../../role/RoleModel'
import { BaseWinComp } from '../../../ui'
import type { BeautyVO } from '../../BeautyVO'
import { presentCompanion } from '../../growth/CompanionUnlockNews'

export interface Lesson {
  readonly vo: BeautyVO
  readonly skillId: number
}

/** The law has taught a divine power something. */
export class RuleUnLockSucWin extends BaseWinComp<Lesson> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { vo, skillId } = this._vdata
    // The skill is looked up at level 1, like the icons in the law's row. If none is found, the
    // name stays empty.
    const skill = CfgUtils.getSkillEffByCode(skillId, 1)
    this.updateLabel('labSkillName', skill?.name ?? '')
    this.get('SkillIcon', SkillIcon)?.setData({
      cfg: skill,
      owner: RoleModel.ins.vo,
      level: 1,
      showType: true,
      isGray: false,
    })
    this.updateRichText('labSkillDec', CfgUtils.transferCfgDesc(skill?.dec))
    presentCompanion(this, vo)
  }
}
