import type { ItemPair } from '../../app/cfg/rows'
import { models } from '../../app/registry'
import { placeKey } from '../../commerce/gifts/rules'
import { YunActModel } from '../YunActModel'

export const CaiLiaoTeHuiVal = { Keys: {}, _default: {}, Red: { choose: 1 } } as const

export interface ChainRow {
  readonly id: number
  readonly recharge_id: number
  readonly props: readonly ItemPair[]
  /** for each place the items that the player can choose */
  readonly material: readonly (readonly ItemPair[])[]
}

/** Holds packs that are sold one after the other. The player chooses their items. */
export class CaiLiaoTeHuiModel extends YunActModel {
  get rows(): readonly ChainRow[] {
    return this.getCfg()?.get('Materials')?.values ?? []
  }

  getChargeData(chargeId: number): number {
    return this.get(chargeId) ?? 0
  }

  /** The first pack that isn't bought. */
  get current(): ChainRow | undefined {
    return this.rows.find(({ recharge_id }) => this.getChargeData(recharge_id) === 0)
  }

  /** Gives the chosen item for a place, which counts from 0. */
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
