import { BaseModel } from '../../app/BaseModel'

export class KaiFuGiftModel extends BaseModel {
  declare static readonly ins: KaiFuGiftModel
}
