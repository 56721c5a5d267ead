/*
 * Plays the war through a simulated client and checks what the player sees and what is sent. Every
 * test starts from a new `play()`, then opens views and presses buttons by name, or sets the model
 * directly where no view matters. `sent` counts requests, and `player.net.receive` delivers a
 * server message by hand. With `isUnanswered` set, requests stay open, so a test can choose which
 * answer arrives and when. Fights are caught by replacing `battlePvp`, so none is really played.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { JADE } from '../../app/items/things'
import { changed, TODAY } from '../../app/reads'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { Label } from '../../engine'
import { named } from '../../engine/testing'
import { storage } from '../../framework'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { RdMgr } from '../../ui/red/RdMgr'
import { WarMap } from '../map/WarMap'
import { DivinityModel } from './DivinityModel'
import { DivinityEnum, DivinityVar } from './DivinityVar'
import { DivinityCtrls } from './page/DivinityCtrls'

const { Keys } = DivinityVar
const { FightType } = DivinityEnum

let player: Playing
beforeEach(async () => {
  player = await play()
})

const model = () => DivinityModel.ins
/**
 * Searches the model at each call, so the result reflects the places at that moment: level 1 and
 * without a holder.
 */
const free = () =>
  model()
    .getBuildings(1)
    .find((place) => !place.getMeta('role_info').role_id && place.level === 1)
test('the map shows the holders of places, and opens the fight for a free place', async () => {
  storage.set(StorageKey.DivinityFirstIn, zq.timer.getServerTime())
  storage.set(StorageKey.DivinityTopCheck, 99)
  const page = await open('DivinityPage')
  await pass(1)
  const map = page.getComponentInChildren(WarMap)
  const ctrls = page.getComponentInChildren(DivinityCtrls)
  // without a place the player sees the highest one
  expect(ctrls?.position).toBe(101)
  const place = free()
  // The event alone must move both the map, which then has a card for the place, and the controls,
  // which take over its id.
  zq.gms.dispatchEvent('DivinityRelocation', { pos_id: place?.getMeta('pos_id') ?? 0 })
  await pass(0.5)
  expect(map?.cardOf(place?.getMeta('pos_id') ?? 0)).not.toBeNull()
  expect(ctrls?.position).toBe(place?.getMeta('pos_id'))
  await press('btnOccupy')
  expect(zq.layerMgr.getTopUI()).not.toBe(0)
  expect(inFront('btnGo')).not.toBeNull()
  // a tap explains a guardian, whom the server doesn't know
  await press('place1')
  // The first digit must be 1 to 9, so a guardian shown with a power of 0 fails here.
  expect(inFront('labPower')?.getComponent(Label)?.text).toMatch(/^战力 [1-9]/)
  expect(player.faults).toEqual([])
})

test("after a reconnection the places are sent again, and the map doesn't move", async () => {
  const page = await open('DivinityPage')
  const ctrls = page.getComponentInChildren(DivinityCtrls)
  // Moves the view away from where it opens, so that a jump after the reconnection would show in
  // the position.
  zq.gms.dispatchEvent('DivinityRelocation', { pos_id: 122 })
  await pass(0.2)
  zq.gms.dispatchEvent('LoginSuccess')
  await pass(0.5)
  // One request comes from opening the page and one from `LoginSuccess`.
  expect(sent(Ask.divinityMap)).toHaveLength(2)
  expect(ctrls?.position).toBe(122)
  // A leftover input blocker would make the page ignore taps.
  expect(named('BlockInputEvents', page)).toBeNull()
})

