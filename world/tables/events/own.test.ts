import { expect, test } from 'vitest'
import { plans } from '../../eventKinds'
import { allTables, eventTables } from '../index'
import { eventsWithOwn, ownOf } from './own'

/** events whose own prize is a look, a partner, vouchers or a box that no other event has */
const WITH_ANOTHER_PRIZE = [
  101201, 101801, 102801, 102802, 103601, 104101, 302701, 602701, 702201, 1005601, 1102701, 1104501, 1205701, 1205801,
  1601301, 2503201, 2503301, 2503701, 2504901, 5305301,
]
/** events that lead to others or announce them, and the weekly card, which always runs */
const BESIDE_OTHERS = [102401, 104401, 200601, 1104301, 1104601, 2503401]

test('each event has a prize that no other event has, and gives it', () => {
  const known = [...eventsWithOwn, ...WITH_ANOTHER_PRIZE, ...BESIDE_OTHERS]
  expect(plans.filter(({ id, isOver }) => !isOver && !known.includes(id)).map(({ id }) => id)).toEqual([])
  const sold = JSON.stringify(allTables.filter(({ subTable }) => ['ChargeConfig', 'Goods'].includes(subTable)))
  const isGiven = (event: number, [code, count]: readonly [number, number]): boolean =>
    JSON.stringify(eventTables.filter(({ table }) => table === `${event}`)).includes(`${code}`) ||
    sold.includes(`[${code},${count}]`) ||
    sold.includes(`"item":${code},"number":${count}`)
  const own = eventsWithOwn.map((event) => ({ event, prize: ownOf(event as Parameters<typeof ownOf>[0]) }))
  expect(new Set(own.map(({ prize: [code] }) => code)).size).toBe(own.length)
  expect(own.filter(({ event, prize }) => !isGiven(event, prize))).toEqual([])
})
