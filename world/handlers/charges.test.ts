/*
 * Tests how charges are sold, paid, delivered late and paid back. A visitor acts as the client: it
 * sends requests, loses its connection and moves the clock with `wait`, after which the tests read
 * counts, things and mails. `pay` goes through the service, which first tries the sale, while
 * `takePaid` only stores an order, which is why most tests wait a moment before they look for
 * goods. Twins let one test follow several courses of events from the same state.
 */
import { expect, test, vi } from 'vitest'
import { Ask, Tell } from '../../proto'
import { GlobalVar } from '../../src/app/GlobalVar'
import { DadoZarAr, ZhekouQuan } from '../../src/app/items/GlobalConst'
import { BREAK_PILL, JADE } from '../../src/app/items/things'
import { DAY, HOUR } from '../../src/app/spans'
import { ActChaoZhiVal } from '../../src/commerce/gifts/mustBuy'
import { Deal } from '../../src/welfare/WelfareVal'
import { cfg } from '../config'
import { midnightOf } from '../days'
import { leftOf, sell } from '../ledger'
import { ModuleId } from '../modules'
import { type Player, Refusal, Tip } from '../Player'
import { part } from '../part'
import { PACK as GOLDEN_EGG } from '../tables/egg'
import { WEEK_CARD } from '../tables/events/weekCard'
import { hours } from '../tables/items/hours'
import { ORDER } from '../tables/welfare/goals'
import { type Visitor, visit } from '../testing'
import { answerService } from '../web'
import { charge, type Sale, takePaid } from './charges'
import { Period } from './counts'
import { parts } from './index'

/** three a day for one yuan; two a week for 68, the second of which needs VIP 3 */
const [SMALL, FOR_VIPS, WEEKLY] = [201501, 201503, 201602] as const
const [CAULDRON] = hours(BREAK_PILL, 1)
const HUNT = 201_901
const CHARGES = ModuleId.ChargeModel
const GIFTS = 48

const isDone = (answer: ReturnType<Visitor['ask']>): boolean => answer.some(({ id }) => id === Tell.done)
const tipOf = (answer: ReturnType<Visitor['ask']>) => answer.find(({ id }) => id === Tell.tip)?.body

test('a gift is paid with money, vouchers or coupons; only money counts for recharging', () => {
  const sales: Sale['payment'][] = []
  const money: number[] = []
  const listener = part({
    name: 'listener',
    // `void` drops the number that `push` returns, so the hook returns nothing.
    sold: (_, { payment }) => void sales.push(payment),
    charged: (_, yuan) => void money.push(yuan),
  })
  const visitor = visit({ parts: [...parts, listener] })
  const { player } = visitor
  const herbs = player.count(CAULDRON)
  player.give([
    [DadoZarAr, 100],
    [ZhekouQuan, 1],
  ])
  expect(isDone(visitor.ask(Ask.gmCharge, { id: SMALL }))).toBe(true)
  expect(isDone(visitor.ask(Ask.payWithVouchers, { id: SMALL, count: 1 }))).toBe(true)
  expect(isDone(visitor.ask(Ask.payWithCoupons, { id: SMALL, count: 1 }))).toBe(true)
  // The limit of three a day is shared by all ways of payment, so the fourth purchase is refused
  // although it is paid in another way than the one before.
  expect(tipOf(visitor.ask(Ask.gmCharge, { id: SMALL }))?.tip_id).toBe(900004)
  expect(player.count(CAULDRON)).toBe(herbs + 3)
  // `sold` runs for each of the three purchases, but `charged` only for the one paid with money,
  // with its price of one yuan.
  expect([sales, money]).toEqual([['money', 'vouchers', 'coupons'], [1]])
  // Totals of money are in cents, so one yuan gives 100 in 10007, which starts anew each day, and
  // in 10008, which doesn't. The 1 is the coupon that was spent.
  expect([10007, 10008, 10009, 10010].map((key) => player.get(CHARGES, key))).toEqual([100, 100, 1, 100])
})

