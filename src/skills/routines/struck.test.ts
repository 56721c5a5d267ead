import { describe, expect, it } from 'vitest'
import {
  ALL,
  ALLIES,
  attaching,
  BLOW,
  BOOST,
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
  suffer,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const OTHERS = { flag: '10', target_select_flag: '011', ...ALL }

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
