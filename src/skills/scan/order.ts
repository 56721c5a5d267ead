import type { BattleUnit } from '../../battle/units/BattleUnit'

type Measure = (unit: BattleUnit) => number

export const hpRatio: Measure = (unit) => unit.hp / unit.max_hp
export const hpPermille: Measure = (unit) => hpRatio(unit) * 1000
export const attribute =
  (id: number): Measure =>
  (unit) =>
    unit.attr(id)

/** In place; equal units in the order of their places on the field. A handful of units is sorted best one by one. */
export function ascending(units: BattleUnit[], measure: Measure): BattleUnit[] {
  const keys = units.map(measure)
  for (let next = 1; next < units.length; next++) {
    const unit = units[next] as BattleUnit
    const key = keys[next] as number
    let at = next
    for (; at > 0; at--) {
      const other = units[at - 1] as BattleUnit
      const otherKey = keys[at - 1] as number
      if (otherKey < key || (otherKey === key && other.pos <= unit.pos)) {
        break
      }
      units[at] = other
      keys[at] = otherKey
    }
    units[at] = unit
    keys[at] = key
  }
  return units
}

export const descending = (units: BattleUnit[], measure: Measure): BattleUnit[] =>
  ascending(units, (unit) => -measure(unit))

/** Those that match first, then the others, each group in the order of the places. */
export const matchingFirst = (units: BattleUnit[], matches: (unit: BattleUnit) => boolean): BattleUnit[] =>
  ascending(units, (unit) => (matches(unit) ? 0 : 1))
