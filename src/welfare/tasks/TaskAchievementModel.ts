import { BaseModel } from '../../app/BaseModel'
import { zq } from '../../app/zq'
import type { AchievementRow } from '../tables'
import { TaskDailyModel } from './TaskDailyModel'

export const TaskAchievementVal = { Red: { achievement: 700902 } } as const
const EXPLORE_DATA = 'DidSetModelData_1'

/** Whether the progress is enough for a stage. Of the lower-is-better kind 0 means that nothing was done yet. */
export function isReached({ reverse, target }: AchievementRow, progress: number): boolean {
  return reverse ? progress !== 0 && progress <= target : progress >= target
}

/** Progress of achievements, and how many stages of each were claimed. */
export class TaskAchievementModel extends BaseModel {
  declare static readonly ins: TaskAchievementModel

  private readonly claimed = new Map<number, number>()
  /** achievements whose next stage is reached */
  private readonly ready = new Set<number>()

  override setModuleDefaultDatas(): void {
    if (!zq.gms.has(EXPLORE_DATA, this.checkRed, this)) {
      zq.gms.on(EXPLORE_DATA, this.checkRed, this)
    }
  }

  /** The server always tells all of it. */
  override setDatas(record: { [key: number]: number | string }, notify?: boolean, mode?: number): void {
    this.clearData()
    super.setDatas(record, notify, mode)
    this.checkRed()
  }

  setTaskData(id: number, value: number): void {
    this.setData(id, value)
    this.check(id)
    this.updateRed(TaskAchievementVal.Red.achievement)
    zq.gms.dispatchEvent('UpdateTaskAchievement')
  }

  setTaskAwardState(id: number, count: number): void {
    this.claimed.set(id, count)
  }

  getTaskAwardState(id: number): number {
    return this.claimed.get(id) ?? 0
  }

  /** The stage that comes next; undefined when all were claimed. */
  currentStage(id: number): AchievementRow | undefined {
    return (
      zq.cfg
        .get('DailyTask')
        .get('Achievement')
        .get(id)
        ?.get(this.getTaskAwardState(id) + 1) ?? undefined
    )
  }

  override checkRed(): void {
    this.ready.clear()
    for (const id of zq.cfg.get('DailyTask').get('Achievement').keys) {
      this.check(Number(id))
    }
    this.updateRed(TaskAchievementVal.Red.achievement)
  }

  private check(id: number): void {
    const stage = this.currentStage(id)
    if (stage && isReached(stage, this.get(id) ?? 0)) {
      this.ready.add(id)
    } else {
      this.ready.delete(id)
    }
  }

  updateRed(redId: number): void {
    zq.rd.setRdTimes(redId, this.getRedFlag ? 1 : 0)
  }

  get getRedFlag(): boolean {
    return this.ready.size > 0
  }

  /** @public */
  getRedByIdx(tab: number): boolean {
    const { getRedDaily, getRedWeek } = TaskDailyModel.ins
    return [getRedDaily, getRedWeek, this.getRedFlag][tab] ?? false
  }
}