test('the edition with vouchers takes a hundredth of them', () => {
  const visitor = visit()
  const { player } = visitor
  player.give([[DadoZarAr, 100]])
  // The flag is global and outlives the visitor, so it is set only around the request; left on, it
  // would lower the prices in later tests. Here the price falls from 100 vouchers to 1, which
  // leaves 99.
  GlobalVar.discountFlag = true
  visitor.ask(Ask.payWithVouchers, { id: SMALL, count: 1 })
  GlobalVar.discountFlag = false
  expect(player.count(DadoZarAr)).toBe(99)
})

test('counts are set to zero with the day and the week, and the client gets them', () => {
  const visitor = visit()
  const { player } = visitor
  const buy = (id: number) => isDone(visitor.ask(Ask.gmCharge, { id }))
  expect([SMALL, SMALL, SMALL, SMALL, WEEKLY, WEEKLY, WEEKLY].map(buy)).toEqual([
    true,
    true,
    true,
    false,
    true,
    true,
    false,
  ])
  // Only the daily count is sent as zero after one day, since the week of the other charge still
  // runs.
  const told = visitor.wait(DAY).filter(({ id, body }) => id === Tell.moduleData && body.type === GIFTS)
  expect(told.flatMap(({ body }) => body.data)).toEqual([{ key: SMALL, value: 0 }])
  // 10007 holds only today's yuan, while 10008 holds everything: 3 × 100 + 2 × 6800 + 100 = 14,000
  // cents.
  expect([buy(SMALL), buy(WEEKLY), player.get(CHARGES, 10007), player.get(CHARGES, 10008)]).toEqual([
    true,
    false,
    100,
    14_000,
  ])
  // it was a Tuesday
  visitor.wait(5 * DAY)
  // Six days after a Tuesday it is Monday, so a new week has begun.
  expect(buy(WEEKLY)).toBe(true)
})

test('an offer needs its VIP level, stage, server age and open systems, and the whole price', () => {
  const { player } = visit()
  // Turns the outcome of a sale into a number: 0 if it went through, or else the tip of the
  // refusal. An error without a tip gives undefined, which no expectation here accepts.
  const tryIt = (offer: Parameters<typeof sell>[1], times = 1): number => {
    try {
      player.attempt(() => sell(player, offer, times))
      return 0
    } catch (error) {
      return (error as { tip: number }).tip
    }
  }
  const jade = player.count(JADE)
  expect(
    [{ vip: 1 }, { stage: 1 }, { openDays: 99 }, { systems: ['300#5', 'nothing'] }].map((one) => tryIt(one)),
  ).toEqual([900005, 900006, 900006, 0])
  const offer = { counts: [[9999, 1]], limit: 3, period: Period.month, costs: [[JADE, 200]] } as const
  // Four pieces break the limit of 3, which is reported before the lack of jade. Three cost 600
  // and are too dear, two cost 400 and are sold, and then even one for 200 is too dear. So the
  // player must begin with 400 to 599 jade.
  expect([tryIt(offer, 4), tryIt(offer, 3), tryIt(offer, 2), tryIt(offer)]).toEqual([900004, 900001, 0, 900001])
  expect([leftOf(player, offer), player.count(JADE)]).toEqual([1, jade - 400])
})

