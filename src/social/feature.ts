import type { Grouped, ItemPair, Single } from '../app/cfg/rows'
import { feature } from '../app/registry'
import { FriendModel } from './FriendModel'
import { FriendProxy } from './FriendProxy'
import { FriendInfoVO } from './friends/FriendInfoVO'
import type { FightWordsRow, TreasureRow } from './spirit_treasures/tables'
import type { FriendRules, TrainRow, WarMessageRow } from './tables'

export default feature({
  name: 'social',
  models: {
    11: () => FriendModel,
    1506: () => FriendModel,
  },
  shared: { FriendInfoVO },
  commands: { 仙友: 'friend_show' },
  proxies: {
    friendProxy: () => FriendProxy,
  },
})

declare module '../app/registry' {
  interface Tables {
    Friend: {
      Friend: Single<FriendRules>
      /** `player_fight`: the fight of a friendly duel */
      common: Single<{ readonly player_fight: number }>
      /** awards for invited players; `id` is the number of players */
      Invite: { readonly id: number; readonly award: readonly ItemPair[] }
      /** the trainings for servants */
      Train: TrainRow
      /** by kind of line */
      WarMessage: Grouped<WarMessageRow>
      /** kinds of spirit treasures */
      Lingbao: TreasureRow
      /** by kind of fight over treasures */
      FightReport: Grouped<FightWordsRow>
    }
  }
  interface Models {
    FriendModel: FriendModel
  }
  interface Shared {
    FriendInfoVO: typeof FriendInfoVO
  }
  interface Proxies {
    friendProxy: FriendProxy
  }
}
