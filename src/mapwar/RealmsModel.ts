import { BaseModel } from '../app/BaseModel'

export class RealmsModel extends BaseModel {
  declare static readonly ins: RealmsModel

  checkSeasonOpen(): boolean {
    return false
  }

  /** Whether the player's guild is among those of the season. */
  checkCanJoinIn(): boolean {
    return false
  }
}
