/*
 * Plays both halls through a simulated visitor: requests go in, and the tests check the tips and
 * messages that come back together with the counters kept in the player's modules. Guests start
 * with tokens in hand and with dice made from a fixed number. Steps within a test build on each
 * other, since wishes, draws and claims change the same state. Expected amounts, such as the
 * number of things in an award, follow from the config tables and change with them.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { ResAwardType } from '../../src/items/gain/award'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { FAIRY_TOKEN, MONKEY_TOKEN, SURE_AFTER } from '../tables/events/halls/prizes'
import { dice, tipOf, type Visitor, visit } from '../testing'

const [MONKEY, FAIRY, GIFTS] = [
  ModuleId.DemonMonkeyFallModel,
  ModuleId.FairyDemonHallModel,
  ModuleId.DemonMonkeyAscendModel,
]
/**
 * Keys within a hall's module, which must agree with those that the handler writes. BIG is the
 * handler's offset of 100 for won prizes plus 4, the id of the prize row that is counted.
 */
const [DRAWS, PROMISE, CLAIMED, WISH, PERIOD, BIG] = [1, 2, 3, 4, 7, 104]
const [NO_WISH, LACKS, TAKEN, NOT_REACHED, NOBODY] = [902401, 900001, 900130, 900135, 900141]

function guest(event = MONKEY, turn = 1): Visitor {
  const visitor = visit({ gm: true, event, turn, random: dice(5) })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  // A draw costs one token, so this stock has to last for the longest test, which makes 12 *
  // SURE_AFTER draws.
  visitor.player.attempt(() =>
    visitor.player.give([
      [MONKEY_TOKEN, 2000],
      [FAIRY_TOKEN, 2000],
    ]),
  )
  return visitor
}
type Answers = ReturnType<Visitor['ask']>
/**
 * The cast hides that the result is undefined when no message has this id.
 */
const bodyOf = (answers: Answers, id: number) =>
  answers.find((one) => one.id === id)?.body as unknown as {
    readonly tip_id: number
    readonly type: number
    readonly data: readonly { readonly key: number; readonly value: string }[]
    readonly params: readonly string[]
  }
const wishesOf = () => cfg.get('Rankingact').get('Config').wish ?? []

test("a draw needs a wish and tokens; the award follows the hall's count", () => {
  const visitor = guest()
  const { player } = visitor
  const [wish = 0] = wishesOf()
  expect(tipOf(visitor.ask(Ask.drawFromMonkey, { cnt: 1 }))).toBe(NO_WISH)
  expect(tipOf(visitor.ask(Ask.wishOfMonkey, { code: 22012100 }))).toBeDefined()
  visitor.ask(Ask.wishOfMonkey, { code: wish })
  const before = player.count(MONKEY_TOKEN)
  const answers = visitor.ask(Ask.drawFromMonkey, { cnt: 10 })
  // Other messages may come in between, so only these two kinds are compared: the counters have to
  // arrive before the award is shown.
  const order = answers.map(({ id }) => id).filter((id) => id === Tell.moduleData || id === Tell.award)
  expect([order[0], order.at(-1)]).toEqual([Tell.moduleData, Tell.award])
  expect([bodyOf(answers, Tell.award).type, bodyOf(answers, Tell.award).data.length]).toEqual([
    ResAwardType.DemonMonkeyFall,
    10,
  ])
  expect([before - player.count(MONKEY_TOKEN), player.get(MONKEY, DRAWS), player.get(MONKEY, WISH)]).toEqual([
    10,
    10,
    wish,
  ])
  // Giving a negative amount empties the stock, so that the next refusal is about tokens and not
  // about the wish.
  player.attempt(() => player.give([[MONKEY_TOKEN, -player.count(MONKEY_TOKEN)]]))
  expect(tipOf(visitor.ask(Ask.drawFromMonkey, { cnt: 1 }))).toBe(LACKS)
  for (const cnt of [0, -1, 101]) {
    expect(tipOf(visitor.ask(Ask.drawFromFairy, { cnt }))).toBeDefined()
  }
})

test('every fiftieth draw gives the big prize, up to eight times', () => {
  const visitor = guest()
  const { player } = visitor
  visitor.ask(Ask.wishOfMonkey, { code: wishesOf()[0] ?? 0 })
  const bigs: number[] = []
  for (let drawn = 0; drawn < 12 * SURE_AFTER; drawn += SURE_AFTER) {
    // Stops one draw short of the sure prize, so that the single draw after it is the one under
    // test.
    visitor.ask(Ask.drawFromMonkey, { cnt: SURE_AFTER - 1 })
    const before = player.get(MONKEY, BIG)
    const answers = visitor.ask(Ask.drawFromMonkey, { cnt: 1 })
    bigs.push(player.get(MONKEY, BIG) - before)
    // The only param is the class of the prize: "1" for a big one and "0" for a usual one, the
    // same number by which the counter rose.
    expect(bodyOf(answers, Tell.award).params).toEqual([String(bigs.at(-1))])
  }
  expect(player.get(MONKEY, BIG)).toBe(8)
  expect(bigs.slice(0, 4)).toEqual([1, 1, 1, 1])
  expect(bigs.at(-1)).toBe(0)
  // The counter behind the sure prize runs on through the round; a big prize doesn't set it back.
  expect(player.get(MONKEY, PROMISE)).toBe(12 * SURE_AFTER)
})

