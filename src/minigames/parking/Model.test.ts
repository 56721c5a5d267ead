/*
 * Checks the rules of the grid on small boards, without any view. `board` writes one level of 9 by
 * 9 cells into the tables and starts the model with it; the tests then address things by index,
 * which is their place in that list. The model is shared, so it is disposed before each test, and
 * each board needs its tables loaded before `initData`.
 */
import { beforeEach, expect, test } from 'vitest'
import { eDir, gThingStatus } from './ConstValue'
import { Model } from './Model'
import { type Placement, ThingVO } from './ThingVO'
import { loadTables } from './testing'

const { E, S, W, N } = eDir
const { MOVE_FORWARD, MOVE_BACKWARD, STATIC } = gThingStatus
/**
 * A size is the length along the heading, then the width: `[3, 2]` covers 3 by 2 cells when
 * heading E, but 2 by 3 when heading N.
 */
const THINGS = {
  1: { type: 2, size: [3, 2], res: 'car' },
  2: { type: 2, size: [4, 3], res: 'long' },
  3: { type: 3, size: [1, 1], res: 'stone' },
  4: { type: 4, size: [2, 2], res: 'post' },
}

/** Fills the board with these things. */
async function board(...things: [id: number, dir: eDir, x: number, y: number][]): Promise<void> {
  const placed = things.map(([id, dir, x, y]): Placement => ({ id, dir, pos: [x, y] }))
  await load({ 1: { map: 1, things: placed } })
  Model.initData()
}

const load = (levelCfg: object) =>
  loadTables({ levelCfg, thingCfg: THINGS, mapCfg: { 1: { size: [9, 9], image: 'x' } } })

const placeOf = (index: number) => Object.values(Model.things[index]?.pos ?? {})

beforeEach(() => Model.dispose())

test("the corner in the level's data is the left end of a thing's front", async () => {
  await board([1, N, 5, 5], [1, E, 5, 5], [1, S, 5, 5], [1, W, 5, 5])
  // `pos` is the top left cell. Heading E, the left end of the front is the top right corner, so a
  // corner at 5, 5 and a length of 3 give x = 5 - 3 = 2.
  expect([0, 1, 2, 3].map(placeOf)).toEqual([
    [5, 5],
    [2, 5],
    [3, 2],
    [5, 3],
  ])
  expect(Model.things.map(({ size }) => size)).toEqual([
    [2, 3],
    [3, 2],
    [2, 3],
    [3, 2],
  ])
  expect([E, S, W, N].map((dir) => Model.things[1]?.getSide(dir))).toEqual([5, 7, 2, 5])
})

test('a car moves cell by cell along its heading, also beyond the edge, and obstacles are named', async () => {
  // two stones side by side above the car, and one below it
  await board([1, N, 2, 4], [3, N, 2, 1], [3, N, 3, 1], [3, N, 2, 7])
  // The car covers rows 4 to 6. Two steps bring its front to row 2, and the stones in row 1 stop
  // the third.
  expect([Model.moveOneThing(0, N), Model.moveOneThing(0, N), placeOf(0)]).toEqual([[], [], [2, 2]])
  expect([Model.moveOneThing(0, N), placeOf(0), Model.checkOccupy(0)]).toEqual([[1, 2], [2, 2], true])
  // An empty list doesn't prove a move: it also comes back for a direction in which the thing
  // can't drive.
  expect([Model.moveOneThing(0, E), placeOf(0)]).toEqual([[], [2, 2]])
  Model.moveOneThing(0, S)
  Model.moveOneThing(0, S)
  expect([Model.moveOneThing(0, S), placeOf(0)]).toEqual([[3], [2, 4]])
  expect([Model.getThingStatus(0, N), Model.getThingStatus(0, S), Model.getThingStatus(0, W)]).toEqual([
    MOVE_FORWARD,
    MOVE_BACKWARD,
    STATIC,
  ])
  // a stone never moves, and all cells outside the map are free
  expect([Model.moveOneThing(1, N), placeOf(1)]).toEqual([[], [2, 1]])
  Model.setOccupy(1, false)
  Model.setOccupy(2, false)
  for (let i = 0; i < 9; i++) {
    Model.moveOneThing(0, N)
  }
  // Nine free steps from row 4 lead to 4 - 9 = -5.
  expect(placeOf(0)).toEqual([2, -5])
})

