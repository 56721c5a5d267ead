import { tablesOf } from '../../table'
import { eggTables } from './eggs'
import { hatchTables } from './hatching'
import { hatchTips } from './tips'

/** Eggs that hatch on the home page. */
export const lifeTables = [...tablesOf({ Hatch: hatchTables, HatchEgg: eggTables }), hatchTips]
