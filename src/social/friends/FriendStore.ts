/*
 * Holds the lists of friends, applicants, banned and recommended players in one object, and tells
 * the views about changes by events. Changes come in two ways: messages of the server call the
 * public methods directly, and confirmed requests run the handlers that `initFriendData` registers
 * by request id. Both lead to `tell`, which marks the shared object as changed before it sends the
 * event. Players are matched by uid, and a list is searched for the uid before a player is pushed,
 * so that nobody stands in it twice. A timer of one second reports added friends together, and the
 * server's date renews the gifts.
 */
import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import { BaseModel } from '../../app/BaseModel'
import type { BaseModuleData } from '../../app/BaseModuleData'
import { GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { localized } from '../../app/items/texts'
import { insideChanged, lookedInto } from '../../app/reads'
import { type EventData, type EventName, models } from '../../app/registry'
import { zq } from '../../app/zq'
import { Confirmations } from './Confirmations'
import type { FriendData, RoleId } from './FriendData'
import { type FriendInfo, FriendInfoVO } from './FriendInfoVO'
import { Done, FriendVal } from './FriendVal'

type Told = Message<'Friend_Info'>
type Player = FriendInfoVO | undefined

const { Red } = FriendVal

/**
 * Keeps friends, applicants and recommended players. The lists change when the server confirms a request, or by the server's
 * own messages.
 */
export class FriendStore extends BaseModel {
  /**
   * Only three lists exist from the start. `recommend` and the time of its refresh are undefined
   * until they are set, so readers have to allow for that. The object itself stays the same and
   * only its fields are replaced, because `lookedInto` and `insideChanged` both refer to it.
   */
  protected readonly friends = {
    friendList: [],
    friendApplyList: [],
    blackList: [],
  } as Partial<FriendData> as FriendData
  protected readonly confirmations = new Confirmations()
  /** the players that the last search has found */
  private found: FriendInfoVO[] = []
  /** friends have been added since the last second: views are told once for all of them */
  private isGrowing = false
  /** the server's day at the last message */
  private day: number | null = null

  constructor() {
    super()
    // Has to come after `super()`: the fields with initial values, such as `confirmations`, exist
    // only from then on.
    this.initFriendData()
    // before the game has begun there is nothing to count, and there are no tables
    zq.timer?.schedule(() => GlobalVar.isEnterGame && this.updateDataByTime(), 1)
  }

  private initFriendData(): void {
    // Each handler gets the argument that `FriendRequests` gave to `ask` for the same id: one uid,
    // a list, a pair or a flag. It passes through as `unknown`, so the compiler doesn't notice
    // when the two sides differ; change them together.
    const { confirmations } = this
    confirmations.on(Ask.endFriendship, (uids: readonly RoleId[]) => this.onResDel(uids))
    confirmations.on(Ask.befriend, (uids: readonly RoleId[]) => this.onResAdd(uids))
    confirmations.on(Ask.giveToFriend, (uid: RoleId) => this.setFlag(uid, { give_life: 1 }, 'UpdateFriendListByGive'))
    confirmations.on(Ask.takeFriendsGift, (uid: RoleId) =>
      this.setFlag(uid, { gift_receive: 0 }, 'UpdateFriendListByReceive'),
    )
    confirmations.on(Ask.acceptFriend, (uid: RoleId) => this.onResAgree(uid))
    confirmations.on(Ask.refuseFriend, (uid: RoleId) => this.onRefuse(uid))
    confirmations.on(Ask.banPlayer, ([uid, record]: [RoleId, Player]) => this.onAddBlack(uid, record))
    confirmations.on(Ask.unbanPlayer, (uid: RoleId) => this.onRemoveBlack(uid))
    confirmations.on(Ask.acceptAllFriends, () => this.onOneKeyAgree())
    confirmations.on(Ask.refuseAllFriends, () => this.onOneKeyRefuse())
    confirmations.on(Ask.giveAndTakeAll, () => this.onOneKeyGiveReceive())
    confirmations.on(Ask.recommendedPlayers, (flag: number) => this.onRefreshFree(flag))
    GmsMgr.on('GameReconnectSuc', this.resetByConnect, this)
    // the event of a new day doesn't fit: features also send it when something of their own ends
    GmsMgr.on('GlobalServerDate', this.followDay, this)
  }

  // ---------------------------------------------------------------- stored data

  override getData(): BaseModuleData
  override getData<Field extends keyof FriendData>(field: Field): FriendData[Field]
  override getData(field?: keyof FriendData): unknown {
    if (field === undefined) {
      return super.getData()
    }
    // The whole object is passed, not the single field, to match `insideChanged` in `tell`.
    lookedInto(this.friends)
    return this.friends[field]
  }

  setFriendData<Field extends keyof FriendData, K extends EventName>(field: Field, value: FriendData[Field], event: K) {
    this.setFriendDatas({ [field]: value } as Partial<FriendData>, event)
  }

  setFriendDatas<K extends EventName>(values: Partial<FriendData>, event: K): void {
    // Replaces only the fields that are given; the other lists remain the same arrays.
    Object.assign(this.friends, values)
    this.tell(event)
  }

  /**
   * Call it when the lists have their final state, because listeners may read them during the
   * dispatch.
   */
  protected tell<K extends EventName>(event: K, ...data: unknown[]): void {
    // the lists change in place
    insideChanged(this.friends)
    GmsMgr.dispatchEvent(event, ...(data as unknown as EventData<K>))
  }

  setFriendInfoList(told: readonly Partial<FriendInfo>[]): FriendInfoVO[] {
    return told.map((one) => new FriendInfoVO(one))
  }

  /** @public */
  transformData<Told, VO>(told: Told | null | undefined, Type: new (record: Told) => VO): VO | undefined {
    return told ? new Type(told) : undefined
  }

  updatePlayerByUid(list: readonly FriendInfoVO[] | undefined, uid: RoleId): Player {
    // Ids are compared as strings, so 7 and '7' are the same player. The result is the stored
    // record itself, and an `update` on it changes the entry in the list.
    return list?.find((one) => String(one.getMeta('uid')) === String(uid))
  }

  /** Removes the player from the list, and returns the record. */
  removePlayerByUid(list: FriendInfoVO[] | undefined, uid: RoleId): Player {
    // A missing list, such as `recommend` before its first message, counts as not found. The -1
    // must not reach `splice`, which would then remove the last player.
    const at = list?.findIndex((one) => String(one.getMeta('uid')) === String(uid)) ?? -1
    return at < 0 ? undefined : list?.splice(at, 1)[0]
  }

  /** Is called before a request is sent: its handler runs with this argument when the server confirms it. */
  onRes(request: number, argument?: unknown): void {
    this.confirmations.arm(request, argument)
  }

  tips(text: string): void {
    zq.module.toast(text)
  }

  /** friends that a player may have */
  get numLimit(): number {
    return zq.cfg.get('Friend').get('Friend').friend_limit
  }

  // ---------------------------------------------------------------- badges

  protected override checkRed(): void {
    // The gift badge counts 0 or 1, however many friends have gifts; the other one counts the
    // applicants, so three of them give 3.
    zq.rd.setRdTimes(Red.giftRecive, Number(this.hasGifts()))
    zq.rd.setRdTimes(Red.apply, this.getData('friendApplyList').length)
  }

  /** Whether the player can give or claim a gift. */
  hasGifts(): boolean {
    // `give_life` 0 is a gift still to be given, `gift_receive` 1 a gift that waits to be claimed.
    // The confirmed requests turn them to 1 and 0, so this becomes false when all friends are
    // served.
    return this.getData('friendList').some((one) => one.getMeta('give_life') === 0 || one.getMeta('gift_receive') === 1)
  }

  // ---------------------------------------------------------------- messages of the server

  addFriend(told: Told): void {
    // A uid that is already in the list is ignored, and the old record stays. A new friend sends
    // no event here: if 50 messages arrive within a second, `updateDataByTime` sends one
    // `UpdateFriendList` for all of them.
    const { friendList } = this.friends
    if (!this.updatePlayerByUid(friendList, told.uid)) {
      friendList.push(new FriendInfoVO(told))
      this.isGrowing = true
    }
  }

  updateReceiveState(uid: RoleId): void {
    this.setFlag(uid, { gift_receive: 1 }, 'UpdateFriendListByReceivePush')
  }

  keepFound(found: FriendInfoVO[]): void {
    // Kept for `onResAdd`, since a player found by a search may be in no other list.
    this.found = found
    this.tell('FriendSearchList', found)
  }

  /** Applies another player's deed to the lists. */
  updateFriendHandler(told: Told, type: number): void {
    // An agreement puts the new record among the friends and takes the player out of the other
    // three lists. It also serves for someone who is a friend already: the old record is replaced
    // by the new one. A repeated application moves the entry to the end instead of adding a second
    // one. Any other type changes nothing and sends no event.
    const { friendList, friendApplyList, recommend, blackList } = this.friends
    const player = new FriendInfoVO(told)
    if (type === Done.agreed) {
      this.removePlayerByUid(friendList, told.uid)
      friendList.push(player)
      for (const list of [friendApplyList, recommend, blackList]) {
        this.removePlayerByUid(list, told.uid)
      }
      models.ChatModel.renamePartner(told.uid, told.name)
      this.tell('UpdateFriendListByOtherAgree', player)
    } else if (type === Done.deleted) {
      this.removePlayerByUid(friendList, told.uid)
      this.tell('UpdateFriendListByOtherDel', player)
    } else if (type === Done.applied) {
      this.removePlayerByUid(friendApplyList, told.uid)
      friendApplyList.push(player)
      this.tell('UpdateFriendApplyList', player)
    }
  }

  // ---------------------------------------------------------------- confirmed requests

  private setFlag(uid: RoleId, flag: Partial<FriendInfo>, event: EventName): void {
    // A uid that isn't among the friends changes nothing, but the event is sent all the same, with
    // undefined as its player.
    const friend = this.updatePlayerByUid(this.friends.friendList, uid)?.update(flag)
    this.tell(event, friend)
  }

  private onResDel(uids: readonly RoleId[]): void {
    for (const uid of uids) {
      this.removePlayerByUid(this.friends.friendList, uid)
    }
    this.tell('UpdateFriendListByDel')
  }

  /** The player is on the black list. */
  isBanned(uid: RoleId): boolean {
    return this.friends.blackList.some((one) => String(one.getMeta('uid')) === String(uid))
  }

  private onResAdd(uids: readonly RoleId[]): void {
    // An application changes none of the lists; the records are only looked up for the event. A
    // uid found in neither source is dropped: for [5, 9] with only 5 known, the event carries one
    // player.
    const known = [...(this.friends.recommend ?? []), ...this.found]
    const players = uids.flatMap((uid) => this.updatePlayerByUid(known, uid) ?? [])
    this.tell('UpdateFriendListByAdd', players)
    this.tips(localized('friend.applied'))
  }

  private onResAgree(uid: RoleId): void {
    const { friendList, friendApplyList, recommend, blackList } = this.friends
    // The record comes from the applicants, or else from the recommended players. If neither has
    // it, nobody is added to the friends, but the uid still leaves the black list and the event
    // goes out without a player.
    const player = this.removePlayerByUid(friendApplyList, uid) ?? this.removePlayerByUid(recommend, uid)
    if (player) {
      this.removePlayerByUid(friendList, uid)
      friendList.push(player)
    }
    this.removePlayerByUid(blackList, uid)
    this.tell('UpdateFriendListByAgree', player)
    this.tips(localized('friend.added'))
  }

  private onRefuse(uid: RoleId): void {
    this.removePlayerByUid(this.friends.friendApplyList, uid)
    this.tell('UpdateFriendListByRefuse')
  }

  private onAddBlack(uid: RoleId, record: Player): void {
    const { friendList, friendApplyList, recommend, blackList } = this.friends
    // The first list that has the player gives up its record. The caller's `record` counts only if
    // none of the three has one.
    const player =
      this.removePlayerByUid(friendList, uid) ??
      this.removePlayerByUid(friendApplyList, uid) ??
      this.removePlayerByUid(recommend, uid) ??
      record
    if (player) {
      // Removed first, so that banning a player who is already on the list doesn't add a second
      // entry.
      this.removePlayerByUid(blackList, uid)
      blackList.push(player)
    }
    // Runs even if no record was found, because the server has confirmed the ban in any case.
    models.ChatModel.closeTalk(uid)
    models.ChatModel.delChatInfoById(uid)
    this.tell('UpdateBlackListByAdd', player)
    this.tips(localized('friend.blocked'))
  }

  private onRemoveBlack(uid: RoleId): void {
    // The argument is evaluated first, so the list is already shorter when the event is sent.
    this.tell('UpdateBlackListByRemove', this.removePlayerByUid(this.friends.blackList, uid))
  }

  private onOneKeyAgree(): void {
    const { friendList, friendApplyList, blackList } = this.friends
    // `splice(0)` empties the applicants in place and returns them as an array of their own, which
    // the loop can walk through undisturbed.
    for (const player of friendApplyList.splice(0)) {
      const uid = player.getMeta('uid') ?? 0
      this.removePlayerByUid(friendList, uid)
      this.removePlayerByUid(blackList, uid)
      friendList.push(player)
    }
    this.tell('UpdateFriendListByOneKeyAgree')
  }

  private onOneKeyRefuse(): void {
    this.friends.friendApplyList.length = 0
    this.tell('UpdateFriendListByOneKeyRefuse')
  }

  private onOneKeyGiveReceive(): void {
    for (const friend of this.friends.friendList) {
      // A false condition spreads to nothing, so only open flags change. A friend with
      // `gift_receive` 1 and `give_life` 1 gets { gift_receive: 0 }; one with 0 and 1 gets an
      // empty update.
      friend.update({
        ...(friend.getMeta('gift_receive') === 1 && { gift_receive: 0 }),
        ...(friend.getMeta('give_life') === 0 && { give_life: 1 }),
      })
    }
    this.tell('UpdateFriendListByOnekeyGiveReceive')
    this.tips(localized('friend.givenAndTaken'))
  }

  /** `flag` 1: the list is new, and the next new one has to wait. */
  private onRefreshFree(flag: number): void {
    if (flag === 1) {
      this.setFriendData('refreshRecommendTime', zq.timer.getServerTime(), 'UpdateRecommendFreeTime')
    }
  }

  // ---------------------------------------------------------------- time, and a new connection

  protected updateDataByTime(): void {
    if (this.isGrowing) {
      // Cleared before the event, so that a friend added by a listener is reported at the next
      // tick.
      this.isGrowing = false
      this.tell('UpdateFriendList')
    }
  }

  /** Allows new gifts when a new day begins. */
  private followDay(): void {
    const { open_days } = models.ServerModel
    // The first date is only noted: a renewal then would overwrite the flags that the login has
    // sent. Later a step from day 4 to day 5 renews the gifts, and a second message with 5 does
    // nothing.
    if (this.day !== null && this.day !== open_days) {
      this.renewGifts()
    }
    this.day = open_days
  }

  /** On a new day every friend can get a gift again. */
  private renewGifts(): void {
    for (const friend of this.friends.friendList) {
      // `gift_receive` is left alone, so a gift that wasn't claimed yesterday can still be
      // claimed.
      friend.update({ give_life: 0 })
    }
    this.tell('UpdateFriendList')
  }

  /** Clears the lists, because the login sends them again. */
  protected resetByConnect(): void {
    // `recommend` is kept. The lists become new arrays, so don't hold on to an old one across a
    // reconnection.
    Object.assign(this.friends, { friendList: [], friendApplyList: [], blackList: [] })
    // Makes the next tick tell the views even if the login sends no friends, since no event is
    // sent here.
    this.isGrowing = true
  }
}
