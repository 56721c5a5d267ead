import { YunActModel } from '../../YunActModel'

export const SevenGiftVal = { Keys: {}, _default: {}, Red: {} } as const

/** A pack; `id` is the day of the event from which on it is for sale. */
export interface SevenRow {
  readonly id: number
  /** charge id; the number of purchases is stored under it */
  readonly recharge: number
}

export class SevenGiftModel extends YunActModel {
  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(SevenGiftVal._default, notify)
  }

  get rows(): readonly SevenRow[] {
    return this.getCfg()?.get('Seven')?.values ?? []
  }
}
