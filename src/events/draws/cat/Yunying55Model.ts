import type { ModuleRecord } from '../../../app/BaseModuleData'
import type { CfgTable } from '../../../app/cfg/CfgTable'
import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { zq } from '../../../app/zq'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'
import type { TargetRow } from '../tables'

export const Yunying55Val = {
  Keys: { leiji_count: 1, lastGearRate: 2, targetId: 3 },
  _default: {},
  Red: { target: 1 },
} as const
const { Keys, Red } = Yunying55Val

export interface CatConfig extends EventConfig {
  /** row of `Tips` with the text of its records */
  readonly peri_record?: number
  /** view with the ranking of the event */
  readonly skip_1?: number | string
}

/** the action that claims all targets */
export const CLAIM = 1
/** The factors are in hundredths. */
export const HUNDREDTHS = 100

/** A step: its pack, and the factor for each place of the ring, in hundredths. */
export interface RunnerRow {
  readonly id: number
  readonly charge_id: number
  readonly times: readonly number[]
  /** chances of the factors */
  readonly hatch_prob: readonly number[]
  readonly charge_award: readonly ItemPair[]
}

/** Holds packs that are bought one after the other. A draw sets the factor of each. */
export class Yunying55Model extends YunActModel {
  /** Updates the data. The event of the new step is sent before all others, so that the light starts first. */
  override setDatas(record: ModuleRecord, notify = true, mode = 1): void {
    const before = this.steps
    super.setDatas(record, notify, mode)
    if (this.steps > before) {
      zq.gms.dispatchEvent(`Yunying55Draw_${this.type}`)
    }
  }

  getCfgByTag(name: string): CfgTable | null | undefined {
    return this.getCfg()?.get(name)
  }

  get runner(): readonly RunnerRow[] {
    return (this.getCfgByTag('Runner')?.values ?? []) as readonly RunnerRow[]
  }

  get targets(): readonly TargetRow[] {
    return (this.getCfgByTag('Achieve')?.values ?? []) as readonly TargetRow[]
  }

  /** number of steps so far; each is a bought pack */
  get steps(): number {
    return this.get(Keys.leiji_count) ?? 0
  }

  /** The next pack, or the last one if all are bought. */
  get next(): RunnerRow | undefined {
    return this.runner.find(({ id }) => id === this.steps + 1) ?? this.runner.at(-1)
  }

  /** The last bought pack. */
  get bought(): RunnerRow | undefined {
    return this.runner.find(({ id }) => id === this.steps)
  }

  get isAllChargeDone(): boolean {
    return this.steps >= (this.runner.at(-1)?.id ?? 0)
  }

  get remainCnt(): number {
    return this.runner.filter(({ id }) => id > this.steps).length
  }

  // ---------------------------------------------------------------- targets

  getTargetState({ id, schedule }: TargetRow): Claim {
    if ((this.get(Keys.targetId) ?? 0) >= id) {
      return Claim.claimed
    }
    return schedule <= this.steps ? Claim.ready : Claim.pending
  }

  checkTargetGain(): boolean {
    return this.targets.some((row) => this.getTargetState(row) === Claim.ready)
  }

  checkTargetAllGain(): boolean {
    return this.targets.every((row) => this.getTargetState(row) === Claim.claimed)
  }

  /** Gives the steps for the next big target; 0 for none. */
  getNextNum(): number {
    return this.targets.find(({ show, schedule }) => show && schedule > this.steps)?.schedule ?? 0
  }

  protected override checkRed(): void {
    this.showRed(Red.target, this.checkTargetGain())
  }
}
