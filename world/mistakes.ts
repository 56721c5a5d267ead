// Finds mistakes in game tables before they are played with. Most rows of a column show which values it has; rows that
// differ are reported.
import type { Cell, GroupBody, Row, SubTableInput, TableInput } from '../src/app/cfg/records'
import { OWN_CHIPS } from '../src/companions/rules'
import { WISH } from '../src/events/draws/wishBoard/YunYing30Model'
import { GENERAL_PRIZE } from '../src/events/ranks/RankEventModel'
import { FEW, isItem, isOfThing, LOST, Shapes, THINGS } from './cells'

interface Column {
  readonly name: string
  readonly at: number
  readonly shapes: Shapes
  /** the shape of most cells */
  readonly usual: number
}

const isGrouped = ([, [first]]: SubTableInput): boolean => first === 'cid'
const isRecord = ([, [first]]: SubTableInput): boolean => first !== 'cid' && first !== 'id'
const rowsOf = (list: SubTableInput): readonly Row[] =>
  isGrouped(list) ? (list[2] as readonly GroupBody[]).flatMap(([, rows]) => rows) : (list[2] as readonly Row[])

/** The codes of all things that have a row, and the codes that only the game's rules know. */
function codesIn(tables: readonly TableInput[]): ReadonlySet<number> {
  const codes = new Set([WISH, GENERAL_PRIZE, OWN_CHIPS])
  for (const list of tables.flatMap(([, lists]) => lists)) {
    for (const [id] of isRecord(list) ? [] : (list[2] as readonly Row[])) {
      if (isOfThing(Number(id))) {
        codes.add(Number(id))
      }
    }
  }
  return codes
}

// ---------------------------------------------------------------- the values of a column

/** the number of rows that show the shape of a column */
const SAMPLE = 9
/** columns whose name says that they hold prices, which may be empty */
const PRICE = /cost|price|boost|currency|consume|deplete|buy|_pay$/

const isEmpty = (cell: Cell): boolean => cell === null || cell === undefined || (cell as readonly Cell[]).length === 0
const isWrong = (shape: number): boolean => (shape & (LOST | FEW)) !== 0

/** Returns the most frequent shape; shapes without mistakes come first. */
function mostOf(shapes: readonly number[]): number {
  const [first = 0] = shapes
  if (shapes.every((shape) => shape === first)) {
    return first
  }
  const sound = shapes.filter((shape) => !isWrong(shape))
  const all = sound.length > 0 ? sound : shapes
  const countOf = (one: number) => all.filter((shape) => shape === one).length
  return all.reduce((most, shape) => (countOf(shape) > countOf(most) ? shape : most))
}

function usualIn(rows: readonly Row[], at: number, shapes: Shapes): number {
  // a column may be filled in every hundredth row only
  const filled: Cell[] = []
  for (const row of rows) {
    if (!isEmpty(row[at])) {
      filled.push(row[at])
    }
  }
  const step = Math.ceil(filled.length / SAMPLE)
  return mostOf(filled.filter((_, place) => place % step === 0).map((cell) => shapes.of(cell)))
}

function columnsOf([, header]: SubTableInput, rows: readonly Row[], paid: Shapes, given: Shapes): readonly Column[] {
  return header.map((name, at) => {
    const shapes = PRICE.test(name) ? paid : given
    return { name, at, shapes, usual: usualIn(rows, at, shapes) }
  })
}

/** Whether the column holds things. If no row has one, numbers that look like codes are amounts. */
const holdsThings = ({ name, usual }: Column, { length }: readonly Row[]): boolean =>
  name !== 'id' && ((usual & THINGS) !== 0 || (length === 1 && (usual & LOST) !== 0))

// ---------------------------------------------------------------- mistakes

type Fault = string | undefined

function thingFault(cell: Cell, { shapes, usual, at }: Column, rows: readonly Row[]): Fault {
  const shape = shapes.of(cell)
  if (shape === usual && !isWrong(shape)) {
    return undefined
  }
  const lost = shapes.lostIn(cell)
  if (lost.length > 0) {
    return `No table has ${lost.join(', ')}. Correct the code, or write a row for that thing.`
  }
  if (shape & FEW) {
    return shapes.isPaid
      ? 'A price is a whole number, at least 0.'
      : 'A count begins with 1, and only a price may be 0.'
  }
  const other = rows.find((row) => shapes.of(row[at]) === usual)
  return `Others look like ${brief(other?.[at])}, with codes that a table has. Correct codes and brackets.`
}

