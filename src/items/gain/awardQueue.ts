import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'
import type { Award } from './award'

const PAUSE_SECONDS = 0.1

/** came while another award, or a fight, had the screen */
const waiting: Award[] = []

const isTaken = (): boolean => zq.module.has(UIID.CommonGainWin) || zq.layerMgr.topPage === uiidOf('FightSence')

/** One whose window never appears lets the next one go on. */
const open = (award: Award): void =>
  void zq.module.open(UIID.CommonGainWin, award, { onRemoved: (node) => node ?? onClosed() })

/** Shows an award in the common window, one after the other. */
export function showAward(award: Award): void {
  if (waiting.length === 0 && !isTaken()) {
    open(award)
    return
  }
  if (waiting.length === 0) {
    zq.gms.on('GlobalCloseUI', onClosed, waiting)
  }
  waiting.push(award)
}

function onClosed(): void {
  zq.timer.scheduleOnce(showNext, PAUSE_SECONDS)
}

function showNext(): void {
  if (waiting.length === 0 || isTaken()) {
    return
  }
  open(waiting.shift() as Award)
  if (waiting.length === 0) {
    zq.gms.off('GlobalCloseUI', onClosed, waiting)
  }
}
