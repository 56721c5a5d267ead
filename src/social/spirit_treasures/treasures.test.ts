/*
 * Plays the spirit treasure feature through a simulated session: a test opens windows, presses
 * buttons by name, moves the clock, then compares the recorded requests with what the store and
 * the windows show. Every test starts from a session of its own, but the fight mock belongs to the
 * module and has to be emptied in between. Some tests also speak for the server, by pushing news
 * to the client or by changing the simulated world, to check how the client reacts to changes that
 * it didn't cause.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { readTags } from '../../engine'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { FriendVal } from '../friends/FriendVal'
import { recordText } from './records'
import { type Treasure, type TreasureEntry, type TreasureRecord, treasureRows } from './SpiritTreasureStore'
import { TreasureVal } from './TreasureVal'

const fight = vi.fn()
const GAIN = FriendVal.Red.spiritTreasureGain
/**
 * Skips the first two teams. The third is the formation_id that both taking and robbing are
 * expected to send below.
 */
const [, , THIRD] = TreasureVal.teams
let playing: Playing
let gourd: number
let pagoda: number
let cauldron: number

beforeEach(async () => {
  playing = await play()
  // The mock outlives a test, so calls left from an earlier one would break the checks for exactly
  // one call or none.
  fight.mockClear()
  // Only battlePvp is replaced, on a copy of the manager, so a fight ends at the mock and its
  // arguments can be read.
  zq.battleMgr = { ...zq.battleMgr, battlePvp: fight } as never
  ;[gourd = 0, , pagoda = 0, cauldron = 0] = treasureRows().map(({ id }) => id)
})

const store = () => models.FriendModel
const now = () => zq.timer.getServerTime()
const treasure = (id: number, more: Partial<Treasure> = {}): Treasure => ({
  id,
  uiq_id: '',
  occupy_role_id: 0,
  last_award_time: 0,
  formation_id: 0,
  ...more,
})
const own = (id: number) => store().getOwnSpiritTreasureDataById(id) as Treasure
/** Opens a treasure of the list, like a tap on it. */
async function look(fits: (treasure: Treasure) => boolean): Promise<Treasure> {
  // The list is read right after the request without waiting, so this relies on the answer being
  // in the store by then. If no entry fits, taking data from the missing result throws and the
  // test stops here.
  zq.proxy.friendProxy.reqLingbaoData(TreasureVal.List.open)
  const { data } = store()
    .getSpiritTreasureData()
    .find((entry) => fits(entry.data)) as TreasureEntry
  await open('SpiritTreasureOccupyView', data)
  return data
}

test('the best treasures come first, then the last taken, then free ones; ripe ones are left out', () => {
  // The age in seconds is subtracted from the server time, so a smaller number means a later
  // last_award_time.
  const entry = (id: number, uiq_id: string, seconds: number, occupy_role_id = 0) => ({
    power: '',
    role_name: '',
    guild_id: 0,
    data: treasure(id, { uiq_id, last_award_time: now() - seconds, occupy_role_id }),
  })
  const told = [
    entry(gourd, 'grown', 5000, 7),
    entry(gourd, 'taken', 100, 7),
    entry(gourd, 'free', 100),
    entry(cauldron, 'best', 900, 7),
    entry(gourd, 'latest', 50, 7),
  ]
  store().setSpiritTreasureData(told)
  const names = store()
    .getSpiritTreasureData()
    .map(({ data }) => data.uiq_id)
  // The cauldron leads although three others are younger than its 900 seconds. Among the gourds,
  // 50 seconds comes before 100, the free one stands before the taken one of the same age, and the
  // one of 5000 seconds is missing.
  expect(names).toEqual(['best', 'latest', 'free', 'taken'])
})

