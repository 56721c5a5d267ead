/*
 * Plays the real windows against a simulated world: a test opens a window, presses nodes by name
 * and compares texts, toasts and sent requests. The game is started once and shared by all tests,
 * so changes to the player, such as a new name, outlast the test that made them. Between tests
 * just the windows and the recorded requests, faults and toasts are cleared. The test of the first
 * free name therefore has to run before the others that rename the player.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { castOf } from '../../../world/cast/cast'
import { bind } from '../../../world/handlers/servants/records'
import type { Player } from '../../../world/Player'
import { GameEvent, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleCmdType } from '../../battle/fightCommands'
import { EditBox, Label, RichText } from '../../engine'
import { named, textOf } from '../../engine/testing'
import type { HostSdk } from '../../framework/host'
import { SettingModel, SettingVal } from '../../home/SettingModel'
import { ServerInfo } from '../../net/server/ServerInfo'
import { ServerModel } from '../../net/server/ServerModel'
import { open, type Playing, pass, play, press, sent } from '../../playing'
import { RoleModel } from '../../role/RoleModel'
import { XList } from '../../ui'
import { FriendUtils } from '../servants/lookups'

let player: Playing
/**
 * role ids of the world's other players; the tests take different ones by index
 */
let others: number[]
const toasts: string[] = []

// Starts the game once for the whole file. The wrapper notes the first argument of a toast and
// then calls the real function; apply is needed because that function was taken off zq.module and
// would otherwise lose its this.
beforeAll(async () => {
  player = await play()
  const { world, state } = player.visitor
  others = castOf(world, state.nid).map((role) => role.state.role_id)
  const { toast } = zq.module
  zq.module.toast = ((...given: Parameters<typeof toast>) => {
    toasts.push(String(given[0]))
    return toast.apply(zq.module, given)
  }) as typeof toast
})

// The windows are closed first and get half a second to finish. Only then are the records emptied,
// or a request or toast from the closing would count for the next test. Setting the length empties
// the arrays in place, so that references to them stay valid.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
  toasts.length = 0
})

/**
 * Gives undefined if the node or its list is missing, so that a comparison fails with a readable
 * difference instead of an exception.
 */
const entries = (name: string) => named(name)?.getComponent(XList)?.data

test("a player's card ignores records of other players, and starts a friendly duel", async () => {
  const [first, second] = others as [number, number]
  await open('PlayerInfoWin', { role_id: first })
  const name = textOf('labName')
  expect([name, textOf('labId')]).toEqual(['青崖白鹿', `编号：${first}`])
  expect(named('btnAdd')).not.toBeNull()
  // Lets the world answer for the second player and hands the messages to the client, as though
  // somebody else's record had arrived while the card is open.
  for (const { id, body } of player.visitor.ask(Ask.player, { role_id: String(second) })) {
    player.net.receive(id, body)
  }
  await pass(0.5)
  expect(textOf('labName')).toBe(name)
  named('listPage')?.getComponent(XList)?.pick(1)
  await pass(0.3)
  const looks = player.visitor.world.players.get(first)?.state.hero.dresses ?? []
  // Guards the comparison below: with an empty or single list, a card that shows too little could
  // still pass.
  expect(looks.length).toBeGreaterThan(1)
  // A page that is hidden isn't found by name, so null means that the page of facts has given way
  // to the looks.
  expect([named('pageInfo'), entries('listSkin')?.length]).toEqual([null, looks.length])
  // a new record doesn't change the chosen tab
  zq.proxy.main.reqRoleInfo({ role_id: first })
  await pass(0.3)
  expect([named('pageInfo'), named('pageLooks') !== null]).toEqual([null, true])
  named('listPage')?.getComponent(XList)?.pick(0)
  await pass(0.3)
  // The fight is replaced by a mock, so the test sees what the battle would be started with and no
  // battle runs.
  const fight = vi.fn()
  const { battleMgr } = zq
  zq.battleMgr = { battlePvp: fight } as never
  await press('btnFight', 1)
  // The request that the battle is to send when it ends. It must name the opponent, or the world
  // couldn't tell whose duel is over.
  const end = { [BattleCmdType.EndReq]: { pbId: Ask.endFriendlyFight, res: { target_uid: first } } }
  expect(fight.mock.calls[0]?.slice(0, 3)).toEqual([43300001, 1, false])
  expect(fight.mock.calls[0]?.[4]).toEqual(end)
  // Put back by hand, because beforeEach doesn't restore it and later tests share the same zq.
  zq.battleMgr = battleMgr
  expect(player.faults).toEqual([])
})

