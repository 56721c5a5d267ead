import { BaseModel } from '../app/BaseModel'
import { zq } from '../app/zq'

/** The visit that is open: until when, in server time. */
interface Pass {
  readonly residue_time: number
}

export class WonderLandModel extends BaseModel {
  declare static readonly ins: WonderLandModel

  private readonly records: { [name: string]: Pass | undefined } = {}

  override getData<T = never>(name?: string): T {
    return (name === undefined ? super.getData() : this.records[name]) as T
  }

  /** seconds until it closes */
  getResidueeTime(): number {
    const { residue_time = 0 } = this.getData<Pass | undefined>('pass') ?? {}
    return Math.max(0, residue_time - zq.timer.getServerTime())
  }
}
