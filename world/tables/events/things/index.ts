// Events in which things are spent.
import type { TablePart } from '../../../table'
import { boatTables } from './boat'
import { exchangeTables } from './exchanges'
import { spendingTables } from './spending'

export const thingTables: readonly TablePart[] = [...boatTables, ...exchangeTables, ...spendingTables]
