/*
 * Tests treasures and beast souls by giving a visitor things through the master's commands and
 * then sending the requests of a client. Results are read partly from the messages and partly from
 * the visitor's state. Most expected numbers follow from exact supplies, so a changed amount in a
 * helper call shifts the checks after it.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { cfg } from '../config'
import { atlasOf } from '../preciousAtlas'
import { beastSoulCode, PRESET_SOUL } from '../tables/gear/beasts'
import { isRefused, type Visitor, visit } from '../testing'
import type { PartnerState } from './partnerRecords'

/**
 * Adding CHIP to a treasure's code gives the code of its chips.
 */
const [PEARL, FLUTE, CHIP] = [12400400, 12400100, 10_000_000]
const [LING_QI, DEW] = [20001003, 20110054]
/** the soul for the first hole, of the third quality */
const FANG = 38031100

/**
 * When a request brings several messages of one kind, the last one holds the final state.
 */
const bodyOf = (received: ReturnType<Visitor['ask']>, wanted: number) =>
  received.filter(({ id }) => id === wanted).at(-1)?.body

/**
 * The stage is raised before the things are given, so that they arrive at a player who has come
 * far enough to use them.
 */
function owner(...things: readonly (readonly [code: number, count: number])[]) {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmCommand, { command: 'stage 28' })
  visitor.ask(Ask.gmThings, { items: things.map(([key, value]) => ({ key, value })) })
  return visitor
}

test('a treasure is unlocked with chips, rises, and fills the atlas, whose level rises automatically', () => {
  // The chips cover the unlocking and one more star, which is why the second request for a star is
  // refused.
  const visitor = owner([PEARL + CHIP, 16 + 32], [LING_QI, 10_000])
  expect(isRefused(visitor.ask(Ask.levelPrecious, { code: PEARL, count: 1 }))).toBe(true)
  expect(bodyOf(visitor.ask(Ask.composeThing, { code: PEARL + CHIP }), Tell.preciousAtlas)).toEqual({ lv: 1, count: 4 })
  expect(visitor.state.companions[124][PEARL]).toMatchObject({ level: 0, star: 1 })
  const before = visitor.player.count(LING_QI)
  expect(isRefused(visitor.ask(Ask.levelPrecious, { code: PEARL, count: 2 }))).toBe(false)
  expect([visitor.state.companions[124][PEARL]?.level, before - visitor.player.count(LING_QI)]).toEqual([2, 720])
  expect(isRefused(visitor.ask(Ask.levelPrecious, { code: PEARL, count: 99 }))).toBe(true)
  expect(bodyOf(visitor.ask(Ask.starPrecious, { code: PEARL }), Tell.preciousAtlas)).toEqual({ lv: 1, count: 5 })
  expect(isRefused(visitor.ask(Ask.starPrecious, { code: PEARL }))).toBe(true)
  // 25 points: the second level takes six, the third nine
  visitor.ask(Ask.gmThings, { items: [11, 12, 13].map((place) => ({ key: 12400000 + place * 100, value: 1 })) })
  // Five points were there already, and the three new treasures bring the other 20. From 25, six
  // and nine are spent on levels, which leaves 10 at level three.
  expect(atlasOf(visitor.player)).toEqual({ lv: 3, count: 10 })
})

test("the player's deeds count for treasures with tasks, whose counts are set to zero each day", () => {
  const visitor = owner([12400500, 1], [FLUTE, 1], [20601001, 5])
  const tasks = (code: number) => {
    const { tasks, day_tasks } = visitor.state.companions[124][code] ?? {}
    return [tasks, day_tasks]
  }
  expect(bodyOf(visitor.ask(Ask.useThing, { code: 20601001, count: '3' }), Tell.precious)?.precious).toMatchObject({
    tasks: 3,
  })
  // The first number counts all deeds and the second those of the day. Using three things moves
  // only the treasure whose task asks for it.
  expect([tasks(12400500), tasks(FLUTE)]).toEqual([
    [3, 3],
    [0, 0],
  ])
  // A full day passes midnight once: the day's count drops to 0 and the total of 3 stays.
  visitor.wait(24 * 3600)
  expect(tasks(12400500)).toEqual([3, 0])
})

test.each([3, 4, 5, 6])(
  'a soul of quality %s is born with the random attributes that its award announces',
  (quality) => {
    const visitor = owner([beastSoulCode(quality, 1, 1), 1])
    const [soul] = Object.values(visitor.state.gear[380])
    const announced = cfg.get('MonsterSoul').get('Extra').get(quality)?.lab
    // The set counts different keys, so an attribute rolled twice would make the number too small
    // for the announced text.
    expect(`${new Set(soul?.attributes?.map(({ key }) => key)).size}条`).toBe(announced)
  },
)

