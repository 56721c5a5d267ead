/*
 * A bare BaseModel subclass that only narrows the type of `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class RoleRealmModel extends BaseModel {
  declare static readonly ins: RoleRealmModel
}
