/*
 * Checks both sets of combat formulas on stub units whose attributes are plain numbers by id. Each
 * test builds a request with strike or cure, passes it to mult or plus with a side, and compares
 * the amount with one worked out by hand. Random draws are replaced by a queue, and the shared
 * counter draws shows how many were taken, so a formula that draws once too often or too seldom
 * fails too. The hooks reset the queue and the counter before each test and put the real sampler
 * back afterwards.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import { AttributeAdjust, attrSlot, newAttributes } from '../../battle/attributes'
import type { SkillConfigRow } from '../../battle/BattleCfg'
import { MySampler } from '../../battle/MySampler'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { SKILL_EFFECT_FLAG as FLAG } from '../effects/flags'
import { attackData, healData } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import type { AttackData, HealData } from '../records'
import type { Status } from '../Status'
import { CombatSystemInit } from './CombatSystem'
import type { CombatSystemMult } from './CombatSystemMult'
import type { CombatSystemPlus } from './CombatSystemPlus'

const STREAM = 1
const BURN = 1
/**
 * The codes mean something only through the map of sorts in unit(); a new code needs an entry
 * there.
 */
const STATUS = { burn: 7001, unknownDot: 7002, stun: 7003, boost: 7004 }

/**
 * With the battle level of 100 in unit(), the defence constants make 1000 + 10 * 100 = 2000. A
 * defence of 2000 therefore halves a hit, which most expected amounts below rely on.
 */
const table: SkillConfigRow = {
  tag_to_attribute_mingzhong: { '1': 2511, '2': 2521 },
  tag_to_attribute_kangxing: { '1': 2512, '2': 2522 },
  tag_to_attribute_zengshang: { '1': 3111, '2': 3121 },
  tag_to_attribute_jianshang: { '1': 3112, '2': 3122 },
  defence_minus_constant_1: 1000,
  defence_minus_constant_2: 10,
  block_minus: 0.5,
}
/**
 * The casts open up methods that the CombatSystem interface does not list, such as the single
 * factors and calc_defence_minus.
 */
const mult = CombatSystemInit(table, false) as CombatSystemMult
const plus = CombatSystemInit(table, true) as CombatSystemPlus

/**
 * Reports are swallowed, as these tests look only at return values.
 */
const reporter = Object.fromEntries(
  ['damage', 'damage_indirect', 'dot_damage', 'heal', 'dot_heal'].map((kind) => [`report_${kind}`, () => {}]),
)

type Numbers = { [attribute: number]: number }

/** A unit as the formulas see one: attributes, class and the level of its battle. */
function unit(current: Numbers = {}, base: Numbers = current, orienta?: number): BattleUnit {
  // Without a base of its own a unit uses its current numbers as base. Tests that pass {} as base
  // keep the two apart.
  const arrays = [current, base].map((numbers) => {
    const attributes = newAttributes()
    for (const [id, value] of Object.entries(numbers)) {
      attributes[attrSlot(Number(id))] = value
    }
    return attributes
  })
  // The sort decides which attributes resist a status. The tag bit of unknownDot stands for
  // neither tag 1 nor tag 2, the two that the table maps.
  const sorts = new Map([
    [STATUS.burn, { cfg: { sort: 103 }, tags: 1 }],
    [STATUS.unknownDot, { cfg: { sort: 103 }, tags: 1 << 4 }],
    [STATUS.stun, { cfg: { sort: 102 }, tags: 0 }],
    [STATUS.boost, { cfg: { sort: 1 }, tags: 0 }],
  ])
  return {
    current_attribute: arrays[0],
    base: (id: number) => arrays[1]?.[attrSlot(id)],
    cfg: { orienta },
    battleFieldId: STREAM,
    battle_field: { battle_level: 100 },
    reporter,
    is_friendly: () => false,
    rules: { status: (id: number) => sorts.get(id) },
  } as unknown as BattleUnit
}

