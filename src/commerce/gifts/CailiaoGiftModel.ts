import { BaseModel } from '../../app/BaseModel'

export class CailiaoGiftModel extends BaseModel {
  declare static readonly ins: CailiaoGiftModel
}
