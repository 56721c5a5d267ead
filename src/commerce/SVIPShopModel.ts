/*
 * Does nothing on a change of day and reports no row as new.
 */
import { BaseModel } from '../app/BaseModel'
import type { LimitRow } from './tables'

export class SVIPShopModel extends BaseModel {
  declare static readonly ins: SVIPShopModel

  checkRedDayChange(): void {}

  checkNewRed2(_row: LimitRow): boolean {
    return false
  }
}
