/*
 * Plays the sale of packs and gifts from the client's side: a visitor sends requests and moves the
 * world's clock with `wait`, and the tests then compare his answers, things and stored values.
 * `buy` orders and receives a charge in one step, while `takePaid` delivers one for an earlier
 * time of order, which lets a choice change in between. Steps build on the state that earlier ones
 * have left, also inside one `expect`, whose array entries run from left to right; reordering them
 * changes the result.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { AdType } from '../src/app/items/AdVal'
import { PushGiftType } from '../src/app/items/pushGifts'
import { IRON, JADE } from '../src/app/items/things'
import { DAY } from '../src/app/spans'
import { placeKey } from '../src/commerce/gifts/rules'
import { FusangTreeVal } from '../src/dungeons/tree/FusangTreeVal'
import type { ChainRow } from '../src/events/sales/CaiLiaoTeHuiModel'
import { HatchVal } from '../src/life/hatch/HatchVal'
import { cfg } from './config'
import { eventTable } from './events'
import { takePaid } from './handlers/charges'
import { ModuleId } from './modules'
import { heldIn, hours } from './tables/items/hours'
import { type Visitor, visit } from './testing'

const GOLDEN = 20110022
const [CHARGES, ROLE, GIFTS, MUST_BUY, MATERIALS] = [
  ModuleId.ChargeModel,
  ModuleId.RoleModel,
  ModuleId.BuyShopModel,
  ModuleId.ActChaoZhiModel,
  ModuleId.ActCailiaoModel,
] as const

const tips = (answer: ReturnType<Visitor['ask']>) =>
  answer.filter(({ id }) => id === Tell.tip).map(({ body }) => body.tip_id)
/**
 * Any tip counts as a refusal, so a request that succeeded and still sent a tip would read as
 * failed here.
 */
const isDone = (answer: ReturnType<Visitor['ask']>): boolean => tips(answer).length === 0
const buy = (visitor: Visitor, id: number) => isDone(visitor.ask(Ask.gmCharge, { id }))

test('money raises the VIP level for good, the first jade of each size is doubled once, and a gift waits at each level', () => {
  const visitor = visit()
  const { player } = visitor
  const vip = () => [player.get(ROLE, 101), player.get(ROLE, 102)]
  const before = player.count(JADE)
  // Both counts start from `before`: the first purchase brings 60 jade doubled to 120, the second
  // a plain 60, which makes 180. Key 102 grows by 60 each time, and at 120 the level under key 101
  // becomes 1.
  expect([buy(visitor, 1), player.count(JADE) - before, vip()]).toEqual([true, 120, [0, 60]])
  expect([buy(visitor, 1), player.count(JADE) - before, vip()]).toEqual([true, 180, [1, 120]])
  const gift = (id: number) => isDone(visitor.ask(Ask.buyVipPack, { id }))
  // Each gift can be taken once, and gift 2 is refused because the level is still 1.
  expect([gift(0), gift(0), gift(1), gift(1), gift(2)]).toEqual([true, false, true, false, false])
  buy(visitor, 7)
  // The long wait shows that neither value fades: charge 7 has added 6480 to the 120.
  visitor.wait(40 * DAY)
  expect(vip()).toEqual([10, 6600])
})

test('a pack that an ad pays for needs an ad for each way to buy it', () => {
  const visitor = visit()
  const [FREE, FOR_AD] = [201511, 201512]
  const take = (id: number) => isDone(visitor.ask(Ask.claimDayGift, { id }))
  expect([take(FREE), take(FREE), take(FOR_AD), take(201514)]).toEqual([true, false, false, false])
  // The other two ways to pay must refuse the pack as well, or the ad could be skipped.
  expect(isDone(visitor.ask(Ask.buyForThings, { recharge_id: FOR_AD, amount: 1 }))).toBe(false)
  expect(isDone(visitor.ask(Ask.payWithVouchers, { id: FOR_AD, count: 1 }))).toBe(false)
  visitor.ask(Ask.noteWatchedAd, { type: AdType.DayGift })
  // One ad is good for one claim, so the second is refused and the count under the pack's id stays
  // at 1.
  expect([take(FOR_AD), take(FOR_AD), visitor.player.get(GIFTS, FOR_AD)]).toEqual([true, false, 1])
})

