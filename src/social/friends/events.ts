import type { FriendInfoVO } from './FriendInfoVO'

type Player = FriendInfoVO | undefined

declare module '../../app/registry' {
  interface GameEvents {
    UpdateFriendList: undefined
    UpdateFriendListByDel: undefined
    /** players that have got an application */
    UpdateFriendListByAdd: FriendInfoVO[]
    UpdateFriendListByGive: Player
    UpdateFriendListByReceive: Player
    UpdateFriendListByReceivePush: Player
    UpdateFriendListByAgree: Player
    UpdateFriendListByRefuse: undefined
    UpdateFriendListByOneKeyAgree: undefined
    UpdateFriendListByOneKeyRefuse: undefined
    UpdateFriendListByOnekeyGiveReceive: undefined
    UpdateFriendListByOtherAgree: Player
    UpdateFriendListByOtherDel: Player
    UpdateFriendApplyList: Player
    UpdateBlackList: undefined
    UpdateBlackListByAdd: Player
    UpdateBlackListByRemove: Player
    UpdateRecommendList: undefined
    UpdateRecommendFreeTime: undefined
    FriendSearchList: FriendInfoVO[]
    /** a list of the friends' tab was opened: the other lists fold */
    FriendViewSwitch: object
    /** the tick of a row has changed; `at` is the row's place */
    FriendDeleteChoose: readonly [isTicked: boolean, at: number]
  }
}
