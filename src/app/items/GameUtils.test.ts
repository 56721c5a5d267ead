/*
 * These tests run the shared GameUtils operations against a made-up player, small config tables
 * and services that only record. Before each test the player's models are put in place, the
 * records of windows, toasts and log lines are emptied, and item kinds and tables are registered
 * anew. A test then calls GameUtils and compares its result with those records. The expected
 * values hang on the figures in player and useTables, so a change there can break tests far below.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import '../../features'
import { log } from '../../framework/log'
import { BaseVO } from '../BaseVO'
import { CrossModel } from '../CrossModel'
import { useTables } from '../cfg/testing'
import { idleService } from '../idleService'
import { UIConfigData, UIID, viewOfId } from '../registry'
import { standInFor } from '../testing'
import { zq } from '../zq'
import { SystemType } from './GameEnum'
import { GameUtils } from './GameUtils'
import { type ItemEntry, itemKinds } from './itemKinds'

/**
 * Counts that BagModel reports; a code that is not listed counts as 0. The object is shared by all
 * tests and is not emptied between them.
 */
const held: { [code: number]: number } = {}
const player = {
  BagModel: { getItemCount: (code: number) => held[code] ?? 0, getItemInfo: () => null, getAllSouls: () => [] },
  RoleModel: { vip: 3, vo: { level: 20, refining_level: 2 }, role_id: 9000001 },
  ExploreModel: { guanka: 10 },
  ForetellModel: { get: () => 0 },
  ServerModel: { open_days: 5, isFly: false, flyCnt: 0 },
  GuildModel: { guild_id: 0 },
  CardModel: { getMaxSageStar: () => 1, getCustomBeastVoByCode: (code: number) => new Thing({ code, count: 1 }) },
  FriendModel: {
    getData: (list: string) => (list === 'friendList' ? [{ role_id: 5 }] : []),
    updatePlayerByUid: (list: { role_id: number }[], id: number) => list.find((one) => one.role_id === id),
  },
  BuyShopModel: { get: () => 2 },
  ChargeModel: { getChargeData: () => undefined },
}

beforeEach(() => standInFor(player))

/**
 * A bare value object that keeps the entry it was made from, so that tests can see what the code
 * was split into. Its own count is fixed at 1; the requested one is in entry.count.
 */
class Thing extends BaseVO {
  constructor(readonly entry: ItemEntry) {
    super()
  }
  get code() {
    return this.entry.code
  }
  readonly cfg = null
  readonly name = ''
  readonly count = 1
  getValid(force = false): this | null {
    // Code 20009999 plays the object that is no longer valid, to show that lists leave such
    // objects out.
    return force || this.code !== 20009999 ? this : null
  }
}

const sink = log.sink
let opened: unknown[] = []
let toasts: unknown[] = []
let lines: unknown[] = []

beforeEach(() => {
  opened = []
  toasts = []
  lines = []
  log.sink = (_level, _tag, parts) => lines.push(parts[0])
  const make = (entry: ItemEntry) => new Thing(entry)
  // `digits` names the field that takes the last two digits of a code, and `least` is the lowest
  // value it can get. These kinds all make a Thing, whose entry the tests read.
  itemKinds({
    [SystemType.Item]: { make },
    [SystemType.DevelopmentPartner]: { make, digits: 'star' },
    [SystemType.Treasured]: { make, digits: 'star', least: 1 },
    [SystemType.Rider]: { make, digits: 'star', bare: true },
    [SystemType.beast]: { make, digits: 'level' },
  })
  zq.module = idleService({
    // Windows are recorded by the name of their view, or by the bare id where no view is known.
    open: (uiid: number, data?: unknown) => opened.push([viewOfId(uiid) ?? uiid, data]),
    toast: (text: unknown) => toasts.push(text),
  })
  // Delayed calls run at once, so a test needs no waiting, and the server clock stands still at
  // 1000.
  zq.timer = idleService({ scheduleOnce: (later: () => void) => later(), getServerTime: () => 1000 })
  // One test below changes these fields on the shared player, so they are put back before each
  // test.
  Object.assign(player.ServerModel, { open_days: 5, isFly: false, flyCnt: 0 })
  useTables({
    Prop: { Prop: [{ id: 20001002, name: '仙玉' }] },
    Partner: {
      Partner: [
        { id: 12000100, quality: 4, camp: 1 },
        { id: 12000200, quality: 9, camp: 2 },
      ],
      Config: { combine_debris: [10, 20, 30], embattle_limit: [1, 5], sage_quality: [5, 2] },
      PartnerStar: [{ id: 3, reborn_fragment_return: 7 }],
    },
    MonsterSoul: {
      MonsterSoul: [{ id: 38010100 }],
      CustomMonsterSoul: [{ id: 38020107 }],
      Extra: [{ id: 1, lab: 'x' }],
    },
    Nine: { Task: [1, 2, 3, 4, 5, 6].map((id) => ({ id, task_type: id, task_data: 1 })) },
    Charge: {
      ChargeConfig: [
        { id: 201501, buy_time: 5, vip_limit: 4 },
        { id: 201502, buy_time: 5 },
        { id: 700001, buy_time: 3, recharge_limit_type: 1 },
        { id: 700002, buy_time: 3 },
      ],
    },
    Systemopen: {
      SystemOpen: [
        { id: 'stage', open_explore: 10 },
        { id: 'lower', open_explore: 9, open_prompt: 'fixed' },
        { id: 'two', open_vip: 4, open_explore: 99 },
        { id: 'days', open_day: [3, 4], fly_open_day: [6], fly2_open_day: [1] },
        { id: 'tall', open_vip: 9, open_day_tallest: [5, 5] },
        { id: 'soul', open_item: SystemType.Soul },
        { id: 'cross', open_dlc: 3 },
        { id: `${UIID.PartnerPage}#5` },
      ],
    },
  })
})

