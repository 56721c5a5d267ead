// Plans the land for the guilds' war: the buildings, the roads between them, and the plants. The map file, the pictures and
// the small map are all made from this plan.
import { AstarHexagons } from '../../src/app/geometry/AstarHexagons'
import { TdhwBuildType } from '../../src/mapwar/ziroduv/land'
import { randomFrom } from '../kit/svg'

export const [COLUMNS, ROWS] = [80, 30] as const
/** a cell's box; the hexagons of a column touch each other */
export const [CELL_WIDTH, CELL_HEIGHT] = [178, 128] as const

type Cell = readonly [column: number, row: number]

export interface Building {
  readonly type: number
  /** the middle cell first */
  readonly cells: readonly string[]
}

export interface Ground {
  readonly kind: 'meadow' | 'wood' | 'hill' | 'peak' | 'lake' | 'road' | 'closed' | 'site'
  /** number of the picture for wild land; for roads the sides that they lead to, one bit for each */
  readonly form: number
}

const { Guild, Spring, Mine, Tower, City, Palace } = TdhwBuildType
const keyOf = ([column, row]: Cell): string => `${column}_${row}`
const cellOf = (key: string): Cell => key.split('_').map(Number) as [number, number]

/** sides of a cell, in the order of the neighbours below */
const [UP, DOWN, UP_LEFT, DOWN_LEFT, UP_RIGHT, DOWN_RIGHT] = [0, 1, 2, 3, 4, 5] as const

export function around(key: string): string[] {
  const [column, row] = cellOf(key)
  const steps = column % 2 === 0 ? AstarHexagons._round1 : AstarHexagons._round2
  return steps.map(([dx, dy]) => keyOf([column + dx, row + dy]))
}

const isOnMap = (key: string): boolean => {
  const [column, row] = cellOf(key)
  return column >= 0 && row >= 0 && column < COLUMNS && row < ROWS
}

// ---------------------------------------------------------------- buildings

/** Four rows of ten buildings, shifted a little; the four in the middle leave room for the palace. */
const [ACROSS, DOWNWARDS] = [10, 4] as const
const isMiddle = (i: number, j: number): boolean => (i === 4 || i === 5) && (j === 1 || j === 2)

/** At the edge every second building is a home base; buildings nearer to the middle are worth more. */
function typeAt(i: number, j: number): number {
  const isHome = j === 0 ? i % 2 === 0 : j === 3 ? i % 2 === 1 : i === (j === 1 ? 9 : 0)
  if (isHome) {
    return Guild
  }
  if (j === 0 || j === 3 || i === 0 || i === 9) {
    return Spring
  }
  return i === 3 || i === 6 ? City : Mine
}

function lattice(): Map<string, Building> {
  const random = randomFrom('the land of the war')
  const shift = () => Math.floor(random() * 3) - 1
  const found = new Map<string, Building>()
  for (let j = 0; j < DOWNWARDS; j++) {
    for (let i = 0; i < ACROSS; i++) {
      const cell = keyOf([4 + 8 * i + shift(), 3 + 8 * j + shift()])
      if (!isMiddle(i, j)) {
        found.set(`${i},${j}`, { type: typeAt(i, j), cells: [cell] })
      }
    }
  }
  return found
}

const HEART = keyOf([40, 15])

function allBuildings(): Map<string, Building> {
  const all = lattice()
  all.set('palace', { type: Palace, cells: [HEART, ...around(HEART)] })
  // buildings that guard the ways to the palace
  for (const [name, cell] of Object.entries({ north: [39, 8], west: [33, 15], east: [47, 15] } as const)) {
    all.set(name, { type: Tower, cells: [keyOf(cell)] })
  }
  return all
}

// ---------------------------------------------------------------- roads

interface Road {
  readonly from: string
  readonly to: string
  /** sides of the buildings where the road begins and ends */
  readonly leaves: number
  readonly arrives: number
}

/**
 * Roads lie like the joints of a brick wall: three of them meet at each building, on sides that don't touch, because marches
 * could otherwise pass the building. Even places have the third road below, odd ones above.
 */
const isEven = (i: number, j: number): boolean => (i + j) % 2 === 0
const leftOf = (i: number, j: number) => (isEven(i, j) ? UP_LEFT : DOWN_LEFT)
const rightOf = (i: number, j: number) => (isEven(i, j) ? UP_RIGHT : DOWN_RIGHT)

const TO_PALACE: readonly Road[] = [
  { from: '4,0', leaves: DOWN, to: 'north', arrives: UP },
  { from: 'north', leaves: DOWN, to: 'palace', arrives: UP },
  { from: '3,1', leaves: UP_RIGHT, to: 'west', arrives: UP },
  { from: '3,2', leaves: DOWN_RIGHT, to: 'west', arrives: DOWN_LEFT },
  { from: 'west', leaves: DOWN_RIGHT, to: 'palace', arrives: DOWN_LEFT },
  { from: '6,1', leaves: DOWN_LEFT, to: 'east', arrives: UP },
  { from: '6,2', leaves: UP_LEFT, to: 'east', arrives: DOWN_RIGHT },
  { from: 'east', leaves: DOWN_LEFT, to: 'palace', arrives: DOWN_RIGHT },
  { from: '4,3', leaves: UP, to: 'palace', arrives: DOWN },
]

