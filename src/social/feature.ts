import type { ItemPair, Single } from '../app/cfg/rows'
import { feature } from '../app/registry'
import { FriendInfoVO } from './FriendInfoVO'
import { FriendModel } from './FriendModel'
import { FriendProxy } from './FriendProxy'

export default feature({
  name: 'social',
  models: {
    11: () => FriendModel,
    1506: () => FriendModel,
  },
  shared: { FriendInfoVO },
  proxies: {
    friendProxy: () => FriendProxy,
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
    FriendModel: FriendModel
  }
  interface Shared {
    FriendInfoVO: typeof FriendInfoVO
  }
  interface Proxies {
    friendProxy: FriendProxy
  }
  interface Views {
    FriendDetailsView: { role_id: number | string; nid?: number }
    SpiritTreasureBuyView: undefined
  }
}
