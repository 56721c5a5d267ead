// A layer as the list shows it: ten floors, and the box on top.
import type { ItemPair } from '../../app/cfg/rows'
import { zq } from '../../app/zq'
import { type Climb, isBoxWaiting, LAYER } from './climbs'
import type { FloorRow } from './tables'

/** in place of a floor's number */
export const BOX = -1

export interface CellData extends Partial<FloorRow> {
  /** a floor, or the one whose box it is */
  readonly id: number
  readonly level: number
  /** place in the layer, from below */
  readonly levelNum: number
  /** the floor that counts as won last */
  readonly currLevel: number
  readonly minLevel: number
  readonly maxLevel: number
  /** power of those who wait there */
  readonly recommend?: number
  readonly sweep?: readonly ItemPair[]
  /** nothing follows: the box stays open */
  readonly showOpen?: boolean
  /** the hero has just left: the page moves him */
  hideRole?: boolean
  /** he has passed it a moment ago */
  tongguan?: boolean
}

const isTop = (level: number): boolean => level > 0 && level % LAYER === 0
/** A finished layer stays until its box is taken, the last one for good. */
const staysIn = (climb: Climb, level: number): boolean =>
  isTop(level) && (isBoxWaiting(climb) || !climb.floors().has(level + 1))

/** First and last floor of the layer that is climbed at this level. */
export function layerAt(climb: Climb, level: number): readonly [first: number, last: number] {
  const last = staysIn(climb, level) ? level : (Math.floor(level / LAYER) + 1) * LAYER
  return [last - LAYER + 1, last]
}

/** How many floors of its layer lie below the hero: 10 when he stands on the box. */
export const heightIn = (climb: Climb, level: number): number => (staysIn(climb, level) ? LAYER : level % LAYER)

/** From below. `currLevel`: the floor that counts as won last. */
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
