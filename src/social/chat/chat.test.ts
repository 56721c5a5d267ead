/*
 * Plays the chat in one simulated session that all the tests share. Lines come in through hear as
 * messages of the server, the player acts through open, write and press, and the results are read
 * from ChatModel, from the nodes or from the requests in sent. pass lets the game run for some
 * seconds, which the window needs before it shows a change. The session is started once, and
 * beforeEach clears windows, chat and records; what a test changes beyond that, such as the guild,
 * the rules or a replaced function, it has to put back itself.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { GlobalVar } from '../../app/GlobalVar'
import { ModuleId, models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { leavePageBelow } from '../../battle_view/scene/pageBelow'
import { EditBox, game, Label, Node, RichText } from '../../engine'
import { named } from '../../engine/testing'
import { getTTEditTag } from '../../net/host/editing'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { ComScrollAdapter, XList } from '../../ui'
import { ChatEnterPanel } from './ChatEnterPanel'
import { ChatModel } from './ChatModel'
import type { ChatListEntry } from './cells/ChatCell'
import { ChatFriendItem } from './cells/panelCells'
import { ChatRankItem } from './cells/rankCells'
import { ASSISTANT, ChatChannelEnum, ChatSerTypeEnum, ClassTypeEnum } from './channels'
import type { ChatInfo } from './lines'
import { repalceBigEmot, repalceEmot } from './texts/emotes'
import { getLenByContent, getStrThreePoint } from './texts/length'
import { readUnit } from './texts/shares'

/**
 * These are the server's numbers, which hear and getRedNum take. The window is opened with numbers
 * of tabs instead: the world channel is 2 here, but 1 in open.
 */
const { system, world, guild, friend, cross } = ChatSerTypeEnum
/**
 * An id far above 100, so it can stand in place of a channel: during a talk with this partner
 * nowChannelId is this very string.
 */
const FRIEND = '83886085'

let player: Playing
/**
 * Runs on through all the tests, so that no id given out by hear comes twice; a repeated id would
 * be dropped as a line already heard.
 */
let lines = 0

// The player starts without a guild, because members of a guild get no unread count for the world
// channel.
beforeAll(async () => {
  player = await play()
  models.GuildModel.guild_id = 0
})

// Closing the windows gets half a second to finish before the chat is emptied. The records of
// requests and faults are cleared last, so that nothing from the closing counts for the next test.
beforeEach(async () => {
  zq.module.clear(true)
  zq.module.clear()
  await pass(0.5)
  player.visitor.state.replies = []
  ChatModel.ins.onDispose()
  player.net.sent.length = 0
  player.faults.length = 0
})

const me = () => String(models.RoleModel.role_id)
/**
 * Delivers a line as the server would, by default as plain text from FRIEND. Each line is one
 * second later than the one before, so the order stays clear even within the same moment. After
 * hundreds of lines these times lie minutes ahead of the server's clock, which is why some tests
 * add 99999 for a line that must be the newest.
 */
function hear(type: number, line: Partial<ChatInfo> & { content: string }, class_type = 0): void {
  lines++
  const chat_info = {
    id: `${7000 + lines}`,
    role_id: FRIEND,
    name: '豆包',
    send_time: zq.timer.getServerTime() + lines,
  }
  // The given fields are spread last, so a test can set its own id, sender or time, for example 5
  // for a very old line.
  player.net.receive(Tell.chat, { type, class_type, chat_info: { ...chat_info, ...line } })
}
/**
 * The lines stand in a ComScrollAdapter, while tabs, partners and emotes are XLists; hence the
 * separate listOf.
 */
const list = () => named('listView')?.getComponent(ComScrollAdapter) as ComScrollAdapter<ChatListEntry>
const said = () => list().sources.map(({ vo }) => vo.content)
/**
 * Replaces the whole text of the input and returns the box, because the box may then hold
 * something else than what was typed, as with a mention that is cut into.
 */
