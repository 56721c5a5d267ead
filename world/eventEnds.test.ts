// The end of events for players, on the days of the calendar.

import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { BREAK_PILL, JADE } from '../src/app/items/things'
import { DAY, WEEK } from '../src/app/spans'
import { placeKey } from '../src/commerce/gifts/rules'
import { PrizeClass } from '../src/events/draws/tables'
import type { ChainRow } from '../src/events/sales/CaiLiaoTeHuiModel'
import { ExploreVal } from '../src/home/ExploreVal'
import { FishingAction } from '../src/life/fishing/FishingVar'
import { RoleVal } from '../src/role/RoleVal'
import { cfg } from './config'
import { midnightOf } from './days'
import { plans, rulesOf } from './eventKinds'
import { eventTable } from './events'
import { hasBought } from './handlers/charges'
import { ModuleId } from './modules'
import { type Reward, Tip } from './Player'
import { DICE } from './tables/events/dice'
import { tokenOf } from './tables/events/draws/pools'
import { MONKEY_TOKEN, SURE_AFTER } from './tables/events/halls/prizes'
import { LORD_GROWTH, LORDS } from './tables/events/luck/lordFall'
import { BOAT } from './tables/events/things/boat'
import { LETTER, WEEK_CARD } from './tables/events/weekCard'
import { FISHING } from './tables/fishing'
import { PEACH } from './tables/immortals'
import { hours } from './tables/items/hours'
import { newcomer, type Visitor, visit } from './testing'

/** of fights in dungeons */
const PASS = 210_770
const MORNING = 10 * 3600
/** packs that are sold one after the other */
const CHAIN = 200_801
const FOX = 12000500

/**
 * The first placeholder of each mail's title, undefined for a mail without one; the list is empty
 * while the player has no mailbox.
 */
const letters = ({ player }: Visitor): readonly (string | undefined)[] =>
  (player.state.mailbox?.mails ?? []).map(({ title_placeholder = [] }) => title_placeholder[0])
/**
 * Takes the event first and the visitor later, so that the tables of tests below can hold the
 * finished step; `key` is the number of draws in the one request.
 */
const draw = (id: number) => (visitor: Visitor) => visitor.ask(Ask.eventAction, { id, action: 1, key: 100 })
const wishAndDraw = (id: number) => (visitor: Visitor) => {
  visitor.ask(Ask.eventAction, { id, action: 3, key: 1 })
  draw(id)(visitor)
}
const spend = (visitor: Visitor) => visitor.player.attempt(() => visitor.player.pay([[JADE, 5000]]))

// The event that pays the places isn't the one in which the player draws: 302701 ranks draws made
// in 302901, and 2503301 those made in 2503201.
test.each([
  ['灯会夺魁榜', 602701, spend],
  ['九霄夺宝榜', 302701, draw(302901)],
  ['本周论道榜', 2503301, draw(2503201)],
])('%s pays its places in the night of its end', (name, event, compete) => {
  const visitor = visit({ event, gm: true })
  const { player, world } = visitor
  player.give([
    [JADE, 9000],
    [tokenOf(29), 500],
    [tokenOf(32), 500],
  ])
  visitor.wait(midnightOf(world.today()) + MORNING - world.now())
  compete(visitor)
  // The clock stands at ten on the first day, so WEEK - MORNING would lead to the midnight after
  // the seventh day. A minute less stops at 23:59, and the 120 seconds below go on to 00:01; the
  // letter has to come between the two.
  visitor.wait(WEEK - MORNING - 60)
  expect(letters(visitor)).not.toContain(name)
  visitor.wait(120)
  expect(letters(visitor)).toContain(name)
})

