import { BaseModel } from '../../app/BaseModel'

export class DayChargeModel extends BaseModel {
  declare static readonly ins: DayChargeModel
}