const write = (words: string) => {
  const box = named('editChat')?.getComponent(EditBox) as EditBox
  box.typed(words)
  return box
}
const listOf = (name: string) => named(name)?.getComponent(XList) as XList
const tabs = () => listOf('listTab')
const words = (name: string) => named(name)?.getComponent(Label)?.text
// Each picture is reduced to its name in brackets, so that sizes and other attributes don't matter
// here.
test('tags in typed text are escaped; emotes become pictures, also where a text was cut short', () => {
  const texts = ['#48#', '#49#', '#07#', '嗯#5...', '#1.恭喜', '<color=#ff0000>&</color>']
  const images = texts.map((text) => repalceEmot(text).replace(/<img src='(\w+)'[^>]*>/g, '[$1]'))
  // The fourth text was cut within an emote, and the three dots complete it to picture 5; a single
  // dot after #1 doesn't. In the last text a word joiner follows each opening bracket and each
  // ampersand, so that neither can begin markup.
  expect(images).toEqual([
    '[emoji_48]',
    '#49#',
    '[emoji_07]',
    '嗯[emoji_5]',
    '#1.恭喜',
    '<\u2060color=#ff0000>&\u2060<\u2060/color>',
  ])
  // For the length, a Chinese character counts 2, a letter 1 and an emote 2, together 5. The cut
  // counts differently: four characters and one emote fill the limit of 5, so the emote stays
  // whole and the exclamation mark goes.
  expect([getLenByContent('云a#5#'), getStrThreePoint('云海之上#12#!', 5), getStrThreePoint('云海之上', 3, 1)]).toEqual(
    [5, '云海之上#12#...', '云海...'],
  )
  // The three inputs are an object with a code of 1, broken JSON, and JSON that is no object. All
  // give null instead of an exception.
  expect([readUnit('{"code":1}'), readUnit('{'), readUnit('7')]).toEqual([null, null, null])
})

test("typed lines are cut, and can't look like notices; lines that the game writes stay whole", () => {
  hear(world, { content: '['.repeat(20_000) })
  // Kind 1 is a shared partner. Its text is data, which couldn't be parsed any more if it were cut
  // to 300 like a typed line.
  hear(world, { content: '7'.repeat(500) }, 1)
  expect(ChatModel.ins.setChatListByType(world).map(({ content }) => content.length)).toEqual([300, 500])
  // The 28 line breaks shrink to one space, so a single line can't fill the screen.
  hear(cross, { content: `来${'\n'.repeat(28)}吧` })
  expect(ChatModel.ins.setChatListByType(cross)).toMatchObject([{ content: '来 吧' }])
  const { text, tip, tip2, zhushouSys } = ClassTypeEnum
  // These kinds look like the game's own notices. Coming from a player in a private talk, each one
  // is turned into plain text.
  for (const kind of [tip, tip2, zhushouSys]) {
    hear(friend, { content: '<size=2000>系统公告</size>', to_id: me() }, kind)
  }
  expect(ChatModel.ins.getFriendChatById(FRIEND).map(({ class_type }) => class_type)).toEqual([text, text, text])
  expect(ChatModel.ins.getLastTwoChats().map(({ class_type }) => class_type)).toEqual([text, text])
})

// The counts follow from the state at the moment a line arrives: of the two world lines only the
// first counts, because the second comes while the player is in a guild.
test('unread lines are counted; the system channel is not, nor the world channel for members of a guild', () => {
  const chat = ChatModel.ins
  hear(system, { content: '维护' })
  hear(world, { content: '你好' })
  models.GuildModel.guild_id = 7
  hear(world, { content: '又一句' })
  models.GuildModel.guild_id = 0
  // The channel is read up to a time beyond the next line's, so that line is stored but neither
  // counted nor reported as a mention.
  chat.marks.setRead(cross, zq.timer.getServerTime() + 9999)
  hear(cross, { content: `@${models.RoleModel.role_name} 旧话` })
  expect([system, world, cross].map((code) => chat.getRedNum(code))).toEqual([0, 1, 0])
  models.GuildModel.guild_id = 7
  // A login as a member of a guild clears the world channel's count, and it stays 0 after the
  // guild is left.
  zq.gms.dispatchEvent('LoginSuccess')
  models.GuildModel.guild_id = 0
  expect(chat.getRedNum(world)).toBe(0)
  expect([chat.getCallByChannel(cross), chat.setChatListByType(cross).length]).toEqual([false, 1])
  hear(guild, { content: `@${models.RoleModel.role_name} 来` })
  // The player's own line names the player too, but one's own mention is no call.
  hear(world, { content: `@${models.RoleModel.role_name}`, role_id: me() })
  expect([guild, world].map((code) => chat.getCallByChannel(code))).toEqual([true, false])
})

