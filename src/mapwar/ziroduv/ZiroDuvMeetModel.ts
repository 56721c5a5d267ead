import { BaseModel } from '../app/BaseModel'

export class ZiroDuvMeetModel extends BaseModel {
  declare static readonly ins: ZiroDuvMeetModel
}
