// The client's views by name, for the game tables, which need their UI ids.
import '../src/features'
import type { SystemOpenRow } from '../src/app/cfg/rows'
import { ALL_EVENTS, QUIET_STAGES } from '../src/app/homeEntries'
import { UIID, type ViewName } from '../src/app/registry'
import { uiidOf } from '../src/ui/names'
import { stageFor, stageForFeast } from './tables/home/firstWeek'

export { ALL_EVENTS, QUIET_STAGES, uiidOf }

const FIRST_EVENT = 6

/**
 * The stage behind which an event's icon appears. Icons appear one after the other on a new player's road, except for feasts
 * with a day of their own.
 */
export const inTurn = (sort: number, icon?: number): number =>
  (icon === undefined ? undefined : stageForFeast(icon)) ??
  Math.min(ALL_EVENTS, QUIET_STAGES + Math.max(0, Math.floor(sort) - FIRST_EVENT))

/** Things that a new player can do without: their badges are dark until he has passed the quiet stages. */
export const SIDE_THINGS = 'side'
/** The same for things whose badges light up often without need. */
export const LATER = 'later'

const NEVER = 9999

/**
 * A row of Systemopen/SystemOpen: a page or function opens behind a stage. Views that the client doesn't have stay closed and
 * have no badges. Views that open on a certain day are open behind this stage to developers who jump there.
 */
export function opensAfter(view: ViewName, stage: number): SystemOpenRow & { id: string } {
  const id = String(uiidOf(view))
  const later = stageFor(view)
  if (!(view in UIID)) {
    return { id, open_lv: NEVER, open_prompt: '尚未开放' }
  }
  return { id, open_explore: later ?? stage, ...(later !== undefined && { visit_explore: stage }) }
}
