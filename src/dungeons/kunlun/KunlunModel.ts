import { BaseModel } from '../../app/BaseModel'

export class KunlunModel extends BaseModel {
  declare static readonly ins: KunlunModel
}
