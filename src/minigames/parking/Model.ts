import { eDir, eThingType, gThingStatus } from './ConstValue'
import { type Placement, ThingVO } from './ThingVO'
import { getCfg } from './tables'
import { type Pair, STEP, turnFor } from './turns'

export interface Step {
  readonly index: number
  readonly dir: eDir
}

interface LevelRow {
  /** key of `mapCfg` */
  readonly map: number
  readonly things: readonly Placement[]
}

export interface MapRow {
  /** width and height of the yard in cells */
  readonly size: Pair
  /** name of the yard's picture */
  readonly image: string
}

/** after the last level, the last nine levels repeat */
const REPEATED = 9

/** The moves that the pointer shows to new players, by level. */
const GUIDES: { readonly [level: number]: readonly Step[] | undefined } = {
  1: [
    { index: 23, dir: eDir.E },
    { index: 27, dir: eDir.N },
    { index: 26, dir: eDir.W },
    { index: 24, dir: eDir.S },
    { index: 25, dir: eDir.E },
    { index: 27, dir: eDir.N },
  ],
}

const keyOf = (x: number, y: number): string => `${x}_${y}`

function* cellsOf(thing: ThingVO): Generator<string> {
  const { x, y } = thing.pos
  const [width, height] = thing.size
  for (let i = 0; i < width; i++) {
    for (let j = 0; j < height; j++) {
      yield keyOf(x + i, y + j)
    }
  }
}

/** Yields the cells that a step of the thing enters and leaves, for each row or column of the thing. */
function* stepsOf(thing: ThingVO, dir: eDir): Generator<[entered: string, left: string]> {
  const { x, y } = thing.pos
  const [width, height] = thing.size
  const [dx, dy] = STEP[dir]
  const [front, back] = dx + dy > 0 ? [dx * width + dy * height, 0] : [-1, dx === 0 ? height - 1 : width - 1]
  for (let i = 0; i < (dx === 0 ? width : height); i++) {
    yield dx === 0
      ? [keyOf(x + i, y + front), keyOf(x + i, y + back)]
      : [keyOf(x + front, y + i), keyOf(x + back, y + i)]
  }
}

/**
 * The state of the yard: which thing occupies which cells, and how cars move. The board has no edge: all other cells
 * are free.
 */
export class Model {
  private static current: number | undefined
  private static list: ThingVO[] = []
  /** cell -> index of the thing that occupies it */
  private static readonly marks = new Map<string, number>()

  // ---------------------------------------------------------------- levels

  static initData({ level = 1 }: { level?: number } = {}): void {
    Model.dispose()
    Model.current = level
    const { things }: LevelRow = getCfg('levelCfg', level)
    Model.list = things.map((placement, index) => new ThingVO(placement, index))
    for (const { index } of Model.list) {
      Model.setOccupy(index, true)
    }
  }

  static dispose(): void {
    Model.current = undefined
    Model.list = []
    Model.marks.clear()
  }

  static nextLevel(): void {
    const levels = Object.keys(getCfg('levelCfg'))
      .map(Number)
      .sort((a, b) => a - b)
    const next = levels[levels.indexOf(Model.level) + 1] ?? levels[levels.length - REPEATED] ?? 1
    Model.initData({ level: next })
  }

  /** the current level; NaN before the first one */
  static get level(): number {
    return Model.current ?? Number.NaN
  }

  static get mapCfg(): MapRow {
    const { map }: LevelRow = getCfg('levelCfg', Model.level)
    return getCfg('mapCfg', map)
  }

  static get things(): ThingVO[] {
    return [...Model.list]
  }

  private static thing(index: number): ThingVO {
    const thing = Model.list[index]
    if (!thing) {
      throw new Error(`level ${Model.current} has no thing ${index}`)
    }
    return thing
  }

  // ---------------------------------------------------------------- cells

  /** Whether the thing occupies the cells at its place. */
  static checkOccupy(index: number): boolean {
    const { x, y } = Model.thing(index).pos
    return Model.marks.get(keyOf(x, y)) === index
  }

  /**
   * Occupies or frees the thing's cells. If another thing occupies one of them, nothing changes; with `force` the other
   * cells change.
   */
  static setOccupy(index: number, occupy: boolean, force = false): boolean {
    const { marks } = Model
    const cells = [...cellsOf(Model.thing(index))]
    const own = cells.filter((cell) => (marks.get(cell) ?? index) === index)
    if (!force && own.length < cells.length) {
      return false
    }
    for (const cell of own) {
      if (occupy) {
        marks.set(cell, index)
      } else {
        marks.delete(cell)
      }
    }
    return true
  }

  /** Moves a car by one cell. If the way is blocked, the car stays, and the function returns the obstacles. */
  static moveOneThing(index: number, dir: eDir): number[] {
    const { marks } = Model
    const thing = Model.thing(index)
    if (Model.getThingStatus(index, dir) === gThingStatus.STATIC) {
      return []
    }
    const blockers: number[] = []
    const free: [entered: string, left: string][] = []
    for (const [entered, left] of stepsOf(thing, dir)) {
      const holder = marks.get(entered)
      if (holder === undefined) {
        free.push([entered, left])
      } else if (holder !== index && holder !== blockers[blockers.length - 1]) {
        blockers.push(holder)
      }
    }
    if (blockers.length === 0) {
      for (const [entered, left] of free) {
        marks.set(entered, index)
        marks.delete(left)
      }
      thing.move(...STEP[dir])
    }
    return blockers
  }

  /** Whether all cars have left. */
  static checkIsEmpty(): boolean {
    return Model.list.every(({ cfg, index }) => cfg.type !== eThingType.CAR || !Model.checkOccupy(index))
  }

  // ---------------------------------------------------------------- headings

  static getThingStatus(index: number, dir: eDir): gThingStatus {
    const thing = Model.thing(index)
    if (thing.cfg.type !== eThingType.CAR || (thing.dir + dir) % 2 === 1) {
      return gThingStatus.STATIC
    }
    return thing.dir === dir ? gThingStatus.MOVE_FORWARD : gThingStatus.MOVE_BACKWARD
  }

  static getRotateDir(heading: eDir, status: gThingStatus): eDir | undefined {
    return turnFor(heading, status)?.to
  }

  static getGuidance(): readonly Step[] {
    return GUIDES[Model.level] ?? []
  }
}
