/*
 * Runs the requests for souls, flames, stones and inner cores against a test world, and compares
 * the gear in the player's state before and after. Each test builds its player with owner and gets
 * materials through game master commands, then sends requests that must be refused next to those
 * that must succeed. Two tests only read the config and the stage gifts, to check that the tables
 * fit together. Ids are read from the state after the gifts, so the order of the gifts decides
 * which piece a variable names.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { WASH_DEW } from '../../src/app/items/things'
import { cfg } from '../config'
import { gearOpenings } from '../tables/equipment/openings'
import { givenAt } from '../tables/explore/stages'
import { flameCode } from '../tables/souls/kinds'
import { visit } from '../testing'
import type { Gear } from './gear'

type Soul = Gear<350>
const [GREEN, BLUE, ORANGE, RED, BEST] = [35000100, 35000200, 35000400, 35000500, 35000600]
const give = (code: number, value = 1) => ({ items: [{ key: code, value }] })

/**
 * A test can pass its own random function to make draws predictable. The getters read the state
 * anew at each call, so a list taken earlier doesn't show later gains or losses.
 */
function owner(random?: () => number) {
  const visitor = visit({ gm: true, ...(random && { random }) })
  visitor.ask(Ask.gmCommand, { command: 'stage 30' })
  const souls = () => Object.values(visitor.state.gear[350]) as Soul[]
  const flames = () => Object.values(visitor.state.gear[351])
  // The first partner in the state serves for all tests that wear something.
  const partner = () => visitor.state.partners[Number(Object.keys(visitor.state.partners)[0])] as { code: number }
  // A tip among the answers counts as a refusal.
  const isRefused = (...request: Parameters<typeof visitor.ask>) =>
    visitor.ask(...request).some(({ id }) => id === Tell.tip)
  return { visitor, souls, flames, partner, isRefused }
}
/**
 * Builds the cost list of a request: keys count from 1 and values are soul ids, so two souls
 * become keys 1 and 2.
 */
const costs = (list: readonly Soul[]) => list.map(({ soul_id = 0 }, at) => ({ key: at + 1, value: soul_id }))

test('souls of a kind make one of the next kind, which keeps the id of the first and gets new skills', () => {
  const { visitor, souls, flames, isRefused } = owner()
  visitor.ask(Ask.gmThings, give(GREEN, 4))
  visitor.ask(Ask.gmThings, give(BLUE))
  // After the gifts the others are three green souls and, at the end, the blue one.
  const [main, ...others] = souls() as [Soul, ...Soul[]]
  expect(main.skills).toHaveLength(1)
  const uid = main.soul_id ?? 0
  // refused: too few, another kind, the soul itself
  expect(isRefused(Ask.forgeSoul, { uid, cost_list: costs(others.slice(0, 1)) })).toBe(true)
  // The slice leaves one green and the blue soul: the right number, but mixed kinds.
  expect(isRefused(Ask.forgeSoul, { uid, cost_list: costs(others.slice(2)) })).toBe(true)
  expect(isRefused(Ask.forgeSoul, { uid, cost_list: costs([main, others[0] as Soul]) })).toBe(true)
  // The three refusals must not have used up any soul.
  expect(souls()).toHaveLength(5)
  expect(isRefused(Ask.forgeSoul, { uid, cost_list: costs(others.slice(0, 2)) })).toBe(false)
  // The main soul and two others made one blue soul, so of the four green ones a single one is
  // left, beside the blue soul that was given.
  expect(souls().map(({ code }) => code)).toEqual([BLUE, GREEN, BLUE])
  expect(souls().find(({ soul_id }) => soul_id === uid)?.code).toBe(BLUE)
  expect(flames()).toEqual([])
})

test('the last kind gets stars and keeps its skills; flames of used souls return', () => {
  const { visitor, souls, flames, partner, isRefused } = owner()
  visitor.ask(Ask.gmThings, give(BEST, 3))
  visitor.ask(Ask.gmThings, give(35100700))
  const [main, fuel, last] = souls() as [Soul, Soul, Soul]
  const { code } = partner()
  // The flame goes to the soul that will be used up, to show that it isn't lost with it.
  visitor.ask(Ask.wearFlame, { uid: flames()[0]?.uid, soul_id: fuel.soul_id })
  visitor.ask(Ask.wearSoul, { code, cid: main.soul_id, pos: 1 })
  expect(flames()).toEqual([])
  // A worn soul is named by the partner's code and an index instead of its own id. For this kind
  // one further soul is enough.
  expect(isRefused(Ask.forgeSoul, { uid: code, index: 1, cost_list: costs([fuel]) })).toBe(false)
  // The flame of the used soul is back in the bag.
  expect(flames()).toHaveLength(1)
  const worn = visitor.state.partners[code]?.souls?.[0]?.soul
  expect([worn?.star, worn?.skills]).toEqual([1, main.skills])
  // a soul with a star can't be used up
  visitor.ask(Ask.takeOffSoul, { code, pos: 1 })
  expect(isRefused(Ask.forgeSoul, { uid: last.soul_id, cost_list: costs([main]) })).toBe(true)
})

