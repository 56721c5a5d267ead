import { HOUR } from '../../../src/app/spans'
import type { BondRules } from '../../../src/events/findBaby/tables'

/** ties a bond */
export const KNOT = 20305003

export const bondRules: BondRules = {
  com_cost: [KNOT, 1],
  first_guaranteed: [20],
  guaranteed: 40,
  cd_time: 8 * HOUR,
}
