/*
 * Plays the permanent draws through requests, as a client does, and compares the answers, counters
 * and token counts with the shown tables. Most tests begin with a fresh player from `hunter`, who
 * has the draws open and enough tokens, so no test depends on another. Within a test, requests and
 * waits build on each other, because free draws, wishes and tasks depend on earlier draws and on
 * time passed.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { AdType } from '../../../src/app/items/AdVal'
import { DAY } from '../../../src/app/spans'
import { TwinKeys, XunbaoType } from '../../../src/events/hunt/kinds'
import { TreasureVal } from '../../../src/events/hunt/TreasureModel'
import type { HuntPrize } from '../../../src/events/hunt/tables'
import { Xunbao2Var } from '../../../src/events/hunt/Xunbao2Model'
import { ModuleId } from '../../modules'
import { ARMS, COMPASS, HUNT_TOKENS, MAP, SEAL, SLIP } from '../../tables/hunt/things'
import { dice, tipOf, type Visitor, visit } from '../../testing'
import { treasure } from './drawing'

const [ARTIFACTS, FAIRIES, TREASURES, PACKS] = [
  ModuleId.Xunbao2Model,
  ModuleId.XunxianModel,
  ModuleId.TreasureModel,
  ModuleId.XunbaoShopModel,
]
/**
 * `tipOf` gives one of these ids for a refused request, and undefined when nothing was refused.
 */
const [NO_WISH, TOO_EARLY, SOLD_OUT, TAKEN, NOT_REACHED] = [900605, 900606, 900004, 900130, 900135]
const BELL = 32000500

/** A player with all draws open and many tickets. */
function hunter(seed = 3): Visitor {
  const visitor = visit({ gm: true, random: dice(seed) })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  // The longest test below pays for 15000 draws, so a much smaller supply would make its later
  // batches fail.
  visitor.ask(Ask.gmCommand, { command: 'draws 20000' })
  return visitor
}
/**
 * Returns the first answer with this id. Without such an answer the result is undefined despite
 * the cast, so reading a field of it fails the test.
 */
const bodyOf = (answers: ReturnType<Visitor['ask']>, id: number) =>
  answers.find((one) => one.id === id)?.body as unknown as {
    readonly tip_id?: number
    readonly type: number
    readonly data: readonly { readonly key: number; readonly value: string }[]
    readonly show: readonly { readonly key: number }[]
    readonly params: readonly string[]
  }

test('the chances of each pool add up to 1', () => {
  const { values } = treasure().get('treasure')
  // These two tables are nested one level deeper: each of their entries is a pool of its own,
  // whose chances have to add up separately.
  const seasons = (['Pool', 'Pool_h'] as const).flatMap((name) =>
    treasure()
      .get(name)
      .values.map((rows) => rows.values),
  )
  const pools: readonly (readonly HuntPrize[])[] = [
    ...[1, 2].map((type) => values.filter((row) => row.type === type)),
    treasure().get('godtreasure').values,
    treasure().get('Peri').values,
    ...seasons,
  ]
  // Two types, two single tables and six nested pools. The count keeps the loop from passing
  // because a table came out empty.
  expect(pools.length).toBe(10)
  for (const pool of pools) {
    expect(pool.reduce((sum, { show_prob }) => sum + show_prob, 0)).toBeCloseTo(1, 9)
  }
})

test('prizes come with the chances that the client shows, and every tenth normal draw gives a purple artifact', () => {
  const hunting = hunter()
  const came = new Map<number, number>()
  const rounds = 150
  for (let round = 0; round < rounds; round++) {
    for (const { key, value } of bodyOf(hunting.ask(Ask.seekTreasure, { type: 1, cnt: 100 }), Tell.award).data) {
      // This adds up things, not draws; a prize that gives several at once is divided by its
      // `number` before the comparison.
      came.set(key, (came.get(key) ?? 0) + Number(value))
    }
  }
  const rows = treasure()
    .get('treasure')
    .values.filter((row) => row.type === 1)
  const sure = rows.filter((row) => row.prob_baodi).reduce((sum, { show_prob }) => sum + show_prob, 0)
  for (const { drop, number = 1, show_prob, prob_baodi } of rows) {
    // Nine of ten draws use the shown chance, and the tenth chooses among guaranteed rows only, in
    // proportion to their chances. With show_prob 0.02 and `sure` 0.1 the share is 0.018 + 0.02 =
    // 0.038, so 570 of 15000 draws are expected and about 96 more or fewer are allowed.
    const share = 0.9 * show_prob + (prob_baodi ? (0.1 * show_prob) / sure : 0)
    const expected = share * rounds * 100
    // four times the usual deviation
    expect(Math.abs((came.get(drop) ?? 0) / number - expected)).toBeLessThan(4 * Math.sqrt(expected) + 1)
  }
})

