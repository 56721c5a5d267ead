/*
 * Gets its state from `BaseModel`; `readonly` stops typed code from replacing `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class PanGuChuangShiShopModel extends BaseModel {
  declare static readonly ins: PanGuChuangShiShopModel
}
