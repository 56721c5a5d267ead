/*
 * Extends `BaseModel` with nothing but the type of `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class FairylandModel extends BaseModel {
  declare static readonly ins: FairylandModel
}
