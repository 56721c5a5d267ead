/*
 * Keeps no state beyond BaseModel's and narrows only the type of `ins`.
 */
import { BaseModel } from '../app/BaseModel'

export class ChatBubbleModel extends BaseModel {
  declare static readonly ins: ChatBubbleModel
}
