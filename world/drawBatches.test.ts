// Draws of all events: the player pays only for draws that bring a prize.
import { expect, test } from 'vitest'
import { Ask, Tell } from '../proto'
import { UNEARTH } from '../src/events/draws/dig/rules'
import { CHOOSE, DRAW } from '../src/events/draws/rules'
import { PrizeClass } from '../src/events/draws/tables'
import { CANDIDATE, type TurntableRow } from '../src/events/draws/wheel/RotaryModel'
import { cfg } from './config'
import { midnightOf } from './days'
import { plans, rulesOf } from './eventKinds'
import { eventTable } from './events'
import { DrawTip, tokenOf } from './tables/events/draws/pools'
import { LAUREL } from './tables/events/fairyTree'
import { dice, tipOf, visit } from './testing'

interface Action {
  readonly action: number
  readonly key?: number
  readonly value?: string
}

const kindOf = (id: number): number => rulesOf(id)?.kind ?? 0
const [DIG, LINES] = [4, 40]
const numbers = (count: number) => Array.from({ length: count }, (_, at) => at + 1)

/** The possible wishes of an event, by its kind; an event without them needs no wish. */
const WISHES: { readonly [kind: number]: (id: number) => readonly Action[] } = {
  [DIG]: () => numbers(7).map((key) => ({ action: 1, key })),
  23: (id) =>
    eventTable(id, 'Turntable1')
      .values.filter(({ show }: TurntableRow) => show === CANDIDATE)
      .map(({ id: key }: TurntableRow) => ({ action: CHOOSE, key })),
  26: () => numbers(4).map((key) => ({ action: CHOOSE, key, value: '1' })),
  30: (id) => eventTable(id, 'Config').wish.map((_: unknown, at: number) => ({ action: CHOOSE, key: at + 1 })),
  [LINES]: (id) =>
    eventTable(id, 'Achieve1')
      .get(1)
      .values.at(-1)
      .optional.map(([key]: readonly [number]) => ({ action: 4, key })),
  42: (id) => eventTable(id, 'Config').wish.map((code: number) => ({ action: CHOOSE, value: String(code) })),
  47: (id) => eventTable(id, 'Config').wish.map((key: number) => ({ action: CHOOSE, key })),
}

const hasToken = (id: number): boolean =>
  cfg
    .get('Prop')
    .get('Prop')
    .has(tokenOf(kindOf(id)))
const draws = plans.filter(({ id }) => hasToken(id) && (id === LAUREL || (rulesOf(id)?.wins && rulesOf(id)?.act)))
const nameOf = (id: number): string =>
  cfg
    .get('ActivityTotal')
    .get('Activity')
    .get(Math.floor(id / 100_000))
    ?.get(id)?.name1 ?? ''

/** A player on a morning on which all events run, without tokens. */
function drawer(id: number) {
  const visitor = visit({ hasAllEvents: true, random: dice(id) })
  const { player, world } = visitor
  visitor.wait(midnightOf(world.today()) + 36_000 - world.now())
  const token = tokenOf(kindOf(id))
  const hold = (count: number) => player.attempt(() => player.give([[token, count - player.count(token)]]))
  hold(0)
  let classes: readonly string[] = []
  const ask = (action: Action) => visitor.ask(Ask.eventAction, { ...action, id })
  return {
    hold,
    /** Draws a number of times, and tells what that has cost and brought. */
    draw(key: number) {
      const before = player.count(token)
      const answer = ask({ action: kindOf(id) === DIG ? UNEARTH : DRAW, key })
      const award = answer.find((told) => told.id === Tell.award)?.body
      classes = award?.params ?? []
      return { refusal: tipOf(answer), paid: before - player.count(token), prizes: award?.data.length ?? 0 }
    },
    /** Whether the last prize was the wished one, and whether others came after such a prize. */
    endedWithWish: () => classes.at(-1) === String(PrizeClass.biggest),
    wentOn: () => classes.slice(0, -1).includes(String(PrizeClass.biggest)),
    /** Makes the first wish that the event accepts. */
    wish: () => (WISHES[kindOf(id)]?.(id) ?? []).some((wish) => tipOf(ask(wish)) === undefined),
  }
}

test.each(draws.map(({ id }) => [nameOf(id), id] as const))('%s takes tokens only for prizes', (_, id) => {
  const { hold, draw, wish } = drawer(id)
  const needsWish = WISHES[kindOf(id)] !== undefined
  hold(1000)
  // without a wish
  for (const size of needsWish ? [1, 10, 100] : []) {
    expect(draw(size)).toEqual({ refusal: expect.any(Number), paid: 0, prizes: 0 })
  }
  expect(wish()).toBe(needsWish)
  // with too few tokens for the batch, however soon it ends
  hold(9)
  for (let tries = 0; tries < 20; tries++) {
    expect(draw(10)).toEqual({ refusal: expect.any(Number), paid: 0, prizes: 0 })
  }
  hold(100_000)
  const drawOn = (size: number) => {
    const drawn = draw(size)
    return drawn.refusal === DrawTip.noWish && wish() ? draw(size) : drawn
  }
  const [size = 0] = [100, 10, 1].filter((one) => drawOn(one).prizes > 0)
  // until nothing is left, in events in which prizes run out
  for (let round = 0; round < 60; round++) {
    const { refusal, paid, prizes } = drawOn(size)
    expect([paid > 0, paid >= prizes]).toEqual([prizes > 0, true])
    expect(prizes > 0).toBe(refusal === undefined)
  }
})

test.each(draws.filter(({ id }) => [DIG, 26, 30].includes(kindOf(id))).map(({ id }) => [nameOf(id), id] as const))(
  '%s: a batch goes on up to the wished prize, and no further',
  (_, id) => {
    const { hold, draw, wish, endedWithWish, wentOn } = drawer(id)
    hold(5000)
    const size = kindOf(id) === 30 ? 100 : 10
    let ended = 0
    for (let round = 0; round < 60; round++) {
      const { refusal, prizes } = draw(size)
      // each found prize fills the board of a dig again; other wishes come true several times
      expect(kindOf(id) === DIG && wentOn()).toBe(false)
      if (refusal !== undefined) {
        wish()
      } else if (prizes < size) {
        expect(endedWithWish()).toBe(true)
        ended++
      }
    }
    expect(ended).toBeGreaterThan(2)
  },
)
