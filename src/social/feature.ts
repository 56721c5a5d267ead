import type { Single } from '../app/cfg/rows'
import { feature } from '../app/registry'
import { AnswerModel } from './AnswerModel'
import { AnswerServenModel } from './AnswerServenModel'
import { BroadcastModel } from './BroadcastModel'
import { ChatBubbleModel } from './ChatBubbleModel'
import { ChatModel, ChatSerTypeEnum } from './ChatModel'
import { ChatProxy } from './ChatProxy'
import { ChatRankModel } from './ChatRankModel'
import { FriendInfoVO } from './FriendInfoVO'
import { FriendModel } from './FriendModel'
import { FriendProxy } from './FriendProxy'
import { HeavenCityModel } from './HeavenCityModel'
import { HeavenCityProxy } from './HeavenCityProxy'
import { InviteModel } from './InviteModel'
import { MailModel } from './MailModel'
import { MwlModel } from './MwlModel'
import { OverseaProxy } from './OverseaProxy'
import { WxClubModel } from './WxClubModel'

export default feature({
  name: 'social',
  models: {
    11: () => FriendModel,
    93: () => ChatModel,
    204: () => ChatBubbleModel,
    237: () => HeavenCityModel,
    239: () => AnswerModel,
    240: () => ChatRankModel,
    263: () => InviteModel,
    418: () => AnswerServenModel,
    1506: () => FriendModel,
    1507: () => BroadcastModel,
    1508: () => MailModel,
    1520: () => WxClubModel,
    1521: () => MwlModel,
  },
  shared: { ChatSerTypeEnum, FriendInfoVO },
  proxies: {
    friendProxy: () => FriendProxy,
    chat: () => ChatProxy,
    heaven: () => HeavenCityProxy,
    oversea: () => OverseaProxy,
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
    }
  }
  interface Views {
    /** the picture of the operator's official account */
    GzhImgWin: undefined
  }
  interface Models {
    BroadcastModel: BroadcastModel
    ChatBubbleModel: ChatBubbleModel
    ChatModel: ChatModel
    FriendModel: FriendModel
    HeavenCityModel: HeavenCityModel
    MailModel: MailModel
    MwlModel: MwlModel
    WxClubModel: WxClubModel
  }
  interface Shared {
    ChatSerTypeEnum: typeof ChatSerTypeEnum
    FriendInfoVO: typeof FriendInfoVO
  }
  interface Proxies {
    friendProxy: FriendProxy
    chat: ChatProxy
    heaven: HeavenCityProxy
    oversea: OverseaProxy
  }
  interface Views {
    FriendDetailsView: { role_id: number | string; nid?: number }
    SpiritTreasureBuyView: undefined
  }
}
