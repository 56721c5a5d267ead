import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { SkillLevelRow } from '../../../app/cfg/rows'
import { SkillIcon } from '../../../items/widgets/SkillIcon'
import type { BaseViewComp } from '../../../ui'
import type { CardVO } from '../../CardVO'
import { risingPlaces } from '../changes'

/** for numbers in the words of skills, which are written for dark ground */
const GOOD = '1d7a52'

/** The change of a skill by the next star. */
export interface RisingSkill {
  readonly level: number
  /** the skill as it is now */
  readonly cfg: SkillLevelRow | null
  readonly next: SkillLevelRow
  /** the partner has not learnt it yet */
  readonly isLocked: boolean
}

/** The first skill that the next star lifts; `onlyLearnt` passes over those that still sleep. */
export const nextStarSkill = (card: CardVO, onlyLearnt = false): RisingSkill | null => starSkill(card, 1, onlyLearnt)

/** The change of a skill by the star that lies so many above the partner's own. */
function starSkill(card: CardVO, stars: number, onlyLearnt: boolean): RisingSkill | null {
  const known = card.getCommonSkills()
  const [before, after] = [card.getStarCfg(stars - 1)?.skill_level, card.getStarCfg(stars)?.skill_level]
  for (const place of risingPlaces(before, after)) {
    const skill = card.cfg?.skill?.[place] ?? 0
    const level = Math.max(before?.[place] ?? 0, 1)
    const next = skill ? CfgUtils.getSkillEffByCode(skill, level + 1) : null
    const isLocked = (known[place]?.[1] ?? 0) === 0
    if (next && !(onlyLearnt && isLocked)) {
      return { level, cfg: CfgUtils.getSkillEffByCode(skill, level), next, isLocked }
    }
  }
  return null
}

/** The star after the next one that lifts a skill again. */
export function laterStarSkill(card: CardVO, onlyLearnt = false): (RisingSkill & { readonly star: number }) | null {
  for (let stars = 2; card.getStarCfg(stars); stars++) {
    const skill = starSkill(card, stars, onlyLearnt)
    if (skill) {
      return { ...skill, star: card.getStarCfg(stars)?.id ?? 0 }
    }
  }
  return null
}

/** Draws the line of a star panel that names the skill which the next star raises, or the star that will raise one. */
export function drawStarSkill(view: BaseViewComp, card: CardVO, onlyLearnt = false): void {
  const skill = nextStarSkill(card, onlyLearnt)
  view.setShown('boxSkill', skill !== null)
  view.setShown('boxNoSkill', skill === null)
  view.setShown('lbNoSkillUp', skill === null)
  if (skill) {
    drawSkill(view, card, skill, { icon: 'SkillIcon', name: 'lbSkillName', now: 'lbStarLevl', next: 'lbNextLevel' })
    view.updateRichText('lbSkillDec', CfgUtils.setDescColor(CfgUtils.transferCfgDesc(skill.next.dec), GOOD))
    return
  }
  const later = laterStarSkill(card, onlyLearnt)
  view.setShown('boxLater', later !== null)
  if (later) {
    drawSkill(view, card, later, { icon: 'laterIcon', name: 'labLater', now: 'labLaterNow', next: 'labLaterNext' })
  }
  const words = later ? view.localized('cards.laterSkillUp', [later.star]) : view.localized('cards.noSkillUp')
  view.updateLabel('lbNoSkillUp', words)
}

interface Places {
  readonly icon: string
  readonly name: string
  readonly now: string
  readonly next: string
}

function drawSkill(view: BaseViewComp, owner: CardVO, skill: RisingSkill, places: Places): void {
  const { level, cfg, next, isLocked } = skill
  view.get(places.icon, SkillIcon)?.setData({ cfg: cfg ?? next, owner, isGray: isLocked, showLevel: false })
  view.updateLabel(places.name, next.name ?? '')
  view.updateLabel(places.now, `Lv.${level}`)
  view.updateLabel(places.next, `Lv.${level + 1}`)
}
