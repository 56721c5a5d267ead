import { UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'

/** draws of the week fly in before their awards are shown */
export const DRAW_SECONDS = 0.1

/** Opens a window with results, or waits until the same window of an earlier answer has closed, so that none is missed. */
export function openInTurn(view: ViewName, data: object): void {
  if (zq.module.has(UIID[view])) {
    zq.gms.once('GlobalCloseUI', () => zq.timer.scheduleOnce(() => openInTurn(view, data), DRAW_SECONDS))
  } else {
    zq.module.open(UIID[view], data)
  }
}