test('the request for all forges the ticked kinds from the lowest on', () => {
  const { visitor, souls, isRefused } = owner()
  visitor.ask(Ask.gmThings, give(GREEN, 10))
  // Refused because no kinds have been ticked yet.
  expect(isRefused(Ask.forgeSouls, {})).toBe(true)
  expect(isRefused(Ask.saveSoulKinds, { list: [ORANGE] })).toBe(true)
  // The answer repeats the kinds in the order in which they were sent, although forging starts
  // with the lowest.
  expect(visitor.ask(Ask.saveSoulKinds, { list: [BLUE, GREEN] }).find(({ id }) => id === Tell.soulKinds)?.body).toEqual(
    {
      list: [BLUE, GREEN],
    },
  )
  const told = visitor.ask(Ask.forgeSouls, {})
  // Nine of the ten green souls make three blue ones, and those make one of the next kind; one
  // green soul is left over.
  expect(souls().map(({ code }) => code)).toEqual([GREEN, 35000300])
  // Only the final soul is announced; the blue ones in between were used up on the way.
  expect(told.find(({ id }) => id === Tell.award)?.body.data).toEqual([{ key: 35000300, value: '1' }])
})

test('washed skills must be accepted, and every tenth wash grants a wish', () => {
  const { visitor, souls, isRefused } = owner()
  visitor.ask(Ask.gmThings, give(RED))
  visitor.ask(Ask.gmThings, give(20001003, 100_000))
  // Eleven are given for ten washes, so that the count at the end shows whether a refused wash
  // costs anything.
  visitor.ask(Ask.gmThings, give(WASH_DEW, 11))
  const [{ soul_id: uid, skills }] = souls() as [Soul]
  // There is nothing to accept before the first wash.
  expect(isRefused(Ask.keepWashedSoul, { uid })).toBe(true)
  for (let washes = 0; washes < 9; washes++) {
    expect(isRefused(Ask.washSoul, { uid, wish: 0 })).toBe(false)
  }
  // Nine washes leave the present skills alone, as none of the results was accepted.
  expect(souls()[0]?.skills).toEqual(skills)
  const own = cfg
    .get('Equip')
    .get('SoulSkillspool')
    .values.filter(({ id }) => String(id).charAt(3) === '4')
  const wish = own.filter(({ type }) => type !== 4)[3]?.id ?? 0
  const flame = own.find(({ type }) => type === 4)?.id
  // The tenth wash has to name a wish, and a skill of type 4 isn't accepted as one.
  expect(isRefused(Ask.washSoul, { uid, wish: 0 })).toBe(true)
  expect(isRefused(Ask.washSoul, { uid, wish: flame })).toBe(true)
  expect(visitor.ask(Ask.washSoul, { uid, wish }).find(({ id }) => id === Tell.soulWashes)?.body.list).toEqual([
    { key: RED, value: 10 },
  ])
  // The wish was used by the tenth wash, so the eleventh can't name one again.
  expect(isRefused(Ask.washSoul, { uid, wish })).toBe(true)
  // Ten washes took ten; the refused ones took none.
  expect(visitor.player.count(WASH_DEW)).toBe(1)
  visitor.ask(Ask.keepWashedSoul, { uid })
  expect(souls()[0]?.skills?.map(({ key }) => key)).toContain(wish)
  // Accepting moves the washed skills over and empties the waiting list.
  expect(souls()[0]?.skills_wash).toEqual([])
})

test('an item turns into a soul with the skills that the player chose', () => {
  const { visitor, souls, isRefused } = owner()
  const own = cfg
    .get('Equip')
    .get('SoulSkillspool')
    .values.filter(({ id }) => String(id).charAt(3) === '5')
  // Turns the first two skills of the pool into pairs of position and skill id, with positions
  // from 0.
  const chosen = own.slice(0, 2).map(({ id }, key) => ({ key, value: id }))
  // Refused while the player lacks the item that is given next.
  expect(isRefused(Ask.defineSoul, { code: BEST, skills: chosen })).toBe(true)
  visitor.ask(Ask.gmThings, give(20201012))
  // One skill is too few for this soul, and the refusal leaves the item in place for the next
  // request.
  expect(isRefused(Ask.defineSoul, { code: BEST, skills: chosen.slice(1) })).toBe(true)
  expect(isRefused(Ask.defineSoul, { code: BEST, skills: chosen })).toBe(false)
  expect(souls().map((soul) => soul.skills?.map(({ key }) => key))).toEqual([chosen.map(({ value }) => value)])
  expect(visitor.player.count(20201012)).toBe(0)
})

