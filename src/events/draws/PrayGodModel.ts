import { BaseModel } from '../../app/BaseModel'

export class PrayGodModel extends BaseModel {
  declare static readonly ins: PrayGodModel

  /** size of the last draw, which the award window offers again */
  againNum = 0
}
