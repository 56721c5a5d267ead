import { schema } from './schema'

/** Friends, and players who could become friends. */
export const friends = schema(
  {
    Friend_Info: {
      /** role id */
      uid: [1, 'int64'],
      name: [2, 'name'],
      head: [3, 'int32'],
      head_frame: [4, 'int32'],
      refining_id: [5, 'int32'],
      title: [6, 'int32'],
      /** 0: online, else the time of the friend's last visit */
      online_time: [7, 'int64'],
      power: [8, 'string'],
      /** stage of the idle battle */
      explore: [9, 'int32'],
      /** 1: the friend's gift can be claimed */
      gift_receive: [10, 'int32'],
      /** 1: the friend has got today's gift */
      give_life: [11, 'int32'],
      apply_time: [12, 'int64'],
    },
    Req_Players: { target_uids: [1, 'int64[]'] },
    Req_Player: { target_uid: [1, 'int64'] },
    /** `is_recommend` 1: asks for other players than the present ones */
    Req_Recommend: { is_recommend: [1, 'int32'] },
    Req_Search: { role: [1, 'string'] },
    Res_Players: { friend_info: [1, 'Friend_Info[]'] },
    Res_Recommend: { friend_info: [1, 'Friend_Info[]'], last_refresh_time: [2, 'int64'] },
    Res_Friend: { friend_info: [1, 'Friend_Info'] },
    /** the friend's action: 1 agreed, 2 deleted the player, 3 applied */
    Res_Friend_Update: { friend_info: [1, 'Friend_Info'], type: [2, 'int32'] },
    Res_Gift: { user_id: [1, 'int64'] },
  },
  {
    endFriendship: [10901, 'Req_Players'],
    befriend: [10902, 'Req_Players'],
    giveToFriend: [10903, 'Req_Player'],
    takeFriendsGift: [10904, 'Req_Player'],
    acceptFriend: [10905, 'Req_Player'],
    refuseFriend: [10906, 'Req_Player'],
    banPlayer: [10907, 'Req_Player'],
    unbanPlayer: [10908, 'Req_Player'],
    acceptAllFriends: [10909, 'Msg'],
    refuseAllFriends: [10910, 'Msg'],
    giveAndTakeAll: [10911, 'Msg'],
    recommendedPlayers: [10912, 'Req_Recommend'],
    searchPlayers: [10913, 'Req_Search'],
  },
  {
    friends: [30901, 'Res_Players'],
    recommendedPlayers: [30902, 'Res_Recommend'],
    friend: [30903, 'Res_Friend'],
    friendRequests: [30904, 'Res_Players'],
    friendChanged: [30905, 'Res_Friend_Update'],
    friendsGift: [30906, 'Res_Gift'],
    foundPlayers: [30907, 'Res_Players'],
  },
)

declare module './schema' {
  interface Parts {
    friends: typeof friends
  }
}