test('the skills of a soul count together with those of all other gear', () => {
  const equip = cfg.get('Equip')
  const essences = [...equip.get('EquipEssence').values, ...equip.get('EquipRelicEssence').values]
  const teachers = [
    equip.get('EquipTreasure').values.flatMap(({ skill_id = [] }) => skill_id),
    equip.get('EquipRelic').values.flatMap(({ skill_id = [] }) => skill_id),
    essences.flatMap(({ skill_id_1, skill_id_2, skill_id_3 }) =>
      [skill_id_1, skill_id_2, skill_id_3].flatMap((skills) => skills ?? []),
    ),
  ]
  // Collects each skill that treasures, relics and essences teach. A soul skill with the same id
  // would clash with one of them.
  const taught = new Set(teachers.flat())
  expect(equip.get('SoulSkillspool').values.filter(({ id }) => taught.has(id))).toEqual([])
})

test('the stage that opens flames gives one, and a soul that takes it', () => {
  const { flame_limit } = cfg.get('Equip').get('Config')
  const { stage = 0 } = gearOpenings.find(({ view }) => view === 'SoulFlamePlane') ?? {}
  const codes = givenAt(stage).map(([code]) => code)
  // Codes that aren't souls have no row here and count as quality 0, so only a soul that reaches
  // the limit for flames is found.
  const soulFor = codes.find(
    (code) => (cfg.get('Equip').get('EquipSoul').get(code)?.get(0)?.quality ?? 0) >= flame_limit,
  )
  expect([soulFor !== undefined, codes.includes(flameCode(0))]).toEqual([true, true])
})

test('a flame can move to another soul, and a recast flame must be accepted', () => {
  const { visitor, souls, flames, isRefused } = owner()
  visitor.ask(Ask.gmThings, give(RED, 2))
  visitor.ask(Ask.gmThings, give(GREEN))
  visitor.ask(Ask.gmThings, give(35100500, 2))
  visitor.ask(Ask.gmThings, give(20110052))
  const [one, other, low] = souls() as [Soul, Soul, Soul]
  const [first, second] = flames().map(({ uid }) => uid)
  // Lists the id of the flame on each soul, with undefined for a soul without one.
  const burning = () => souls().map(({ soul_fire }) => soul_fire?.uid)
  // The green soul is below the quality that flames need.
  expect(isRefused(Ask.wearFlame, { uid: first, soul_id: low.soul_id })).toBe(true)
  visitor.ask(Ask.wearFlame, { uid: first, soul_id: one.soul_id })
  visitor.ask(Ask.wearFlame, { uid: second, soul_id: other.soul_id })
  visitor.ask(Ask.wearFlame, { uid: first, soul_id: other.soul_id })
  // The first flame left its old soul and pushed the second one back into the bag, so no flame
  // exists twice and none is lost.
  expect([burning(), flames().map(({ uid }) => uid)]).toEqual([[undefined, first, undefined], [second]])
  expect(isRefused(Ask.keepRecastFlame, { uid: first })).toBe(true)
  visitor.ask(Ask.recastFlame, { uid: first })
  // A recast only fills new_code; the present code stays until the player accepts.
  const { new_code, code } = souls()[1]?.soul_fire ?? {}
  expect([
    code,
    cfg
      .get('Equip')
      .get('EquipFlame')
      .get(new_code ?? 0)?.quality,
  ]).toEqual([35100500, 5])
  // The single 20110052 was spent on the first recast.
  expect(isRefused(Ask.recastFlame, { uid: first })).toBe(true)
  visitor.ask(Ask.keepRecastFlame, { uid: first })
  // Accepting makes the waiting code the present one and sets new_code back to 0.
  expect(souls()[1]?.soul_fire).toMatchObject({ code: new_code, new_code: 0 })
  visitor.ask(Ask.takeOffFlame, { soul_id: other.soul_id })
  expect(flames()).toHaveLength(2)
})

