/*
 * Tests the battle tables in two ways: some tests read the rows and their texts directly, others
 * play seeded fights and inspect the log or the live field. The fights take their teams from side
 * and sideWith, so speed decides who acts first and the tested unit is chosen by its code. Where a
 * test filters for failures, it first checks that something was found, since an empty list would
 * pass unnoticed.
 */
import { expect, test } from 'vitest'
import { attrSlot, newAttributes } from '../../../src/battle/attributes'
import { IHurtSign } from '../../../src/battle/BattleUtils'
import { ATTRIBUTE_ID, HURT_TYPE } from '../../../src/battle/FightConst'
import { BattleEvent } from '../../../src/battle/FightEvent'
import { makeMonsterTeam } from '../../../src/battle/monsterTeam'
import { openBattle, runBattle } from '../../../src/battle/runBattle'
import { effectFaults } from '../../../src/skills/effectFaults'
import { CombatSystemInit } from '../../../src/skills/formulas/CombatSystem'
import type { CombatSystemMult } from '../../../src/skills/formulas/CombatSystemMult'
import { Effect } from '../../../src/skills/routines'
import { cfg } from '../../config'
import { battleRows } from '.'
import { type EffectDesign, LESS_DAMAGE } from './design'
import { sampleCfg } from './sampleFight'
import { wordsOfStates } from './states'
import { STATUS, statuses } from './statuses'

// Faults are gathered as texts with id, cid and name, so one failed run lists all bad rows
// together.
test('every skill effect of the tables is valid for its routine', () => {
  const faults = battleRows.Skill.SkillEffect.flatMap((row) =>
    effectFaults(row, sampleCfg).map((fault) => `${row.id}/${row.cid} ${row.name}: ${fault}`),
  )
  expect(faults).toEqual([])
})

test('every skill that units and statuses name exists', () => {
  // The supplement of a status holds skill ids only when its type is 1. A unit without a normal
  // attack is not skipped: its undefined id is looked up as 0.
  const named = [
    ...battleRows.Partner.Partner.flatMap(({ skill = [], normal_attack }) => [...skill, normal_attack]),
    ...battleRows.Skill.StatusEffect.flatMap(({ type, type_supplement = [] }) => (type === 1 ? type_supplement : [])),
  ]
  // skills whose ids begin with 7 only give attributes, and never enter a battle
  const fought = named.filter((id) => !String(id).startsWith('7'))
  expect(fought.filter((id) => !sampleCfg.row('Skill', 'SkillConfig', id ?? 0))).toEqual([])
})

/** A side of fast units that can't be killed. */
const side = (speed: number, ...codes: number[]) => sideWith({}, speed, ...codes)
/**
 * Attributes in more are spread last, so they can replace a default as well as add to it. Places
 * count from 1 in the order of the codes: with (SLOW, BYSTANDER, code) the tested unit stands in
 * place 2, which is SECOND.
 */
const sideWith = (more: { readonly [attribute: number]: number }, speed: number, ...codes: number[]) =>
  makeMonsterTeam(
    {
      id: 1,
      level: 1,
      star: 0,
      break_level: 0,
      formation: codes.map((code, at): [number, number] => [code, at + 1]),
      attribute: { 1001: 1e9, 1002: 100, 1003: 10, 1004: speed, ...more },
    },
    sampleCfg,
  )
const [QUICK, SLOW] = [200, 50]
const BYSTANDER = 12000100
const SECOND = 2

// struck is what the target hits in the round after: nobody when stunned, and exactly once the
// taunter in place 2 when taunted.
test.each([
  { what: 'stuns', status: STATUS.STUN, code: 12000500, struck: [] },
  { what: 'taunts', status: STATUS.TAUNT, code: 12000400, struck: [SECOND] },
])('a unit that acts last $what its targets for the next round', ({ status, code, struck }) => {
  const rivals = side(QUICK, ...Array<number>(5).fill(BYSTANDER))
  // Whether the status lands depends on the seed, so the finds of six fights are put together.
  const next = [1, 2, 3, 4, 5, 6].flatMap((seed) => {
    const sides = { challenge_team: side(SLOW, BYSTANDER, code), rival_team: rivals }
    const acts = runBattle({ id: 1, seed, round_max: 8, ...sides }, sampleCfg).waves.flatMap(({ bout, actData }) =>
      (actData?.datas ?? []).map((data) => ({ bout, ...data })),
    )
    // A status given in round 8 is left out, because round_max is 8 and no later round could show
    // its effect. For the others, the acts of the unit that received it are looked up in bout + 1.
    return acts
      .filter(({ bout, addStatus }) => bout < 8 && addStatus?.some(({ id }) => id === status))
      .map(({ bout, idx }) => acts.filter((act) => act.bout === bout + 1 && act.actIdx === idx).map((act) => act.idx))
  })
  expect(next.length).toBeGreaterThan(0)
  // Lists are compared as strings: [] becomes an empty string and [2] becomes "2", so a second
  // strike or another target is a mismatch.
  expect(next.filter((whom) => String(whom) !== String(struck))).toEqual([])
})

