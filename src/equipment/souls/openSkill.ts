import { GameUtils } from '../../app/items/GameUtils'
import { SoulVO } from '../SoulVO'
import { skillRow } from './skills'

/** Explains a skill without a soul. */
export function openSkill(skill: number, level = 1): void {
  const cfg = skillRow([skill, level])
  if (cfg) {
    GameUtils.openSkillInfo({ cfg, owner: new SoulVO(), level })
  }
}
