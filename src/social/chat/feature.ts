import { feature, LayerType } from '../../app/registry'
import { AnswerModel } from './AnswerModel'
import { AnswerServenModel } from './AnswerServenModel'
import { ChatBubbleModel } from './ChatBubbleModel'
import './ChatIcon'
import { ChatModel } from './ChatModel'
import { ChatProxy } from './ChatProxy'
import { ChatRankModel } from './ChatRankModel'
import { ChatSerTypeEnum } from './channels'
import type { ChatEntry, ChatInfo, ChatPartner } from './lines'
import type { EmojiRow } from './tables'
import type { ChatData } from './window/ChatWin'
import './tables'

export default feature({
  name: 'chat',
  views: {
    ChatWin: { id: 1900, underFight: true, layer: LayerType.UI, load: () => import('./window/ChatWin') },
    ChatSetWin: { id: 1901, load: () => import('./ChatSetWin') },
    ChatUnlockWin: { id: 1902, load: () => import('./ChatUnlockWin') },
    ChatQuiz: 1903,
    ChatAnswerWin: { id: 1904, hide_below: 0, load: () => import('./ChatAnswerWin') },
    ChatServerName: 1910,
    ChatAssistant: 1920,
  },
  models: {
    93: () => ChatModel,
    204: () => ChatBubbleModel,
    239: () => AnswerModel,
    240: () => ChatRankModel,
    418: () => AnswerServenModel,
  },
  proxies: { chat: () => ChatProxy },
  shared: { ChatSerTypeEnum },
})

declare module '../../app/registry' {
  interface Models {
    AnswerModel: AnswerModel
    AnswerServenModel: AnswerServenModel
    ChatBubbleModel: ChatBubbleModel
    ChatModel: ChatModel
    ChatRankModel: ChatRankModel
  }
  interface Proxies {
    chat: ChatProxy
  }
  interface Shared {
    ChatSerTypeEnum: typeof ChatSerTypeEnum
  }
  interface GameEvents {
    /** the lines of this channel have changed; undefined: of any channel */
    UpdateChatData: number | undefined
    /** a player has spoken in a channel of several servers */
    ChatCrossData: ChatInfo
    /** a line that mentions the player: its id, and the channel or partner */
    ChatCallMe: { data: ChatEntry; moveIdx?: string; uid: number | string }
    ChatQuoteUpdate: ChatInfo
    /** the player wants to mention another player */
    ChatPlayerCall: { id: string; content: string }
    ChatFriendStart: ChatPartner
    /** a line was pressed for long: the position of the menu */
    ChatBoxCopy: [position: { x: number; y: number }, line: ChatInfo]
    ChatCloseFri: number | string
    /** the chat has opened (false) or closed (true) */
    ChatIconShow: boolean
  }
  interface Views {
    ChatWin: ChatData | undefined
    ChatSetWin: undefined
    ChatUnlockWin: EmojiRow
    ChatAnswerWin: undefined
    ChatQuiz: undefined
    ChatServerName: undefined
    ChatAssistant: undefined
  }
}
