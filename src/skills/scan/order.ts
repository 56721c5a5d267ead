import type { BattleUnit } from '../../battle/units/BattleUnit'

type Measure = (unit: BattleUnit) => number

export const hpRatio: Measure = (unit) => unit.hp / unit.max_hp
export const hpPermille: Measure = (unit) => hpRatio(unit) * 1000
export const attribute =
  (id: number): Measure =>
  (unit) =>
    unit.attr(id)

/** In place; equal units in the order of their places on the field. */
export const ascending = (units: BattleUnit[], measure: Measure): BattleUnit[] =>
  units.sort((a, b) => measure(a) - measure(b) || a.pos - b.pos)

export const descending = (units: BattleUnit[], measure: Measure): BattleUnit[] =>
  units.sort((a, b) => measure(b) - measure(a) || a.pos - b.pos)

/** Those that match first, then the others, each group in the order of the places. */
export const matchingFirst = (units: BattleUnit[], matches: (unit: BattleUnit) => boolean): BattleUnit[] =>
  ascending(units, (unit) => (matches(unit) ? 0 : 1))
