import { BaseModel } from '../app/BaseModel'

export class RankingModel extends BaseModel {
  declare static readonly ins: RankingModel
}
