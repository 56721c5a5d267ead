/*
 * Plays the friend windows in a running game with a simulated server, and checks the lists, the
 * buttons and the messages sent. One game serves all tests: `beforeEach` closes the windows and
 * empties the records of messages and faults, but the friends and banned players stay as the last
 * test left them. The tests therefore take their players from the present lists instead of fixed
 * ids. With `isUnanswered` set, a test gives the server's answers itself through `net.receive`.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { ModuleId, models } from '../../app/registry'
import { HOUR } from '../../app/spans'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { EditBox, game, Node } from '../../engine'
import { named, tap, textOf } from '../../engine/testing'
import { dot, inFront, open, type Playing, pass, play, sent } from '../../playing'
import { RdComp, TabBarCom, XButton, XList, XToggle } from '../../ui'
import { ChatSerTypeEnum } from '../chat/channels'
import { FriendModel } from '../FriendModel'
import { FriendBlackView } from './FriendBlackViewCom'
import { FriendRecommendViewItem } from './FriendRecommendView'
import { FriendVal } from './FriendVal'

let playing: Playing

beforeAll(async () => {
  playing = await play()
  workOutBadges(models.FriendModel)
})
beforeEach(() => {
  zq.module.clear(true)
  zq.module.clear()
  playing.isUnanswered = false
  playing.net.sent.length = 0
  playing.faults.length = 0
})

const idsIn = (list: 'friendList' | 'blackList') =>
  FriendModel.ins.getData(list).map((one) => Number(one.getMeta('uid')))
const BAN = Ask.banPlayer
/**
 * The answer names only the kind of request by `req_id`, not the player. Two bans that wait
 * together can be told apart only by their order.
 */
const refuse = () => playing.net.receive(Tell.tip, { tip_id: 1, params: [], req_id: BAN })
const confirm = () => playing.net.receive(Tell.done, { req_id: BAN })

test('a refused request changes no list, also when the next one succeeds', () => {
  const [one = 0, other = 0] = idsIn('friendList')
  playing.isUnanswered = true
  zq.proxy.friendProxy.reqAddBlack(one)
  zq.proxy.friendProxy.reqAddBlack(other)
  // The refusal belongs to the first ban and the first confirmation to the second. If the refused
  // argument stayed armed, `one` would be banned here. The last confirmation finds no ban waiting
  // and must change nothing.
  refuse()
  confirm()
  confirm()
  expect([idsIn('friendList').includes(one), idsIn('blackList').includes(one)]).toEqual([true, false])
  expect([idsIn('friendList').includes(other), idsIn('blackList').includes(other)]).toEqual([false, true])
})

test('tabs have a badge while there is something to do in them', async () => {
  const { Red } = FriendVal
  await open('FriendMainWin', { tabIdx: 0 })
  await pass(0.5)
  const cells = inFront('tabs')?.getComponentsInChildren(RdComp) ?? []
  const lit = (id: number) => cells.some(({ redId, times }) => redId === id && times > 0)
  for (const id of [Red.friends, Red.servants]) {
    // The id stands on both sides so that a failure shows which badge is wrong.
    expect([id, lit(id)]).toEqual([id, dot(id) > 0])
  }
  // Without this the comparison above could pass with every badge dark.
  expect(dot(Red.servants)).toBeGreaterThan(0)
})

test('a search for the own name changes nothing; a search without a result shows the recommended players again', async () => {
  await open('FriendManageWin')
  Object.assign(inFront('tabs')?.getComponent(TabBarCom)?.tab ?? {}, { selectedId: 0 })
  await pass(0.5)
  const search = async (text: string) => {
    const box = named('edbName')?.getComponent(EditBox)
    // Setting the text isn't enough: the event is sent by hand, as typing would do.
    Object.assign(box ?? {}, { text })
    box?.node.emit('text-changed')
    tap('btnSearch')
    await pass(0.5)
    // The first number counts all searches since the test began, so 0 shows that the own name was
    // never sent.
    return [sent(Ask.searchPlayers).length, named('btnNode') !== null, textOf('labTip')]
  }
  expect(await search(models.RoleModel.role_name)).toEqual([0, true, '推荐好友'])
  expect(await search('天外飞仙之人')).toEqual([1, false, '搜索结果'])
  // the next search is refused, and the button to leave the last search stays
  playing.isUnanswered = true
  await search('云游之人')
  playing.net.receive(Tell.tip, { tip_id: 1, params: [], req_id: Ask.searchPlayers })
  tap('btnClearSearch')
  await pass(0.5)
  expect([named('btnNode') !== null, textOf('labTip')]).toEqual([true, '推荐好友'])
})

test("other players can be requested at once; a player can't get two applications", async () => {
  const { net } = playing
  await open('FriendManageWin')
  Object.assign(inFront('tabs')?.getComponent(TabBarCom)?.tab ?? {}, { selectedId: 0 })
  await pass(2)
  // Compared with false, so a missing button counts as not waiting. The later check for true thus
  // also proves that the button is there.
  const waits = () => named('btnFree')?.getComponent(XButton)?.interactable === false
  expect(waits()).toBe(false)
  tap('btnFree')
  await pass(2)
  expect(waits()).toBe(true)
  const live = () =>
    (inFront('listView')?.getComponentsInChildren(FriendRecommendViewItem) ?? []).map(
      (row) => named('btnAdd', row.node)?.getComponent(XButton)?.interactable,
    )
  const before = live()
  tap(named('btnAdd') as Node)
  await pass(0.5)
  // Only the first row was tapped: with three rows the result has to be [false, true, true].
  expect([before.includes(false), live()]).toEqual([false, before.map((_, at) => at > 0)])
  const last = FriendModel.ins.getData('recommend')?.at(-1)
  // The last recommended player becomes a friend and leaves the list, so the rows are drawn anew.
  // The player who was asked before must still be the only one with a dead button.
  net.receive(Tell.friendChanged, { type: 1, friend_info: { uid: last?.getMeta('uid'), name: '松间客' } } as never)
  await pass(0.5)
  expect(live().filter((isLive) => !isLive)).toHaveLength(1)
  tap('btnOneKeyAdd')
  await pass(0.5)
  expect(live().includes(true)).toBe(false)
})

