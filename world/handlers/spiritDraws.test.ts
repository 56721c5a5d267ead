/*
 * Plays the draws, the targets and the free pack through a visitor who sends requests and reads
 * the answers. The tests build on a player with both draws open and no tokens, so whether a
 * request is refused shows what is free, paid or reached.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import type { Received } from '../../proto/frames'
import { DAY } from '../../src/app/spans'
import { cfg } from '../config'
import { CALL, LOT } from '../tables/spirits'
import { dice, isRefused, visit } from '../testing'

/** a player to whom both draws are open */
function caller() {
  const visitor = visit({ gm: true, random: dice(7) })
  visitor.ask(Ask.gmCommand, { command: 'stage 12' })
  const { player } = visitor
  // Giving the negative of each count brings both tokens to zero, so a test pays only with what it
  // gives itself.
  player.give([CALL, LOT].map((code) => [code, -player.count(code)]))
  return visitor
}

test.each([
  [Ask.drawSpirit, CALL, 61, 100],
  [Ask.drawLots, LOT, 122, 10],
] as const)(
  '%i: one draw a day is free, others have a price, and only offered numbers are possible',
  (id, token, module, most) => {
    const visitor = caller()
    const { player } = visitor
    const draw = (cnt: number) => isRefused(visitor.ask(id, { cnt }))
    expect([draw(1), draw(1), draw(10)]).toEqual([false, true, true])
    player.give([[token, most + 1]])
    // With most = 10 there are 11 tokens: the four bad numbers cost nothing, ten draws take 10, a
    // single draw takes the last one, and the next is refused.
    expect([draw(0), draw(-10), draw(2), draw(1000), draw(most), draw(1), draw(1)]).toEqual([
      true,
      true,
      true,
      true,
      false,
      false,
      true,
    ])
    // The counter includes the free draw: 1 + 10 + 1 = 12 for most = 10.
    expect([player.count(token), player.get(module, 1)]).toEqual([0, most + 2])
    visitor.wait(DAY)
    expect([draw(1), draw(1)]).toEqual([false, true])
    // A new player's free draw is still unused, so this refusal comes from the draw not being
    // open.
    expect(isRefused(visit().ask(id, { cnt: 1 }))).toBe(true)
  },
)

test('prizes come with the chances that the client shows', () => {
  const visitor = caller()
  const { values } = cfg.get('HatchXian').get('Pool')
  expect(values.reduce((sum, { show_prob }) => sum + show_prob, 0)).toBeCloseTo(1, 9)
  const rounds = 200
  visitor.player.give([[CALL, 100 * rounds]])
  const drawn = new Map<number, number>()
  for (let round = 0; round < rounds; round++) {
    const award = visitor.ask(Ask.drawSpirit, { cnt: 100 }).find((one) => one.id === Tell.award)
    for (const { key, value } of award?.body.data ?? []) {
      // One draw can yield several pieces of a prize; dividing by number turns pieces back into
      // draws.
      const { number = 1 } = values.find(({ drop }) => drop === key) ?? {}
      drawn.set(key, (drawn.get(key) ?? 0) + Number(value) / number)
    }
  }
  const all = 100 * rounds
  for (const { drop, show_prob } of values) {
    // Standard deviation of a prize's share: for a chance of 0.1 in 20000 draws about 0.0021, so a
    // difference below about 0.0085 passes.
    const spread = Math.sqrt((show_prob * (1 - show_prob)) / all)
    expect(Math.abs((drawn.get(drop) ?? 0) / all - show_prob)).toBeLessThan(4 * spread)
  }
})

test('a target is paid once, and only after it was reached', () => {
  const visitor = caller()
  visitor.player.give([[CALL, 10]])
  const claim = (id: number) => isRefused(visitor.ask(Ask.claimSpiritTarget, { id }))
  expect(claim(1)).toBe(true)
  visitor.ask(Ask.drawSpirit, { cnt: 10 })
  expect([claim(1), claim(1), claim(2), claim(99)]).toEqual([false, true, true, true])
})

test('the free pack can be taken again on the next day, and the client hears of it', () => {
  const visitor = caller()
  const [{ id = 0 } = {}] = cfg.get('HatchXian').get('Shop').values
  const buy = () => visitor.ask(Ask.buyForThings, { recharge_id: id, type: 1, amount: 1 })
  // Takes the last shop message, as an earlier one may hold an older count.
  const bought = (told: readonly Received[]) =>
    told
      .filter((one) => one.id === Tell.spiritShop)
      .at(-1)
      ?.body.goods.find(({ key }: { key: number }) => key === id)?.value
  expect([bought(buy()), isRefused(buy()), bought(visitor.wait(DAY)), isRefused(buy())]).toEqual([1, true, 0, false])
})
