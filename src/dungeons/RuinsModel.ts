import { BaseModel } from '../app/BaseModel'

export class RuinsModel extends BaseModel {
  declare static readonly ins: RuinsModel

  /** seconds until it begins anew */
  getResetTime(): number {
    return 0
  }

  /** True when the line-up editor opens first; it calls back once there is a line-up. */
  checkEnter(_enter: () => void): boolean {
    return false
  }
}
