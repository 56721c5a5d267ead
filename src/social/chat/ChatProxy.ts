import { BaseProxy } from '../../app/BaseProxy'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ChatModel } from './ChatModel'
import { ChatSerTypeEnum, ClassTypeEnum } from './channels'
import { openContest } from './fishing'
import { NO_LINE } from './lines'

/** channel -> request that says something there */
const REQUESTS = {
  [ChatSerTypeEnum.system]: 12401,
  [ChatSerTypeEnum.world]: 12401,
  [ChatSerTypeEnum.cross]: 12402,
  [ChatSerTypeEnum.guild]: 12403,
  [ChatSerTypeEnum.dianfeng]: 12408,
  [ChatSerTypeEnum.trans]: 12410,
  [ChatSerTypeEnum.ziroduv]: 12411,
} as const
const NEW_SERVER = { days: 3, seconds: 15 }

/** What is said besides its words. */
export interface Saying {
  /** the partner, of a private line */
  readonly role_id?: string
  /** the line that is quoted */
  readonly use_id?: string
  readonly class_type?: number
  readonly partner_code?: number
}

/** Seconds between two lines of the player. */
export function coolDown(): number {
  const isNewcomer = models.ServerModel.open_days <= NEW_SERVER.days && models.RoleModel.vip === 0
  return isNewcomer ? NEW_SERVER.seconds : zq.cfg.get('Tips').get('ChatConfig').send_time + 1
}

export class ChatProxy extends BaseProxy {
  private sentFishing = 0

  override initEvents(): void {
    const model = ChatModel.ins
    this.onMsg(32401, (_, entry) => model.setChatData(entry))
    this.onMsg(32402, (_, { role_id }) => model.delChatInfoById(role_id))
    this.onMsg(32403, (_, needs) => model.updateChatConfig(needs))
    this.onMsg(32404, (_, { id }) => model.delChatSysById(id))
    this.onMsg(32405, (_, row) => model.setRankLikeData(row))
  }

  /** Says something in a channel; what is no channel of the server hears nothing. */
  sendChatByType(code: number, content: string, saying: Saying = {}): void {
    const { role_id = '', use_id = NO_LINE, class_type = ClassTypeEnum.text, partner_code = 0 } = saying
    const words = { content, use_id, class_type, partner_code }
    const request = REQUESTS[code as keyof typeof REQUESTS]
    if (request) {
      this.sendMsg(request, words)
    } else if (code === ChatSerTypeEnum.friend) {
      this.sendMsg(12404, { ...words, role_id })
    } else if (code === ChatSerTypeEnum.fishing) {
      this.reqChatSendFishing(content, openContest(), class_type, 0, use_id)
    }
  }

  /** A catch for all to see; gives the seconds that it still has to wait. */
  shareCatch(act_id: number, fish_id: number): number {
    return this.reqChatSendFishing('', act_id, ClassTypeEnum.fishing, fish_id)
  }

  /** Gives the seconds that a catch still has to wait, and then sends nothing. */
  reqChatSendFishing(content: string, act_id: number, class_type = 0, fish_id = 0, use_id = NO_LINE): number {
    const now = zq.timer.getServerTime()
    const left = class_type === ClassTypeEnum.fishing ? this.sentFishing + coolDown() - now : 0
    if (left > 0) {
      return left
    }
    this.sentFishing = now
    this.sendMsg(12413, { content, use_id, class_type, partner_code: 0, act_id, fish_id })
    return 0
  }

  Req_Chat_Unlock(code: number): void {
    this.sendMsg(12405, { code })
  }

  /** Wears a speech bubble. */
  Req_Chat_Qipao_Use(code: number): void {
    this.sendMsg(12407, { code })
  }

  reqLike(like_type: number, key: number): void {
    this.sendMsg(12412, { like_type, key })
  }
}