test("news about one kind don't change the others; a new period requests new treasures once", async () => {
  const told = { award_times: [{ key: gourd, value: 2 }], data: [treasure(gourd)], match_status: 1 }
  const before = own(pagoda)
  playing.isUnanswered = true
  playing.net.sent.length = 0
  playing.net.receive(Tell.ownSpiritTreasures, { ...told, end_time: now() + 5 })
  // The second end_time must replace the first: after 7 seconds the 5 have passed but nothing may
  // be sent, and after 11 the 9 have passed and one request is due.
  playing.net.receive(Tell.ownSpiritTreasures, { ...told, end_time: now() + 9 })
  expect([store().getSpiritTreasureGainLeft(gourd), own(pagoda)]).toEqual([2, before])
  await pass(7)
  expect(sent(Ask.spiritTreasures)).toEqual([])
  await pass(4)
  expect(sent(Ask.spiritTreasures)).toEqual([{ type: 2 }])
  // An end_time of 0 must not start another countdown, so the count is still one after ten more
  // seconds.
  playing.net.receive(Tell.ownSpiritTreasures, { ...told, end_time: 0 })
  await pass(10)
  expect(sent(Ask.spiritTreasures)).toHaveLength(1)
})

test('there is a badge for ripe treasures, but not while servers are not matched', async () => {
  await pass(1.1)
  expect(dot(GAIN)).toBe(1)
  // The news names no treasure, and kinds that news leaves out stay as they were, so the badge is
  // meant to go because of match_status 0.
  playing.net.receive(Tell.ownSpiritTreasures, { award_times: [], data: [], end_time: 0, match_status: 0 })
  expect(dot(GAIN)).toBe(0)
})

test('a free treasure is taken with a line-up of its own', async () => {
  const free = await look((one) => one.id === cauldron && !one.occupy_role_id)
  await press('btnOccupy', 1)
  await press('btnSave', 1)
  expect(sent(Ask.occupySpiritTreasure)).toEqual([{ uiq_id: free.uiq_id, formation_id: THIRD }])
  // The store must hold the treasure together with its line-up, since a line-up that guards one is
  // in use from then on.
  expect(own(cauldron)).toMatchObject({ uiq_id: free.uiq_id, formation_id: THIRD })
  expect([zq.module.has(UIID.SpiritTreasureOccupyView), playing.faults]).toEqual([false, []])
})

test('a robbery is fought with the line-up that was sent, although it guards a treasure by then', async () => {
  const other = await look((one) => one.id === cauldron && one.occupy_role_id > 0)
  await press('btnOccupy', 1)
  await press('btnSave', 1)
  // A fight_type of 0 is a plain robbery; the test of the records uses 1 for revenge.
  expect(sent(Ask.robSpiritTreasure)).toEqual([{ uiq_id: other.uiq_id, formation_id: THIRD, fight_type: 0 }])
  expect(own(cauldron).uiq_id).toBe(other.uiq_id)
  expect(fight).toHaveBeenCalledOnce()
  // The check above has already proved that there is a call, so the empty list only satisfies the
  // types. The third argument is skipped.
  const [fightId, lineUp, , rival] = fight.mock.calls[0] ?? []
  expect([String(fightId).slice(0, 3), lineUp, rival.begin_seed > 0]).toEqual(['121', THIRD, true])
  expect(zq.module.has(UIID.SpiritTreasureOccupyView)).toBe(false)
})

test('the window of a treasure that has another holder by now closes, and the next one shows him', async () => {
  const isRival = (one: Treasure) => one.id === cauldron && one.occupy_role_id > 0
  const { uiq_id, occupy_role_id } = await look(isRival)
  const { visitor } = playing
  const { list } = visitor.world.common('spiritTreasures', visitor.state.nid)
  // Picks a holder who is neither the one shown in the window nor the player, so the change can be
  // told from both.
  const holder = list.find((one) => one.holder && ![occupy_role_id, visitor.state.role_id].includes(one.holder))?.holder
  // Changes the world behind the client's back: the open window still carries the old
  // occupy_role_id when the buttons are pressed.
  Object.assign(list.find(({ uid }) => uid === uiq_id) ?? {}, { holder })
  await press('btnOccupy', 1)
  await press('btnSave', 1)
  expect([fight.mock.calls, zq.module.has(UIID.SpiritTreasureOccupyView)]).toEqual([[], false])
  // Looking again requests the list anew, which is how the new holder reaches the client.
  expect((await look(isRival)).occupy_role_id).toBe(holder)
  await press('btnOccupy', 1)
  await press('btnSave', 1)
  expect(fight).toHaveBeenCalledOnce()
})