test('a recast flame differs from the present one and from the one that waits', () => {
  // A random value that stays 0 picks the same candidate each time, so different results can come
  // only from leaving out the present and the waiting flame.
  const { visitor, flames, isRefused } = owner(() => 0)
  visitor.ask(Ask.gmThings, give(35100500))
  visitor.ask(Ask.gmThings, give(35100900))
  visitor.ask(Ask.gmThings, give(20110052, 9))
  const [two, four] = flames().map(({ uid }) => uid)
  const waiting = (uid: number | undefined) => flames().find((flame) => flame.uid === uid)?.new_code
  visitor.ask(Ask.recastFlame, { uid: four })
  const first = waiting(four)
  visitor.ask(Ask.recastFlame, { uid: four })
  expect([first === waiting(four), waiting(four) === 35100900]).toEqual([false, false])
  // some qualities have two flames
  visitor.ask(Ask.recastFlame, { uid: two })
  // With the present flame and the waiting one left out, a pair has no candidate. Nine were given
  // and three recasts succeeded, so 6 remain and the refusal cost nothing.
  expect([isRefused(Ask.recastFlame, { uid: two }), visitor.player.count(20110052)]).toEqual([true, 6])
  // Accepting frees the earlier flame of the pair, so it can be drawn again.
  visitor.ask(Ask.keepRecastFlame, { uid: two })
  expect(isRefused(Ask.recastFlame, { uid: two })).toBe(false)
})

test('a stone needs copies for the next level, in a slot and in the bag', () => {
  const { visitor, partner, isRefused } = owner()
  visitor.ask(Ask.gmThings, give(34000101, 4))
  visitor.ask(Ask.gmThings, give(34000201))
  const stones = () => Object.values(visitor.state.gear[340])
  // The first four ids belong to equal stones, the last to a different one.
  const ids = stones().map(({ plaid_id = 0 }) => plaid_id)
  const { code } = partner()
  const cost = (uid = 0) => [{ key: 1, value: uid }]
  visitor.ask(Ask.wearPlaid, { code, cid: ids[0], pos: 1 })
  // A stone of another code can't serve as the copy.
  expect(isRefused(Ask.forgeWornPlaid, { code, pos: 1, cost_list: cost(ids[4]) })).toBe(true)
  visitor.ask(Ask.forgeWornPlaid, { code, pos: 1, cost_list: cost(ids[1]) })
  expect(visitor.state.partners[code]?.plaid?.[0]?.plaid?.level).toBe(2)
  // A stone can't be its own copy.
  expect(isRefused(Ask.raisePlaid, { uid: ids[2], cost_list: cost(ids[2]) })).toBe(true)
  visitor.ask(Ask.raisePlaid, { uid: ids[2], cost_list: cost(ids[3]) })
  // Of the five stones, one is worn and two were used up. The raised one and the different one
  // remain in the bag.
  expect(stones().map(({ level }) => level)).toEqual([2, 1])
})

test('an inner core is unlocked once, and its attributes change with every level of its first kind', () => {
  let rolls = 0
  // The values go round through 0/7 to 6/7, so draws vary but come out the same in each run.
  const { visitor, partner, isRefused } = owner(() => (rolls++ % 7) / 7)
  const { code: uid } = partner()
  const core = () => visitor.state.partners[uid]?.life_case
  expect(isRefused(Ask.raiseLifeCase, { uid })).toBe(true)
  visitor.ask(Ask.unlockLifeCase, { uid })
  expect(isRefused(Ask.unlockLifeCase, { uid })).toBe(true)
  expect(core()).toMatchObject({ code: 33000100, level: 0 })
  // Unlocked, but the materials are still missing.
  expect(isRefused(Ask.raiseLifeCase, { uid })).toBe(true)
  visitor.ask(Ask.gmThings, give(20001003, 100_000))
  visitor.ask(Ask.gmThings, give(20110053, 50))
  // Raises the core the given number of times and keeps its attribute after each step.
  const steps = (count: number) =>
    Array.from({ length: count }, () => {
      visitor.ask(Ask.raiseLifeCase, { uid })
      return core()?.attribute
    })
  expect(new Set(steps(10)).size).toBeGreaterThan(3)
  // Ten levels complete the first kind: the code moves on and the level begins again at 0.
  expect(core()).toMatchObject({ code: 33000200, level: 0, islock: 1 })
  // In the second kind the attribute stays the same through all five raises.
  expect(new Set(steps(5)).size).toBe(1)
  // Writes the end state directly instead of raising the core through all kinds; from there a
  // further raise is refused.
  Object.assign(core() ?? {}, { code: 33000500, level: 9 })
  expect(isRefused(Ask.raiseLifeCase, { uid })).toBe(true)
})
