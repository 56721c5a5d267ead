import { BaseModel } from '../../app/BaseModel'
import { GoalState } from '../../app/claims'
import { Known } from '../../app/reads'
import { WEEK_DAYS } from '../../app/spans'
import { zq } from '../../app/zq'
import type { GoalRow, RankingactTables } from '../tables'
import { progressKey } from './rules'

export interface GoalEntry {
  readonly cfg: GoalRow
  readonly state: GoalState
  readonly progress: number
}

/** The differences between events of a few days with goals. */
export interface GoalEvent {
  /** the event's index in `continue`, the list of durations */
  readonly place: number
  readonly quests: 'WeeksQuest' | 'NuwaQuest' | 'PanguQuest'
  /** badge of goals that can be claimed */
  readonly red: number
}

export const goalTable = <Name extends keyof RankingactTables>(name: Name) => zq.cfg.get('Rankingact').get(name)

/** Goals that open day by day. The value under a goal's id tells whether its award was claimed. */
export abstract class GoalModel extends BaseModel {
  protected abstract readonly event: GoalEvent
  private readonly info = new Known({ day: 0, endTime: 0 })

  updateInfo({ day, end_time }: { readonly day: number; readonly end_time: number }): void {
    this.info.value = { day, endTime: Number(end_time) }
  }

  getTimer(): number {
    return this.info.value.endTime - zq.timer.getServerTime()
  }

  get maxDay(): number {
    return goalTable('Config').continue?.[this.event.place] ?? WEEK_DAYS
  }

  get day(): number {
    return Math.min(this.info.value.day, this.maxDay)
  }

  getTargetState(id: number): number | undefined {
    return this.get(id)
  }

  getTargetProgress(id: number): number {
    return this.get(progressKey(id)) ?? 0
  }

  /** Returns the goals of a day, or of one of the day's tabs. */
  getWeeksQuest(day: number, tab?: number): readonly GoalRow[] {
    const rows = goalTable(this.event.quests)?.values ?? []
    return rows.filter((row) => row.day === day && (tab === undefined || row.tab === tab))
  }

  private entryOf(cfg: GoalRow): GoalEntry {
    const progress = this.getTargetProgress(cfg.id)
    const isDone = progress >= cfg.target
    const state = this.getTargetState(cfg.id) ? GoalState.claimed : isDone ? GoalState.ready : GoalState.running
    return { cfg, progress, state }
  }

  /** Returns the goals to show. Of a chain this is only the next goal, or the last one when all were claimed. */
  entriesOf(day: number, tab?: number): GoalEntry[] {
    const all = this.getWeeksQuest(day, tab).map((cfg) => this.entryOf(cfg))
    const shown = all.filter((entry) => {
      const { type = 0 } = entry.cfg
      const chain = all.filter(({ cfg }) => cfg.type === type)
      const last = [...chain].sort((a, b) => b.cfg.target - a.cfg.target)[0]
      return type === 0 || entry === (chain.find(({ state }) => state !== GoalState.claimed) ?? last)
    })
    return shown.sort((a, b) => a.state - b.state || a.cfg.id - b.cfg.id)
  }

  getWeeksRed(day: number, tab?: number): boolean {
    return day <= this.day && this.getWeeksQuest(day, tab).some((cfg) => this.entryOf(cfg).state === GoalState.ready)
  }

  getWeeksIsAllGet(day: number, tab?: number): boolean {
    return this.getWeeksQuest(day, tab).every(({ id }) => this.getTargetState(id) === 1)
  }

  protected override checkRed(): void {
    const days = Array.from({ length: this.maxDay + 1 }, (_, day) => day)
    zq.rd.setRdTimes(this.event.red, days.some((day) => this.getWeeksRed(day)) ? 1 : 0)
  }
}
