/*
 * Covers the hatchery, automatic hatching and its bag, score awards, blood eggs and the waves that
 * give them. Chance is steered from outside: most visitors get one fixed random number, so a high
 * one means no partner and a low one means a partner. Tests set levels, scores and cards directly
 * in the player's state, then send requests and let time pass with wait. Absences are played by
 * closing, waiting and reconnecting, after which the bag shows what was hatched meanwhile.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { LING_QI } from '../../src/app/items/things'
import { firstCharge } from '../../src/commerce/charge/firstCharge'
import { ExploreVal } from '../../src/home/ExploreVal'
import { HatchVal } from '../../src/life/hatch/HatchVal'
import { IncubateVal } from '../../src/life/incubate/IncubateVal'
import { WelfareVal } from '../../src/welfare/WelfareVal'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { stageOf } from '../tables/explore/stages'
import { allCharms } from '../tables/items/charms'
import { dice, type Visitor, visit } from '../testing'
import { byTime } from './items'

const EGG = 20001004
const [HATCH, INCUBATE] = [ModuleId.HatchModel, ModuleId.IncubateModel]
const { Keys } = HatchVal
type Held = readonly { readonly key: number; readonly value: string }[]

/** A player with eggs and fixed random numbers. */
function keeper(luck: number, eggs = 50) {
  // Each roll gives the same number: with 0.999 an egg holds no partner, with 0.001 it does.
  const visitor = visit({ random: () => luck, gm: true })
  visitor.player.give([[EGG, eggs]])
  visitor.take()
  return visitor
}
const value = ({ player }: Visitor, key: keyof typeof Keys) => player.get(HATCH, Keys[key])
/**
 * Gives undefined if no such message came, which the tests use as the sign of a refused request.
 */
const answer = (messages: readonly { id: number; body: object }[], id: number) =>
  messages.find((one) => one.id === id)?.body as Record<string, unknown> | undefined

test('hatching costs an egg, sends the result, and gives experience; without eggs it is refused', () => {
  const visitor = keeper(0.999, 1)
  const found = answer(visitor.ask(Ask.hatch, { msg: 1 }), Tell.hatching)
  expect(found?.data).toHaveLength(1)
  expect(found?.id).toHaveLength(1)
  // One egg brings 1 experience and 5 points of score; the refused request below must add nothing.
  expect([visitor.player.count(EGG), value(visitor, 'exp'), value(visitor, 'score')]).toEqual([0, 1, 5])
  expect(answer(visitor.ask(Ask.hatch, { msg: 1 }), Tell.hatching)).toBeUndefined()
  expect(value(visitor, 'exp')).toBe(1)
})

test('a lucky egg gives a partner, or chips of one that the player owns', () => {
  const visitor = keeper(0.001)
  // better partners can't hatch yet, and their chances are not lost
  const [code = 0] = cfg.get('Hatch').get('Level').get(1)?.partner ?? []
  const isThere = () => visitor.player.state.partners[code] !== undefined
  expect(isThere()).toBe(false)
  expect(answer(visitor.ask(Ask.hatch, { msg: 1 }), Tell.hatching)?.data).toEqual([{ key: code, value: '1' }])
  expect(isThere()).toBe(true)
  const chips = visitor.player.count(code + 10_000_000)
  // The second egg finds the same partner, who is already owned. The message then lists the
  // exchange in trans, and the chips have the partner's code plus 10,000,000.
  expect(answer(visitor.ask(Ask.hatch, { msg: 1 }), Tell.hatching)?.trans).not.toEqual([])
  expect(visitor.player.count(code + 10_000_000)).toBeGreaterThan(chips)
})

