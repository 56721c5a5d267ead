import { inOneLine, nameOnScreen } from '../../../proto/names'
import { BaseModel } from '../../app/BaseModel'
import { GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { Known, KnownMap } from '../../app/reads'
import { models } from '../../app/registry'
import { StringUtils } from '../../app/utils/StringUtils'
import { ChatSerTypeEnum, ClassTypeEnum, checkOpenByType, getTabTypeBySerType } from './channels'
import { type ChatEntry, type ChatInfo, type ChatPartner, LONGEST_LINE, timeOf } from './lines'
import { ChatMarks } from './marks'
import { helpTexts, tipText } from './texts/tips'

const { system, world, guild, friend, cross, dianfeng } = ChatSerTypeEnum
const { text, dianfeng: duel, tip, tip2, help, help2, zhushouSys } = ClassTypeEnum
/** notices of the game, without a speaker */
const NOTICES: readonly number[] = [tip, tip2, zhushouSys]
const TYPED: readonly number[] = [text, duel]
/** when the home page has more lines than MOST_HEARD, only the KEPT newest lines of each channel stay */
const MOST_HEARD = 500
const KEPT = 20
type Key = number | string

/** a stored line with its place */
interface Kept {
  readonly line: ChatInfo
  /** channel or partner */
  readonly place: Key
  /** the player has not muted this channel */
  readonly isHeard: boolean
  /** the player hasn't read the line yet */
  readonly isNew: boolean
}

export const isMine = ({ role_id }: ChatInfo): boolean => String(role_id) === String(models.RoleModel.role_id)

/**
 * Cuts text that a player has typed. Text that the game writes for a player, such as a shared partner, is longer and stays
 * whole.
 */
const asTyped = ({ system_id, content }: ChatInfo, class_type: number): string =>
  TYPED.includes(class_type) && !system_id ? inOneLine(StringUtils.sub(content, LONGEST_LINE)) : content

/** Private talks have no notices: a line that claims to be one is shown as plain text of its sender. */
const kindOf = ({ type, class_type = text }: ChatEntry): number =>
  type === friend && NOTICES.includes(class_type) ? text : class_type

/** Stores all chat lines by channel and by partner, with the number of unread ones. */
export abstract class ChatLines extends BaseModel {
  /** channel -> its lines, the oldest first */
  readonly chatMap = new Map<number, ChatInfo[]>()
  /** partner -> lines of the talk between the partner and the player */
  readonly chatFriMap = new Map<string, ChatInfo[]>()
  /** partner -> a record with the partner's name and head */
  readonly friMap = new KnownMap<string, ChatInfo | ChatPartner>()
  readonly marks = new ChatMarks()
  /** lines that the home page may show */
  protected readonly heard = new Known<readonly ChatEntry[]>([])
  /** channel or partner -> number of unread lines */
  private readonly redNumMap = new KnownMap<string, number>()
  /** channel -> lines that mention the player */
  private readonly channelCallMap = new KnownMap<number, readonly ChatInfo[]>()

  protected forgetLines(): void {
    for (const map of [this.chatMap, this.chatFriMap, this.redNumMap, this.channelCallMap]) {
      map.clear()
    }
    this.heard.value = []
  }

  // ---------------------------------------------------------------- new lines

  setChatData(entry: ChatEntry): void {
    const { type, chat_info } = entry
    const class_type = kindOf(entry)
    if (models.FriendModel.isBanned(chat_info.role_id ?? 0)) {
      return
    }
    const line = { ...chat_info, content: asTyped(chat_info, class_type), class_type }
    const kept = type === friend ? this.keepPrivate(line) : this.keepPublic(line, type)
    if (!kept) {
      return
    }
    if (kept.isNew && callsPlayer(kept.line)) {
      this.channelCallMap.set(type, [...(this.channelCallMap.get(type) ?? []), kept.line])
      const uid = type === friend ? kept.place : type
      GmsMgr.dispatchEvent('ChatCallMe', { data: { type, chat_info: kept.line, class_type }, moveIdx: line.id, uid })
    }
    if (kept.isHeard && type !== system) {
      this.setAllChat({ type, chat_info: kept.line, class_type })
    }
    if (GlobalVar.isEnterGame) {
      GmsMgr.dispatchEvent('UpdateChatData', type)
      if (type === cross) {
        GmsMgr.dispatchEvent('ChatCrossData', kept.line)
      }
    }
  }

  private keepPrivate(line: ChatInfo): Kept | null {
    const { marks } = this
    const partner = partnerOf(line)
    if (marks.closedUntil(partner) >= timeOf(line)) {
      return null
    }
    marks.openTalk(partner)
    append(this.chatFriMap, partner, line)
    // a line of the partner has newer data about the partner than a line that the player sent
    if (!isMine(line) || !this.friMap.has(partner)) {
      this.friMap.set(partner, line)
    }
    const isHeard = this.getFlagPBByType(partner)
    const isNew = isHeard && timeOf(line) > marks.readUntil(partner)
    if (isNew) {
      this.setRedNum(partner, this.getRedNum(partner) + 1)
    }
    return { line, place: partner, isHeard, isNew }
  }

  private keepPublic(told: ChatInfo, code: number): Kept | null {
    const isTip = told.class_type === tip || told.class_type === tip2
    const content = isTip ? composed(told, code) : told.content
    if (content === undefined) {
      return null
    }
    const tab = getTabTypeBySerType(code)
    const line = { ...told, content, type: tab }
    append(this.chatMap, code, line)
    const isNew = timeOf(line) > this.marks.readUntil(code)
    // members of a guild get no badge for the world channel
    if (isNew && code !== system && !(code === world && Number(models.GuildModel.guild_id) > 0)) {
      this.setRedNum(code, this.getRedNum(code) + 1)
    }
    return { line, place: code, isHeard: this.getFlagPBByType(tab), isNew }
  }

  /** Shows a tip as a line of a channel; tips of the system channel are skipped. */
  setChatInfo(
    { tip_id, params }: { readonly tip_id: number; readonly params?: readonly string[] },
    code: number,
  ): void {
    const content = tipText(tip_id, params)
    if (code === system || content === undefined) {
      return
    }
    const line = { content, type: getTabTypeBySerType(code), send_time: this.now(), class_type: tip }
    append(this.chatMap, code, line)
    this.setAllChat({ type: code, chat_info: { ...line, name: '' }, class_type: tip })
    if (GlobalVar.isEnterGame) {
      GmsMgr.dispatchEvent('UpdateChatData', code)
    }
  }

  /** Whether the server has sent back this text as a line of the player since then. */
  hasSaid(words: string, since: number): boolean {
    const lines = [...this.chatMap.values(), ...this.chatFriMap.values()].flat()
    return lines.some((line) => isMine(line) && timeOf(line) >= since && line.content === inOneLine(words))
  }

  protected abstract now(): number

  protected setAllChat(entry: ChatEntry): void {
    const all = [...this.heard.value, entry]
    this.heard.value = all.length > MOST_HEARD ? newestOfEach(all) : all
  }

  /** Updates the name of a friend who has changed it. */
  renamePartner(partner: Key, name: string): void {
    const known = this.friMap.get(String(partner))
    if (known) {
      const own = 'to_id' in known && isMine(known) ? { to_name: name } : { name, role_name: name }
      this.friMap.set(String(partner), { ...known, ...own })
      GmsMgr.dispatchEvent('UpdateChatData', friend)
    }
  }

  /** Removes all lines of a player whom this player has banned. */
  delChatInfoById(roleId: Key): void {
    this.setRedNum(roleId)
    this.drop((line) => String(line.role_id) === String(roleId))
  }

  delChatSysById(id: Key): void {
    this.drop((line) => String(line.id) === String(id))
  }

  /** Guild lines belong to that guild: the channel starts empty in the next one. */
  forgetGuild(): void {
    this.chatMap.delete(guild)
    this.heard.value = this.heard.value.filter(({ type }) => type !== guild)
    this.setRedNum(guild)
    this.delCallByChannel(guild)
    GmsMgr.dispatchEvent('UpdateChatData', undefined)
  }

  private drop(isGone: (line: ChatInfo) => boolean): void {
    for (const map of [this.chatMap as Map<Key, ChatInfo[]>, this.chatFriMap as Map<Key, ChatInfo[]>]) {
      for (const [place, lines] of map) {
        const left = lines.filter((line) => !isGone(line))
        const unread = left.filter((line) => timeOf(line) > this.marks.readUntil(place))
        map.set(place, left)
        this.setRedNum(place, Math.min(this.getRedNum(place), unread.length))
      }
    }
    this.heard.value = this.heard.value.filter(({ chat_info }) => !isGone(chat_info))
    for (const [code, calls] of this.channelCallMap) {
      if (calls.every(isGone)) {
        this.channelCallMap.delete(code)
      }
    }
    GmsMgr.dispatchEvent('UpdateChatData', undefined)
  }

  // ---------------------------------------------------------------- unread lines

  /** Whether the player wants to hear of a tab's lines. Lines of a partner always count. */
  getFlagPBByType(tabOrPartner: Key): boolean {
    return Number(tabOrPartner) > 100 || this.marks.hears(Number(tabOrPartner))
  }

  getRedNum(place: Key): number {
    return this.redNumMap.get(String(place)) ?? 0
  }

  setRedNum(place: Key, count = 0): void {
    this.redNumMap.set(String(place), count)
  }

  /** Leaves out muted channels, and closed ones: the chat has no tab on which their lines could be read. */
  getAllUnReadNum(): number {
    const counts = [...this.redNumMap].map(([place, count]) => {
      const code = Number(place)
      const isHeard = code > 100 || (checkOpenByType(code) && this.getFlagPBByType(getTabTypeBySerType(code)))
      return isHeard ? count : 0
    })
    return counts.reduce((sum, count) => sum + count, 0)
  }

  getCallByChannel(code: number): boolean {
    return this.channelCallMap.has(code)
  }

  delCallByChannel(code: number): void {
    this.channelCallMap.delete(code)
  }

  // ---------------------------------------------------------------- stored lines

  getSystemList(): readonly ChatInfo[] {
    return this.chatMap.get(system) ?? []
  }

  getFriendChatById(partner: Key): readonly ChatInfo[] {
    return this.chatFriMap.get(String(partner)) ?? []
  }

  /** The line that another line quotes; undefined when it is no longer stored. */
  lineById(id: string): ChatInfo | undefined {
    for (const lines of [...this.chatMap.values(), ...this.chatFriMap.values()]) {
      const found = lines.find((line) => line.id === id)
      if (found) {
        return found
      }
    }
    return undefined
  }

  getLastTwoGuildChats(): ChatEntry[] {
    return this.heard.value.filter(({ type }) => type === guild).slice(-2)
  }
}

/** After a login the lines don't arrive in the order of their times. */
function newestOfEach(entries: readonly ChatEntry[]): ChatEntry[] {
  const byTime = [...entries].sort((a, b) => timeOf(a.chat_info) - timeOf(b.chat_info))
  const counts = new Map<number, number>()
  const isNew = ({ type }: ChatEntry) => {
    const count = (counts.get(type) ?? 0) + 1
    counts.set(type, count)
    return count <= KEPT
  }
  return byTime.reverse().filter(isNew).reverse()
}

/** The other player of a private line. */
export function partnerOf({ role_id, to_id }: ChatInfo): string {
  return String(String(to_id) === String(models.RoleModel.role_id) ? role_id : to_id)
}

/** Contests put the text of their lines together themselves. */
const composed = (line: ChatInfo, code: number): string | undefined =>
  code === dianfeng
    ? models.TopDuelModel.transChatInfo({ content: line.content, params: (line.params ?? []).map(nameOnScreen) })
    : tipText(line.content, line.params)

function callsPlayer(line: ChatInfo): boolean {
  if (line.class_type === help || line.class_type === help2) {
    return helpTexts(line.content, line.params).some((text) => text.includes('@'))
  }
  return !isMine(line) && line.content.includes(`@${models.RoleModel.role_name}`)
}

function append<K>(map: Map<K, ChatInfo[]>, key: K, line: ChatInfo): void {
  const lines = map.get(key)
  if (lines) {
    lines.push(line)
  } else {
    map.set(key, [line])
  }
}
