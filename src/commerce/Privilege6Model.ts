/*
 * An empty subclass of BaseModel; `declare` only narrows the type of `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class Privilege6Model extends BaseModel {
  declare static readonly ins: Privilege6Model
}
