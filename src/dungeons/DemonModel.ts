/*
 * Types `ins` as this class; the rest is inherited.
 */
import { BaseModel } from '../app/BaseModel'

export class DemonModel extends BaseModel {
  declare static readonly ins: DemonModel
}
