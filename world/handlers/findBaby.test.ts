/*
 * Plays through the draws as a visitor: first the refusals and the free draw with its waiting
 * time, then paid draws up to both guarantees. The second half depends on the two free draws of
 * the first, since they already count towards the guarantee.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { bondRules, KNOT } from '../tables/findBaby/rules'
import { dice, isRefused, visit } from '../testing'

const DRAW = Ask.findBaby

test('a draw is free after its waiting time, and the counter guarantees a prize', () => {
  const visitor = visit({ gm: true, random: dice(3) })
  const { player } = visitor
  const draw = (cnt: number) => isRefused(visitor.ask(DRAW, { cnt }))
  expect(draw(1)).toBe(true)
  visitor.ask(Ask.gmCommand, { command: 'stage 20' })
  expect([draw(1), draw(1), draw(2), draw(-1)]).toEqual([false, true, true, true])
  visitor.wait(bondRules.cd_time)
  expect([draw(1), draw(1)]).toEqual([false, true])
  const [first = 0] = bondRules.first_guaranteed
  const sure = new Set(
    cfg
      .get('Treasure')
      .get('Pool_h')
      .values.flatMap(({ values }) => values.flatMap((row) => (row.prob_baodi ? row.drop : []))),
  )
  const isSure = () =>
    visitor
      .ask(DRAW, { cnt: 1 })
      .find(({ id }) => id === Tell.award)
      ?.body.data.some(({ key }: { key: number }) => sure.has(key))
  player.give([[KNOT, first + bondRules.guaranteed]])
  // Two draws were made before, so index first - 3 is draw number first: with first = 10, index 7
  // is the eighth paid draw and the tenth overall. The last index is draw first + guaranteed.
  const prizes = Array.from({ length: first - 2 + bondRules.guaranteed }, isSure)
  expect([prizes[first - 3], prizes.at(-1)]).toEqual([true, true])
  expect([player.get(ModuleId.FindBabyModel, 1), player.get(ModuleId.FindBabyModel, 3)]).toEqual([
    0,
    first + bondRules.guaranteed,
  ])
})
