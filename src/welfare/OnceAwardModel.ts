import { BaseModel } from '../app/BaseModel'

export class OnceAwardModel extends BaseModel {
  declare static readonly ins: OnceAwardModel
}