test('line-ups of other players are ignored: a fight begins once, with the requested one', async () => {
  const place = model()
    .getBuildings(1)
    .find((one) => one.getMeta('role_info').role_id)
  await open('DivinityPage')
  // If no place had a holder before the page was open, the search is repeated now.
  const held =
    place ??
    model()
      .getBuildings(1)
      .find((one) => one.getMeta('role_info').role_id)
  expect(held).toBeDefined()
  await open('DivinityFightWin', { building: held, type: FightType.Occupy })
  // Counted after the window has opened, because showing the opponent already asks for a player.
  const before = sent(Ask.player).length
  // The first request stays open, so the second press meets a fight that is still being prepared
  // and must not ask again.
  player.isUnanswered = true
  await press('btnGo')
  await press('btnGo')
  expect(sent(Ask.player)).toHaveLength(before + 1)
  const fights: unknown[] = []
  zq.battleMgr.battlePvp = (...all: unknown[]) => void fights.push(all)
  // Role 5 is not the holder, so this answer must not start a fight.
  const stranger = { role_id: 5, formation: { lead: { role_id: 5 }, stance: [] } }
  player.net.receive(Tell.player, stranger as never)
  expect(fights).toHaveLength(0)
  const role_id = Number(held?.defender?.role_id)
  player.net.receive(Tell.player, { role_id, formation: { lead: { role_id, name: '甲' }, stance: [] } } as never)
  // The same answer again: the first one has used up the request, so the count of fights stays at
  // 1.
  player.net.receive(Tell.player, { role_id, formation: { lead: { role_id, name: '甲' }, stance: [] } } as never)
  expect(fights).toHaveLength(1)
})

test("the holder is requested again each day, which doesn't cancel a fight", async () => {
  await open('DivinityPage')
  const held = model()
    .getBuildings(1)
    .find((one) => one.defender)
  await open('DivinityFightWin', { building: held, type: FightType.Occupy })
  const before = sent(Ask.player).length
  // A new day makes the window ask for the holder again and the page for the map, whose count of 2
  // includes the request at opening.
  changed(TODAY)
  await pass(0.5)
  expect([sent(Ask.player).length, sent(Ask.divinityMap).length]).toEqual([before + 1, 2])
  player.isUnanswered = true
  await press('btnGo')
  // The day changes while the fight waits for its line-up. The repeated request for showing the
  // holder must not replace the waiting fight, so the answer below still starts it.
  changed(TODAY)
  await pass(0.5)
  const start = vi.fn()
  zq.battleMgr.battlePvp = start
  const role_id = Number(held?.defender?.role_id)
  player.net.receive(Tell.player, { role_id, formation: { lead: { role_id, name: '甲' }, stance: [] } } as never)
  expect(start).toHaveBeenCalledOnce()
})

test('a player who loses a place while its page is open sees that it is free', async () => {
  const page = await open('DivinityPage')
  const ctrls = page.getComponentInChildren(DivinityCtrls)
  const { role_id } = models.RoleModel
  // Taken while the place is free, so its `role_info` can serve as the empty holder later.
  const place = free()?.toJSON()
  const { pos_id = 0, role_info: nobody } = place ?? {}
  // Lays the given role over the empty holder: `tell({})` therefore makes the place free again.
  const tell = (role: object) =>
    player.net.receive(Tell.divinityPlace, { ...place, role_info: { ...nobody, ...role } } as never)
  tell({ role_id: String(role_id), name: '我' })
  // The holder of a place and the player's own position are separate data, so the test sets both,
  // here and again when the place is lost.
  model().setData(Keys.Position, pos_id)
  zq.gms.dispatchEvent('DivinityRelocation', { pos_id })
  await pass(0.5)
  // The player's own place offers no button to occupy it.
  expect([ctrls?.position, named('btnOccupy', page)]).toEqual([pos_id, null])
  await open('DivinityHookWin')
  expect([!!inFront('nodePlace'), !!inFront('nodeNoPlace')]).toEqual([true, false])
  tell({})
  model().setData(Keys.Position, 0)
  await pass(0.5)
  expect([!!inFront('nodePlace'), !!inFront('nodeNoPlace'), !!named('btnOccupy', page)]).toEqual([false, true, true])
})