test('a swallowed unit comes back, also when a tap has killed its eater', () => {
  const sides = { challenge_team: side(QUICK, 12055200), rival_team: side(SLOW, BYSTANDER, BYSTANDER, BYSTANDER) }
  const battle = openBattle({ id: 1, seed: 1, round_max: 9, ...sides }, sampleCfg)
  const { challenge_team: own, rival_team: rivals } = battle.field
  const isHeld = () => rivals.stance.some((unit) => unit.is_in_black_room())
  do {
    battle.step()
  } while (!isHeld())
  // The tap of 1e10 is ten times the 1e9 that sideWith gives as attribute 1001, so it kills the
  // eater at once.
  battle.hit(1, 1e10)
  // The death alone doesn't free the prisoner. He must still be held here, or the round ends below
  // would prove nothing.
  expect([own.has_alive(), isHeld()]).toEqual([0, true])
  // The battle isn't stepped any more, so the ends of rounds are announced by hand; after two of
  // them he must be out.
  for (let round = 0; round < 2; round++) {
    battle.field.events.dispatchEvent(BattleEvent.ROUND_END, battle.field, round)
  }
  expect(isHeld()).toBe(false)
  battle.close()
})

test('a unit that swallows an eater frees his prisoner', () => {
  let freed = 0
  for (const seed of [1, 2, 3, 4, 5, 6]) {
    const sides = { challenge_team: side(QUICK, 12055200, BYSTANDER), rival_team: side(SLOW, 12055200, BYSTANDER) }
    const battle = openBattle({ id: 1, seed, round_max: 9, ...sides }, sampleCfg)
    const { challenge_team: own, rival_team: rivals, battle_queue } = battle.field
    const units = [...own.stance, ...rivals.stance]
    let jailers: typeof units = []
    while (!battle.step().ended) {
      // jailers still holds the eaters from before this step, so this counts those swallowed
      // during it. It must run before the list is renewed.
      freed += jailers.filter((unit) => unit.is_in_black_room()).length
      jailers = units.flatMap((unit) => battle_queue.is_in_black_room(unit) ?? [])
      // An eater who is held himself may no longer hold anybody.
      expect(jailers.filter((unit) => unit.is_in_black_room())).toEqual([])
    }
    battle.close()
  }
  expect(freed).toBeGreaterThan(0)
})

test.each([
  { what: 'burns', code: 12000100, kind: HURT_TYPE.Indirect2, more: ATTRIBUTE_ID.ZHUOSHAO_ZENGSHANG },
  { what: 'poison', code: 12000600, kind: HURT_TYPE.Indirect1, more: ATTRIBUTE_ID.ZHONGDU_ZENGSHANG },
  { what: 'bleeding', code: 12001000, kind: HURT_TYPE.Indirect3, more: ATTRIBUTE_ID.LIUXUE_ZENGSHAGN },
])('the damage of $what has its own kind of number, and rises with its own attribute', ({ code, kind, more }) => {
  // Both fights share seed 3 and differ only in the attribute, 0 against 1000, so the rise comes
  // from the attribute and not from chance.
  const hurts = [0, 1000].map((amount) => {
    const sides = { challenge_team: sideWith({ [more]: amount }, QUICK, code), rival_team: side(SLOW, 12000500) }
    return runBattle({ id: 1, seed: 3, round_max: 8, ...sides }, sampleCfg)
      .waves.flatMap(({ endRoundPassiveSkills = [] }) => endRoundPassiveSkills.flatMap(({ hurt = [] }) => hurt))
      .filter(({ hurtSign }) => hurtSign === IHurtSign.Damage2)
  })
  // Comparing whole sets also fails when no damage was logged, as an empty set differs from one
  // with a single kind.
  expect(new Set(hurts.flat().map(({ hurt_type }) => String(hurt_type)))).toEqual(new Set([kind]))
  // Only the first number of each fight is compared. A missing one counts as 0, and then the check
  // below fails.
  const [usual = 0, strong = 0] = hurts.map(([first]) => first?.hurt)
  expect(strong).toBeGreaterThan(usual * 1.5)
})

