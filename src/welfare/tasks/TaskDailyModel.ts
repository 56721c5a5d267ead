import type { Message } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import { KnownMap } from '../../app/reads'
import { zq } from '../../app/zq'
import type { TaskRow } from '../tables'

/** The two tracks on which tasks give points. */
export const TaskEnum = { DayActive: 1, WeekActive: 2 } as const
/** Kinds of rows. Tasks of the week have the number of their track, 2. */
export const TaskTypeEnum = { TaskDaily: 1, TaskAchievement: 3 } as const

export const TaskDailyVal = { Red: { daily: 700901, week: 700903 } } as const

export type TaskRecord = Message<'Res_Task'>

interface TrackTables {
  readonly chests: 'day_active' | 'week_active'
  readonly tasks: 'Daily' | 'Week'
}
const TABLES: { readonly [track: number]: TrackTables } = {
  [TaskEnum.DayActive]: { chests: 'day_active', tasks: 'Daily' },
  [TaskEnum.WeekActive]: { chests: 'week_active', tasks: 'Week' },
}

/** A chest for points, and its state. */
export interface Chest {
  readonly active: string
  readonly isReward: boolean
  readonly isCanReaward: boolean
}

/** The tasks of the day and of the week, and the player's points for them. */
export class TaskDailyModel extends BaseModel {
  declare static readonly ins: TaskDailyModel

  private readonly records: { readonly [track: number]: Map<number, TaskRecord> } = {
    [TaskEnum.DayActive]: new KnownMap(),
    [TaskEnum.WeekActive]: new KnownMap(),
  }

  /** Replaces all values, because the server always sends all of them. */
  override setDatas(record: { [key: number]: number | string }, notify?: boolean, mode?: number): void {
    this.clearData()
    super.setDatas(record, notify, mode)
  }

  setTaskData(record: TaskRecord): void {
    const track = record.type === TaskEnum.DayActive ? TaskEnum.DayActive : TaskEnum.WeekActive
    this.getMapByType(track).set(record.id, record)
  }

  getMapByType(track: number): Map<number, TaskRecord> {
    return this.records[track === TaskEnum.DayActive ? track : TaskEnum.WeekActive] as Map<number, TaskRecord>
  }

  getDataByTypeAndKey(track: number, id: number): TaskRecord | undefined {
    return this.getMapByType(track).get(id)
  }

  getPoints(track: number): number {
    return this.get(track + 1) ?? 0
  }

  chestsOf(track: number): Chest[] {
    const claimed = String(this.get<string>(10 * track) ?? '').split('|')
    const points = this.getPoints(track)
    return Object.keys(zq.cfg.get('DailyTask').get('Config')[tablesOf(track).chests]).map((active) => {
      const isReward = claimed.includes(active)
      return { active, isReward, isCanReaward: !isReward && points / Number(active) >= 1 }
    })
  }

  isClaimable(track: number, { id, target }: TaskRow): boolean {
    const { value = 0, done = 0 } = this.getDataByTypeAndKey(track, id) ?? {}
    return !done && Number(value) >= target
  }

  /** Whether the player can claim the points of a task, or open a chest. */
  private isDue(track: number): boolean {
    const rows = zq.cfg.get('DailyTask').get(tablesOf(track).tasks).values
    return rows.some((row) => this.isClaimable(track, row)) || this.chestsOf(track).some((chest) => chest.isCanReaward)
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(TaskDailyVal.Red.daily, this.getRedDaily ? 1 : 0)
    zq.rd.setRdTimes(TaskDailyVal.Red.week, this.getRedWeek ? 1 : 0)
  }

  get getRedDaily(): boolean {
    return this.isDue(TaskEnum.DayActive)
  }

  get getRedWeek(): boolean {
    return this.isDue(TaskEnum.WeekActive)
  }
}

const tablesOf = (track: number): TrackTables => TABLES[track] as TrackTables
