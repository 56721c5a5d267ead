/*
 * Checks that an order placed before a pass, feast or card ends is worth the same if its payment
 * arrives after the end. Visitors are brought to a moment shortly before the end and copied with
 * `twin`, so that each case starts from the same state. The result of paying in time then serves
 * as the measure for late, repeated or offline payments. A further test goes through the charges
 * on sale and asks whether each still brings something much later.
 */
import { beforeAll, expect, test } from 'vitest'
import { Ask } from '../../proto'
import { ZhekouQuan } from '../../src/app/items/GlobalConst'
import { JADE } from '../../src/app/items/things'
import { DAY, HOUR, MINUTE } from '../../src/app/spans'
import { PassKeys, TIMED_LADDERS } from '../../src/commerce/privileges/ladders'
import { ExploreVal } from '../../src/home/ExploreVal'
import { Yunying54Val } from '../../src/life/fishing/Yunying54Model'
import { TierMatchOrderVar } from '../../src/pvp/tier_match/TierMatchVal'
import { RoleVal } from '../../src/role/RoleVal'
import { cfg } from '../config'
import { midnightOf } from '../days'
import { eventTable } from '../events'
import { ModuleId } from '../modules'
import { Refusal, type Reward } from '../Player'
import { together } from '../rewards'
import { PACK as GOLDEN_EGG } from '../tables/egg'
import { GROUP_BUYING } from '../tables/events/groupBuying'
import { FUND, LOOK_PASS } from '../tables/events/money/passes'
import { ORDER_PASS, PASS_TOKEN } from '../tables/events/orderPass'
import { WEEK_CARD } from '../tables/events/weekCard'
import { PASS, PASS_CHARGE } from '../tables/fishing'
import { DAYS as FEAST_DAYS, PEACH, packIds } from '../tables/immortals'
import { MERIT as WAR_MERIT } from '../tables/mapwar/divinity'
import { DIVINITY_ORDER } from '../tables/mapwar/divinityOrder'
import { NV_WA } from '../tables/orders'
import { BADGE, MERIT_OF_FIGHTS } from '../tables/privileges'
import { TIER_ORDER } from '../tables/pvp/tierMatch'
import { ORDER } from '../tables/welfare/goals'
import { GOAT_EGG, GOLDEN, MERIT } from '../tables/welfare/things'
import { type Visitor, visit } from '../testing'
import { charge, takePaid } from './charges'
import { purchasesOf } from './counts'
import { nameOfCharge } from './dues'

const WEEK = { card: 340_401, upgrade: 230_501, longer: 230_502 } as const
const configOf = (id: number) => eventTable(id, 'Config')

/** the passes, by their end: the seconds since midnight of the player's first day in a world of all events */
const passes: readonly (readonly [end: number, name: string, charge: () => number])[] = [
  [DAY, '六珍锦盒', () => 203_601],
  [5 * DAY, '云游战令', () => configOf(ORDER_PASS).token],
  [5 * DAY, '万仙同购', () => eventTable(GROUP_BUYING, 'Group').get(1).recharge],
  [6 * DAY - 2 * HOUR, '论剑战令', () => TIER_ORDER],
  [6 * DAY, '聚宝基金', () => configOf(FUND).recharge_id],
  [6 * DAY, '补天金卷', () => NV_WA.charge[0]],
  [6 * DAY, '垂钓令', () => PASS_CHARGE],
  [6 * DAY, '金锤礼包', () => GOLDEN_EGG],
  [6 * DAY, '神域战令', () => DIVINITY_ORDER],
  [7 * DAY, '问道金卷', () => ORDER],
  [7 * DAY, '镇魔战令', () => 210_770],
  [12 * DAY, '霓裳战令', () => configOf(LOOK_PASS).recharge_id[0]],
  [14 * DAY, '勤修战令', () => 210_730],
  [14 * DAY, '斗法战令', () => 210_740],
]
/**
 * Passes with the same end are tested together: the five that end after 6 days share one moment.
 */
const ends = [...new Set(passes.map(([end]) => end))]