function* roads(): Generator<Road> {
  yield* TO_PALACE
  for (let j = 0; j < DOWNWARDS; j++) {
    for (let i = 0; i < ACROSS; i++) {
      if (isEven(i, j) && j + 1 < DOWNWARDS && !isMiddle(i, j) && !isMiddle(i, j + 1)) {
        yield { from: `${i},${j}`, to: `${i},${j + 1}`, leaves: DOWN, arrives: UP }
      }
      if (i + 1 < ACROSS && !isMiddle(i, j) && !isMiddle(i + 1, j)) {
        yield { from: `${i},${j}`, to: `${i + 1},${j}`, leaves: rightOf(i, j), arrives: leftOf(i + 1, j) }
      }
    }
  }
}

/** a road closed by a landslide */
const CLOSED = '4,0 5,0'

class RoadBuilder {
  readonly buildings = allBuildings()
  readonly laid = new Map<string, 'road' | 'closed'>()
  private readonly owners = new Map<string, Building>()

  constructor() {
    for (const building of this.buildings.values()) {
      for (const cell of building.cells) {
        this.owners.set(cell, building)
      }
    }
    for (const road of roads()) {
      const kind = `${road.from} ${road.to}` === CLOSED ? 'closed' : 'road'
      for (const cell of this.wayFor(road)) {
        this.laid.set(cell, kind)
      }
    }
  }

  private wayFor({ from, to, leaves, arrives }: Road): string[] {
    const [start, end] = [this.buildings.get(from), this.buildings.get(to)] as [Building, Building]
    const isFree = (cell: string): boolean =>
      isOnMap(cell) && !this.owners.has(cell) && !around(cell).some((one) => this.laid.has(one))
    const exit = doorOf(end, arrives)
    const before = new Map([[doorOf(start, leaves), '']])
    for (const cell of before.keys()) {
      if (cell === exit) {
        return wayBack(cell, before)
      }
      for (const next of around(cell)) {
        const isBesideHouse = around(next).some((one) => this.owners.has(one))
        if (!before.has(next) && isFree(next) && (!isBesideHouse || next === exit)) {
          before.set(next, cell)
        }
      }
    }
    throw new Error(`no way leads from ${from} to ${to}`)
  }
}

/** Returns the first cell outside a building on a side. */
function doorOf({ cells }: Building, side: number): string {
  let cell = cells[0] as string
  while (cells.includes(cell)) {
    cell = around(cell)[side] as string
  }
  return cell
}

function wayBack(end: string, before: ReadonlyMap<string, string>): string[] {
  const way: string[] = []
  for (let cell = end; cell !== ''; cell = before.get(cell) ?? '') {
    way.push(cell)
  }
  return way
}

// ---------------------------------------------------------------- the land between

function wildAt(column: number, row: number, random: () => number): Ground {
  const height =
    Math.sin(column * 0.31 + 2 * Math.sin(row * 0.23)) + Math.sin(row * 0.52 - column * 0.11) + (random() - 0.5) * 0.7
  const kind =
    height < -1.35 ? 'lake' : height < 0.3 ? 'meadow' : height < 1.05 ? 'wood' : height < 1.6 ? 'hill' : 'peak'
  return { kind, form: 1 + Math.floor(random() * 3) }
}

export interface LandPlan {
  /** by cell, column by column in each row */
  readonly grounds: ReadonlyMap<string, Ground>
  readonly buildings: readonly Building[]
}

function newPlan(): LandPlan {
  const { buildings, laid } = new RoadBuilder()
  const sites = new Set([...buildings.values()].flatMap(({ cells }) => cells))
  const random = randomFrom('what grows on it')
  const grounds = new Map<string, Ground>()
  for (let row = 0; row < ROWS; row++) {
    for (let column = 0; column < COLUMNS; column++) {
      const key = keyOf([column, row])
      const wild = wildAt(column, row, random)
      const kind = sites.has(key) ? 'site' : laid.get(key)
      const leads = () =>
        around(key).reduce((form, one, at) => form | (sites.has(one) || laid.has(one) ? 1 << at : 0), 0)
      grounds.set(key, kind === undefined ? wild : { kind, form: leads() })
    }
  }
  return { grounds, buildings: [...buildings.values()] }
}

let plan: LandPlan | undefined

/** Returns the plan, which is always the same. */
export function landPlan(): LandPlan {
  plan ??= newPlan()
  return plan
}
