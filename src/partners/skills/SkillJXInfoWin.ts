/*
 * A tips window for skills that an awakening changes: for data marked `isJX` it swaps the
 * background and plays a looping glow, then writes the first level and the further stages below
 * it. The stage that comes from awakening gets a prefixed text of its own in place of level words.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { zq } from '../../app/zq'
import type { SkillData, SkillRecord } from '../../items/widgets/SkillIcon'
import { rich } from '../../ui'
import { SkillInfoWin, type StageWords, skillWords } from './SkillInfoWin'
import { furtherStages, levelRows, type SkillStage } from './skillLevels'

const GLOW = 51001074

/** Tips of a skill that a sage stage awakens. */
export class SkillJXInfoWin extends SkillInfoWin {
  protected override readonly heights = [90, 900] as const

  override initView(): void {
    super.initView()
    const isAwake = this._vdata.isJX === true
    this.updateImg('imgSkillBg', `common1_bg#skilltips${isAwake ? 2 : ''}_g3`, false)
    if (this.setShown('imgKunag', isAwake)?.active) {
      zq.display.addSkeleton(GLOW, this.get('imgKunag'), { isAutoPlay: true, loop: true })
    }
  }

  protected override drawLevels(data: SkillData, row: SkillRecord): void {
    const words = CfgUtils.transferCfgDesc(levelRows(row.id)[0]?.dec ?? row.dec)
    this.updateRichText('richLv1', [skillWords(words, !data.isGray)])
    const isAwake = data.isJX === true
    // `isAwake` outweighs the stage's own condition, so an awakened skill has its stages in force
    // even where `furtherStages` finds a star or break missing.
    const stages = furtherStages(data, row.id).map((stage) => ({ ...stage, isInForce: isAwake || stage.isInForce }))
    this.drawStages(stages)
  }

  /** Stars give all levels but the last one, to which a sage stage awakens some skills. */
  protected override wordsOf(stage: SkillStage): StageWords {
    const { words, isInForce } = stage
    const { level, about } = super.wordsOf(stage)
    const awakening = rich(`${this.localized('huasheng.jxxg')}${words}`)
    return stage.isAwakening
      ? { level: [], about: [skillWords(awakening, isInForce), ...about.slice(1)] }
      : { level, about }
  }
}
