/*
 * Adds no state to `BaseModel`; egg task messages go to `JinDan1Model` instead.
 */
import { BaseModel } from '../app/BaseModel'

export class JinDanModel extends BaseModel {
  declare static readonly ins: JinDanModel
}
