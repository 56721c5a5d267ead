import { BaseModel } from '../app/BaseModel'

export class IncubateModel extends BaseModel {
  declare static readonly ins: IncubateModel

  /** Eggs can be hatched again once their price is held. */
  checkCanHatchByUpdateItem(_item: { code: number }): void {}
}
