import type { SystemOpenRow } from '../cfg/rows'

/** Whether somebody at this stage has passed the one behind which it opens; `came`: see `ExploreVal`. */
export const isBehind = (row: SystemOpenRow, stage: number, came: number): boolean =>
  stage > (row.open_explore ?? 0) || Math.min(came, stage) > (row.found_behind ?? Number.POSITIVE_INFINITY)
