import { BaseModel } from '../app/BaseModel'

export class Privilege4Model extends BaseModel {
  declare static readonly ins: Privilege4Model
}
