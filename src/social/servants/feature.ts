/*
 * Registers the servant windows under their ids, with loaders that import a window's code on
 * demand, and tells the battle system what to do after the two kinds of servant fights. The bare
 * import of `records` adds the model fields and events that servants need to the shared types.
 */
import type { Message } from '../../../proto'
import { feature, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import type { ResultData } from '../../battle_view/result/BaseWinOrLoseWin'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import type { RevengeData } from './FriendRevengeWin'
import './records'

type Info = Message<'Res_Player'>

/**
 * Both kinds of fights return through the model's `jump`, which gets `goesOn` unchanged.
 */
const leadBack = (goesOn: boolean) => models.FriendModel.jump(goesOn)

export default feature({
  name: 'servants',
  gui: 'friend',
  views: {
    FriendInteractWin: { id: 1958, load: () => import('./FriendInteractWin') },
    FriendCatchListWin: { id: 1959, load: () => import('./FriendCatchListWin') },
    FriendCatchWin: { id: 1960, load: () => import('./FriendCatchWin') },
    FriendHelpWin: { id: 1961, load: () => import('./FriendHelpWin') },
    FriendCatchSuccWin: { id: 1962, hide_below: 0, load: () => import('./FriendCatchSuccWin') },
    FriendResistWin: { id: 1963, load: () => import('./FriendResistWin') },
    FriendRevengeListWin: { id: 1964, load: () => import('./FriendRevengeListWin') },
    FriendRevengeWin: { id: 1965, load: () => import('./FriendRevengeWin') },
    FriendRecordWin: { id: 1966, load: () => import('./FriendRecordWin') },
    FriendServantEarnWin: { id: 1967, hide_below: 0, load: () => import('./FriendServantEarnWin') },
    SpiritTreasureBuyView: { id: 1968, hide_below: 0, load: () => import('./SpiritTreasureBuyView') },
  },
  fights: {
    [BattleType.BAZHU]: {
      leadBack,
      // Asks the server for the servants and the overlord again, since the local list may be out
      // of date after this fight.
      settle() {
        zq.proxy.friendProxy.reqBZPetList()
        return undefined
      },
    },
    [BattleType.RESIS]: { leadBack },
  },
})

/**
 * Gives the type of the data that a window is opened with; `undefined` stands for none. The names
 * match the keys of `views` above, so a new window needs an entry in both.
 */
declare module '../../app/registry' {
  interface Views {
    /** the servant to train */
    FriendInteractWin: RoleInfoVO
    FriendCatchListWin: undefined
    /** a record from a list, or the server's answer */
    FriendCatchWin: RoleInfoVO | Info
    FriendHelpWin: Info
    FriendCatchSuccWin: ResultData
    FriendResistWin: undefined
    FriendRevengeListWin: undefined
    FriendRevengeWin: RevengeData
    FriendRecordWin: undefined
    FriendServantEarnWin: undefined
    SpiritTreasureBuyView: undefined
  }
}
