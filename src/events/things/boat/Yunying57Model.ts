import type { ItemPair } from '../../../app/cfg/rows'
import { RecordedClaim } from '../../../app/claims'
import { models } from '../../../app/registry'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

export const Yunying57Val = {
  Keys: { costNum: 10001, rewardId: 10002 },
  _default: {},
  Red: { gain: 1, taskGain: 2, hit: 3 },
} as const
const { Keys, Red } = Yunying57Val

/** An award for an amount that the player has spent on the boat. */
export interface ReachRow {
  readonly id: number
  readonly schedule: number
  readonly [things: `reward${number}` | `show${number}`]: readonly ItemPair[] | undefined
}

/** A task of the whole server: an item that players own, and the award for all players for each further number of owners. */
export type ServerTask = readonly [shown: readonly [code: number, step: number], award: ItemPair]

export interface BoatConfig extends EventConfig {
  /** item that players spend */
  readonly prop: number
  readonly quest: { readonly [task: number]: ServerTask }
  readonly dec: { readonly [task: number]: string }
  /** position of a task's item */
  readonly position_show: { readonly [task: number]: readonly [x: number, y: number, scale: number] }
}

/** the key of a task holds the owners that are already paid; the key plus this base holds the number of all owners */
const OWNERS = 100
export const ownersKey = (task: number): number => OWNERS + task

/** Gives the number of complete steps that aren't paid yet. */
export const stepsOf = (owners: number, paid: number, step: number): number =>
  Math.max(0, Math.floor((owners - paid) / step))

/** Gives the number of items that still move the boat; at its last award it has arrived. */
export const leftToGo = (reach: readonly ReachRow[], spent: number): number =>
  Math.max(0, (reach.at(-1)?.schedule ?? Number.POSITIVE_INFINITY) - spent)

/** Holds a boat, which moves by the items that players spend on it. */
export class Yunying57Model extends YunActModel {
  get config(): BoatConfig {
    return this.getCfg()?.get('Config')
  }

  get reach(): readonly ReachRow[] {
    return this.getCfg()?.get('Reach')?.values ?? []
  }

  /** number of items that the player has spent */
  get spent(): number {
    return this.get(Keys.costNum) ?? 0
  }

  get hasArrived(): boolean {
    return leftToGo(this.reach, this.spent) === 0
  }

  /** number of items that the player can spend with a use */
  get spendable(): number {
    return Math.min(Math.max(0, models.BagModel.getPropsCount(this.config?.prop)), leftToGo(this.reach, this.spent))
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

  getTaskState(id: number): RecordedClaim {
    const [spent, claimed] = [this.get(Keys.costNum), this.get(Keys.rewardId)]
    if ((claimed ?? 0) >= id) {
      return RecordedClaim.claimed
    }
    const row = this.getCfg()?.get('Reach')?.get(id) as ReachRow | null | undefined
    return spent !== undefined && row && spent >= row.schedule ? RecordedClaim.ready : RecordedClaim.pending
  }

  ownersOf(task: number): number {
    return this.get(ownersKey(task)) ?? 0
  }

  /** Gives the award that a task has for the player now. */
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
    [Red.gain]: () => this.reach.some(({ id }) => this.getTaskState(id) === RecordedClaim.ready),
    [Red.taskGain]: () => this.tasks.some((task) => this.getServerTaskState(task) > 0),
    [Red.hit]: () => this.spendable > 0,
  }

  protected override checkRed(): void {
    for (const red of Object.values(Red)) {
      this.showRed(red, this.isLit[red]?.() ?? false)
    }
  }
}
