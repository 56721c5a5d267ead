/*
 * Lists an arena's tasks and lets the player claim their awards. The window's kind selects the
 * tasks and the time left, and each row receives the kind along with its task. The row builds its
 * task line from the table row and the progress in ArenaModel, and sends claims through
 * ArenaProxy.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp } from '../../ui'
import { type TaskLine, TaskLineItem } from '../TaskLineItem'
import { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'
import type { ArenaTaskRow } from './tables'

interface TaskData {
  readonly row: ArenaTaskRow
  readonly type: AreanType
}

/** Lists the season's tasks with their awards. */
export class ArenaTaskWin extends BaseWinComp<undefined> {
  protected readonly kind: AreanType = AreanType.arena

  override initView(): void {
    this.keepDrawn(this.drawTasks)
    this.tellTimeLeft('labTime', () => ArenaModel.ins.getLeftTime(this.kind), { words: 'copy.sjdjs' })
  }

  /** Claimed tasks come last. */
  private drawTasks(): void {
    const { kind: type } = this
    const isClaimed = (row: ArenaTaskRow) => ArenaModel.ins.isClaimed(row, type)
    const rows = ArenaModel.ins.getTasks(type)
    // Both filters keep the order of getTasks, so tasks 1, 2, 3 with 1 claimed are listed as 2, 3,
    // 1.
    const entries = [...rows.filter((row) => !isClaimed(row)), ...rows.filter(isClaimed)]
    this.updateXList(
      'listView',
      entries.map((row): TaskData => ({ row, type })),
    )
  }
}

/** The tasks of the arena of several servers. */
export class MagicartsTaskWin extends ArenaTaskWin {
  /**
   * Replacing the kind is enough, as the inherited methods read it when they run.
   */
  protected override readonly kind = AreanType.arena_cross
}

/** A task of either arena. */
export class ArenaTaskItem extends TaskLineItem<TaskData> {
  protected get task(): TaskLine {
    const { row, type } = this.data
    const model = ArenaModel.ins
    const [done, award] = [model.progressOf(row, type), model.taskAward(row, type)]
    // The row is spread first so that the computed values win over fields of the same name.
    return { ...row, done, award, isClaimed: model.isClaimed(row, type) }
  }

  protected goThere(): void {
    // Closes the task window of the row's own arena.
    zq.module.remove(UIID[this.data.type === AreanType.arena ? 'ArenaTaskWin' : 'MagicartsTaskWin'])
  }

  protected claim(): void {
    const { row, type } = this.data
    const { arena } = zq.proxy
    // The ids of the tasks don't tell the arena, so the type picks the request.
    type === AreanType.arena ? arena.reqArenaTargetAward(row.id) : arena.reqCrossArenaTargetAward(row.id)
  }
}

register('ArenaTaskItem', ArenaTaskItem)