test('a draw is free after its waiting time; advanced draws also give a token, and the score buys one', () => {
  const hunting = hunter()
  const { player } = hunting
  const before = player.count(COMPASS)
  const { score } = Xunbao2Var.Keys
  hunting.ask(Ask.seekTreasure, { type: 1, cnt: 1 })
  expect(player.count(COMPASS)).toBe(before)
  hunting.ask(Ask.seekTreasure, { type: 1, cnt: 1 })
  expect(player.count(COMPASS)).toBe(before - 1)
  // The free draw was used up at the start, and the second draw cost a compass. After eight hours
  // the next one is free again, so the count stays at one less.
  hunting.wait(8 * 3600)
  hunting.ask(Ask.seekTreasure, { type: 1, cnt: 1 })
  expect(player.count(COMPASS)).toBe(before - 1)
  expect(tipOf(hunting.ask(Ask.cashInTreasure, { msg: 0 }))).toBe(NOT_REACHED)
  hunting.ask(Ask.seekTreasure, { type: 2, cnt: 2 })
  expect([player.count(ARMS), player.get(ARTIFACTS, score)]).toEqual([2, 23])
  expect(bodyOf(hunting.ask(Ask.cashInTreasure, { msg: 0 }), Tell.award).type).toBe(1)
  // Cashing in takes 20 points, 23 - 3, and adds one token to the two that came with the advanced
  // draws.
  expect([player.count(ARMS), player.get(ARTIFACTS, score)]).toEqual([3, 3])
})

test('after thirty draws the player must choose a wish, and the first guaranteed prize grants it', () => {
  const hunting = hunter()
  const [wish] = treasure()
    .get('godtreasure')
    .values.filter(({ prob_baodi }) => prob_baodi)
  const code = wish?.drop ?? 0
  expect(tipOf(hunting.ask(Ask.wishPrecious, { code }))).toBe(TOO_EARLY)
  hunting.ask(Ask.drawPrecious, { cnt: 30 })
  expect(tipOf(hunting.ask(Ask.drawPrecious, { cnt: 1 }))).toBe(NO_WISH)
  // MAP is the token that pays for these draws, not a prize to wish for. The refusal leaves the
  // wish open, so the valid one can follow.
  expect(tipOf(hunting.ask(Ask.wishPrecious, { code: MAP }))).toBeDefined()
  hunting.ask(Ask.wishPrecious, { code })
  const { type, params, show, data } = bodyOf(hunting.ask(Ask.drawPrecious, { cnt: 20 }), Tell.award)
  // The counter goes on from the 30 draws before the wish: 30 + 20 = 50. `params` holds the wished
  // code only if it is among the prizes.
  expect([type, params, hunting.player.get(ARTIFACTS, TwinKeys.can_num)]).toEqual([14, [String(code)], 50])
  expect(show.some(({ key }) => key === code)).toBe(true)
  expect(data.some(({ key }) => key === code)).toBe(true)
})

// Each row holds the request, the module and key of its counter, the token that pays, and the
// number of draws before the first wish.
test.each([
  [Ask.drawPrecious, ARTIFACTS, TwinKeys.can_num, MAP, 30],
  [Ask.drawImmortal, FAIRIES, TwinKeys.can_num, SLIP, 30],
] as const)(
  'a batch of %s ends when the player can wish, and only its draws are paid',
  (ask, module, made, token, open) => {
    const hunting = hunter()
    const { player } = hunting
    const before = player.count(token)
    hunting.ask(ask, { cnt: 100 })
    // From a request for 100, only 30 are drawn and paid. The next batch is refused because no
    // wish has been chosen yet.
    expect([player.get(module, made), before - player.count(token)]).toEqual([open, open])
    expect(tipOf(hunting.ask(ask, { cnt: 100 }))).toBeDefined()
  },
)

test("a task pays once; the weekly tasks begin again on Monday, the others don't", () => {
  const hunting = hunter()
  const records = (answers: ReturnType<Visitor['ask']>, id: number) =>
    answers.filter((one) => one.id === id).map(({ body }) => body as unknown as { value: number; done: number })
  hunting.ask(Ask.drawImmortal, { cnt: 12 })
  const told = records(hunting.ask(Ask.drawPrecious, { cnt: 12 }), Tell.preciousTask)
  // All six tasks count the same twelve draws.
  expect(told.map(({ value }) => value)).toEqual([12, 12, 12, 12, 12, 12])
  // Id 0 claims whatever is due, here a single task. That is why claiming task 1 afterwards finds
  // it taken, and a second claim with 0 finds nothing reached.
  expect(bodyOf(hunting.ask(Ask.claimPreciousTask, { id: 0 }), Tell.award).data.length).toBe(1)
  hunting.ask(Ask.claimImmortalTask, { id: 1 })
  expect([
    tipOf(hunting.ask(Ask.claimPreciousTask, { id: 1 })),
    tipOf(hunting.ask(Ask.claimPreciousTask, { id: 0 })),
  ]).toEqual([TAKEN, NOT_REACHED])
  // Six days take this visitor past a Monday. The precious task loses its count and its claim,
  // while the immortal one keeps both.
  const later = hunting.wait(6 * DAY)
  expect(records(later, Tell.preciousTask)[0]).toEqual(expect.objectContaining({ value: 0, done: 0 }))
  expect(records(later, Tell.immortalTask)[0]).toEqual(expect.objectContaining({ value: 12, done: 1 }))
})