/** Gives the player much progress in all passes. */
function practise({ player }: Visitor): void {
  const tokens = [PASS_TOKEN, NV_WA.points[0], MERIT, BADGE, MERIT_OF_FIGHTS]
  player.give([...tokens.map((token): Reward => [token, 500]), [WAR_MERIT, 5000]])
  player.set(PASS, { [Yunying54Val.Keys.lv]: 500 })
  player.set(TIMED_LADDERS.points.module, { [PassKeys.exp]: 500 })
  player.set(ModuleId.TierMatchOrderModel, { [TierMatchOrderVar.Keys.MatchNum]: 60 })
}

/** The things that have come by mail for a pass that is over. */
function awardsOf({ player }: Visitor, name: string): readonly Reward[] {
  // A player without a mailbox counts as one without mails.
  const letters = player.state.mailbox?.mails ?? []
  // The title has the name of the pass in it, which separates its awards from those of other
  // passes that end at the same time.
  const own = letters.filter(({ title_placeholder: [title] = [] }) => title === `「${name}」未领奖励`)
  const things = own.flatMap(({ attachments = [] }) =>
    attachments.map(({ key = 0, value = 0 }): Reward => [key, value]),
  )
  // Adds up equal things and sorts by code, so that the results don't depend on how the awards are
  // spread over mails.
  return [...together(things)].sort(([a], [b]) => a - b)
}

/** the player two minutes before each end */
const eves = new Map<number, Visitor>()
beforeAll(() => {
  const visitor = visit({ gm: true, hasAllEvents: true })
  const { world, player } = visitor
  player.set(ModuleId.ExploreModel, { [ExploreVal.Keys.guanka]: 1000 })
  const began = midnightOf(world.today())
  // The ends are in ascending order, so one visitor can go forward from each to the next. The
  // first stop is 23:58 on the first day.
  for (const end of ends) {
    visitor.wait(began + end - 2 * MINUTE - world.now())
    // Keeps a copy, while the visitor itself goes on to the next end.
    eves.set(end, visitor.twin())
  }
})

/** Orders all passes that end then, and pays them after some time. Returns the awards of each. */
function pay(end: number, after: number, daysAway = 0): (readonly [name: string, awards: readonly Reward[]])[] {
  // Takes a copy of the copy, since the stored one is needed again for other cases.
  const visitor = (eves.get(end) as Visitor).twin()
  const { world, player } = visitor
  // The time of the order is noted before any waiting, so it lies two minutes before the end
  // however late the payment is.
  const ordered = world.now()
  practise(visitor)
  // The player leaves before the payment arrives and returns after `daysAway` days.
  if (daysAway > 0) {
    visitor.close()
  }
  // One minute is still before the end, four minutes are two minutes after it.
  visitor.wait(after)
  const ending = passes.filter(([last]) => last === end)
  for (const [, , charge] of ending) {
    takePaid(player, charge(), ordered)
  }
  if (daysAway > 0) {
    visitor.wait(daysAway * DAY)
    visitor.reconnect()
  }
  visitor.wait(1)
  // to the end, if the payment has come in time
  visitor.wait(2 * MINUTE)
  // With a payment after one minute, the clock is now a minute and a second past the end, so the
  // pass is over in this case too.
  return ending.map(([, name]) => [name, awardsOf(visitor, name)])
}

/** the awards of passes that are paid in time, by their end */
const inTimeAt = new Map<number, ReturnType<typeof pay>>()
function payInTime(end: number): ReturnType<typeof pay> {
  // Both tests below need this result, so it is worked out once for each end.
  const awards = inTimeAt.get(end) ?? pay(end, MINUTE)
  inTimeAt.set(end, awards)
  return awards
}

test.each(ends)('passes that end after %i s bring the same awards if they are ordered in time and paid late', (end) => {
  const inTime = payInTime(end)
  // Each pass must bring something when paid in time, or the comparisons below would also hold for
  // passes that bring nothing.
  expect(inTime.filter(([, awards]) => awards.length === 0)).toEqual([])
  // The cases are a payment 25 hours after the order with the player present, one in time with the
  // player away at the end, and one after the end with the player away.
  for (const [after, daysAway] of [
    [25 * HOUR, 0],
    [MINUTE, 1],
    [4 * MINUTE, 1],
  ] as const) {
    // The case is part of the compared value, so a failure shows which one it was.
    expect([after, daysAway, pay(end, after, daysAway)]).toEqual([after, daysAway, inTime])
  }
})

