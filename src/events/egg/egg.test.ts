/*
 * Plays the egg event from the growing days through the opening to the days after it, and checks
 * the balance of its numbers. The first three tests share one session and build on each other: the
 * first removes the hammer, the second needs that and moves the clock on, and the third expects
 * the event to be over. The remaining tests make their own visitors and need no window.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../proto'
import { openDaysOf } from '../../../world/openings'
import { JADE_A_YUAN } from '../../../world/tables/commerce/spirit'
import { DEW, GRADES, QUESTS } from '../../../world/tables/egg'
import { visit } from '../../../world/testing'
import { JADE } from '../../app/items/things'
import { ModuleId, UIID } from '../../app/registry'
import { DAY } from '../../app/spans'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { Label, type Node } from '../../engine'
import { named } from '../../engine/testing'
import { closedReason } from '../../items/ways/places'
import { dot, inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { XList } from '../../ui'
import { countOf, EGG_RED, eggConfig, JinDan1Model, JinDanModel } from './JinDanModel'

let playing: Playing
const egg = () => JinDan1Model.ins
const command = (text: string) => playing.net.sendMsg(Ask.gmCommand, { command: text })
const text = (name: string) => (named(name) as Node).getComponent(Label)?.text
/**
 * Gives the negative of the count held, so that nothing is left of the item; missing codes are
 * skipped.
 */
const take = (...codes: (number | undefined)[]) =>
  playing.visitor.player.attempt(() => {
    for (const code of codes.filter((one) => one !== undefined)) {
      playing.visitor.player.give([[code, -playing.visitor.player.count(code)]])
    }
  })
const lit = () => dot(EGG_RED)

beforeAll(async () => {
  playing = await play()
  workOutBadges(egg())
})
beforeEach(() => {
  // Windows left open by one test would otherwise still be there in the next.
  zq.module.clear(true)
})

test('quests let the egg grow; the bar follows once their window has closed', async () => {
  // he has one of everything: begin with an egg that has just been laid
  take(eggConfig().prop, eggConfig().prop_1)
  command('egg 95')
  await open('JinDanWin')
  expect([egg().getActJieDuan(), egg().grade, text('lbBarTxt'), lit()]).toEqual([1, 1, '95/100 ', 1])
  await press('btnTask', 1)
  const quests = (named('listView') as Node).getComponent(XList) as XList
  const [quest] = quests.data
  await press(named('btnGet', quests.getItemByListId(0) as Node) as Node, 0.6)
  zq.module.remove(UIID.CommonGainWin)
  // The model already has grade 2, but the bar keeps its old text as long as the quest window is
  // open.
  expect([egg().getTaskDataById(quest.id).state, egg().grade, text('lbBarTxt')]).toEqual([1, 2, '95/100 '])
  zq.module.remove(UIID.JinDanTaskWin, true)
  await pass(4)
  // 95 points and the 10 of the quest make 105. The first grade took 100, so 5 of the next 160
  // remain.
  expect([text('lbBarTxt'), countOf(eggConfig().prop)]).toEqual(['5/160 ', 5])
  expect(playing.faults).toEqual([])
})

test('the egg can only be opened with a hammer, on the right days and with savings, and pays once', async () => {
  const toast = vi.spyOn(zq.module, 'toast').mockImplementation(() => {})
  const { recharge_id: pack = 0, prop_2: savings = 0 } = eggConfig()
  await open('JinDanWin')
  // The egg is still growing here as well, but the missing hammer is named first.
  await press('btn', 0.6)
  expect(toast.mock.lastCall?.[0]).toBe('jindan.noHammer')
  playing.net.sendMsg(Ask.gmCharge, { id: pack } as never)
  zq.module.remove(UIID.CommonGainWin)
  await pass(0.5)
  expect(JinDanModel.ins.hasPack).toBe(true)
  await press('btn', 0.6)
  expect(toast.mock.lastCall?.[0]).toBe('jindan.stillGrows')
  // Three days lead from the growing to the opening stage, and the three more below lead past the
  // last opening day.
  playing.wait(3 * DAY)
  await pass(1)
  // a new day may bring windows of its own
  zq.module.clear(true)
  await open('JinDanWin')
  expect([egg().getActJieDuan(), lit()]).toEqual([2, 1])
  const [saved, jade] = [countOf(savings), countOf(JADE)]
  await press('btn', 3)
  // The second tap finds the egg opened, so a single request is sent.
  await press('btn', 1)
  expect([sent(Ask.openEgg).length, countOf(JADE) - jade, countOf(savings), egg().isOpened]).toEqual([
    1,
    3 * saved,
    0,
    true,
  ])
  expect(lit()).toBe(0)
  playing.wait(3 * DAY)
  expect(egg().getLastLeftTime()).toBeLessThanOrEqual(0)
  toast.mockRestore()
})

