/*
 * Leaves BaseModel unchanged at run time, as `declare` creates no field.
 */
import { BaseModel } from '../app/BaseModel'

export class WeekGiftModel extends BaseModel {
  declare static readonly ins: WeekGiftModel
}
