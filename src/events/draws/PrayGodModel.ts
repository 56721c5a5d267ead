import { BaseModel } from '../../app/BaseModel'

export class PrayGodModel extends BaseModel {
  declare static readonly ins: PrayGodModel
}
