import { BaseModel } from '../../app/BaseModel'

export class XianLingModel extends BaseModel {
  declare static readonly ins: XianLingModel

  /** size of the last draw, which the award window offers again */
  againNum = 0
}
