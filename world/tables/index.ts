import type { TablePart } from '../table'
import { badgeRules } from './badgeRules'
import { withSpirit } from './commerce/spirit'
import { withWays } from './ways'

const files = import.meta.glob('./*/**/index.ts', { eager: true })

function tablesIn([file, exports]: [string, unknown]): readonly TablePart[] {
  const lists = Object.entries(exports as object).filter(([name]) => name.endsWith('Tables'))
  if (lists.length === 0) {
    throw new Error(`world/tables/${file.slice(2)} exports no list called ...Tables`)
  }
  return lists.flatMap(([, list]) => list)
}

/** Finds the folder of a mistake by a piece of a text. */
export const folderWith = (piece: string): string => {
  const [file = './'] = Object.entries(files).find((one) => JSON.stringify(tablesIn(one)).includes(piece)) ?? []
  return `world/tables/${file.slice(2, -'index.ts'.length)}`
}

const told = withWays(withSpirit(Object.entries(files).flatMap(tablesIn)))
const all = [...told, badgeRules(told)]
/** Tables of one event are named by its id. */
export const isOfEvent = ({ table }: TablePart): boolean => /^\d+$/.test(table)

/** Every game table: the lists called `...Tables` of this folder's folders. Several may give rows of one table. */
export const allTables: readonly TablePart[] = all.filter((one) => !isOfEvent(one))

/** Tables of running events, by activity id. */
export const eventTables: readonly TablePart[] = all.filter(isOfEvent)
