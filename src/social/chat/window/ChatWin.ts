/*
 * Runs the chat window: it keeps which channel or partner is shown and leaves the details to an
 * input, an emote panel and a line list, which all read that state from `sendType`. A choice in
 * the tab list goes through `choose`, for private talks also through `fillTalks` and `showTalk`,
 * and ends in `turnTo`, where `sendType` is set. Events refresh the lists, and lines to send leave
 * through `say`.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { aside } from '../../../app/reads'
import { models, UIID } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { zq } from '../../../app/zq'
import { game, type Node, type Vec2 } from '../../../engine'
import { copyToClipBoard } from '../../../net/host/sharing'
import { BaseWinComp, XList } from '../../../ui'
import '../cells'
import { ChatModel } from '../ChatModel'
import type { Saying } from '../ChatProxy'
import { ASSISTANT, ChatChannelEnum, ChatSerTypeEnum, FIRST_PARTNER, getSerTypeByChannel, openTabs } from '../channels'
import type { ChatInfo, ChatPartner } from '../lines'
import { getStrThreePoint } from '../texts/length'
import { ChatAnswerPanel } from './ChatAnswerPanel'
import { ChatInput } from './ChatInput'
import type { ChatTab } from './ChatTabItem'
import { EmotePanel } from './EmotePanel'
import { LineList } from './LineList'

export interface ChatData {
  /** tab; for private talks `data` is the partner */
  readonly type?: number
  readonly data?: ChatPartner
  /** a text that is offered to the player */
  readonly content?: string
  /** a light on the button that sends the text */
  readonly guideEff?: boolean
  /** tab, from links */
  readonly tabIdx?: number
}

const { system, world, guild, friend, cross, dianfeng } = ChatSerTypeEnum
/**
 * Length passed for the short label of server names; `lbArea` gets the full list, one name per
 * row.
 */
const SERVERS = 20

/** The chat: a channel or a private talk at a time. */
export class ChatWin extends BaseWinComp<ChatData | undefined> {
  /** channel or partner that is shown, and gets the player's lines */
  sendType: number | string = 0
  /**
   * The three helpers hold this window and reach one another through it. The emote panel, for
   * example, sends through `win.input`, so this field can't be private.
   */
  readonly input = new ChatInput(this)
  private readonly emotes = new EmotePanel(this)
  private readonly lines = new LineList(this)
  /** the line whose menu is open */
  private held: ChatInfo | undefined
  /**
   * The latest mention: `uid` is the channel or partner to go to, `moveIdx` the id of the line.
   */
  private callMeData: { readonly moveIdx?: string; readonly uid: number | string } | undefined

  override initEvents(): void {
    this.setOnClickButton('btnReturn', () => this.close())
    this.setOnClickButton('btnSet', () => zq.module.open(UIID.ChatSetWin))
    this.setOnClickButton('btnCloseChannel', () => this.chooseTab(cross))
    this.setOnClickButton('btnJoinGuide', () => joinGuild())
    this.setOnClickButton('lbCallMe', this.goToCall)
    this.setOnClickButton('lbwm', () => this.setShown('boxArea', !this.get('boxArea')?.active))
    this.setOnClickButton('boxArea', () => this.setShown('boxArea', false))
    this.setOnClickButton('boxHold', () => this.setShown('boxHold', false))
    this.setOnClickButton('lbfz', this.copy)
    this.setOnClickButton('lbyy', () => this.withHeld((line) => this.input.quote(line)))
    this.addEvent('UpdateChatData', (_, code) => this.onNews(code))
    this.addEvent('ChatCallMe', (_, call) => this.onCall(call))
    this.addEvent('ChatQuoteUpdate', (_, line) => this.input.quote(line))
    this.addEvent('ChatPlayerCall', (_, { content }) => this.input.insertChatInfo(content))
    this.addEvent('ChatFriendStart', (_, partner) => this.startTalk(partner))
    this.addEvent('ChatBoxCopy', (_, [position, line]) => this.openMenu(position, line))
    this.addEvent('ChatCloseFri', (_, partner) => this.closeTalk(partner))
    this.addEvent('GlobalPerSecond', () => this.input.second())
    // The two select handlers must be in place before `initView` chooses a tab, because the
    // channel is shown by way of them.
    this.tabs.setSelectHandler((_: unknown, _at: number, tab: ChatTab | undefined) => this.choose(tab))
    this.get('listFriend', XList)?.setSelectHandler((_: unknown, _at: number, partner: string | undefined) =>
      this.showTalk(partner),
    )
  }

