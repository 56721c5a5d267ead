import { BaseModel } from '../app/BaseModel'

export class AdModel extends BaseModel {
  declare static readonly ins: AdModel
}
