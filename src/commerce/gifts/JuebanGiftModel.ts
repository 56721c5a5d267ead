import { BaseModel } from '../../app/BaseModel'

export class JuebanGiftModel extends BaseModel {
  declare static readonly ins: JuebanGiftModel
}
