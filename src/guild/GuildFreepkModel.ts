import { BaseModel } from '../app/BaseModel'

export class GuildFreepkModel extends BaseModel {
  declare static readonly ins: GuildFreepkModel

  /** fight after fight without a stop: the next one begins where a result window would come */
  isYbtnPk = false

  nextPk(_fightType: string, _batch: number, _jumped: boolean): void {}

  /** What the guild's tab tells about its fights; 0 for nothing. */
  hasStarEff(): number {
    return 0
  }
}