/**
 * By default a hit or heal takes 1500 thousandths of attribute 1002, so 2000 of it makes a base of
 * 3000.
 */
function effect(flags: number[] = [], isNormalAttack = false): SkillEffect {
  const cfg = { power: 1500, power_supplement: 1002 }
  const owner_skill = { is_normal_attack: isNormalAttack }
  return { cfg, owner_skill, has_flag: (flag: number) => flags.includes(flag) } as unknown as SkillEffect
}

const strike = (attacker: BattleUnit, over?: Partial<AttackData>, fx = effect()): AttackData =>
  attackData(fx, attacker, [], over)
const cure = (healer: BattleUnit, over?: Partial<HealData>, fx = effect()): HealData => healData(fx, healer, [], over)
const side = (owner: BattleUnit, adjust: [number, number][] = []) => ({
  owner,
  attribute_adjust: AttributeAdjust.of(adjust),
})

/** Rolls come out as wanted: the next draws answer these numbers out of 1..1000. */
let draws = 0
/**
 * Maps a wanted roll n to (n - 1) / 999, so 1 becomes 0 and 1000 becomes 1. Once the queue is
 * empty the answer is 1000, the highest roll, at which chances below 1000 fail. The counter is
 * left alone, so calling this twice in a test adds the draws up.
 */
function rollOf(...numbers: number[]): void {
  const queue = [...numbers]
  MySampler.random = () => {
    draws++
    return ((queue.shift() ?? 1000) - 1) / 999
  }
}

/**
 * Taken before any test replaces it, so that afterEach can restore it.
 */
const { random } = MySampler
beforeEach(() => {
  draws = 0
  rollOf()
})
afterEach(() => {
  MySampler.random = random
})

describe('a direct hit', () => {
  const attacker = unit({ 1002: 2000 })
  const defender = unit({ 1003: 2000 })

  // The first roll decides the block and the second the critical hit. The base of 3000 is halved
  // by defence to 1500; a block halves that again and a critical hit multiplies it by 1.5, so both
  // together give 1125.
  it.each([
    ['plain', [1000, 1000], 1500],
    ['blocked', [1, 1000], 750],
    ['critical', [1000, 1], 2250],
    ['blocked and critical', [1, 1], 1125],
  ])('%s', (_name, rolls, damage) => {
    rollOf(...rolls)
    const blocker = unit({ 1003: 2000, 2315: 200 })
    // 200 of attribute 2315 makes a block possible, so roll 1 blocks and roll 1000 does not. The
    // critical hit needs no attribute, as its chance never falls below 50.
    expect(mult.calc_damage(strike(attacker), side(blocker)).damage).toBe(damage)
    expect(draws).toBe(2)
  })

  it('adds to the base before and to the result after everything else', () => {
    const data = strike(attacker, { base_adjust: 100, damage_additional: 7, max_damage: 1200 })
    // The base is 3000 + 100 = 3100. The cap cuts it to 1200 and the 7 comes on top of the cap,
    // giving 1207; without a cap it is 3107.
    expect(mult.calc_damage(data, side(unit())).damage).toBe(1207)
    expect(mult.calc_damage({ ...data, max_damage: Number.POSITIVE_INFINITY }, side(unit())).damage).toBe(3107)
  })

  it('draws as often as the rules say', () => {
    mult.calc_damage(strike(attacker, { skip_critical: true }), side(defender))
    // Only the block is still rolled when the critical hit is skipped.
    expect(draws).toBe(1)
    const trueHit = mult.calc_damage(strike(attacker, { damage: 0.3 }, effect([FLAG.TRUE_DAMAGE])), side(defender))
    const fixedHit = mult.calc_damage(strike(attacker, { damage: 70.5, skip_formula: true }), side(defender))
    // Neither a true nor a fixed hit draws, so the count stays at 1. Both amounts come out whole,
    // 0.3 as 1 and 70.5 as 71.
    expect([trueHit.damage, fixedHit.damage, draws]).toEqual([1, 71, 1])
  })

  it.each([
    ['the base can be the target’s', [FLAG.BASE_FACTOR_BY_TARGET], { base_factor_by_attr_id: 1003 }, 1500],
    ['defence can be ignored', [FLAG.IGNORE_DEFENCE], {}, 3000],
  ])('%s', (_name, flags, over, damage) => {
    expect(mult.calc_damage(strike(attacker, over, effect(flags)), side(defender)).damage).toBe(damage)
  })

  it('uses the factor of its kind of skill and of the two classes', () => {
    // Attribute 3031 doubles normal attacks and 3011 makes skills 1.5 times as strong. The class
    // values give 1200 / 1500 = 0.8 in both cases, hence 1600 and 1200.
    const mage = unit({ 1002: 1000, 3031: 1000, 3011: 500, 3221: 200 }, {}, 3)
    const tank = unit({ 3232: 500 }, {}, 2)
    const normal = strike(mage, { skill_factor: 1000 }, effect([], true))
    expect(mult.calc_damage(normal, side(tank)).damage).toBe(1600)
    expect(mult.calc_damage(strike(mage, { skill_factor: 1000 }), side(tank)).damage).toBe(1200)
  })
})