test('no two charges use the same count', () => {
  const { player } = visit({ hasAllEvents: true })
  // Copies the values, since a later comparison needs the state as it was at this moment.
  const counts = (): { readonly [key: string]: unknown } => ({ ...player.facts.modules[CHARGES] })
  // Totals such as the money spent are shared by many charges on purpose, so they are left out of
  // the comparison.
  const isTotal = (key: number) => key > 10_000 && key < 20_000
  const before = counts()
  const writers: { [key: string]: string[] } = {}
  for (const { id, name, money } of cfg.get('Charge').get('ChargeConfig').values) {
    // The closing `refuse` makes `attempt` drop the purchase, so each charge is compared with the
    // same `before` and can't use up what a later one needs.
    const undo = () =>
      player.attempt(() => {
        charge(player, id, money ? 'money' : 'things')
        const after = counts()
        for (const key of Object.keys(after).filter((one) => after[one] !== before[one] && !isTotal(Number(one)))) {
          writers[key] = [...(writers[key] ?? []), `${name}`]
        }
        player.refuse(0)
      })
    // A charge that can't be sold to this player ends in a refusal as well and writes nothing to
    // `writers`. The minimum of 200 keys below keeps the test from passing with hardly any sales.
    expect(undo).toThrow(Refusal)
  }
  expect(Object.keys(writers).length).toBeGreaterThan(200)
  expect(Object.values(writers).filter(({ length }) => length > 1)).toEqual([])
})

/**
 * Calls the service as a payment host does. The answer is `{ code: 0 }` if the order was accepted,
 * and undefined if the trial sale was refused.
 */
const pay = ({ world, state }: Player, product_id: number) =>
  answerService(world, {
    path: 'pay',
    query: new URLSearchParams(),
    body: { role: { role_id: state.role_id }, product: { product_id } },
    host: '',
  })

test("a payment of the host buys a charge, and takes no money for one that can't be sold", () => {
  const visitor = visit()
  const herbs = visitor.player.count(CAULDRON)
  // The second charge needs VIP 3. The trial sale refuses it before `takePaid` runs, so no money
  // is counted and the player gets a tip with the missing level.
  expect([pay(visitor.player, SMALL), pay(visitor.player, FOR_VIPS)]).toEqual([{ code: 0 }, undefined])
  expect(tipOf(visitor.take())).toMatchObject({ tip_id: 900005, params: ['3'] })
  expect(visitor.player.count(CAULDRON)).toBe(herbs + 1)
})

test('a payment after midnight counts for the new day, and the goods wait for the absent player', () => {
  const [card, upgrade] = [340401, 230501]
  const visitor = visit()
  const { player } = visitor
  const buy = (): boolean => pay(player, SMALL) !== undefined
  // The fourth pack is refused even if the first three are still waiting, because the trial sale
  // delivers waiting orders first and so sees the limit used up.
  expect([pay(player, card), buy(), buy(), buy(), buy()]).toEqual([{ code: 0 }, true, true, true, false])
  // The first claim starts the term of the card, so that it is over seven days later.
  visitor.ask(Ask.eventAction, { id: WEEK_CARD })
  visitor.close()
  visitor.wait(7 * DAY)
  const before = player.json
  // the card has ended, and the client doesn't know it yet
  expect([pay(player, upgrade), player.json]).toEqual([undefined, before])
  // The player is away and his new day hasn't begun, yet three packs can be bought again: the
  // trial begins the day before it sells.
  expect([buy(), buy(), buy(), buy()]).toEqual([true, true, true, false])
  visitor.reconnect()
  const herbs = player.count(CAULDRON)
  visitor.wait(1)
  // The three orders are delivered and counted only now, as money of the new day: 3 × 100 cents.
  expect([player.count(CAULDRON), player.get(CHARGES, 10007)]).toEqual([herbs + 3, 300])
  visitor.wait(1)
  expect(player.count(CAULDRON)).toBe(herbs + 3)
})

/**
 * Lists the attachments of all mails together; undefined if the player has no mailbox.
 */
const mailed = ({ state }: Player) => state.mailbox?.mails.flatMap(({ attachments }) => attachments)
const [WELFARE, RECHARGE_DAYS, ROLE, VIP_EXPERIENCE] = [ModuleId.WelfareModel, 101, ModuleId.RoleModel, 102] as const

