/*
 * Behaves exactly as BaseModel does; only the type of `ins` is narrower.
 */
import { BaseModel } from '../app/BaseModel'

export class InviteModel extends BaseModel {
  declare static readonly ins: InviteModel
}
