import { BaseModel } from '../app/BaseModel'

export class DivinityModel extends BaseModel {
  declare static readonly ins: DivinityModel
}
