/*
 * Adds nothing to BaseModel except a typed `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class FairyTalentModel extends BaseModel {
  declare static readonly ins: FairyTalentModel
}
