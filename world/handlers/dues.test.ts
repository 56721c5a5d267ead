/*
 * Checks that awards which a player has earned but not claimed reach him by mail, once, when he
 * comes back after a long absence. `stayAway` plays the common story: make progress, perhaps pay,
 * leave for 15 days and return. Its result without a payment is kept in `free` as the baseline
 * against which each purchase in `bought` is measured. The last tests cover a new player, and
 * awards given while the player is online or away.
 */
import { beforeAll, expect, test } from 'vitest'
import { Ask } from '../../proto'
import { JADE } from '../../src/app/items/things'
import { DAY } from '../../src/app/spans'
import { PassKeys, TIMED_LADDERS } from '../../src/commerce/privileges/ladders'
import { ExploreVal } from '../../src/home/ExploreVal'
import { Yunying54Val } from '../../src/life/fishing/Yunying54Model'
import { TierMatchOrderVar } from '../../src/pvp/tier_match/TierMatchVal'
import { eventTable } from '../events'
import { ModuleId } from '../modules'
import type { Reward } from '../Player'
import { PACK as GOLDEN_EGG } from '../tables/egg'
import { CAT } from '../tables/events/draws/cat'
import { GROUP_BUYING } from '../tables/events/groupBuying'
import { FUND, LOOK_PASS } from '../tables/events/money/passes'
import { ORDER_PASS, PASS_TOKEN } from '../tables/events/orderPass'
import { PASS, PASS_CHARGE } from '../tables/fishing'
import { MERIT as WAR_MERIT } from '../tables/mapwar/divinity'
import { DIVINITY_ORDER } from '../tables/mapwar/divinityOrder'
import { BADGE, MERIT_OF_FIGHTS } from '../tables/privileges'
import { TIER_ORDER } from '../tables/pvp/tierMatch'
import { MAILS } from '../tables/social/mails'
import { ORDER } from '../tables/welfare/goals'
import { MERIT } from '../tables/welfare/things'
import { type Visitor, visit } from '../testing'

/** the module that counts matches for the season's pass */
const MATCHES = ModuleId.TierMatchOrderModel
const EXPLORE = ModuleId.ExploreModel
const NVWA = { charge: 211_101, points: 20001071 }

type Letters = { readonly [title: string]: number | undefined }

/** title -> the number of things in mails with this title */
const lettersOf = ({ player }: Visitor): Letters =>
  Object.fromEntries(
    (player.state.mailbox?.mails ?? [])
      .filter(({ code }) => code === MAILS.due)
      .map(({ title_placeholder = [], attachments = [] }) => [
        title_placeholder[0],
        attachments.reduce((sum, { value = 0 }) => sum + value, 0),
      ]),
  )

/**
 * `never` lets the id be used as any type without a cast of its own, since one table holds a list
 * of charges where others hold a single number.
 */
const configOf = (id: number): { recharge_id: never; token: number } => eventTable(id, 'Config')
const titleOf = (name: string): string => `「${name}」未领奖励`
/** awards for any purchase, and for larger ones */
const [DAYS, TIERS] = ['连日充值', ['累充豪礼']] as const
/** for the day of the login, and for progress without a payment */
const CAME = [
  ...['七日签灯', '共赏明月', '登楼望月', '秋山问道', '三宝同辉', '枫林集福'],
  ...['群仙蟠桃会', '乾坤行棋', '龙宫锦书', '女娲补天', '盘古创世', '七日目标'],
  ...['霓裳战令', '玄天战令', '三才宝令', '云游战令', '垂钓令', '补天金卷', '创世金卷', '问道金卷'],
  ...['勤修战令', '斗法战令', '镇魔战令', '论剑战令', '神域战令'],
]
const POINTS: readonly Reward[] = [
  ...[PASS_TOKEN, NVWA.points, MERIT, BADGE, MERIT_OF_FIGHTS].map((token) => [token, 500] as const),
  [WAR_MERIT, 5000],
]
/**
 * Each row has the name in the mail's title, the charge to buy, and the further titles that this
 * purchase must bring. The charges are functions, so tables of events are read when a test runs
 * and not while this list is built.
 */
