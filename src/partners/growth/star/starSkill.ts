import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { SkillLevelRow } from '../../../app/cfg/rows'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import type { BaseViewComp } from '../../../ui'
import type { CardVO } from '../../CardVO'
import { risingPlaces } from '../changes'

/** for numbers in the words of skills, which are written for dark ground */
const GOOD = '1d7a52'

/** What the next star does to a skill. */
export interface RisingSkill {
  readonly level: number
  /** the skill as it is now */
  readonly cfg: SkillLevelRow | null
  readonly next: SkillLevelRow
  /** the partner has not learnt it yet */
  readonly isLocked: boolean
}

/** The first skill that the next star lifts; `onlyLearnt` passes over those that still sleep. */
export function nextStarSkill(card: CardVO, onlyLearnt = false): RisingSkill | null {
  const known = card.getCommonSkills()
  const future = card.getCommonSkills(null, true)
  for (const place of risingPlaces(card.getStarCfg()?.skill_level, card.getStarCfg(1)?.skill_level)) {
    const [skill = 0, own = 0] = future[place] ?? []
    const level = Math.max(own, 1)
    const next = skill ? CfgUtils.getSkillEffByCode(skill, level + 1) : null
    const isLocked = (known[place]?.[1] ?? 0) === 0
    if (next && !(onlyLearnt && isLocked)) {
      return { level, cfg: CfgUtils.getSkillEffByCode(skill, level), next, isLocked }
    }
  }
  return null
}

/** The line of a star panel that tells about it. */
export function drawStarSkill(view: BaseViewComp, card: CardVO, skill: RisingSkill | null): void {
  view.get('boxSkill', skill !== null)
  view.get('lbNoSkillUp', skill === null)
  if (skill) {
    const { level, cfg, next, isLocked } = skill
    view.get('SkillIcon', SkillIcon)?.setData({ cfg: cfg ?? next, owner: card, isGray: isLocked, showLevel: false })
    view.updateLabel('lbSkillName', next.name ?? '')
    view.updateLabel('lbStarLevl', `Lv.${level}`)
    view.updateLabel('lbNextLevel', `Lv.${level + 1}`)
    view.updateRichText('lbSkillDec', CfgUtils.setDescColor(CfgUtils.transferCfgDesc(next.dec), GOOD))
  }
}
