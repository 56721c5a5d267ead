import { BaseModel } from '../../app/BaseModel'

export class FairyDemonHallModel extends BaseModel {
  declare static readonly ins: FairyDemonHallModel
}
