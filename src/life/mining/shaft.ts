// Rules of the shaft, which the client and the world share: the client digs at once, and the world repeats the dig.
import type { TableOf } from '../../app/cfg/rows'
import type { MineCellRow, MineTables } from './tables'

export type Mine = TableOf<MineTables>

export const COLUMNS = 6
export const ROWS = 7
/** row of the window for the deepest open cell; one more row is visible below */
export const DEEPEST = ROWS - 1
/** no limit for the depth of open cells */
const NO_END = 999
/** row from which a tool with the mode `EVERYWHERE` hits */
const MIDDLE = Math.ceil(ROWS / 2)
const EVERYWHERE = 2

export const PICK = 20107005
export const BOMB = 20107006
export const DRILL = 20107007
/** the requests of automatic digging */
export const [START, STOP] = [1, 2] as const
/** the privilege of the hero's office that raises the limit for picks */
export const MORE_PICKS = 18

/** The state of a shaft. Cells count from 1, row by row, in a window that moves down. */
export interface Shaft {
  /** number of rows above the window */
  _mapStartDepth: number
  /** deepest row of the window with an open cell */
  maxVisKMetres: number
  /** open cells, in the order of their opening */
  _comVisKPoints: number[]
  /** cell -> number of hits */
  _comVisStatePoints: { [cell: number]: number }
  /** cells of the uppermost row without fog, because of rows that are now above the window: depth and column */
  preOneIsOpenList: string[]
}

export const cellAt = (row: number, column: number): number => (row - 1) * COLUMNS + column
export const rowOf = (cell: number): number => Math.ceil(cell / COLUMNS)
export const columnOf = (cell: number): number => cell % COLUMNS || COLUMNS
/** number of known rows: one below the deepest open one, at least the height of the window */
export const rowsOf = ({ maxVisKMetres }: Shaft): number => Math.max(ROWS, maxVisKMetres + 1)
export const depthOf = ({ _mapStartDepth, maxVisKMetres }: Pick<Shaft, '_mapStartDepth' | 'maxVisKMetres'>): number =>
  _mapStartDepth + maxVisKMetres

export const newShaft = (depth = 0): Shaft => ({
  _mapStartDepth: depth,
  maxVisKMetres: 0,
  _comVisKPoints: [],
  _comVisStatePoints: {},
  preOneIsOpenList: [],
})

/** Gives the neighbours of a cell: left, right, up and down. From row `bound` on only left and right. */
export function neighbours(cell: number, bound: number): number[] {
  const [row, column] = [rowOf(cell), columnOf(cell)]
  const around: number[] = []
  if (column > 1) around.push(cell - 1)
  if (column < COLUMNS) around.push(cell + 1)
  if (row > 1 && row < bound) around.push(cell - COLUMNS)
  if (row === 1 || row < bound) around.push(cell + COLUMNS)
  return around
}

/** Gives the row of the table for a depth. Below the first part the second one repeats. */
export function configuredDepth(mine: Mine, depth: number): number {
  const { initial, circulate } = mine.get('Config')
  const [[, last], [from, to]] = [initial, circulate]
  if (depth <= last) {
    return depth
  }
  const below = (depth - last) % (to - from + 1)
  return below === 0 ? to : last + below
}

/** Returns the cell's type before any dig. */
export function firstType(mine: Mine, { _mapStartDepth }: Shaft, cell: number): number {
  const row = mine.get('Map').get(configuredDepth(mine, rowOf(cell) + _mapStartDepth))
  return row?.content?.[columnOf(cell) - 1] ?? 0
}

const rowFor = (mine: Mine, type: number): MineCellRow => mine.get('Cell').get(type) ?? { id: type }

/** Returns the cell's present content. */
export function cellNow(mine: Mine, shaft: Shaft, cell: number): MineCellRow {
  const row = rowFor(mine, firstType(mine, shaft, cell))
  // an item that can only be picked up takes one hit
  const left = (row.durability ?? 1) - (shaft._comVisStatePoints[cell] ?? 0)
  return row.id !== 0 && left <= 0 && shaft._comVisKPoints.includes(cell) ? rowFor(mine, 0) : row
}

const isPassable = ({ id, durability = 0 }: MineCellRow): boolean => id === 0 || durability === 0