test("a card whose own request fails isn't filled with another player's record", async () => {
  // Unanswered just while the card opens: its own request is lost, and the record of another
  // player is then the first to arrive. The name must stay empty.
  player.isUnanswered = true
  await open('PlayerInfoWin', { role_id: others[2] })
  player.isUnanswered = false
  for (const { id, body } of player.visitor.ask(Ask.player, { role_id: String(others[3]) })) {
    player.net.receive(id, body)
  }
  await pass(0.5)
  expect(textOf('labName')).toBe('')
})

test('the own card: a hidden VIP level says so, three taps let developers in, another server starts the game anew', async () => {
  let opened = 0
  zq.gms.on(GameEvent.SecretGmOpen, () => opened++, player)
  SettingModel.ins.setData(SettingVal.Keys.show_vip, 0)
  await open('MyInfoWin')
  expect(textOf('labName')).toBe(RoleModel.ins.role_name)
  await press('imgVip', 1)
  expect(toasts).toEqual(['901026'])
  for (let taps = 0; taps < 3; taps++) {
    await press('secret', 1)
  }
  // Choosing the server the player is already on must not ask anything; a server with another id
  // must bring up the question.
  const { server } = ServerModel.ins
  zq.gms.dispatchEvent('ChooseServerNode', { server })
  await pass(0.5)
  expect(zq.module.has(UIID.AlertWin)).toBe(false)
  zq.gms.dispatchEvent('ChooseServerNode', { server: new ServerInfo({ id: 4242, name: '云州', status: 3 }) })
  await pass(0.5)
  expect(zq.module.has(UIID.AlertWin)).toBe(true)
  // the host asks for a logout: as long as the player hasn't agreed, the game continues, and so will its next start
  const scope = globalThis as { veVedo?: HostSdk }
  const { veVedo } = scope
  // Keeps the callback instead of calling it, so that the test itself decides when the player
  // agrees.
  const logout = vi.fn<(agree: () => void) => void>()
  scope.veVedo = { logout }
  // Replaces the real function, so that the choice is recorded by the mock and not noted for the
  // next start.
  const note = vi.spyOn(ServerModel.ins, 'commitHisLogin').mockReturnValue()
  await press('btnSure', 1)
  // Before the agreement the host has been asked once, nothing is noted and the server is
  // unchanged. Calling the callback then has to note server 4242.
  expect([logout.mock.calls.length, note.mock.calls, ServerModel.ins.server]).toEqual([1, [], server])
  logout.mock.calls[0]?.[0]()
  expect(note.mock.calls[0]?.[1]?.id).toBe(4242)
  scope.veVedo = veVedo
  zq.module.clear(true)
  await pass(0.5)
  // Three taps make one event, not one for each tap.
  expect(opened).toBe(1)
})

test("the own card shows the player's new clothes", async () => {
  const [STARRY, FEATHERS] = [62010004, 60710003]
  // Read before the request that raises it, since the card is expected to show exactly one star
  // more. A wing the player lacks counts as 0.
  const star = RoleModel.ins.vo.getWing(FEATHERS)?.star ?? 0
  await open('MyInfoWin')
  named('listPage')?.getComponent(XList)?.pick(1)
  await press('btnGo')
  zq.proxy.role.reqLeadUpdateInfo(2, STARRY)
  player.net.sendMsg(Ask.starBackDecoration, { code: FEATHERS })
  // Closes the page that btnGo opened, so that the card is on top again and can show what changed
  // beneath it.
  zq.module.remove(UIID.RoleImagePage, true)
  await pass(1)
  expect(entries('listPage')?.[0]).toMatchObject({ on: `picture@callingcard/${STARRY}/3` })
  expect(entries('listWing')).toContainEqual(expect.objectContaining({ code: FEATHERS, star: star + 1 }))
})

// An empty name, one of seven characters, one with a space and one with a digit. Six characters
// are accepted, as the next test shows, so seven is the first length refused.
test.each([
  ['', 'setting.name_err'],
  ['一二三四五六七', 'setting.name_err_long'],
  ['云 客', 'common.onlyuse_chineseandletter'],
  ['云客9', 'common.onlyuse_chineseandletter'],
])('the name "%s" is refused before anybody is asked', async (name, toast) => {
  await open('ModifyNameWin')
  // If the box isn't found, the text goes to a throwaway object and this line raises no error.
  Object.assign(named('edbName')?.getComponent(EditBox) ?? {}, { text: name })
  await press('btnName', 1)
  expect([toasts, sent(Ask.changeAppearance)]).toEqual([[toast], []])
})

