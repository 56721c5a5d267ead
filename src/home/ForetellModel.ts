import { BaseModel } from '../app/BaseModel'

export class ForetellModel extends BaseModel {
  declare static readonly ins: ForetellModel
}
