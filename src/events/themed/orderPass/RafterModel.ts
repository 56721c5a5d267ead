import { integerKeys, type ModuleRecord } from '../../../app/BaseModuleData'
import type { ItemPair } from '../../../app/cfg/rows'
import { RecordedClaim } from '../../../app/claims'
import { models } from '../../../app/registry'
import { EventPassModel, Line } from '../../pass/EventPassModel'
import type { EventConfig } from '../../tables'

export const RafterVal = {
  Keys: { isOrderBuy: 1000, normalOrder: 1001, advOrder: 1002, day: 1003 },
  _default: { 1000: 0, 1001: 0, 1002: 0, 1003: 0 },
  Red: { order: 1, Gain: 2 },
} as const

/** Bases of the keys for tasks. Tasks of a chain share the progress of the chain. */
export const TaskPlace = { progress: 10_000, claimed: 1_000_000 } as const
/** stands for the chains in place of a day */
export const CHAINS = 0

const { Keys, Red } = RafterVal
/** values with lower keys contain the claimed tasks, one bit for each */
const MASKS = 100
export const TASKS_A_MASK = 32

export interface RafterConfig extends EventConfig {
  /** item that raises the pass */
  readonly property: number
  /** charge of the paid line */
  readonly token: number
  /** day from which on the item is for sale */
  readonly restrict: number
  /** item that the pass shows */
  readonly show: number
  /** effect of the button that opens the pass */
  readonly entrance: number
}

export interface RafterTask {
  readonly id: number
  readonly day: number
  /** number of its chain */
  readonly quest?: number
  readonly target: number
  readonly dec: string
  readonly award: readonly ItemPair[]
  readonly link?: string
}

/** Gives each task a value of its own, since the server sends 32 of them in one number. */
function unpacked(record: ModuleRecord): ModuleRecord {
  const values: ModuleRecord = {}
  for (const key of integerKeys(record)) {
    const value = record[key] ?? 0
    if (key < 1 || key >= MASKS) {
      values[key] = value
      continue
    }
    for (let bit = 0; bit < TASKS_A_MASK; bit++) {
      values[TaskPlace.claimed + TASKS_A_MASK * (key - 1) + bit + 1] = (Number(value) >>> bit) & 1
    }
  }
  return values
}

function grouped<Key extends 'day' | 'quest'>(
  tasks: readonly RafterTask[],
  by: Key,
): ReadonlyMap<number, readonly RafterTask[]> {
  const keys = [...new Set(tasks.map((task) => task[by] ?? 0))].sort((a, b) => a - b)
  return new Map(keys.map((key) => [key, tasks.filter((task) => (task[by] ?? 0) === key)]))
}

/** Holds tasks for each day and chains of tasks. Their awards raise a pass. */
export class RafterModel extends EventPassModel {
  private byDay: ReadonlyMap<number, readonly RafterTask[]> | undefined = undefined
  private byChain: ReadonlyMap<number, readonly RafterTask[]> | undefined = undefined

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(RafterVal._default, notify)
  }

  override setDatas(record: ModuleRecord, notify?: boolean, mode?: number): void {
    super.setDatas(unpacked(record), notify, mode)
  }

  get config(): Partial<RafterConfig> {
    return this.getCfg()?.get('Config') ?? {}
  }

  get day(): number {
    return this.get(Keys.day) ?? 0
  }

  // ---------------------------------------------------------------- tasks

  get taskDayCfg(): ReadonlyMap<number, readonly RafterTask[]> {
    this.byDay ??= grouped(this.getCfg()?.get('Rafter')?.values ?? [], 'day')
    return this.byDay
  }

  get taskCfg(): ReadonlyMap<number, readonly RafterTask[]> {
    this.byChain ??= grouped(this.taskDayCfg.get(CHAINS) ?? [], 'quest')
    return this.byChain
  }

  private taskOf(id: number): RafterTask | undefined {
    return [...this.taskDayCfg.values()].flat().find((task) => task.id === id)
  }

  getTaskSchedule(id: number): number {
    const { day, quest = 0 } = this.taskOf(id) ?? { day: id }
    return this.get(TaskPlace.progress + (day === CHAINS ? quest : id)) ?? 0
  }

  getTaskState(id: number): RecordedClaim {
    if (this.get(TaskPlace.claimed + id) === 1) {
      return RecordedClaim.claimed
    }
    const { target = Number.POSITIVE_INFINITY } = this.taskOf(id) ?? {}
    return this.getTaskSchedule(id) >= target ? RecordedClaim.ready : RecordedClaim.pending
  }

  /** Lists the tasks of a day, or the next task of each chain. A completed chain shows its last task. */
  getTask(day: number): readonly RafterTask[] {
    if (day !== CHAINS) {
      return this.taskDayCfg.get(day) ?? []
    }
    return [...this.taskCfg.values()].flatMap(
      (chain) => chain.find(({ id }) => this.getTaskState(id) !== RecordedClaim.claimed) ?? chain.at(-1) ?? [],
    )
  }

  private statesOf(day: number): readonly number[] {
    return (this.taskDayCfg.get(day) ?? []).map(({ id }) => this.getTaskState(id))
  }

  getDayTaskDone(day: number): boolean {
    return this.statesOf(day).every((state) => state === RecordedClaim.claimed)
  }

  getDayTaskSchedule(day: number): RecordedClaim {
    const states = this.statesOf(day)
    return states.includes(RecordedClaim.ready)
      ? RecordedClaim.ready
      : this.getDayTaskDone(day)
        ? RecordedClaim.claimed
        : RecordedClaim.pending
  }

  checkGainById(id: number): boolean {
    return this.getTaskState(id) === RecordedClaim.ready
  }

  checkGainByDay(day: number): boolean {
    return day <= this.day && this.getTask(day).some(({ id }) => this.checkGainById(id))
  }

  protected override checkRed(): void {
    this.showRed(Red.order, this.checkOrder())
    this.showRed(
      Red.Gain,
      [...this.taskDayCfg.keys()].some((day) => this.checkGainByDay(day)),
    )
  }

  // ---------------------------------------------------------------- the pass

  get chargeId(): number {
    return this.config.token ?? 0
  }

  get isOrderBuy(): boolean {
    return this.get(Keys.isOrderBuy) === 1
  }

  get points(): number {
    return models.BagModel.getItemCount(this.config.property ?? 0)
  }

  /** Tells whether a level is claimed. The stored value is the last claimed level plus one. */
  protected isClaimed(level: number, line: number): boolean {
    return (this.get(line === Line.free ? Keys.normalOrder : Keys.advOrder) ?? 0) > level
  }

  /** Progress of the pass to the next level. */
  get progress(): { readonly level: number; readonly have: number; readonly span: number; readonly isTop: boolean } {
    const { orderLv: level, points, rows } = this
    const costOf = (id: number) => rows.find((row) => row.id === id)?.exp ?? 0
    const next = Math.min(level + 1, rows.at(-1)?.id ?? level)
    const have = Math.max(0, points - costOf(level))
    return { level, have, span: Math.max(costOf(next) - costOf(level), have), isTop: level >= next }
  }
}