describe('an indirect hit', () => {
  it('is critical only where the effect allows it, and draws only then', () => {
    const attacker = unit({ 1002: 1000, 2321: 200 })
    const plain = mult.calc_damage_indirect(strike(attacker, { skill_factor: 1000 }), side(unit()))
    // 200 of attribute 2321 raises 1000 to 1200, and without the flag no roll is taken.
    expect([plain.damage, draws]).toEqual([1200, 0])
    rollOf(1)
    const fx = effect([FLAG.ENABLE_CRITICAL])
    const critical = mult.calc_damage_indirect(strike(attacker, { skill_factor: 1000 }, fx), side(unit()))
    expect([critical.damage, critical.is_critical, draws]).toEqual([1800, true, 1])
  })
})

it('a tick of a burn counts the increase and the reduction of its kind', () => {
  const status = { get_dot_tag: () => BURN } as Status
  // 5000 of attribute 3121 belongs to tag 2 and must not count for a burn. The 999s in the request
  // must leave no trace either.
  const attacker = unit({ 1002: 1000, 3101: 100, 3111: 900, 3121: 5000 })
  const data = strike(attacker, { skill_factor: 100, damage: 999, base_adjust: 999 })
  // The base is 100. Multiplying gives 2000 / 1250 = 1.6, adding gives 1 + 0.1 + 0.9 - 0.25 =
  // 1.75.
  expect(mult.calc_dot_damage(data, side(unit({ 3112: 250 })), status)).toBe(160)
  expect(plus.calc_dot_damage(data, side(unit({ 3112: 250 })), status)).toBe(175)
  expect(draws).toBe(0)
})

describe('heals', () => {
  // The additional 5 is added after the factors. Doubling by the healer and halving by the patient
  // cancel out to 1500 + 5, and a factor of 0 still leaves 1 + 5 = 6.
  it.each([
    ['as given', {}, {}, 1505],
    ['given and received factors', { 2317: 1000 }, { 2320: 500 }, 1505],
    ['nothing left of it', { 2318: 1500 }, {}, 6],
  ])('%s', (_name, healing, healed, amount) => {
    const data = cure(unit({ 1002: 1000, ...healing }), { heal_additional: 5 })
    expect(mult.calc_heal(data, side(unit(healed))).heal).toBe(amount)
    expect(draws).toBe(0)
  })

  it('a true heal and a tick leave the additional amount out', () => {
    const healer = unit({ 1002: 1000, 2317: 1000 })
    const trueHeal = mult.calc_heal_indirect(
      cure(healer, { heal_additional: 5 }, effect([FLAG.TRUE_HEAL])),
      side(unit()),
    )
    // A true heal also ignores the healer's doubling, which would make 3000. The tick below does
    // count it, but not the preset heal of 3.
    expect(trueHeal.heal).toBe(1500)
    expect(mult.calc_hot_heal(cure(healer, { heal_additional: 5, heal: 3 }), side(unit()))).toBe(3000)
  })
})

