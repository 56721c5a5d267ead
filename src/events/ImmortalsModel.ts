/*
 * Extends `BaseModel` with a typed `ins` and a check that changes no state.
 */
import { BaseModel } from '../app/BaseModel'

export class ImmortalsModel extends BaseModel {
  declare static readonly ins: ImmortalsModel

  checkImmGiftRedOnce(): void {}
}
