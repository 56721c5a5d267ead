import { BaseModel } from '../../app/BaseModel'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import type { GoalRow, RankingactTables } from '../tables'

export const SevenGoalVal = {
  Red: { target: 70200801, targetOrder: 7020080101, targetTask: 7020080102, gift: 70200802 },
} as const
export const GoalState = { ready: 0, running: 1, claimed: 2 } as const

const RECHARGED = 1000
const MILESTONE = 2000
const PROGRESS = 10_000
const CENTS = 100
const WEEK = 7
/** local store: the last day of the event, and which days' packs were looked at */
const Seen = { day: 'SevenGoalBuyCurDay', packs: 'SevenGoalBuy' } as const

export interface GoalEntry {
  readonly cfg: GoalRow
  readonly state: number
  readonly progress: number
}

export const seenPacks = {
  isSeen: (day: number): boolean => storage.getNumber(`${Seen.packs}${day}`) === 1,
  set: (day: number, isSeen: boolean): void => storage.set(`${Seen.packs}${day}`, isSeen ? 1 : 0),
}

export const goalTable = <Name extends keyof RankingactTables>(name: Name) => zq.cfg.get('Rankingact').get(name)

/** Goals of the first seven days, the points that they bring, and what was recharged meanwhile. */
export class SevenGoalModel extends BaseModel {
  declare static readonly ins: SevenGoalModel

  private currentDay = 0
  endTime = 0

  /** A new day of the event has begun: its packs are news again. */
  updateInfo({ day, end_time }: { day: number; end_time: number }): void {
    if (storage.getNumber(Seen.day) !== day) {
      for (let one = 1; one <= day; one++) {
        seenPacks.set(one, false)
      }
      storage.set(Seen.day, day)
    }
    this.currentDay = day
    this.endTime = Number(end_time)
  }

  getTimer(): number {
    return this.endTime - zq.timer.getServerTime()
  }

  get maxDay(): number {
    return goalTable('Config').continue?.[0] ?? WEEK
  }

  get day(): number {
    return Math.min(this.currentDay, this.maxDay)
  }

  /** in yuan */
  getTotalMoney(): number {
    return Math.round((this.get(RECHARGED) ?? 0) / CENTS)
  }

  getTargetState(id: number): number | undefined {
    return this.get(id)
  }

  getTargetProgress(id: number): number {
    return this.get(id + PROGRESS) ?? 0
  }

  getTotalState(id: number): number | undefined {
    return this.get(id + RECHARGED)
  }

  /** the highest milestone of points that was claimed */
  getScoreAwardIdx(): number {
    return this.get(MILESTONE) ?? 0
  }

  getWeeksQuest(day: number): readonly GoalRow[] {
    return goalTable('WeeksQuest').values.filter((row) => row.day === day)
  }

  private entryOf(cfg: GoalRow): GoalEntry {
    const progress = this.getTargetProgress(cfg.id)
    const isDone = progress >= cfg.target
    const state = this.getTargetState(cfg.id) ? GoalState.claimed : isDone ? GoalState.ready : GoalState.running
    return { cfg, progress, state }
  }

  /** Of a chain only the goal that comes next, or its last one. */
  entriesOf(day: number): GoalEntry[] {
    const all = this.getWeeksQuest(day).map((cfg) => this.entryOf(cfg))
    const shown = all.filter((entry) => {
      const { type = 0 } = entry.cfg
      const chain = all.filter(({ cfg }) => cfg.type === type)
      const last = [...chain].sort((a, b) => b.cfg.target - a.cfg.target)[0]
      return type === 0 || entry === (chain.find(({ state }) => state !== GoalState.claimed) ?? last)
    })
    return shown.sort((a, b) => a.state - b.state || a.cfg.id - b.cfg.id)
  }

  getWeeksRed(day: number): boolean {
    return day <= this.day && this.getWeeksQuest(day).some((cfg) => this.entryOf(cfg).state === GoalState.ready)
  }

  getWeeksIsAllGet(day: number): boolean {
    return this.getWeeksQuest(day).every(({ id }) => this.getTargetState(id) === 1)
  }

  override checkRed(): void {
    const days = Array.from({ length: this.maxDay + 1 }, (_, day) => day)
    zq.rd.setRdTimes(SevenGoalVal.Red.targetTask, days.some((day) => this.getWeeksRed(day)) ? 1 : 0)
  }

  override onSetMetaDatas(): void {
    this.checkRed()
  }

  /** How full a bar is on which every threshold has an equal share. */
  getBarRateByVals(thresholds: readonly number[], value: number, base = 0): number {
    let previous = base
    let rate = 0
    for (const threshold of thresholds) {
      if (threshold > value) {
        return rate + Math.max(0, value - previous) / (threshold - previous) / thresholds.length
      }
      rate += 1 / thresholds.length
      previous = threshold
    }
    return rate
  }
}