test('packs that must be bought in order open day by day, and are for sale again in another round', () => {
  const visitor = visit()
  const { player } = visitor
  // Key 1 holds the round and key 2 the day within it; the pairs collected below are keys 2 and 3.
  const state = () => [1, 2, 3].map((key) => player.get(MUST_BUY, key))
  const [round = 0, day = 0] = state()
  expect([round > 0, day > 0, buy(visitor, 202202), buy(visitor, 202202)]).toEqual([true, true, true, false])
  // free packs are bought by the request for payments, too
  expect(isDone(visitor.ask(Ask.payWithVouchers, { id: 202201, count: 1 }))).toBe(true)
  const seen = new Set<string>()
  for (let days = 0; days < 8; days++) {
    visitor.wait(DAY)
    seen.add(state().slice(1).join())
  }
  // Days repeat as rounds change, so the set holds each pair once; any other pair within the eight
  // days would fail the test.
  expect([...seen].sort()).toEqual(['1,1', '2,1', '3,0', '3,1'])
  // The new round has set the pack's count back to 0, and so it sells again.
  expect([state()[0] !== round, player.get(MUST_BUY, 202202), buy(visitor, 202202)]).toEqual([true, 0, true])
  // after two weeks away the same round is another one
  visitor.close()
  visitor.wait(14 * DAY)
  visitor.reconnect()
  // The pack was bought once more just before he left, so the 0 shows that the absence has cleared
  // that purchase too.
  expect([state()[0] === round, player.get(MUST_BUY, 202202)]).toEqual([false, 0])
})

test("a pack holds the things that the player has chosen, and isn't sold before he has chosen", () => {
  const visitor = visit()
  const { player } = visitor
  const PACK = 203302
  const choose = (key: number, value: number) => isDone(visitor.ask(Ask.chooseMaterials, { key, value }))
  // Neither the value 9 nor the key 204 is accepted. A valid choice for 201 alone isn't enough:
  // the pack sells only after 202 is chosen as well.
  expect([buy(visitor, PACK), choose(201, 9), choose(204, 1), choose(201, 1)]).toEqual([false, false, false, true])
  expect([buy(visitor, PACK), choose(202, 1)]).toEqual([false, true])
  const [furnace, each] = hours(IRON, 4)
  const before = player.count(furnace)
  expect([buy(visitor, PACK), player.count(furnace) - before, player.get(MATERIALS, PACK)]).toEqual([true, each, 1])
  visitor.wait(7 * DAY)
  // A new week clears the number of packs bought but keeps the choice.
  expect([player.get(MATERIALS, PACK), player.get(MATERIALS, 201)]).toEqual([0, 1])
})

test('a payment brings the choice for which it was ordered, though the player has changed it since', () => {
  const visitor = visit({ event: 200801 })
  const { player, world } = visitor
  const { id: pack = 0, recharge_id: weekly = 0, material = [] } = cfg.get('ActiPush').get('Materials').get(2) ?? {}
  const [next] = eventTable(200801, 'Materials').values as readonly ChainRow[]
  // Both kinds of pack must obey the same rule, though the choice travels as a number in one
  // request and as text in the other.
  const packs = [
    {
      charge: weekly,
      material,
      choose: (key: number, value: number) => visitor.ask(Ask.chooseMaterials, { key, value }),
    },
    {
      charge: next?.recharge_id ?? 0,
      material: next?.material ?? [],
      choose: (key: number, value: number) => visitor.ask(Ask.eventAction, { id: 200801, key, value: String(value) }),
    },
  ]
  for (const { charge, material: places, choose } of packs) {
    // A choice's key is 100 times the row's id plus the place counted from 1, so an id of 2 gives
    // 201 for its first place.
    const first = 100 * (charge === weekly ? pack : (next?.id ?? 0)) + 1
    places.forEach((_, place) => void choose(first + place, 1))
    // The waits set the order clearly apart from the choices: choice 1 at second 0, the order at
    // 60, choice 2 at 120 and choice 3 at 180. Within a single second it would be unclear which
    // choice came before the order.
    visitor.wait(60)
    const ordered = world.now()
    visitor.wait(60)
    choose(first, 2)
    visitor.wait(60)
    choose(first, 3)
    // Choices count from 1 but `at` counts from 0, so only index 0, the choice at the time of the
    // order, may grow.
    const countOf = (at: number) => player.count(places[0]?.[at]?.[0] ?? 0)
    const before = [0, 1, 2].map(countOf)
    takePaid(player, charge, ordered)
    visitor.wait(1)
    expect([0, 1, 2].map((at) => countOf(at) > (before[at] ?? 0))).toEqual([true, false, false])
  }
})

