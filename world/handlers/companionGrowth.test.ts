/*
 * Tests how fairies and matrices gain levels, breaks, stars and talents, and what a reset gives
 * back. Each test starts with a visitor who owns exact amounts of materials, sends requests and
 * compares what is left. The last test sends no requests; it adds up the rewards of the stages in
 * the tables to see that a player can get a first companion in time.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { CHIP, LING_QI, SAND } from '../../src/app/items/things'
import { cfg } from '../config'
import { companionStages } from '../tables/companions/road'
import { stageOf } from '../tables/explore/stages'
import { fromTo } from '../tables/gear/growth'
import { type Visitor, visit } from '../testing'

const [SU_YI, SHUANG_JIAN, MATRIX] = [12200100, 12200400, 12300100]

/**
 * A refusal shows as a tip among the messages, so ok fails on a tip of any sort, and its id tells
 * the reasons apart.
 */
const refused = (received: ReturnType<Visitor['ask']>) => received.find(({ id }) => id === Tell.tip)?.body
const ok = (received: ReturnType<Visitor['ask']>) => expect(refused(received)).toBeUndefined()

function owner(...things: readonly (readonly [code: number, count: number])[]) {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  visitor.ask(Ask.gmThings, { items: things.map(([key, value]) => ({ key, value })) })
  // Reads the state anew at each call, so checks after a request see the present fairy, not an
  // earlier one.
  const fairy = (code: number = SU_YI) => visitor.state.companions[122][code]
  return { visitor, fairy }
}

test('a fairy rises up to its break, breaks through, and refunds everything', () => {
  const { visitor, fairy } = owner([SU_YI, 1], [LING_QI, 100_000], [SAND, 10])
  const held = () => [LING_QI, SAND].map((code) => visitor.player.count(code))
  // Taken before the first level is paid for, so that the reset can be compared with it to the
  // last item.
  const before = held()
  expect(fairy()).toMatchObject({ level: 0, break_level: 0, star: 0, talents: [] })
  ok(visitor.ask(Ask.levelFairy, { code: SU_YI, count: 10 }))
  // the next level needs a break, which can be made only once
  expect(refused(visitor.ask(Ask.levelFairy, { code: SU_YI, count: 1 }))).toBeDefined()
  ok(visitor.ask(Ask.breakFairy, { code: SU_YI }))
  expect(refused(visitor.ask(Ask.breakFairy, { code: SU_YI }))).toBeDefined()
  // A request for several levels is met whole or not at all: the level is still 10 after this
  // refusal, and five more make 15.
  expect(refused(visitor.ask(Ask.levelFairy, { code: SU_YI, count: 11 }))).toBeDefined()
  ok(visitor.ask(Ask.levelFairy, { code: SU_YI, count: 5 }))
  // The break took two of the ten sand.
  expect([fairy()?.level, fairy()?.break_level, visitor.player.count(SAND)]).toEqual([15, 1, 8])
  ok(visitor.ask(Ask.resetFairy, { code: SU_YI }))
  expect(fairy()).toMatchObject({ level: 0, break_level: 0 })
  expect(held()).toEqual(before)
  // At level 0 without a break there is nothing to refund, which has a tip of its own.
  expect(refused(visitor.ask(Ask.resetFairy, { code: SU_YI }))).toMatchObject({ tip_id: 901210 })
})

test('stars cost chips and later other things, too; the last ones need a merged server', () => {
  const { visitor, fairy } = owner([SU_YI, 1], [SU_YI + CHIP, 1100], [SAND, 5], [MATRIX, 1], [MATRIX + CHIP, 20])
  for (let star = 0; star < 9; star++) {
    ok(visitor.ask(Ask.starFairy, { code: SU_YI }))
  }
  // Nine stars took 900 of the 1100 chips and three of the five sand.
  expect([fairy()?.star, visitor.player.count(SU_YI + CHIP), visitor.player.count(SAND)]).toEqual([9, 200, 2])
  // 200 chips would be enough, but the sand is missing
  expect(refused(visitor.ask(Ask.starFairy, { code: SU_YI }))).toBeDefined()
  visitor.ask(Ask.gmThings, {
    items: [
      { key: SAND, value: 100 },
      { key: SU_YI + CHIP, value: 1000 },
    ],
  })
  ok(visitor.ask(Ask.starFairy, { code: SU_YI }))
  // Ten stars can be reached on this server; the next one has to wait for a merge.
  expect(refused(visitor.ask(Ask.starFairy, { code: SU_YI }))).toBeDefined()
  ok(visitor.ask(Ask.starMatrix, { code: MATRIX }))
  expect(refused(visitor.ask(Ask.starMatrix, { code: MATRIX }))).toBeDefined()
  expect(visitor.state.companions[123][MATRIX]?.star).toBe(1)
})

