import type { FriendInfoVO } from './FriendInfoVO'

type Player = FriendInfoVO | undefined

declare module '../../app/registry' {
  interface GameEvents {
    UpdateFriendList: undefined
    UpdateFriendListByDel: undefined
    /** to whom the player has applied */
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
    /** a list of the friends' tab was opened: the others close */
    FriendViewSwitch: object
    /** a row is ticked or not, and its place */
    FriendDeleteChoose: readonly [isTicked: boolean, at: number]
  }
}