test('a pack shows the next choice while some are left, and what the last one has brought once it is sold out', () => {
  const visitor = visit()
  const { id: pack = 0, recharge_id: charge = 0, material = [] } = cfg.get('ActiPush').get('Materials').get(2) ?? {}
  const choose = (place: number, value: number) =>
    visitor.ask(Ask.chooseMaterials, { key: placeKey(pack, place), value })
  material.forEach((_, place) => void choose(place, 1))
  // Each payment brings the choice made before its order, and the next choice is made before the
  // payment arrives. The three rounds therefore bring 1, 2 and 3. The first two show the new
  // choices 2 and 3; after the third the pack is sold out, so the key shows the 3 that was brought
  // and not the 2 chosen last.
  const shown = [2, 3, 2].map((next) => {
    const ordered = visitor.world.now()
    visitor.wait(60)
    choose(0, next)
    takePaid(visitor.player, charge, ordered)
    visitor.wait(1)
    return visitor.player.get(MATERIALS, placeKey(pack, 0))
  })
  expect(shown).toEqual([2, 3, 3])
})

test('a gift for one player is for sale only for its time, and only to that player', () => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  const begin = (words: string) => isDone(visitor.ask(Ask.gmCommand, { command: words }))
  const [FIRST, SECOND] = [202411, 202412]
  expect([buy(visitor, FIRST), begin('gift vip 9'), begin('gift vip 2'), buy(visitor, FIRST)]).toEqual([
    false,
    false,
    true,
    true,
  ])
  // The gift sells once; its count is kept under 1000 plus the id of the charge.
  expect([buy(visitor, FIRST), player.get(ModuleId.VipGiftModel, 1000 + FIRST)]).toEqual([false, 1])
  visitor.wait(DAY)
  expect(buy(visitor, SECOND)).toBe(false)
  begin('gift vip 2')
  // Beginning the gift anew clears the old purchase, and SECOND, refused a moment ago, can be
  // bought.
  expect([player.get(ModuleId.VipGiftModel, 1000 + FIRST), buy(visitor, SECOND)]).toEqual([0, true])
  // a player who lacks a thing is offered gifts that contain it
  visitor.ask(Ask.noteMissingThing, { item_id: IRON })
  // The value is the time at which the offer began, so no `wait` may come between the request and
  // this check.
  expect([player.get(ModuleId.CailiaoGiftModel, 101), player.get(ModuleId.CailiaoGiftModel, 102)]).toEqual([
    0,
    player.world.now(),
  ])
})

test('a player who lacks a thing is offered all personal gifts that contain it', () => {
  const things = cfg.get('Prop').get('Prop')
  const gifts = new Set(things.values.flatMap(({ push_id = [] }) => push_id))
  // Looks the tables up in the opposite direction: each thing in a gift, jade excepted, must name
  // that gift in its own `push_id`. Where `heldIn` finds a code for a prop, that code is checked
  // instead of the prop's own.
  const silent = [...gifts].flatMap((gift) => {
    const { name, props = [] } = cfg.get('Charge').get('ChargeConfig').get(gift) ?? {}
    const held = props.map(([code]) => heldIn(code) ?? code).filter((thing) => thing !== JADE)
    return held.filter((thing) => !things.get(thing)?.push_id?.includes(gift)).map((thing) => `${name}: ${thing}`)
  })
  expect([gifts.size > 20, silent]).toEqual([true, []])
})