test('after the first charge or a small pack of jade, eggs hatch by the better chances that the windows show', () => {
  const best = cfg
    .get('Partner')
    .get('Partner')
    .values.reduce((most, { quality = 0 }) => Math.max(most, quality), 0)
  for (const charge of [undefined, firstCharge(), 1, 2, 3]) {
    const visitor = keeper(0.001)
    // The level is set back to 1 in each case, so that only the charge can explain the better
    // partner.
    visitor.player.set(HATCH, { [Keys.level]: 1 })
    if (charge) {
      visitor.ask(Ask.gmCharge, { id: charge })
    }
    const [found] = (answer(visitor.ask(Ask.hatch, { msg: 1 }), Tell.hatching)?.data ?? []) as Held
    const { quality } =
      cfg
        .get('Partner')
        .get('Partner')
        .get(found?.key ?? 0) ?? {}
    // The charge stands on both sides only so that a failure shows which case it was.
    expect([charge, quality === best]).toEqual([charge, charge !== undefined])
  }
})

test('spirit energy from an egg grows with the income, and never falls below the first amount', () => {
  const luck: number[] = []
  // Rolls are taken from the queue first; once it is empty, each further roll is 0.5.
  const visitor = visit({ random: () => luck.shift() ?? 0.5 })
  visitor.player.give([[EGG, 2]])
  const found = [1, 400].map((level) => {
    visitor.player.set(ModuleId.ExploreModel, { [ExploreVal.Keys.gain_level]: level })
    // no partner, but the first material
    luck.splice(0, luck.length, 0.999, 0)
    const hatched = answer(visitor.ask(Ask.hatch, { msg: 1 }), Tell.hatching)?.data as Held
    return [hatched[0]?.key, Number(hatched[0]?.value)]
  })
  // 400 is the lowest amount, which applies at the first level. byTime runs after the loop, when
  // the level is already 400, so it gives the amount for the second egg only.
  expect(found).toEqual([
    [LING_QI, 400],
    [LING_QI, byTime(visitor.player, [LING_QI, 0.6])[1]],
  ])
  expect(found[1]?.[1]).toBeGreaterThan(800)
})

test("the hatchery's next level needs a stage, eggs and experience", () => {
  const visitor = keeper(0.999)
  // Returns the level whether or not the request succeeded, so a refusal shows as an unchanged
  // number.
  const rise = () => {
    visitor.ask(Ask.upgradeHatchery, { msg: 1 })
    return value(visitor, 'level')
  }
  for (let egg = 0; egg < 25; egg++) {
    visitor.ask(Ask.hatch, { msg: 1 })
  }
  // The 25 eggs give enough experience, but the stage is still missing. Once that is set, exactly
  // one rise succeeds, and the second finds its conditions unmet.
  expect(rise()).toBe(1)
  visitor.player.set(ModuleId.ExploreModel, { 1: 9 })
  expect(rise()).toBe(2)
  expect(rise()).toBe(2)
})

test('a charm from automatic hatching is active at once; during an absence it goes into the bag', () => {
  const visitor = visit({ random: dice(3) })
  const { player, state } = visitor
  player.give([[EGG, 1000]])
  player.set(HATCH, { [Keys.level]: 2 })
  const inBag = () => state.hatchBag?.found.filter(([code]) => allCharms.some(({ id }) => id === code)).length ?? 0
  visitor.ask(Ask.hatchByItself, { quick: 0, auto: 1 })
  // Steps of three seconds, so this waits for up to ten minutes and stops as soon as a charm is
  // active.
  for (let seconds = 0; seconds < 200 && !state.charms; seconds++) {
    visitor.wait(3)
  }
  expect([state.charms !== undefined, inBag()]).toEqual([true, 0])
  visitor.close()
  visitor.wait(1200)
  visitor.reconnect()
  // The first charm never entered the bag, so whatever is counted here was hatched during the
  // absence.
  expect(inBag()).toBeGreaterThan(0)
})

