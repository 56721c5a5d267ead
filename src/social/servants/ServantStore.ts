import type { Message } from '../../../proto'
import { Ask } from '../../../proto'
import type { ModuleRecord } from '../../app/BaseModuleData'
import { type Stamina, staminaNow, untilNext } from '../../app/items/stamina'
import { insideChanged, Known, lookedInto } from '../../app/reads'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { RoleInfoVO } from '../../role/RoleInfoVO'
import type { RoleId } from '../friends/FriendData'
import { FriendStore } from '../friends/FriendStore'
import { FriendVal } from '../friends/FriendVal'
import type { Revenge, ServantLog } from './records'
import { placeServants } from './slots'
import { WayBack } from './WayBack'

const { Keys, Red } = FriendVal

/** [type, identity] of log entries that are news for the player */
const NEWS: readonly (readonly [type: number, identity: number])[] = [
  [2, 1],
  [3, 2],
  [4, 2],
  [5, 1],
  [5, 2],
  [6, 1],
  [6, 2],
]

const rules = () => zq.cfg.get('Friend').get('Friend')
const now = (): number => zq.timer.getServerTime()

/** Keeps the player's servants and overlord, and the stamina for fights over servants. */
export class ServantStore extends FriendStore {
  private readonly wayBack = new WayBack()
  private readonly lost = new Known<readonly Revenge[]>([])
  /** the server has announced tribute, but not yet sent the servants who pay it */
  private hasTribute = false

  constructor() {
    super()
    const { confirmations } = this
    Object.assign(this.friends, { CatchList: [], SlaveList: [], Bazhu: null, SlaveLog: [] })
    Object.assign(this.friends, { TrainLog: [], lastLogId: 0, SlaveLoginRedSet: false })
    confirmations.on(Ask.servantCandidates, (flag: number) => this.onSetCatchRefreshTime(flag))
    confirmations.on(Ask.freeServant, (uid: RoleId) => this.onSetSlaveList(uid))
    confirmations.on(Ask.trainServant, ({ target_uid }: { target_uid: RoleId }) => this.onSetTrainList(target_uid))
  }

  protected override checkRed(): void {
    super.checkRed()
    const { SlaveList, lastLogId } = this.friends
    const resting = SlaveList.filter((servant) => this.checkSlaveInteract(servant)).length
    zq.rd.setRdTimes(Red.interact, resting)
    zq.rd.setRdTimes(Red.gainAwards, Number(this.hasTribute || this.checkCanGetEarn()))
    zq.rd.setRdTimes(Red.unRead, Number(lastLogId > storage.getNumber(StorageKey.FriendLogLastLog, 0)))
    zq.rd.setRdTimes(Red.freeSlot, Number(this.isSlotFree()))
  }

  // ---------------------------------------------------------------- stamina

  private lastStamina = 0

  override onSetMetaDatas(keys: readonly number[], record: ModuleRecord): void {
    super.onSetMetaDatas(keys, record)
    if (keys.includes(Keys.stamina) || keys.includes(Keys.staminaTime)) {
      this.tell('UpdatePhysicalCD')
    }
  }

  private get stamina(): Stamina {
    const { ability_limit: limit, ability_cd: interval } = rules()
    const elapsed = Math.max(0, now() - (this.get(Keys.staminaTime) ?? 0))
    return { stored: this.get(Keys.stamina) ?? 0, elapsed, limit, interval }
  }

  getCurrentPower(): number {
    // views that read the stamina are updated in the second in which it grows
    lookedInto(this.friends)
    return staminaNow(this.stamina)
  }

  /** Seconds until the stamina grows again; 0 when it is full. */
  getCoolDownTime(): number {
    lookedInto(this.friends)
    return untilNext(this.stamina)
  }

  /** Whether the stamina suffices for one more fight. */
  checkPhysicalEnought(): boolean {
    return this.getCurrentPower() >= rules().ability_cost
  }

  // ---------------------------------------------------------------- slots

  /** Whether a slot is open. Slots count from 1; slot 1 also stands for the whole feature. */
  checkSlaveOpen(slot = 1): boolean {
    return this.isPassed(slot, models.ExploreModel.guanka)
  }

  /** Whether a player at this stage can be caught. */
  checkSlaveOpenByExplore(stage: number): boolean {
    return this.isPassed(1, stage)
  }

  private isPassed(slot: number, stage: number): boolean {
    return stage > (rules().staff_open[slot] ?? Number.POSITIVE_INFINITY)
  }

  getSlaveOpenSum(): number {
    return this.friends.SlaveList.filter((_, at) => this.checkSlaveOpen(at + 1)).length
  }

  /** Whether some slot is empty, open or not. */
  checkEmpty(): boolean {
    return this.friends.SlaveList.some((servant) => !servant)
  }

