import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui'
import type { Award } from './award'

const PAUSE_SECONDS = 0.1
/** a view has closed, the tutorial has gone on, or waits in vain */
const MAKES_ROOM = ['GlobalCloseUI', 'GuideTrigger', 'GlobalPerSecond'] as const

/** windows that tell of awards by themselves, wherever the player is */
type AwardView = 'CommonGainWin' | 'ExpChapterSucWin'
type Shown = readonly [view: AwardView, award: Award]
const VIEWS: readonly AwardView[] = ['CommonGainWin', 'ExpChapterSucWin']

/** came while another award, a fight or the tutorial had the screen */
const waiting: Shown[] = []

const isTaken = (): boolean =>
  VIEWS.some((view) => zq.module.has(UIID[view])) ||
  zq.layerMgr.topPage === uiidOf('FightSence') ||
  zq.guide?.isLeading === true

/** One whose window never appears lets the next one go on. */
const open = ([view, award]: Shown): void =>
  void zq.module.open(UIID[view], award, { onRemoved: (node) => node ?? onClosed() })

/** Shows an award in the common window, or in its own, one after the other. */
export function showAward(award: Award, view: AwardView = 'CommonGainWin'): void {
  if (waiting.length === 0 && !isTaken()) {
    open([view, award])
    return
  }
  if (waiting.length === 0) {
    for (const event of MAKES_ROOM) {
      zq.gms.on(event, onClosed, waiting)
    }
  }
  waiting.push([view, award])
}

function onClosed(): void {
  zq.timer.scheduleOnce(showNext, PAUSE_SECONDS)
}

function showNext(): void {
  if (waiting.length === 0 || isTaken()) {
    return
  }
  open(waiting.shift() as Shown)
  if (waiting.length === 0) {
    for (const event of MAKES_ROOM) {
      zq.gms.off(event, onClosed, waiting)
    }
  }
}