test.each(ends)(
  'passes that end after %i s come once if they are paid late and twice, also beside the next pass',
  (end) => {
    const inTime = payInTime(end)
    const visitor = (eves.get(end) as Visitor).twin()
    const { world, player } = visitor
    const ordered = world.now()
    practise(visitor)
    visitor.wait(4 * MINUTE)
    const charges = passes.filter(([last]) => last === end).map(([, , charge]) => charge())
    // The first payment is for an order made now, after the end. The next two have the old order
    // time, so one of them is the repeated payment.
    for (const time of [world.now(), ordered, ordered]) {
      charges.forEach((charge) => void takePaid(player, charge, time))
      visitor.wait(1)
    }
    // Neither the new order nor the repeated payment may add to the awards of the pass that has
    // ended.
    expect(inTime.map(([name]) => [name, awardsOf(visitor, name)])).toEqual(inTime)
    const titles = (player.state.mailbox?.mails ?? []).map(({ title_placeholder: [title] = [] }) => title)
    // Collects the charges that have no mail with their name in this title; the list has to be
    // empty.
    expect(charges.filter((charge) => !titles.includes(`「${nameOfCharge(charge)}」所付`))).toEqual([])
  },
)

/** Delivers an order, tells what the player has got for it, and takes everything back. */
function broughtBy({ player, world }: Visitor, id: number, ordered: number): string {
  const seen = { told: '' }
  const got = () => JSON.stringify([player.shown, player.facts.mailbox?.last])
  const [charges, bought] = purchasesOf(id)
  const kept = () => {
    // The counters of charges are set apart, and the one of this purchase is put at 0, so a change
    // in that counter alone isn't taken for a pass.
    const { [charges]: counts, ...modules } = player.facts.modules
    return JSON.stringify([modules, { ...counts, [bought]: 0 }])
  }
  const tryIt = () => {
    takePaid(player, id, ordered)
    const [gotBefore, keptBefore] = [got(), kept()]
    for (const one of world.parts) {
      one.heard?.(player)
    }
    // Things given or mailed go first; other changes in the modules count as a pass only if there
    // are none.
    seen.told = got() !== gotBefore ? 'things' : kept() !== keptBefore ? 'a pass' : 'nothing'
    // Ends the attempt with a refusal on purpose, so that everything is taken back. `seen` is
    // outside the player's state and keeps its value.
    player.refuse(0)
  }
  expect(() => player.attempt(tryIt)).toThrow(Refusal)
  return seen.told
}

function isForSale({ player }: Visitor, id: number): boolean {
  const seen = { isSold: false }
  const buy = () => {
    charge(player, id, 'money')
    seen.isSold = true
    player.refuse(0)
  }
  // Both outcomes end in a refusal: either `charge` refuses the sale, or the line after it does.
  // Only `isSold` tells them apart.
  expect(() => player.attempt(buy)).toThrow(Refusal)
  return seen.isSold
}

test.each([
  [0, 120],
  [9, 10],
  [21, 10],
])('each charge that is on sale on day %i brings something when it is paid weeks later, or its price', (age, most) => {
  // `age` is the day on which the sales are looked at; `most` is a number that the charges on sale
  // must exceed, so the test can't pass with a nearly empty list.
  const visitor = visit({ age })
  const { world, player } = visitor
  player.set(ModuleId.ExploreModel, { [ExploreVal.Keys.guanka]: 1000 })
  player.set(ModuleId.RoleModel, { [RoleVal.Keys.Vip_Level]: 15 })
  visitor.wait(1)
  const money = cfg
    .get('Charge')
    .get('ChargeConfig')
    .values.filter((row) => row.money)
  const sold = money.filter(({ id }) => isForSale(visitor, id))
  const ordered = world.now()
  // The waits add up: the same orders are paid 6, 13 and 15 days after they were placed.
  const faults = [6, 7, 2].flatMap((days) => {
    visitor.wait(days * DAY)
    return sold.flatMap(({ id, name }) => {
      const brought = broughtBy(visitor, id, ordered)
      // A change in a pass is accepted only if the charge is still on sale at that later time.
      // Things are accepted in either case.
      const isRight = brought === 'things' || (brought === 'a pass' && isForSale(visitor, id))
      return isRight ? [] : [`${name} after ${days} more days: ${brought}`]
    })
  })
  expect([sold.length > most, faults]).toEqual([true, []])
})

