import { BaseModel } from '../../app/BaseModel'

export class ActCailiaoModel extends BaseModel {
  declare static readonly ins: ActCailiaoModel
}
