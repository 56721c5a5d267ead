import { BaseModel } from '../app/BaseModel'

export class Privilege8Model extends BaseModel {
  declare static readonly ins: Privilege8Model
}
