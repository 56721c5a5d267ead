import type { ItemPair } from '../../../src/app/cfg/rows'
import { footOf } from '../../../src/dungeons/ladder/rules'
import { along, easierStage, mostComesIn, planned, plannedDay, priceOf } from '../plan'

export const CAMPS = [1, 2, 3, 4] as const

/** Ids of the floors of a ladder, from the first one on. */
export const floorIds = (ladder: number, count: number): number[] =>
  Array.from({ length: count }, (_, at) => footOf(ladder) + at + 1)

/**
 * The power that a mode's first floors ask for, as a share of the road's at the stage where it opens. Modes that open late
 * begin harder, because players are beyond easy floors by then.
 */
const FIRST = { early: 0.5, late: 0.8, lateFrom: 60 } as const
/**
 * The power of later floors as a share of the road's: a player who is held up on the road still wins floors here, because the
 * road follows the growth of an eager player most closely. The last floors are for players who are ahead.
 */
const HARDNESS = {
  stages: [1, 140, 215, 310, 420, 570, 690, 1000, 1380, 1e6],
  share: [1, 0.97, 0.75, 0.7, 0.53, 0.5, 0.5, 0.56, 0.6, 0.6],
} as const

/**
 * The stage of the road that is as hard as a floor: by the plan the floor is won at that time. Players who begin late catch up
 * soon.
 */
export function stageOfFloor(floor: number, floors: number, opens: number): number {
  const share = floor / floors
  const since = share / planned('floors', plannedDay('stage', opens))
  const stage = planned('stage', plannedDay('floors', share))
  const easier = easierStage(stage, along(HARDNESS.stages, HARDNESS.share, stage))
  const first = opens < FIRST.lateFrom ? FIRST.early : FIRST.late
  return Math.max(easier, easierStage(opens, Math.min(1, first + (1 - first) * since)))
}

/** The first award of a floor: a share of all income until the next floor is won. */
export const floorAward = (thing: number, floor: number, floors: number, part: number): ItemPair => [
  thing,
  priceOf(thing, { ladder: 'floors', from: (floor - 1) / floors, to: floor / floors, part }),
]
/** awards rise with the floors, even where the income of a thing falls */
const MORE = 0.3
/** The award of a sweep, or of an hour: the income of this many days at that floor. */
export const floorIncome = (thing: number, floor: number, floors: number, days: number): ItemPair => [
  thing,
  Math.round((1 + (MORE * floor) / floors) * mostComesIn(thing, plannedDay('floors', floor / floors), days)),
]
