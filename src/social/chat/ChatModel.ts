import type { Message } from '../../../proto'
import { GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { GameUtils } from '../../app/items/GameUtils'
import { Known, KnownMap } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import type { StoredFight } from '../../battle/service/Replays'
import { rechargeText } from '../../net/host/prices'
import { AnswerState } from './AnswerModel'
import { Assistant } from './Assistant'
import { ChatLines } from './ChatLines'
import {
  ASSISTANT,
  ChatChannelEnum,
  ChatSerTypeEnum,
  ClassTypeEnum,
  checkOpenByType,
  getSerTypeByChannel,
  getTabTypeBySerType,
} from './channels'
import { type ChatEntry, type ChatInfo, type ChatPartner, timeOf } from './lines'
import { repalceEmot } from './texts/emotes'

export type LikeRow = Message<'Res_Chat_Like'>
type Needs = Message<'Res_Chat_Config'>
type Key = number | string

/** ids of the lines that welcome the player */
const WELCOME: readonly (string | undefined)[] = ['1', '2']
const PLACEHOLDER = { head: 60012012, head_frame: 60200001, type: ChatChannelEnum.cross }

/** After a reconnection the old lines come after the welcome: the welcome counts as the oldest line. */
const orderOf = ({ chat_info }: ChatEntry): number => (WELCOME.includes(chat_info.id) ? 0 : timeOf(chat_info))

/** The chat: its lines, the conditions for talking, and records that players share. */
export class ChatModel extends ChatLines {
  declare static readonly ins: ChatModel

  /** id of the guild whose advertisement the player has last tapped */
  searchGuildId = ''
  /** the channel that the chat shows, or the partner's id */
  nowChannelId: Key = 0
  readonly assistant = new Assistant()
  /** kind of ranking -> place -> the player at that place */
  private readonly rankLikeMap = new KnownMap<number, KnownMap<number, LikeRow>>()
  private readonly needs = new Known<Needs | null>(null)
  /** line-ups and partners that players share, by their id on the battle-log service */
  private readonly records = new Map<string, object>()
  /** battles that players share */
  private readonly zjMap = new Map<string, StoredFight>()
  readonly repalceEmot = repalceEmot

  constructor() {
    super()
    GmsMgr.on('GameReconnectSuc', this.beginAnew, this)
    GmsMgr.on('LoginSuccess', this.leaveWorld, this)
  }

  /** Removes the badge of the world channel for members of a guild; after a login the guild is known later than the lines. */
  private leaveWorld(): void {
    if (Number(models.GuildModel.guild_id) > 0) {
      this.setRedNum(ChatSerTypeEnum.world)
    }
  }

  /** The login sends all lines again. The list of talks stays. */
  private beginAnew(): void {
    this.forgetLines()
    this.rankLikeMap.clear()
  }

  override onDispose(): void {
    this.beginAnew()
    this.friMap.clear()
  }

  protected override now(): number {
    return zq.timer.getServerTime()
  }

  // ---------------------------------------------------------------- conditions for talking

  updateChatConfig(needs: Needs): void {
    this.needs.value = needs
  }

  /** True when the player may talk; otherwise `tells` shows the missing condition. */
  showChatLimit(tells = false): boolean {
    const needs = this.needs.value
    if (!needs) {
      return false
    }
    const lack = lackOf(needs)
    if (lack && tells) {
      zq.module.toast(Tip.chatIsLocked, true, [lack])
    }
    return !lack
  }

  /** Whether lines are shown below the idle battle. */
  showChatEnter(): boolean {
    return GameUtils.checkOpenLimit(UIID.ChatWin, false)
  }

  /** The newest two lines for the home page, the older first. */
  getLastTwoChats(): readonly ChatEntry[] {
    if (this.heard.value.length === 0) {
      this.welcome()
    }
    const ids = new Set<string>()
    const newest: ChatEntry[] = []
    const sorted = [...this.heard.value].sort((a, b) => orderOf(a) - orderOf(b))
    for (const entry of sorted.reverse()) {
      const id = entry.chat_info.id ?? ''
      if (newest.length < 2 && checkOpenByType(entry.type) && !ids.has(id)) {
        ids.add(id)
        newest.unshift(entry)
      }
    }
    return newest
  }

  private welcome(): void {
    const { initial_chat_1, initial_chat_2 } = zq.cfg.get('Tips').get('ChatConfig')
    for (const [at, [name, content]] of [initial_chat_1, initial_chat_2].entries()) {
      const line = { ...PLACEHOLDER, name, content, id: WELCOME[at], send_time: this.now() }
      this.setAllChat({ type: ChatSerTypeEnum.cross, chat_info: line })
    }
  }

  // ---------------------------------------------------------------- lines of a channel

  /** The lines of a channel for the window, with the rankings that players can like. */
  setChatListByType(code: number): readonly ChatInfo[] {
    const lines = this.chatMap.get(code) ?? []
    const rankings = this.getRankChat(code)
    return rankings.length > 0 ? [...lines, ...rankings].sort((a, b) => timeOf(a) - timeOf(b)) : lines
  }

  /** The content of a quoted line; empty when the line is not stored. @public */
  getQuoteContentById(id: string): string {
    return this.lineById(id)?.content ?? ''
  }

  /** Whether the quiz has something to show: a running quiz needs a question. */
  showAnswer(): boolean {
    const isRunning = models.AnswerModel.getAnswerState() === AnswerState.running
    return GameUtils.isOpenUIID(UIID.ChatQuiz) && (!isRunning || models.AnswerServenModel.nowIdx > 0)
  }

  // ---------------------------------------------------------------- partners

  /** @public */
  getFriMap(): ReadonlyMap<string, ChatInfo | ChatPartner> {
    return this.friMap
  }

  getFriData(id: Key): ChatInfo | ChatPartner | undefined {
    return Number(id) === ASSISTANT ? this.assistant.partner : this.friMap.get(String(id))
  }

  /** Partners with whom the player talks, the newest talk first. */
  getTalks(): string[] {
    const last = (id: string) => timeOf(this.getFriendChatById(id).at(-1) ?? { content: '', send_time: this.now() })
    return [...this.friMap.keys()].filter((id) => this.marks.isTalking(id)).sort((a, b) => last(b) - last(a))
  }

  openPersonChat(player: ChatPartner): void {
    const id = String(player.role_id)
    if (!this.friMap.has(id)) {
      this.friMap.set(id, player)
    }
    this.marks.openTalk(id)
    if (zq.module.has(UIID.ChatWin)) {
      GmsMgr.dispatchEvent('ChatFriendStart', player)
    } else if (this.showChatLimit(true)) {
      zq.module.open(UIID.ChatWin, { type: ChatChannelEnum.friend, data: player })
    }
  }

  /** Closes a talk: its lines up to now are removed. */
  closeTalk(id: Key): void {
    const last = this.getFriendChatById(id).at(-1)
    this.marks.closeTalk(id, last ? timeOf(last) : this.now())
    this.setRedNum(id)
    this.chatFriMap.delete(String(id))
  }

  // ---------------------------------------------------------------- rankings

  setRankLikeData(row: LikeRow): void {
    const isNew = row.time !== this.getRankTime(row.like_type)
    const rows = this.rankLikeMap.get(row.like_type) ?? new KnownMap<number, LikeRow>()
    this.rankLikeMap.set(row.like_type, rows.set(row.order, row))
    if (isNew && GlobalVar.isEnterGame) {
      const { push_channel } = zq.cfg.get('Tips').get('ChatConfig')
      GmsMgr.dispatchEvent('UpdateChatData', getSerTypeByChannel(push_channel[row.like_type] ?? 0))
    }
  }

  getRankChatByType(likeType: number): ReadonlyMap<number, LikeRow> {
    return this.rankLikeMap.get(likeType) ?? new Map()
  }

  /** The time of the ranking, which the server sends anew every day. */
  getRankTime(likeType: number): number {
    return [...this.getRankChatByType(likeType).values()][0]?.time ?? 0
  }

  get likeTypes(): readonly number[] {
    return [...this.rankLikeMap.keys()]
  }

  /** The rankings that a channel shows as lines. */
  getRankChat(code: number): ChatInfo[] {
    const { push_channel, show_head } = zq.cfg.get('Tips').get('ChatConfig')
    const name = zq.cfg.get('Image').get('Head').get(show_head)?.name ?? ''
    return this.likeTypes
      .filter((likeType) => push_channel[likeType] === getTabTypeBySerType(code))
      .map((likeType) => ({
        id: '0',
        name,
        head: show_head,
        vip: 0,
        refining_id: 0,
        title: 0,
        content: String(likeType),
        send_time: this.getRankTime(likeType),
        class_type: ClassTypeEnum.rank,
      }))
  }

  // ---------------------------------------------------------------- records that players share

  setRecord(id: string, record: object): void {
    this.records.set(id, record)
  }

  getRecord(id: string): object | null {
    return this.records.get(id) ?? null
  }

  setZJRecord(id: string, record: StoredFight): void {
    this.zjMap.set(id, record)
  }

  getZJRecord(id: string): StoredFight | null {
    return this.zjMap.get(id) ?? null
  }
}

/** The missing condition in words; empty when the player may talk. */
function lackOf({ charge, passage, voucher }: Needs): string {
  const { realCharget, usedDiscount, usedVoucher } = models.ChargeModel
  const lacks = {
    money: charge > realCharget,
    stage: passage >= models.ExploreModel.guanka,
    vouchers: voucher > usedDiscount + usedVoucher,
  }
  if (lacks.money && lacks.stage && passage) {
    return rechargeText(GameUtils.localized('chat.needsStageAndMoney', [passage, charge]))
  }
  if (lacks.vouchers && lacks.stage && passage) {
    return GameUtils.localized('chat.needsStageAndVouchers', [passage, voucher])
  }
  if (lacks.money) {
    return rechargeText(GameUtils.localized('chat.needsMoney', [charge]))
  }
  return lacks.stage
    ? GameUtils.localized('chat.needsStage', [passage])
    : lacks.vouchers
      ? GameUtils.localized('chat.needsVouchers', [voucher])
      : ''
}
