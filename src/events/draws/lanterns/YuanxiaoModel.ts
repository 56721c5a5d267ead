import type { ItemPair } from '../../../app/cfg/rows'
import { GameUtils } from '../../../app/items/GameUtils'
import { DrawModel } from '../DrawModel'
import { type DrawConfig, type TargetRow, TargetState } from '../tables'

export const YuanxiaoVal = {
  Keys: { leiji_count: 1, cur_id: 3, qz_count: 4, leiji_item_count: 5 },
  /** from here on: the chosen big award of each layer, and targets that were claimed */
  Place: { chosen: 100, claimed: 10_000 },
  _default: { 1: 0, 3: 1, 4: 0, 5: 0 },
  Red: { hasItem: 1, target: 2 },
} as const
const { Keys, Place, Red } = YuanxiaoVal
const LAYER = 1000

/** Of a layer: how often a prize was drawn. */
export const drawnKey = (layer: number, cid: number): number => LAYER * layer + cid

/** A prize of a layer, or what can be chosen as its big award, which comes first. */
export interface LanternRow {
  /** the layer */
  readonly id: number
  readonly cid: number
  readonly award: readonly number[]
  readonly award_num: readonly number[]
  readonly left_num: number
  readonly weight: number
}

export interface LanternConfig extends Omit<DrawConfig, 'prop'> {
  /** what a draw of each layer costs */
  readonly prop?: { readonly [layer: number]: ItemPair }
  readonly explain1?: string
}

/** Layers of lanterns: with the last big award of one the next one opens. */
export class YuanxiaoModel extends DrawModel {
  protected override readonly defaults = YuanxiaoVal._default

  get layers(): LanternConfig {
    return this.config as unknown as LanternConfig
  }

  /** The second contents have a "1" behind the names of their tables and texts. */
  override get getKeyByDay(): '' | '1' {
    return this.secondKey
  }

  get Dragon(): string {
    return `Dragon${this.getKeyByDay}`
  }

  get Achieve(): string {
    return `Achieve${this.getKeyByDay}`
  }

  get curId(): number {
    return this.get(Keys.cur_id) || 1
  }

  priceOf(layer: number): ItemPair {
    return this.layers.prop?.[layer] ?? [0, 1]
  }

  rowsOf(layer: number): readonly LanternRow[] {
    return this.getCfg()?.get(this.Dragon)?.get(layer)?.values ?? []
  }

  get targets(): readonly TargetRow[] {
    return this.getCfg()?.get(this.Achieve)?.values ?? []
  }

  /** Counted from 1; none as long as nothing was chosen. */
  getBigAwardIdx(layer: number): number | undefined {
    return this.get(Place.chosen + layer) || undefined
  }

  getCount(layer: number, cid: number): number {
    return this.get(drawnKey(layer, cid)) ?? 0
  }

  /** The big award of a layer: the only one there is, or the one that was chosen. */
  bigAwardOf(layer: number): ItemPair | undefined {
    const { award = [], award_num = [] } = this.rowsOf(layer)[0] ?? {}
    const at = award.length > 1 ? (this.getBigAwardIdx(layer) ?? 0) - 1 : 0
    const code = award[at]
    return code === undefined ? undefined : [code, award_num[at] ?? 1]
  }

  /** What was spent so far. */
  get progress(): number {
    return this.get(Keys.leiji_item_count) ?? 0
  }

  getTargetState({ id, schedule }: TargetRow): TargetState {
    return this.get(Place.claimed + id) === 1
      ? TargetState.claimed
      : schedule <= this.progress
        ? TargetState.due
        : TargetState.open
  }

  enoughItem([code, count]: ItemPair): boolean {
    return GameUtils.isEnoughItem(code, count)
  }

  protected override checkRed(): void {
    this.showRed(Red.hasItem, this.enoughItem(this.priceOf(this.curId)))
    this.checkTargetRed()
  }

  checkTargetRed(): boolean {
    const isDue = this.targets.some((row) => this.getTargetState(row) === TargetState.due)
    this.showRed(Red.target, isDue)
    return isDue
  }
}
