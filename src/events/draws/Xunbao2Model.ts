import { BaseModel } from '../../app/BaseModel'

export class Xunbao2Model extends BaseModel {
  declare static readonly ins: Xunbao2Model
}