/** the effects of each skill at all its levels */
const effects = cfg
  .get('Skill')
  .get('SkillEffect')
  .values.map(({ values }) => values as readonly EffectDesign[])

test('words tell how often a skill acts in a round', () => {
  const told = effects.flatMap((rows) => {
    const words = rows.map(({ dec = '' }) => dec).join()
    // The count is a digit or the character 一, which Number turns into NaN and the fallback into
    // 1. So 每回合至多2次 gives 2 and 每回合一次 gives 1.
    const counts = [...words.matchAll(/每回合(?:至多)?(\d+|一)次/g)].map(([, count]) => Number(count) || 1)
    const times = rows.map(({ times_per_round = 0 }) => times_per_round)
    return counts.length > 0 ? [{ words, counts: [...new Set(counts)], times: [...new Set(times)] }] : []
  })
  expect(told.length).toBeGreaterThan(0)
  // Repeated values were removed, so [2] must meet [2]. A level without times_per_round counts as
  // 0 and shows up as a mismatch.
  expect(told.filter(({ counts, times }) => String(counts) !== String(times))).toEqual([])
})

test('texts promise as much protection as the formula gives', () => {
  const formulas = CombatSystemInit(cfg.get('Skill').get('Config') as never, false) as CombatSystemMult
  // The share of damage that gets through. All other attributes are fresh on both sides, so only
  // LESS_DAMAGE moves it; 100 * (1 - taken) is the percentage that a text should name.
  const taken = (power: number) => {
    const defender = newAttributes()
    defender[attrSlot(LESS_DAMAGE)] = power
    return formulas.calc_damage_adjust(newAttributes(), defender)
  }
  const states = statuses.flatMap(({ id, name, effects: [first] }) =>
    first?.power_supplement === LESS_DAMAGE
      ? [{ words: wordsOfStates([{ sort: Effect.attach, status_id: [id] }]) || name, power: first.power ?? 0 }]
      : [],
  )
  const skills = effects
    .flat()
    .flatMap(({ dec: words, power = 0, power_supplement }) =>
      words && power_supplement === LESS_DAMAGE && /伤害减少/.test(words) ? [{ words, power }] : [],
    )
  const layered = statuses.flatMap(({ id, max_num = 1, effects: [first] }) => {
    const [, inAll] = /层，共([\d.]+)%/.exec(wordsOfStates([{ sort: Effect.attach, status_id: [id] }]) ?? '') ?? []
    // The powers of all layers are added before the formula is applied, not the percentages after
    // it. A text without a total gives NaN, which fails the comparison.
    const is = 100 * (1 - taken(max_num * (first?.power ?? 0)))
    return first?.power_supplement === LESS_DAMAGE && max_num > 1 ? [Math.abs(Number(inAll) - is) < 0.1] : []
  })
  // Exactly one status with layers is expected, and its text must agree. Another one that lessens
  // damage changes the length of this list.
  expect(layered).toEqual([true])
  const told = [...states, ...skills].map(({ words, power }) => {
    const [, share] = /伤害减少([\d.]+)%/.exec(words) ?? []
    return { words, share: Number(share), is: 100 * (1 - taken(power)) }
  })
  expect([states.length, skills.length > 10]).toEqual([3, true])
  // Written as a negated "less than" so that NaN, from a text without a percentage, is reported
  // too.
  expect(told.filter(({ share, is }) => !(Math.abs(share - is) < 0.1))).toEqual([])
})

test('texts name the chance of a skill', () => {
  // Rates are in thousandths: 350 must appear as 35%几率. A rate of 1000 is certain, so its text
  // needs no chance.
  const told = effects
    .flat()
    .flatMap(({ dec, status_rate: [rate = 0] = [] }) =>
      dec && rate > 0 && rate < 1000 ? [{ dec, chance: `${rate / 10}%几率` }] : [],
    )
  expect(told.length).toBeGreaterThan(0)
  expect(told.filter(({ dec, chance }) => !dec.includes(chance))).toEqual([])
})