test('a payment for an offer that has ended is paid back in coupons, counts for recharging, and blocks no other charge', () => {
  const visitor = visit({ event: 89 })
  const { player } = visitor
  visitor.close()
  visitor.wait(DAY)
  expect(pay(player, 211_101)).toEqual({ code: 0 })
  visitor.wait(30 * DAY)
  expect(pay(player, SMALL)).toEqual({ code: 0 })
  // Read before the return: both payments came before the player's day had begun, so neither has
  // been counted yet.
  const days = player.get(WELFARE, RECHARGE_DAYS)
  visitor.reconnect()
  visitor.wait(1)
  expect(mailed(player)).toContainEqual({ key: ZhekouQuan, value: 68 })
  // Both payments count in the total, (68 + 1) × 100 = 6900, but only the pack was paid today,
  // which gives 100. The experience is ten for each yuan: 69 × 10 = 690. The money counts although
  // the pass itself is paid back.
  expect([player.get(CHARGES, 10008), player.get(CHARGES, 10007), player.get(ROLE, VIP_EXPERIENCE)]).toEqual([
    6900, 100, 690,
  ])
  // the player has paid on two days
  expect(player.get(WELFARE, RECHARGE_DAYS) - days).toBe(2)
})

test('a late payment gives the goods, or coupons for their price', () => {
  const visitor = visit({ event: 89 })
  const { player } = visitor
  const PASS = 211_101
  // One twin pays after the event has ended; the other pays twice while it runs, so that its
  // second payment finds the pass sold out. Both must get 68 coupons for the payment that brings
  // no goods.
  const [ended, twice] = [visitor.twin(), visitor.twin()]
  ended.wait(30 * DAY)
  takePaid(ended.player, PASS)
  takePaid(twice.player, PASS)
  takePaid(twice.player, PASS)
  for (const late of [ended, twice]) {
    // a tip tells the player why
    expect(late.wait(1)).toContainEqual({ id: Tell.tip, body: expect.objectContaining({ tip_id: Tip.paidBack }) })
    expect(late.state.mailbox?.mails.at(-1)?.content_placeholder?.[0]).toContain('已不可购')
    expect(mailed(late.player)).toContainEqual({ key: ZhekouQuan, value: 68 })
  }
  // The count of purchases stays 0 for the first twin and is 1 for the second, as an order that is
  // paid back doesn't count as a purchase.
  expect([ended, twice].map((one) => one.player.get(CHARGES, PASS + 100_000))).toEqual([0, 1])
  // charges that aren't for sale any more take no money
  visitor.wait(30 * DAY)
  expect([PASS, ORDER, GOLDEN_EGG].map((id) => pay(player, id))).toEqual([undefined, undefined, undefined])
  // The refusals came before the payment, so not even the total of recharging has changed.
  expect(player.get(CHARGES, 10008)).toBe(0)
})

test('a charge that an update has removed from the tables is paid back, whether it was paid before the update or later', () => {
  const visitor = visit()
  const { player, world } = visitor
  const [REMOVED, at] = [299_999, world.now()]
  // An order as it was stored before the update. It carries its own name and price, because the
  // tables no longer have them.
  player.state.ordered = [{ charge: REMOVED, name: '旧礼', yuan: 6, coupons: 6, at, ordered: at, isCounted: true }]
  takePaid(player, REMOVED, at, 30)
  visitor.wait(1)
  const coupons = mailed(player)?.filter((thing) => thing?.key === ZhekouQuan)
  // The stored order is paid back with 6 coupons and the later one with 30. The total holds only
  // the 30 yuan, since `isCounted` says that the 6 were counted before.
  expect([coupons?.map((thing) => thing?.value), player.get(CHARGES, 10008)]).toEqual([[6, 30], 3000])
})

test('an order that the world fails to deliver is paid back, and holds up no other order', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue()
  const faulty = part({
    name: 'faulty',
    // Fails after the goods were handed out, so the delivery must be undone as a whole before the
    // price is paid back.
    sold: (_, { row }) => {
      if (row.id === WEEKLY) {
        throw new Error('a fault')
      }
    },
  })
  const visitor = visit({ parts: [...parts, faulty] })
  const { player } = visitor
  const herbs = player.count(CAULDRON)
  takePaid(player, WEEKLY)
  takePaid(player, SMALL)
  visitor.wait(1)
  // One cauldron comes from the small pack, the coupons replace the weekly one, and no order is
  // left waiting.
  expect([player.count(CAULDRON) - herbs, mailed(player)?.at(-1), player.state.ordered]).toEqual([
    1,
    { key: ZhekouQuan, value: 68 },
    undefined,
  ])
  expect(error).toHaveBeenCalledOnce()
  error.mockRestore()
})