test('a claim pays all reached targets, once', () => {
  const visitor = guest(FAIRY)
  expect(tipOf(visitor.ask(Ask.claimFairyAwards, {}))).toBe(NOT_REACHED)
  visitor.ask(Ask.wishOfFairy, { code: cfg.get('Shrine').get('Periods').get(1)?.wish?.[0] ?? 0 })
  visitor.ask(Ask.drawFromFairy, { cnt: 35 })
  // 35 draws reach two targets. One request pays both, and their rewards are merged into four
  // entries.
  expect(bodyOf(visitor.ask(Ask.claimFairyAwards, {}), Tell.award).data.length).toBe(4)
  expect([visitor.player.get(FAIRY, CLAIMED), tipOf(visitor.ask(Ask.claimFairyAwards, {}))]).toEqual([2, NOT_REACHED])
})

test('gifts for growth need a wish and the star, and each step pays once', () => {
  const visitor = guest()
  const { player } = visitor
  const [wish = 0] = wishesOf()
  const partner = wish - 10_000_000
  // The request is the same for each step, because the handler itself knows which step comes next.
  const climb = () => visitor.ask(Ask.claimMonkeyGift, { id: wish, cid: 1 })
  expect(tipOf(climb())).toBe(NOBODY)
  visitor.ask(Ask.wishOfMonkey, { code: wish })
  expect(tipOf(climb())).toBe(NOT_REACHED)
  // This one thing raises the partner far enough for all five steps, so the loop needs no more
  // growth.
  player.attempt(() => player.give([[partner + 15, 1]]))
  for (const step of [1, 2, 3, 4, 5]) {
    expect(bodyOf(climb(), Tell.award).data.length).toBe(3)
    // The key is the wish times 100 plus the cid, and its value is the number of steps already
    // paid.
    expect(player.get(GIFTS, 100 * wish + 1)).toBe(step)
  }
  expect(tipOf(climb())).toBe(TAKEN)
})

test('gifts for growth that are open when the player changes his wish come by mail, once', () => {
  const visitor = guest()
  const { player } = visitor
  const [wish = 0, other = 0] = wishesOf()
  const mailed = () =>
    (player.facts.mailbox?.mails ?? [])
      .filter(({ title_placeholder: [title] = [] }) => title?.includes('灵猿宝殿'))
      .flatMap(({ attachments = [] }) => attachments)
  player.attempt(() => player.give([[wish - 10_000_000 + 15, 1]]))
  // Only the change from the first wish to the other one finds open gifts. When the same change
  // comes again, the steps are already counted as claimed, so nothing more is mailed.
  for (const code of [wish, other, wish, other]) {
    visitor.ask(Ask.wishOfMonkey, { code })
  }
  const gifts = Object.values(cfg.get('Rankingact').get('Ascend').get(wish)?.get(1)?.pack ?? {}).flat()
  const sum = (things: readonly { value?: number }[]) => things.reduce((all, { value = 0 }) => all + value, 0)
  expect(mailed().length).toBeGreaterThan(0)
  // Compares total amounts only, since mails may group the things differently from the packs.
  expect(sum(mailed())).toBe(sum(gifts.map(([, value]) => ({ value }))))
})

test('a free pack can be taken once; the next period begins without claims', () => {
  const visitor = guest(FAIRY, 2)
  const { player } = visitor
  const [free = 0] = cfg.get('Shrine').get('LimitedMall').get(1)?.keys.map(Number) ?? []
  const take = (recharge_id: number) => visitor.ask(Ask.buyForThings, { recharge_id, type: 1, amount: 1 })
  // The elements are evaluated in order: the first request takes the pack, the second is refused.
  expect([bodyOf(take(free), Tell.award)?.data.length, tipOf(take(free))]).toEqual([2, 900004])
  visitor.ask(Ask.wishOfFairy, { code: 22055100 })
  visitor.ask(Ask.drawFromFairy, { cnt: 10 })
  const answers = visitor.ask(Ask.gmCommand, { command: 'hall fairy next' })
  expect(answers.some(({ id }) => id === Tell.fairyHall)).toBe(true)
  expect([DRAWS, WISH, PERIOD].map((key) => player.get(FAIRY, key))).toEqual([0, 0, 2])
  // with a single wish there is no choice, and packs of the last period aren't sold
  expect(bodyOf(visitor.ask(Ask.drawFromFairy, { cnt: 1 }), Tell.award).type).toBe(ResAwardType.FairyDemonHall)
  expect(tipOf(take(free))).toBeDefined()
})