test('the home page shows the newest two lines once each, and a welcome before there are any', () => {
  const chat = ChatModel.ins
  expect(chat.getLastTwoChats().map(({ type, chat_info }) => [type, chat_info.id])).toEqual([
    [cross, '1'],
    [cross, '2'],
  ])
  hear(cross, { content: '先', id: '11' })
  hear(system, { content: '公告', id: '12' })
  hear(cross, { content: '后', id: '13' })
  hear(cross, { content: '后', id: '13' })
  expect(chat.getLastTwoChats().map(({ chat_info }) => chat_info.id)).toEqual(['11', '13'])
  // the page is drawn before the login has sent the lines of the lost connection
  zq.gms.dispatchEvent('GameReconnectSuc')
  // This call brings the welcome back before the old lines arrive. They must still replace it,
  // although their times, 5 and 9, are far in the past.
  chat.getLastTwoChats()
  hear(cross, { content: '旧', id: '14', send_time: 5 })
  hear(cross, { content: '新', id: '15', send_time: 9 })
  expect(chat.getLastTwoChats().map(({ chat_info }) => chat_info.id)).toEqual(['14', '15'])
  hear(guild, { content: '同门' })
  // A flood of 600 lines in one channel must not push out the single line of the guild.
  for (let at = 0; at < 600; at++) {
    hear(cross, { content: `${at}` })
  }
  const newest = chat.getLastTwoChats().map(({ chat_info }) => chat_info.content)
  expect([newest, chat.getLastTwoGuildChats().length]).toEqual([['598', '599'], 1])
})

test('other screens hold the same two lines; their own words are never taken for tags', async () => {
  hear(cross, { content: '<b>先</b>', id: '21' })
  hear(world, { content: '901741', params: ['甲&乙', '7'], id: '22' }, ClassTypeEnum.tip)
  // The strip is put together by hand: the component gets the path of its prefab, from which its
  // nodes are built. It hangs directly on the root, so the test destroys it at the end.
  const node = game.root.addChild(new Node('strip').setSize(600, 80))
  const panel = Object.assign(node.addComponent(ChatEnterPanel), { _prefabURL: 'gui/chat/ChatEnterPanel' })
  panel.setData(undefined)
  await pass(0.5)
  const shown = [1, 2].map((at) => named('lbContent', named(`ChatAllItem${at}`, node) as Node))
  // Joins the pieces that are really drawn. A bracket can be seen here only if it wasn't taken for
  // markup.
  const read = () =>
    shown.map((one) =>
      one
        ?.getComponent(RichText)
        ?.pieces.map(({ text }) => text)
        .join(''),
    )
  expect(read()).toEqual(['【跨服】豆包：<b>先</b>', expect.stringContaining('甲&乙')])
  // the assistant's notices are rows of the tables
  hear(world, { content: '1', id: '23' }, ClassTypeEnum.zhushouSys)
  await pass(0.5)
  // The content 1 is a row's number, so after the name there must be a Chinese character from the
  // table and not the digit.
  expect(read()[1]).toMatch(/^【世界】dizo：\p{Script=Han}/u)
  node.destroy()
})

test('a player with too little progress is told the missing condition', () => {
  const toasts: unknown[] = []
  const { toast } = zq.module
  // Collects the third argument of each toast, which is the text that the player reads.
  zq.module.toast = (...given: unknown[]) => void toasts.push(given[2])
  const stage = models.ExploreModel.guanka
  const locked = (needs: { charge: number; passage: number; voucher: number }) => {
    player.net.receive(Tell.chatRules, needs)
    return !ChatModel.ins.showChatLimit(true)
  }
  // The current stage isn't passed yet, so a rule with that same number locks the chat, while one
  // less opens it. Only the three locked cases leave a toast; if both stage and payment are
  // missing, one toast names both.
  expect([
    locked({ charge: 0, passage: stage, voucher: 0 }),
    locked({ charge: 0, passage: stage - 1, voucher: 0 }),
    locked({ charge: 99999, passage: stage, voucher: 0 }),
    locked({ charge: 0, passage: 0, voucher: 5 }),
  ]).toEqual([true, false, true, true])
  zq.module.toast = toast
  // The rules outlast this test, so mild ones replace them; otherwise the later tests couldn't
  // speak.
  player.net.receive(Tell.chatRules, { charge: 0, passage: 3, voucher: 0 })
  expect(toasts).toEqual([[`通关${stage}关`], [`通关${stage}关且充值99999元`], ['消费5代金券']])
})

