import { BaseModel } from '../../app/BaseModel'
import { KnownMap } from '../../app/reads'
import { zq } from '../../app/zq'
import type { AchievementRow } from '../tables'
import { TaskDailyModel } from './TaskDailyModel'

export const TaskAchievementVal = { Red: { achievement: 700902 } } as const

/** Whether the progress is enough for a stage. Of the lower-is-better kind 0 means that nothing was done yet. */
export function isReached({ reverse, target }: AchievementRow, progress: number): boolean {
  return reverse ? progress !== 0 && progress <= target : progress >= target
}

/** Progress of achievements, and how many stages of each were claimed. */
export class TaskAchievementModel extends BaseModel {
  declare static readonly ins: TaskAchievementModel

  private readonly claimed = new KnownMap<number, number>()

  /** The server always tells all of it. */
  override setDatas(record: { [key: number]: number | string }, notify?: boolean, mode?: number): void {
    this.clearData()
    super.setDatas(record, notify, mode)
  }

  setTaskData(id: number, value: number): void {
    this.setData(id, value)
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

  /** The next stage of an achievement is reached. */
  private isReady(id: number): boolean {
    const stage = this.currentStage(id)
    return stage !== undefined && isReached(stage, this.get(id) ?? 0)
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(TaskAchievementVal.Red.achievement, this.getRedFlag ? 1 : 0)
  }

  get getRedFlag(): boolean {
    return zq.cfg
      .get('DailyTask')
      .get('Achievement')
      .keys.some((id) => this.isReady(Number(id)))
  }

  /** @public */
  getRedByIdx(tab: number): boolean {
    const { getRedDaily, getRedWeek } = TaskDailyModel.ins
    return [getRedDaily, getRedWeek, this.getRedFlag][tab] ?? false
  }
}
