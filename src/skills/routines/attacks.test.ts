/*
 * Checks the effects that act before an attack by letting units attack on a small stage and
 * reading the HP lost, the statuses gained or the trigger count. Each table row holds a title, the
 * effect or effects with their parameters, a function that plays the scene, the expected value
 * and, if needed, changes to the stage; run builds the stage and compares. The tests after the
 * table build their own stage because they need a critical rate or the dice. Expected numbers rest
 * on the stage's default units, so a change there shifts many rows.
 */
import { describe, expect, it } from 'vitest'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import {
  ALLIES,
  attaching,
  BLOW,
  BOOST,
  type Case,
  DOMAIN,
  dice,
  first,
  fixDice,
  hits,
  MARK,
  PassiveStage,
  run,
  SELF,
  SHIELD,
  SKILL,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
/**
 * Attribute ids, as the effects take them in their parameters.
 */
const ATTACK = 1002
const SPEED = 1004
/** the attacker qualifies while it carries a mark */
const MARKED = { target_select: 201, target_select_supplement: [MARK] }

// A plain hit costs 100 HP on the default stage, so the results of hits read as percentages: 130
// is an attack made 30% stronger.
describe('before an attack', () => {
  it.each<Case>([
    [
      'strengthenAttack wants a normal attack',
      [Effect.strengthenAttack, { power: 30, condition: [1], ...DOMAIN }],
      (s) => [hits(s), hits(s, 1, s.owner, BLOW)],
      [[100], [130]],
    ],
    [
      'strengthenAttackPerLayer adds to the factor for each mark',
      [Effect.strengthenAttackPerLayer, { power: 200, condition: [MARK] }],
      (s) => {
        // Two marks at 200 permille each add 400 permille, which turns 100 into 140.
        s.give(s.owner, MARK, 2)
        return hits(s)
      },
      [140],
    ],
    [
      'helpAttack helps two attacks a round; the owner’s own don’t count',
      [Effect.helpAttack, { ...DOMAIN, power: 100, condition: [2, 1] }],
      (s) => [hits(s, 3), hits(s, 3, s.own[1])],
      [
        [110, 110, 110],
        [110, 110, 100],
      ],
    ],
    [
      'payHpForAttack takes the price from a healthy owner alone',
      [Effect.payHpForAttack, { power: 100, condition: [300, 50, 1001] }],
      (s) => {
        // At 1000 HP the owner pays 100; at 300 it pays nothing, yet the effect still triggers,
        // hence the two triggers.
        const paid = [1000, 300].map((hp) => {
          // HP is set anew before each attack, so the first payment doesn't affect the second
          // reading.
          s.owner.hp = hp
          hits(s)
          return hp - s.owner.hp
        })
        return [paid, s.fx.owner_skill.data, s.triggers]
      },
      [[100, 0], 50, 2],
    ],
    [
      'strengthenAttackPerDead counts the fallen of its team',
      [Effect.strengthenAttackPerDead, { ...ALLIES, power: 10, power_supplement: ATTACK }],
      (s) => {
        // The friend lives in the first pass and is dead in the second. The fallen rival is there
        // in both, and the 100 of the first pass shows that it doesn't count.
        const [, friend] = s.own as [BattleUnit, BattleUnit]
        const fallen = [0, 1].map((dead) => {
          friend.hp = dead ? 0 : 1000
          ;(s.rival[2] as BattleUnit).hp = 0
          return hits(s)[0]
        })
        return fallen
      },
      [100, 110],
    ],
    [
      'strengthenAttackPerDead counts the rivals’ too when told',
      [Effect.strengthenAttackPerDead, { ...ALLIES, power: 10, condition: [0, 2] }],
      (s) => {
        ;(s.rival[2] as BattleUnit).hp = 0
        // Only a rival has fallen here, so the extra 10 can't come from the owner's team.
        return hits(s)
      },
      [110],
    ],
    [
      'strengthenAttackBySpeed turns speed into attack',
      [Effect.strengthenAttackBySpeed, { power: 100, power_supplement: 50, condition: [10, ATTACK] }],
      (s) => {
        s.owner.adjust_attribute(1004, 30)
        // The raised speed takes effect through the recalculation, so it has to come before the
        // hits.
        s.owner.recalc_attribute()
        return hits(s)
      },
      [140],
    ],
    [
      'pierceShieldsEveryNth pierces shields on every third active attack',
      [Effect.pierceShieldsEveryNth, { power: 2 }],
      (s) => {
        // A shield of 5000 outlasts all six attacks, so HP can be lost only where the shield is
        // pierced: on the third and the sixth.
        s.give(first(s.rival), SHIELD, 1, first(s.rival), 5000)
        return hits(s, 6)
      },
      [0, 0, 100, 0, 0, 100],
    ],
    [
      'strengthenAttackByAttribute adds a fifth of the owner’s HP to a friend’s attack',
      [Effect.strengthenAttackByAttribute, { ...DOMAIN, power: 200, power_supplement: 1001 }],
      (s) => hits(s, 1, s.own[1]),
      [300],
      { own: [{ skills: [SKILL] }, { hp: 500 }, {}] },
    ],
    [
      'strengthenAttackWhenWounded grows with the attacker’s wounds down to half of its HP',
      [Effect.strengthenAttackWhenWounded, { condition: [500, 60] }],
      (s) =>
        [1000, 800, 100].map((hp) => {
          // A loss of 200 permille is two fifths of the limit of 500 and earns 24 of the 60; at
          // 100 HP the loss is past the limit and earns the full 60.
          s.owner.hp = hp
          return hits(s)[0]
        }),
      [100, 124, 160],
    ],
    [
      'attachBeforeAttack boosts the friend that attacks',
      [Effect.attachBeforeAttack, { ...DOMAIN, ...SELF, ...attaching(BOOST) }],
      (s) => {
        // The friend attacks, and it alone must get the boost, not the owner of the effect.
        hits(s, 1, s.own[1])
        return s.has(BOOST, s.own)
      },
      [0, 1, 0],
    ],
    [
      'strengthenActiveSkill helps the active skills of marked attackers',
      [Effect.strengthenActiveSkill, { ...DOMAIN, ...MARKED, power: 30 }],
      (s) => {
        // The owner stays unmarked and the last attack is a normal one, so only the middle attack
        // meets both conditions.
        s.give(s.own[1] as BattleUnit, MARK)
        return [hits(s), hits(s, 1, s.own[1]), hits(s, 1, s.own[1], BLOW)]
      },
      [[100], [130], [100]],
    ],
    [
      'countHitsAnew lets a bonus that grows with the hits start again',
      [[Effect.countHitsAnew], [Effect.growOnSameDefender, { power: 10, ...attaching(MARK) }]],
      (s) =>
        [1, 2].map(() => {
          // The same rival is struck twice in one attack, for 100 and then 110. The loss adds up
          // over both attacks, so exactly 420 shows that the second began again at 100.
          s.attack(s.owner, [first(s.rival), first(s.rival)])
          return s.lost()[0]
        }),
      [210, 420],
    ],
    ...[1000, 999].map(
      (rate): Case => [
        `healBeforeAttack heals the owner when a friend strikes a normal blow, by chance (${rate})`,
        [Effect.healBeforeAttack, { ...DOMAIN, ...SELF, power: 500, condition: [rate, 0] }],
        (s) => {
          // Everyone starts wounded, since healing wouldn't show at full HP. The active skill
          // comes first and must leave the owner at 500; only the blow may heal it.
          wound(s.own, 500)
          hits(s, 1, s.own[1])
          const before = s.owner.hp
          hits(s, 1, s.own[1], BLOW)
          return [before, s.own.map((unit) => unit.hp)]
        },
        [500, [rate === 1000 ? 550 : 500, 500, 500]],
      ],
    ),
    ...[0, 45].map(
      (limit): Case => [
        `turnAttributeIntoAnother turns speed into attack, up to a limit (${limit || 'none'})`,
        [Effect.turnAttributeIntoAnother, { power: 2, power_supplement: SPEED, condition: [ATTACK, 3, limit] }],
        (s) => hits(s),
        [100 + (limit || 60)],
        { own: [{ skills: [SKILL], speed: 10 }, {}, {}] },
      ],
    ),
    [
      'attachBeforeCombo boosts a friend whose attack is a combo',
      [Effect.attachBeforeCombo, { ...DOMAIN, target_select: 7, ...attaching(BOOST) }],
      (s) =>
        [false, true].map((is_combo) => {
          // The plain attack comes first and must boost nobody; a boost left by the combo would
          // hide a wrong one.
          s.attack(s.own[1] as BattleUnit, s.rival, { is_combo })
          return s.has(BOOST, s.own)
        }),
      [
        [0, 0, 0],
        [0, 1, 0],
      ],
    ],
  ])('%s', run)

  // The bonus grows by 10 for each whole step of 500: 2949 still gives three steps, 2950 gives
  // four, and 1400 none.
  it.each([
    [2600, 130],
    [2949, 130],
    [2950, 140],
    [1400, 100],
  ])('strengthenAttackByExcessCritical turns a critical rate of %i into attack', (rate, expected) => {
    const s = new PassiveStage([Effect.strengthenAttackByExcessCritical, { power: 10, condition: [500] }], {
      own: [{ skills: [2000], attributes: { 2305: rate } }],
    })
    // a critical hit deals half as much again
    expect(hits(s)).toEqual([expected * 1.5])
  })
})

it('a chance is drawn even when it is certain', () => {
  const s = new PassiveStage([Effect.pierceShieldsByChance, { power: 1000 }])
  // Reset after the stage is built, so that only draws made during the attack are counted.
  dice.draws = 0
  s.attack(s.owner, [first(s.rival)])
  expect([s.triggers, dice.draws > 0]).toEqual([1, true])
})
