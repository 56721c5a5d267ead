import type { SystemOpenRow } from '../cfg/rows'
import { ALL_EVENTS } from '../homeEntries'

/**
 * Further keys of the module of foretold gifts: by row the days until it comes, and by the id of an icon or system whether the
 * player keeps it, because he had it before its day was put off.
 */
export const Foretold = { days: 10_000, kept: 100_000_000 } as const

/** Whether a player at this stage has passed the one behind which a system opens. A developer's visit waits for no days. */
export const isBehind = (row: SystemOpenRow, stage: number, isVisit: boolean): boolean =>
  stage > ((isVisit ? row.visit_explore : undefined) ?? row.open_explore ?? 0)

/** The same for icons and pictures. */
export const isPast = (after: number | undefined, stage: number, isVisit: boolean): boolean =>
  !after || stage > (isVisit ? Math.min(after, ALL_EVENTS) : after)

/** The systems that must be open for a link of the tables: the page, and the tab that it names. */
export function placesOf(link: number | string): string[] {
  const parts = String(link).split('#')
  return parts.map((_, at) => parts.slice(0, at + 1).join('#'))
}
