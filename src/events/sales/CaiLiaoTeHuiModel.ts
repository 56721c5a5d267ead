import type { ItemPair } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { placeKey } from '../../commerce/gifts/ActCailiaoModel'
import { YunActModel } from '../YunActModel'

export const CaiLiaoTeHuiVal = { Keys: {}, _default: {}, Red: { choose: 1 } } as const

export interface ChainRow {
  readonly id: number
  readonly recharge_id: number
  readonly props: readonly ItemPair[]
  /** for each place the things that may lie there */
  readonly material: readonly (readonly ItemPair[])[]
}

/** Packs that are sold one after the other; the player chooses what lies in them. */
export class CaiLiaoTeHuiModel extends YunActModel {
  get rows(): readonly ChainRow[] {
    return this.getCfg()?.get('Materials')?.values ?? []
  }

  getChargeData(chargeId: number): number {
    return this.get(chargeId) ?? 0
  }

  /** The first that was not bought yet. */
  get current(): ChainRow | undefined {
    return this.rows.find(({ recharge_id }) => this.getChargeData(recharge_id) === 0)
  }

  /** What lies at a place, which counts from 0. */
  chosenAt({ id, material }: ChainRow, place: number): ItemPair | undefined {
    return material[place]?.[(this.get(placeKey(id, place)) ?? 0) - 1]
  }

  isChosen(row: ChainRow): boolean {
    return row.material.every((_, place) => this.chosenAt(row, place) !== undefined)
  }

  getChooseCan(): void {
    const row = this.current
    const isFree = row !== undefined && !models.ChargeModel.getChargeCfg(row.recharge_id)?.money
    this.showRed(CaiLiaoTeHuiVal.Red.choose, row !== undefined && (isFree || !this.isChosen(row)))
  }

  override onSetMetaDatas(): void {
    this.getChooseCan()
  }

  protected override checkRed(): void {}
}
