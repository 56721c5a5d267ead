import type { ItemPair } from '../../../src/app/cfg/rows'
import { along, easierStage, mostComesIn, planned, plannedDay, priceOf } from '../plan'

const LADDER = 10_000

export const CAMPS = [1, 2, 3, 4] as const

/** Ids of the floors of a ladder, from the first one on. */
export const floorIds = (ladder: number, count: number): number[] =>
  Array.from({ length: count }, (_, at) => ladder * LADDER + at + 1)

/**
 * So much of the power that the road asks for where a mode opens its first floors ask for. Who finds it late has long been
 * beyond easy ones.
 */
const FIRST = { early: 0.5, late: 0.8, lateFrom: 60 } as const
/**
 * So much of what the road asks for: whoever is held up there still gets on here, as the road follows the growth of an eager
 * player most closely. The last floors are for those who have gone further.
 */
const HARDNESS = {
  stages: [1, 140, 215, 310, 420, 570, 690, 1000, 1380, 1e6],
  share: [1, 0.97, 0.77, 0.75, 0.63, 0.555, 0.515, 0.6, 0.69, 0.69],
} as const

/** The stage of the road that is as hard as a floor: by then the plan has it won. Who comes late is soon as far. */
export function stageOfFloor(floor: number, floors: number, opens: number): number {
  const share = floor / floors
  const since = share / planned('floors', plannedDay('stage', opens))
  const stage = planned('stage', plannedDay('floors', share))
  const easier = easierStage(stage, along(HARDNESS.stages, HARDNESS.share, stage))
  const first = opens < FIRST.lateFrom ? FIRST.early : FIRST.late
  return Math.max(easier, easierStage(opens, Math.min(1, first + (1 - first) * since)))
}

/** What a floor brings once: so much of all that comes in until the next one is won. */
export const floorAward = (thing: number, floor: number, floors: number, part: number): ItemPair => [
  thing,
  priceOf(thing, { ladder: 'floors', from: (floor - 1) / floors, to: floor / floors, part }),
]
/** whoever gets on earns more, even where other things come in by then */
const MORE = 0.3
/** What a sweep brings, or an hour: what comes in within so many days at that height. */
export const floorIncome = (thing: number, floor: number, floors: number, days: number): ItemPair => [
  thing,
  Math.round((1 + (MORE * floor) / floors) * mostComesIn(thing, plannedDay('floors', floor / floors), days)),
]
