/*
 * Shows how a handbook skill grows with the level of the handbook. drawLevels takes the id from
 * extraCfg, finds the handbook levels that raise the skill and compares them with the player's
 * level. Stages not yet in force also name the level they need.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { type SkillData, SkillIcon, type SkillRecord } from '../../items/widgets/SkillIcon'
import { CardModel } from '../../partners/CardModel'
import { conditionWords, SkillInfoWin, skillWords } from '../../partners/skills/SkillInfoWin'
import { levelRows } from '../../partners/skills/skillLevels'
import type { AtlasStatsRow } from '../../partners/tables'

export interface BookSkill extends SkillData {
  /** the handbook level that the player has selected */
  readonly extraCfg: AtlasStatsRow
}

/** Explains a skill of the handbook. */
export class TuJianSkillInfoWin extends SkillInfoWin {
  protected override drawLevels(data: SkillData, row: SkillRecord): void {
    const { id } = (data as BookSkill).extraCfg
    // The argument is one less than the skill's id. If the row's id leads to no skill, that id
    // itself is used.
    const steps = CardModel.ins.getTjSkillLevel((CardModel.ins.getIsSKillById(id) ?? id) - 1)
    // With steps 5, 20 and 40 and handbook level 25, two are reached: stage 2 is in force because
    // 2 > 1, but stage 3 isn't because 2 > 2 fails, so it names level 40.
    const reached = steps.filter((step) => step <= CardModel.ins.getAtlasLevel()).length
    const isKnown = reached > 0
    const [first, ...further] = levelRows(row.id)
    this.updateRichText('richLv1', [
      skillWords(CfgUtils.transferCfgDesc(first?.dec ?? row.dec), isKnown),
      ...(isKnown ? [] : conditionWords(this.localized('tips.djjs', steps[0] ?? id))),
    ])
    // the handbook doesn't raise every skill to its highest level
    const stages = further.slice(0, Math.max(steps.length - 1, 0)).map(({ dec }, at) => ({
      level: at + 2,
      words: CfgUtils.transferCfgDesc(dec),
      isInForce: reached > at + 1,
      missing: this.localized('tips.djsj', steps[at + 1] ?? ''),
    }))
    this.drawFurther(stages, ({ level, words, isInForce, missing }) => ({
      level: [skillWords(`Lv.${level}`, isInForce)],
      about: [skillWords(words, isInForce), ...(isInForce ? [] : conditionWords(missing))],
    }))
    // A skill not yet reached gives 0 here, which falls back to the caller's level and then to 1.
    const level = reached || (data.level ?? 1)
    this.setShown('labelCd', isKnown)
    this.updateLabel('labelCd', this.localized('common.Lv', level))
    this.get('SkillIcon', SkillIcon)?.setData({ cfg: row, owner: data.owner ?? null, isGray: false, level })
  }

  protected override drawState(): void {
    super.drawState('')
  }
}
