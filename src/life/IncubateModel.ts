import { BaseModel } from '../app/BaseModel'

export class IncubateModel extends BaseModel {
  declare static readonly ins: IncubateModel
}
