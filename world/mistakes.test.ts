/*
 * Feeds small made-up tables to `mistakesOf` and checks both sides: sound rows stay silent, and a
 * single broken cell gives a single message with its place and reason. The sound rows matter as
 * much as the broken one, because a column's usual shape is learnt from them. The last test builds
 * its own sparse table to check how rows are sampled.
 */
import { expect, test } from 'vitest'
import { tableInput } from '../src/app/cfg/tableInput'
import { LING_QI } from '../src/app/items/things'
import { mistakesOf } from './mistakes'

/**
 * `NOBODY` never gets a row in `Prop`, so wherever it stands for a thing it must be reported.
 */
const [JADE, BOX, NOBODY] = [20001002, 20601001, 20609999]
/**
 * These rows set the usual shape of each column. The third has amounts as long as codes, which
 * must not be taken for unknown things.
 */
const goods = [
  { item: BOX, number: 1, cost: [JADE, 100] },
  { item: JADE, number: 5, cost: [JADE, 0] },
  { item: LING_QI, number: 20_345_678, cost: [LING_QI, 12_345_678] },
]
const packs = [
  { id: 1, money: 6, props: [[BOX, 1]] },
  { id: 2, currency: [JADE, 30], props: [[BOX, 1], [JADE, 300]] }, // biome-ignore format: one row a line
]
/**
 * Each field overrides cells of one row: `good` changes a copy of the first good, which comes
 * fourth and so gets cid 9001 + 3 and the place "row 9.9004"; `pack` changes pack 3, and `event`
 * the only row of its table. `things` adds rows to `Prop` instead.
 */
interface Rows {
  readonly good?: object
  readonly pack?: object
  readonly event?: object
  readonly things?: readonly { readonly id: number }[]
}
/** the mistakes that are found in a shop and some packs with these rows */
const told = ({ good = {}, pack = {}, event = {}, things = [] }: Rows) =>
  mistakesOf(
    tableInput({
      Prop: { Prop: [...[JADE, LING_QI, BOX].map((id) => ({ id, name: `thing ${id}` })), ...things] },
      Shop: { Goods: [...goods, { ...goods[0], ...good }].map((row, at) => ({ id: 9, cid: 9001 + at, ...row })) },
      Charge: { ChargeConfig: [...packs, { ...packs[1], id: 3, ...pack }] },
      // measures may look like codes
      Fight: {
        FightConfig: [20_123_456, 20_234_567].map((power, at) => ({ id: at + 1, power, attribute: { 1001: power } })),
      },
      100901: { Config: { prop: BOX, limit: 20_000_000, ...event } },
    }),
  )

test('sound tables, with big numbers, free goods and things without a price', () => {
  expect(told({})).toEqual([])
  // Empty cells are skipped before any comparison, so a missing price or an empty list isn't a
  // mistake.
  expect(told({ good: { cost: undefined }, pack: { props: [] } })).toEqual([])
  // The column name `currency` marks a price, where 0 is allowed; the same 0 in `props` is a fault
  // below.
  expect(told({ pack: { currency: [JADE, 0] } })).toEqual([])
})

// The last entry of a case tells which check must answer: "codes" and "brackets" occur only in the
// comparison with other rows, "whole" only in the rule for prices. The events have one row and
// nothing to compare with, so there an unknown code alone shows that the column holds things.
test.each([
  ['an unknown thing for sale', { good: { item: NOBODY } }, 'Shop/Goods, row 9.9004, column "item"', `${NOBODY}`],
  ['a digit is missing', { good: { item: 2060100 } }, 'Shop/Goods, row 9.9004, column "item"', 'codes'],
  ['takes a box away', { good: { number: -1 } }, 'Shop/Goods, row 9.9004, column "number"', 'begins with 1'],
  ['sells nothing', { good: { number: 0 } }, 'Shop/Goods, row 9.9004, column "number"', 'begins with 1'],
  ['pays the buyer', { good: { cost: [JADE, -100] } }, 'Shop/Goods, row 9.9004, column "cost"', 'price'],
  ['half a coin', { good: { cost: [JADE, 2.5] } }, 'Shop/Goods, row 9.9004, column "cost"', 'whole'],
  ['an unknown coin', { good: { cost: [NOBODY, 1] } }, 'Shop/Goods, row 9.9004, column "cost"', `${NOBODY}`],
  ['a price without brackets', { good: { cost: JADE } }, 'Shop/Goods, row 9.9004, column "cost"', 'brackets'],
  ['a price the wrong way round', { good: { cost: [100, JADE] } }, 'Shop/Goods, row 9.9004, column "cost"', 'brackets'],
  ['an unknown thing among others', { pack: { props: [[BOX, 1], [NOBODY, 2]] } }, 'Charge/ChargeConfig, row 3, column "props"', `${NOBODY}`], // biome-ignore format: a table
  ['none of a thing', { pack: { props: [[BOX, 0]] } }, 'Charge/ChargeConfig, row 3, column "props"', 'begins with 1'],
  [
    'a pack for half a coin',
    { pack: { currency: [JADE, 2.5] } },
    'Charge/ChargeConfig, row 3, column "currency"',
    'whole',
  ],
  ['money for the buyer', { pack: { money: -12 } }, 'Charge/ChargeConfig, row 3, column "money"', 'below 0'],
  [
    'a name made of an undefined value',
    { good: { name: `${[][0]}·第61层` } },
    'Shop/Goods, row 9.9004, column "name"',
    'lacks a name',
  ],
  ['a thing without a name', { things: [{ id: 20601002 }] }, 'Prop/Prop, row 20601002, column "name"', 'name'],
  ['an event of its own', { event: { prop: NOBODY } }, '100901/Config, column "prop"', `${NOBODY}`],
  ['its only price', { event: { pay: [NOBODY, 1] } }, '100901/Config, column "pay"', `${NOBODY}`],
])('%s: the message names table, row and column, and the mistake', (_, rows, place, what) => {
  const mistakes = told(rows)
  // Exactly one message: the sound rows must not be blamed for differing from the broken one.
  expect(mistakes).toHaveLength(1)
  expect(mistakes[0]).toContain(place)
  expect(mistakes[0]).toContain(what)
})

test('a prize that only the last battle of each floor has is compared with the others, too', () => {
  // Only ids 10, 20 and so on to 100 have an award, and the last of these is unknown. Of the 10
  // filled cells every second is sampled, since 10 / 9 rounds up to 2, which gives five with
  // `JADE`. Sampling all 100 rows in steps of 12 would meet no award at all.
  const floors = Array.from({ length: 100 }, (_, at) => ({
    id: at + 1,
    ...(at % 10 === 9 && { award: [[at < 90 ? JADE : NOBODY, 5]] }),
  }))
  const mistakes = mistakesOf(tableInput({ Prop: { Prop: [{ id: JADE, name: 'jade' }] }, Tower: { Floor: floors } }))
  // Row 100 isn't in the sample itself, yet it is reported, because every filled cell is compared
  // with the usual shape.
  expect(mistakes).toEqual([expect.stringContaining('Tower/Floor, row 100, column "award"')])
})
