import { BaseModel } from '../app/BaseModel'

export class BeautyModel extends BaseModel {
  declare static readonly ins: BeautyModel

  checkUpLvAllVo(): void {}

  checkRuleLvAllVo(): void {}

  checkUpStarAllVO(): void {}

  checkComposeRed(): void {}

  /** the divine powers owned */
  getAllBeauty(): unknown[] {
    return []
  }
}
