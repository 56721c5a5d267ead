import { BaseModel } from '../app/BaseModel'

export class DivinityModel extends BaseModel {
  declare static readonly ins: DivinityModel

  checkAllRed(): void {}

  /** What the tab of the dungeons tells about the map war; 0 for nothing. */
  getTabTag(): number {
    return 0
  }
}
