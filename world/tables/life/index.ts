import { HatchVal } from '../../../src/life/hatch/HatchVal'
import { IncubateVal } from '../../../src/life/incubate/IncubateVal'
import { tablesOf } from '../../table'
import { hang } from '../items/badges'
import { eggTables } from './eggs'
import { hatchTables } from './hatching'
import { hatchTips } from './tips'

/** the number of blood eggs on the home page */
const BLOOD_EGGS = 7024

const badges = [
  ...Object.values(HatchVal.Red).map((id) => ({ id })),
  ...hang(BLOOD_EGGS, Object.values(IncubateVal.Red)),
]

/** Eggs that hatch on the home page. */
export const lifeTables = [
  ...tablesOf({ Hatch: hatchTables, HatchEgg: eggTables, RedDot: { RedDot: badges } }),
  hatchTips,
]