  override initView(): void {
    const { content, guideEff } = this._vdata ?? {}
    this.dispatchEvent('ChatIconShow', false)
    ChatModel.ins.assistant.setChatZhuShou()
    ChatModel.ins.assistant.learnNames()
    this.updateLabel('lbHint', zq.cfg.get('Tips').get('ChatConfig').hint_text)
    this.lines.begin()
    this.emotes.begin()
    this.input.begin(content, guideEff)
    // `chooseFirst` looks up its channel in the tabs, so they are filled before it. Turning to a
    // channel also draws the lines and clears the quote, which is why the helpers have begun by
    // now.
    this.keepDrawn(this.fillTabs)
    this.chooseFirst()
  }

  override onDispose(): void {
    const chat = ChatModel.ins
    // another chat window may have opened in place of this one
    if (chat.nowChannelId === this.sendType) {
      chat.nowChannelId = 0
    }
    this.dispatchEvent('ChatIconShow', true)
  }

  // ---------------------------------------------------------------- channels

  private get tabs(): XList<ChatTab> {
    return this.get('listTab', XList) as XList<ChatTab>
  }

  /** Some channels are open for some hours only. When the shown channel closes, the cross-server channel takes its place. */
  private fillTabs(): void {
    const tabs = openTabs().map((key) => ({
      key,
      serChannel: getSerTypeByChannel(key),
      txt: this.localized(`chat.${key}`),
    }))
    // A private talk has a partner id in `sendType` instead of a channel code, so its tab is found
    // under `friend`.
    const shown = Number(this.sendType) > FIRST_PARTNER ? friend : this.sendType
    const at = tabs.findIndex(({ serChannel }) => serChannel === shown)
    this.updateXList('listTab', tabs).selectedId = at
    // During the first fill `sendType` is still 0, and the choice is left to `chooseFirst`.
    if (shown && at < 0) {
      aside(() => this.chooseTab(cross))
    }
  }

  private chooseFirst(): void {
    const { type, data, tabIdx } = this._vdata ?? {}
    if (type === ChatChannelEnum.friend && data) {
      this.talkWith(data.role_id)
    } else {
      // `type` wins over `tabIdx`, and without either the cross-server channel is chosen. If the
      // wanted channel has no tab, `sendType` is still 0 afterwards and the cross-server channel
      // is tried.
      this.chooseTab(getSerTypeByChannel(type ?? tabIdx ?? ChatChannelEnum.cross))
      if (!this.sendType) {
        this.chooseTab(cross)
      }
    }
  }

  /** Does nothing for a closed channel. */
  private chooseTab(code: number): void {
    const at = this.tabs.data.findIndex(({ serChannel }) => serChannel === code)
    if (at >= 0) {
      this.tabs.setClickIndex(at)
    }
  }

  private choose(tab: ChatTab | undefined): void {
    if (!tab || tab.serChannel === this.sendType) {
      return
    }
    const isTalk = tab.serChannel === friend
    // The tab list has already selected the private tab, so the tab of the former channel is
    // selected again. `choose` then returns early, as that channel is still shown. With no former
    // channel, 0 gives way to `cross`.
    if (isTalk && this.talks.length === 0) {
      zq.module.toast(Tip.nobodyToTalkTo)
      this.chooseTab(Number(this.sendType) || cross)
      return
    }
    this.setShown('boxTabs', !isTalk)
    this.setShown('boxFriends', isTalk)
    if (isTalk) {
      this.fillTalks()
    } else {
      this.turnTo(tab.serChannel)
    }
  }

  private turnTo(sendType: number | string): void {
    const chat = ChatModel.ins
    const isHelp = Number(sendType) === ASSISTANT
    // Must come first: `suggest`, `showServers` and the line list below read `sendType` to decide
    // what belongs to the channel.
    this.sendType = sendType
    chat.nowChannelId = sendType
    // Opening a channel settles its mention. Private talks share one entry under `friend`, whoever
    // the partner is.
    chat.delCallByChannel(Number(sendType) > FIRST_PARTNER ? friend : Number(sendType))
    this.input.setHint(this.localized(isHelp ? 'chat.helpInputTip' : 'chat.otherInputTip'))
    // the assistant only understands text
    this.setShown('btnEmote', !isHelp)
    this.input.quote(null)
    this.emotes.show(false)
    this.suggest('')
    this.setShown('boxArea', false)
    this.setShown('boxHold', false)
    this.showServers()
    this.lines.turn()
  }

  /** Channels in which only the server speaks have no input. */
  get mayWrite(): boolean {
    const silent: readonly (number | string)[] = [dianfeng, world, system]
    // False as well while no channel is chosen, and in the guild channel for a player without a
    // guild.
    return !!this.sendType && !silent.includes(this.sendType) && !(this.sendType === guild && !hasGuild())
  }

