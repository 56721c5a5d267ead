import { YunActModel } from '../../YunActModel'

export const SevenGiftVal = { Keys: {}, _default: {}, Red: {} } as const

/** A pack, and the day of the event from which on it is sold. */
export interface SevenRow {
  readonly id: number
  /** charge; how often it was bought stands under its id */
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