afterEach(() => {
  // The sink is shared by the whole client and is replaced before each test, so the real one is
  // put back after it.
  log.sink = sink
})

test('value objects get the star or level out of the code', () => {
  const made = (code: number, count = 2) => (GameUtils.createOneProp([code, count]) as Thing | null)?.entry
  // 12000105 is split into the code 12000100 and star 5.
  expect(made(12000105)).toEqual({ code: 12000100, count: 2, star: 5 })
  // The digits "00" would mean star 0, which `least` raises to 1.
  expect([made(32000100)?.star, made(32000103)?.star]).toEqual([1, 3])
  // A `bare` kind gets the count 1, although 2 was asked for here.
  expect(made(60400102)).toEqual({ code: 60400100, count: 1, star: 2 })
  expect(made(20115001)).toEqual({ code: 20115001, count: '2' })
  expect(made(99)).toBeUndefined()
  expect(lines).toEqual(['模块 99 没有对应类型的数据单元！'])
  expect(GameUtils.createOneProp([38010102, 1])).toMatchObject({
    entry: { level: 2 },
    randomAttrDec: 'beastSoul.random',
  })
  // This id has a CustomMonsterSoul row of its own, so its last digits are not taken as a level
  // and the code stays whole, unlike 38010102 above.
  expect(GameUtils.createOneProp([38020107, 1])?.code).toBe(38020107)
})

test('lists of all forms, each object with its options', () => {
  const options = [{ tag: 1 }, { tag: 2 }, { tag: 3 }]
  const made = GameUtils.createProps([{ code: 20001002 }, { code: 20009999 }, { code: 20001003, extra: 7 }], 2, options)
  // Options go by the position in the input: the invalid second entry drops out, and the third
  // still gets tag 3 rather than tag 2.
  expect(made.map((one) => [one.code, one.options.tag])).toEqual([
    [20001002, 1],
    [20001003, 3],
  ])
  expect((made[1] as Thing).entry.extra).toBe(7)
  // A single options object is handed on as it is, not copied.
  expect(GameUtils.createProps([{ key: 20001002, value: 5 }], 1, options[0])[0]?.options).toBe(options[0])
})

test('a duplicate partner turns into chips', () => {
  // The star-3 row returns 7 chips, which together with 20 from combine_debris make 27. Quality 9
  // has no place in that list and star 0 has no row, so the second partner gives 0.
  expect(GameUtils.cardTranToItem(12000103)).toEqual({ code: 22000100, count: 27 })
  expect(GameUtils.cardTranToItem(12000200)).toEqual({ code: 22000200, count: 0 })
})

test('the first shortage is told and ends the check', () => {
  Object.assign(held, { 20001002: 5, 20001003: 1 })
  expect([GameUtils.isEnoughItem(20001002, 5), GameUtils.isEnoughItem(20001009, 0)]).toEqual([true, true])
  // Each row of 20001002 would fit the 5 that are held, but together they ask for 6. 20001004 is
  // short as well, yet only the first shortage opens a window.
  expect(
    GameUtils.isEnoughItem(
      [
        [20001002, 3],
        [20001003, 1],
        [20001002, 3],
        [20001004, 9],
      ],
      true,
      0,
      true,
      77,
    ),
  ).toBe(false)
  expect([toasts, opened]).toEqual([
    ['common.shuliangbuzu', 77],
    [['ItemGetWayWin', expect.objectContaining({ code: 20001002 })]],
  ])
  // Without the further arguments the check stays silent, so the number of toasts is still 2.
  expect([GameUtils.isEnoughItem(20001003, 2), toasts.length]).toEqual([false, 2])
})

test.each([
  ['none', [true, '']],
  ['stage', [false, 'common.pass_explore']],
  ['lower', [true, 'fixed']],
  ['two', [false, 'common.vip_level']],
  ['days', [false, 'common.weidaokaiqi']],
  ['tall', [true, 'common.vip_level']],
  ['soul', [false, '']],
  ['cross', [false, 'common.weidaokaiqi']],
])('unlock condition %s', (id, result) => {
  // The stage must lie beyond open_explore: at stage 10 a limit of 10 is closed and one of 9 open.
  // Of two unmet conditions the VIP text is given. Day 5 lies outside [3, 4], but within [5, 5],
  // which opens "tall" despite its VIP limit. A text can come with an open result too, so callers
  // must look at the first value.
  expect(GameUtils.getOpenLimit(id)).toEqual(result)
})