  get hasGuild(): boolean {
    return hasGuild()
  }

  private showServers(): void {
    const isCross = this.sendType === cross
    this.setShown('lbwm', false)
    if (isCross) {
      // Names that are still empty are left out. The function passes itself as the callback, and
      // each call builds both labels anew from the whole server list.
      const write = (): void => {
        const names = models.ServerModel.serverList.map((id) => this.getServerNameById(id, write)).filter(Boolean)
        this.setShown('lbwm', names.length > 0)
        this.updateLabel('lbServers', getStrThreePoint(names.join('、'), SERVERS))
        this.updateLabel('lbArea', names.join('\n'))
      }
      write()
    }
  }

  // ---------------------------------------------------------------- private talks

  private get talks(): (number | string)[] {
    // The assistant leads the list when it is open, so it is also the talk that `fillTalks` falls
    // back to.
    const hasHelp = GameUtils.isOpenUIID(UIID.ChatAssistant)
    return [...(hasHelp ? [ASSISTANT] : []), ...ChatModel.ins.getTalks()]
  }

  private fillTalks(chosen?: number | string): void {
    const { talks } = this
    if (talks.length === 0) {
      this.chooseTab(cross)
      return
    }
    const list = this.updateXList('listFriend', talks)
    // Without `chosen` the talk now shown is kept. If the wanted talk is absent, `findIndex` gives
    // -1 and `Math.max` turns that into 0, the first talk. Ids are compared as strings because
    // they occur both as numbers and as strings.
    const at = talks.findIndex((one) => String(one) === String(chosen ?? this.sendType))
    // Clearing the selection lets the click start from none, even if the same row was selected in
    // the former list.
    list.selectedId = -1
    list.setClickIndex(Math.max(0, at))
  }

  private showTalk(partner: number | string | undefined): void {
    // The talk already shown is not turned to again, so refilling the list leaves its quote, emote
    // panel and lines alone.
    if (partner !== undefined && String(partner) !== String(this.sendType)) {
      this.turnTo(partner)
    }
  }

  private talkWith(partner: number | string): void {
    // Names the partner to `fillTalks`, which would otherwise look for the talk in `sendType` or
    // take the first one.
    const tab = this.tabs.data.findIndex(({ serChannel }) => serChannel === friend)
    this.tabs.selectedId = tab
    this.fillTalks(partner)
  }

  /** A talk that begins on a page above the chat opens the chat above that page. */
  private startTalk(partner: ChatPartner): void {
    if (!this.node.active) {
      // The new window receives the partner as its data, and its `chooseFirst` ends in the same
      // `talkWith` as the branch below.
      zq.module.remove(UIID.ChatWin)
      zq.module.open(UIID.ChatWin, { type: ChatChannelEnum.friend, data: partner })
    } else {
      this.talkWith(partner.role_id)
    }
  }

  private closeTalk(partner: number | string): void {
    // The model must drop the talk first, since `fillTalks` reads the talks from there. If the
    // closed talk was the one shown, the first of the remaining ones replaces it, or the
    // cross-server channel if none remains.
    ChatModel.ins.closeTalk(partner)
    this.fillTalks()
  }

  /** Shows the quiz above the channel of several servers. */
  drawQuiz(): void {
    this.get('ChatAnswerPanel', ChatAnswerPanel)?.showIf(this.sendType === cross && ChatModel.ins.showAnswer())
  }

  // ---------------------------------------------------------------- lines

  private onNews(code: number | undefined): void {
    // News without a code may concern private talks too, so it is treated as `friend`. The list of
    // talks is refreshed only while it is visible.
    if ((code ?? friend) === friend && this.get('boxFriends')?.active) {
      this.refreshTalks()
    }
    // no channel is named: lines were removed
    if (!code) {
      this.checkCall()
    }
    this.lines.later()
  }

  /** Updates the list of talks when a new partner speaks, or one is banned. */
  private refreshTalks(): void {
    const list = this.get('listFriend', XList)
    const { talks } = this
    // If the shown partner has gone, another talk is opened. If only the number of talks differs,
    // the rows are replaced and the selection follows the shown partner: when a new talk comes in
    // ahead of it, row 1 becomes row 2. With an equal number the list is left as it is.
    if (Number(this.sendType) > FIRST_PARTNER && !talks.some((one) => String(one) === String(this.sendType))) {
      this.fillTalks()
    } else if (list && talks.length !== list.data.length) {
      list.data = talks
      list.selectedId = talks.findIndex((one) => String(one) === String(this.sendType))
    }
  }

