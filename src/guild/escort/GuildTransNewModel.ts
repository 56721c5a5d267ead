/*
 * Keeps the state of the escorts: the boxes seen in each territory, the box that the player
 * carries, lists from the server, and numbers stored by key. The proxy writes it from messages;
 * views read it and learn of changes through events. Where a moving box is gets computed from
 * server time at each call of `getParam`, not stored. A watch on the player's own box reports its
 * arrival to the server. `checkRed` turns the state into badges, which stay dark for a player
 * without a guild.
 */
import type { Message } from '../../../proto'
import { Answers } from '../../app/Answers'
import { BaseModel } from '../../app/BaseModel'
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { Known, KnownMap } from '../../app/reads'
import { StorageKey } from '../../app/StorageKey'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { Duel } from '../../battle/duels'
import type { Vec2 } from '../../engine'
import { storage } from '../../framework'
import { GuildModel } from '../GuildModel'
import { entryOrLast, GuildTransVal, wayOf } from './rules'
import type { CarryConfig, CarryTypeRow } from './tables'

export type EscortBox = Message<'Escort_Box'>
export type EscortGuild = Message<'Escort_Guild'>
export type EscortMember = Message<'Escort_Member'>
type GuildId = number | string

const { Keys, Red, Alert } = GuildTransVal
/** the results of `getBoxState` */
export const BoxState = { waiting: 1, moving: 2, empty: 3 } as const
/** seconds between the end of the player's way and the report to the server */
const ARRIVAL = 0.6

export interface RobGuild {
  readonly flag: number
  readonly guild: EscortGuild
  readonly boxes: readonly EscortBox[]
}
/** The position of a moving box on the screen, and its further way. */
export interface BoxWay {
  readonly speed: number
  readonly nowPos: Vec2
  readonly endPos: Vec2
  readonly leftTime: number
  /**
   * In units of the track, whereas `nowPos` and `endPos` are already scaled for the scene.
   */
  readonly curY: number
  readonly totleTime: number
}

/**
 * Ids occur as numbers and as text, so 12 and '12' have to count as the same.
 */
export const isSameId = (one: GuildId, other: GuildId): boolean => String(one) === String(other)

/** Escorts of treasure: the boxes of all territories that were seen, and the box that the player carries. */
export class GuildTransNewModel extends BaseModel {
  declare static readonly ins: GuildTransNewModel

  readonly RES = 'gui/guild/img/guild_trans#'
  readonly fightId = Duel.escort
  /** guild -> place in the row -> box */
  readonly boxList = new Map<string, Map<number, EscortBox>>()
  readonly guildInfo = new KnownMap<string, EscortGuild>()
  private readonly carried = new Known<EscortBox | undefined>(undefined)
  readonly robList = new Answers<RobGuild>()
  readonly boxLogs = new Answers<Message<'Escort_Box_Log'>>()
  readonly transMember = new Answers<EscortMember>()
  next_refresh_time = 0
  open = false
  /** guilds of several servers take part */
  kuafu = false
  robRed = false
  recordRed = false
  treasureRed = true
  /** seconds for which the next boxes are kept back: a fight has to begin first */
  updateDelay = 0
  /** a timer waits for the end of the player's way */
  private isWatching = false

  /** the box that the player carries */
  get myBox(): EscortBox | undefined {
    return this.carried.value
  }

  set myBox(box: EscortBox | undefined) {
    this.carried.value = box
  }

  get config(): CarryConfig {
    return zq.cfg.get('GuildCarry').get('Config')
  }

  override setModuleDefaultDatas(notify = false): void {
    // `task` is no key of its own but a base to which the id of a task is added, so it gets no
    // default here.
    const { task: _, ...keys } = Keys
    this.setDatas(Object.fromEntries(Object.values(keys).map((key) => [key, 0])), notify)
  }

  override onSetMetaData(key: number): void {
    if (key === Keys.have_award) {
      zq.gms.dispatchEvent('GuildTransGetAward')
    }
  }

  value(key: number): number {
    return Number(this.get(key) ?? 0)
  }

  // ---------------------------------------------------------------- boxes

  getBoxCfg({ type, level }: Pick<EscortBox, 'type' | 'level'>): CarryTypeRow | undefined {
    return zq.cfg.get('GuildCarry').get('CarryType').get(type)?.get(level) ?? undefined
  }