  /**
   * An open slot is empty, and the player has stamina to catch a servant. The badge doesn't return once the player has seen
   * it.
   */
  private isSlotFree(): boolean {
    return (
      !this.friends.SlaveLoginRedSet &&
      this.friends.SlaveList.some((servant, at) => !servant && this.checkSlaveOpen(at + 1)) &&
      this.checkPhysicalEnought()
    )
  }

  // ---------------------------------------------------------------- servants

  getSlaveById(roleId: RoleId): RoleInfoVO | null {
    return this.friends.SlaveList.find((one) => String(one?.getMeta('role_id')) === String(roleId)) ?? null
  }

  setSlaveAndBZ({ role_info, ba_info }: Message<'Res_Servants'>): void {
    this.friends.SlaveList = placeServants(this.friends.SlaveList, role_info, rules().staff_quantity)
    this.hasTribute = false
    this.friends.Bazhu = ba_info ? new RoleInfoVO(ba_info) : null
    this.tell('UpdateSlaveList')
  }

  /** Whether the servant has rested since the last training, and the player has trainings left. */
  checkSlaveInteract(servant: RoleInfoVO | null | undefined): boolean {
    const { time_train, num_train } = rules()
    const isRested = now() - Number(servant?.getMeta('train_cd_time') ?? 0) > time_train
    return !!servant && isRested && (this.get(Keys.trainNum) ?? 0) < num_train
  }

  checkCanGetEarn(): boolean {
    return this.friends.SlaveList.some((servant) => Number(servant?.getMeta('get_slave_award') ?? 0) > 0)
  }

  setSlaveEarn(): void {
    this.hasTribute = true
    this.tell('UpdateSlaveEarn')
  }

  /** Seconds until the player may call the guild for help again. */
  getGuildHelpCd(): number {
    return (this.get(Keys.helpTime) ?? 0) + rules().help_cd - now()
  }

  private onSetCatchRefreshTime(flag: number): void {
    if (flag) {
      this.setFriendData('refreshCatchTime', now(), 'UpdateCatchRefreshCD')
    }
  }

  private onSetSlaveList(uid: RoleId): void {
    const isGone = (one: RoleInfoVO | null) => String(one?.getMeta('role_id')) === String(uid)
    this.friends.SlaveList = this.friends.SlaveList.map((one) => (isGone(one) ? null : one))
    this.tell('UpdateSlaveList')
  }

  private onSetTrainList(uid: RoleId): void {
    this.getSlaveById(uid)?.update('train_cd_time', now())
    this.tell('UpdateSlaveList')
  }

  // ---------------------------------------------------------------- logs

  setRecordList({ list }: Message<'Res_Servant_Logs'>): void {
    this.friends.SlaveLog = list
    for (const line of list) {
      this.setLastLog(line)
    }
    insideChanged(this.friends)
  }

  setLastLog({ id, type, identity }: ServantLog): void {
    if (NEWS.some(([kind, role]) => kind === type && role === identity)) {
      this.friends.lastLogId = Math.max(this.friends.lastLogId, id)
    }
    if (!storage.get(StorageKey.FriendLogLastLog)) {
      storage.set(StorageKey.FriendLogLastLog, 0)
    }
  }

  /** The player has read all of the log. */
  setAllRead(): void {
    storage.set(StorageKey.FriendLogLastLog, this.friends.lastLogId)
  }

  /** servants that other players have taken from this player */
  get lostServants(): readonly Revenge[] {
    return this.lost.value
  }

  setRevengeList({ list }: Message<'Res_Lost_Servants'>): void {
    this.lost.value = list.map((one) => ({ ...one, info: new RoleInfoVO(one.info) }))
  }

  setTrainLog({ list }: Message<'Res_Trainings'>): void {
    this.setFriendData('TrainLog', list, 'UpdateSlaveTrainList')
  }

  /** The player has looked at the servants: empty slots show no badge until the next login. */
  setSlaveLoginRed(): void {
    this.friends.SlaveLoginRedSet = true
  }

  // ---------------------------------------------------------------- time, and fights

  protected override updateDataByTime(): void {
    super.updateDataByTime()
    const stamina = this.getCurrentPower()
    if (stamina !== this.lastStamina) {
      this.lastStamina = stamina
      this.tell('UpdatePhysicalCD')
    }
  }

  /** Remembers the player whose card was open before a fight: the card opens again afterwards. */
  recordRoleIdBeforeBattle(roleId: RoleId): void {
    this.wayBack.viewed = roleId
  }

  /** After the next fight the windows that are open now open again. */
  setEndJump(): void {
    this.wayBack.leave()
  }

  jump(goesOn = false): void {
    this.wayBack.comeBack(goesOn)
  }
}