test("yesterday's deal comes though today's deals were bought meanwhile; a second payment for it comes back", () => {
  const visitor = visit()
  const { player, world } = visitor
  const [deal = 0] = Deal.single
  const ordered = world.now()
  visitor.wait(DAY)
  visitor.ask(Ask.gmCharge, { id: Deal.all })
  const paidBack = () => mailed(player)?.filter((thing) => thing?.key === ZhekouQuan).length ?? 0
  // Each round gives the number of coupon mails so far. The first order is measured against
  // yesterday's purchases and brings goods; the second exceeds yesterday's limit and comes back as
  // coupons.
  const come = [1, 2].map(() => {
    takePaid(player, deal, ordered)
    visitor.wait(1)
    return paidBack()
  })
  expect(come).toEqual([0, 1])
})

test.each([
  ['has been concluded', 202_101, 2_021_011, 11],
  ['is still shown', 89, 211_101, 7],
])('the paid awards of an event that %s come by mail when the payment arrives after its end', (_, event, id, days) => {
  const visitor = visit({ event })
  const { player, state } = visitor
  visitor.wait(DAY)
  const ordered = visitor.world.now()
  visitor.wait(days * DAY)
  visitor.reconnect()
  // Counted after the return, so that mails which the end of the event itself has caused are left
  // out.
  const before = state.mailbox?.mails.length ?? 0
  takePaid(player, id, ordered)
  visitor.wait(1)
  visitor.reconnect()
  const sources = (state.mailbox?.mails ?? []).slice(before).map(({ title_placeholder }) => String(title_placeholder))
  // The titles must end with the words for unclaimed awards. A mail that pays the price back has
  // another title and would show up in the second list.
  expect([sources.length > 0, sources.filter((source) => !source.endsWith('未领奖励'))]).toEqual([true, []])
})

test.each([
  ['for a VIP level', 'gift vip', () => cfg.get('ActiPush').get('VIPPush').values[0]],
  ['for a floor', 'progress 2', () => cfg.get('ActiPush').get('TowerPush').values[0]],
])('a gift %s that was paid in time is delivered once after its offer has ended', (_, command, rowOf) => {
  const visitor = visit({ gm: true })
  const { player } = visitor
  const { id = 0, time = 0, recharge_id } = rowOf() ?? {}
  // `recharge_id` may be one id, a list or absent; `flat` makes a list of each, and the first id
  // is taken.
  const [gift = 0] = [recharge_id ?? []].flat()
  visitor.ask(Ask.gmCommand, { command: `${command} ${id}` })
  // Stops a minute before the offer ends. The player pays while he is away and returns a minute
  // after the end.
  visitor.wait(time - 60)
  visitor.close()
  expect(pay(player, gift)).toEqual({ code: 0 })
  visitor.wait(120)
  visitor.reconnect()
  visitor.wait(1)
  // The gift was bought once, and no coupons were sent in its place.
  expect([
    player.get(CHARGES, gift + 100_000),
    mailed(player)?.some((thing) => thing?.key === ZhekouQuan) ?? false,
  ]).toEqual([1, false])
  visitor.reconnect()
  visitor.wait(1)
  expect([player.get(CHARGES, gift + 100_000), pay(player, gift)]).toEqual([1, undefined])
})

