import { AttributesVO } from '../../app/attributes/AttributesVO'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import type { MonsterSoulGroupRow } from '../../companions/tables'

/** Gives the lines about a step of a suit: attributes and skill at a quality. */
export function stepLines(step: MonsterSoulGroupRow, quality: number, skillColour: string): string[] {
  const gains = step[`suit_${quality}`]
  const skill = step[`suit_all_${quality}`]
  const [first] = gains ? AttributesVO.create(gains).toDescriptions() : []
  const words = skill ? CfgUtils.getSkillEffByCode(skill, 1)?.dec : undefined
  const pieces = GameUtils.localized('beastSoul.cntSuit', step.cid)
  return [
    ...(first ? [`${pieces}${first.name}+${first.showValue}`] : []),
    ...(words === undefined ? [] : [`${pieces}${CfgUtils.setDescColor(words, skillColour)}`]),
  ]
}