// A use_id of '0' means that nothing is quoted. The second press comes too soon after the first
// and sends nothing, so there is still one request; nine seconds later others have spoken.
test('the player speaks, waits, and is answered', async () => {
  await open('ChatWin')
  write('今日可要同去秘境？')
  await press('btnSend')
  expect(sent(Ask.sayAcrossServers)).toEqual([
    { content: '今日可要同去秘境？', use_id: '0', class_type: 0, partner_code: 0 },
  ])
  expect([said().at(-1), write('再来').text]).toEqual(['今日可要同去秘境？', '再来'])
  await press('btnSend')
  expect(sent(Ask.sayAcrossServers)).toHaveLength(1)
  await pass(9)
  expect(said().length).toBeGreaterThan(1)
  expect(player.faults).toEqual([])
})

// The first press finds an empty input and sends nothing. The emote is still locked, so its line
// is refused and comes back. The next press works at once, because a refusal leaves no waiting
// time.
test('a refused line returns to the input, and the button works again; an empty line is never sent', async () => {
  await open('ChatWin')
  await press('btnSend')
  write('#6050008#')
  await press('btnSend')
  expect([sent(Ask.sayAcrossServers).length, named('editChat')?.getComponent(EditBox)?.text]).toEqual([1, '#6050008#'])
  write('换一句')
  await press('btnSend')
  expect([sent(Ask.sayAcrossServers).length, said().at(-1)]).toEqual([2, '换一句'])
})

test("text from the host's own editor is sent", async () => {
  await open('ChatWin')
  // The press comes first because the tag belongs to the field being edited, and the event has to
  // carry the same one.
  await press('editChat')
  zq.gms.dispatchEvent('TTEditComp', { tag: getTTEditTag(), str: '众仙友安好' })
  expect(words('lbCount')).toBe('(5/30)')
  await press('btnSend')
  expect(sent(Ask.sayAcrossServers)).toMatchObject([{ content: '众仙友安好' }])
})

test('the menu of a line opens above the line, also the first time', async () => {
  await open('ChatWin')
  const line = { id: '1' } as ChatInfo
  const edges: number[] = []
  // The first two heights are equal on purpose: the first opening has to give the same place as a
  // later one, when the menu has been laid out before.
  for (const y of [600, 600, 800]) {
    zq.gms.dispatchEvent('ChatBoxCopy', [{ x: 0, y }, line])
    await pass(0.2)
    edges.push(Math.round(named('boxMenu')?.worldBox().y ?? 0))
    await press('boxHold')
  }
  expect(edges).toEqual([600, 600, 800])
})

test('a mention is deleted as a whole; a quote is sent with the next line', async () => {
  await open('ChatWin')
  zq.gms.dispatchEvent('ChatPlayerCall', { id: FRIEND, content: '@豆包 ' })
  const box = named('editChat')?.getComponent(EditBox) as EditBox
  // The typed text lacks only the space at the end, as after one press of backspace. The whole
  // mention goes with it, so the input is empty.
  expect([box.text, write('@豆包').text]).toEqual(['@豆包 ', ''])
  hear(cross, { content: '原话', id: '4711' })
  await pass(0.3)
  const { vo } = list().sources.at(-1) as ChatListEntry
  zq.gms.dispatchEvent('ChatQuoteUpdate', vo)
  expect(named('lbQuoteInput')?.getComponent(RichText)?.text).toContain('原话')
  write('说得对')
  await press('btnSend')
  expect(sent(Ask.sayAcrossServers)).toMatchObject([{ use_id: '4711' }])
  await pass(0.5)
  const own = list().modelManager.length - 1
  expect([own >= 1, named('boxQuoteInput')]).toEqual([true, null])
})

test('a quoted big emote is a picture; a mention ends when the player has looked at it', async () => {
  await open('ChatWin')
  hear(cross, { content: '#6050001#', id: '4712' })
  // The time lies far ahead, so the line stays unread while the channel is open and the call lasts
  // until the button is pressed.
  hear(cross, { content: `@${models.RoleModel.role_name} 来`, send_time: zq.timer.getServerTime() + 99999 })
  await pass(0.3)
  zq.gms.dispatchEvent('ChatQuoteUpdate', list().sources[0]?.vo as ChatInfo)
  expect(named('lbQuoteInput')?.getComponent(RichText)?.text).toContain("src='6050001'")
  // A number that belongs to no emote gives no picture.
  expect([repalceBigEmot('#6050000#')[0], ChatModel.ins.getCallByChannel(cross)]).toEqual([undefined, true])
  await press('lbCallMe')
  expect([ChatModel.ins.getCallByChannel(cross), inFront('lbCallMe')]).toEqual([false, null])
  hear(world, { content: `@${models.RoleModel.role_name} 喂`, role_id: '77' })
  await pass(0.3)
  const waits = () => [ChatModel.ins.getRedNum(world) > 0, inFront('lbCallMe') !== null, inFront('imgAt') !== null]
  expect(waits()).toEqual([true, true, true])
  // Removing the sender's lines must also take back what they caused: the unread count, the button
  // and the sign on the tab.
  ChatModel.ins.delChatInfoById('77')
  await pass(0.3)
  expect(waits()).toEqual([false, false, false])
})

