import type { SystemOpenRow } from '../cfg/rows'
import { ALL_EVENTS } from '../homeEntries'

/**
 * Where the module of foretold things holds more than claimed gifts: by row the days until it comes, and by the id of an
 * icon or system that the player keeps what he had before its day was put off.
 */
export const Foretold = { days: 10_000, kept: 100_000_000 } as const

/** Whether somebody at this stage has passed the one behind which it opens; a developer's visit waits for no days. */
export const isBehind = (row: SystemOpenRow, stage: number, isVisit: boolean): boolean =>
  stage > ((isVisit ? row.visit_explore : undefined) ?? row.open_explore ?? 0)

/** The same for icons and for what is drawn. */
export const isPast = (after: number | undefined, stage: number, isVisit: boolean): boolean =>
  !after || stage > (isVisit ? Math.min(after, ALL_EVENTS) : after)
