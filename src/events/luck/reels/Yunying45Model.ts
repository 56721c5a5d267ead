import { models } from '../../../app/registry'
import { isFree } from '../../../commerce/PackCell'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'

const Red = { free: 1 } as const

export interface VoucherConfig extends EventConfig {
  /** view or event that the button of the ranking opens */
  readonly skip_1?: number
}

/** A pack whose value is drawn. */
export interface VoucherRow {
  /** key of the last drawn value; the number of purchases is stored under the charge */
  readonly id: number
  readonly charge_id: number
  readonly times: readonly number[]
}

/** Holds packs whose value is shown by three reels. */
export class Yunying45Model extends YunActModel {
  get packs(): readonly VoucherRow[] {
    return this.getCfg()?.get('Runner')?.values ?? []
  }

  boughtOf({ charge_id }: VoucherRow): number {
    return this.get(charge_id) ?? 0
  }

  override onSetMetaDatas(): void {
    const costsNothing = (id: number) => isFree(models.ChargeModel.getChargeCfg(id) ?? { id, money: 1 })
    const waits = (row: VoucherRow) => this.boughtOf(row) === 0 && costsNothing(row.charge_id)
    this.showRed(Red.free, this.packs.some(waits))
  }
}
