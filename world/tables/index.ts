import type { TablePart } from '../table'
import { tablesOf } from '../table'
import { battleRows } from './battle'
import { battleViewTables } from './battle_view'
import { companionTables } from './companions'
import { coreTables } from './core'
import { exploreTables } from './explore'
import { fightTables } from './fights'
import { formationTables } from './formations'
import { gearTables } from './gear'
import { homeTables } from './home'
import { itemTables } from './items'
import { netTables } from './net'
import { partnerTables } from './partners'
import { roleTables } from './role'
import { socialTables } from './social'
import { welfareTables } from './welfare'

/** Every game table; several files may give rows of one. */
export const allTables: readonly TablePart[] = [
  ...coreTables,
  ...netTables,
  ...itemTables,
  ...gearTables,
  ...companionTables,
  ...partnerTables,
  ...formationTables,
  ...homeTables,
  ...exploreTables,
  ...roleTables,
  ...welfareTables,
  ...socialTables,
  ...tablesOf(battleRows),
  ...battleViewTables,
  ...fightTables,
]

/** Tables of running events, by activity id. */
export const eventTables: readonly TablePart[] = []
