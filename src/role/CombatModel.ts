import { BaseModel } from '../app/BaseModel'

export class CombatModel extends BaseModel {
  declare static readonly ins: CombatModel

  /** Requests after which combat power is checked later. */
  isDelay(_requestId: number): boolean {
    return false
  }

  checkCombatInterest(_requestId?: number): void {}
}