const bought: readonly (readonly [name: string, charge: () => number, tiers: readonly string[]])[] = [
  ['霓裳战令', () => (configOf(LOOK_PASS).recharge_id as number[])[0] ?? 0, TIERS],
  ['聚宝基金', () => configOf(FUND).recharge_id, TIERS],
  ['云游战令', () => configOf(ORDER_PASS).token, TIERS],
  ['补天金卷', () => NVWA.charge, TIERS],
  ['问道金卷', () => ORDER, TIERS],
  ['垂钓令', () => PASS_CHARGE, TIERS],
  ['金锤礼包', () => GOLDEN_EGG, TIERS],
  ['招财灵猫', () => eventTable(CAT, 'Runner').get(1).charge_id, []],
  ['勤修战令', () => 210_730, TIERS],
  ['斗法战令', () => 210_740, TIERS],
  ['镇魔战令', () => 210_770, TIERS],
  ['论剑战令', () => TIER_ORDER, TIERS],
  ['神域战令', () => DIVINITY_ORDER, TIERS],
  ['六珍锦盒', () => 203_601, TIERS],
  ['万仙同购', () => eventTable(GROUP_BUYING, 'Group').get(1).recharge, TIERS],
]

/** Gives the player much progress in all passes; nothing is claimed before they end. */
function stayAway(charge?: number): Visitor {
  // The progress below is far more than a few days of play would bring, so that passes have awards
  // to send.
  const visitor = visit({ gm: true, hasAllEvents: true })
  const { player } = visitor
  player.give(POINTS)
  player.set(PASS, { [Yunying54Val.Keys.lv]: 500 })
  player.set(TIMED_LADDERS.points.module, { [PassKeys.exp]: 500 })
  player.set(MATCHES, { [TierMatchOrderVar.Keys.MatchNum]: 60 })
  // A charge of 0 counts as no payment. A failed lookup in `bought` therefore ends in missing
  // titles, as every row expects at least the mail for recharge days.
  if (charge) {
    visitor.ask(Ask.gmCharge, { id: charge })
  }
  visitor.close()
  visitor.wait(15 * DAY)
  // No mail may exist yet: what is owed is worked out at the reconnect below, not while the player
  // is away.
  expect(lettersOf(visitor)).toEqual({})
  // all icons of events are open
  player.set(EXPLORE, { [ExploreVal.Keys.guanka]: 1000 })
  visitor.reconnect()
  return visitor
}

let free: Letters
beforeAll(() => {
  // Computed once, before the tests, because every paid case compares with it.
  free = lettersOf(stayAway())
})

test('the free awards of passes are sent by mail, too', () => {
  // Both lists are sorted, as the order of mails doesn't matter, but the titles must match
  // exactly: one too many fails just like one too few.
  expect(Object.keys(free).sort()).toEqual(CAME.map(titleOf).sort())
})

test.each(bought)('%s: unclaimed awards that were paid for are sent by mail, once', (name, charge, tiers) => {
  const visitor = stayAway(charge())
  const letters = lettersOf(visitor)
  // The set removes names that are also free. The fund isn't in `CAME`, so its case expects 25 + 3
  // = 28 titles; the first pass in `bought` is, so it expects 27.
  expect(Object.keys(letters).sort()).toEqual([...new Set([DAYS, ...CAME, ...tiers, name])].map(titleOf).sort())
  // The title alone proves nothing for a pass with free awards, so the mail must also hold more
  // things than without the payment. For a name without free awards it must hold at least
  // something.
  expect(letters[titleOf(name)]).toBeGreaterThan(free[titleOf(name)] ?? 0)
  visitor.reconnect()
  // Coming back a second time must neither send the awards again nor change their amounts.
  expect(lettersOf(visitor)).toEqual(letters)
})

test('a new player gets no mail for a pass that has never run', () => {
  // Guards against treating a pass that the player never took part in as one that has ended with
  // awards open.
  expect(lettersOf(visit())).toEqual({})
})

test('awards are sent by mail to an absent player, and shown at once to one who is online', () => {
  const visitor = visit()
  const { player } = visitor
  const before = player.count(JADE)
  player.attempt(() => player.award(0, [[JADE, 5]]))
  expect(player.count(JADE)).toBe(before + 5)
  visitor.close()
  // Two awards while the player is away: neither the count nor the mails of this kind change until
  // he returns.
  for (const count of [2, 3]) {
    player.attempt(() => player.award(0, [[JADE, count]]))
  }
  expect([player.count(JADE), lettersOf(visitor)]).toEqual([before + 5, {}])
  visitor.reconnect()
  // The awards of 2 and 3 arrive added up as one attachment of 5. The 5 from the time online isn't
  // part of it, since it was already in the count.
  expect(player.state.mailbox?.mails.at(-1)?.attachments).toEqual([{ key: JADE, value: 5 }])
})
