import { BaseModel } from '../../app/BaseModel'
import { zq } from '../../app/zq'

/** Key of the worn bubble; any other key is a bubble that the player owns. */
export const ChatBubbleVal = { Keys: { worn: 1 } } as const

export class ChatBubbleModel extends BaseModel {
  declare static readonly ins: ChatBubbleModel

  /** The server always sends all bubbles. */
  override onBeforeSetMetaDatas(): void {
    this.clearData()
  }

  getWearId(): number {
    return this.get(ChatBubbleVal.Keys.worn) || (zq.cfg.get('Image').get('Bubble').getFirst()?.id ?? 0)
  }
}