  getBoxState({ type, move_role_id }: EscortBox): number {
    // The type decides first: a place without one is empty whatever its carrier. A carrier id of 0
    // means that the box is waiting.
    return type ? (move_role_id ? BoxState.moving : BoxState.waiting) : BoxState.empty
  }

  getBox(guildId: GuildId, idx: number): EscortBox | undefined {
    return this.boxList.get(String(guildId))?.get(idx)
  }

  /** `scale`: units of the scene for each unit of the track; `x`: position of the box's column */
  getParam(box: EscortBox, scale = 1, x = 0): BoxWay {
    const { carry_length: length } = this.config
    const { carry_time = [] } = this.getBoxCfg(box) ?? {}
    const { speed, at, left, total } = wayOf(box, length, carry_time, zq.timer.getServerTime())
    // With a scale of 2, a box at 150 on the track has `curY` 150 and `nowPos.y` 300. A way that
    // is no robbery ends at 0.
    const end = box.move_is_grab ? length : 0
    return {
      speed,
      curY: at,
      leftTime: left,
      totleTime: total,
      nowPos: { x, y: at * scale },
      endPos: { x, y: end * scale },
    }
  }

  /** The speed at which the player would carry the box. */
  ownSpeed(box: EscortBox): number {
    // The length of the track divided by the time for the player's present count: 600 / 120 gives
    // 5.
    return this.config.carry_length / entryOrLast(this.getBoxCfg(box)?.carry_time ?? [], this.targetPro)
  }

  setBoxList(boxes: readonly EscortBox[]): void {
    for (const box of boxes) {
      const guild = String(box.guild_id)
      // Boxes are merged into the guild's map: one with a known `idx` replaces the old one, and
      // those that the message leaves out stay.
      this.boxList.set(guild, (this.boxList.get(guild) ?? new Map<number, EscortBox>()).set(box.idx, box))
    }
    // The event names a box only when the message held exactly one; otherwise `boxData` is
    // undefined and a listener has to look for itself.
    const boxData = boxes.length === 1 ? boxes[0] : undefined
    // Only the event waits; the map above is already up to date. The delay is reset when the event
    // goes out, so that it does not slow down later updates.
    zq.timer.scheduleOnce(() => {
      this.updateDelay = 0
      zq.gms.dispatchEvent('GuildTransBoxUpdate', { boxData })
    }, this.updateDelay)
  }

  setTransGuild(guild: EscortGuild | undefined): void {
    if (guild) {
      this.guildInfo.set(String(guild.id), guild)
    }
  }

  setRobList(boxes: readonly EscortBox[], flag: number, guild: EscortGuild): void {
    this.robList.add({ flag, guild, boxes })
  }

  setMemberTrans(member: EscortMember): void {
    // With `act` 1 a single member has changed and is replaced in the list by role id. Otherwise
    // the member is one entry of a longer answer, which the proxy ends.
    if (member.act === 1) {
      this.transMember.replace(member, ({ role_id }) => role_id === member.role_id)
    } else {
      this.transMember.add(member)
    }
  }

  // ---------------------------------------------------------------- the shown territory

  get transGuildId(): GuildId {
    // The stored choice counts only while escorts are open. When they are closed, or nothing is
    // stored, the player's own guild is shown.
    return (this.open && (storage.get(StorageKey.GuildTransCurId) as GuildId)) || GuildModel.ins.guild_id
  }

  set transGuildId(id: GuildId) {
    storage.set(StorageKey.GuildTransCurId, id)
  }

  isOwnGuild(id: GuildId): boolean {
    const { guild_id } = GuildModel.ins
    // Without the first test, a player with guild id 0 would match boxes whose guild id is 0 too.
    return !!guild_id && isSameId(guild_id, id)
  }

  // ---------------------------------------------------------------- the player's escort

  setMyBox(box: EscortBox | undefined): void {
    this.myBox = box
    this.setBoxTime()
  }

  setBoxTime(): void {
    // The old watch has to go first, or a second message about the box would add the listener
    // again. When the box is gone or not moving, no new watch starts.
    this.removeTime()
    if (this.myBox && this.getBoxState(this.myBox) === BoxState.moving) {
      this.isWatching = true
      zq.gms.on('GlobalPerSecond', this.onSecond, this)
      // The way may be over already, so the first check does not wait for the next second. It can
      // end the watch at once, which is why `isWatching` has to be set before.
      this.onSecond()
    }
  }

