import { BaseModel } from '../app/BaseModel'

export class PreciousModel extends BaseModel {
  declare static readonly ins: PreciousModel

  checkUpLevelAllVo(): void {}
}
