import { BaseModel } from '../app/BaseModel'

export class WonderLandModel extends BaseModel {
  declare static readonly ins: WonderLandModel
}
