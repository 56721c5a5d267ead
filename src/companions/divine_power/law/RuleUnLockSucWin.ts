import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { QualityType } from '../../../app/items/GameEnum'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import { BEHIND_NEWS, edition, playHeadline } from '../../../partners/growth/headline'
import { RoleModel } from '../../../role/RoleModel'
import { BaseItem, BaseWinComp } from '../../../ui'
import type { BeautyVO } from '../../BeautyVO'

export interface Lesson {
  readonly vo: BeautyVO
  readonly skillId: number
}

/** The law has taught a divine power something. */
export class RuleUnLockSucWin extends BaseWinComp<Lesson> {
  override _darkAlpha = BEHIND_NEWS

  override initView(): void {
    const { vo, skillId } = this._vdata
    const skill = CfgUtils.getSkillEffByCode(skillId, 1)
    this.get('BaseItem', BaseItem, { data: vo })
    this.updateLabel('lbName', {
      text: skill?.name ?? '',
      colour: vo.colour(QualityType.Drak),
    })
    this.get('skillItem', SkillIcon)?.setData({
      cfg: skill,
      owner: RoleModel.ins.vo,
      level: 1,
      showType: true,
      isGray: false,
    })
    this.updateRichText('labSkillDec', CfgUtils.transferCfgDesc(skill?.dec))
    playHeadline(this.get('effNode'), edition(50000135, 50000115))
  }
}
