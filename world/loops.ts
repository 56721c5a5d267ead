// When the events run that come round again and again.

import { cfg } from './config'
import { roundOf } from './eventRounds'
import type { EventRound } from './events'
import { openDaysOf } from './openings'
import type { Player } from './Player'
import { CALENDAR, LOOP_EVENTS, type LoopEventPlan, loopEvent } from './tables/loops/events'
import type { World } from './World'

/** rankings hang on these: they always run */
const ALWAYS: readonly number[] = [1, 2, 3, 13, 15, 17]
const MONTH = 30
const RICHEST = 3

export const loopTable = () => cfg.get('NewLoopEvents')

/** The round of an event that runs, or whose turn is not now. */
export const loopRound = (world: World, nid: number, event: number): EventRound =>
  roundOf(world, nid, CALENDAR[loopEvent(event)?.time ?? 'week'])

/** Nobody is asked for what can't be done yet. */
const hasContents = ({ id, quests, shop }: LoopEventPlan): boolean =>
  ALWAYS.includes(id) || !!shop || (!!quests && !!loopTable().get('Quest').get(id))

const isItsTurn = ({ turn }: LoopEventPlan, { cycle }: EventRound): boolean => turn === undefined || cycle % 2 === turn

export const runningLoops = (world: World, nid: number): LoopEventPlan[] =>
  LOOP_EVENTS.filter((event) => hasContents(event) && isItsTurn(event, loopRound(world, nid, event.id)))

/** Which of the award columns holds: servers that are older are richer. */
export const loopStage = (player: Player): number => Math.min(RICHEST, 1 + Math.floor(openDaysOf(player) / MONTH))