test('everything that a player has bought in an event is for sale again in the next round', () => {
  const visitor = visit({ hasAllEvents: true })
  const { player } = visitor
  player.set(ModuleId.ExploreModel, { [ExploreVal.Keys.guanka]: 1000 })
  player.set(ModuleId.RoleModel, { [RoleVal.Keys.Vip_Level]: 15 })
  const packs: readonly ChainRow[] = eventTable(CHAIN, 'Materials').values
  for (const { id: pack, material, recharge_id } of packs) {
    // A choice is sent for each place of the pack, under a key made from pack and place, before
    // the pack itself is charged.
    material.forEach(
      (_, place) => void visitor.ask(Ask.eventAction, { id: CHAIN, key: placeKey(pack, place), value: '1' }),
    )
    visitor.ask(Ask.gmCharge, { id: recharge_id })
  }
  const ending = plans.filter(({ id }) => id !== WEEK_CARD)
  // The rules name what they sell by the keys of an object, which are strings, while `gmCharge`
  // and `hasBought` work with numbers. Events that sell nothing add nothing to the list.
  const charges = ending.flatMap(({ id }) => Object.keys(rulesOf(id)?.sells?.(player, id) ?? {}).map(Number))
  for (const id of charges) {
    visitor.ask(Ask.gmCharge, { id })
  }
  const bought = () => charges.filter((id) => hasBought(player, id))
  // Guards the last check: an empty list after the wait would prove nothing if the charges had
  // failed before. The packs of the chain are checked one by one, as each must have gone through.
  expect([bought().length > 60, packs.every(({ recharge_id }) => hasBought(player, recharge_id))]).toEqual([true, true])
  visitor.wait(15 * DAY)
  expect(bought()).toEqual([])
})

function wishForFox(visitor: Visitor): void {
  visitor.ask(Ask.gmCommand, { command: 'partner_show' })
  visitor.ask(Ask.eventAction, { id: LORDS, action: 3, value: String(FOX) })
}

/**
 * Each row holds the name in the title of the letter, the event to visit, the item of which the
 * player gets 6000, and the step that reaches a target. Where that step does nothing, stage 30,
 * the items and the presence on that morning have to be enough. The step may act in another event:
 * 301401 is reached by draws in 302901.
 */
const TARGETS: readonly (readonly [name: string, event: number, token: number, (visitor: Visitor) => unknown])[] = [
  ['祈愿神树', 301001, tokenOf(10), draw(301001)],
  ['夺宝豪礼', 301401, tokenOf(29), draw(302901)],
  ['神机许愿', 1003001, tokenOf(30), wishAndDraw(1003001)],
  ['异宝寻珍', 1003901, tokenOf(39), draw(1003901)],
  ['豪掷千金', 1205901, JADE, spend],
  ['灵猿宝殿', 231, MONKEY_TOKEN, (visitor) => visitor.ask(Ask.drawFromMonkey, { cnt: SURE_AFTER })],
  ['群仙蟠桃会', 69, JADE, (visitor) => visitor.ask(Ask.gmCommand, { command: 'immortals 240' })],
  ['共赏明月', 201101, JADE, () => {}],
  ['登楼望月', 201901, JADE, () => {}],
  [
    '云泽垂钓',
    FISHING,
    JADE,
    (visitor) => visitor.ask(Ask.eventAction, { id: FISHING, action: FishingAction.view, key: 1 }),
  ],
  // tickets for cards that the player hasn't turned
  ['乾坤行棋', DICE, JADE, () => {}],
  ['龙宫锦书', LETTER, JADE, () => {}],
  ['女娲补天', 89, JADE, () => {}],
  // the player's first partner has reached the first step; the wish is made in another event
  ['星君成长', LORD_GROWTH, JADE, wishForFox],
]

test.each(TARGETS)(
  '%s: awards of targets that were reached and not claimed come by mail',
  (name, event, token, reach) => {
    const visitor = visit({ event, gm: true })
    const { player, world } = visitor
    visitor.ask(Ask.gmCommand, { command: 'stage 30' })
    player.give([[token, 6000]])
    visitor.wait(midnightOf(world.today()) + MORNING - world.now())
    // Sent for each row and before `reach`, so that the wish is made when the row of 231 draws;
    // the answer isn't looked at in the other rows.
    visitor.ask(Ask.wishOfMonkey, { code: cfg.get('Rankingact').get('Config').wish?.[0] ?? 0 })
    reach(visitor)
    // The player is away while the event ends, and asks for nothing after coming back: the letter
    // must be there by itself.
    visitor.close()
    visitor.wait(10 * DAY)
    visitor.reconnect()
    // Compares whole titles, not parts of them, so the brackets and the ending have to match
    // exactly.
    expect(letters(visitor)).toContain(`「${name}」未领奖励`)
  },
)

