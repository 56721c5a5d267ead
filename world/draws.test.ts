/*
 * Runs `drawPrizes` on small tables and checks how often rows come out, when they run out and how
 * the counter of `luck` moves. Each call of `world` makes a new one with its own `dice(7)`, so no
 * test uses up random numbers of another.
 */
import { expect, test } from 'vitest'
import type { PrizeRow } from '../src/events/draws/tables'
import { drawPrizes, leftBy } from './draws'
import { dice, visit } from './testing'

const rows: readonly PrizeRow[] = [
  { id: 1, weight: 70 },
  { id: 2, weight: 25 },
  { id: 3, weight: 5, radio: 2 },
]
const world = () => visit({ random: dice(7) }).world
const isBig = ({ radio }: PrizeRow) => radio === 2

test('prizes come out as often as their weights say', () => {
  const drawn = drawPrizes(world(), rows, 10_000).map(({ id }) => id)
  const share = (id: number) => drawn.filter((one) => one === id).length / drawn.length
  expect([1, 2, 3].map((id) => Math.abs(share(id) - (rows[id - 1]?.weight ?? 0) / 100) < 0.015)).toEqual([
    true,
    true,
    true,
  ])
})

test('prizes with a limit run out, and an empty pool gives nothing', () => {
  const few = [
    { id: 1, weight: 1, left_num: 3 },
    { id: 2, weight: 99, left_num: 2 },
  ]
  // One of prize 1 is gone already: 3 - 1 and 2 - 0 leave two of each, so ten draws stop after
  // four.
  const left = leftBy<(typeof few)[number]>(({ id }) => (id === 1 ? 1 : 0))
  expect(
    drawPrizes(world(), few, 10, { left })
      .map(({ id }) => id)
      .sort(),
  ).toEqual([1, 1, 2, 2])
})

test('the counter brings a big prize in time; a big prize that came by chance may reset it', () => {
  // a prize that never comes by chance
  const pool: readonly PrizeRow[] = [...rows.slice(0, 2), { id: 3, weight: 0, radio: 2 }]
  // From 8, the draws at index 1 and 11 are due, as they bring the counter to 10 and 20; without
  // `beginsAnew` it never goes back.
  const luck = { value: 8, most: 10, isBig }
  const drawn = drawPrizes(world(), pool, 12, { luck })
  expect([drawn.flatMap((row, at) => (isBig(row) ? at : [])), luck.value]).toEqual([[1, 11], 20])
  const anew = { value: 3, most: 10, isBig, beginsAnew: true }
  drawPrizes<PrizeRow>(world(), [{ id: 3, weight: 1, radio: 2 }], 1, { luck: anew })
  expect(anew.value).toBe(0)
})
