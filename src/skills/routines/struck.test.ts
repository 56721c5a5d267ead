import { describe, expect, it } from 'vitest'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import {
  ALL,
  ALLIES,
  attaching,
  BLOW,
  BOOST,
  BURN,
  type Case,
  DOMAIN,
  dice,
  first,
  fixDice,
  MARK,
  PassiveStage,
  run,
  SHIELD,
  STRIKE,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const OTHERS = { flag: '10', target_select_flag: '011', ...ALL }

/** The second rival strikes the units; what the own side lacks then. */
function suffer(s: PassiveStage, damage = 100, units: readonly BattleUnit[] = [s.owner]): number[] {
  s.attack(s.rival[1] as BattleUnit, units, { skill_factor: damage * 10 })
  return s.lost(s.own)
}

describe('counter-attacks', () => {
  it.each<Case>([
    [
      'counter strikes back at the attacker',
      [Effect.counter, { power: 700, power_supplement: 1000 }],
      (s) => {
        suffer(s)
        return s.lost()
      },
      [0, 70, 0],
    ],
    [
      'avenge sends those it scans',
      [Effect.avenge, { ...ALLIES, power: 0 }],
      (s) => {
        suffer(s)
        return [s.lost(), s.triggers]
      },
      [[0, 300, 0], 1],
    ],
    [
      'counterAndAttach rests while it has its status',
      [Effect.counterAndAttach, { power: BLOW, condition: [1000, 0, MARK, 1], ...attaching(MARK), target_select: 6 }],
      (s) => {
        suffer(s)
        const once = s.lost()[1]
        suffer(s)
        return [once, s.lost()[1]]
      },
      [100, 100],
    ],
  ])('%s', run)

  it('two who counter don’t go on forever', () => {
    const s = new PassiveStage([Effect.counter, { power: 700, power_supplement: 1000 }], {
      rival: [{}, { fx: [Effect.counter, { power: 500, power_supplement: 1000 }] }, {}],
    })
    expect([suffer(s), s.lost()]).toEqual([
      [100, 0, 0],
      [0, 70, 0],
    ])
  })
})

describe('before the damage arrives', () => {
  it.each<Case>([
    [
      'coverWeakest covers the weakest friend that is struck',
      [Effect.coverWeakest, { ...OTHERS, power: 500 }],
      (s) => {
        ;(s.own[2] as BattleUnit).hp = 900
        return suffer(s, 301, s.own.slice(1))
      },
      [150, 301, 100 + 151],
    ],
    [
      'absorbFromPool has a pool that runs dry',
      [Effect.absorbFromPool, { ...DOMAIN, power: 500, condition: [800, 1002] }],
      (s) => [1, 2, 3].map(() => suffer(s)[0]),
      [50, 120, 220],
    ],
    [
      'delayDamage puts a part off',
      [Effect.delayDamage, { ...DOMAIN, power: 500, power_supplement: BURN }],
      (s) => {
        const [lost] = suffer(s)
        return [lost, s.owner.status.map((status) => status.data)]
      },
      [50, [10]],
    ],
    [
      'capDamage caps a hit',
      [Effect.capDamage, { power: 300 }],
      (s) => [suffer(s)[0], suffer(s, 20)[0], s.triggers],
      [30, 50, 1],
    ],
    [
      'shareDamage shares a hit',
      [Effect.shareDamage, { ...ALLIES, target_select_flag: '011', power: 900 }],
      (s) => suffer(s),
      [30, 30, 30],
    ],
    [
      'dampenDamage damps single-target hits by another rate',
      [Effect.dampenDamage, { ...DOMAIN, power: 500, power_supplement: 100, condition: [1] }],
      (s) => {
        // the strike may hit five
        const [many] = suffer(s)
        s.attack(s.rival[1] as BattleUnit, [s.owner], undefined, 1001)
        return [many, s.lost(s.own)[0]]
      },
      [50, 140],
    ],
    [
      'turnBlowIntoHeal turns a heavy blow into a heal',
      [Effect.turnBlowIntoHeal, { power: 1000, condition: [BOOST, 500, 1002] }],
      (s) => {
        wound(s.own, 500)
        s.give(s.owner, BOOST, 2)
        return [suffer(s)[0], suffer(s, 99)[0], s.owner.has_status(BOOST)]
      },
      [450, 549, 1],
    ],
    [
      'dampenCombo softens combos',
      [Effect.dampenCombo, { power: 300 }],
      (s) => {
        s.attack(first(s.rival), [s.owner], { is_combo: true })
        return [s.lost(s.own)[0], suffer(s)[0]]
      },
      [30, 130],
    ],
  ])('%s', run)

  it('returnDamageToGiver passes a part, rounded up, to the giver', () => {
    const s = new PassiveStage([Effect.returnDamageToGiver, { power: 100 }], { taught: true })
    expect([suffer(s, 101), s.lost()]).toEqual([
      [90, 0, 0],
      [11, 0, 0],
    ])
  })
})

describe('after the damage arrived', () => {
  it.each<Case>([
    [
      'strikeBackByDamage reflects',
      [Effect.strikeBackByDamage, { power: 300, condition: [1000] }],
      (s) => {
        suffer(s)
        return s.lost()
      },
      [0, 30, 0],
    ],
    [
      'strikeBackAtAll makes the whole team pay',
      [Effect.strikeBackAtAll, { ...DOMAIN, power: 900, condition: [0, 1000, 1002] }],
      (s) => {
        suffer(s)
        return s.lost()
      },
      [30, 30, 30],
    ],
    [
      'strikeBackWithShields strikes with its shields',
      [Effect.strikeBackWithShields, { ...ALL, power: 500 }],
      (s) => {
        s.give(s.owner, SHIELD, 1, s.owner, 700)
        suffer(s)
        return s.lost()
      },
      [100, 100, 100],
    ],
    [
      'attachEveryNthBlow attaches on every third hit',
      [Effect.attachEveryNthBlow, { condition: [3], ...attaching(BOOST) }],
      (s) =>
        [1, 2, 3, 4].map(() => {
          suffer(s, 10)
          return s.owner.has_status(BOOST)
        }),
      [0, 0, 1, 1],
    ],
    [
      'healAfterCovering heals who covered',
      [
        [Effect.healAfterCovering, { ...ALLIES, power: 400 }],
        [Effect.coverWeakest, { ...OTHERS, power: 500 }],
      ],
      (s) => suffer(s, 100, s.own.slice(1, 2)),
      [10, 10, 0],
    ],
  ])('%s', run)

  it('avenge draws for a certain chance, too', () => {
    const s = new PassiveStage([Effect.avenge, { target_select: 9 }])
    dice.draws = 0
    suffer(s)
    // two draws are the attack's own
    expect([dice.draws, s.triggers]).toEqual([3, 0])
  })
})

describe('heals and indirect hits', () => {
  it.each<Case>([
    [
      'passOnHeal shares a heal',
      [Effect.passOnHeal, { power: 300, ...ALLIES }],
      (s) => {
        wound(s.own, 500)
        s.heal(s.owner, [s.owner], 100)
        return s.lost(s.own)
      },
      [370, 470, 470],
    ],
    [
      'storeExcessHeal stores what is too much, up to its limit',
      [Effect.storeExcessHeal, { power: 150, power_supplement: 1001 }],
      (s) =>
        [100, 200, 300].map((heal) => {
          s.owner.hp = 900
          s.heal(s.owner, [s.owner], heal)
          return s.fx.owner_skill.data
        }),
      [0, 100, 150],
    ],
    [
      'healWithStored spends what the skill has stored, without a trigger',
      [Effect.healWithStored, ALLIES],
      (s) => {
        s.fx.owner_skill.data = 60
        return [suffer(s)[0], s.fx.owner_skill.data, s.triggers]
      },
      [40, 0, 0],
    ],
    [
      'dampenHeavyIndirectDamage cuts indirect damage above the attacker’s measure',
      [Effect.dampenHeavyIndirectDamage, { ...DOMAIN, power: 500, condition: [500, 1002] }],
      (s) => {
        for (const damage of [50, 60]) {
          s.fx.strike([s.owner], { damage, skip_formula: true }, first(s.rival))
        }
        return [s.lost(s.own)[0], s.triggers]
      },
      [80, 2],
    ],
    [
      'actOnBlocks counts blocked hits alone',
      [Effect.actOnBlocks, { power: 500, power_supplement: 1, condition: [STRIKE] }],
      (s) => {
        suffer(s)
        return s.waiting()
      },
      [],
    ],
  ])('%s', run)
})
