import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { ChatModel } from './ChatModel'
import { ChatSerTypeEnum, ClassTypeEnum } from './channels'
import { openContest } from './fishing'
import { NO_LINE } from './lines'

/** channel -> request that sends a line to it */
const REQUESTS = {
  [ChatSerTypeEnum.system]: Ask.sayToWorld,
  [ChatSerTypeEnum.world]: Ask.sayToWorld,
  [ChatSerTypeEnum.cross]: Ask.sayAcrossServers,
  [ChatSerTypeEnum.guild]: Ask.sayToGuild,
  [ChatSerTypeEnum.dianfeng]: Ask.sayAtTopDuel,
  [ChatSerTypeEnum.trans]: Ask.sayInRealms,
  [ChatSerTypeEnum.ziroduv]: Ask.sayInZiroDuv,
} as const
const NEW_SERVER = { days: 3, seconds: 15 }

/** The parts of a line besides its text. */
export interface Saying {
  /** the partner of a private line */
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
    this.onMsg(Tell.chat, (_, entry) => model.setChatData(entry))
    this.onMsg(Tell.chatOfRoleGone, (_, { role_id }) => model.delChatInfoById(role_id))
    this.onMsg(Tell.chatRules, (_, needs) => model.updateChatConfig(needs))
    this.onMsg(Tell.systemChatGone, (_, { id }) => model.delChatSysById(id))
    this.onMsg(Tell.likes, (_, row) => model.setRankLikeData(row))
  }

  /** Sends a line to a channel. Codes without a channel of the server are ignored. */
  sendChatByType(code: number, content: string, saying: Saying = {}): void {
    const { role_id = '', use_id = NO_LINE, class_type = ClassTypeEnum.text, partner_code = 0 } = saying
    const words = { content, use_id, class_type, partner_code }
    const request = REQUESTS[code as keyof typeof REQUESTS]
    if (request) {
      this.sendMsg(request, words)
    } else if (code === ChatSerTypeEnum.friend) {
      this.sendMsg(Ask.sayToPlayer, { ...words, role_id })
    } else if (code === ChatSerTypeEnum.fishing) {
      this.reqChatSendFishing(content, openContest(), class_type, 0, use_id)
    }
  }

  /** Shares a catch with all players; gives the seconds that the player still has to wait. */
  shareCatch(act_id: number, fish_id: number): number {
    return this.reqChatSendFishing('', act_id, ClassTypeEnum.fishing, fish_id)
  }

  /**
   * Sends a line to the fishing channel. While catches have to wait, a catch isn't sent, and the result is the seconds left.
   */
  reqChatSendFishing(content: string, act_id: number, class_type = 0, fish_id = 0, use_id = NO_LINE): number {
    const now = zq.timer.getServerTime()
    const left = class_type === ClassTypeEnum.fishing ? this.sentFishing + coolDown() - now : 0
    if (left > 0) {
      return left
    }
    this.sentFishing = now
    this.sendMsg(Ask.showFishInChat, { content, use_id, class_type, partner_code: 0, act_id, fish_id })
    return 0
  }

  Req_Chat_Unlock(code: number): void {
    this.sendMsg(Ask.unlockChatEmotes, { code })
  }

  /** Wears a speech bubble. */
  Req_Chat_Qipao_Use(code: number): void {
    this.sendMsg(Ask.wearChatBubble, { code })
  }

  reqLike(like_type: number, key: number): void {
    this.sendMsg(Ask.like, { like_type, key })
  }
}
