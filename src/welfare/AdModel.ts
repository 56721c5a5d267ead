import { BaseModel } from '../app/BaseModel'

export class AdModel extends BaseModel {
  declare static readonly ins: AdModel

  /** Whether the player may skip ads: a lifetime card or a monthly privilege. */
  canSkipAdWatch(): boolean {
    return false
  }
}
