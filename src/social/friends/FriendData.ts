import type { FriendInfoVO } from './FriendInfoVO'

export type RoleId = number | string

/** Lists and times that the server tells beside the module's values; servants and treasures add theirs. */
export interface FriendData {
  friendList: FriendInfoVO[]
  /** who has applied to the player */
  friendApplyList: FriendInfoVO[]
  blackList: FriendInfoVO[]
  /** none before the first ones have come */
  recommend?: FriendInfoVO[]
  recommendFreshTime?: number
  /** when the player has asked for others */
  refreshRecommendTime?: number
}
