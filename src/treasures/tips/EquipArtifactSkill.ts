/*
 * Describes one skill of a treasure level by level and says at which star a level opens. initView
 * writes the line about the exclusive partner; drawLevels puts the first level on top and turns
 * the further rows into stages. Whether a stage is in force depends on the level passed in, or, if
 * none is passed, on a preview flag or the treasure itself.
 */
import { CfgTable } from '../../app/cfg/CfgTable'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { SkillData, SkillRecord } from '../../items/widgets/SkillIcon'
import { conditionWords, SkillInfoWin, skillWords } from '../../partners/skills/SkillInfoWin'
import { levelRows, type SkillStage } from '../../partners/skills/skillLevels'
import type { TreasureVO } from '../TreasureVO'
import { wakingStar } from '../twins'

const EXCLUSIVE = 'd4b289'
/** the skill that sleeps until the treasure has awakened */
const SLEEPER = 1

/** The description of an artifact's or relic's skill, level by level. */
export class EquipArtifactSkill extends SkillInfoWin {
  protected override readonly heights = [250, 900] as const

  /**
   * The cast checks nothing: whoever opens the window must pass a treasure as owner.
   */
  private get treasure(): TreasureVO {
    return this._vdata.owner as unknown as TreasureVO
  }

  override initView(): void {
    super.initView()
    const partner = this.treasure.cfg?.partner_id ?? 0
    const name = partner ? (CfgUtils.getCfgByCode(partner)?.name ?? '') : ''
    this.setShown('richExclusive', name !== '')
    const text = name && this.localized('equip.shuxingxiandingjihuo', [name])
    this.updateRichText('richExclusive', [{ text, textColor: EXCLUSIVE }])
  }

  protected override drawLevels(data: SkillData, { id, dec }: SkillRecord): void {
    const [first, ...further] = levelRows(id)
    // An empty text stands for a first level in force; otherwise the words name the star that
    // wakes the skill.
    const missing = this.sleeps(id) ? this.unlocksAt(wakingStar(this.treasure)?.id) : ''
    this.updateRichText('richLv1', [
      skillWords(CfgUtils.transferCfgDesc(first?.dec ?? dec), missing === ''),
      ...conditionWords(missing),
    ])
    this.drawStages(further.map((row) => this.stageOf(data, row)))
  }

  private unlocksAt(star: number | undefined): string {
    return this.localized('tips.jinengxingjijiesuo', star ?? '')
  }

  private sleeps(skill: number): boolean {
    const { treasure } = this
    const isSleeper = treasure.cfg?.skill_id?.indexOf(skill) === SLEEPER
    return isSleeper && !!treasure.cfg?.partner_id && !treasure.getStarCfg()?.extra_cost
  }

  private stageOf({ level: shown, isPreview }: SkillData, { id, cid, dec }: SkillRecord): SkillStage {
    const { treasure } = this
    // The level is cid without its last two digits: 312 gives 3.
    const level = Math.floor(cid / 100)
    const known = treasure.getSkills(true).find(([skill]) => skill === id)?.[1] ?? 0
    const place = treasure.cfg?.skill_id?.indexOf(id) ?? -1
    // Finds the first star whose skill_level reaches this level: with 1, 1, 2 in the first three
    // rows, level 2 opens at the third. A skill outside skill_id has place -1, counts as 0
    // everywhere and finds no row for level 1 or higher.
    const opening = treasure.kind.stars().values.find(({ skill_level }) => (skill_level?.[place] ?? 0) >= level)
    return {
      level,
      words: CfgUtils.transferCfgDesc(dec),
      isInForce: shown === undefined ? isPreview === true || known >= level : shown >= level,
      missing: this.unlocksAt(opening?.id),
    }
  }

  /** All levels together say nothing about a state that one of them causes. */
  protected override drawState(words: string): void {
    super.drawState(this._vdata.cfg instanceof CfgTable ? '' : words)
  }
}
