import { ComScrollAdapter } from '../../../ui'
import { isMine } from '../ChatLines'
import { ChatModel } from '../ChatModel'
import { ChatRankModel } from '../ChatRankModel'
import type { ChatListEntry } from '../cells/ChatCell'
import { ASSISTANT, ChatSerTypeEnum, ClassTypeEnum, FIRST_PARTNER, getTabTypeBySerType } from '../channels'
import { type ChatInfo, timeOf } from '../lines'
import { isRecruiting } from '../texts/recruits'
import type { ChatWin } from './ChatWin'

const MOST = 50
/** distance from the end that still counts as the end */
const NEAR = 30
const { partner, lineUp, purchase, tip, tip2, battle, dianfeng, answer, rank, fishing } = ClassTypeEnum

/** The cells of the prefab, in their order: lines of other players, then the player's own. */
export const LineTag = {
  content: 1,
  purchase: 2,
  ownPurchase: 3,
  plain: 4,
  ownLineUp: 5,
  lineUp: 6,
  ownContent: 7,
  ownBattle: 8,
  battle: 9,
  dianfeng: 10,
  answer: 11,
  rank: 12,
  recruit: 13,
  ownRecruit: 14,
  ownFishing: 15,
  fishing: 16,
} as const

type Tags = readonly [others: number, own: number]
const CONTENT: Tags = [LineTag.content, LineTag.ownContent]
const RECRUIT: Tags = [LineTag.recruit, LineTag.ownRecruit]
const TAGS: { readonly [kind: number]: Tags | undefined } = {
  [purchase]: [LineTag.purchase, LineTag.ownPurchase],
  [lineUp]: [LineTag.lineUp, LineTag.ownLineUp],
  [tip]: [LineTag.plain, LineTag.plain],
  [tip2]: [LineTag.plain, LineTag.plain],
  [battle]: [LineTag.battle, LineTag.ownBattle],
  [dianfeng]: [LineTag.dianfeng, LineTag.dianfeng],
  [answer]: [LineTag.answer, LineTag.answer],
  [rank]: [LineTag.rank, LineTag.rank],
  [fishing]: [LineTag.fishing, LineTag.ownFishing],
  [partner]: CONTENT,
}

const entryOf = (vo: ChatInfo): ChatListEntry => {
  const tags = isRecruiting(vo) ? RECRUIT : (TAGS[vo.class_type ?? 0] ?? CONTENT)
  return { vo, other: { tag: tags[isMine(vo) ? 1 : 0] } }
}
/** Lines of rankings are created anew each time. Those of the next day are others. */
const isSame = (a: ChatInfo | undefined, b: ChatInfo | undefined): boolean =>
  a === b || (a?.class_type === rank && b?.class_type === rank && a.content === b.content && timeOf(a) === timeOf(b))

const canLike = ({ class_type, content }: ChatInfo): boolean =>
  class_type === rank && ChatRankModel.ins.canLike(Number(content))

/**
 * The lines of the chosen channel: the last fifty, and all lines that come while the player reads further up. An older
 * ranking stays above them as long as somebody in it can be liked.
 */
export class LineList {
  private shown: readonly ChatInfo[] = []
  private noReadCnt = 0

  constructor(private readonly win: ChatWin) {
    this.later = win.doDelay(() => this.draw())
  }

  private get list(): ComScrollAdapter<ChatListEntry> {
    return this.win.get('listView', ComScrollAdapter) as ComScrollAdapter<ChatListEntry>
  }

  begin(): void {
    this.list.setTempletSelector(this, ({ other }: ChatListEntry) => other.tag - 1)
    this.win.get('listView')?.on('scroll-ended', this.onRest, this)
    this.win.setOnClickButton('boxNew', () => this.toEnd(0.1))
    this.win.setOnClickButton('boxLikes', () => this.goToPlace(this.shown.findIndex(canLike)))
  }

  /** Shows another channel. */
  turn(): void {
    this.shown = []
    this.draw()
  }

  /** A burst of lines is drawn once. */
  readonly later: () => void

  private linesNow(): readonly ChatInfo[] {
    const { sendType } = this.win
    const chat = ChatModel.ins
    if (Number(sendType) === ASSISTANT) {
      return chat.assistant.getHelpRealChat()
    }
    if (Number(sendType) > FIRST_PARTNER) {
      return chat.getFriendChatById(sendType)
    }
    return sendType === ChatSerTypeEnum.system ? chat.getSystemList() : chat.setChatListByType(Number(sendType))
  }

  draw(): void {
    const { win } = this
    const all = win.sendType ? this.linesNow() : []
    const isTurned = this.shown.length === 0
    const wasAtEnd = isTurned || this.isAtEnd
    const added = this.put(all, wasAtEnd)
    const newest = all.at(-1)
    if (wasAtEnd || (added > 0 && newest && isMine(newest))) {
      this.toEnd(isTurned ? 0 : 0.2)
    } else {
      this.noReadCnt += added
      win.keepDrawn(this.drawNews)
    }
    win.keepDrawn(this.drawNotes)
    win.keepDrawn(this.drawLikes)
    this.markRead(newest)
  }

