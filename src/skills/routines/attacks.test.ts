import { describe, expect, it } from 'vitest'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import {
  ALLIES,
  attaching,
  BLOW,
  BOOST,
  BURN,
  type Case,
  DOMAIN,
  first,
  fixDice,
  hits,
  MARK,
  PassiveStage,
  run,
  SHIELD,
  STRIKE,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const ATTACK = 1002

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
        const paid = [1000, 300].map((hp) => {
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
        return hits(s)
      },
      [110],
    ],
    [
      'strengthenAttackBySpeed turns speed into attack',
      [Effect.strengthenAttackBySpeed, { power: 100, power_supplement: 50, condition: [10, ATTACK] }],
      (s) => {
        s.owner.adjust_attribute(1004, 30)
        s.owner.recalc_attribute()
        return hits(s)
      },
      [140],
    ],
    [
      'pierceShieldsEveryNth pierces shields on every third active attack',
      [Effect.pierceShieldsEveryNth, { power: 2 }],
      (s) => {
        s.give(first(s.rival), SHIELD, 1, first(s.rival), 5000)
        return hits(s, 6)
      },
      [0, 0, 100, 0, 0, 100],
    ],
  ])('%s', run)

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

describe('after an attack', () => {
  it.each<Case>([
    [
      'comboOfScanned goes on for as many links as it drew',
      [Effect.comboOfScanned, { power_supplement: 1000, condition: [STRIKE, 1, 3], ...ALLIES, target_max_num: 1 }],
      (s) => {
        hits(s)
        return [s.lost(), s.triggers]
      },
      [[400, 300, 300], 3],
    ],
    [
      'moveTicksAfterAttack moves the rivals’ burns to its target',
      [Effect.moveTicksAfterAttack, { power: 500, power_supplement: 2 }],
      (s) => {
        const [, second, third] = s.rival as [BattleUnit, BattleUnit, BattleUnit]
        s.burn(second, 40, 3)
        s.burn(third, 20)
        hits(s)
        return [s.has(BURN), first(s.rival).status.map((status) => status.dot_value)]
      },
      [
        [3, 1, 0],
        [20, 20, 10],
      ],
    ],
    [
      'tickStruck sets off the burns of its victims',
      [Effect.tickStruck, { condition: [3, BURN] }],
      (s) => {
        s.burn(first(s.rival), 40, 2)
        return hits(s)
      },
      [180],
    ],
    [
      'feedOnRoundDamage heals for what the round’s attacks dealt, and starts again',
      [Effect.feedOnRoundDamage, { power: 1500, condition: [MARK, 500, SHIELD] }],
      (s) => {
        s.give(s.owner, MARK, 2)
        s.owner.hp = 960
        const story = [1, 2].map(() => {
          hits(s)
          return [s.owner.hp, s.owner.has_status(MARK), s.fx.shield_total(s.owner)]
        })
        return story
      },
      [
        [960, 2, 0],
        [1000, 0, 60],
      ],
    ],
    [
      'repeatNormalAttack strikes twice with the same skill',
      [Effect.repeatNormalAttack, { power_supplement: 1000, times_per_round: 1 }],
      (s) => {
        const blows = hits(s, 1, s.owner, BLOW)
        return [blows, s.triggers]
      },
      [[200], 1],
    ],
    [
      'shedStatusAfterAttack trades marks',
      [Effect.shedStatusAfterAttack, { power: MARK, power_supplement: 2, condition: [BOOST] }],
      (s) => {
        s.give(s.owner, BOOST)
        s.give(s.owner, MARK)
        hits(s)
        const before = s.owner.has_status(BOOST)
        s.give(s.owner, MARK)
        hits(s)
        return [before, s.owner.has_status(BOOST)]
      },
      [1, 0],
    ],
    [
      'comboPerStatuses acts once for every three marks',
      [Effect.comboPerStatuses, { power: MARK, power_supplement: 3, condition: [BLOW, 500, 0, 3] }],
      (s) => {
        s.give(s.owner, MARK, 7)
        return hits(s)
      },
      [200],
    ],
    [
      'attachEveryNthAttack attaches on every third attack',
      [Effect.attachEveryNthAttack, { power: 3, ...attaching(BOOST) }],
      (s) =>
        [1, 2, 3, 4, 5, 6].map(() => {
          hits(s)
          return s.has(BOOST)[0]
        }),
      [0, 0, 1, 1, 1, 2],
    ],
  ])('%s', run)

  it('tiringCombo tires with every further link, for the rest of the battle', () => {
    const s = new PassiveStage([Effect.tiringCombo, { power_supplement: 1000, condition: [STRIKE, 1, 5, 100] }])
    hits(s)
    // the first link is certain, the second would need a draw of 900
    expect([s.triggers, s.fx.cfg.power_supplement]).toEqual([1, 900])
    expect(new PassiveStage([Effect.tiringCombo]).fx.cfg.power_supplement).toBe(ATTACK)
  })
})
