/*
 * Lists the event's tasks with progress and awards, and redraws them through drawTasks. Each entry
 * hands its item the row, the model and a way to close the window, so the item can claim an award
 * or jump elsewhere by itself.
 */
import { FinishedTask } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ClaimButton, claimOf, XListItem } from '../../ui'
import type { FishingModel } from './FishingModel'
import { FishingPanel } from './FishingPanel'
import type { FishTaskRow } from './tables'

const WIDEST = 400

interface TaskEntry {
  readonly row: FishTaskRow
  readonly model: FishingModel
  readonly close: () => void
}

/**
 * Sort rank: claimable 0, unfinished 1, claimed 2.
 */
const rankOf = (state: number): number => (state === FinishedTask.ready ? 0 : state === FinishedTask.claimed ? 2 : 1)

/** Lists the tasks of the contest, the claimable ones first. */
export class FishingTaskView extends FishingPanel {
  override initShow(): void {
    this.keepDrawn(this.drawTasks)
  }

  private drawTasks(): void {
    const model = this.actModel
    const rank = ({ id }: FishTaskRow) => rankOf(model.getTaskState(id))
    // Copied first, because sort would otherwise reorder the model's own list. Equal ranks are
    // ordered by id.
    const rows = [...model.tasks].sort((a, b) => rank(a) - rank(b) || a.id - b.id)
    const close = () => this.closeWin()
    this.updateXList(
      'listView',
      rows.map((row): TaskEntry => ({ row, model, close })),
    )
  }
}

export class FishingTaskItem extends XListItem<TaskEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { row, model } = this.data
    const state = model.getTaskState(row.id)
    const award = GameUtils.createProps(row[`award_${model.scope}`] ?? [])
    this.updateXList('XList', award).setScrollMaxSize(WIDEST)
    this.get('btnGet', ClaimButton, { state: claimOf(state === FinishedTask.ready, state === FinishedTask.claimed) })
    // The state doubles as the progress count. With a target of 5, state 3 shows 3/5, and a
    // negative state, which is no count, shows 5/5.
    this.updateLabel('labelDec', `${row.dec}（${state < 0 ? row.target : state}/${row.target}）`)
  }

  /**
   * Reads the state again at the tap, as it may have changed since the item was drawn.
   */
  private onTap(): void {
    const { row, model, close } = this.data
    const state = model.getTaskState(row.id)
    if (state === FinishedTask.claimed) {
      zq.module.toast('jindan.rewarded', true)
    } else if (state === FinishedTask.ready) {
      model.reqTask(row.id)
    } else if (row.link) {
      GameUtils.jump(row.link)
      close()
    } else {
      zq.module.toast('task.wdc', true)
    }
  }
}

register('FishingTaskItem', FishingTaskItem)
