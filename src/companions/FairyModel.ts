import { BaseModel } from '../app/BaseModel'

export class FairyModel extends BaseModel {
  declare static readonly ins: FairyModel

  checkUpLvAllVo(): void {}

  checkUpStarAllVO(): void {}

  checkComposeRed(): void {}
}