  say(content: string, saying: Saying): void {
    const { sendType } = this
    this.emotes.show(false)
    // Tested before the partner ids, because questions to the assistant go to its model and not to
    // the chat proxy. `saying` is ignored here, and the lines are drawn directly instead of
    // waiting for news.
    if (Number(sendType) === ASSISTANT) {
      ChatModel.ins.assistant.ask(content)
      this.suggest('')
      this.lines.draw()
    } else if (Number(sendType) > FIRST_PARTNER) {
      // The channel is `friend` for every private talk; `role_id` tells which partner is meant.
      zq.proxy.chat.sendChatByType(friend, content, { ...saying, role_id: String(sendType) })
    } else {
      zq.proxy.chat.sendChatByType(Number(sendType), content, saying)
    }
  }

  keepAtEnd(): void {
    this.lines.keepAtEnd()
  }

  /** Suggests questions for the assistant. */
  suggest(words: string): void {
    // Other channels get an empty list, which also hides the box, so callers needn't check the
    // channel.
    const rows = Number(this.sendType) === ASSISTANT ? ChatModel.ins.assistant.suggest(words) : []
    this.setShown('boxSearch', rows.length > 0)
    this.updateSimpleList('listSearch', rows, ({ node, data }: { node: Node; data: (typeof rows)[number] }) => {
      this.updateLabel(node.getChild('xtxt'), data.keyword_dec)
      // A click only fills the input; the player still has to send the question.
      this.setOnClickButton(node, () => {
        this.input.write(data.keyword_dec)
        this.suggest('')
      })
    })
  }

  // ---------------------------------------------------------------- mentions

  private onCall(call: NonNullable<ChatWin['callMeData']>): void {
    this.callMeData = call
    this.setShown('lbCallMe', true)
  }

  /** Hides the mention when its line has been removed with a banned player. */
  private checkCall(): void {
    const { moveIdx } = this.callMeData ?? {}
    // A mention without a line id can't be checked and stays.
    if (moveIdx && !ChatModel.ins.lineById(moveIdx)) {
      this.callMeData = undefined
      this.setShown('lbCallMe', false)
    }
  }

  private goToCall(): void {
    const { moveIdx, uid = 0 } = this.callMeData ?? {}
    this.setShown('lbCallMe', false)
    ChatModel.ins.delCallByChannel(Number(uid) > FIRST_PARTNER ? friend : Number(uid))
    // The channel has to be turned before `goTo`, which searches only the lines that the list now
    // shows. If the line isn't among them, nothing scrolls.
    if (String(uid) !== String(this.sendType)) {
      if (Number(uid) > FIRST_PARTNER) {
        this.talkWith(uid)
      } else {
        this.chooseTab(Number(uid))
      }
    }
    this.lines.goTo(moveIdx)
  }

  // ---------------------------------------------------------------- the menu of a line

  private openMenu({ y }: Vec2, line: ChatInfo): void {
    const box = this.setShown('boxHold', true)
    const menu = this.get('boxMenu')
    this.held = line
    if (box && menu) {
      // hidden until now, neither has a size yet
      game.layoutNow(this.node)
      // Turns the height measured from the centre into a distance from the top edge, then places
      // the menu so that it ends there, within the box. In a box 1000 high with a menu of 200, a
      // local y of -100 gives 600 and the menu starts at 400; a y of 450 gives 50, and the menu
      // starts at 0 instead of -150.
      const top = box.height / 2 - box.toLocal(0, y).y
      place(menu, Math.max(0, Math.min(top - menu.height, box.height - menu.height)))
    }
  }

  private withHeld(action: (line: ChatInfo) => void): void {
    // The menu closes before the action runs, and also when no line is held.
    this.setShown('boxHold', false)
    if (this.held) {
      action(this.held)
    }
  }

  private copy(): void {
    this.withHeld(({ content }) => copyToClipBoard(() => zq.module.toast('chat.copied', true), content))
  }
}

function place(menu: Node, top: number): void {
  const layout = menu.getComponent('Layout') as { pin?: object } | null
  if (layout) {
    // The place is set through the layout's pin; without a `Layout` component the menu stays where
    // it is.
    layout.pin = { top, centreX: 0 }
  }
}

/**
 * A missing id becomes NaN, which is not above 0, and so counts as no guild.
 */
const hasGuild = (): boolean => Number(models.GuildModel.guild_id) > 0

function joinGuild(): void {
  if (GameUtils.checkOpenLimit(UIID.GuildEnterPage)) {
    zq.module.open(UIID.GuildEnterPage)
  }
}
