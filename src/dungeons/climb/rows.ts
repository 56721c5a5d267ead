// The rows of a layer for the list: ten floors, and the box above them.
import type { ItemPair } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { type Climb, isBoxWaiting } from './climbs'
import { hasBox, LAYER } from './rules'
import type { FloorRow } from './tables'

/** in place of a floor's number */
export const BOX = -1

export interface CellData extends Partial<FloorRow> {
  /** the floor, or for a box its last floor */
  readonly id: number
  readonly level: number
  /** place in the layer, from below */
  readonly levelNum: number
  /** the floor that counts as the last victory */
  readonly currLevel: number
  readonly minLevel: number
  readonly maxLevel: number
  /** power of the enemies */
  readonly recommend?: number
  readonly sweep?: readonly ItemPair[]
  /** nothing follows: the box stays open */
  readonly showOpen?: boolean
  /** hides the hero, because the page shows the hero's jump from here */
  hideRole?: boolean
  /** the hero has just passed this floor */
  tongguan?: boolean
}

/** A finished layer stays until its box is claimed; the last layer always stays. */
const staysIn = (climb: Climb, level: number): boolean =>
  hasBox(level) && (isBoxWaiting(climb) || !climb.floors().has(level + 1))

/** The first and the last floor of the layer at this level. */
export function layerAt(climb: Climb, level: number): readonly [first: number, last: number] {
  const last = staysIn(climb, level) ? level : (Math.floor(level / LAYER) + 1) * LAYER
  return [last - LAYER + 1, last]
}

/** The number of floors below the hero in the layer; 10 at the box. */
export const heightIn = (climb: Climb, level: number): number => (staysIn(climb, level) ? LAYER : level % LAYER)

/** The rows from below. `currLevel`: the floor that counts as the last victory. */
export function cellsOf(climb: Climb, level: number, currLevel = level): CellData[] {
  const [minLevel, maxLevel] = layerAt(climb, level)
  const shared = { currLevel, minLevel, maxLevel }
  const floors = Array.from({ length: LAYER }, (_, at) => floorCell(climb, minLevel + at))
  const { sweep = [] } = climb.boxes().get(maxLevel) ?? {}
  const showOpen = climb.model().getBoxIsAward(level) === 1 && !climb.floors().has(level + 1) && level > 0
  return [
    ...floors.map((floor, at) => ({ ...floor, ...shared, levelNum: at + 1 })),
    { ...shared, id: maxLevel, level: BOX, sweep, showOpen, levelNum: LAYER + 1 },
  ]
}

function floorCell(climb: Climb, id: number) {
  const floor = climb.floors().get(id)
  const fight = floor && zq.cfg.get('Fight').get('FightConfig').get(floor.fight_id)
  return { ...floor, id, level: id, recommend: Number(fight?.power ?? 0) }
}
