/*
 * Plays the realms war through its pages against a simulated world, with a new player for each
 * test. The tests press buttons, feed in server messages or set model data, let time pass, and
 * then check the requests sent, the model's state and what is on screen. Setting `isUnanswered`
 * holds back replies, which shows whether a second tap repeats a request; `requests.lost()` then
 * ends that wait. Counts from `sent` add up within a test, so the expected numbers include earlier
 * requests.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { realmsOf, soldierOf } from '../../../world/handlers/mapwar/realms/war'
import { GlobalVar } from '../../app/GlobalVar'
import { JADE } from '../../app/items/things'
import { ModuleId, models, UIID } from '../../app/registry'
import { requests } from '../../app/requests'
import { DAY } from '../../app/spans'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { named } from '../../engine/testing'
import { comeBackAfter, dot, open, type Playing, pass, play, press, sent, withWrongClocks } from '../../playing'
import { RdMgr } from '../../ui/red/RdMgr'
import { WarMap } from '../map/WarMap'
import { getLogText } from './page/RealmsLogsComp'
import { RealmsModel } from './RealmsModel'
import { RealmsEnum, RealmsVar } from './RealmsVar'

const { Keys, Red } = RealmsVar
const { FightType, HardConnectedType: Link, MoveInType } = RealmsEnum
/**
 * Read anew at each call rather than kept in a constant, because `beforeEach` starts a new game
 * for each test.
 */
const model = () => RealmsModel.ins

let player: Playing
beforeEach(async () => {
  player = await play()
})

/** A building of the player's guild, and one beside it that the guild doesn't hold. */
const borders = () => {
  const own = model().getMySource()
  // Takes the first link of the guild's own building. Without an own building the list is empty
  // and `next` is undefined, hence the `?.` and `?? 0` in the tests.
  const [next] = (own ? model().getConnections(own.code) : []).map((code) => model().getBuilding(code))
  return { own, next }
}

test('the player walks from building to building, and the map shows closed ones', async () => {
  const page = await open('RealmsPage')
  await pass(1)
  const map = page.getComponentInChildren(WarMap)
  const { own, next } = borders()
  expect([model().get(Keys.Position), own?.isMySource]).toEqual([own?.code, true])
  expect(map?.cardOf(own?.code ?? 0)).not.toBeNull()
  expect(own?.checkCanMoveIn()).toBe(MoveInType.IsInside)
  expect(model().getImperialBuilding()?.checkCanMoveIn()).toBe(MoveInType.NotOpen)
  expect(model().checkHardConnected(own?.code ?? 0, next?.code ?? 0)).not.toBe(Link.Unreachable)
  const far = model()
    .getBuildings()
    .find((one) => one.isOtherSource)
  // Another guild's source can't be entered, so the proxy must refuse by itself, before anything
  // reaches the server.
  zq.proxy.realms.reqInPos(far?.code ?? 0)
  expect(sent(Ask.enterRealm)).toHaveLength(0)
  // With replies held back, two calls for the same building must leave one request.
  player.isUnanswered = true
  zq.proxy.realms.reqInPos(next?.code ?? 0)
  zq.proxy.realms.reqInPos(next?.code ?? 0)
  expect(sent(Ask.enterRealm)).toHaveLength(1)
  player.isUnanswered = false
  // Ends the wait for the unanswered request; the third call can then go out and really move the
  // player.
  requests.lost()
  zq.proxy.realms.reqInPos(next?.code ?? 0)
  await pass(1.5)
  expect(model().get(Keys.Position)).toBe(next?.code)
  expect(player.faults).toEqual([])
})

test('after the page of a building the player sees the map, and then the players in the next building', async () => {
  const page = await open('RealmsPage')
  const { next } = borders()
  const look = () => open('RealmsBuildingPage', { vo: next })
  await look()
  expect(page.activeInHierarchy).toBe(false)
  await press('btnClose')
  expect(page.activeInHierarchy).toBe(true)
  await look()
  // Going closes the building's page and changes the position at once. The page of the new
  // building comes up only later, which is why the test passes 2 more seconds before it looks at
  // the top page.
  await press('btnGo')
  expect([page.activeInHierarchy, model().get(Keys.Position)]).toEqual([true, next?.code])
  await pass(2)
  expect(zq.layerMgr.topPage).toBe(UIID.RealmsBuildingPage)
  expect(player.faults).toEqual([])
})

