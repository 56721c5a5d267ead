/*
 * Lists the levels of an essence skill and marks which are in force. `drawLevels` puts the first
 * level into its own text and passes the rest to the inherited stages. `stageOf` decides between a
 * level given with the data and the one the owning essence has.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { SkillData, SkillRecord } from '../../items/widgets/SkillIcon'
import { conditionWords, SkillInfoWin, skillWords } from '../../partners/skills/SkillInfoWin'
import { levelRows, type SkillStage } from '../../partners/skills/skillLevels'
import type { EssenceVO } from '../EssenceVO'

/** The description of an essence's skill, level by level. */
export class EquipArtifactEssenceSkill extends SkillInfoWin {
  protected override readonly heights = [120, 900] as const

  protected override drawLevels(data: SkillData, { id }: SkillRecord): void {
    const [first, ...further] = levelRows(id).map((row) => this.stageOf(data, row))
    if (first) {
      const { words, isInForce, missing } = first
      this.updateRichText('richLv1', [skillWords(words, isInForce), ...conditionWords(missing)])
    }
    this.drawStages(further)
  }

  private stageOf(data: SkillData, { cid, dec }: SkillRecord): SkillStage {
    // The level is in the hundreds of `cid`: 300 and 305 both give 3.
    const level = Math.floor(cid / 100)
    const isGiven = data.level !== undefined && level > 1
    // A given level decides for stages above 1: level 3 puts stages 2 and 3 in force, not 4. Stage
    // 1, and data without a level, ask the owner through `isReached`.
    const isInForce = isGiven ? (data.level ?? 0) >= level : isReached(data, level)
    // A condition is looked up just for stages not in force; an undefined answer leaves it empty.
    const missing = isInForce ? undefined : essenceOf(data)?.levelFor(data.index ?? 0, level)
    return {
      level,
      words: CfgUtils.transferCfgDesc(dec),
      isInForce,
      missing: missing === undefined ? '' : this.localized('tips.zhuanjingtopo', missing),
    }
  }
}

const essenceOf = ({ owner }: SkillData): EssenceVO | null => (owner ?? null) as EssenceVO | null

/** The slot raises its skill that far. */
function isReached(data: SkillData, level: number): boolean {
  const skill = essenceOf(data)
    ?.getSkills()
    .find(([, , slot]) => slot === data.index)
  // A preview counts every stage as reached. Otherwise a slot without a skill counts as level 0.
  return data.isPreview === true || (skill?.[1] ?? 0) >= level
}
