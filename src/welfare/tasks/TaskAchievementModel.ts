import { BaseModel } from '../../app/BaseModel'
import { KnownMap } from '../../app/reads'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ZqNative } from '../../net/host/ZqNative'
import type { AchievementRow } from '../tables'
import { TaskDailyModel } from './TaskDailyModel'

export const TaskAchievementVal = { Red: { achievement: 700902 } } as const

/** Whether the progress is enough for a stage. If a lower value is better, 0 means that the player hasn't begun. */
export function isReached({ reverse, target }: AchievementRow, progress: number): boolean {
  return reverse ? progress !== 0 && progress <= target : progress >= target
}

export const isHiddenHere = ({ isopen_oversea }: { isopen_oversea?: number }): boolean =>
  ZqNative.isOversea() && Boolean(isopen_oversea)

/** Whether the player sees a stage: some wait for the idle battle. */
export const isListed = (stage: AchievementRow): boolean =>
  !isHiddenHere(stage) && (stage.open_explore ?? 0) <= models.ExploreModel.passed

/** The progress of achievements, and the number of claimed stages of each. */
export class TaskAchievementModel extends BaseModel {
  declare static readonly ins: TaskAchievementModel

  private readonly claimed = new KnownMap<number, number>()

  /** Replaces all values, because the server always sends all of them. */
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

  /** Returns the next stage to claim; undefined when all were claimed. */
  currentStage(id: number): AchievementRow | undefined {
    return (
      zq.cfg
        .get('DailyTask')
        .get('Achievement')
        .get(id)
        ?.get(this.getTaskAwardState(id) + 1) ?? undefined
    )
  }

  /** Whether the next stage of an achievement can be claimed. */
  private isReady(id: number): boolean {
    const stage = this.currentStage(id)
    return stage !== undefined && isListed(stage) && isReached(stage, this.get(id) ?? 0)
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