test('after a lost connection the buildings come anew, without a second figure', async () => {
  const page = await open('RealmsPage')
  await pass(0.5)
  // A new login makes the open page ask for the map a second time. The figures must be replaced,
  // not added to, so one child remains.
  zq.gms.dispatchEvent('LoginSuccess')
  await pass(0.5)
  expect(sent(Ask.realmsMap)).toHaveLength(2)
  expect(page.getComponentInChildren(WarMap)?.figures.children).toHaveLength(1)
  // Clearing the modules must also end the watching of the realms, which the last request tells
  // the server with type 0.
  zq.module.clear(true)
  await pass(0.5)
  expect(sent(Ask.watchRealms).at(-1)).toEqual({ type: 0 })
})

test('an attack waits for the requested line-up, and is sent and played once', async () => {
  await open('RealmsPage')
  const { next } = borders()
  next?.createStorage()
  zq.proxy.realms.reqInPos(next?.code ?? 0)
  await pass(1.5)
  const me = next?.getRole(models.RoleModel.role_id)
  // The rival is a copy of the player's own record with another id and guild. The player has to be
  // in the building by now, or there would be no options to copy.
  const record = { ...me?.options, role_id: 77, guild_id: '5', lead_info: { role_id: 77, name: '乙' } }
  player.net.receive(Tell.realmRole, record as never)
  const rival = next?.getRole(77)
  expect(next?.checkCanFight(77)).toBe(FightType.CanFight)
  player.isUnanswered = true
  await open('RealmsFightWin', rival)
  await press('btnFight')
  // A line-up of player 5 arrives while that of 77 is awaited. It must not release the attack, so
  // the next press still sends nothing.
  player.net.receive(Tell.player, { role_id: 5, formation: { lead: { role_id: 5 }, stance: [] } } as never)
  await press('btnFight')
  expect(sent(Ask.fightInRealm)).toHaveLength(0)
  player.net.receive(Tell.player, {
    role_id: 77,
    formation: { lead: { role_id: 77, name: '乙' }, stance: [] },
  } as never)
  // Now the line-up of 77 is there: the first press sends the attack, and the second adds nothing
  // while the reply is outstanding.
  await press('btnFight')
  await press('btnFight')
  expect(sent(Ask.fightInRealm)).toEqual([{ target_id: 77 }])
  const fights: unknown[][] = []
  // Records the arguments instead of playing a battle. The fourth one carries the seed from the
  // server's message, which shows that this fight was started, and once.
  zq.battleMgr.battlePvp = (...all: unknown[]) => void fights.push(all)
  player.net.receive(Tell.realmFight, { begin_seed: 9, score: 15, my_del_hp: 5, del_hp: 30 } as never)
  expect(fights.map(([fight, , , team]) => [fight, (team as { begin_seed: number }).begin_seed])).toEqual([
    [19200001, 9],
  ])
})

test('a fallen player can revive again and again, with one tap each time', async () => {
  await open('RealmsPage')
  const fall = () => {
    model().setData(Keys.Left_HP, 0)
    model().setData(Keys.Death_Time, zq.timer.getServerTime())
  }
  // The second round shows that the first leaves nothing behind that blocks the button. Two
  // presses a round add one request, so the total is 1 and then 2.
  for (const count of [1, 2]) {
    fall()
    zq.gms.dispatchEvent('GlobalPerSecond')
    await pass(0.2)
    player.isUnanswered = true
    await press('btnRevive')
    await press('btnRevive')
    expect(sent(Ask.reviveInRealms)).toHaveLength(count)
    player.isUnanswered = false
    requests.lost()
  }
  // until then no button offers a move
  const page = await open('RealmsBuildingPage', { vo: borders().next })
  // The event comes first so that the page takes in the health just set before the button is
  // looked up.
  const offers = () => {
    zq.gms.dispatchEvent('GlobalPerSecond')
    return named('btnGo', page) !== null
  }
  expect(offers()).toBe(false)
  // Health alone brings the button back; the time of death from the last fall isn't touched here.
  model().setData(Keys.Left_HP, 50)
  expect(offers()).toBe(true)
})

