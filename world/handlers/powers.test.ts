/*
 * Checks how divine powers grow through levels, stars, laws and fetters, what a reset gives back,
 * and how powers are placed in a team. Each test starts with an owner who gets just the things it
 * needs, so a price that can't be paid, a limit or a missing partner shows as a tip. The helpers
 * read the player's live state, so they can be called again after each request.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { CHIP, LING_QI, SAND } from '../../src/app/items/things'
import { cfg } from '../config'
import { type Visitor, visit } from '../testing'

const [ZHI_XIA, FU_XIAO, CHEN_YU, JING_HONG] = [12100100, 12100200, 12100300, 12100400]
/**
 * The tip expected when a power without any growth is reset.
 */
const NOTHING_GROWN = 900306

/**
 * Gives the body of the tip, or undefined if the request went through.
 */
const refused = (received: ReturnType<Visitor['ask']>) => received.find(({ id }) => id === Tell.tip)?.body
const ok = (received: ReturnType<Visitor['ask']>) => expect(refused(received)).toBeUndefined()

function owner(...things: readonly (readonly [code: number, count: number])[]) {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  visitor.ask(Ask.gmThings, { items: things.map(([key, value]) => ({ key, value })) })
  const power = (code: number = ZHI_XIA) => visitor.state.companions[121][code]
  const stars = (code: number, count: number) => {
    for (let star = 0; star < count; star++) {
      ok(visitor.ask(Ask.starPower, { code }))
    }
  }
  return { visitor, power, stars }
}

test('a power rises by several levels up to the limit of its quality, and a reset refunds everything', () => {
  const { visitor, power, stars } = owner([ZHI_XIA, 1], [LING_QI, 500_000_000], [ZHI_XIA + CHIP, 2100], [SAND, 6])
  const held = () => [LING_QI, SAND, ZHI_XIA + CHIP].map((code) => visitor.player.count(code))
  // Taken before anything is spent, so that equality after the reset proves a full refund.
  const before = held()
  // There is enough spirit energy and the level limit is far away, so it is the size of the
  // request that is refused.
  expect(refused(visitor.ask(Ask.levelPower, { code: ZHI_XIA, count: 11 }))).toBeDefined()
  for (const count of [10, 10, 10]) {
    ok(visitor.ask(Ask.levelPower, { code: ZHI_XIA, count }))
  }
  // After 3 requests of 10 the power stands at 30, the limit of its quality, and even a single
  // level is refused.
  expect([power()?.level_id, refused(visitor.ask(Ask.levelPower, { code: ZHI_XIA, count: 1 })) !== undefined]).toEqual([
    30,
    true,
  ])
  stars(ZHI_XIA, 10)
  // the next star needs a merged server
  expect(refused(visitor.ask(Ask.starPower, { code: ZHI_XIA }))).toBeDefined()
  ok(visitor.ask(Ask.resetPower, { code: ZHI_XIA }))
  // The power itself stays with the player, with all its growth at zero.
  expect([power(), held()]).toEqual([{ code: ZHI_XIA, level_id: 0, star: 0, rule_level: 0 }, before])
  expect(refused(visitor.ask(Ask.resetPower, { code: ZHI_XIA }))).toMatchObject({ tip_id: NOTHING_GROWN })
})

test('only rare powers have a law, which needs stars and is refunded by a reset', () => {
  const { visitor, power, stars } = owner(
    ...[ZHI_XIA, JING_HONG].map((code) => [code, 1] as const),
    ...([
      [JING_HONG + CHIP, 500],
      [LING_QI, 100_000],
      [SAND, 200],
    ] as const),
  )
  const held = () => [SAND, LING_QI].map((code) => visitor.player.count(code))
  const before = held()
  expect(refused(visitor.ask(Ask.levelPowerLaw, { code: ZHI_XIA, count: 1 }))).toBeDefined()
  ok(visitor.ask(Ask.levelPowerLaw, { code: JING_HONG, count: 3 }))
  // Without stars the law stops at level 3. Two stars then allow five more, which gives 8.
  expect(refused(visitor.ask(Ask.levelPowerLaw, { code: JING_HONG, count: 1 }))).toBeDefined()
  stars(JING_HONG, 2)
  ok(visitor.ask(Ask.levelPowerLaw, { code: JING_HONG, count: 5 }))
  // Less sand than at the start shows that some was spent, so the refund has something to prove.
  expect([power(JING_HONG)?.rule_level, visitor.player.count(SAND) < 200]).toEqual([8, true])
  ok(visitor.ask(Ask.resetPower, { code: JING_HONG }))
  expect(held()).toEqual(before)
})

test("a pair's fetter is activated, and then rises step by step to the lower star", () => {
  const { visitor, stars } = owner([ZHI_XIA, 1], [ZHI_XIA + CHIP, 100], [FU_XIAO + CHIP, 100])
  const raise = (star: number) => visitor.ask(Ask.raisePowerFetter, { fetter_id: 1, star })
  // The second power of the pair isn't owned yet, so the fetter can't be activated.
  expect(refused(raise(0))).toBeDefined()
  visitor.ask(Ask.gmThings, { items: [{ key: FU_XIAO, value: 1 }] })
  // Both are owned now, but an inactive fetter must start with 0.
  expect(refused(raise(1))).toBeDefined()
  expect(raise(0).find(({ id }) => id === Tell.powerFetters)?.body).toEqual({ fetters: [{ key: 1, value: 0 }] })
  stars(ZHI_XIA, 2)
  // The stars are 2 and 0, and the lower one counts. One star for the second power makes it 1,
  // which is enough.
  expect(refused(raise(1))).toBeDefined()
  stars(FU_XIAO, 1)
  ok(raise(1))
  // A new login must send the stored fetters again.
  const told = visitor.reconnect().find(({ id }) => id === Tell.powerFetters)?.body
  expect(told).toEqual({ fetters: [{ key: 1, value: 1 }] })
})

test('active powers stand before passive ones', () => {
  const { visitor } = owner([ZHI_XIA, 1], [CHEN_YU, 1])
  visitor.ask(Ask.gmCommand, { command: 'companion_show' })
  const team = () => visitor.state.formations[1]?.beauties_data ?? []
  // Places 1 to 3 hold skill type 1, and those above 3 hold type 2.
  const kinds = team().map(({ key, value }) => [key > 3, cfg.get('Beauty').get('Beauty').get(value)?.skill_type])
  expect(kinds).toEqual([
    [false, 1],
    [false, 1],
    [false, 1],
    [true, 2],
  ])
  const before = team()
  // This would mix the two kinds, so it is refused and the team must stay as it is.
  expect(refused(visitor.ask(Ask.swapPowers, { first_pos: 1, second_pos: 4, formation_id: 1 }))).toBeDefined()
  expect(refused(visitor.ask(Ask.swapPowers, { first_pos: 1, second_pos: 5, formation_id: 1 }))).toBeDefined()
  expect(team()).toEqual(before)
  // Only one power stands above place 3, so at least one of these two places is empty, and the
  // swap still works.
  ok(visitor.ask(Ask.swapPowers, { first_pos: 4, second_pos: 5, formation_id: 1 }))
})