test('a player who has moved keeps the new place when the old one is sent afterwards', () => {
  // Both roles are built from an existing `role_info`, so they have all its fields and differ in
  // the id.
  const holder = { ...model().getBuilding(0)?.getMeta('role_info'), role_id: '77', name: '乙' }
  const nobody = { ...holder, role_id: '' }
  const tell = (pos_id: number, role_info: typeof holder) =>
    model().setPosInfo({ pos_id, role_info, master_info: nobody, hp: 100, last_time: 0, last_get_time: 0 } as never)
  tell(112, holder)
  tell(115, holder)
  // Role 77 is already at 115 when 112 is reported as empty. Clearing the old place must not erase
  // the link from the role to the new one.
  tell(112, nobody)
  expect(model().getBuildingByRoleId(77)?.getMeta('pos_id')).toBe(115)
  tell(115, nobody)
  expect(model().getBuildingByRoleId(77)).toBeNull()
})

test('there are badges only for awards to collect, and logs are marked as read once', () => {
  const { Red } = DivinityVar
  RdMgr.init()
  // Badges are worked out anew before each reading, so a change of the model counts at once.
  const red = (id: number) => {
    workOutBadges(model())
    return dot(id)
  }
  // Two hours have passed since the last awards. Without a place this lights the free badge; with
  // place 105 the same time lights the one for awards instead.
  model().setData(Keys.Last_Awards_Time, zq.timer.getServerTime() - 7200)
  expect([red(Red.free), red(Red.awards)]).toEqual([1, 0])
  model().setData(Keys.Position, 105)
  expect([red(Red.free), red(Red.awards)]).toEqual([0, 1])
  const season = { season: 3, season_begin: 0, season_end: 0, next_begin: 0, end_log_id: '1-9' }
  model().setSeasonDate(season)
  expect(red(Red.logs)).toBe(1)
  const me = String(models.RoleModel.role_id)
  // Builds a log with just the two parameters needed here: 4 is `Defender_ID` and 7 is `Uid` in
  // `LogType`.
  const log = (time: number, uid: string, defender: string) => ({
    type: 1,
    time,
    items: [],
    params: [
      { key: 4, value: defender },
      { key: 7, value: uid },
    ],
  })
  // The logs are out of order in time, and '1-10' belongs to another defender. The player's own
  // are '1-8' and '1-9', which gives 2, and the later of them is noted as seen.
  model().setLogInfo({ logs: [log(5, '1-8', me), log(9, '1-10', '4'), log(7, '1-9', me)] })
  expect(model().getLogs(true)).toHaveLength(2)
  model().noteSeenLogs()
  expect([red(Red.logs), model().lastLogId]).toEqual([0, '1-9'])
  // The same season arrives again with '1-9' as its last log. As that log is noted as seen, the
  // badge must stay off.
  model().setSeasonDate(season)
  expect(red(Red.logs)).toBe(0)
})

test("a player without a place can claim a guard's tribute", async () => {
  await open('DivinityHookWin')
  // Returns the count of all claims so far, not just of this press.
  const claims = async () => {
    await press('btnGet')
    return sent(Ask.claimPlaceAwards).length
  }
  // With nothing to collect, the press sends no request.
  expect([await claims(), !!inFront('labNothing')]).toEqual([0, true])
  // The tribute arrives while the window is open, so the window has to notice it by itself.
  player.net.receive(Tell.ownDivinityPlace, { pay_awards: [{ key: JADE, value: 3 }], beg_time: 0 })
  await pass(1)
  expect(!!inFront('labNothing')).toBe(false)
  expect(await claims()).toBe(1)
})

test("the log shows the player's deeds, and opens their places", async () => {
  const { visitor } = player
  await open('DivinityPage')
  const holders = model()
    .getBuildings(1)
    .filter((place) => place.getMeta('role_info').role_id && place.level < 4)
  for (const place of holders.slice(0, 3)) {
    const pos_id = place.getMeta('pos_id')
    // The visitor asks the simulated server directly, without a window or a battle, to produce up
    // to three deeds for the log.
    visitor.ask(Ask.fightForPlace, {
      pos_id,
      type: FightType.Expel,
      verify_data: { result: 1, begin_seed: 3, last_seed: 0 },
    } as never)
  }
  await open('DivinityLogsWin')
  const rows = inFront('listView')?.getComponent(XList)?.data ?? []
  expect(rows.length).toBeGreaterThan(0)
  expect(named('imgNothing')).toBeNull()
})
