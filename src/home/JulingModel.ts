import { BaseModel } from '../app/BaseModel'
import { zq } from '../app/zq'

export const JulingVal = { Keys: { times: 2 }, _default: { 2: 0 }, Red: { free: 701101 } }

export class JulingModel extends BaseModel {
  declare static readonly ins: JulingModel

  /** uses so far today */
  get times(): number {
    return this.get(JulingVal.Keys.times) ?? 0
  }

  get freeTimes(): number {
    return zq.cfg.get('Amass').get('Config').free_time
  }
}