  /** Keeps the shown lines in place, and gives the number of new lines after them. */
  private put(all: readonly ChatInfo[], trims: boolean): number {
    const { shown } = this
    const isShown = (line: ChatInfo) => shown.some((one) => isSame(one, line))
    // a login tells all lines anew, but the same rankings
    const isKnown = (line: ChatInfo) => line.class_type !== rank && isShown(line)
    let known = all.length
    while (known > 0 && !isKnown(all[known - 1] as ChatInfo)) {
      known--
    }
    const start = trims ? all.length - MOST : known
    const next = all.filter((line, at) => at >= start || canLike(line) || (!trims && isShown(line)))
    const added = all.slice(known).filter((line) => !isShown(line)).length
    this.change(next)
    this.shown = next
    return added
  }

  /** Entries that stay keep their cells, if the others have left or come in one piece. */
  private change(next: readonly ChatInfo[]): void {
    const { list, shown } = this
    let head = 0
    while (head < shown.length && isSame(shown[head], next[head])) {
      head++
    }
    const tail = shown.findIndex((line, at) => at > head && isSame(line, next[head]))
    const left = [...shown.slice(0, head), ...(tail < 0 ? [] : shown.slice(tail))]
    if (left.length > 0 && left.every((line, at) => isSame(line, next[at]))) {
      list.removeItems(head, shown.length - left.length)
      list.insertItemsAt(next.slice(left.length).map(entryOf))
    } else {
      list.replaceAll(next.map(entryOf))
    }
  }

  private get isAtEnd(): boolean {
    const { position, maxPosition } = this.list.scrollManager
    return position >= maxPosition - NEAR
  }

  private toEnd(seconds: number): void {
    this.noReadCnt = 0
    this.win.keepDrawn(this.drawNews)
    this.list.scrollToFooter(seconds)
  }

  /** Scrolls to the end again after the list has changed its size. */
  keepAtEnd(): void {
    if (this.isAtEnd) {
      this.list.scrollToFooter(0)
    }
  }

  private onRest(): void {
    if (this.noReadCnt > 0 && this.isAtEnd) {
      this.noReadCnt = 0
      this.win.keepDrawn(this.drawNews)
    }
  }

  private readonly drawNews = (): void => {
    const { win, noReadCnt } = this
    const isHeard = ChatModel.ins.getFlagPBByType(this.place)
    win.setShown('boxNew', noReadCnt > 0 && isHeard)
    win.updateLabel('lbNew', win.localized('chat.noRead', noReadCnt))
  }

  /** tab of the channel, or the partner */
  private get place(): number | string {
    const { sendType } = this.win
    return Number(sendType) > FIRST_PARTNER ? sendType : getTabTypeBySerType(Number(sendType))
  }

  /** Shows a text where the list has no lines, and hides the input where the player can't write. */
  private readonly drawNotes = (): void => {
    const { win, shown } = this
    const isHeard = ChatModel.ins.getFlagPBByType(this.place)
    const isAlone = win.sendType === ChatSerTypeEnum.guild && !win.hasGuild
    const isTalk = Number(win.sendType) > FIRST_PARTNER && Number(win.sendType) !== ASSISTANT
    win.setShown('boxNoGuild', isAlone)
    win.setShown('lbEmpty', isHeard && !isAlone && shown.length === 0)
    win.setShown('lbShielded', !isHeard && !isAlone)
    win.setShown('lbHint', isTalk && shown.length > 0)
    win.setShown('boxInput', win.mayWrite)
    win.keepDrawn(win.drawQuiz)
  }

  /** Below the newest line one leads to the ranking in which somebody can still be liked. */
  private readonly drawLikes = (): void => {
    const { win, shown } = this
    const waits = shown.slice(0, -1).some(canLike)
    if (win.get('boxLikes')?.active !== waits) {
      win.setShown('boxLikes', waits)
      this.keepAtEnd()
    }
  }

  private markRead(newest: ChatInfo | undefined): void {
    const { sendType } = this.win
    const chat = ChatModel.ins
    if (newest && Number(sendType) !== ASSISTANT) {
      chat.marks.setRead(sendType, timeOf(newest))
    }
    chat.setRedNum(sendType)
  }

  /** Scrolls to the line that mentions the player, if the list still has it. */
  goTo(id: string | undefined): void {
    this.goToPlace(this.shown.findIndex((line) => line.id === id))
  }

  private goToPlace(at: number): void {
    if (at >= 0) {
      this.list.scrollToModelIndex(0.2, at, 'center')
    }
  }
}
