import { describe, expect, it } from 'vitest'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import {
  attaching,
  BOOST,
  BURN,
  type Case,
  DOMAIN,
  fixDice,
  MARK,
  PassiveStage,
  run,
  STRIKE,
  suffer,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const IN_DEATH = { flag: '100000' }

/** What each of several blows takes from the owner. */
const losses = (s: PassiveStage, ...blows: number[]): number[] =>
  blows.map((damage) => {
    const before = s.owner.hp
    suffer(s, damage)
    return before - s.owner.hp
  })

describe('HP changes', () => {
  it.each<Case>([
    [
      'changeAttributeWithHp turns losses into attack and takes it back',
      [Effect.changeAttributeWithHp, { power: 10, condition: [100] }],
      (s) => {
        suffer(s, 250)
        const strong = s.owner.attr(1002)
        s.heal(s.owner, [s.owner], 250)
        return [strong, s.owner.attr(1002)]
      },
      [125, 100],
    ],
    [
      'attachOnceWhenWeak serves each unit once',
      [Effect.attachOnceWhenWeak, { ...DOMAIN, power: 500, ...attaching(BOOST) }],
      (s) => {
        suffer(s, 600, s.own)
        suffer(s, 10, s.own)
        return s.has(BOOST, s.own)
      },
      [1, 1, 1],
    ],
    [
      'actWhenHpCrosses notices a threshold on the way down',
      [Effect.actWhenHpCrosses, { power: 700, power_supplement: STRIKE, condition: [500, 500] }],
      (s) =>
        [600, 500].map((hp) => {
          s.owner.hp = hp
          suffer(s, hp - 400)
          return s.waiting().length
        }),
      [1, 0],
    ],
    [
      'attachPerLoss keeps what is left of a loss',
      [Effect.attachPerLoss, { power: 100, ...attaching(BOOST) }],
      (s) => {
        suffer(s, 350)
        const once = [s.has(BOOST)[0], s.fx.data]
        suffer(s, 50)
        return [once, s.has(BOOST)[0], s.triggers]
      },
      [[3, 50], 4, 2],
    ],
    [
      'secondLife lives on its spare HP',
      [Effect.secondLife, { ...IN_DEATH, condition: [MARK, BURN, MARK], ...attaching(BURN) }],
      (s) => {
        s.give(s.owner, MARK)
        s.owner.set_spare_hp(300)
        suffer(s, 2000)
        return [s.owner.hp, s.owner.get_spare_hp(), s.has(MARK, s.own), s.has(BURN, s.own)]
      },
      [300, 1, [0, 0, 0], [1, 0, 0]],
    ],
  ])('%s', run)

  it.each<Case>([
    [
      'surviveDeath leaves the last HP',
      [Effect.surviveDeath, { power: 0, times_per_round: 1 }],
      (s) => {
        suffer(s, 5000)
        const alive = s.owner.hp
        suffer(s, 5000)
        return [alive, s.owner.hp]
      },
      [1, 0],
    ],
    [
      'payToSurvive buys its life',
      [Effect.payToSurvive, { power: 0, power_supplement: 2, condition: [MARK, BURN, BOOST] }],
      (s) => {
        s.give(s.owner, MARK)
        s.give(s.owner, BOOST)
        return [losses(s, 3000, 3000), s.owner.status.length]
      },
      [[0, 1000], 0],
    ],
    [
      'capHpLoss caps a loss',
      [Effect.capHpLoss, { power: 3000 }],
      (s) => [losses(s, 500, 300), s.triggers],
      [[300, 300], 1],
    ],
    [
      'undoDeadlyLoss undoes a deadly loss for a mark',
      [Effect.undoDeadlyLoss, { power: MARK }],
      (s) => {
        s.give(s.owner, MARK)
        return losses(s, 3000, 100)
      },
      [0, 100],
    ],
  ])('%s', run)

  it('giverSharesHpLoss lets the giver of its status bear half', () => {
    const s = new PassiveStage([Effect.giverSharesHpLoss, { power: 500 }], { taught: true })
    s.attack(s.rival[1] as BattleUnit, [s.owner])
    expect([s.owner.hp, s.lost()]).toEqual([950, [50, 0, 0]])
  })
})
