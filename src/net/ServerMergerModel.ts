/*
 * A subclass of `BaseModel` that adds only the type of `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class ServerMergerModel extends BaseModel {
  declare static readonly ins: ServerMergerModel
}
