import type { ModuleRecord } from '../../../app/BaseModuleData'
import type { CfgTable } from '../../../app/cfg/CfgTable'
import type { ItemPair } from '../../../app/cfg/rows'
import { KnownSet } from '../../../app/reads'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { DrawModel } from '../DrawModel'
import { type TargetRow, TargetState } from '../tables'

export const YunYing40Val = {
  Keys: { now_lun: 10_001, wish: 10_002, phase: 10_003 },
  _default: {},
  Red: { item1: 1, item10: 2, target: 3, line: 4 },
} as const
const { Keys, Red } = YunYing40Val

/** seconds after which a full line is told */
const SETTLES = 0.5
export const CELLS = 25
/** from here on: whether a line's reward, or a target's, was claimed */
export const LinePlace = { line: 1000, target: 2000 } as const

export interface LineRow {
  readonly id: number
  readonly cid: number
  /** its cells */
  readonly ligature: readonly number[]
  readonly reward: readonly ItemPair[]
}

/** So many lines; the last one has no reward of its own but the wish, one of `optional`. */
export interface LineTargetRow extends TargetRow {
  readonly cid: number
  readonly optional?: readonly ItemPair[]
}

/** A board of cells: draws light them, full lines bring rewards, and a full board makes room for the next one. */
export class YunYing40Model extends DrawModel {
  /** lines that are full: they stay so until the next board */
  private readonly linghtMap = new KnownSet<number>()

  /** Another board: nothing of the old one is left. */
  override setDatas(record: ModuleRecord, notify = true, mode = 1): void {
    const next = record[Keys.now_lun]
    if (next !== undefined && next !== this.nowLun) {
      this.linghtMap.clear()
      this.clearData()
    }
    super.setDatas(record, notify, mode)
  }

  override onSetMetaDatas(): void {
    zq.timer.scheduleOnce(() => {
      this.checkLightLine()
    }, SETTLES)
  }

  // ---------------------------------------------------------------- tables

  override get getKeyByDay(): number | undefined {
    return models.YunModel.getKeyByFly({ actId: this.type, day: this.get(Keys.phase) || undefined })
  }

  get ligature(): string {
    return `Ligature${this.getKeyByDay}`
  }

  get Achieve(): string {
    return `Achieve${this.getKeyByDay}`
  }

  /** None once the event is over, and nobody knows its phase any more. */
  private rowsOf<Row>(name: string): readonly Row[] {
    if (this.getKeyByDay === undefined) {
      return []
    }
    return (this.getCfg()?.get(name)?.get(this.getCycle) as CfgTable<Row> | undefined)?.values ?? []
  }

  get lines(): readonly LineRow[] {
    return this.rowsOf(this.ligature)
  }

  get targets(): readonly LineTargetRow[] {
    return this.rowsOf(this.Achieve)
  }

  // ---------------------------------------------------------------- the board

  get wish(): number | undefined {
    return this.get(Keys.wish) || undefined
  }

  /** What can be wished for. */
  get wishes(): readonly ItemPair[] {
    return this.targets.at(-1)?.optional ?? []
  }

  get nowLun(): number | undefined {
    return this.get(Keys.now_lun)
  }

  checkReawarlineById(cid: number): number {
    return this.get(LinePlace.line + cid) ?? 0
  }

  checkTargetById(cid: number): number {
    return this.get(LinePlace.target + cid) ?? 0
  }

  isLighted(cid: number): boolean {
    return this.linghtMap.has(cid)
  }

  get lightLineCnt(): number {
    return this.linghtMap.size
  }

  get isEnd(): boolean {
    return this.lines.length === this.lightLineCnt
  }

  checkCanLine(cid: number): boolean {
    return this.isLighted(cid) && !this.checkReawarlineById(cid)
  }

  getTargetState({ cid, schedule }: LineTargetRow): TargetState {
    if (this.checkTargetById(cid) === 1) {
      return TargetState.claimed
    }
    return schedule <= this.lightLineCnt ? TargetState.due : TargetState.open
  }

  /** Tells of every line that has become full. */
  checkLightLine(): void {
    for (const row of this.lines) {
      if (!this.isLighted(row.cid) && row.ligature.every((cell) => this.get(cell))) {
        this.linghtMap.add(row.cid)
        zq.gms.dispatchEvent('Yunying40Eff', { id: this.type, row })
      }
    }
  }

  // ---------------------------------------------------------------- badges

  protected override checkRed(): void {
    this.showDrawReds(Red.item1, Red.item10)
    this.checkTargetRed()
  }

  checkTargetRed(): boolean {
    const isDue = this.targets.some((row) => this.getTargetState(row) === TargetState.due)
    this.showRed(Red.target, isDue)
    return isDue
  }
}