test('automatic hatching fills the bag while there are eggs, and they are paid when the bag is emptied', () => {
  const visitor = keeper(0.999, 3)
  visitor.ask(Ask.hatchByItself, { quick: 0, auto: 1 })
  // At level 1 automatic hatching can't be switched on; the same request works at level 2.
  expect(value(visitor, 'auto_flag')).toBe(0)
  visitor.player.set(HATCH, { [Keys.level]: 2 })
  visitor.ask(Ask.hatchByItself, { quick: 0, auto: 1 })
  for (let second = 0; second < 20; second++) {
    visitor.wait(1)
  }
  // The third egg is the last one, so hatching has switched itself off well before the 20 seconds
  // are over.
  expect([value(visitor, 'auto_times'), value(visitor, 'auto_flag')]).toEqual([3, 0])
  // Payment waits until the bag is emptied. Until then the stock still shows 3, although none of
  // these eggs is free.
  expect(visitor.player.count(EGG)).toBe(3)
  // these eggs count as used
  expect(answer(visitor.ask(Ask.hatch, { msg: 1 }), Tell.hatching)).toBeUndefined()
  // equal things are added up
  expect(answer(visitor.ask(Ask.takeHatched, { msg: 1 }), Tell.award)?.data).toHaveLength(1)
  expect([value(visitor, 'auto_times'), visitor.player.count(EGG)]).toEqual([0, 0])
  const before = JSON.stringify(visitor.player.state.items)
  // Emptying an empty bag is answered with an empty list and must neither pay nor charge anything.
  expect(answer(visitor.ask(Ask.takeHatched, { msg: 1 }), Tell.hatched)).toEqual({ data: [] })
  expect(JSON.stringify(visitor.player.state.items)).toBe(before)
})

test('automatic hatching is faster with the card, until the card ends', () => {
  const visitor = keeper(0.999, 100)
  const { state } = visitor.player
  // Counts what one span of time adds to the bag, going on from the state that the span before
  // left.
  const foundIn = (seconds: number): number => {
    const before = value(visitor, 'auto_times')
    for (let second = 0; second < seconds; second++) {
      visitor.wait(1)
    }
    return value(visitor, 'auto_times') - before
  }
  visitor.player.set(HATCH, { [Keys.level]: 5 })
  visitor.ask(Ask.hatchByItself, { quick: 0, auto: 1 })
  visitor.wait(1)
  const plain = foundIn(30)
  // The card lasts 60 seconds, just enough for the two spans of 30 that are measured with it.
  state.cards = { ...state.cards, [WelfareVal.ActId.yuecard]: visitor.player.world.now() + 60 }
  visitor.ask(Ask.hatchByItself, { quick: 1, auto: 1 })
  expect(foundIn(30)).toBeGreaterThan(1.3 * plain)
  // the second speed of the level is twice as fast
  expect(foundIn(30)).toBe(2 * plain)
  state.cards = {}
  // The visitor doesn't ask for the slower speed: the missing card alone brings it back.
  expect(foundIn(30)).toBe(plain)
  // the speed is no longer offered
  expect(value(visitor, 'speed_up')).toBe(0)
})

test("the card's speed counts until its end, also if that comes during an absence", () => {
  const hatchedIn = (seconds: number, cardFor: number): number => {
    const visitor = keeper(0.999, 100)
    visitor.player.set(HATCH, { [Keys.level]: 5 })
    visitor.state.cards[WelfareVal.ActId.yuecard] = visitor.player.world.now() + cardFor
    visitor.ask(Ask.hatchByItself, { quick: 1, auto: 1 })
    visitor.close()
    visitor.wait(seconds)
    visitor.reconnect()
    return value(visitor, 'auto_times')
  }
  // With an absence of 120 seconds, the card covers almost nothing, half or all of it. The middle
  // result must lie halfway: if plain were 40 and whole 80, it would be about 60. The tolerance of
  // 2 allows for eggs that were under way when the speed changed.
  const [plain, half, whole] = [1, 60, 200].map((cardFor) => hatchedIn(120, cardFor)) as [number, number, number]
  expect(whole).toBeGreaterThan(1.9 * plain)
  expect(Math.abs(half - (plain + whole) / 2)).toBeLessThanOrEqual(2)
})

