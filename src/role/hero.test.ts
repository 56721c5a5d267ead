/*
 * Exercises the hero's model, his requests and the combat power model against a test facade,
 * without real windows or a server. Before each test the game is set up anew and the hero starts
 * at level 1. What the code asks of the server lands in `net.sent`, data given to opened windows
 * in `opened`, and badge counts in `lit`, so tests compare these records. Time moves only through
 * `advance`, which is how the delayed work is reached.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../proto'
import { cfg } from '../../world/config'
import { GlobalVar } from '../app/GlobalVar'
import { FRUIT, LING_QI } from '../app/items/things'
import { models } from '../app/registry'
import { type TestNet, testFacade, workOutBadges } from '../app/testing'
import { zq } from '../app/zq'
import { advance, testGame } from '../engine/testing'
import '../features'
import { CombatModel } from './CombatModel'
import { RoleModel, RoleVal } from './RoleModel'
import { RoleProxy } from './RoleProxy'

const SKIN = 60110020
const RIDER = 60410002
const FRAME = 60210002

let net: TestNet
let hero: RoleModel
let opened: unknown[]
let lit: Map<number, number>

const hold = (code: number, count: number) => models.BagModel.updateItem({ code, count: String(count) })

beforeEach(() => {
  testGame()
  opened = []
  lit = new Map()
  net = testFacade({
    cfg,
    module: { open: (_: number, data: unknown) => opened.push(data), toast: () => {}, has: () => false },
    rd: { setRdTimes: (id: number, times = 1) => lit.set(id, times), checkRedTimes: (id: number) => lit.get(id) ?? 0 },
  })
  GlobalVar.isEnterGame = true
  hero = RoleModel.ins
  hero.updateInfo({ info: { role_id: 7, code: 12910001, sex: 1, level: 1, job: 1 } })
})

/**
 * Read while the file loads, because the table of cases below is built before any `beforeEach`
 * runs. The fallback keeps that table buildable if there are no rows.
 */
const LAST = cfg.get('Role').get('Practice').getLast() ?? { id: 0, breakthrough: 0 }

test.each([
  [
    'what the bag pays for decides the batch',
    1,
    0,
    560,
    { upLevel: 5, cost: [[LING_QI, 350]], isBreak: 0, canUp: true },
  ],
  ['the first level counts unpaid', 1, 0, 0, { upLevel: 1, cost: [[LING_QI, 50]], isBreak: 0, canUp: false }],
  ['a batch ends before a break', 18, 0, 1e6, { upLevel: 1, cost: [[LING_QI, 220]], isBreak: 0, canUp: true }],
  ['a break is due', 20, 0, 1e6, { upLevel: 0, cost: [[FRUIT, 5]], isBreak: 1, canUp: false }],
  ['nothing is above the top', LAST.id, LAST.breakthrough, 1e6, { upLevel: 0, cost: [], isBreak: 0, canUp: false }],
] as const)('growth: %s', (_, level, break_level, spirit, plan) => {
  // The bag is filled before the plan is read, since the plan weighs what is held. With 560 held
  // at level 1 it comes to five levels for 350; with nothing held it still names one level at 50,
  // but `canUp` is false.
  hold(LING_QI, spirit)
  hero.vo.update({ level, break_level }, true)
  expect(hero.onGetRoleCanUpLv()).toMatchObject(plan)
})