test('a player is offered nothing in the first hour; then one pack begins after the other', () => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  /** packs for days of the server, for VIP levels and for functions */
  const begun = () => [119, 118, 113].flatMap((module) => [101, 102, 103].map((key) => player.get(module, key) > 0))
  // Returns all packs begun so far, not just the new ones. The command gives the world an occasion
  // to begin one.
  const countAfter = (seconds: number) => {
    visitor.wait(seconds)
    visitor.ask(Ask.gmCommand, { command: 'stage 12' })
    return begun().filter(Boolean).length
  }
  player.set(ROLE, { 101: 1 })
  // In seconds since the start: none at 3000, one at 3600, still one at 3660, two at 5460 and
  // three at 7260. A minute after the first pack is too soon for the next, half an hour more is
  // enough.
  expect([countAfter(3000), countAfter(600), countAfter(60), countAfter(1800), countAfter(1800)]).toEqual([
    0, 1, 1, 2, 3,
  ])
})

// Progress needn't equal a gift's id: 35 brings the gift with id 30, and 6 the one with id 5.
test.each([
  ['floor 35', 7, FusangTreeVal.Keys.level, 35, { type: PushGiftType.tower, id: 30 }],
  ['hatching at level 6', 2, HatchVal.Keys.level, 6, { type: PushGiftType.egg, id: 5 }],
])('a player who reaches %s is offered the gift for it', (_, module, key, far, gift) => {
  const visitor = visit({ gm: true })
  // Nothing is offered in the first hour, so it has to pass first.
  visitor.wait(3600)
  visitor.player.set(module, { [key]: far })
  const told = visitor.ask(Ask.gmCommand, { command: 'stage 12' }).filter(({ id }) => id === Tell.pushedGift)
  // The stage can bring a gift of its own in the same answer, so the expected one is only looked
  // for among them.
  expect(told.map(({ body }) => body)).toContainEqual(expect.objectContaining(gift))
})

test('gifts for progress come with the stage, are bought tier by tier, and go with the last', () => {
  const visitor = visit({ gm: true })
  const told = (answer: ReturnType<Visitor['ask']>) =>
    answer.filter(({ id }) => id === Tell.pushedGift).map(({ body }) => body)
  expect(told(visitor.ask(Ask.gmCommand, { command: 'stage 12' }))).toEqual([])
  visitor.wait(3600)
  const [gift] = told(visitor.ask(Ask.gmCommand, { command: 'stage 12' }))
  expect(gift).toMatchObject({ type: PushGiftType.level, id: 10, cid: 1, buy_state: [], handle_type: 0 })
  const golden = visitor.player.count(GOLDEN)
  // The tiers are bought out of the order of their ids on purpose: each purchase adds one to
  // `buy_state`, and `handle_type` turns to 1 only with the third.
  const states = [202802, 202801, 202803].map((id) => told(visitor.ask(Ask.gmCharge, { id }))[0])
  expect(states.map((state) => [state?.buy_state.length, state?.handle_type])).toEqual([
    [1, 0],
    [2, 0],
    [3, 1],
  ])
  expect([buy(visitor, 202801), visitor.player.count(GOLDEN) > golden]).toEqual([false, true])
  visitor.ask(Ask.gmCommand, { command: 'stage 21' })
  // Only the gift for stage 20 is told again after a login; the one with id 10 is gone, since all
  // its tiers are bought.
  expect(told(visitor.reconnect()).map(({ id }) => id)).toEqual([20])
  visitor.wait(2 * DAY)
  // Nobody has bought the gift with id 20, so here it is time that ends it.
  expect([told(visitor.reconnect()), visitor.player.get(CHARGES, 102_811)]).toEqual([[], 0])
  // floors of the tower are a road of their own
  const [tower] = told(visitor.ask(Ask.gmCommand, { command: 'tower 12' }))
  expect(tower).toMatchObject({ type: PushGiftType.tower, id: 10 })
})