test('the list has fifty lines; a player who reads further up is told about new ones', async () => {
  for (let at = 0; at < 60; at++) {
    hear(cross, { content: `第${at}句` })
  }
  await open('ChatWin')
  // The window holds the newest 50 of 60 lines, so it begins with number 10, while the model keeps
  // all 60.
  expect([said().length, said()[0], ChatModel.ins.setChatListByType(cross).length]).toEqual([50, '第10句', 60])
  hear(cross, { content: '末句' })
  await pass(0.5)
  expect([said().length, said()[0], said().at(-1)]).toEqual([50, '第11句', '末句'])
  // A tall line and then a short one: in both cases the list must end at its very bottom, so the
  // distance to maxPosition is 0 and no notice appears.
  for (const content of ['话'.repeat(80), '短']) {
    hear(cross, { content })
    await pass(0.5)
    const { position, maxPosition } = list().scrollManager
    expect([Math.round(maxPosition - position), inFront('boxNew')], content).toEqual([0, null])
  }
  hear(cross, { content: '吵闹', role_id: '77' })
  await pass(0.5)
  list().scrollToHeader(0)
  await pass(0.3)
  // lines that remain after a ban are not new
  ChatModel.ins.delChatInfoById('77')
  // One line is new since the player scrolled up. The ban rebuilds the list, and the lines that
  // survive it must not be added to that count.
  hear(cross, { content: '上面' })
  await pass(0.3)
  expect([inFront('boxNew')?.active, inFront('lbNew')?.getComponent(Label)?.text]).toEqual([true, '1条新消息'])
  await press('boxNew')
  expect(inFront('boxNew')).toBeNull()
})

test('a player who scrolls up with the wheel stays there, and is told about new lines', async () => {
  for (let at = 0; at < 40; at++) {
    hear(cross, { content: `第${at}句` })
  }
  await open('ChatWin')
  const { scroller, scrollManager } = list()
  scroller.turn(-600)
  await pass(0.3)
  const { position } = scrollManager
  hear(cross, { content: '新来的' })
  await pass(0.5)
  // The position is compared exactly, since a new line must not move what the player is reading.
  // Turning back to the end removes the notice.
  expect([scrollManager.position, inFront('boxNew') !== null]).toEqual([position, true])
  scroller.turn(5000)
  await pass(0.3)
  expect(inFront('boxNew')).toBeNull()
})

test('private talks begin with the assistant; each has its own lines, and can be closed', async () => {
  hear(friend, { content: '道友好', to_id: me(), to_name: '我' })
  await open('ChatWin')
  // The friends' tab stands last, after the channels, however many of those are open.
  tabs().setClickIndex(tabs().data.length - 1)
  await pass(0.5)
  const talks = () => listOf('listFriend').data.map(String)
  expect(talks()).toEqual([String(ASSISTANT), FRIEND])
  // The assistant answers in the talk itself, so the last two lines are the player's words and the
  // reply.
  write('累计充值')
  await press('btnSend')
  expect([said().slice(-2)[0], said().at(-1)?.startsWith('道友累计充值')]).toEqual(['累计充值', true])
  listOf('listFriend').setClickIndex(1)
  await pass(0.5)
  expect(said()).toEqual(['道友好'])
  zq.gms.dispatchEvent('ChatCloseFri', FRIEND)
  await pass(0.3)
  // A line older than the closing, such as one sent again by the server, doesn't reopen the talk;
  // the later one below does. getTalks leaves the assistant out.
  hear(friend, { content: '旧话', to_id: me(), send_time: 5 })
  expect([talks(), ChatModel.ins.getFriendChatById(FRIEND)]).toEqual([[String(ASSISTANT)], []])
  hear(friend, { content: '新话', to_id: me(), send_time: zq.timer.getServerTime() + 99999 })
  expect(ChatModel.ins.getTalks()).toEqual([FRIEND])
})