test('talents need those before them and stars; the request for all of them spends all materials', () => {
  const { visitor, fairy } = owner([SHUANG_JIAN, 1], [SAND, 6])
  // The names go by the order of the table's rows, and the third talent is skipped. A new order of
  // rows would change what the test asks for.
  const [root, left, , great] = cfg
    .get('Fairy')
    .get('Talent')
    .getByMap({ same_id: SHUANG_JIAN })
    .map(({ id }) => id) as [number, number, number, number]
  const learn = (talent_id: number) => visitor.ask(Ask.raiseFairyTalent, { talent_id })
  expect(refused(learn(left))).toBeDefined()
  ok(learn(root))
  ok(learn(left))
  // The root and its left follower aren't enough for this one.
  expect(refused(learn(great))).toBeDefined()
  ok(visitor.ask(Ask.raiseFairyTalents, { code: SHUANG_JIAN }))
  expect(visitor.player.count(SAND)).toBeLessThan(2)
  // The two talents learned one by one count for two, so the common request must have raised at
  // least two more levels.
  expect(fairy(SHUANG_JIAN)?.talents.reduce((sum, { value }) => sum + value, 0)).toBeGreaterThan(3)
  expect(refused(visitor.ask(Ask.raiseFairyTalents, { code: SHUANG_JIAN }))).toMatchObject({ tip_id: 901212 })
  visitor.ask(Ask.resetFairy, { code: SHUANG_JIAN })
  // All six sand come back, both from single talents and from the common request.
  expect([visitor.player.count(SAND), fairy(SHUANG_JIAN)?.talents]).toEqual([6, []])
})

test("the player's order of skills stays after a reset", () => {
  const { visitor, fairy } = owner([SU_YI, 1], [LING_QI, 1000])
  // The last two digits of a skill's value tell the skills apart. They start as 1, 2, 3, 4, and
  // places are counted from 1, so exchanging 1 and 3 gives 3, 2, 1, 4.
  const order = () => fairy()?.skills.map(({ value }) => value % 100)
  ok(visitor.ask(Ask.orderFairySkills, { code: SU_YI, first_index: 1, second_index: 3 }))
  expect(order()).toEqual([3, 2, 1, 4])
  // There are only four places.
  expect(refused(visitor.ask(Ask.orderFairySkills, { code: SU_YI, first_index: 1, second_index: 5 }))).toBeDefined()
  // A fairy at level 0 can't be reset, so one level has to be gained first.
  visitor.ask(Ask.levelFairy, { code: SU_YI, count: 1 })
  ok(visitor.ask(Ask.resetFairy, { code: SU_YI }))
  expect(order()).toEqual([3, 2, 1, 4])
})

test("the level of a fairies' fetter is their lowest star", () => {
  const { visitor } = owner([SU_YI, 1])
  // The second fairy completes the pair. Both have no star, so the fetter is there with the value
  // 0.
  const told = visitor.ask(Ask.gmThings, { items: [{ key: 12201100, value: 1 }] })
  expect(told.find(({ id }) => id === Tell.fairyFetters)?.body).toEqual({ fetter_ids: [{ key: 1, value: 0 }] })
})

test('the first companion of each kind can be unlocked ten stages after its page has opened', () => {
  const kinds = [
    [companionStages.power, 2002, cfg.get('Beauty').get('Config')],
    [companionStages.fairy, 2003, cfg.get('Fairy').get('Config')],
    [companionStages.matrix, 2004, cfg.get('Matrix').get('Config')],
  ] as const
  for (const [opens, mark, { unlock }] of kinds) {
    // Sums the rewards of all waves by thing, from the first stage up to and including the tenth
    // after the opening.
    const chips = new Map<number, number>()
    for (const stage of fromTo(1, opens + 10)) {
      for (const [code, count] of stageOf(stage).waves.flatMap(({ reward }) => reward)) {
        chips.set(code, (chips.get(code) ?? 0) + count)
      }
    }
    const things = cfg.get('Prop').get('Prop').getByMap({ mark })
    // The chips must suffice for a single companion: if 50 are needed, 25 each of two kinds don't
    // count. A quality without a price falls back to 1000.
    expect(things.some(({ id, quality = 0 }) => (chips.get(id) ?? 0) >= (unlock[quality] ?? 1000))).toBe(true)
  }
})