test("a fallen player never pays for the automatic revival, also when the device's clock is wrong", async () => {
  await open('RealmsPage')
  const { player: role, world } = player.visitor
  const fell = world.now()
  // The fall is written both to the world's soldier and to the player's stored data, with the same
  // time, so that server and client agree on it.
  Object.assign(soldierOf(realmsOf(role), role) ?? {}, { hp: 0, fell })
  role.set(ModuleId.RealmsModel, { [Keys.Left_HP]: 0, [Keys.Death_Time]: fell })
  player.wait(1)
  // Counted after the fall and before any revival, so an equal count at the end means that the
  // revival cost nothing.
  const jade = role.count(JADE)
  const asked = () => sent(Ask.reviveInRealms).length
  await withWrongClocks(() => expect(asked()).toBe(0))
  // A day's absence must not lead to a request at the moment of return. Only after the further
  // wait and a tick does exactly one go out, and it restores full health.
  comeBackAfter(DAY)
  expect(asked()).toBe(0)
  player.wait(600)
  zq.gms.dispatchEvent('GlobalPerSecond')
  await pass(0.5)
  expect([asked(), model().get(Keys.Left_HP), role.count(JADE)]).toEqual([1, 100, jade])
})

test('badges are shown only to players in a building during a season', async () => {
  RdMgr.init()
  GlobalVar.isEnterGame = true
  await open('RealmsPage')
  const now = zq.timer.getServerTime()
  const red = (id: number) => {
    workOutBadges(model())
    return dot(id)
  }
  // An hour since the last awards is enough for a badge, a minute isn't.
  model().setData(Keys.Last_Awards_Time, now - 3600)
  expect(red(Red.awards)).toBe(1)
  model().setData(Keys.Last_Awards_Time, now - 60)
  expect(red(Red.awards)).toBe(0)
  // fallen players have no badges until they can stand up
  const states = [
    [100, 0],
    [0, now],
    [0, now - 600],
  ] as const
  // Healthy gives a badge, fallen just now gives none, and fallen 600 seconds ago gives one again.
  // `dot` is read without `workOutBadges`, so this badge has to follow the data by itself.
  const called = states.map(([hp, fell]) => {
    model().setData(Keys.Left_HP, hp)
    model().setData(Keys.Death_Time, fell)
    return dot(Red.move)
  })
  expect(called).toEqual([1, 0, 1])
  // Awards from two hours ago and the last state above would both give badges, so it is position
  // 0, outside any building, that removes them.
  model().setData(Keys.Last_Awards_Time, now - 7200)
  model().setData(Keys.Position, 0)
  expect([red(Red.awards), red(Red.move)]).toEqual([0, 0])
})

test('logs show names as they were typed, and no name for the player', () => {
  const me = String(models.RoleModel.role_id)
  // Key 3 holds the player's own id, which turns the name under key 1 into 你 on the own tab; the
  // other tab keeps the name.
  const values = { 1: '我', 3: me, 5: '<b>乙', 7: '77', 9: '1', 10: '30' }
  const params = Object.entries(values).map(([key, value]) => ({ key: Number(key), value }))
  const log = { uid: '1-1', time: 5, params }
  const text = (isOwnTab: boolean) => getLogText({ log, isOwnTab }, (_, name) => name)
  // The invisible character after `<` keeps a typed name from being read as markup, while the
  // log's own colour tag stays intact.
  expect(text(true)).toBe('你击败了<\u2060b>乙，令其折损<color=#8AFF92>30</color>点气血')
  expect(text(false)).toContain('我击败了<\u2060b>乙')
  model().setLogInfo(log)
  // The same `uid` again replaces the earlier log, so one entry with the later time remains.
  model().setLogInfo({ ...log, time: 9 })
  expect(
    model()
      .getLogs(true)
      .map(({ time }) => time),
  ).toEqual([9])
})