test("peaches of finished tasks count for milestones after the end of the feast, and aren't sent by mail", () => {
  const visitor = visit({ event: 69, gm: true })
  visitor.player.give([[JADE, 9000]])
  // Spending 5000 and reaching stage 30 are all that the player does here. Nothing is claimed
  // before the connection closes, so whatever was earned is still open when the feast ends.
  spend(visitor)
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  visitor.close()
  visitor.wait(10 * DAY)
  visitor.reconnect()
  const { mails = [] } = visitor.state.mailbox ?? {}
  const letter = mails.find(({ title_placeholder: [title] = [] }) => title === '「群仙蟠桃会」未领奖励')
  // Undefined if no such letter came. The first expectation fails then, so the one about peaches
  // is only reached with the attachments of a real letter.
  const codes = letter?.attachments?.map(({ key }) => key)
  // the first milestones give pills
  expect(codes).toEqual(expect.arrayContaining([hours(BREAK_PILL, 2)[0]]))
  expect(codes).not.toContain(PEACH)
})

test.each([
  ['仙魔神殿', 249],
  ['龙舟竞渡', BOAT],
])('%s pays nothing for growth after its end, also when the event comes again', (name, event) => {
  const visitor = visit({ event, gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  visitor.wait(11 * DAY)
  // This growth comes after the end, while stage 30 was reached during the event and may rightly
  // have brought a letter. The check has to wait until such a letter is gone, or it couldn't tell
  // the two apart.
  visitor.ask(Ask.gmCommand, { command: 'partner_show' })
  // mails about the event's end are deleted by then
  visitor.wait(32 * DAY)
  expect(letters(visitor)).not.toContain(`「${name}」未领奖励`)
})

test.each([
  [302901, 29, 200],
  [2503201, 32, 200],
  [2504901, 49, 300],
])(
  'event %i: the luck is the number of draws of the player, and the best prize comes when it is full',
  (event, kind, sure) => {
    // by chance the best prize never comes
    const visitor = visit({ event, random: () => 0.3 })
    // The constant 0.3 makes chance pick the same way each time, so the best prize can come only
    // from the guarantee.
    const { player, world } = visitor
    player.give([[tokenOf(kind), sure]])
    visitor.wait(midnightOf(world.today()) + MORNING - world.now())
    const won: unknown[] = []
    for (let draws = 0; draws < sure; draws += 10) {
      visitor.ask(Ask.eventAction, { id: event, action: 2 })
      // Read before each batch: 0 and 0 at first, 10 and 10 next, and 190 and 190 before the last
      // one if `sure` is 200. Each draw must therefore raise the counter by one and add one class
      // to `won`.
      expect([player.get(event, 2), won.length]).toEqual([draws, draws])
      const answer = visitor.ask(Ask.eventAction, { id: event, action: 1, key: 10 })
      won.push(...answer.flatMap(({ id, body }) => (id === Tell.award ? (body.params ?? []) : [])))
      // also over a night
      visitor.wait(draws === 100 ? DAY : draws % 50 ? 20 : 1200)
    }
    // Places count from 0, so with 200 the best prize must be the 200th, and none may come
    // earlier. The classes arrive as strings, hence `Number`. The draw that brings it also sets
    // the counter back to 0.
    expect(won.findIndex((one) => Number(one) === PrizeClass.biggest)).toBe(sure - 1)
    expect(player.get(event, 2)).toBe(0)
  },
)

test('a player who has left gets the prize of the last round of lucky codes as it was shown', () => {
  const CODES = 101501
  const visitor = visit({ event: CODES, gm: true, random: () => 0 })
  const { player, world } = visitor
  // the evening of the last day
  visitor.wait(midnightOf(world.today()) + WEEK - 3 * 3600 - world.now())
  // Round and cycle are read at nine in the evening of the seventh day, while the event still
  // runs: together they select the reward that the player sees, which the letter must bring later.
  const round = player.get(CODES, 3)
  const { cycle } = visitor.reconnect().find(({ id, body }) => id === Tell.event && body.id === CODES)?.body ?? {}
  const [shown]: readonly Reward[] = eventTable(CODES, 'Koi').get(cycle).get(round).reward
  // The charge depends on the round: round 3, for example, gives 231031.
  visitor.ask(Ask.gmCharge, { id: 231_001 + 10 * round })
  visitor.close()
  visitor.wait(2 * DAY)
  visitor.reconnect()
  const won = (player.state.mailbox?.mails ?? []).flatMap(({ attachments = [] }) => attachments)
  expect(won).toContainEqual({ key: shown?.[0], value: shown?.[1] })
})

test('packs of a hall can be bought as often as before when the hall opens again', () => {
  const visitor = visit({ event: 231, gm: true })
  const { player } = visitor
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  // Returns how many tokens one charge brings; 0 means that the purchase gave nothing.
  const buy = () => {
    const before = player.count(MONKEY_TOKEN)
    visitor.ask(Ask.gmCharge, { id: 2_300_003 })
    return player.count(MONKEY_TOKEN) - before
  }
  // The calls run from left to right, and the limit shows in the third: two purchases bring 10
  // tokens each, the next one none. The same row after six weeks shows that the count began anew.
  expect([buy(), buy(), buy()]).toEqual([10, 10, 0])
  visitor.wait(6 * WEEK)
  expect([buy(), buy(), buy()]).toEqual([10, 10, 0])
})

test('a new player gets mail about events without an icon only if he has paid for something there', () => {
  const unclaimed = (charge?: number): readonly (string | undefined)[] => {
    // Each call starts with a player of its own, so the run with a charge doesn't inherit letters
    // from the run without one.
    const { visitor } = newcomer()
    if (charge) {
      visitor.ask(Ask.gmCharge, { id: charge })
    }
    // Leaves and comes back once a day, so events that end on different days all end during an
    // absence and have a return after them.
    for (let day = 0; day < 16; day++) {
      visitor.close()
      visitor.wait(DAY)
      visitor.reconnect()
    }
    return letters(visitor).filter((title) => title?.endsWith('未领奖励'))
  }
  const early = ['每日任务', '七日目标', '问道金卷'].map((name) => `「${name}」未领奖励`)
  // As sets, the titles may come in any order or more than once, but an additional one fails. The
  // check after the payment is looser and lets other titles through.
  expect(new Set(unclaimed())).toEqual(new Set(early))
  expect(unclaimed(PASS)).toEqual(expect.arrayContaining([...early, '「镇魔战令」未领奖励']))
})

test('a request for an event that is over is refused with that reason, not with "not open yet"', () => {
  const SNOW = 200501
  const visitor = visit({ event: SNOW, gm: true })
  // `LATER` is declared below this function, which works because it is read only when `tips` runs,
  // after that declaration.
  const tips = () =>
    [
      visitor.ask(Ask.eventAction, { id: SNOW, action: 1 }),
      visitor.ask(Ask.payWithCoupons, { id: 230052, count: 1 }),
      visitor.ask(Ask.payWithCoupons, { id: LATER, count: 1 }),
    ].map((told) => told.find(({ id }) => id === Tell.tip)?.body.tip_id)
  // of another hall, which has not opened yet
  const LATER = 2480203
  expect(tips()).not.toContain(Tip.eventIsOver)
  visitor.ask(Ask.gmCommand, { command: `event ${SNOW} end` })
  // The same three requests are sent before and after the end. The third must keep its own reason,
  // which shows that the new answer is given only for the event that is over.
  expect(tips()).toEqual([Tip.eventIsOver, Tip.eventIsOver, Tip.notOnSale])
})
