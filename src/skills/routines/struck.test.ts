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
      '201000 strikes back at the attacker',
      [201000, { power: 700, power_supplement: 1000 }],
      (s) => {
        suffer(s)
        return s.lost()
      },
      [0, 70, 0],
    ],
    [
      '201003 sends those it scans',
      [201003, { ...ALLIES, power: 0 }],
      (s) => {
        suffer(s)
        return [s.lost(), s.triggers]
      },
      [[0, 300, 0], 1],
    ],
    [
      '201004 rests while it has its status',
      [201004, { power: BLOW, condition: [1000, 0, MARK, 1], ...attaching(MARK), target_select: 6 }],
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
    const s = new PassiveStage([201000, { power: 700, power_supplement: 1000 }], {
      rival: [{}, { fx: [201000, { power: 500, power_supplement: 1000 }] }, {}],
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
      '203002 covers the weakest friend that is struck',
      [203002, { ...OTHERS, power: 500 }],
      (s) => {
        ;(s.own[2] as BattleUnit).hp = 900
        return suffer(s, 301, s.own.slice(1))
      },
      [150, 301, 100 + 151],
    ],
    [
      '203005 has a pool that runs dry',
      [203005, { ...DOMAIN, power: 500, condition: [800, 1002] }],
      (s) => [1, 2, 3].map(() => suffer(s)[0]),
      [50, 120, 220],
    ],
    [
      '203009 puts a part off',
      [203009, { ...DOMAIN, power: 500, power_supplement: BURN }],
      (s) => {
        const [lost] = suffer(s)
        return [lost, s.owner.status.map((status) => status.data)]
      },
      [50, [10]],
    ],
    ['203010 caps a hit', [203010, { power: 300 }], (s) => [suffer(s)[0], suffer(s, 20)[0], s.triggers], [30, 50, 1]],
    [
      '203011 shares a hit',
      [203011, { ...ALLIES, target_select_flag: '011', power: 900 }],
      (s) => suffer(s),
      [30, 30, 30],
    ],
    [
      '203013 damps single-target hits by another rate',
      [203013, { ...DOMAIN, power: 500, power_supplement: 100, condition: [1] }],
      (s) => {
        // the strike may hit five
        const [many] = suffer(s)
        s.attack(s.rival[1] as BattleUnit, [s.owner], undefined, 1001)
        return [many, s.lost(s.own)[0]]
      },
      [50, 140],
    ],
    [
      '203014 turns a heavy blow into a heal',
      [203014, { power: 1000, condition: [BOOST, 500, 1002] }],
      (s) => {
        wound(s.own, 500)
        s.give(s.owner, BOOST, 2)
        return [suffer(s)[0], suffer(s, 99)[0], s.owner.has_status(BOOST)]
      },
      [450, 549, 1],
    ],
    [
      '203015 softens combos',
      [203015, { power: 300 }],
      (s) => {
        s.attack(first(s.rival), [s.owner], { is_combo: true })
        return [s.lost(s.own)[0], suffer(s)[0]]
      },
      [30, 130],
    ],
  ])('%s', run)

  it('203001 passes a part, rounded up, to the giver', () => {
    const s = new PassiveStage([203001, { power: 100 }], { taught: true })
    expect([suffer(s, 101), s.lost()]).toEqual([
      [90, 0, 0],
      [11, 0, 0],
    ])
  })
})

describe('after the damage arrived', () => {
  it.each<Case>([
    [
      '220001 reflects',
      [220001, { power: 300, condition: [1000] }],
      (s) => {
        suffer(s)
        return s.lost()
      },
      [0, 30, 0],
    ],
    [
      '220004 makes the whole team pay',
      [220004, { ...DOMAIN, power: 900, condition: [0, 1000, 1002] }],
      (s) => {
        suffer(s)
        return s.lost()
      },
      [30, 30, 30],
    ],
    [
      '220006 strikes with its shields',
      [220006, { ...ALL, power: 500 }],
      (s) => {
        s.give(s.owner, SHIELD, 1, s.owner, 700)
        suffer(s)
        return s.lost()
      },
      [100, 100, 100],
    ],
    [
      '220011 attaches on every third hit',
      [220011, { condition: [3], ...attaching(BOOST) }],
      (s) =>
        [1, 2, 3, 4].map(() => {
          suffer(s, 10)
          return s.owner.has_status(BOOST)
        }),
      [0, 0, 1, 1],
    ],
    [
      '221007 heals who covered',
      [
        [221007, { ...ALLIES, power: 400 }],
        [203002, { ...OTHERS, power: 500 }],
      ],
      (s) => suffer(s, 100, s.own.slice(1, 2)),
      [10, 10, 0],
    ],
  ])('%s', run)

  it('201003 draws for a certain chance, too', () => {
    const s = new PassiveStage([201003, { target_select: 9 }])
    dice.draws = 0
    suffer(s)
    // two draws are the attack's own
    expect([dice.draws, s.triggers]).toEqual([3, 0])
  })
})

describe('heals and indirect hits', () => {
  it.each<Case>([
    [
      '209000 shares a heal',
      [209000, { power: 300, ...ALLIES }],
      (s) => {
        wound(s.own, 500)
        s.heal(s.owner, [s.owner], 100)
        return s.lost(s.own)
      },
      [370, 470, 470],
    ],
    [
      '211001 stores what is too much, up to its limit',
      [211001, { power: 150, power_supplement: 1001 }],
      (s) =>
        [100, 200, 300].map((heal) => {
          s.owner.hp = 900
          s.heal(s.owner, [s.owner], heal)
          return s.fx.owner_skill.data
        }),
      [0, 100, 150],
    ],
    [
      '12007 spends what the skill has stored, without a trigger',
      [12007, ALLIES],
      (s) => {
        s.fx.owner_skill.data = 60
        return [suffer(s)[0], s.fx.owner_skill.data, s.triggers]
      },
      [40, 0, 0],
    ],
    [
      '215000 cuts indirect damage above the attacker’s measure',
      [215000, { ...DOMAIN, power: 500, condition: [500, 1002] }],
      (s) => {
        for (const damage of [50, 60]) {
          s.fx.strike([s.owner], { damage, skip_formula: true }, first(s.rival))
        }
        return [s.lost(s.own)[0], s.triggers]
      },
      [80, 2],
    ],
    [
      '221005 counts blocked hits alone',
      [221005, { power: 500, power_supplement: 1, condition: [STRIKE] }],
      (s) => {
        suffer(s)
        return s.waiting()
      },
      [],
    ],
  ])('%s', run)
})