test('the button asks for levels, leads to the break, or shows what is missing', () => {
  const proxy = new RoleProxy()
  const ask = (own: object, spirit: number) => {
    hold(LING_QI, spirit)
    hero.vo.update(own, true)
    // Both records are emptied in place before the request, so each result holds only what this
    // one call caused.
    net.sent.length = 0
    opened.length = 0
    proxy.reqRoleUp()
    return [[...net.sent], opened.length]
  }
  expect(ask({ level: 1 }, 1e6)).toEqual([[[Ask.levelHero, { count: 10 }]], 0])
  expect(ask({ level: 1 }, 0)).toEqual([[], 1])
  expect(ask({ level: 20 }, 1e6)).toEqual([[], 1])
  // a window asks again, whether he can pay or not
  hold(FRUIT, 5)
  expect(ask({ level: 20 }, 1e6)).toEqual([[], 1])
  // At the top there is neither a request nor a window. This call also leaves `net.sent` empty, so
  // the list compared below holds just the two refining requests.
  expect(ask({ level: LAST.id, break_level: LAST.breakthrough }, 1e6)).toEqual([[], 0])
  proxy.reqRoleRefiningUp()
  // Refining level 6 is due for a break, so the second request differs from the first, which asks
  // for five steps.
  hero.vo.update({ refining_level: 6 }, true)
  proxy.reqRoleRefiningUp()
  expect(net.sent).toEqual([
    [Ask.refineRealm, { count: 5 }],
    [Ask.breakRealm, { type: 0 }],
  ])
})

test('a look shows itself once it is new; those that ran out are asked for again', () => {
  const look = (uid: number, expiration_time = 4e9) => hero.updateCollections({ uid, expiration_time })
  look(SKIN)
  // The first look came before login was marked as done and opened nothing. Afterwards the
  // repeated skin and the repeated rider are not new, so the rider's first arrival is the one
  // window opened.
  hero.loginSuccess = true
  look(SKIN, 5)
  look(RIDER)
  look(RIDER, 5)
  look(FRAME, 5)
  workOutBadges(hero)
  expect([opened, lit.get(RoleVal.Red.rider)]).toEqual([[{ riderId: RIDER }], 1])
  expect(hero.getCollections(601)[0]).toEqual({ uid: SKIN, expiration_time: 5 })
  expect(lit.get(RoleVal.Red.frame_unlock)).toBe(1)
  hero.setHeadAllRead(602)
  workOutBadges(hero)
  expect(lit.get(RoleVal.Red.frame_unlock)).toBe(0)

  // Server time 100 lies past the expiry of 5 given to all three looks. After a minute the skin
  // and the rider are asked for again, the frame is not.
  zq.timer.setServerTime(100)
  zq.proxy = { role: new RoleProxy() } as never
  advance(60)
  expect(net.sent).toEqual([
    [Ask.look, { uid: SKIN }],
    [Ask.look, { uid: RIDER }],
  ])
})

test('power is worked out once after a burst of changes', () => {
  const combat = CombatModel.ins
  // earlier changes are worked out first
  advance(1)
  const changes: unknown[] = []
  zq.gms.on('GlobalShowCombatChange', (_, change) => changes.push(change))
  let power = '100'
  const refresh = vi.spyOn(hero, 'refreshPower').mockImplementation(() => {
    hero.power = power
    return power
  })
  combat.checkCombatInterest(Ask.wearLook)
  advance(0.2)
  expect(refresh).not.toHaveBeenCalled()
  combat.checkCombatInterest(Ask.breakPartner)
  advance(0.05)
  combat.checkCombatInterest(Ask.levelHero)
  advance(0.2)
  // The three answers fall within 0.45 seconds: 0.2, then 0.05, then 0.2. They lead to a single
  // announced change.
  expect(changes).toEqual([{ begin: expect.any(String), end: '100' }])
  // The order matters: the first call reports the change, the second finds none left.
  expect([combat.checkPowerChanged(true), combat.checkPowerChanged()]).toEqual([true, false])

  hero.updateInfo({ info: { level: 2 } }, true)
  advance(0.2)
  expect(refresh).toHaveBeenCalledTimes(2)

  // The card reads `power` whenever it is fetched, so setting it to 90 makes the partner's power
  // fall from 100 to 90.
  vi.spyOn(models.CardModel, 'getCard').mockImplementation(() => ({ power }) as never)
  combat.checkPartnerPower(12000100)
  power = '90'
  combat.checkPartnerPower(12000100)
  expect(changes.slice(1)).toEqual([
    { begin: expect.any(String), end: '100' },
    { begin: '100', end: '90' },
  ])
})
