/*
 * Keeps one number, `rank`, on top of what `BaseModel` provides.
 */
import { BaseModel } from '../app/BaseModel'

export class AncientGodModel extends BaseModel {
  declare static readonly ins: AncientGodModel

  /** 0: none yet */
  rank = 0
}
