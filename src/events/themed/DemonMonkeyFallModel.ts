import { BaseModel } from '../../app/BaseModel'

export class DemonMonkeyFallModel extends BaseModel {
  declare static readonly ins: DemonMonkeyFallModel

  /** draws that one tap makes */
  get multMark(): number {
    return 10
  }
}
