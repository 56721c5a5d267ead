/*
 * Passes the wishes of the friend windows to the server, and hands the server's own messages about
 * friends to the store. Requests that change a list go through `ask`, which first leaves an
 * argument with the store and then sends; the store's handler works with that argument once the
 * server confirms. A search and a gift code are sent without this step. Lists of raw records are
 * turned into `FriendInfoVO` objects here, while single records are passed on raw and wrapped by
 * the store.
 */
import { Ask, Tell } from '../../../proto'
import { BaseProxy } from '../../app/BaseProxy'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { RoleId } from './FriendData'
import type { FriendInfoVO } from './FriendInfoVO'

const EVERYBODY = { msg: 1 }

/** Requests about friends, and the server's messages about them. */
export class FriendRequests extends BaseProxy {
  protected get store(): typeof models.FriendModel {
    return models.FriendModel
  }

  override initEvents(): void {
    // This message fills the black list only. `friendList` grows by one record at a time, through
    // `Tell.friend` below.
    this.onMsg(Tell.friends, (_, { friend_info }) =>
      this.store.setFriendData('blackList', this.store.setFriendInfoList(friend_info), 'UpdateBlackList'),
    )
    this.onMsg(Tell.recommendedPlayers, (_, { friend_info, last_refresh_time }) =>
      this.store.setFriendDatas(
        { recommend: this.store.setFriendInfoList(friend_info), recommendFreshTime: last_refresh_time },
        'UpdateRecommendList',
      ),
    )
    this.onMsg(Tell.friend, (_, { friend_info }) => this.store.addFriend(friend_info))
    this.onMsg(Tell.friendRequests, (_, { friend_info }) =>
      this.store.setFriendDatas(
        { friendApplyList: this.store.setFriendInfoList(friend_info) },
        'UpdateFriendApplyList',
      ),
    )
    this.onMsg(Tell.friendChanged, (_, { friend_info, type }) => this.store.updateFriendHandler(friend_info, type))
    this.onMsg(Tell.friendsGift, (_, { user_id }) => this.store.updateReceiveState(user_id))
    this.onMsg(Tell.foundPlayers, (_, { friend_info }) =>
      this.store.keepFound(this.store.setFriendInfoList(friend_info)),
    )
  }

  /** Sends a request; once it is confirmed, the store changes its lists. */
  protected ask<Id extends number>(id: Id, body: Parameters<typeof this.sendMsg<Id>>[1], argument?: unknown): void {
    // Armed before the sending, so that an answer which comes back at once already finds its
    // argument.
    this.store.onRes(id, argument)
    this.sendMsg(id, body)
  }

  reqDel(uids: readonly RoleId[]): void {
    this.ask(Ask.endFriendship, { target_uids: uids.map(Number) }, uids)
  }

  reqAdd(uids: readonly RoleId[]): void {
    // A single player who is already a friend causes a toast, and nothing is sent. With [5, 9],
    // `others` is [9], so the check is skipped and both ids go out.
    const [uid = 0, ...others] = uids
    if (others.length === 0 && this.store.updatePlayerByUid(this.store.getData('friendList'), uid)) {
      zq.module.toast('friend.duifangyishinidehaoyou', true)
      return
    }
    this.ask(Ask.befriend, { target_uids: uids.map(Number) }, uids)
  }

  reqGive(uid: RoleId): void {
    this.ask(Ask.giveToFriend, { target_uid: Number(uid) }, uid)
  }

  reqReceive(uid: RoleId): void {
    this.ask(Ask.takeFriendsGift, { target_uid: Number(uid) }, uid)
  }

  reqAgree(uid: RoleId): void {
    this.ask(Ask.acceptFriend, { target_uid: Number(uid) }, uid)
  }

  reqRefuse(uid: RoleId): void {
    this.ask(Ask.refuseFriend, { target_uid: Number(uid) }, uid)
  }

  /** `record`: the caller's record of the player, for a player who is in no list. */
  reqAddBlack(uid: RoleId, record?: FriendInfoVO | null): void {
    // A handler takes one argument, so the id and the record travel as a pair.
    this.ask(Ask.banPlayer, { target_uid: Number(uid) }, [uid, record ?? undefined])
  }

  reqRemoveBlack(uid: RoleId): void {
    this.ask(Ask.unbanPlayer, { target_uid: Number(uid) }, uid)
  }

  reqAgreeOneKey(): void {
    this.ask(Ask.acceptAllFriends, EVERYBODY)
  }

  reqRefuseOneKey(): void {
    this.ask(Ask.refuseAllFriends, EVERYBODY)
  }

  reqGiveReceiveOneKey(): void {
    this.ask(Ask.giveAndTakeAll, EVERYBODY)
  }

  /** `flag` 1: requests other players than the present ones. */
  reqRecommend(flag = 0): void {
    // The flag goes to the server and also to the store's handler, which notes the time of the
    // refresh only for 1.
    this.ask(Ask.recommendedPlayers, { is_recommend: flag }, flag)
  }

  reqSearch(text: string): void {
    // No handler is armed, because the result arrives as a message of its own,
    // `Tell.foundPlayers`.
    this.sendMsg(Ask.searchPlayers, { role: text })
  }

  /** Uses a gift code as the player typed it. */
  exchange(code: string): void {
    this.sendMsg(Ask.useGiftCode, { code })
  }
}
