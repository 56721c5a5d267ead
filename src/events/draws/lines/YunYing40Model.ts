import type { ModuleRecord } from '../../../app/BaseModuleData'
import type { CfgTable } from '../../../app/cfg/CfgTable'
import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { KnownSet } from '../../../app/reads'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { DrawModel } from '../DrawModel'
import type { TargetRow } from '../tables'

export const YunYing40Val = {
  Keys: { now_lun: 10_001, wish: 10_002, phase: 10_003 },
  _default: {},
  Red: { item1: 1, item10: 2, target: 3, line: 4 },
} as const
const { Keys, Red } = YunYing40Val

/** seconds before a full line is announced */
const SETTLES = 0.5
export const CELLS = 25
/** bases for the claimed rewards of lines, and of targets */
export const LinePlace = { line: 1000, target: 2000 } as const

export interface LineRow {
  readonly id: number
  readonly cid: number
  /** cells of the line */
  readonly ligature: readonly number[]
  readonly reward: readonly ItemPair[]
}

/**
 * An award for a number of lines. The last one has no reward of its own, but one of `optional`, which the player wishes for.
 */
export interface LineTargetRow extends TargetRow {
  readonly cid: number
  readonly optional?: readonly ItemPair[]
}

/** Holds a board of cells. Draws light them, full lines have rewards, and a full board is replaced by a new one. */
export class YunYing40Model extends DrawModel {
  /** full lines; they stay full until the next board */
  private readonly linghtMap = new KnownSet<number>()

  /** Updates the data. For a new board the full lines are cleared. */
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

  /** Gives the rows of today's phase. */
  private rowsOf<Row>(name: string): readonly Row[] {
    return (this.tableOfDay(name)?.get(this.getCycle) as CfgTable<Row> | undefined)?.values ?? []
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

  /** The awards that the player can wish for. */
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

  getTargetState({ cid, schedule }: LineTargetRow): Claim {
    if (this.checkTargetById(cid) === 1) {
      return Claim.claimed
    }
    return schedule <= this.lightLineCnt ? Claim.ready : Claim.pending
  }

  /** Announces all lines that have become full. */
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
    const isDue = this.targets.some((row) => this.getTargetState(row) === Claim.ready)
    this.showRed(Red.target, isDue)
    return isDue
  }
}
