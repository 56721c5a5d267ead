/*
 * Fills a tips window with a skill's first level, its further levels and its state. initView runs
 * the steps in a fixed order and leaves the drawing to protected methods, so a subclass can
 * replace one part and keep the rest. What is learnt, in force or missing is worked out by the
 * helpers of skillLevels; the code here chooses words and colours, and adds the missing condition
 * only to levels that don't work yet.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { Node } from '../../engine'
import { fitScroll } from '../../items/ways/fitScroll'
import { getSkillCfgForTips, type SkillData, SkillIcon, type SkillRecord } from '../../items/widgets/SkillIcon'
import { BaseWinComp, type Rich, type RichSegment, TipsColor } from '../../ui'
import { SkillLvDesc } from './SkillLvDesc'
import {
  cooldownWords,
  furtherStages,
  isLearnt,
  levelRows,
  missingBreak,
  placeOf,
  type SkillStage,
  stateWords,
} from './skillLevels'

const CONDITION = { size: 21.5 } as const

/** The words of a level, in the colour of working levels, or all of them in that of levels to come. */
export const skillWords = (words: string | Rich, isInForce: boolean): RichSegment =>
  isInForce
    ? { text: words, textColor: TipsColor.skillRule }
    : { text: CfgUtils.setDescColor(words, TipsColor.skillUnAct), textColor: TipsColor.skillUnAct }

/**
 * Empty words give an empty list, so callers can spread the result without leaving a blank line.
 * Otherwise the leading line break puts the condition below the description.
 */
export const conditionWords = (words: string): RichSegment[] =>
  words ? [{ text: `\n${words}`, textColor: TipsColor.skillCond, props: CONDITION }] : []

/** The name of a level, and its description. */
export interface StageWords {
  readonly level: RichSegment[]
  readonly about: RichSegment[]
}

/** Tips of a partner's or the hero's skill, level by level. */
export class SkillInfoWin extends BaseWinComp<SkillData> {
  override _darkAlpha = 0
  /** its contents are at least and at most that high */
  protected readonly heights: readonly [least: number, most: number] = [90, 760]

  override initView(): void {
    const { _vdata: data } = this
    const row = getSkillCfgForTips(data)
    if (!row) {
      this.close()
      return
    }
    this.updateLabel('labelName', row.name ?? '')
    this.get('SkillIcon', SkillIcon)?.setData({
      cfg: row,
      owner: data.owner ?? null,
      isGray: false,
      showLevel: false,
      ...(data.level !== undefined && { level: data.level }),
    })
    // An empty string means that there is no cooldown to tell, and hides the label.
    const rounds = cooldownWords(row.id)
    this.setShown('labelCd', rounds !== '')
    this.updateLabel('labelCd', rounds)
    this.drawLevels(data, row)
    this.drawState(stateWords(row))
    // Has to come after the drawing, since the height depends on the contents.
    fitScroll(this, 'ScrollView', ...this.heights)
  }

  protected drawLevels(data: SkillData, row: SkillRecord): void {
    const place = placeOf(data, row.id)
    const isKnown = isLearnt(data, place)
    // The text is that of the first level row, even if the skill shown is at a higher level; the
    // row itself serves when there are no level rows.
    const words = CfgUtils.transferCfgDesc(levelRows(row.id)[0]?.dec ?? row.dec)
    this.updateRichText('richLv1', [
      skillWords(words, isKnown),
      ...(isKnown ? [] : conditionWords(missingBreak(data, place))),
    ])
    this.drawStages(furtherStages(data, row.id))
  }

  protected drawStages(stages: readonly SkillStage[]): void {
    this.drawFurther(stages, (stage) => this.wordsOf(stage))
  }

  /**
   * A stage of level 3 in force gives "Lv.3" and its words in the rule colour; not in force, both
   * take the inactive colour and the missing condition follows on a new line.
   */
  protected wordsOf({ level, words, isInForce, missing }: SkillStage): StageWords {
    return {
      level: [skillWords(`Lv.${level}`, isInForce)],
      about: [skillWords(words, isInForce), ...(isInForce ? [] : conditionWords(missing))],
    }
  }

  /**
   * The caller passes the function that words a stage, so other wordings can share the same list.
   * With no stages the list is hidden and also emptied.
   */
  protected drawFurther(stages: readonly SkillStage[], write: (stage: SkillStage) => StageWords): void {
    this.setShown('descNode', stages.length > 0)
    this.updateSimpleList('descNode', stages, ({ node, data }: { node: Node; data: SkillStage }) => {
      const { level, about } = write(data)
      node.getComponent(SkillLvDesc)?.setLv(level).setDesc(about)
    })
  }

  protected drawState(words: string): void {
    this.setShown('buffNode', words !== '')
    this.updateRichText('richBuff', [{ text: CfgUtils.transferCfgDesc(words), textColor: TipsColor.skillRule }])
  }
}
