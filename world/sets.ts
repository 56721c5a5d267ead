// The game tables as the client downloads them.
import { md5 } from 'js-md5'
import type { TableInput } from '../src/app/cfg/records'
import { tableInput } from '../src/app/cfg/tableInput'
import { mistakesOf } from './mistakes'
import { joinTables, TableMistake, withFacts } from './table'
import { allTables, eventTables, folderWith } from './tables'

const tables = joinTables(allTables)
const all = { CFG: tableInput(tables), ACT: tableInput(joinTables(eventTables)) }
const plain = JSON.stringify(all)
const mistakes = mistakesOf([...all.CFG, ...all.ACT], plain)
if (mistakes.length > 0) {
  throw new TableMistake(mistakes.join('\n'))
}
export const text = withFacts(plain, tables, folderWith)

function frozen<T>(value: T): T {
  if (typeof value === 'object' && value !== null) {
    Object.values(value).forEach(frozen)
    Object.freeze(value)
  }
  return value
}

/**
 * The tables as clients parse them. The parsed maps are small, while maps that code fills have room for every id below the
 * last one. Nobody can change them: all players share them.
 */
export const sets: { readonly [set in 'CFG' | 'ACT']: readonly TableInput[] } = frozen(JSON.parse(text))
/** changes with every change of a table */
export const version = md5(text).slice(0, 8)