test('packs of a feast bring the same milestones, each once, if they are ordered in time and paid late', () => {
  const eve = visit({ event: ModuleId.ImmortalsModel, gm: true })
  eve.ask(Ask.gmCommand, { command: 'stage 30' })
  // with all awards for recharging: money counts for the time of its payment
  eve.ask(Ask.gmCommand, { command: 'immortals 90 2000' })
  // Goes to two minutes before the end of the feast, counted from the midnight that began today.
  eve.wait(midnightOf(eve.world.today()) + FEAST_DAYS * DAY - 2 * MINUTE - eve.world.now())
  const pays = (after: number, daysAway = 0) => {
    const visitor = eve.twin()
    const { world, player } = visitor
    const ordered = world.now()
    if (daysAway > 0) {
      visitor.close()
    }
    visitor.wait(after)
    for (const pack of packIds.slice(1, 3)) {
      takePaid(player, pack, ordered)
    }
    // The clock is now past the end in each case: 1 + 4 minutes after the order for a payment in
    // time, 4 + 4 for a late one.
    visitor.wait(4 * MINUTE + daysAway * DAY)
    // The login settles a feast that is over, which should also remove the peaches.
    visitor.reconnect()
    visitor.wait(1)
    expect(player.count(PEACH)).toBe(0)
    return awardsOf(visitor, '群仙蟠桃会')
  }
  const inTime = pays(MINUTE)
  // Makes sure that a milestone is among the awards, so equal results mean more than equal quests.
  expect(inTime.map(([code]) => code)).toContain(GOAT_EGG)
  expect(pays(4 * MINUTE)).toEqual(inTime)
  // the next feast is over, too, when the player comes back
  expect(pays(4 * MINUTE, 60)).toEqual(inTime)
})

test.each([
  ['the longer term', [WEEK.card, WEEK.upgrade], [WEEK.longer], 25],
  ['the upgrade', [WEEK.card], [WEEK.upgrade, WEEK.upgrade], 18],
])(
  "%s of a weekly card, ordered on the card's last evening, brings the same if it is paid late; a second payment comes back",
  (_, bought, charges, paidBack) => {
    const eve = visit()
    const claimFor = (visitor: Visitor, days: number): void => {
      // Claims once a day, then moves on to the same time of the next day.
      for (let day = 0; day < days; day++) {
        visitor.ask(Ask.eventAction, { id: WEEK_CARD })
        visitor.wait(DAY)
      }
    }
    // Two minutes before midnight, so that the later payments can fall on either side of a change
    // of day.
    eve.wait(midnightOf(eve.world.today() + 1) - eve.world.now() - 2 * MINUTE)
    bought.forEach((charge) => void takePaid(eve.player, charge))
    // Six claims with a day after each lead to the seventh evening, where the claim below is made
    // without moving on.
    claimFor(eve, 6)
    eve.ask(Ask.eventAction, { id: WEEK_CARD })
    const pay = (after: number) => {
      const visitor = eve.twin()
      const { world, player } = visitor
      const ordered = world.now()
      visitor.wait(after)
      // In the second case this pays the same upgrade twice for one order time. In the first case
      // the repeated payment is the longer term that follows.
      charges.forEach((charge) => void takePaid(player, charge, ordered))
      visitor.wait(1)
      // an upgraded card can be continued, also if the upgrade has come late
      takePaid(player, WEEK.longer)
      claimFor(visitor, 11)
      // Coupons in the mails show what has been paid back, while the jade and golden things show
      // what the card has brought.
      const mailed = player.state.mailbox?.mails.flatMap(({ attachments = [] }) => attachments) ?? []
      const coupons = mailed.filter(({ key }) => key === ZhekouQuan).map(({ value }) => value)
      return [player.count(JADE), player.count(GOLDEN), coupons]
    }
    const inTime = pay(MINUTE)
    // Exactly one payment must come back, with 25 or 18 coupons. The other two numbers are left
    // open here and are compared with the late payments below.
    expect(inTime).toEqual([expect.anything(), expect.anything(), [paidBack]])
    // Four minutes is just past midnight, three days is well after it.
    expect([pay(4 * MINUTE), pay(3 * DAY)]).toEqual([inTime, inTime])
  },
)
