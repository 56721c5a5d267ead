/*
 * Tests what happens when boxes are opened, things are sold and chips are exchanged. Each test
 * sends requests as a visitor, then checks the answers and the counts of things. Stars are set
 * directly on the partner's record to switch between chips that are needed and chips that are
 * spare.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { BREAK_PILL, LING_QI } from '../../src/app/items/things'
import { cfg } from '../config'
import { hours } from '../tables/items/hours'
import { visit } from '../testing'

const ALL = 20401001
const CHOICE = 20501001
const ONE_OF = 20601001
const LANTERN = 20301001

const [CAULDRON] = hours(BREAK_PILL, 1)

const holding = (...codes: readonly number[]) => {
  const visitor = visit()
  visitor.player.give(codes.map((code) => [code, 5]))
  visitor.player.takeFrames()
  return visitor
}

const lastStar = () => cfg.get('Partner').get('PartnerStar').getLast()?.id ?? 0

test('boxes give all of their contents, a random one, or a chosen one', () => {
  const visitor = holding(ALL, CHOICE, ONE_OF)
  const { player } = visitor
  const [clock] = hours(LING_QI, 1)
  const before = player.count(clock)
  visitor.ask(Ask.useThing, { code: ALL, count: '2' })
  expect(player.count(clock)).toBe(before + 2)
  // A new player already has one of these boxes, so 1 + 5 - 2 leaves 4.
  expect(player.count(ALL)).toBe(4)
  visitor.ask(Ask.useThing, { code: CHOICE, count: '1', index: 0 })
  expect(player.count(20115002)).toBe(2 + 3)
  const award = visitor
    .ask(Ask.useThings, { use_list: [{ key: ONE_OF, value: 3 }] })
    .find(({ id }) => id === Tell.award)
  // Three draws come as one entry, since equal things are added together: 3 boxes with 6 each make
  // 18.
  expect(award?.body.data).toEqual([{ key: CAULDRON, value: '18' }])
})

test('a great number of boxes is opened one by one', () => {
  const visitor = visit()
  visitor.player.give([[ONE_OF, 1500]])
  // The same 6 for each box make 9000 out of 1500.
  const award = visitor.ask(Ask.useThing, { code: ONE_OF, count: '1500' }).find(({ id }) => id === Tell.award)
  // with fixed random numbers the contents are always the same
  expect(award?.body.data).toEqual([{ key: CAULDRON, value: '9000' }])
})

test('impossible requests are refused and cost nothing', () => {
  const visitor = holding(ALL, CHOICE, LANTERN)
  // A copy, so that the requests below can't change what the result is compared with.
  const before = visitor.player.copyState().items
  // The counts are too high, negative or not whole. The choice box lacks an index and is refused
  // only after `use` has called `pay`, so the comparison of items also shows that a refusal gives
  // back what was paid.
  const requests = [
    visitor.ask(Ask.useThing, { code: ALL, count: '99' }),
    visitor.ask(Ask.useThing, { code: ALL, count: '-1' }),
    visitor.ask(Ask.useThing, { code: ALL, count: '1.5' }),
    visitor.ask(Ask.useThing, { code: CHOICE, count: '1' }),
    visitor.ask(Ask.useThing, { code: LANTERN, count: '1' }),
    visitor.ask(Ask.sellThing, { code: ALL, count: '1' }),
    visitor.ask(Ask.composeThing, { code: ALL }),
  ]
  expect(requests.map((answer) => answer.map(({ id }) => id))).toEqual(requests.map(() => [Tell.tip]))
  expect(visitor.state.items).toEqual(before)
  visitor.ask(Ask.sellThing, { code: LANTERN, count: '5' })
  expect(visitor.player.count(LANTERN)).toBe(0)
  // Five lanterns at 300 each make 1500.
  expect(visitor.player.count(LING_QI)).toBe((before[LING_QI] ?? 0) + 1500)
})

test('chips can be traded for others only if their partner has all stars', () => {
  const CHIP = 22000100
  const player = holding(CHIP)
  const wild = cfg.get('Prop').get('Prop').get(CHIP)?.use_id?.[0] ?? 0
  // Returns true if the exchange is refused, which shows as a tip in the answer.
  const exchange = () => player.ask(Ask.useThing, { code: CHIP, count: '5' }).some(({ id }) => id === Tell.tip)
  expect([exchange(), player.player.count(CHIP)]).toEqual([true, 5])
  // Chip 22000100 belongs to partner 12000100: the handler finds the partner by subtracting a
  // fixed offset from the code of the chip.
  Object.assign(player.state.partners[12000100] as object, { star: lastStar() })
  expect([exchange(), player.player.count(wild)]).toEqual([false, 5])
})

test("chips that are traded back and forth don't count as used things", () => {
  const CHIP = 22000100
  const player = holding(CHIP)
  const { state } = player
  const partner = state.partners[12000100] as { star: number }
  const props = cfg.get('Prop').get('Prop')
  const wild = props.get(CHIP)?.use_id?.[0] ?? 0
  const choices = cfg
    .get('Prop')
    .get('Drop')
    .get(props.get(wild)?.use_id?.[0] ?? 0)?.drop_list_c
  // The position of the chip among the choices of the exchanged thing, which has to be sent to get
  // the same chip back.
  const index = choices?.indexOf(CHIP) ?? -1
  const turn = () => {
    player.ask(Ask.useThing, { code: CHIP, count: '5' })
    player.ask(Ask.useThing, { code: wild, count: '5', index })
    return player.player.count(CHIP)
  }
  partner.star = lastStar()
  // Two full turns end with the same 5 chips, and no used things are recorded.
  expect([turn(), turn(), state.deeds?.things]).toEqual([5, 5, undefined])
  // at a lower star the partner needs chips, so the trade counts
  player.ask(Ask.useThing, { code: CHIP, count: '5' })
  // The star is lowered between the two trades, as the first one needs a partner with all stars.
  // Only the second trade is counted, which gives 5.
  partner.star = 3
  player.ask(Ask.useThing, { code: wild, count: '5', index })
  expect(state.deeds?.things).toBe(5)
})
