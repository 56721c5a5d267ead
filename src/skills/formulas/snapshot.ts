import { type AttributeAdjust, type Attributes, attrSlot } from '../../battle/attributes'
import { round } from '../../battle/Commfunc'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { DENOMINATOR } from '../SkillUtils'

/** The bonus attributes 2001 to 2004 raise 1001 to 1004. */
const FIRST_BONUS = 2001
const LAST_BONUS = 2004
const BONUS_OFFSET = 1000

/**
 * The attributes of a unit in one hit, heal or shield. Without adjustments these are the unit's own ones: read them, never
 * write them.
 */
export function snapshot(unit: BattleUnit, adjust: AttributeAdjust | undefined): Attributes {
  if (!adjust?.ids || !adjust.amounts) {
    return unit.current_attribute
  }
  const adjusted = unit.current_attribute.slice()
  for (let at = 0; at < adjust.ids.length; at++) {
    adjustOne(adjusted, unit, adjust, adjust.ids[at] as number, adjust.amounts[at] as number)
  }
  return adjusted
}

function adjustOne(into: Attributes, unit: BattleUnit, adjust: AttributeAdjust, id: number, amount: number): void {
  const isBonus = id >= FIRST_BONUS && id <= LAST_BONUS
  const raised = isBonus ? id - BONUS_OFFSET : id
  const slot = attrSlot(raised)
  if (slot === 0) {
    return
  }
  const before = into[slot] as number
  if (isBonus) {
    // a flat amount of the raised attribute counts once more here, after its own turn
    into[slot] = before + round((unit.base(raised) * amount) / DENOMINATOR) + adjust.get(raised)
  } else if (id > LAST_BONUS) {
    into[slot] = before + amount
  } else {
    const bonus = into[attrSlot(id + BONUS_OFFSET)] as number
    into[slot] = before + round((unit.base(id) * bonus) / DENOMINATOR) + amount
  }
}
