/*
 * Types the static `ins` only; `declare` emits no field at runtime.
 */
import { BaseModel } from '../app/BaseModel'

export class TowerCampModel extends BaseModel {
  declare static readonly ins: TowerCampModel
}