test('a talk that another screen starts shows its partner before the first line', async () => {
  // The id comes in as a number, but the talk and the request hold it as a string.
  ChatModel.ins.openPersonChat({ role_id: 83886099, role_name: '采薇', head: 60010004, head_frame: 60200001 })
  await pass(1)
  expect(ChatModel.ins.getTalks()).toEqual(['83886099'])
  const talks = named('listFriend')?.getComponentsInChildren(ChatFriendItem) ?? []
  const names = () => talks.map(({ node }) => named('lbName', node)?.getComponent(Label)?.text)
  expect(names()).toEqual(['dizo', '采薇'])
  // The cells found before are read again, so the new name has to appear in the same nodes.
  ChatModel.ins.renamePartner(83886099, '松间客')
  await pass(0.3)
  expect(names()).toEqual(['dizo', '松间客'])
  write('初次见面')
  await press('btnSend')
  expect(sent(Ask.sayToPlayer)).toMatchObject([{ role_id: '83886099', content: '初次见面' }])
})

test('a talk that begins on a page above the chat comes to the front', async () => {
  await open('ChatWin')
  await open('GuildEnterPage')
  // The guild's page lies over the chat by now. inFront finds the input only if the chat has come
  // above that page.
  ChatModel.ins.openPersonChat({ role_id: 83886099, role_name: '采薇' })
  await pass(1)
  expect([inFront('editChat') !== null, String(ChatModel.ins.nowChannelId)]).toEqual([true, '83886099'])
})

test('partners and line-ups are shared and shown; an unreadable share is a plain line', async () => {
  await open('ChatWin')
  const [card] = models.CardModel.getAllCards()
  // Only the code is given and the content is empty; the text of the share is filled in on the
  // way.
  zq.proxy.chat.sendChatByType(cross, '', { class_type: ClassTypeEnum.partner, partner_code: card?.code })
  zq.proxy.chat.sendChatByType(cross, '', { class_type: ClassTypeEnum.lineUp })
  // The closing brace is missing, so this can't be parsed and is shown as plain text.
  hear(cross, { content: `{"code":${'1'.repeat(120)}` }, ClassTypeEnum.partner)
  // other clients may send any text
  const crafted = JSON.stringify({ code: card?.code, level: { a: 1 }, rest: 'x'.repeat(100) })
  hear(cross, { content: crafted }, ClassTypeEnum.partner)
  hear(cross, { content: `${'255,'.repeat(40)}1` }, ClassTypeEnum.lineUp)
  await pass(1)
  // The level came as an object; it is read as 0, so a cell can rely on a number.
  expect(readUnit(crafted)?.level).toBe(0)
  // people of the world may have spoken before
  const [shared, team] = list().sources.flatMap(({ vo }) => (vo.class_type === ClassTypeEnum.text ? [] : [vo]))
  expect([readUnit(shared?.content ?? '')?.code, (team?.content.length ?? 0) > 100]).toEqual([card?.code, true])
  expect(player.faults).toEqual([])
})

test.each([
  ['210103', 'panel11'],
  ['210104', 'panel12'],
])('the link below the purchase of card %s leads to the tab that sells it', async (card, panel) => {
  await open('ChatWin')
  hear(cross, { content: card, params: ['豆包'] }, ClassTypeEnum.purchase)
  await pass(1)
  await press('lbLink', 1)
  expect(named(panel, named('PrivilegePage') as Node)?.activeInHierarchy).toBe(true)
})

test('a muted channel has no unread lines; the chosen bubble is worn', async () => {
  await open('ChatSetWin')
  const [plain, flowing] = [60600001, 60610002]
  expect(models.ChatBubbleModel.getWearId()).toBe(plain)
  // selectedId is a place in the list and not the bubble's id, so the place has to be looked up.
  listOf('listBubble').selectedId = listOf('listBubble').data.findIndex(({ id }) => id === flowing)
  await press('btnWear')
  expect([sent(Ask.wearChatBubble), models.ChatBubbleModel.getWearId()]).toEqual([[{ code: flowing }], flowing])
  listOf('listTab').setClickIndex(1)
  await pass(0.3)
  const before = ChatModel.ins.getLastTwoChats().length
  // The third toggle stands for the third entry of SWITCHED, the world channel, which is tab 1 in
  // hears.
  await press('tag3')
  // members of a guild hear the guild's channel instead
  models.GuildModel.guild_id = ''
  hear(world, { content: '吵闹' })
  expect([ChatModel.ins.marks.hears(1), ChatModel.ins.getAllUnReadNum(), before]).toEqual([false, 0, 2])
  await press('tag3')
  // The line that came while the channel was muted counts now: muting hides it from the number but
  // doesn't mark it as read.
  expect([ChatModel.ins.marks.hears(1), ChatModel.ins.getAllUnReadNum()]).toEqual([true, 1])
})

