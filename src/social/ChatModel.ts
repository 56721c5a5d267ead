import { BaseModel } from '../app/BaseModel'

export class ChatModel extends BaseModel {
  declare static readonly ins: ChatModel
}