test('a pack of the weekly round that was ordered on its last evening comes after midnight, and is for sale no more', () => {
  const visitor = visit()
  const { world, player } = visitor
  const isOpen = () => player.get(ModuleId.ActChaoZhiModel, ActChaoZhiVal.Keys.open) > 0
  visitor.wait(midnightOf(world.today() + 1) - world.now() - 120)
  let evening = visitor.twin()
  // Goes from evening to evening, always two minutes before midnight, until the round is closed.
  // `evening` then holds the twin of the last evening on which it was open.
  for (visitor.wait(DAY); isOpen(); visitor.wait(DAY)) {
    evening = visitor.twin()
  }
  const { player: buyer } = evening
  const [{ cid: pack = 0 } = {}] =
    cfg.get('Welfare').get('Mustbuy').get(buyer.get(ModuleId.ActChaoZhiModel, ActChaoZhiVal.Keys.round))?.values ?? []
  const ordered = evening.world.now()
  // From two minutes before midnight to two minutes after it, so the order is older than the end
  // of the round and its payment is not.
  evening.wait(240)
  takePaid(buyer, pack, ordered)
  evening.wait(1)
  expect([buyer.get(CHARGES, pack + 100_000), mailed(buyer), pay(buyer, pack)]).toEqual([
    1,
    expect.not.arrayContaining([expect.objectContaining({ key: ZhekouQuan })]),
    undefined,
  ])
})

test.each([
  ['is closed', (visitor: Visitor) => visitor.close()],
  ['is dead, but not closed', (visitor: Visitor) => visitor.die()],
])(
  'a hunt that is paid while the connection %s takes place after the reconnection, and its result is sent',
  (_, lose) => {
    const visitor = visit()
    const { player } = visitor
    lose(visitor)
    visitor.wait(9 * HOUR)
    visitor.reconnect()
    lose(visitor)
    const stage = player.get(ModuleId.ExploreModel, 1)
    expect(pay(player, HUNT)).toEqual({ code: 0 })
    // The six yuan count at once, because the player's day has begun, but the hunt waits for a
    // sign of life: the stage is the same and value 13 is still 0.
    expect([
      player.get(CHARGES, 10007),
      player.get(ModuleId.ExploreModel, 1),
      player.get(ModuleId.ExploreModel, 13),
    ]).toEqual([600, stage, 0])
    visitor.wait(20)
    visitor.reconnect()
    expect(visitor.wait(1).map(({ id }) => id)).toEqual(expect.arrayContaining([Tell.hunts, Tell.huntResult]))
    expect([player.get(CHARGES, 10007), player.get(ModuleId.ExploreModel, 13)]).toEqual([600, 1])
  },
)

test('a charge that was paid late in the evening counts for that day, also for a player who returns after midnight', () => {
  const visitor = visit()
  const { world, player } = visitor
  visitor.close()
  visitor.wait(midnightOf(world.today() + 1) - world.now() - 60)
  const buy = () => pay(player, SMALL) !== undefined
  // All three orders are still waiting, but they already use up the limit of the day.
  expect([buy(), buy(), buy(), buy()]).toEqual([true, true, true, false])
  visitor.wait(120)
  visitor.reconnect()
  visitor.wait(1)
  // The day ended before the player came back, so its orders were delivered as if he were offline:
  // by mail, with the cauldrons of the three packs added up.
  expect(mailed(player)).toContainEqual({ key: CAULDRON, value: 3 })
  // The money belongs to the day before, so today's total is 0 while the overall total is 300.
  expect([player.get(CHARGES, 10007), player.get(CHARGES, 10008)]).toEqual([0, 300])
  expect([buy(), buy(), buy(), buy()]).toEqual([true, true, true, false])
})

