// The client's views: the game tables name them by their UI ids.
import '../src/features'
import type { SystemOpenRow } from '../src/app/cfg/rows'
import { UIID } from '../src/app/registry'
import { uiidOf } from '../src/ui/names'

export { QUIET_STAGES } from '../src/app/homeEntries'
export { uiidOf }

/** What a new player can do without: its badges are dark until he has passed the quiet stages. */
export const SIDE_THINGS = 'side'

const NEVER = 9999

/** A row of Systemopen/SystemOpen: a page or function opens behind a stage; what the client lacks stays shut, and no badge calls the player there. */
export function opensAfter(view: string, stage: number): SystemOpenRow & { id: string } {
  const id = String(uiidOf(view))
  return view in UIID ? { id, open_explore: stage } : { id, open_lv: NEVER, open_prompt: '尚未开放' }
}
