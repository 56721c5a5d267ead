// The times of the events that are repeated all the time.

import { cfg } from './config'
import { roundOf } from './eventRounds'
import type { EventRound } from './events'
import { openDaysOf } from './openings'
import type { Player } from './Player'
import { CALENDAR, LOOP_EVENTS, type LoopEventPlan, loopEvent } from './tables/loops/events'
import type { World } from './World'

/** events that always run, because rankings depend on them */
const ALWAYS: readonly number[] = [1, 2, 3, 13, 15, 17]
const MONTH = 30
const RICHEST = 3

export const loopTable = () => cfg.get('NewLoopEvents')

/** The present round of an event, also while another event has its turn. */
export const loopRound = (world: World, nid: number, event: number): EventRound =>
  roundOf(world, nid, CALENDAR[loopEvent(event)?.time ?? 'week'])

/** Whether the event has contents that can be played already. */
const hasContents = ({ id, quests, shop }: LoopEventPlan): boolean =>
  ALWAYS.includes(id) || !!shop || (!!quests && !!loopTable().get('Quest').get(id))

const isItsTurn = ({ turn }: LoopEventPlan, { cycle }: EventRound): boolean => turn === undefined || cycle % 2 === turn

export const runningLoops = (world: World, nid: number): LoopEventPlan[] =>
  LOOP_EVENTS.filter((event) => hasContents(event) && isItsTurn(event, loopRound(world, nid, event.id)))

/** The number of the award column: older servers have richer awards. */
export const loopStage = (player: Player): number => Math.min(RICHEST, 1 + Math.floor(openDaysOf(player) / MONTH))