test("packs that were ordered yesterday and are paid today leave today's packs for sale; those beyond the limit come back", () => {
  const visitor = visit()
  const { world, player } = visitor
  visitor.wait(midnightOf(world.today() + 1) - world.now() - 60)
  const [ordered, herbs] = [world.now(), player.count(CAULDRON)]
  takePaid(player, SMALL)
  visitor.wait(1)
  visitor.wait(120)
  // One pack was already bought yesterday, so only two of these three fit into yesterday's limit
  // of three.
  for (let order = 0; order < 3; order++) {
    takePaid(player, SMALL, ordered)
  }
  visitor.wait(1)
  // this one was ordered today, before yesterday's orders were paid
  takePaid(player, SMALL, world.now() - 30)
  visitor.wait(1)
  const late = mailed(player)?.filter((thing) => thing?.key === ZhekouQuan)
  // Four cauldrons: one bought yesterday, two of the late orders and the one ordered today. The
  // third late order is paid back. Today's count is 1, which leaves two packs for sale.
  expect([player.count(CAULDRON) - herbs, late?.length]).toEqual([4, 1])
  const buy = () => pay(player, SMALL) !== undefined
  expect([buy(), buy(), buy()]).toEqual([true, true, false])
})

test('a pack of the new day that an absent player orders is not taken for one of yesterday', () => {
  const visitor = visit()
  const { world, player } = visitor
  for (let order = 0; order < 3; order++) {
    takePaid(player, SMALL)
  }
  visitor.wait(1)
  visitor.close()
  visitor.wait(midnightOf(world.today() + 1) - world.now() + 60)
  const [ordered, herbs] = [world.now(), player.count(CAULDRON)]
  visitor.wait(60)
  visitor.reconnect()
  visitor.wait(60)
  // The order was made after midnight but before the player's own day began with his return. Taken
  // for one of yesterday, it would meet a limit that is used up and be paid back.
  takePaid(player, SMALL, ordered)
  visitor.wait(1)
  expect([player.count(CAULDRON) - herbs, player.get(CHARGES, SMALL + 100_000)]).toEqual([1, 1])
})

test('a player who is still on the payment page at midnight gets his goods without a new login', () => {
  const visitor = visit()
  const { world, player } = visitor
  visitor.wait(midnightOf(world.today() + 1) - world.now() - 30)
  // the client answers only after midnight
  takePaid(player, SMALL)
  visitor.wait(60)
  expect(mailed(player)).toContainEqual({ key: CAULDRON, value: 1 })
})

test('a weekly card that is bought in the last seconds of a day gives the awards of all its days', () => {
  const visitor = visit()
  const { world, player } = visitor
  visitor.wait(midnightOf(world.today() + 1) - world.now() - 2)
  pay(player, 340401)
  // Nine claims, a day apart. The term starts with the first claim and not with the purchase two
  // seconds before midnight, so seven succeed.
  const takes = Array.from({ length: 9 }, () => {
    visitor.wait(DAY)
    return isDone(visitor.ask(Ask.eventAction, { id: WEEK_CARD }))
  })
  expect(takes).toEqual([...Array(7).fill(true), false, false])
})

test('a weekly card that has begun sends the awards that its owner has not claimed, except for days of absence', () => {
  const visitor = visit()
  const { player } = visitor
  // Finds the mails with unclaimed awards of the weekly card, and gives the jade in each.
  const letters = () =>
    (player.state.mailbox?.mails ?? [])
      .filter(({ title_placeholder: [title] = [] }) => title === '「仙缘周卡」未领奖励')
      .map(({ attachments = [] }) => attachments.find(({ key }) => key === JADE)?.value)
  pay(player, 340401)
  visitor.wait(DAY)
  expect(letters(), 'the term begins with the first claim').toEqual([])
  visitor.ask(Ask.eventAction, { id: WEEK_CARD })
  visitor.wait(DAY)
  expect(letters()).toEqual([])
  visitor.wait(DAY)
  expect(letters()).toEqual([220])
  visitor.close()
  visitor.wait(3 * DAY)
  visitor.reconnect()
  // the last day, on which the upgrade adds its award
  pay(player, 230501)
  visitor.wait(1)
  visitor.wait(3 * DAY)
  // The days of absence bring no letters of their own. The upgrade raises one award by 400, from
  // 220 to 620. `sort` compares numbers as text, which is enough here as all have three digits.
  expect(letters().sort()).toEqual([220, 220, 620])
})
