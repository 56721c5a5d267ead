import { BaseModel } from '../app/BaseModel'

export class RealmsModel extends BaseModel {
  declare static readonly ins: RealmsModel
}
