import type { ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'

/** The stage after which a view or function opens. */
export const lockedAt = (view: ViewName): number =>
  zq.cfg
    .get('Systemopen')
    .get('SystemOpen')
    .get(String(uiidOf(view)))?.open_explore ?? 0
