import type { FriendInfoVO } from './FriendInfoVO'

export type RoleId = number | string

/** Lists and times that the server sends beside the module's values; servants and treasures add their own. */
export interface FriendData {
  friendList: FriendInfoVO[]
  /** players who want to be friends */
  friendApplyList: FriendInfoVO[]
  blackList: FriendInfoVO[]
  /** undefined before the server has sent the first ones */
  recommend?: FriendInfoVO[]
  recommendFreshTime?: number
  /** server time of the player's last request for other recommendations */
  refreshRecommendTime?: number
}