/** Opens a cell, and all cells that can be reached from it without a dig. */
export function openCell(mine: Mine, shaft: Shaft, cell: number, again = false): void {
  const open = shaft._comVisKPoints
  if (open.includes(cell)) {
    if (again) return
  } else {
    open.push(cell)
  }
  shaft.maxVisKMetres = Math.max(shaft.maxVisKMetres, rowOf(cell))
  for (const next of neighbours(cell, rowsOf(shaft) + NO_END)) {
    if (isPassable(rowFor(mine, firstType(mine, shaft, next)))) {
      openCell(mine, shaft, next, true)
    }
  }
}

export const isThing = ({ id, durability = 0 }: MineCellRow): boolean => id !== 0 && durability <= 0

/** Whether one of these cells has something that a tool can break. */
export const isAnyFirm = (mine: Mine, shaft: Shaft, cells: readonly number[]): boolean =>
  cells.some((cell) => (cellNow(mine, shaft, cell).durability ?? 0) > 0)

/** Hits cells and returns the broken ones with their former content. Tool 0 picks up an item. */
export function strike(mine: Mine, shaft: Shaft, cells: readonly number[], tool: number): [number, MineCellRow][] {
  const damage = tool ? (mine.get('Explore').get(tool)?.damage ?? 1) : 1
  const broken: [number, MineCellRow][] = []
  for (const cell of cells) {
    const row = cellNow(mine, shaft, cell)
    const hits = (shaft._comVisStatePoints[cell] ?? 0) + (isThing(row) ? Number(tool === 0) : damage)
    shaft._comVisStatePoints[cell] = hits
    if ((row.durability ?? 0) <= hits) {
      broken.push([cell, row])
    }
  }
  return broken
}

/** Gives the cells that a tool hits from a cell. */
export function rangeOf(mine: Mine, tool: number, cell: number): number[] {
  const { type, range } = mine.get('Explore').get(tool) ?? { type: [1, 1, 1], range: [1] }
  const [rows, columns, mode] = type as readonly [number, number, number]
  const centre = mode === EVERYWHERE ? MIDDLE : rowOf(cell)
  const first = [centre - Math.floor(rows / 2), columnOf(cell) - Math.floor(columns / 2)] as const
  return range.flatMap((isHit, at) => {
    const [row, column] = [first[0] + Math.floor(at / columns), first[1] + (at % columns)]
    return isHit && row >= 1 && column >= 1 && column <= COLUMNS ? [cellAt(row, column)] : []
  })
}

// ---------------------------------------------------------------- the fog

/** Gives the open cells and their neighbours. */
export const outOfFog = (open: readonly number[], bound: number): Set<number> =>
  new Set(open.flatMap((cell) => [cell, ...neighbours(cell, bound)]))

const markOf = ({ _mapStartDepth }: Shaft, cell: number): string => `${rowOf(cell) + _mapStartDepth}_${columnOf(cell)}`

/** Returns a test for fog over a cell. Before the window moves, the clear cells of its next uppermost row are stored. */
export function fogOver(shaft: Shaft): (cell: number) => boolean {
  const rows = rowsOf(shaft)
  const free = outOfFog(shaft._comVisKPoints, rows)
  const moves = rows - ROWS
  if (moves > 0) {
    shaft.preOneIsOpenList = [...free].filter((cell) => rowOf(cell) === moves + 1).map((cell) => markOf(shaft, cell))
    return (cell) => !free.has(cell)
  }
  return (cell) => !free.has(cell) && !shaft.preOneIsOpenList.includes(markOf(shaft, cell))
}

// ---------------------------------------------------------------- the window

/** Moves the window, so that the deepest open row is at its place. Returns the number of rows. */
export function rebase(shaft: Shaft): number {
  const rows = shaft.maxVisKMetres - DEEPEST
  const cells = rows * COLUMNS
  shaft.maxVisKMetres = DEEPEST
  shaft._mapStartDepth += rows
  shaft._comVisKPoints = shaft._comVisKPoints.filter((cell) => cell > cells).map((cell) => cell - cells)
  shaft._comVisStatePoints = Object.fromEntries(
    Object.entries(shaft._comVisStatePoints)
      .map(([cell, hits]) => [Number(cell) - cells, hits] as const)
      .filter(([cell]) => cell > 0),
  )
  return rows
}

/** Opens the passable cells at the beginning of a shaft. */
export function begin(mine: Mine, shaft: Shaft): void {
  for (let cell = 1; cell <= ROWS * COLUMNS; cell++) {
    if (isPassable(rowFor(mine, firstType(mine, shaft, cell)))) {
      openCell(mine, shaft, cell)
    }
  }
  rebase(shaft)
}
