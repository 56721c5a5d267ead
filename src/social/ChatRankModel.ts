/*
 * Has no fields or methods of its own beyond BaseModel's, only a typed `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class ChatRankModel extends BaseModel {
  declare static readonly ins: ChatRankModel
}