test('eggs hatch automatically during an absence, until the bag is full', () => {
  const visitor = keeper(0.999, 1000)
  visitor.player.set(HATCH, { [Keys.level]: 2 })
  visitor.ask(Ask.hatchByItself, { quick: 0, auto: 1 })
  visitor.wait(1)
  visitor.close()
  visitor.wait(60)
  const bag = answer(visitor.reconnect(), Tell.hatched)?.data
  // 21 eggs in 61 seconds fit one every three seconds, with the first at once. The message at
  // reconnection has one entry for each egg.
  expect([value(visitor, 'auto_times'), bag]).toEqual([21, expect.objectContaining({ length: 21 })])
  visitor.close()
  // A whole day is far more than the bag needs, so its limit ends the hatching, not the time or
  // the 1000 eggs.
  visitor.wait(86_400)
  visitor.reconnect()
  expect(value(visitor, 'auto_times')).toBe(cfg.get('Hatch').get('Config').auto_max)
})

test('each score award is paid once, and the score begins again after the last one', () => {
  const visitor = keeper(0.999)
  // The second award of the list; its first element is skipped, as only the thing and its amount
  // are compared.
  const [, code = 0, count = 0] = cfg.get('Hatch').get('Config').point_reward?.[1] ?? []
  visitor.player.set(HATCH, { [Keys.score]: 150 })
  const before = visitor.player.count(code)
  visitor.ask(Ask.claimHatchScore, { msg: 1 })
  visitor.ask(Ask.claimHatchScore, { msg: 1 })
  visitor.ask(Ask.claimHatchScore, { msg: 2 })
  // Of the two equal requests only one pays. The amount goes through byTime, as the configured
  // count may stand for income over a time.
  expect(visitor.player.count(code)).toBe(before + byTime(visitor.player, [code, count])[1])
  visitor.player.set(HATCH, { [Keys.score]: 780 })
  visitor.ask(Ask.claimHatchScore, { msg: 0 })
  // After the last award 500 points are taken off and the rest is kept: 780 - 500 = 280.
  expect([value(visitor, 'score'), visitor.player.text(HATCH, Keys.score_state)]).toEqual([280, ''])
})

test('blood eggs hatch ten at once, and more with a high VIP level', () => {
  const visitor = visit()
  const egg = 20115002
  visitor.player.give([[egg, 100]])
  const hatch = (cnt: number) => {
    visitor.ask(Ask.incubate, { type: 2, cnt })
    return visitor.player.count(egg)
  }
  // Evaluated from left to right: 11, 0 and -3 are refused and leave all 100 eggs, then 10 are
  // used.
  expect([hatch(11), hatch(0), hatch(-3), hatch(10)]).toEqual([100, 100, 100, 90])
  // Two points for each of the ten eggs.
  expect(visitor.player.get(INCUBATE, IncubateVal.Keys.sorce)).toBe(20)
  visitor.ask(Ask.takeIncubated, { msg: 1 })
  visitor.ask(Ask.takeIncubated, { msg: 1 })
  // The second request finds nothing to take, so the round rises only once.
  expect(visitor.player.get(INCUBATE, IncubateVal.Keys.round)).toBe(1)
})

test('blood eggs are awards of the road from the fourth stage on, before the boss', () => {
  // Looks at the first wave only, where type 2 stands for the one with blood eggs: stages 4, 10
  // and 40 have it, 2 and 5 don't.
  const kinds = [2, 4, 5, 10, 40].map((stage) => stageOf(stage).waves.map(({ type }) => type))
  expect(kinds.map((types) => types[0] === 2)).toEqual([false, true, false, true, true])
  expect(stageOf(40).waves[0]?.reward.filter(([code]) => code >= 20115001 && code <= 20115005)).toHaveLength(2)
  // Type 1 is the boss, who stays the last wave even when a wave with eggs is put in front.
  expect(stageOf(40).waves.at(-1)?.type).toBe(1)
})