test('an obstacle in adjacent rows is named once, but again if another obstacle lies between', async () => {
  await board([2, E, 4, 0], [3, E, 5, 0], [3, E, 5, 1], [3, E, 5, 2])
  // The car is three rows wide, and each row of the next column holds another stone.
  expect(Model.moveOneThing(0, E)).toEqual([1, 2, 3])
  await board([2, E, 4, 0], [4, E, 6, 0], [3, E, 5, 2])
  // The post fills the upper two rows, but is named once.
  expect(Model.moveOneThing(0, E)).toEqual([1, 2])
  // the last thing blocks the rows on both sides of the stone
  await board([2, E, 4, 0], [3, E, 5, 1], [2, E, 8, 0])
  // Forced, because the stone already holds a cell in the middle row and the thing would otherwise
  // occupy nothing.
  Model.setOccupy(2, true, true)
  expect(Model.moveOneThing(0, E)).toEqual([2, 1, 2])
})

test('a thing occupies all its cells or none, unless forced', async () => {
  // The cars cover columns 0 to 2 and 2 to 4, so they clash in column 2.
  await board([1, E, 3, 0], [1, E, 5, 0], [4, E, 9, 9])
  // the second thing overlaps the first, so it occupies no cell and counts as gone
  expect([Model.checkOccupy(0), Model.checkOccupy(1), Model.checkIsEmpty()]).toEqual([true, false, false])
  expect(Model.setOccupy(1, true)).toBe(false)
  expect(Model.setOccupy(1, true, true)).toBe(true)
  expect(Model.moveOneThing(0, E)).toEqual([1])
  // The entries run from left to right: the plain release fails while the cars overlap, the forced
  // one works, and then the way is free.
  expect([Model.setOccupy(1, false), Model.setOccupy(1, false, true), Model.moveOneThing(0, E)]).toEqual([
    false,
    true,
    [],
  ])
  expect(Model.setOccupy(0, false)).toBe(true)
  // Releasing cells twice is no failure.
  expect(Model.setOccupy(0, false)).toBe(true)
  expect(Model.checkIsEmpty()).toBe(true)
})

// The columns are the heading, the status, the new heading and the shift of the top left cell.
// Forward turns clockwise, backward the other way. Heading N, the car is 3 wide and 4 high; turned
// to E it is 3 high, and a shift of 1 in y keeps its lower edge in place.
test.each([
  [N, MOVE_FORWARD, E, [0, 1]],
  [S, MOVE_FORWARD, W, [-3, 0]],
  [W, MOVE_FORWARD, N, [1, -4]],
  [E, MOVE_FORWARD, S, [0, 0]],
  [N, MOVE_BACKWARD, W, [-1, 0]],
  [S, MOVE_BACKWARD, E, [0, 1]],
  [W, MOVE_BACKWARD, S, [0, 0]],
  [E, MOVE_BACKWARD, N, [1, -1]],
] as const)('heading %i turns with status %i to %i, once', async (heading, status, turned, way) => {
  await board()
  const thing = new ThingVO({ id: 2, dir: heading, pos: [0, 0] }, 0)
  const { x, y } = thing.pos
  thing.rotate(STATIC)
  thing.rotate(status)
  // Must change nothing; a second turn would take a car from N past E to S.
  thing.rotate(status)
  expect([thing.dir, thing.pos.x - x, thing.pos.y - y]).toEqual([turned, ...way])
  expect([Model.getRotateDir(heading, status), Model.getRotateDir(heading, STATIC)]).toEqual([turned, undefined])
})

// Past the last level the count goes back instead of ending: of 100 levels to 92, and in the short
// lists of 9 and 5 to the first.
test.each([
  [100, 100, 92],
  [100, 3, 4],
  [9, 9, 1],
  [5, 5, 1],
])('of %i levels, the one after %i is %i', async (count, level, next) => {
  await load(Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, { map: 1, things: [] }])))
  Model.initData({ level })
  Model.nextLevel()
  expect(Model.level).toBe(next)
  // The levels here have no things, so the six moves belong to level 1 itself and aren't worked
  // out from its cars.
  expect(Model.getGuidance()).toHaveLength(next === 1 ? 6 : 0)
})
