/*
 * Fills the cost of a skill and answers, for the inherited list of levels, which level is reached
 * and what a higher one needs. `isOwn` splits the answers: the power's own skill follows its
 * stars, other skills follow the law.
 */
import { getSkillCfgForTips, isPassive } from '../../../items/widgets/SkillIcon'
import type { BeautyVO } from '../../BeautyVO'
import { CompanionSkillTips } from '../../tips/CompanionSkillTips'
import { lawLevelFor } from '../law/lessons'
import { costOf } from '../skill'

const isOwn = ({ cfg }: BeautyVO, skill: number): boolean => cfg?.skill === skill

/** Explains a skill of a divine power at each level. Stars raise its own skill, the law raises the skills of the law. */
export class GodtonSkillInfoWin extends CompanionSkillTips<BeautyVO> {
  override initView(): void {
    super.initView()
    const { id = 0 } = getSkillCfgForTips(this._vdata) ?? {}
    const { energy, cd } = costOf(id)
    this.updateLabel('labelCd', this.localized('beauty.jinenglengquehuihe', cd))
    this.setShown('labelCd', !isPassive(id))
    this.setShown('nodeEnergy', energy > 0)
    this.updateLabel('lbCnt', energy)
  }

  /**
   * A law skill is found in `skill_law` by its code, and its slot then picks the level in
   * `skill_activate`. With slot 2 holding 501, skill 501 has the level under 2. No law row means
   * level 0.
   */
  protected override levelOf(owner: BeautyVO, skill: number): number {
    if (isOwn(owner, skill)) {
      return owner.getSkillLevel()
    }
    const [slot = ''] = Object.entries(owner.cfg?.skill_law ?? {}).find(([, code]) => code === skill) ?? []
    return owner.getRuleLevelCfg()?.skill_activate?.[slot] ?? 0
  }

  protected override locked(owner: BeautyVO, skill: number): string {
    return this.missing(owner, skill, 1)
  }

  protected override missing(owner: BeautyVO, skill: number, level: number): string {
    if (isOwn(owner, skill)) {
      // The index is the star: with [1, 1, 2], level 2 needs star 2.
      const star = owner.cfg?.skill_lv?.findIndex((one) => one >= level) ?? -1
      return star < 0 ? '' : this.localized('tips.jinengxingjijiesuo', star)
    }
    const row = lawLevelFor(owner, skill, level)
    return row ? this.localized('beauty.jjs', row.lv_dec ?? '') : ''
  }
}
