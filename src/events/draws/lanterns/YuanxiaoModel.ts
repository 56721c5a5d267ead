import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { DrawModel } from '../DrawModel'
import { CLAIMED } from '../rules'
import type { DrawConfig, TargetRow } from '../tables'

export const YuanxiaoVal = {
  Keys: { leiji_count: 1, cur_id: 3, qz_count: 4, leiji_item_count: 5 },
  /** bases for the chosen big award of each layer, and for claimed targets */
  Place: { chosen: 100, claimed: CLAIMED },
  _default: { 1: 0, 3: 1, 4: 0, 5: 0 },
  Red: { hasItem: 1, target: 2 },
} as const
const { Keys, Place, Red } = YuanxiaoVal
const LAYER = 1000

/** Gives the key for the number of draws of a layer's prize. */
export const drawnKey = (layer: number, cid: number): number => LAYER * layer + cid

/** A prize of a layer. The first row of each layer has the big awards to choose from. */
export interface LanternRow {
  /** number of the layer */
  readonly id: number
  readonly cid: number
  readonly award: readonly number[]
  readonly award_num: readonly number[]
  readonly left_num: number
  readonly weight: number
}

export interface LanternConfig extends Omit<DrawConfig, 'prop'> {
  /** price of a draw for each layer */
  readonly prop?: { readonly [layer: number]: ItemPair }
  readonly explain1?: string
}

/** Holds layers of lanterns. A layer is completed when its last big award is drawn, and the next one opens. */
export class YuanxiaoModel extends DrawModel {
  protected override readonly defaults = YuanxiaoVal._default

  get layers(): LanternConfig {
    return this.config as unknown as LanternConfig
  }

  /** Names of the second tables and texts end with "1". */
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

  /** Gives the number of the chosen big award, from 1; undefined before the choice. */
  getBigAwardIdx(layer: number): number | undefined {
    return this.get(Place.chosen + layer) || undefined
  }

  getCount(layer: number, cid: number): number {
    return this.get(drawnKey(layer, cid)) ?? 0
  }

  /** Gives the big award of a layer: the only one, or the chosen one. */
  bigAwardOf(layer: number): ItemPair | undefined {
    const { award = [], award_num = [] } = this.rowsOf(layer)[0] ?? {}
    const at = award.length > 1 ? (this.getBigAwardIdx(layer) ?? 0) - 1 : 0
    const code = award[at]
    return code === undefined ? undefined : [code, award_num[at] ?? 1]
  }

  /** Number of items that the player has spent. */
  get progress(): number {
    return this.get(Keys.leiji_item_count) ?? 0
  }

  getTargetState({ id, schedule }: TargetRow): Claim {
    return this.get(Place.claimed + id) === 1 ? Claim.claimed : schedule <= this.progress ? Claim.ready : Claim.pending
  }

  enoughItem([code, count]: ItemPair): boolean {
    return GameUtils.isEnoughItem(code, count)
  }

  protected override checkRed(): void {
    this.showRed(Red.hasItem, this.enoughItem(this.priceOf(this.curId)))
    this.checkTargetRed()
  }

  checkTargetRed(): boolean {
    const isDue = this.targets.some((row) => this.getTargetState(row) === Claim.ready)
    this.showRed(Red.target, isDue)
    return isDue
  }
}