test("after the egg's event its items, links and packs are gone", async () => {
  const { player } = playing.visitor
  const { prop = 0, prop_2: savings = 0 } = eggConfig()
  const way = { module: String(UIID.JinDanWin) }
  expect([countOf(prop), closedReason(way)]).toEqual([0, '活动未开启'])
  // an older save still has them
  player.attempt(() => player.give([[savings, 60]]))
  playing.visitor.reconnect()
  expect(player.count(savings)).toBe(0)
  // The pack bought earlier would hide the button by itself. With the purchase reset, both checks
  // depend on the event being over.
  player.set(ModuleId.JinDanModel, { [eggConfig().recharge_id ?? 0]: 0 })
  await open('JinDanWin')
  expect([zq.module.has(UIID.JinDanGiftWin), inFront('btnGift')]).toEqual([false, null])
})

test("on a later day the egg has already grown so far that the player's quests can still bring it to the top", () => {
  const sum = (all: readonly (number | undefined)[]) => all.reduce<number>((total, one) => total + (one ?? 0), 0)
  const missing = [0, 1, 2, 3, 5].map((age) => {
    const { player } = visit({ age })
    const own = QUESTS.filter(({ day }) => day >= openDaysOf(player)).map(({ award }) => award[0]?.[1])
    // Experience needed from the current grade up, less what the quests of today and later give.
    // At grade 2 the slice starts at index 1 and leaves out the first grade. A result above 0
    // would mean that the top is out of reach.
    return sum(GRADES.slice(player.get(ModuleId.JinDan1Model, 1) - 1).map(({ experience }) => experience)) - sum(own)
  })
  expect(missing.filter((dew) => dew > 0)).toEqual([])
})

test('with all quests done the egg returns at most twice the payments in jade, and at least half the price of the hammer', () => {
  const { recharge_id: pack = 0 } = eggConfig()
  const { money = 0 } = zq.cfg.get('Charge').get('ChargeConfig').get(pack) ?? {}
  const paysAfter = (...charges: number[]): number => {
    const visitor = visit({ gm: true })
    const { player } = visitor
    for (const id of [pack, ...charges]) {
      visitor.ask(Ask.gmCharge, { id })
    }
    player.give(QUESTS.flatMap(({ award }) => award))
    visitor.wait(3 * DAY)
    // Counted after the charges, the quest rewards and the waiting, so that the difference is the
    // payout of the egg alone.
    const before = player.count(JADE)
    visitor.ask(Ask.openEgg, { msg: 1 })
    return player.count(JADE) - before
  }
  const alone = paysAfter()
  expect(alone).toBeGreaterThanOrEqual((money * JADE_A_YUAN) / 2)
  expect(alone).toBeLessThanOrEqual(2 * money * JADE_A_YUAN)
  // 7 is passed on as a charge id, and 6480 is the most that this charge may add to the payout.
  const [chest, jade] = [7, 6480]
  const more = paysAfter(chest) - alone
  expect(more).toBeGreaterThan(0)
  expect(more).toBeLessThanOrEqual(jade)
})

test('unclaimed experience is added to the egg once, when its day ends', () => {
  const visitor = visit()
  visitor.wait(DAY)
  // that he came
  expect(visitor.player.count(DEW)).toBe(10)
  visitor.wait(8 * DAY)
  // The spy starts after nine days, well past the growing days, so a repeated gift of the item
  // would show up here.
  const give = vi.spyOn(visitor.player, 'give')
  visitor.wait(2 * DAY)
  expect(give.mock.calls.flatMap(([things]) => things.filter(([code]) => code === DEW))).toEqual([])
})