test('a soul gets experience from items and other souls, and its random attributes rise with its levels', () => {
  const visitor = owner([FANG, 3], [DEW, 200])
  // Looks into the state at each call, because feeding removes the eaten souls.
  const bag = () => visitor.state.gear[380]
  const [first = 0, second = 0, third = 0] = Object.keys(bag()).map(Number)
  // Position 0 means a soul in the bag, named by its own uid. Each soul given as food has its uid
  // as both key and value.
  const eat = (items: [number, number][], souls: number[], uid = first) =>
    visitor.ask(Ask.raiseBeastSoul, {
      uid,
      pos: 0,
      items: items.map(([key, value]) => ({ key, value })),
      souls: souls.map((key) => ({ key, value: key })),
    })
  visitor.ask(Ask.lockBeastSoul, { uid: third, pos: 0 })
  // refused: no food, the soul itself, a locked one, too many items, a wrong item
  for (const received of [
    eat([], []),
    eat([], [first]),
    eat([], [third]),
    eat([[DEW, 999]], []),
    eat([[LING_QI, 1]], []),
  ]) {
    expect(isRefused(received)).toBe(true)
  }
  // A refused meal must not use up the food offered with it.
  expect(bag()[second]).toBeDefined()
  // 150 of the soul and 1100: levels 1 to 4 take 1200
  expect(isRefused(eat([[DEW, 11]], [second]))).toBe(false)
  expect(bag()[first]).toMatchObject({ level: 4, exp: 50 })
  expect([bag()[first]?.attributes?.length, bag()[second]]).toEqual([1, undefined])
  // this quality has only one attribute, which has risen once
  const value = () => Number(bag()[first]?.attributes?.[0]?.value)
  const risen = value()
  // 60 more at 100 each bring 6000, on top of the 1250 eaten so far.
  eat([[DEW, 60]], [])
  expect([bag()[first]?.level, bag()[first]?.attributes?.length]).toEqual([10, 1])
  // The factor is 1.6 after one rise and 2.2 at level 10, 0.6 more. Comparing the two values makes
  // the rolled starting value irrelevant.
  expect(value() / risen).toBeCloseTo(2.2 / 1.6)
  const last = cfg.get('MonsterSoul').get('MonsterSoulLv').getLast()
  // Enough for the whole way from level 0, and so more than the soul still needs; part of the food
  // must be left over.
  const enough = Math.ceil((last?.exp_all_3 ?? 0) / 100)
  visitor.ask(Ask.gmThings, { items: [{ key: DEW, value: enough }] })
  // The same request unlocks a locked soul. Otherwise the meal below would be refused for its
  // sake.
  visitor.ask(Ask.lockBeastSoul, { uid: third, pos: 0 })
  const before = visitor.player.count(DEW)
  eat([[DEW, enough]], [third])
  expect(bag()[first]).toMatchObject({ level: last?.id, exp: 0 })
  // the soul has eaten 7250 by then; it leaves all food that it no longer needs
  expect(before - visitor.player.count(DEW)).toBe(Math.ceil(((last?.exp_all_3 ?? 0) - 7250) / 100))
  expect(bag()[third]).toBeDefined()
  // There is still dew in the bag, so it is the last level that refuses it.
  expect(isRefused(eat([[DEW, 1]], []))).toBe(true)
})

test('a worn soul can be fed and locked; some souls have fixed attributes', () => {
  // The digits after FANG give the level: FANG + 8 arrives as a soul with the code FANG at level
  // 8.
  const visitor = owner([FANG + 8, 1], [DEW, 10], [PRESET_SOUL, 1])
  const [partner] = Object.values(visitor.state.partners) as [PartnerState]
  const souls = Object.values(visitor.state.gear[380])
  const [rolled, preset] = [souls.find(({ code }) => code === FANG), souls.find(({ code }) => code !== FANG)]
  expect(rolled).toMatchObject({ level: 8, attributes: [{}] })
  expect(preset).toMatchObject({ code: 38061100, level: 0, attributes: [{ value: '250' }, { value: '25' }, {}, {}] })
  visitor.ask(Ask.wearBeastSoul, { code: partner.code, cid: rolled?.uid ?? 0, pos: 1 })
  // A worn soul is found through its partner, and requests name it by the partner's code and the
  // position instead of a uid.
  const worn = () => partner.monster_souls?.[0]?.monster_soul
  visitor.ask(Ask.lockBeastSoul, { uid: partner.code, pos: 1 })
  const received = visitor.ask(Ask.raiseBeastSoul, {
    uid: partner.code,
    pos: 1,
    items: [{ key: DEW, value: 10 }],
    souls: [],
  })
  // The lock protects a soul from being eaten, not from being fed: ten dew add 1000 and the level
  // stays 8.
  expect([isRefused(received), worn()?.is_lock, worn()?.level, worn()?.exp]).toEqual([false, 1, 8, 1000])
  // Nothing is worn at position 2.
  expect(isRefused(visitor.ask(Ask.lockBeastSoul, { uid: partner.code, pos: 2 }))).toBe(true)
})
