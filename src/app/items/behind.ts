import type { SystemOpenRow } from '../cfg/rows'

/** Whether somebody at this stage has passed the one behind which it opens; a developer's visit waits for no days. */
export const isBehind = (row: SystemOpenRow, stage: number, isVisit: boolean): boolean =>
  stage > ((isVisit ? row.visit_explore : undefined) ?? row.open_explore ?? 0)
