import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { SkillData, SkillRecord } from '../../items/widgets/SkillIcon'
import { conditionWords, SkillInfoWin, skillWords } from '../../partners/skills/SkillInfoWin'
import { levelRows, type SkillStage } from '../../partners/skills/skillLevels'
import type { CompanionVO } from '../CompanionVO'

/** Explains a companion's skill at each level, with the condition of the level. */
export abstract class CompanionSkillTips<V extends CompanionVO> extends SkillInfoWin {
  protected override readonly heights = [120, 900] as const

  protected ownerOf({ owner }: SkillData): V {
    return owner as unknown as V
  }

  /** level of the skill as its owner has it now */
  protected abstract levelOf(owner: V, skill: number): number
  /** condition for that level of the skill */
  protected abstract missing(owner: V, skill: number, level: number): string

  protected reached({ level, isPreview }: SkillData, owner: V, skill: number): number {
    return isPreview ? Number.POSITIVE_INFINITY : (level ?? this.levelOf(owner, skill))
  }

  /** Hook: condition of a skill that is still locked. */
  protected locked(_owner: V, _skill: number): string {
    return ''
  }

  protected override drawLevels(data: SkillData, row: SkillRecord): void {
    const [first, ...further] = levelRows(row.id)
    const owner = this.ownerOf(data)
    const reached = this.reached(data, owner, row.id)
    this.updateRichText('richLv1', [
      skillWords(CfgUtils.transferCfgDesc(first?.dec ?? row.dec), true),
      ...conditionWords(reached > 0 ? '' : this.locked(owner, row.id)),
    ])
    const stages = further.map(({ cid, dec }): SkillStage => {
      const level = Math.floor(cid / 100)
      const isInForce = reached >= level
      const missing = isInForce ? '' : this.missing(owner, row.id, level)
      return { level, words: CfgUtils.transferCfgDesc(dec), isInForce, missing }
    })
    this.drawFurther(stages, ({ level, words, isInForce, missing }) => ({
      level: [skillWords(`Lv.${level}`, isInForce)],
      about: [skillWords(words, isInForce), ...conditionWords(missing)],
    }))
  }
}