/** columns that hold the count of an award */
const COUNT = /^number$|_num$/

/** columns that hold amounts in every table */
const AMOUNT = /award|cost|price|money|target/

/** Checks numbers beside things: counts, prices in money, limits. */
function numberFault(cell: Cell, { name }: Column, rows: readonly Row[]): Fault {
  const least = typeof cell === 'number' ? cell : Array.isArray(cell) ? Math.min(...cell) : 1
  if (least > 0) {
    return undefined
  }
  if (rows.length > 1 && COUNT.test(name)) {
    return 'A count begins with 1.'
  }
  return typeof cell === 'number' && !(cell >= 0) ? 'This must be a number, and not below 0.' : undefined
}

function placeOf(list: SubTableInput, row: Row): string {
  if (isRecord(list)) {
    return ''
  }
  const group = isGrouped(list) && (list[2] as readonly GroupBody[]).find(([, rows]) => rows.includes(row))
  return `row ${group ? `${group[0]}.` : ''}${row[0]}, `
}

const LINE = 120
function brief(value: unknown): string {
  const text = JSON.stringify(value)
  return text.length > LINE ? `${text.slice(0, LINE)}…` : text
}

function told(table: string, list: SubTableInput, row: Row, at: number, fault: string): string {
  const place = `${table}/${list[0]}, ${placeOf(list, row)}column "${list[1][at]}"`
  return `${place}: ${brief(row[at])}\n  ${fault}\n  The row: ${brief(row.filter((cell) => !isEmpty(cell)))}`
}

function thingMistakes(table: string, list: SubTableInput, paid: Shapes, given: Shapes): readonly string[] {
  const rows = rowsOf(list)
  const columns = columnsOf(list, rows, paid, given)
  const mistakes: string[] = []
  const hasThings = columns.some((column) => holdsThings(column, rows))
  for (const column of hasThings ? columns : columns.filter(({ name }) => AMOUNT.test(name))) {
    const faultIn = holdsThings(column, rows) ? thingFault : numberFault
    for (const row of rows) {
      const cell = row[column.at]
      const fault = isEmpty(cell) ? undefined : faultIn(cell, column, rows)
      if (fault) {
        mistakes.push(told(table, list, row, column.at, fault))
      }
    }
  }
  return mistakes
}

function namelessIn(table: string, list: SubTableInput): readonly string[] {
  const at = list[1].indexOf('name')
  const nameless = at < 0 ? [] : rowsOf(list).filter((row) => isItem(Number(row[0])) && isEmpty(row[at]))
  return nameless.map((row) => told(table, list, row, at, 'Players would see a thing without a name.'))
}

/** the traces of a missing name or number in a text */
const GAP = /undefined|NaN|\[object/

function gapsIn(table: string, list: SubTableInput): readonly string[] {
  const fault = 'The text lacks a name or number that it is put together of.'
  const isGap = (cell: Cell) => GAP.test(JSON.stringify(cell))
  return rowsOf(list).flatMap((row) =>
    row.flatMap((cell, at) => (isGap(cell) ? told(table, list, row, at, fault) : [])),
  )
}

/**
 * Finds codes of things that don't exist, counts that are too small in prices, goods and awards, and texts with gaps. `text`
 * is all tables as text, in which a gap is found at once.
 */
export function mistakesOf(tables: readonly TableInput[], text = JSON.stringify(tables)): readonly string[] {
  const codes = codesIn(tables)
  const [paid, given] = [new Shapes(codes, true), new Shapes(codes, false)]
  const all = tables.flatMap(([table, lists]) => lists.map((list) => [table, list] as const))
  const gaps = GAP.test(text) ? all.flatMap(([table, list]) => gapsIn(table, list)) : []
  const mistakes = all.flatMap(([table, list]) => [
    ...thingMistakes(table, list, paid, given),
    ...namelessIn(table, list),
  ])
  return [...mistakes, ...gaps]
}
