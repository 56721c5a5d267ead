import type { TablePart } from '../../table'
import { attributeTables } from './attributes'
import { basicTables } from './basics'
import { helpTables } from './help'
import { nameTables } from './names'
import { tipTables } from './tips'

/** Tables for the start, the login and all features. */
export const coreTables: readonly TablePart[] = [
  ...basicTables,
  ...attributeTables,
  ...nameTables,
  ...tipTables,
  ...helpTables,
]
