import { BaseModel } from '../../app/BaseModel'

export class FairyDemonHallModel extends BaseModel {
  declare static readonly ins: FairyDemonHallModel

  /** draws that one tap makes */
  get multMark(): number {
    return 10
  }
}
