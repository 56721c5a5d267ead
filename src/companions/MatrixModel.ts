import { BaseModel } from '../app/BaseModel'

export class MatrixModel extends BaseModel {
  declare static readonly ins: MatrixModel

  checkUpStarAllVO(): void {}

  checkComposeRed(): void {}
}
