import type { ItemPair, Single } from '../app/cfg/rows'
import { feature } from '../app/registry'
import { AnswerModel } from './AnswerModel'
import { AnswerServenModel } from './AnswerServenModel'
import { ChatBubbleModel } from './ChatBubbleModel'
import { ChatModel, ChatSerTypeEnum } from './ChatModel'
import { ChatProxy } from './ChatProxy'
import { ChatRankModel } from './ChatRankModel'
import { FriendInfoVO } from './FriendInfoVO'
import { FriendModel } from './FriendModel'
import { FriendProxy } from './FriendProxy'
import { HeavenCityModel } from './HeavenCityModel'
import { HeavenCityProxy } from './HeavenCityProxy'

export default feature({
  name: 'social',
  models: {
    11: () => FriendModel,
    93: () => ChatModel,
    204: () => ChatBubbleModel,
    237: () => HeavenCityModel,
    239: () => AnswerModel,
    240: () => ChatRankModel,
    418: () => AnswerServenModel,
    1506: () => FriendModel,
  },
  shared: { ChatSerTypeEnum, FriendInfoVO },
  proxies: {
    friendProxy: () => FriendProxy,
    chat: () => ChatProxy,
    heaven: () => HeavenCityProxy,
  },
})

declare module '../app/registry' {
  interface GameEvents {
    /** the player's servants, or his overlord */
    UpdateSlaveList: undefined
  }
  interface Tables {
    Friend: {
      Friend: Single<{ readonly staff_quantity?: number }>
      /** `player_fight`: two players try their strength */
      common: Single<{ readonly player_fight: number }>
      /** awards for invited players; `id`: how many have to come */
      Invite: { readonly id: number; readonly award: readonly ItemPair[] }
    }
  }
  interface Models {
    ChatBubbleModel: ChatBubbleModel
    ChatModel: ChatModel
    FriendModel: FriendModel
    HeavenCityModel: HeavenCityModel
  }
  interface Shared {
    ChatSerTypeEnum: typeof ChatSerTypeEnum
    FriendInfoVO: typeof FriendInfoVO
  }
  interface Proxies {
    friendProxy: FriendProxy
    chat: ChatProxy
    heaven: HeavenCityProxy
  }
  interface Views {
    FriendDetailsView: { role_id: number | string; nid?: number }
    SpiritTreasureBuyView: undefined
  }
}
