/*
 * Fills a window with the tasks of the NewPeaks table and the player's progress, and lets a row
 * claim its award or lead back to the bets.
 */
import { RecordedClaim } from '../../app/claims'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp } from '../../ui'
import { type TaskLine, TaskLineItem } from '../TaskLineItem'
import { TopDuelModel } from './TopDuelModel'
import type { NewPeaksTask } from './tables'

const ORDER = [RecordedClaim.ready, RecordedClaim.pending, RecordedClaim.claimed] as const

/** Lists the awards for a number of guesses. */
export class TopDuelPredictTaskWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepDrawn(this.drawTasks)
  }

  /** Claimable tasks come first. */
  private drawTasks(): void {
    const tasks = zq.cfg.get('NewPeaks').get('Task').values
    // One pass per state keeps the table's order among tasks of the same state. A task whose state
    // isn't in ORDER would not be listed.
    const sorted = ORDER.flatMap((state) => tasks.filter(({ id }) => TopDuelModel.ins.checkTaskDoneById(id) === state))
    this.updateXList('listView', sorted)
  }
}

export class TopDuelTaskItem extends TaskLineItem<NewPeaksTask> {
  protected get task(): TaskLine {
    const { taskMap } = TopDuelModel.ins
    // A task without an entry in the map counts as 0 done and unclaimed.
    const { value: done = 0, is_claimed: isClaimed = false } = taskMap.get(this.data.id) ?? {}
    return { ...this.data, done, isClaimed }
  }

  protected goThere(): void {
    // TopDuelPredictPanel answers this event by pointing at the bets of both sides.
    zq.gms.dispatchEvent('TopDuelGotoGuess')
    zq.module.remove(UIID.TopDuelPredictTaskWin)
  }

  protected claim(): void {
    zq.proxy.topDuel.reqTaskAward(this.data.id)
  }
}

register('TopDuelTaskItem', TopDuelTaskItem)
