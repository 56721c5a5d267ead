/*
 * Inherits its behaviour from `BaseModel`; `declare` types `ins` without creating a field.
 */
import { BaseModel } from '../app/BaseModel'

export class ActLoopTreeModel extends BaseModel {
  declare static readonly ins: ActLoopTreeModel
}
