/*
 * Draws a treasure's skills into two fixed boxes and hides a box without a skill. The caller
 * decides through `isAsleep` which skills are greyed, so the same drawing serves different rules
 * of waking.
 */
import { CfgUtils } from '../app/cfg/CfgUtils'
import { GameUtils } from '../app/items/GameUtils'
import { zq } from '../app/zq'
import { digitOf } from '../equipment/souls/rules'
import type { BaseViewComp } from '../ui'
import type { TreasureVO } from './TreasureVO'

const BOXES = [1, 2] as const

/** The skills of a treasure in two boxes; a tap there tells about them. */
export function drawSkillBoxes(
  view: BaseViewComp,
  treasure: TreasureVO | null,
  isAsleep: (level: number, skill: number) => boolean,
): void {
  const skills = treasure?.getSkills(true) ?? []
  for (const box of BOXES) {
    const [skill = 0, level = 0] = skills[box - 1] ?? []
    // A skill at level 0 is described by its level 1 row, so it still has a name and a text.
    // `isAsleep` below gets the real level, 0.
    const cfg = skill ? CfgUtils.getSkillEffByCode(skill, Math.max(level, 1)) : null
    const place = `boxSkill${box}`
    // A null treasure or a short list gives skill 0, hence no row and a hidden box.
    view.setShown(place, cfg !== null)
    view.updateLabel(`lbSkill${box}`, cfg?.name ?? '')
    if (cfg) {
      view.updateImg(`imgSkill${box}`, `equip1_tz#img_lv${digitOf(skill) - 1}`, false)
      zq.display.setNodeGray(view.get(place), isAsleep(level, skill))
      const tell = () => GameUtils.openSkillInfo({ cfg, owner: treasure })
      view.makeButton(place, tell)
    }
  }
}
