import { describe, expect, it } from 'vitest'
import { RIVALS } from '../../battle/testing/battle'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import {
  ALL,
  ALLIES,
  attaching,
  BLOW,
  BOOST,
  BURN,
  type Case,
  first,
  fixDice,
  MARK,
  PassiveStage,
  run,
  SELF,
  SHIELD,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()

/** The owner strikes the first so many rivals; what all of them lack then. */
function strike(s: PassiveStage, targets = 1): number[] {
  s.attack(s.owner, s.rival.slice(0, targets))
  return s.lost()
}

describe('after an attack that has landed', () => {
  it.each<Case>([
    [
      'strikeAgain strikes again, up to its cap',
      [Effect.strikeAgain, { condition: [400, 1002] }],
      (s) => strike(s, 2),
      [140, 140, 0],
    ],
    [
      'healByDamage feeds on the burning',
      [Effect.healByDamage, { ...SELF, power: 500, condition: [3, BURN] }],
      (s) => {
        wound(s.own, 500)
        s.give(first(s.rival), BURN)
        strike(s, 3)
        return s.owner.hp
      },
      550,
    ],
    [
      'attachPerStruck attaches once for every two victims',
      [Effect.attachPerStruck, { ...SELF, power: 2, ...attaching(BOOST) }],
      (s) =>
        [1, 3].map((targets) => {
          strike(s, targets)
          return s.owner.has_status(BOOST)
        }),
      [0, 1],
    ],
    [
      'strikePerDebuff is worth more for every debuff',
      [Effect.strikePerDebuff, { power: 100, ...ALL }],
      (s) => {
        s.give(first(s.rival), BURN, 3)
        return strike(s, 2)
      },
      [130, 100, 0],
    ],
    [
      'shedStatusAfterStrike uses up one status when it names no number',
      [Effect.shedStatusAfterStrike, { power: MARK, power_supplement: 0 }],
      (s) => {
        s.give(s.owner, BOOST, 2)
        s.give(s.owner, MARK)
        strike(s)
        return s.has(MARK, s.own)
      },
      [0, 0, 0],
    ],
    [
      'shieldByDamage turns damage into shields',
      [Effect.shieldByDamage, { ...ALLIES, power: 500, power_supplement: SHIELD }],
      (s) => {
        strike(s, 2)
        return s.own.map((unit) => s.fx.shield_total(unit))
      },
      [100, 100, 100],
    ],
    [
      'healPerStruckMatch heals once for every victim',
      [Effect.healPerStruckMatch, { power: 50 }],
      (s) => {
        wound(s.own, 500)
        strike(s, 3)
        return s.owner.hp
      },
      650,
    ],
    [
      'healMissingPerStruckMatch reckons each heal anew',
      [Effect.healMissingPerStruckMatch, { power: 0, condition: [100] }],
      (s) => {
        wound(s.own, 0)
        s.owner.hp = 1
        strike(s, 2)
        return s.owner.hp
      },
      1 + 101 + 91,
    ],
    [
      'strikeWithShields strikes with its shields',
      [Effect.strikeWithShields],
      (s) => {
        s.give(s.owner, SHIELD, 2, s.owner, 60)
        return strike(s)
      },
      [220, 0, 0],
    ],
    [
      'spreadFromStruck spreads from a single victim',
      [Effect.spreadFromStruck, { status_id: [3, BURN], status_prob: 1000, power: 1 }],
      (s) => {
        s.give(first(s.rival), BURN)
        strike(s, 2)
        const before = s.has(BURN)
        strike(s)
        return [before, s.has(BURN)]
      },
      [
        [1, 0, 0],
        [1, 1, 1],
      ],
    ],
    [
      'leapToOthers leaps over to the others',
      [Effect.leapToOthers, { power: 500, condition: [1, 1000, 2] }],
      (s) => strike(s),
      [150, 50, 50],
    ],
    [
      'attachDrawnTimes draws how often it attaches',
      [Effect.attachDrawnTimes, { power: 1, power_supplement: 3, ...attaching(BOOST) }],
      (s) => {
        strike(s, 2)
        return s.has(BOOST)
      },
      [3, 3, 0],
    ],
    [
      'strikePerStatus counts a victim’s statuses',
      [Effect.strikePerStatus, { power: 200, condition: [3, BURN] }],
      (s) => {
        s.give(first(s.rival), BURN, 3)
        return strike(s, 2)
      },
      [160, 100, 0],
    ],
    [
      'drainToStrike shares out what friends give, who keep their last HP',
      [Effect.drainToStrike, { ...ALLIES, power: 600, power_supplement: 1002, condition: [5000, 1002, MARK] }],
      (s) => {
        wound(s.own, 500)
        ;(s.own[1] as BattleUnit).hp = 11
        strike(s, 2)
        return [s.own.map((unit) => unit.hp), s.lost(), s.has(MARK, s.own), s.triggers]
      },
      [[500 - 60 + 130, 1, 440], [165, 165, 0], [1, 1, 1], 0],
    ],
    [
      'strikeNeighbours reaches the neighbours with half the damage',
      [Effect.strikeNeighbours, { power: 1000, condition: [0, 0, 1, 500] }],
      (s) => strike(s),
      [100, 50, 50],
    ],
    [
      'payStatusToStrike pays with marks',
      [Effect.payStatusToStrike, { ...ALL, condition: [BOOST, 3] }],
      (s) => {
        s.give(s.owner, BOOST, 2)
        strike(s)
        s.give(s.owner, BOOST, 2)
        return [strike(s), s.owner.has_status(BOOST)]
      },
      [[300, 100, 100], 1],
    ],
  ])('%s', run)

  it('attachSurerByCritical gives critical hits a chance of their own', () => {
    const certain = [100, 1000].map((critical) => {
      const s = new PassiveStage([Effect.attachSurerByCritical, { ...attaching(MARK), status_prob: 0, power: 1000 }], {
        own: [{ skills: [2000], attributes: { 2305: critical } }],
      })
      strike(s, 2)
      return s.has(MARK)
    })
    expect(certain).toEqual([
      [0, 0, 0],
      [1, 1, 0],
    ])
  })

  it('giverStrikesAfterStrike strikes with the strength of the one who taught it', () => {
    const s = new PassiveStage([Effect.giverStrikesAfterStrike, { power: 500 }], {
      taught: true,
      rival: [{ attack: 300 }, {}, {}],
    })
    s.attack(s.owner, [s.rival[1] as BattleUnit])
    expect(s.lost()).toEqual([150, 100, 0])
  })
})

describe('heals', () => {
  it.each<Case>([
    [
      'storeHeal stores heals for 3008',
      [[Effect.storeHeal], [Effect.releaseStoredAtRoundEnd, { ...ALL, power: 1000, power_supplement: 0 }]],
      (s) => {
        wound(s.own, 500)
        s.heal(s.owner, s.own, 40)
        s.roundEnd()
        return s.lost()
      },
      [120, 120, 120],
    ],
    [
      'strikeByHeal turns heals into damage',
      [Effect.strikeByHeal, { power: 500, target_max_num: 2 }],
      (s) => {
        wound(s.own, 500)
        s.heal(s.owner, s.own.slice(0, 2), 400)
        return s.lost()
      },
      [200, 200, 0],
    ],
    [
      'healWoundedBetter heals the weak better',
      [Effect.healWoundedBetter, { power: 300, condition: [200] }],
      (s) => {
        wound(s.own, 600)
        return s.heal(s.owner, [s.owner], 100) ?? s.owner.hp
      },
      700,
    ],
    [
      'shieldByExcessHeal makes a shield of what is too much',
      [Effect.shieldByExcessHeal, { power: SHIELD }],
      (s) =>
        [400, 700].map((heal) => {
          wound(s.own, 500)
          s.heal(s.owner, [s.owner], heal)
          return s.fx.shield_total(s.owner)
        }),
      [0, 200],
    ],
    [
      'attachToPatient stops at its number',
      [Effect.attachToPatient, { power: BOOST, power_supplement: 2, ...attaching(BOOST) }],
      (s) => {
        for (const _time of [1, 2, 3]) {
          s.heal(s.owner, [s.owner], 1)
        }
        return s.owner.has_status(BOOST)
      },
      2,
    ],
    [
      'feedOnIndirectDamage feeds on indirect damage',
      [
        [Effect.feedOnIndirectDamage, { power: 2000, condition: [MARK, 100] }],
        [Effect.strikeAtRoundStart, { ...ALL }],
      ],
      (s) => {
        wound(s.own, 500)
        s.roundStart()
        return s.owner.hp
      },
      530,
    ],
    [
      'strengthenIndirectHit strengthens indirect hits',
      [[Effect.strengthenIndirectHit, { power: 20 }], [Effect.strikeAtRoundStart]],
      (s) => {
        s.roundStart()
        return s.lost()
      },
      [120, 0, 0],
    ],
    [
      'attachAfterIndirectHit answers hits of one kind',
      [
        [Effect.attachAfterIndirectHit, { power: 2000, ...attaching(MARK), target_select_flag: RIVALS }],
        [Effect.strikeAtRoundStart],
        [Effect.strikeAgain],
      ],
      (s) => {
        s.roundStart()
        const before = s.has(MARK)
        strike(s)
        return [before, s.has(MARK)]
      },
      [
        [1, 0, 0],
        [1, 0, 0],
      ],
    ],
  ])('%s', run)
})

it('effects of a normal attack work while it runs', () => {
  const s = new PassiveStage([Effect.healAfterNormalStrike, { ...SELF, power: 500 }])
  wound(s.own, 500)
  strike(s)
  const before = s.owner.hp
  s.attack(s.owner, [first(s.rival)], undefined, BLOW)
  expect([before, s.owner.hp]).toEqual([500, 550])
})