describe('a snapshot', () => {
  // The unit has 1200 now on a base of 1000. The 50 thousandths of attribute 2002 are taken from
  // the base, adding 50. With the flat 100 as well, the result is 1200 + 100 + 100 + 50 = 1450.
  it.each([
    [[[2002, 50]], 1250],
    [[[1002, 100]], 1300],
    // the flat amount counts in its own turn and once more with the bonus
    [
      [
        [1002, 100],
        [2002, 50],
      ],
      1450,
    ],
    [[[2305, 30]], 1200],
  ] as [[number, number][], number][])('%j', (adjust, attack) => {
    const one = unit({ 1002: 1200 }, { 1002: 1000 })
    const snapshot = mult.adjust_attribute(one, AttributeAdjust.of(adjust))
    expect(snapshot[attrSlot(1002)]).toBe(attack)
    // The snapshot must be a separate array, or an adjustment meant for one calculation would stay
    // on the unit.
    expect(one.current_attribute[attrSlot(1002)]).toBe(1200)
  })
})

describe('status hits take one draw each', () => {
  // The last number is the expected chance out of 1000 from a rate of 500. Hit less resistance
  // scales it: 200 - 700 leaves half, 250, and for the burn both pairs are summed to 200 - 600,
  // leaving 300.
  it.each([
    ['a boost needs no more than the rate', STATUS.boost, {}, {}, 500],
    ['control against immunity', STATUS.stun, { 2313: 200 }, { 2314: 700 }, 250],
    ['a burn against both resistances', STATUS.burn, { 2501: 100, 2511: 100 }, { 2502: 300, 2512: 300 }, 300],
    ['a tag that the maps lack never hits', STATUS.unknownDot, { 2501: 9000 }, {}, 0],
  ])('%s', (_name, code, giving, taking, chance) => {
    const hits = (roll: number): boolean => {
      rollOf(roll)
      const hit = { code, attribute_adjust: new AttributeAdjust() }
      return mult.is_status_hit(500, unit(giving), unit(taking), hit)
    }
    // Rolls exactly at the chance and one above it pin down the limit. A chance of 0 has no roll
    // of its own, so 1 is tried twice and must miss, yet still cost a draw each time.
    expect([hits(Math.max(chance, 1)), hits(chance + 1)]).toEqual([chance > 0, false])
    expect(draws).toBe(2)
  })

  // Resisted means that resistance exceeds hit: 201 against 200 is, 300 against 300 is not. The
  // general and the burn attributes are weighed together, so 2511 makes up for 2502.
  it.each([
    ['a miss without any resistance', STATUS.stun, {}, {}, false],
    ['immunity to control', STATUS.stun, { 2313: 200 }, { 2314: 201 }, true],
    ['hit makes up for resistance', STATUS.burn, { 2511: 300 }, { 2502: 300 }, false],
    ['resistance to burns', STATUS.burn, {}, { 2512: 1 }, true],
    ['nothing resists a boost', STATUS.boost, {}, { 2502: 900, 2314: 900 }, false],
  ])('is it resisted? %s', (_name, code, giving, taking, isResisted) => {
    expect(mult.resists_status(unit(giving), unit(taking), code)).toBe(isResisted)
  })

  it('listeners add to the resistance of one test', () => {
    // The extra 200 of resistance lowers the chance to 500 * 0.8 = 400, so 400 still hits and 401
    // misses.
    rollOf(400, 401)
    const hit = { code: STATUS.stun, attribute_adjust: AttributeAdjust.of([[2314, 200]]) }
    expect([1, 2].map(() => mult.is_status_hit(500, unit(), unit(), hit))).toEqual([true, false])
  })
})

