import { describe, expect, it } from 'vitest'
import {
  ALLIES,
  attaching,
  BLOW,
  BOOST,
  BURN,
  type Case,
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

describe('a single hit', () => {
  it.each<Case>([
    [
      'actAgainstDefender comes back for this defender',
      [Effect.actAgainstDefender, { power: 700, power_supplement: 1000, condition: [STRIKE, 1, 1] }],
      (s) => {
        hits(s)
        return s.waiting()
      },
      [[1, STRIKE, 700]],
    ],
    [
      'growOnSameDefender grows on the same defender',
      [Effect.growOnSameDefender, { power: 10, ...attaching(BOOST), target_select: 7 }],
      (s) => [hits(s, 3), s.has(BOOST)],
      [
        [100, 110, 120],
        [2, 0, 0],
      ],
    ],
    ['scaleHit halves a hit', [Effect.scaleHit, { power: 500 }], (s) => hits(s), [50]],
    [
      'strengthenHitOnLastTargets likes those it struck last',
      [Effect.strengthenHitOnLastTargets, { power: 10 }],
      (s) => hits(s, 2),
      [110, 110],
    ],
    [
      'execute executes past every shield',
      [Effect.execute, { power_supplement: 1000 }],
      (s) => {
        s.give(first(s.rival), SHIELD, 1, first(s.rival), 5000)
        return [hits(s), first(s.rival).is_alive()]
      },
      [[1000], false],
    ],
    [
      'execute with a cap below the HP leaves the shields their work',
      [Effect.execute, { power_supplement: 1000, condition: [900, 1001] }],
      (s) => {
        s.give(first(s.rival), SHIELD, 1, first(s.rival), 800)
        return hits(s)
      },
      [100],
    ],
    [
      'replaceDealtDamage deals a number',
      [Effect.replaceDealtDamage, { power: 1000, power_supplement: 7 }],
      (s) => hits(s),
      [7],
    ],
    [
      'seizeAfterHit takes up to its limit',
      [Effect.seizeAfterHit, { power: 120, power_supplement: 1004, condition: [300, 1004] }],
      (s) => {
        hits(s, 4)
        return [s.owner.attr(1004), first(s.rival).attr(1004), s.triggers]
      },
      [130, 70, 3],
    ],
    [
      'attachAfterHeavyHit answers heavy hits',
      [Effect.attachAfterHeavyHit, { power: 100, ...attaching(MARK) }],
      (s) => {
        hits(s)
        return s.has(MARK)
      },
      [1, 0, 0],
    ],
  ])('%s', run)

  it('strengthenHitPerDebuff counts debuffs on top of earlier bonuses, up to a limit', () => {
    const s = new PassiveStage([
      [Effect.strengthenHitPerDebuff, { power: 50, power_supplement: ATTACK, condition: [120], weight: 50 }],
      [Effect.strengthenHit, { power: 30, power_supplement: ATTACK, weight: 10 }],
    ])
    s.give(first(s.rival), BURN, 3)
    expect(hits(s)).toEqual([220])
  })
})

describe('a kill', () => {
  const kill = (s: PassiveStage): void => {
    first(s.rival).hp = 50
    hits(s)
  }

  it.each<Case>([
    [
      'actAfterKill acts again',
      [Effect.actAfterKill, { power: 800, power_supplement: 1000, condition: [STRIKE, 1, 1] }],
      (s) => {
        kill(s)
        return s.waiting()
      },
      [[1, STRIKE, 800]],
    ],
    [
      'actAfterKill stays when the chain is over',
      [Effect.actAfterKill, { power_supplement: 1000, condition: [STRIKE] }],
      (s) => {
        first(s.rival).hp = 50
        s.attack(s.owner, [first(s.rival)], { combo_hit_count: 0 })
        return s.waiting()
      },
      [],
    ],
    [
      'healAfterKill heals',
      [Effect.healAfterKill, { ...ALLIES, power: 500 }],
      (s) => {
        s.owner.hp = 500
        kill(s)
        return s.owner.hp
      },
      550,
    ],
    [
      'attachAfterKillBySkill wants the right skill',
      [Effect.attachAfterKillBySkill, { ...ALLIES, power: BLOW, power_supplement: 2, ...attaching(BOOST) }],
      (s) => {
        kill(s)
        return s.has(BOOST, s.own)
      },
      [0, 0, 0],
    ],
  ])('%s', run)
})
