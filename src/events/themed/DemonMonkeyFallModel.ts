import { BaseModel } from '../../app/BaseModel'

export class DemonMonkeyFallModel extends BaseModel {
  declare static readonly ins: DemonMonkeyFallModel
}