describe('factors', () => {
  const of = (numbers: Numbers) => unit(numbers).current_attribute
  const defenceFactor = (set: typeof mult | typeof plus, a: Numbers, d: Numbers): number => {
    const [attacker, defender] = [unit(a), unit(d)]
    return set.calc_defence_minus({ attacker, defender, A: attacker.current_attribute, D: defender.current_attribute })
  }

  // A defence of 20000 would leave 2000 / 22000, about 0.09, but the factor stops at 0.3. Piercing
  // 1000 takes the whole defence away.
  it.each([
    [{}, { 1003: 2000 }, 0.5],
    [{}, { 1003: 20000 }, 0.3],
    [{ 2303: 1000 }, { 1003: 2000 }, 1],
  ])('defence %j against %j', (a, d, factor) => {
    expect(defenceFactor(mult, a, d)).toBe(factor)
  })

  // The factors are worked out while this table is built, before beforeEach has run, so a row here
  // must not depend on rolls.
  it.each([
    ['a negative reduction counts as none', mult.calc_damage_adjust(of({ 2311: 500 }), of({ 2312: -900 })), 1.5],
    ['but raises the difference forms', mult.calc_vip_damage_adjust(of({}), of({ 3002: -500 })), 1.5],
    [
      'the skill effect’s reduction can be ignored',
      mult.calc_skill_effect_damage_adjust(of({ 4412: 500 }), of({ 4312: 400 })),
      0.8,
    ],
    ['PvP', mult.calc_pvp_adjust(of({}), of({ 5312: 500 })), 0.5],
    ['PvP has a lower floor', mult.calc_pvp_adjust(of({}), of({ 5312: 5000 })), 0.2],
    ['critical damage', mult.calc_critical_damage_adjust(of({}), of({})), 1.5],
    ['shields', mult.calc_hudun_adjust(of({ 3021: 250 }), of({ 3024: 200 })), 1],
    ['added: critical damage', plus.calc_critical_damage_adjust(of({ 2307: 500 }), of({})), 2],
    ['added: the sum has a floor', plus.calc_final_damage_adjust(-900, 0, 0, 0, 0), 0.3],
    ['added: shields', plus.calc_hudun_adjust(of({ 3021: 250 }), of({ 3024: 200 })), 1.05],
  ])('%s', (_name, factor, expected) => {
    // Quotients and sums such as 1.05 are not exact in floating point.
    expect(factor).toBeCloseTo(expected, 12)
  })

  // The last number is the highest roll that still succeeds. A critical chance that comes out
  // lower, even negative, is lifted to 50, while the added block is 200 - 100 + 50 = 150.
  it.each([
    ['block 200 of 1000', mult, 'is_target_block', {}, { 2315: 200 }, 200],
    ['critical never below 50', mult, 'is_critical', {}, { 2306: 500 }, 50],
    ['added: block', plus, 'is_target_block', { 2316: 100 }, { 2315: 200, 4315: 50 }, 150],
    ['added: critical never below 50', plus, 'is_critical', { 2305: 30 }, {}, 50],
  ] as const)('%s', (_name, set, test, a, d, chance) => {
    rollOf(chance, chance + 1)
    expect([1, 2].map(() => set[test](of(a), of(d), STREAM))).toEqual([true, false])
  })

  it('the adding set sums up its modifiers', () => {
    // 200 - 500 + 100 = -200 gives the factor 0.8. The 9000 of attribute 5311 must change nothing,
    // since this set has no PvP factor.
    const attacker = unit({ 1002: 1000, 2311: 200, 4311: 100, 5311: 9000, 2303: 300 })
    const data = strike(attacker, { skill_factor: 1000 })
    expect(plus.calc_damage(data, side(unit({ 2312: 500 }))).damage).toBe(800)
    // Piercing 300 - 100 ignores a fifth of the defence, so 800 of 1000 counts against 2000 + 800.
    expect(defenceFactor(plus, { 2303: 300 }, { 2304: 100, 1003: 1000 })).toBeCloseTo(1 - 800 / 2800, 12)
  })
})
