import type { ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'

/** Gives the stage that opens a view or function. */
export const lockedAt = (view: ViewName): number =>
  zq.cfg
    .get('Systemopen')
    .get('SystemOpen')
    .get(String(uiidOf(view)))?.open_explore ?? 0