test('a locked emote is unlocked with its item, and then sent at once', async () => {
  await open('ChatWin')
  await press('btnEmote')
  // Places count from 0, so 7 is the eighth emote, 6050008. The first pick opens the question, and
  // the same pick further down sends the emote.
  listOf('listBigEmot').pick(7)
  await pass(0.5)
  await press('btnSure')
  expect([sent(Ask.unlockChatEmotes), ChatModel.ins.get(6050008)]).toEqual([[{ code: 6050008 }], 1])
  // A big emote is a line of its own, so sending one must leave the half-written text in the
  // input.
  const box = write('写到一半')
  listOf('listBigEmot').pick(7)
  await pass(0.5)
  // another player may speak in the same moment
  expect([said().includes('#6050008#'), inFront('boxEmot'), box.text]).toEqual([true, null, '写到一半'])
})

test('leaders stand among the lines by their time; one line below leads to them until all were liked', async () => {
  const now = zq.timer.getServerTime()
  // The time of 9 makes these leaders older than any line here; a later call gives a time of its
  // own.
  const like = (order: number, time = 9) => {
    return { like_type: 1, order, id: FRIEND, name: '豆包', int_params: [], num: 3, time }
  }
  const { world: city, player: own } = player.visitor
  // the minute in which the day's first three are chosen has passed
  Object.assign(own.common('liked'), { day: city.today(), rows: [like(1), like(2)] })
  for (const row of [like(1), like(2)]) {
    player.net.receive(Tell.likes, row)
  }
  for (let at = 0; at < 55; at++) {
    hear(world, { content: `第${at}句` })
  }
  await open('ChatWin', { type: 1 })
  const seen = () => [said().length, ...said().slice(0, 2), said().at(-1), inFront('boxLikes') !== null]
  const boards = () => game.root.getComponentsInChildren(ChatRankItem).length
  // they are older than the fifty lines that the list keeps
  expect([seen(), boards(), dot(702703)]).toEqual([[51, '1', '第5句', '第54句', true], 0, 1])
  hear(world, { content: '末句' })
  await pass(0.5)
  // The leaders come on top of the fifty lines: 1 + 50 = 51. They are above the visible part, so
  // no board is drawn yet.
  expect(seen()).toEqual([51, '1', '第6句', '末句', true])
  await press('boxLikes')
  hear(world, { content: '又一句' })
  await pass(0.5)
  // The player is reading further up now, so number 6 stays at the top and the list grows to 52
  // instead of dropping a line.
  expect([seen(), boards(), words('lbNew')]).toEqual([[52, '1', '第6句', '又一句', true], 1, '1条新消息'])
  await press(named('btnZan', named('item1') as Node), 1)
  expect([words('labZan'), dot(702703), seen().at(-1)]).toEqual(['4', 1, true])
  await press(named('btnZan', named('item2') as Node), 1)
  // The dot and the line below the list go only after the second like, when both leaders have been
  // liked.
  expect([sent(Ask.like).length, dot(702703), seen()]).toEqual([2, 0, [52, '1', '第6句', '又一句', false]])
  const title = words('lbTitle')
  // the leaders of the next day, who come while the chat is open, are news
  await press('boxNew')
  own.set(ModuleId.ChatRankModel, { 1001: 0, 1002: 0 })
  player.net.receive(Tell.likes, like(1, now + 86_400))
  await pass(0.5)
  // The new leaders are the newest entry and count among the fifty: 57 lines were heard, the last
  // 49 remain, so number 8 is the first.
  expect([seen(), boards(), words('lbTitle') !== title]).toEqual([[50, '第8句', '第9句', '1', false], 1, true])
  // 99 999 is later than the leaders' 86 400, so this line stands below them and the way back to
  // them appears again.
  hear(world, { content: '再会', send_time: now + 99_999 })
  await pass(1)
  expect([seen(), boards()]).toEqual([[50, '第9句', '第10句', '再会', true], 1])
})

test('each new question of the quiz is announced once, and opens its channel', () => {
  const { showSysProceedTips } = zq.display
  const told: string[] = []
  const display = zq.display as { showSysProceedTips: unknown }
  display.showSysProceedTips = (tip: { data: { content: string } }) => void told.push(tip.data.content)
  const ask = (number: number) =>
    player.net.receive(Tell.moduleData, { type: 418, op: 0, strings: [], data: [{ key: 99, value: number }] })
  // The sequence gives a single notice, for question 2; the repeated 1 gives none.
  for (const number of [0, 1, 1, 2]) {
    ask(number)
  }
  // The quiz is ended and the function put back before the check, so a failure here doesn't reach
  // the later tests.
  ask(0)
  display.showSysProceedTips = showSysProceedTips
  expect(told).toEqual(['福利答题第2题已经公布，速来作答！'])
})

