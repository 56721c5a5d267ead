/*
 * Supplies the levels and conditions that `CompanionSkillTips` draws, for owners whose skills grow
 * by star. The present level comes from the owner, the condition of a further level from the star
 * table that the subclass returns.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { getSkillCfgForTips, type SkillData, SkillIcon, type SkillRecord } from '../../items/widgets/SkillIcon'
import { stateWords } from '../../partners/skills/skillLevels'
import type { SupportVO } from '../SupportVO'
import { CompanionSkillTips } from './CompanionSkillTips'

interface Step {
  readonly [field: `skill_up${number}`]: readonly number[] | undefined
  readonly [field: `skill_help_up${number}`]: number | undefined
}

/** Skills of fairies and matrices grow with the stars. */
export abstract class SupportSkillTips<V extends SupportVO> extends CompanionSkillTips<V> {
  protected abstract stars(): readonly Step[]

  override initView(): void {
    super.initView()
    const cfg = getSkillCfgForTips(this._vdata)
    this.get('SkillIcon', SkillIcon)?.setData({ cfg, owner: this._vdata.owner ?? null, isGray: false, isPreview: true })
  }

  protected override levelOf(owner: V, skill: number): number {
    return owner.getSkillLevel(skill)
  }

  /** A level that the opener names counts for more than anything else. */
  protected override reached(data: SkillData, owner: V, skill: number): number {
    // The base method puts a preview first and would answer infinity; here a preview with level 2
    // counts as level 2, so higher levels show their condition.
    return data.level ?? super.reached(data, owner, skill)
  }

  protected override missing({ quality, cfg }: V, skill: number, level: number): string {
    // The helping skill is not looked up by slot. A skill found in neither place has slot -1,
    // which reads as level 0 at each star.
    const slot = cfg?.skills?.indexOf(skill) ?? -1
    // The index found is used as the star, so `stars()` must start at star 0 and leave no gaps. If
    // a slot has levels 1, 1, 2 at the first three steps, level 2 is first reached at index 2:
    // star 2.
    const star = this.stars().findIndex((step) => {
      const all = skill === cfg?.skill_help ? step[`skill_help_up${quality}`] : step[`skill_up${quality}`]?.[slot]
      return (all ?? 0) >= level
    })
    // Star 0 is a real answer, hence the test for below 0; when no step reaches the level, the
    // number stays blank.
    return GameUtils.localized('tips.jinengxingjijiesuo', star < 0 ? '' : star)
  }

  protected override drawLevels(data: SkillData, row: SkillRecord): void {
    super.drawLevels(data, row)
    const words = this.condition(data, this.ownerOf(data), row.id)
    this.setShown('labelCd', words !== '')
    this.updateLabel('labelCd', words)
  }

  /** Hook: condition that unlocks the skill. */
  protected condition(_data: SkillData, _owner: V, _skill: number): string {
    return ''
  }

  /** Shows the states that the skill causes at its present level. A locked skill shows none. */
  protected override drawState(): void {
    const skill = getSkillCfgForTips(this._vdata)?.id ?? 0
    const level = this.levelOf(this.ownerOf(this._vdata), skill)
    const row = level > 0 ? CfgUtils.getSkillEffByCode(skill, level) : null
    super.drawState(row ? stateWords(row) : '')
  }
}
