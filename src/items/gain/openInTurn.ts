import { UIID, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'

/** draws of the week fly in before their awards are shown */
export const DRAW_SECONDS = 0.1

/** Nothing is won unseen: what a second draw brings waits until the first one's window has closed. */
export function openInTurn(view: ViewName, data: object): void {
  if (zq.module.has(UIID[view])) {
    zq.gms.once('GlobalCloseUI', () => zq.timer.scheduleOnce(() => openInTurn(view, data), DRAW_SECONDS))
  } else {
    zq.module.open(UIID[view], data)
  }
}
