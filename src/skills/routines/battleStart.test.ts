/*
 * Checks the effects that act when a battle starts. Building the stage already sets them off, so
 * the scenes mostly just read attributes, HP, statuses or skills, and some call clear to see an
 * effect undone. Simple effects share a table of title, effect, scene, expected value and optional
 * stage setup, while replaced skills and waiting actions have tests of their own.
 */
import { describe, expect, it } from 'vitest'
import { OWN_TEAM } from '../../battle/testing/battle'
import {
  ALL,
  attaching,
  BOOST,
  type Case,
  DOMAIN,
  fixDice,
  PassiveStage,
  run,
  SELF,
  SKILL,
  STRIKE,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const ATTACK = 1002

// Statuses are read as counts for each unit, so [3, 0, 0] means that the owner got the status
// three times and its friends not at all.
describe('at the start of the battle', () => {
  it.each<Case>([
    [
      'attachAtStart attaches to its targets',
      [Effect.attachAtStart, { ...ALL, ...attaching(BOOST) }],
      (s) => s.has(BOOST),
      [1, 1, 1],
    ],
    [
      'aura lays an aura on the domain',
      [Effect.aura, { flag: '10', power: 40, power_supplement: 1003, target_select_flag: OWN_TEAM }],
      (s) => {
        // Has to be read before clear, which takes the aura back from the same units.
        const before = s.own.map((unit) => unit.attr(1003))
        s.fx.clear()
        return [before, s.own.map((unit) => unit.attr(1003))]
      },
      [
        [40, 40, 40],
        [1, 1, 1],
      ],
    ],
    [
      'attachPerLeadingMatchAtStart attaches to its owner for every target',
      [Effect.attachPerLeadingMatchAtStart, { ...ALL, ...attaching(BOOST) }],
      (s) => s.has(BOOST, s.own),
      [3, 0, 0],
    ],
    [
      'changeAttributeAtStart raises an attribute',
      [Effect.changeAttributeAtStart, { power: 25 }],
      (s) => s.owner.attr(1002),
      125,
    ],
    [
      'fillSpareHp gives as much spare HP as HP',
      [Effect.fillSpareHp],
      (s) => [s.owner.hp, s.owner.get_spare_hp()],
      [1000, 1000],
    ],
    [
      'attachPerScannedAtStart boosts the owner once for every unit of its template',
      [Effect.attachPerScannedAtStart, { ...SELF, power: 7, ...attaching(BOOST) }],
      (s) => s.has(BOOST, s.own),
      [2, 0, 0],
      { templates: [{ cid: 7, target_max_num: 2 }] },
    ],
    [
      'auraFromStart lays an aura on the front row, and takes it back',
      [Effect.auraFromStart, { ...DOMAIN, power: 40, power_supplement: ATTACK, target_select: 301 }],
      (s) => {
        // Two of the three units stand in the front row and gain 40 on top of 100; after clear all
        // three must be back at exactly 100.
        const before = s.own.map((unit) => unit.attr(ATTACK))
        s.fx.clear()
        return [before, s.own.map((unit) => unit.attr(ATTACK))]
      },
      [
        [140, 140, 100],
        [100, 100, 100],
      ],
    ],
    ...[
      [2, [1, 1, 0]],
      [3, [0, 0, 0]],
    ].map(
      ([count, boosts]): Case => [
        `attachIfAllMatchAtStart boosts its ${count} targets if all stand in the front row`,
        [Effect.attachIfAllMatchAtStart, { target_max_num: Number(count), power: 7, ...attaching(BOOST) }],
        (s) => s.has(BOOST),
        boosts,
        { templates: [{ cid: 7, target_select: 301 }] },
      ],
    ),
    [
      'swapSpareHp lets HP and spare HP change places',
      [Effect.swapSpareHp],
      (s) => [s.owner.hp, s.owner.get_spare_hp()],
      [300, 1000],
      { own: [{ skills: [SKILL], attributes: { 1101: 300 } }, {}, {}] },
    ],
  ])('%s', run)

  // The owner starts with OLD and OTHER but not NEW. OTHER is there to show that a skill of the
  // same kind stays untouched.
  const OLD = 3000
  const NEW = 3001
  const OTHER = 3002
  it.each([
    ['replaceActiveSkill', 1],
    ['replacePassiveSkill', 2],
  ] as const)('%s replaces one skill of its kind, and no other', (name, skill_type) => {
    // All three skills get the kind under test; what they do is of no matter here, so they share
    // one effect.
    const skills = [OLD, NEW, OTHER].map((id) => ({ id, skill_type, fx: [[Effect.strikeAgain]] as const }))
    const { owner } = new PassiveStage([Effect[name], { power: OLD, power_supplement: NEW }], {
      skills,
      own: [{ skills: [SKILL, OLD, OTHER] }],
    })
    // Looks among both active and passive skills, so one lookup serves both rows; a skill the
    // owner no longer has comes out as undefined.
    const known = [OLD, NEW, OTHER].map((id) => owner.get_active_skill(id) ?? owner.get_passive_skill(id))
    expect(known.map((skill) => skill?.cfg.id)).toEqual([undefined, NEW, OTHER])
  })

  it('replaceNormalAttack replaces the normal attack, but only by another one', () => {
    // Each replacement gets a fresh stage, so the first can't influence the second. STRIKE is
    // turned down and 1001 stays; skill 3000 is declared with skill_type 0 and takes its place.
    const ids = [STRIKE, 3000].map((power_supplement) => {
      const skills = [{ id: 3000, skill_type: 0, fx: [[Effect.strike]] as const }]
      return new PassiveStage([Effect.replaceNormalAttack, { power: 1001, power_supplement }], { skills }).owner
        .normal_attack?.cfg.id
    })
    expect(ids).toEqual([1001, 3000])
  })

  it('actAtStart waits at the head of round 1', () => {
    // The entry shows the round, the skill and the effect's power of 700; no attack is needed to
    // put it there.
    expect(new PassiveStage([Effect.actAtStart, { power: 700, condition: [STRIKE] }]).waiting()).toEqual([
      [1, STRIKE, 700],
    ])
  })
})
