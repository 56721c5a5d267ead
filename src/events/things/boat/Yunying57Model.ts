import type { ItemPair } from '../../../app/cfg/rows'
import { models } from '../../../app/registry'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

export const Yunying57Val = {
  Keys: { costNum: 10001, rewardId: 10002 },
  _default: {},
  Red: { gain: 1, taskGain: 2, hit: 3 },
} as const
const { Keys, Red } = Yunying57Val

export const ReachState = { open: 0, claimed: 1, due: 2 } as const
export type ReachState = (typeof ReachState)[keyof typeof ReachState]

/** What the boat brings when so much was spent on it. */
export interface ReachRow {
  readonly id: number
  readonly schedule: number
  readonly [things: `reward${number}` | `show${number}`]: readonly ItemPair[] | undefined
}

/** A task of the whole server: of a thing that players own, and of what every so many of them bring everybody. */
export type ServerTask = readonly [shown: readonly [code: number, step: number], award: ItemPair]

export interface BoatConfig extends EventConfig {
  /** what is spent */
  readonly prop: number
  readonly quest: { readonly [task: number]: ServerTask }
  readonly dec: { readonly [task: number]: string }
  /** where the thing of a task stands */
  readonly position_show: { readonly [task: number]: readonly [x: number, y: number, scale: number] }
}

/** a task's key: what was turned into awards; this and the key: how many own its thing */
const OWNERS = 100
export const ownersKey = (task: number): number => OWNERS + task

/** Steps that are whole: a part of one brings nothing yet. */
export const stepsOf = (owners: number, paid: number, step: number): number =>
  Math.max(0, Math.floor((owners - paid) / step))

/** A boat that goes on by what players spend on it. */
export class Yunying57Model extends YunActModel {
  get config(): BoatConfig {
    return this.getCfg()?.get('Config')
  }

  get reach(): readonly ReachRow[] {
    return this.getCfg()?.get('Reach')?.values ?? []
  }

  /** so far */
  get spent(): number {
    return this.get(Keys.costNum) ?? 0
  }

  get tasks(): readonly number[] {
    return Object.keys(this.config?.quest ?? {}).map(Number)
  }

  private get phase(): number {
    return models.YunModel.getKeyByFly({ actId: this.type }) ?? 1
  }

  rewardOf(row: ReachRow): readonly ItemPair[] {
    return row[`reward${this.phase}`] ?? []
  }

  showOf(row: ReachRow): readonly ItemPair[] | undefined {
    return row[`show${this.phase}`]
  }

  getTaskState(id: number): ReachState {
    const [spent, claimed] = [this.get(Keys.costNum), this.get(Keys.rewardId)]
    if ((claimed ?? 0) >= id) {
      return ReachState.claimed
    }
    const row = this.getCfg()?.get('Reach')?.get(id) as ReachRow | null | undefined
    return spent !== undefined && row && spent >= row.schedule ? ReachState.due : ReachState.open
  }

  ownersOf(task: number): number {
    return this.get(ownersKey(task)) ?? 0
  }

  /** What the task brings the player now. */
  getServerTaskState(task: number): number {
    const [[, step], [, award]] = this.config.quest[task] ?? [
      [0, 1],
      [0, 0],
    ]
    return stepsOf(this.ownersOf(task), this.get(task) ?? 0, step) * award
  }

  // ---------------------------------------------------------------- badges

  override setModuleDefaultDatas(): void {}

  private readonly isLit: { readonly [red: number]: () => boolean } = {
    [Red.gain]: () => this.reach.some(({ id }) => this.getTaskState(id) === ReachState.due),
    [Red.taskGain]: () => this.tasks.some((task) => this.getServerTaskState(task) > 0),
    [Red.hit]: () => models.BagModel.getPropsCount(this.config?.prop) > 0,
  }

  protected override checkRed(): void {
    for (const red of Object.values(Red)) {
      this.showRed(red, this.isLit[red]?.() ?? false)
    }
  }
}