test('after a fight or a reconnection the player still gets news about treasures', async () => {
  const { uiq_id } = own(pagoda)
  // A function, because the list has to be searched again after each step.
  const holder = () =>
    store()
      .getSpiritTreasureData()
      .find(({ data }) => data.uiq_id === uiq_id)?.data.occupy_role_id
  await open('FriendMainWin', { tabIdx: 2 })
  zq.module.openModule(`${UIID.FriendMainWin}#2`)
  await pass(1)
  expect([holder(), sent(Ask.spiritTreasures).at(-1)]).toEqual([
    Number(models.RoleModel.role_id),
    { type: TreasureVal.List.open },
  ])
  zq.proxy.friendProxy.reqGiveUp({ uiq_id })
  expect(holder()).toBeUndefined()
  // Forgets the earlier requests, so the last check sees only those that follow the reconnection,
  // in their order.
  playing.net.sent.length = 0
  zq.gms.dispatchEvent('GameReconnectSuc')
  zq.module.clear(true)
  await pass(1)
  expect(sent(Ask.spiritTreasures)).toEqual([{ type: TreasureVal.List.open }, { type: TreasureVal.List.closed }])
})

test('a treasure can be harvested early, for a price for every begun minute', async () => {
  await open('SpiritTreasureOccupyView', own(pagoda))
  expect([inFront('btnOccupy'), !!inFront('btnGiveUp')]).toEqual([null, true])
  // The wait stops 90 seconds short of three hours. That is 1.5 minutes, so two have begun and two
  // items are the expected price.
  playing.wait(3 * 3600 - 90)
  const before = models.BagModel.getItemCount(TreasureVal.haste)
  await press('btnHarvest', 1)
  await press('btnSure', 1)
  expect(sent(Ask.harvestSpiritTreasure)).toEqual([{ uiq_id: expect.any(String), type: 1 }])
  expect([own(pagoda).uiq_id, before - models.BagModel.getItemCount(TreasureVal.haste)]).toEqual(['', 2])
})

test('a record tells the attacker, the reason and the result for the player', () => {
  const fighter = (role_id: number, name: string) => ({ role_id, name, head: 0, head_frame: 0, title: 0, power: '' })
  // The other name contains markup on purpose: it must come out as plain text, whereas a name read
  // as a tag would lose its first three characters.
  const [me, other] = [fighter(Number(models.RoleModel.role_id), '我'), fighter(7, '<b>甲')]
  const words = (from_info: typeof me, to_info: typeof me, result: number, fight_type = 0) => {
    const more = { uiq_id: '', dt: '', uuid: '', revenge_status: 0 }
    const record: TreasureRecord = { id: gourd, from_info, to_info, result, fight_type, ...more }
    return readTags(recordText(record))
      .map(({ text }) => text)
      .join('')
  }
  // The first fighter is the attacker and the result is his: 1 means that he won, 2 that he lost,
  // whichever side the player is on.
  expect([words(me, other, 1), words(me, other, 2, 1)]).toEqual([
    '你向<b>甲发起抢夺，夺得青玉葫芦',
    '你向<b>甲复仇，技不如人',
  ])
  expect([words(other, me, 1), words(other, me, 2), words(other, me, 1, 1)]).toEqual([
    '<b>甲前来抢夺，夺走了青玉葫芦',
    '<b>甲前来抢夺青玉葫芦，被你击退',
    '<b>甲前来复仇，夺回了灵宝',
  ])
})
