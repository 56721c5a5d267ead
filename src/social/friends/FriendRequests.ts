import { BaseProxy } from '../../app/BaseProxy'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { RoleId } from './FriendData'
import type { FriendInfoVO } from './FriendInfoVO'
import { FriendVal } from './FriendVal'

const EVERYBODY = { msg: 1 }

/** What players ask of the server about friends, and what it tells them. */
export class FriendRequests extends BaseProxy {
  protected get store(): typeof models.FriendModel {
    return models.FriendModel
  }

  override initEvents(): void {
    this.onMsg(30901, (_, { friend_info }) =>
      this.store.setFriendData('blackList', this.store.setFriendInfoList(friend_info), 'UpdateBlackList'),
    )
    this.onMsg(30902, (_, { friend_info, last_refresh_time }) =>
      this.store.setFriendDatas(
        { recommend: this.store.setFriendInfoList(friend_info), recommendFreshTime: last_refresh_time },
        'UpdateRecommendList',
      ),
    )
    this.onMsg(30903, (_, { friend_info }) => this.store.addFriend(friend_info))
    this.onMsg(30904, (_, { friend_info }) =>
      this.store.setFriendDatas(
        { friendApplyList: this.store.setFriendInfoList(friend_info) },
        'UpdateFriendApplyList',
        FriendVal.Red.apply,
      ),
    )
    this.onMsg(30905, (_, { friend_info, type }) => this.store.updateFriendHandler(friend_info, type))
    this.onMsg(30906, (_, { user_id }) => this.store.updateReceiveState(user_id))
    this.onMsg(30907, (_, { friend_info }) => this.store.keepFound(this.store.setFriendInfoList(friend_info)))
  }

  /** Sends what the store changes its lists for once it is confirmed. */
  protected ask<Id extends number>(id: Id, body: Parameters<typeof this.sendMsg<Id>>[1], argument?: unknown): void {
    this.store.onRes(id, argument)
    this.sendMsg(id, body)
  }

  reqDel(uids: readonly RoleId[]): void {
    this.ask(10901, { target_uids: uids.map(Number) }, uids)
  }

  reqAdd(uids: readonly RoleId[]): void {
    const [uid = 0, ...others] = uids
    if (others.length === 0 && this.store.updatePlayerByUid(this.store.getData('friendList'), uid)) {
      zq.module.toast('friend.duifangyishinidehaoyou', true)
      return
    }
    this.ask(10902, { target_uids: uids.map(Number) }, uids)
  }

  reqGive(uid: RoleId): void {
    this.ask(10903, { target_uid: Number(uid) }, uid)
  }

  reqReceive(uid: RoleId): void {
    this.ask(10904, { target_uid: Number(uid) }, uid)
  }

  reqAgree(uid: RoleId): void {
    this.ask(10905, { target_uid: Number(uid) }, uid)
  }

  reqRefuse(uid: RoleId): void {
    this.ask(10906, { target_uid: Number(uid) }, uid)
  }

  /** `record`: the player as the caller knows him, for one who is in no list. */
  reqAddBlack(uid: RoleId, record?: FriendInfoVO | null): void {
    this.ask(10907, { target_uid: Number(uid) }, [uid, record ?? undefined])
  }

  reqRemoveBlack(uid: RoleId): void {
    this.ask(10908, { target_uid: Number(uid) }, uid)
  }

  reqAgreeOneKey(): void {
    this.ask(10909, EVERYBODY)
  }

  reqRefuseOneKey(): void {
    this.ask(10910, EVERYBODY)
  }

  reqGiveReceiveOneKey(): void {
    this.ask(10911, EVERYBODY)
  }

  /** `flag` 1: others than those of now. */
  reqRecommend(flag = 0): void {
    this.ask(10912, { is_recommend: flag }, flag)
  }

  reqSearch(text: string): void {
    this.sendMsg(10913, { role: text })
  }

  /** Trades a gift code, as it was typed. */
  exchange(code: string): void {
    this.sendMsg(10010, { code })
  }
}
