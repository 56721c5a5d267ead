import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { type PassTerm, termOf } from '../../app/items/passes'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { endOf, PassKeys, TIMED_LADDERS, type TimedLadder } from './ladders'
import { TrackModel } from './TrackModel'
import type { LevelRow } from './tables'

const { startTime, exp, isBuy } = PassKeys
const DEFAULTS = { [startTime]: 0, [exp]: 0, [isBuy]: 0 }

type Values = { readonly [key: number]: number | string }

/** Holds a pass for a limited time. Progress and purchase end with it. */
export abstract class TimedPassModel extends TrackModel {
  abstract override readonly ladder: TimedLadder
  /** badge of the pass */
  abstract readonly red: number

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(DEFAULTS, notify)
  }

  getConfig() {
    return zq.cfg.get('Privilege')?.get(this.ladder.sheet) ?? null
  }

  override levelsOf(): readonly LevelRow[] {
    return this.getConfig()?.values ?? []
  }

  /** Seconds left. */
  getPrivilegeOpen(): number {
    const start = this.read(startTime)
    const end = start && endOf(this.ladder, zq.cfg.get('Privilege')?.get('Config') ?? {}, start)
    return Math.max(0, end - zq.timer.getServerTime())
  }

  get term(): PassTerm {
    return termOf(this.levelsOf(), this.progress, () => this.getPrivilegeOpen())
  }

  override isOpen(): boolean {
    return this.getPrivilegeOpen() > 0
  }

  /** Stores the record. If the record has only a new start, a new round has begun, and the old progress is deleted. */
  override onSetMetaDatas(keys: readonly number[], record: Values): void {
    const told = Object.keys(record).map(Number)
    if (told.length === 1 && told[0] === startTime) {
      this.clearData()
      this.setDatas({ ...DEFAULTS, ...record }, false)
    }
    super.onSetMetaDatas(keys, record)
  }

  protected override checkRed(): void {
    zq.rd.setRdTimes(this.red, Number(this.isOpen() && this.hasDue(this.levelsOf(), this.progress)))
  }
}

/** Points of daily and weekly tasks. */
export class Privilege3Model extends TimedPassModel {
  declare static readonly ins: Privilege3Model

  readonly ladder = TIMED_LADDERS.points
  readonly red = 70200403

  get progress(): number {
    return this.read(exp)
  }
}

/** Holds a pass whose progress is the count of an item in the bag. The pass itself brings some of these items. */
export abstract class CountedPassModel extends TimedPassModel {
  abstract readonly property: number | undefined

  getExpCost(): readonly ItemPair[] {
    return CfgUtils.getRechageCfg(this.getPass() ?? 0)?.props ?? []
  }

  getExpNum(): number {
    return this.property ? models.BagModel.getItemCount(this.property) : 0
  }

  get progress(): number {
    return this.getExpNum()
  }

  protected override get ofPass(): readonly ItemPair[] {
    return this.isBought() ? [] : this.getExpCost()
  }
}

/** Holds the pass for fights against other players. */
export class Privilege4Model extends CountedPassModel {
  declare static readonly ins: Privilege4Model

  readonly ladder = TIMED_LADDERS.battle
  readonly red = 70200404

  get property(): number | undefined {
    return this.getExpCost()[0]?.[0]
  }

  protected override get progressWithPass(): number {
    return this.progress + (this.ofPass[0]?.[1] ?? 0)
  }
}

/** Holds the pass for fights against great demons. Its levels are for sale on its last day. */
export class Privilege8Model extends CountedPassModel {
  declare static readonly ins: Privilege8Model

  readonly ladder = TIMED_LADDERS.boss
  readonly red = 70200407

  get property(): number | undefined {
    return this.getConfigByKey('boss_property')
  }
}