test("lines before the game's beginning announce nothing", () => {
  let told = 0
  zq.gms.on('UpdateChatData', () => void told++)
  GlobalVar.isEnterGame = false
  hear(cross, { content: '早' })
  GlobalVar.isEnterGame = true
  hear(cross, { content: '晚' })
  // Two lines were heard but one event was sent, for the line that came after the game had begun.
  expect([told, UIID.ChatWin]).toEqual([1, 1900])
})

test('tabs of channels with opening hours come and go; a player in another channel stays there', async () => {
  const { trans } = ChatSerTypeEnum
  // Reads the channel from the model and from the chosen tab, because the two have to agree.
  const place = () => [ChatModel.ins.nowChannelId, tabs().selectedItem?.serChannel]
  const isThere = () => tabs().data.some(({ serChannel }) => serChannel === trans)
  hear(friend, { content: '道友好', to_id: me(), to_name: '我' })
  await open('ChatWin', { type: ChatChannelEnum.trans })
  expect([isThere(), place()]).toEqual([true, [trans, trans]])
  // Moves the clock to 1700 seconds before the day ends, when this channel is closed.
  player.wait(zq.timer.getTodayLeftTime() - 1700)
  await pass(1)
  expect([isThere(), place()]).toEqual([false, [cross, cross]])
  // the home page counts only lines that the player can find
  const counted = () => {
    const before = ChatModel.ins.getAllUnReadNum()
    hear(trans, { content: '明日再战' })
    return ChatModel.ins.getAllUnReadNum() - before
  }
  expect(counted()).toBe(0)
  tabs().setClickIndex(tabs().data.length - 1)
  await pass(0.5)
  listOf('listFriend').setClickIndex(listOf('listFriend').data.map(String).indexOf(FRIEND))
  await pass(0.5)
  // 1800 seconds later the next day is 100 seconds old, and the channel is open again. Its tab
  // returns among the first ones and shifts the others, which must not move the player out of the
  // private talk.
  player.wait(1800)
  await pass(1)
  expect([ChatModel.ins.nowChannelId, listOf('listFriend').selectedItem, said()]).toEqual([FRIEND, FRIEND, ['道友好']])
  await press('btnCloseChannel')
  expect([isThere(), place(), counted()]).toEqual([true, [cross, cross], 1])
})

test('after a reconnection the player is still in the same private talk', async () => {
  const OTHER = '83886086'
  const tell = () => {
    hear(friend, { content: '早', to_id: me() })
    hear(friend, { content: '晚', to_id: me(), role_id: OTHER })
  }
  tell()
  // The second talk is opened, so staying in it can't be confused with falling back to the first
  // one in the list.
  await open('ChatWin', { type: ChatChannelEnum.friend, data: { role_id: OTHER } })
  player.leaveFor(5)
  // The server sends the lines again after the login. The single line in the result shows that
  // those from before were dropped.
  tell()
  await pass(0.5)
  expect([ChatModel.ins.nowChannelId, listOf('listFriend').selectedItem, said()]).toEqual([OTHER, OTHER, ['晚']])
})

test('a half-written line stays in the input during a fight', async () => {
  await open('ChatWin')
  const box = write('半句')
  leavePageBelow(0)
  // The same box still exists with its text, so the page wasn't rebuilt for the fight.
  expect([box.isValid, box.text]).toEqual([true, '半句'])
})

test('a line that was lost with the connection returns to the input, unless the next login shows that it was sent', async () => {
  await open('ChatWin')
  // In the second case the server did receive the line, only its answer was lost. The login then
  // brings the player's own line back, and keeping it in the input would invite sending it twice.
  for (const isHeard of [false, true]) {
    const box = write('同去秘境')
    player.isUnanswered = true
    await press('btnSend')
    if (isHeard) {
      player.visitor.ask(Ask.sayAcrossServers, { content: '同去秘境', use_id: '0', class_type: 0, partner_code: 0 })
    }
    // Answers are switched on again before the connection is dropped, because the new login needs
    // them.
    player.isUnanswered = false
    player.leaveFor(2)
    await pass(0.5)
    expect(box.text).toBe(isHeard ? '' : '同去秘境')
  }
})
