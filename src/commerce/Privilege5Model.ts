/*
 * An empty subclass of BaseModel; `declare` only narrows the type of `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class Privilege5Model extends BaseModel {
  declare static readonly ins: Privilege5Model
}