test('ticks stay when the record of another friend changes', async () => {
  await open('FriendManageWin')
  Object.assign(inFront('tabs')?.getComponent(TabBarCom)?.tab ?? {}, { selectedId: 2 })
  await pass(0.5)
  const ticked = () => (inFront('listView')?.getComponentsInChildren(XToggle) ?? []).map(({ isChecked }) => isChecked)
  tap(inFront('toggle') as Node)
  const before = ticked()
  const uid = idsIn('friendList').at(-1)
  // Type 1 for a present friend takes the old record out and pushes a new one at the end, and the
  // ticks have to survive that.
  playing.net.receive(Tell.friendChanged, { type: 1, friend_info: { uid, name: '改名客' } } as never)
  await pass(0.5)
  // The count of one tick comes first, because two lists without a tick would also be equal.
  expect([before.filter(Boolean).length, ticked()]).toEqual([1, before])
})

test('the black list can be opened alone, and follows changes', async () => {
  // Built by hand and not opened as a window, to show that the panel needs no friends' tab around
  // it.
  const panel = game.root.addChild(new Node('panel')).setSize(640, 900).addComponent(FriendBlackView)
  panel._prefabURL = 'gui/friend/FriendBlackView'
  panel.setData(undefined)
  await pass(0.5)
  const shown = () => named('listView', panel.node)?.getComponent(XList)?.data.length
  const before = idsIn('blackList').length
  // The list must not be empty, or the removal below would prove nothing.
  expect([before > 0, shown()]).toEqual([true, before])
  zq.proxy.friendProxy.reqRemoveBlack(idsIn('blackList')[0] ?? 0)
  await pass(0.1)
  expect(shown()).toBe(before - 1)
  // The panel was added to the root by hand, so the test removes it itself. The faults are read
  // afterwards, to include those of the removal.
  panel.node.destroy()
  expect(playing.faults).toEqual([])
})

test('the lines of a banned player disappear at once, and appear again after a new friendship', () => {
  const { visitor, net } = playing
  const [id = 0] = idsIn('friendList')
  const saying = () => models.ChatModel.getFriendChatById(id).map(({ content }) => content)
  let time = zq.timer.getServerTime()
  const say = (content: string) =>
    net.receive(Tell.chat, {
      type: ChatSerTypeEnum.friend,
      class_type: 0,
      chat_info: { role_id: String(id), to_id: String(visitor.state.role_id), content, send_time: ++time },
    } as never)
  say('在吗')
  expect(saying()).toEqual(['在吗'])
  expect(models.ChatModel.getTalks()).toEqual([String(id)])
  zq.proxy.friendProxy.reqAddBlack(id)
  // Said while the player is banned, so it must not be kept.
  say('你好呀')
  expect([saying(), idsIn('blackList').includes(id), models.ChatModel.getTalks()]).toEqual([[], true, []])
  // the player has applied again, and the other one has accepted
  net.receive(Tell.friendChanged, { type: 1, friend_info: { uid: id, name: '松间客' } } as never)
  say('你好呀')
  // Exactly one line is expected: the same words from the time of the ban must not come back with
  // the friendship.
  expect([saying(), idsIn('blackList').includes(id)]).toEqual([['你好呀'], false])
})

test("a friend who has got today's gift can't get another one when an event ends, only on the next day", () => {
  const given = () => FriendModel.ins.getData('friendList').map((one) => one.getMeta('give_life'))
  for (const friend of FriendModel.ins.getData('friendList')) {
    // Marks all friends as served. The set of their flags is then {1}, whatever their number, and
    // one friend who differs would add a second value.
    friend.update({ give_life: 1 })
  }
  zq.gms.dispatchEvent('GlobalCrossDay')
  expect(new Set(given())).toEqual(new Set([1]))
  // One day in seconds: `open_days` moves on, and `followDay` renews the gifts.
  playing.wait(86_400)
  expect(new Set(given())).toEqual(new Set([0]))
})

test('stamina that grows while the number is chosen reduces the offer', async () => {
  const { visitor } = playing
  const { stamina, staminaTime } = FriendVal.Keys
  const limit = zq.cfg.get('Friend').get('Friend').ability_limit
  visitor.player.attempt(() => {
    visitor.player.give([[20001002, 10_000]])
    // Starts 3 below the limit. With a limit of 100 the player has 97, so at most 3 can be bought;
    // after an hour the offer has to be 2, because one point has grown meanwhile.
    visitor.player.set(ModuleId.FriendModel, { [stamina]: limit - 3, [staminaTime]: visitor.world.now() })
  })
  playing.wait(1)
  await open('SpiritTreasureBuyView')
  const count = () => named('ebPower')?.getComponent(EditBox)?.text
  tap('btnMax')
  expect(count()).toBe('3')
  playing.wait(HOUR)
  await pass(1.5)
  expect(count()).toBe('2')
})