test('conditions change with merges, seasons and sages', () => {
  const fly = (flyCnt: number) => {
    Object.assign(player.ServerModel, { isFly: true, flyCnt })
    return GameUtils.getOpenLimit('days')[0]
  }
  // On day 5 the first merge still waits for day 6 of fly_open_day. From the second on
  // fly2_open_day counts, which asks for day 1, and a third merge uses the same field.
  expect([fly(1), fly(2), fly(3)]).toEqual([false, true, true])
  // The season ended at 900 and the clock stands at 1000, so the checks below run after its end.
  CrossModel.ins.crossData = { link_step: 1, dlc: 2, season: 1, season_begin: 0, season_end: 900 }
  expect([GameUtils.getOpenLimit('cross')[0], GameUtils.checkDuringCross(true), toasts]).toEqual([
    true,
    true,
    ['common.during_cross'],
  ])
  // The row of this tab names no condition, yet a text comes back, so a lock can also come from
  // outside the table.
  expect(GameUtils.checkSysOpen(`${UIID.PartnerPage}#5`)).toBe('huasheng.jqqd')
})

test('module texts lead to their views, each in its own way', () => {
  let isReady = false
  // A view with its own `follow` gets the data instead of being opened. The first call is not
  // ready and asks for the jump again, so the same data is recorded twice; the flag keeps this
  // from going on without end.
  const follow = (data: unknown, again: () => void) => {
    opened.push(data)
    if (!isReady) {
      isReady = true
      again()
    }
  }
  Object.assign(UIConfigData, { [UIID.RuinsLevelPage]: { ...UIConfigData[UIID.RuinsLevelPage], follow } })
  GameUtils.jump(`${UIID.BagWin}#2#3`)
  GameUtils.jump(`${UIID.RuinsLevelPage}#1`)
  expect(opened).toEqual([['BagWin', { tabIdx: 2, tabIdx2: 3 }], { tabIdx: 1 }, { tabIdx: 1 }])
})

test('players and skills have the window that fits', () => {
  // 5 is the only friend and 9000001 the player himself. 0 and 7 open no window, and the two
  // together give a single toast.
  for (const roleId of [0, 5, 7, 9000001, 9000002]) {
    GameUtils.checkPlayerInfo(roleId)
  }
  GameUtils.openSkillInfo({ cfg: 1, owner: {} })
  GameUtils.openSkillInfo({ cfg: 1, owner: { skillWindow: 'SkillInfoWin' }, showJueX: true })
  expect(opened.map((one) => (one as [string])[0])).toEqual([
    'FriendDetailsView',
    'MyInfoWin',
    'PlayerInfoWin',
    'SoulTipsWin',
    'SkillJXInfoWin',
  ])
  expect(toasts).toEqual([901121])
})

test('purchases left of paid gifts', () => {
  // Two purchases are already made, so 201502 has 5 - 2 = 3 left. 201501 asks for VIP 4 while the
  // player has 3, which gives null. 700001 is counted by charge data, of which there is none, so
  // all 3 are left. Without a limit type 700002 gives undefined, which callers must tell apart
  // from null.
  expect([201501, 201502, 700001, 700002].map((id) => GameUtils.getGiftInfoById(id))).toEqual([
    null,
    [201502, 3, 5],
    [700001, 3, 3],
    undefined,
  ])
  // With false the VIP limit is passed over and the count is given all the same.
  expect(GameUtils.getGiftInfoById(201501, false)).toEqual([201501, 3, 5])
  expect([GameUtils.checkOpenGiftOpenWithTips(201501), GameUtils.checkOpenGiftOpenWithTips(201502)]).toEqual([
    'bag.libaoviptiaojiantishi',
    undefined,
  ])
})

test('an answer that was remembered spares the question', () => {
  let answers = 0
  const ask = () => GameUtils.openAlertWin({ content: '', rememberKey: 'key', sureObj: { func: () => answers++ } })
  ask()
  GameUtils.setAlertRemember('key', true)
  ask()
  GameUtils.setAlertRemember('key', null)
  ask()
  // The first and third questions open the window, where nobody answers. The second finds the
  // remembered answer and runs the action at once, so there is one answer and two windows.
  expect([answers, opened.length]).toEqual([1, 2])
})

test.each([
  [1, 0, false],
  [2, 50, true],
  [2, 51, false],
  [3, 0, false],
  [4, 6, true],
  [4, 5, false],
  [5, 1, true],
  [6, 0, false],
  [6, 1, true],
])('star task of type %s with threshold %s', (type, threshold, met) => {
  const summary = {
    unitsInfo: { 1: { cid: 12000100, hp: 5 }, 2: { cid: 12000200, hp: 0 }, 101: { cid: 12000100, hp: 0 } },
    result: false,
    playerHps: [{ cHp: 50, aHp: 100 }],
    preRound: 6,
  }
  // The player's health is 50 of 100, so a threshold of 50 percent is met and 51 is not. The fight
  // took 6 rounds, which a limit of 6 allows and one of 5 does not.
  expect(GameUtils.cheakBattleTask([type, threshold], [], summary)).toBe(met)
})