test('the first new name costs nothing, the next one is paid; the own sex is no change', async () => {
  await open('ModifyNameWin')
  Object.assign(named('edbName')?.getComponent(EditBox) ?? {}, { text: '一二三四五六' })
  await press('btnName', 1)
  expect([RoleModel.ins.role_name, zq.module.has(UIID.ModifyNameWin)]).toEqual(['一二三四五六', false])
  await open('ModifyNameWin')
  named('listTab')?.getComponent(XList)?.pick(1)
  await pass(0.3)
  await press('btnSex', 1)
  // The list of requests covers the whole test, so the single entry is the earlier rename:
  // confirming the sex the player already has brings a toast and sends nothing.
  expect([toasts, sent(Ask.changeAppearance)]).toEqual([['900908'], [{ type: 1, param: '一二三四五六' }]])
  await press('sex2', 1)
  await press('btnSex', 1)
  expect([RoleModel.ins.sex, RoleModel.ins.head]).toEqual([2, 60012012])
})

// Each row needs a name of its own, because the name from the row before is still the player's and
// would not be a change.
test.each([
  ['ArenaWin', '新名乙'],
  ['MagicartsWin', '新名丙'],
  ['GuildFreePkMain', '新名丁'],
  ['RakingActPage', '新名戊'],
] as const)('a player who changes the name from %s finds the new name there', async (view, name) => {
  const page = await open(view)
  const before = RoleModel.ins.role_name
  await open('ModifyNameWin')
  Object.assign(named('edbName')?.getComponent(EditBox) ?? {}, { text: name })
  await press('btnName', 2)
  // The name may stand in plain or in rich text, so both kinds are searched. The old name must be
  // gone as well as the new one present.
  const texts = [...page.getComponentsInChildren(Label), ...page.getComponentsInChildren(RichText)]
  const words = texts.map(({ text }) => text).join()
  expect([before, name].map((one) => words.includes(one))).toEqual([false, true])
})

test('a player who may not have a servant is told so before the fight', async () => {
  const { world, state } = player.visitor
  const own = world.players.get(state.role_id) as Player
  // Indexes 4 to 6, apart from the four players used by the tests above.
  const [servant, master, other] = others.slice(4, 7).map((id) => world.players.get(id)) as [Player, Player, Player]
  const fight = vi.fn()
  const { battleMgr } = zq
  zq.battleMgr = { battlePvp: fight } as never
  const { FriendGetHelpObj: saving, FriendGetRevengeObj: revenge } = FriendUtils
  // Returns the toasts of this attempt but the number of fights since the start of the test, as
  // the mock is never reset. That is why the expected counts run 0, 1, 1, 1, 2: a count that stays
  // the same means a refusal.
  const tryOut = async (way: typeof saving | typeof revenge, role: Player) => {
    toasts.length = 0
    way.ins.reqSlaveInfo(role.state.role_id)
    await pass(1)
    await press('btnFight')
    zq.module.clear(true)
    await pass(0.5)
    return [toasts, fight.mock.calls.length]
  }
  bind(master, servant)
  // Without a common guild the rescue is refused with a toast; with the player's own guild it goes
  // ahead.
  servant.state.guild = 0
  expect(await tryOut(saving, servant)).toEqual([['901034'], 0])
  servant.state.guild = own.state.guild
  expect(await tryOut(saving, servant)).toEqual([[], 1])
  // Now the player serves the same overlord as the servant, and both ways of fighting for that
  // servant are refused.
  bind(master, own)
  player.wait(0)
  expect(await tryOut(saving, servant)).toEqual([['901022'], 1])
  expect(await tryOut(revenge, servant), 'whom his overlord has taken from him').toEqual([['901022'], 1])
  // The overlord becomes a servant himself. Saving him is allowed although he is the player's own
  // overlord.
  bind(other, master)
  master.state.guild = own.state.guild
  expect(await tryOut(saving, master), 'his overlord, who serves somebody else').toEqual([[], 2])
  zq.battleMgr = battleMgr
})
