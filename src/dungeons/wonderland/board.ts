import { fromTo } from '../../app/utils/ranges'
// The board: its cells stand in rows of five, counted from the lower left corner.

export const WonderLandBoxstate = {
  UnOpen: 0,
  Box: 1,
  Boom: 2,
  Opened: 3,
  Mark: 4,
  BoomOpen: 5,
  BoxOpen: 6,
  Boss: 9,
  Enter: 10,
} as const

export const [ROWS, COLUMNS] = [6, 5]
export const CELLS = ROWS * COLUMNS
/** number of rings around any cell that cover the whole board */
export const FARTHEST = 5

type Place = readonly [row: number, column: number]

/** row 0 is the highest */
const keyAt = (row: number, column: number): number => (ROWS - row - 1) * COLUMNS + column + 1
const placeOf = (key: number): Place => [ROWS - 1 - Math.floor((key - 1) / COLUMNS), (key - 1) % COLUMNS]

const isOn = ([row, column]: Place): boolean => row >= 0 && row < ROWS && column >= 0 && column < COLUMNS

/** The cells of a ring: first its upper and lower edge, column by column, then its sides. */
function ringOf([row, column]: Place, far: number): number[] {
  const across = fromTo(column - far, column + far).flatMap((at): Place[] => [
    [row - far, at],
    [row + far, at],
  ])
  const down = fromTo(row - far + 1, row + far - 1).flatMap((at): Place[] => [
    [at, column - far],
    [at, column + far],
  ])
  return [...across, ...down].filter(isOn).map((place) => keyAt(...place))
}

/** Whether the lord of a floor has fallen. `hidden`: the contents of the floor's cells */
export function isLordBeaten(
  hidden: { readonly [cell: number]: number },
  stateOf: (key: number) => number | undefined,
): boolean {
  const lord = Object.keys(hidden).find((key) => hidden[Number(key)] === WonderLandBoxstate.Boss)
  const state = lord === undefined ? undefined : stateOf(Number(lord))
  return state === WonderLandBoxstate.Enter || state === WonderLandBoxstate.Opened
}

/** Nobody has uncovered this cell yet. */
export const isCovered = (state: number | undefined): boolean =>
  state === WonderLandBoxstate.UnOpen || state === WonderLandBoxstate.Mark

/** The number of undiscovered bombs around a cell. */
export function bombsAround(
  key: number,
  hidden: { readonly [cell: number]: number },
  stateOf: (key: number) => number | undefined,
): number {
  const [ring = []] = getAroundCell(key)
  return ring.filter((one) => hidden[one] === WonderLandBoxstate.Boom && isCovered(stateOf(one))).length
}

const known = new Map<number, readonly (readonly number[])[]>()

/** The cells around a cell, ring by ring. */
export function getAroundCell(key: number, radius = 1): readonly (readonly number[])[] {
  const rings = known.get(key) ?? fromTo(1, FARTHEST).map((far) => ringOf(placeOf(key), far))
  known.set(key, rings)
  return rings.slice(0, radius)
}
