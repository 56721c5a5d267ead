import { BaseModel } from '../../app/BaseModel'

export class XianLingModel extends BaseModel {
  declare static readonly ins: XianLingModel
}
