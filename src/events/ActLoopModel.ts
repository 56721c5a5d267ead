import { BaseModel } from '../app/BaseModel'

export class ActLoopModel extends BaseModel {
  declare static readonly ins: ActLoopModel
}