  onSecond(): void {
    if (this.myBox && this.getParam(this.myBox).leftTime <= 0) {
      // Ends the watch before the report is scheduled; otherwise each further second would
      // schedule another one.
      this.removeTime()
      zq.timer.scheduleOnce(() => zq.proxy.guild.reqTransComplete(), ARRIVAL)
    }
  }

  removeTime(): void {
    if (this.isWatching) {
      this.isWatching = false
      zq.gms.off('GlobalPerSecond', this.onSecond, this)
    }
  }

  getTransCount(): { trans_count: number; carry_num: number } {
    return { trans_count: this.targetPro, carry_num: this.config.carry_num }
  }

  getMaxWaveCount(): number {
    // The keys are numbers written as text: '1', '3' and '5' give 5. The 0 covers an empty table,
    // for which `Math.max` alone would return -Infinity.
    return Math.max(0, ...Object.keys(this.config.waive_dec).map(Number))
  }

  /** The seconds that the player has to wait after giving up once more. */
  getCoolTime(): number {
    return entryOrLast(this.config.waive_time, this.value(Keys.giveup_count))
  }

  // ---------------------------------------------------------------- tasks

  get targetPro(): number {
    return this.value(Keys.trans_count)
  }

  getTargetState(id: number): Claim {
    // A task without a row needs infinitely many escorts and so cannot become ready. With a
    // `number` of 3, a count of 2 is pending and 3 is ready, unless the award was claimed.
    const { number = Number.POSITIVE_INFINITY } = zq.cfg.get('GuildCarry').get('Task').get(id) ?? {}
    if (this.value(Keys.task + id)) {
      return Claim.claimed
    }
    return number <= this.targetPro ? Claim.ready : Claim.pending
  }

  // ---------------------------------------------------------------- badges

  setOpen(open: boolean, kuafu: boolean): void {
    this.open = open
    this.kuafu = kuafu
    zq.gms.dispatchEvent('GuildTransOpen')
  }

  setAlert(type: number): void {
    if (type === Alert.robbed) {
      this.robRed = true
    } else if (type === Alert.record) {
      this.recordRed = true
    }
  }

  protected override checkRed(): void {
    this.checkTransRecordRed()
    this.checkCanTransRed()
    this.checkTreasureRed()
    this.checkRobRed()
    this.checkTargetRed()
  }

  private light(red: number, isLit: boolean): boolean {
    // Every badge of this model passes through here, so leaving the guild puts each one out at its
    // next check.
    const isOn = !!GuildModel.ins.guild_id && isLit
    zq.rd.setRdTimes(red, Number(isOn))
    return isOn
  }

  checkCanTransRed(): void {
    // If the highest key of `waive_dec` is 5, the badge can be lit at a count of 4 but not at 5.
    // Carrying a box puts it out as well.
    this.light(Red.carry, this.open && this.targetPro < this.getMaxWaveCount() && !this.myBox)
  }

  checkRobRed(): void {
    this.light(Red.robbed, this.open && this.robRed)
  }

  checkTransRecordRed(): void {
    this.light(Red.records, this.open && this.recordRed)
  }

  checkTreasureRed(): boolean {
    // Depends on the territory shown: looking at another guild's puts the badge out. The items are
    // counted only when the other conditions hold.
    const isThere = this.open && this.treasureRed && this.isOwnGuild(this.transGuildId)
    return this.light(Red.treasure, isThere && GameUtils.isEnoughItem([this.config.treasury_cost]))
  }

  checkTargetRed(): void {
    // Does not ask for `open`, unlike the other badges, so a ready task stays lit while escorts
    // are closed.
    const tasks = zq.cfg.get('GuildCarry').get('Task').values
    this.light(
      Red.task,
      tasks.some(({ id }) => this.getTargetState(id) === Claim.ready),
    )
  }

  // ---------------------------------------------------------------- elsewhere

  /** Whether the chat has its channel for escorts now. */
  chatEnterOpen(): boolean {
    const { weekday, start_time } = this.config
    const end = DateUtils.getTimeByHHMMSS(zq.cfg.get('Tips').get('ChatConfig').impose_end_time)
    const now = zq.timer.getTodayPassTime()
    // The hour is the first two characters of the start: '20:00:00' gives 72000 seconds. The start
    // is included and the end is not. `in` looks at the keys of `weekday`, not at its values.
    return DateUtils.getWeekDate() in weekday && now >= 3600 * Number(String(start_time).slice(0, 2)) && now < end
  }

  /** @public */
  isShowBulle(): boolean {
    return false
  }
}
