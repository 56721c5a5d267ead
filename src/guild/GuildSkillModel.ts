import { BaseModel } from '../app/BaseModel'

export class GuildSkillModel extends BaseModel {
  declare static readonly ins: GuildSkillModel
}
