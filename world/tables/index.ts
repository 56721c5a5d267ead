import type { TablePart } from '../table'
import { tablesOf } from '../table'
import { battleRows } from './battle'
import { companionTables } from './companions'
import { coreTables } from './core'
import { gearTables } from './gear'
import { homeTables } from './home'
import { itemTables } from './items'
import { netTables } from './net'
import { partnerTables } from './partners'
import { roleTables } from './role'

/** Every game table; several files may give rows of one. */
export const allTables: readonly TablePart[] = [
  ...coreTables,
  ...netTables,
  ...itemTables,
  ...gearTables,
  ...companionTables,
  ...partnerTables,
  ...homeTables,
  ...roleTables,
  ...tablesOf(battleRows),
]

/** Tables of running events, by activity id. */
export const eventTables: readonly TablePart[] = []
