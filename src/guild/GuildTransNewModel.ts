/*
 * Types `ins` and offers a badge check that does nothing.
 */
import { BaseModel } from '../app/BaseModel'

export class GuildTransNewModel extends BaseModel {
  declare static readonly ins: GuildTransNewModel

  checkTreasureRed(): void {}
}
