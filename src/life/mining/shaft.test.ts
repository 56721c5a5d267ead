/*
 * Checks the rules of the shaft on tiny mines written as strings, without a window or a world.
 * `mineOf` stands in for the tables, `begun` prepares a shaft as the game does, and the tests then
 * call the rules directly. Since the rules change the shaft they are given, the order of calls
 * within a test matters.
 */
import { expect, test } from 'vitest'
import {
  begin,
  configuredDepth,
  fogOver,
  type Mine,
  newShaft,
  openCell,
  rangeOf,
  rebase,
  type Shaft,
  strike,
} from './shaft'

/**
 * Tool 1 hits a cross of five cells; tool 2 hits one column of seven rows and, by its mode 2,
 * starts from the middle row of the window.
 */
const TOOLS = {
  1: { type: [3, 3, 1], range: [0, 1, 0, 1, 1, 1, 0, 1, 0], damage: 1 },
  2: { type: [7, 1, 2], range: [1, 1, 1, 1, 1, 1, 1], damage: 5 },
}
/**
 * Type 0 is empty, type 1 breaks after three hits, and type 2 has no durability and so is an item.
 */
const CELLS = { 0: { id: 0 }, 1: { id: 1, durability: 3, integral: 7 }, 2: { id: 2 } }

/** a mine of these rows, from above; all cells below them are firm */
const mineOf = (...rows: string[]): Mine =>
  ({
    get: (name: string) =>
      ({
        Config: { initial: [1, 100], circulate: [101, 150] },
        Map: { get: (depth: number) => ({ content: [...(rows[depth - 1] ?? '111111')].map(Number) }) },
        Cell: { get: (id: 0 | 1 | 2) => CELLS[id] },
        Explore: { get: (id: 1 | 2) => TOOLS[id] },
      })[name],
  }) as never

/**
 * Six open rows are just what `begin` needs to leave the window at depth 0, since `rebase` moves
 * it by the deepest open row minus 6.
 */
const OPEN = Array(6).fill('000000')
const begun = (mine: Mine): Shaft => {
  const shaft = newShaft()
  begin(mine, shaft)
  return shaft
}

test('below its first part the second one comes again and again', () => {
  // The second part has 50 rows: 151 is 51 below 100, remainder 1, so row 101; 200 has remainder
  // 0, so the last row, 150.
  const rows = [100, 101, 150, 151, 200, 201].map((depth) => configuredDepth(mineOf(), depth))
  expect(rows).toEqual([100, 101, 150, 101, 150, 101])
})

test('tools hit cells around the touched one, or a whole column, and nothing beside the shaft', () => {
  expect(rangeOf(mineOf(), 1, 7)).toEqual([1, 7, 8, 13])
  expect(rangeOf(mineOf(), 2, 33)).toEqual([3, 9, 15, 21, 27, 33, 39])
  // Cell 46 is in row 8: a range is cut at the top and the sides, but not at the bottom.
  expect(rangeOf(mineOf(), 1, 40)).toEqual([34, 39, 40, 41, 46])
})

test('cells take hits until they break; things wait to be picked up', () => {
  const mine = mineOf(...OPEN, '121111')
  const shaft = begun(mine)
  // The item in row 7 counts as passable, so it is opened and the window moves one row. Cells 37
  // and 38 become 31 and 32.
  expect([shaft._mapStartDepth, shaft.maxVisKMetres]).toEqual([1, 6])
  const [firm, thing] = [31, 32]
  expect([strike(mine, shaft, [firm], 1), strike(mine, shaft, [firm], 1)]).toEqual([[], []])
  expect(strike(mine, shaft, [firm], 1)).toEqual([[firm, CELLS[1]]])
  // Needed because `cellNow` calls a cell empty only when it is both worn out and open; otherwise
  // the next strike would return the firm cell again.
  openCell(mine, shaft, firm)
  // broken already: it brings nothing more
  expect(strike(mine, shaft, [firm], 1)).toEqual([[firm, CELLS[0]]])
  // a tool leaves it there
  strike(mine, shaft, [thing], 1)
  expect(strike(mine, shaft, [thing], 0)).toEqual([[thing, CELLS[2]]])
  expect(strike(mine, shaft, [thing], 0)).toEqual([[thing, CELLS[0]]])
})

test('an open cell opens all cells that can be reached from it, and the visible part follows', () => {
  const mine = mineOf(...OPEN, '111111', '101111', '102111')
  const shaft = begun(mine)
  expect([shaft._mapStartDepth, shaft.maxVisKMetres]).toEqual([0, 6])
  const other = { ...newShaft(), maxVisKMetres: 6, _comVisKPoints: [31, 32, 33, 34, 35, 36] }
  openCell(mine, other, 38)
  // From 38 the way leads down through 44 and 50 to the item at 51. Cell 32 is open already, which
  // ends the search upwards.
  expect([other.maxVisKMetres, other._comVisKPoints.slice(6)]).toEqual([9, [38, 44, 50, 51]])
  other._comVisStatePoints = { 38: 3, 12: 1 }
  // Row 9 must become row 6, so 3 rows or 18 cells go: 38 becomes 20, and the hits on 12 fall
  // away.
  expect(rebase(other)).toBe(3)
  expect(other).toMatchObject({ _mapStartDepth: 3, maxVisKMetres: 6, _comVisStatePoints: { 20: 3 } })
  expect(other._comVisKPoints).toEqual([13, 14, 15, 16, 17, 18, 20, 26, 32, 33])
})

test('fog lies over all but open cells and their neighbours; the uppermost row stays as it was', () => {
  const mine = mineOf(...OPEN)
  const shaft = begun(mine)
  expect([37, 43].map(fogOver(shaft))).toEqual([false, true])
  const deep = { ...newShaft(), maxVisKMetres: 8, _comVisKPoints: [3, 9, 15, 21, 27, 33, 39, 45] }
  // This call also stores the clear cells of row 3, columns 2 to 4, so it must come before
  // `rebase` moves that row to the top.
  expect(fogOver(deep)(14)).toBe(false)
  rebase(deep)
  deep._comVisKPoints = deep._comVisKPoints.filter((cell) => cell > 6)
  // beside what has gone
  expect([2, 3, 1].map(fogOver(deep))).toEqual([false, false, true])
})
