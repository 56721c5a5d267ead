import { BaseModel } from '../app/BaseModel'

export class JinDan1Model extends BaseModel {
  declare static readonly ins: JinDan1Model
}
