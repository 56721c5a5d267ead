/*
 * An empty subclass of BaseModel; `declare` only narrows the type of `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class XianShiGiftModel extends BaseModel {
  declare static readonly ins: XianShiGiftModel
}