test('unclaimed weekly tasks are paid by mail, and can be claimed again in the new week', () => {
  const hunting = hunter()
  hunting.ask(Ask.drawPrecious, { cnt: 12 })
  // Nothing has been claimed before this wait, so the award of the old week has to arrive in the
  // mailbox.
  hunting.wait(6 * DAY)
  expect(JSON.stringify(hunting.player.facts.mailbox)).toContain('藏宝任务')
  hunting.ask(Ask.drawPrecious, { cnt: 12 })
  expect(tipOf(hunting.ask(Ask.claimPreciousTask, { id: 1 }))).toBeUndefined()
})

test('an ad gives a draw of its tab', () => {
  const hunting = hunter()
  const before = HUNT_TOKENS.map((code) => hunting.player.count(code))
  const types = [AdType.TanBao, AdType.CangBao, AdType.XunXian].map(
    (type) => bodyOf(hunting.ask(Ask.noteWatchedAd, { type }), Tell.award).type,
  )
  expect(types).toEqual([3, 14, 16])
  // Unchanged token counts show that the three draws cost nothing, yet the draw still counts
  // towards the first wish.
  expect(HUNT_TOKENS.map((code) => hunting.player.count(code))).toEqual(before)
  expect(hunting.player.get(FAIRIES, TwinKeys.can_num)).toBe(1)
})

test('the treasure page has a daily free draw, a first guaranteed prize, and a wish that is granted three times', () => {
  const hunting = hunter()
  const { player } = hunting
  const { Keys } = TreasureVal
  const before = player.count(COMPASS)
  hunting.ask(Ask.huntTreasure, { type: 1, cnt: 1 })
  hunting.ask(Ask.huntTreasure, { type: 1, cnt: 9 })
  // Ten draws are counted but nine paid, since the first of the day is free.
  expect([before - player.count(COMPASS), player.get(TREASURES, Keys.count_num)]).toEqual([9, 10])
  hunting.wait(DAY)
  expect(player.get(TREASURES, Keys.free_num)).toBe(0)

  const seals = player.count(SEAL)
  expect(tipOf(hunting.ask(Ask.wishTreasure, { code: BELL }))).toBe(TOO_EARLY)
  hunting.ask(Ask.huntTreasure, { type: 2, cnt: 100 })
  // The batch of 100 stops after 20 draws, when a wish becomes possible, and only those are paid.
  expect(seals - player.count(SEAL)).toBe(20)
  expect(tipOf(hunting.ask(Ask.huntTreasure, { type: 2, cnt: 10 }))).toBe(NO_WISH)
  hunting.ask(Ask.wishTreasure, { code: BELL })
  // Each batch of 40 grants the wish once until the third time; the fourth batch shows that the
  // count stays at 3.
  const granted = [1, 2, 3, 4].map(() => {
    hunting.ask(Ask.huntTreasure, { type: 2, cnt: 40 })
    return player.get(TREASURES, Keys.xinyuan_count)
  })
  expect(granted).toEqual([1, 2, 3, 3])
  // the next season has other prizes to wish for
  player.state.treasureSeason = 0
  // The change of season takes effect as time passes, and clears both the wish and its count.
  hunting.wait(DAY)
  expect([Keys.xinyuan_code, Keys.xinyuan_count].map((key) => player.get(TREASURES, key))).toEqual([0, 0])
})

test('a free pack can be taken once a day, and draws need an offered number and an open page', () => {
  const hunting = hunter()
  const [free] = treasure().get('Shop').get(XunbaoType.xunbao)?.values ?? []
  const recharge_id = free?.recharge_id ?? 0
  const buy = () => hunting.ask(Ask.buyForThings, { recharge_id, type: 1, amount: 1 })
  expect(bodyOf(buy(), Tell.award).data).toEqual([{ key: COMPASS, value: '1' }])
  expect([tipOf(buy()), hunting.player.get(PACKS, recharge_id)]).toEqual([SOLD_OUT, 1])
  // single packs are sold one after the other
  expect(tipOf(hunting.ask(Ask.gmCharge, { id: 205_202 }))).toBeDefined()
  // A batch of 100 is accepted in the tests above, so 101 is just past the upper end, as 0 is just
  // below the lower one.
  for (const cnt of [0, -1, 101]) {
    expect(tipOf(hunting.ask(Ask.seekTreasure, { type: 1, cnt }))).toBeDefined()
  }
  // This player has not gone through `hunter`, so the stage that opens the page is not reached.
  expect(tipOf(visit({ uid: 'newcomer' }).ask(Ask.drawPrecious, { cnt: 1 }))).toBeDefined()
})
