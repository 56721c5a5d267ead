/*
 * Checks on a simulated clock when banners reach a player and how often. Waiting both moves the
 * time and returns the messages that came meanwhile, so the order and length of the waits decide
 * what a test sees.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { JADE } from '../src/app/items/things'
import { PrizeClass, type PrizeRow } from '../src/events/draws/tables'
import { awardDraws } from './draws'
import { WHEEL } from './tables/events/draws/wheel'
import { PrizeBanner } from './tables/social/banners'
import { dice, type Visitor, visit } from './testing'

const BANNERS: readonly number[] = Object.values(PrizeBanner)
const passed = (visitor: Visitor, seconds: number) =>
  visitor.wait(seconds).flatMap(({ id, body }) => (id === Tell.tip && BANNERS.includes(body.tip_id) ? [body] : []))

test('players online read who has drawn a main prize, after its animation, and see no other banner for a while', () => {
  const winner = visit()
  const { world } = winner
  const other = visit({ world, uid: 'friend' })
  const draw = (radio: number, count: number) => {
    const prizes: PrizeRow[] = [{ id: 1, radio, award: JADE, award_num: count }]
    winner.player.attempt(() => awardDraws(winner.player, WHEEL, prizes))
  }
  draw(PrizeClass.big, 5)
  expect(passed(other, 10)).toEqual([])
  draw(PrizeClass.biggest, 50)
  expect(passed(other, 1)).toEqual([])
  // Numbers arrive as text, and '2' is the fixed rank that the banner gives to a main prize.
  const params = [winner.state.name, String(JADE), '', '2', '50']
  expect(passed(other, 9)).toMatchObject([{ tip_id: PrizeBanner.usual, params }])
  expect(passed(other, 1)).toEqual([])
  // Only 11 seconds have passed since the last main prize, so this banner is dropped and not
  // delayed: even a minute later nothing comes.
  draw(PrizeClass.biggest, 60)
  expect(passed(other, 60)).toEqual([])
  other.wait(600)
  draw(PrizeClass.biggest, 70)
  expect(passed(other, 10)).toMatchObject([{ params: [winner.state.name, String(JADE), '', '2', '70'] }])
})

test('people of a server win and rise, too', () => {
  const visitor = visit({ gm: true, event: WHEEL, random: dice(3) })
  visitor.ask(Ask.gmCommand, { command: 'stage 60' })
  const MINUTES = 840
  const told = Array.from({ length: MINUTES }, () => passed(visitor, 60)).flat()
  const kinds = told.map(({ tip_id }) => tip_id)
  expect(kinds).toEqual(expect.arrayContaining([PrizeBanner.usual, PrizeBanner.risen]))
  // A quiet time of 5 minutes alone would allow about 168 banners in 840 minutes. The bound of 42
  // demands that they are much rarer.
  expect(told.length).toBeLessThan(MINUTES / 20)
})
