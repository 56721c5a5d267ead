/*
 * Checks what effects do when units die and come back, on a stage of three against three. A case
 * kills units with `bury`, or starts a round, and then compares HP, losses, statuses or triggers.
 * The last table adds a reviving effect, so that a single death leads through a revive to the
 * effect under test.
 */
import { describe, it } from 'vitest'
import type { FxSetup } from '../../battle/testing/battle'
import type { BattleUnit } from '../../battle/units/BattleUnit'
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
  type PassiveStage,
  run,
  STRIKE,
  suffer,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const IN_DEATH = { flag: '100000' }
/** A template that the effects under test may name. */
const TWO_RIVALS = { cid: 7, target_max_num: 2 }

describe('deaths and revives', () => {
  /** The second rival kills the units, and the field takes note. */
  function bury(s: PassiveStage, units: readonly BattleUnit[]): void {
    // Far more than the 1000 HP of a unit, so the hit surely kills.
    suffer(s, 9000, units)
    // Effects that wait for a confirmed death need this step after the hit.
    s.owner.battle_field.check_battle_result()
  }

  it.each<Case>([
    [
      'reviveDead brings teammates back',
      [Effect.reviveDead, { ...DOMAIN, power: 300 }],
      (s) => {
        bury(s, s.own.slice(1))
        return s.own.map((unit) => unit.hp)
      },
      [1000, 300, 300],
    ],
    [
      'actAfterDeath avenges so many a round',
      [Effect.actAfterDeath, { ...DOMAIN, power: 500, power_supplement: 1000, condition: [BLOW, 1] }],
      (s) => {
        // Two teammates die, but the limit is one action a round: the rivals lose 50 each, where
        // two actions would cost them 100.
        bury(s, s.own.slice(1))
        return s.lost()
      },
      [50, 50, 50],
    ],
    [
      'reviveDeadByChance draws before it looks',
      [Effect.reviveDeadByChance, { flag: '10', target_select_flag: '101', power: 300, power_supplement: 1000 }],
      (s) => {
        // Set to 0 right before the death, so that the one draw expected is that of the effect.
        dice.draws = 0
        // The rival is entered among the dead directly, without an attack whose own draws would be
        // counted too.
        s.owner.battle_field.push_dead_data({ dead: first(s.rival), killer: s.owner, skill_effect: undefined })
        s.owner.battle_field.check_battle_result()
        return [dice.draws, s.triggers]
      },
      [1, 1],
    ],
    [
      'rewardKiller marks who killed with a certain skill, without a trigger',
      [Effect.rewardKiller, { ...DOMAIN, target_select: 6, condition: [STRIKE], ...attaching(MARK) }],
      (s) => {
        const [, second, third] = s.own as [BattleUnit, BattleUnit, BattleUnit]
        // The first rival kills with another skill than the one asked for and gets no mark; the
        // second rival, who kills through `bury`, gets it. The trigger count stays at 0 in spite
        // of the mark.
        s.attack(first(s.rival), [second], { skill_factor: 90_000 }, BLOW)
        bury(s, [third])
        return [s.has(MARK), s.triggers]
      },
      [[0, 1, 0], 0],
    ],
    [
      'attachAfterDeath boosts its owner when a friend has died',
      [Effect.attachAfterDeath, { ...DOMAIN, target_select: 6, ...attaching(BOOST) }],
      (s) => {
        bury(s, s.own.slice(1, 2))
        return s.has(BOOST, s.own)
      },
      [1, 0, 0],
    ],
    [
      'removeStatusAfterDeath takes the marks of the neighbours of the dead',
      [Effect.removeStatusAfterDeath, { ...DOMAIN, target_select: 8, power: MARK }],
      (s) => {
        for (const unit of s.own) {
          s.give(unit, MARK, 2)
        }
        // The first unit loses both of its marks at once, because the effect names no number to
        // take. The other two keep theirs.
        bury(s, s.own.slice(2))
        return s.has(MARK, s.own)
      },
      [0, 2, 2],
    ],
    [
      'changeRevival halves revives',
      [
        [Effect.changeRevival, { ...IN_DEATH, power: 500 }],
        [Effect.reviveSelfAtRoundStart, { ...IN_DEATH, power: 600 }],
      ],
      (s) => {
        // The revive would heal 600 of 1000 HP, and 500 permille of that leaves 300.
        wound(s.own, 0)
        s.roundStart()
        return s.owner.hp
      },
      300,
    ],
    [
      'strikeAfterRevival strikes after a revive by its own skill',
      [
        [Effect.strikeAfterRevival, { ...ALL, power: 500 }],
        [Effect.reviveSelfAtRoundStart, { ...IN_DEATH, power: 600 }],
      ],
      (s) => {
        s.roundStart()
        return s.lost()
      },
      [50, 50, 50],
    ],
  ])('%s', run)

  const REVIVING: FxSetup = [Effect.reviveDead, { ...DOMAIN, power: 300 }]
  /** A friend of the owner dies and comes back; how often the own side has a boost then. */
  function comeBack(s: PassiveStage): number[] {
    // Just one friend dies, so what the statuses show comes from a single revive.
    bury(s, s.own.slice(1, 2))
    return s.has(BOOST, s.own)
  }

  it.each<Case>([
    [
      'attachAfterRevival boosts the friend who came back',
      [[Effect.attachAfterRevival, { ...DOMAIN, target_select: 6, ...attaching(BOOST) }], REVIVING],
      comeBack,
      [0, 1, 0],
    ],
    [
      'attachPerScannedAfterRevival boosts its team once for each unit that the template finds',
      [[Effect.attachPerScannedAfterRevival, { ...DOMAIN, ...ALLIES, power: 7, ...attaching(BOOST) }], REVIVING],
      comeBack,
      [2, 2, 2],
      { templates: [TWO_RIVALS] },
    ],
    [
      'shedStatusAfterRevival takes two of its owner’s boosts',
      [[Effect.shedStatusAfterRevival, { ...DOMAIN, power: 2, power_supplement: BOOST }], REVIVING],
      (s) => {
        // The owner and the third unit start alike, which shows whose boosts are taken: the owner
        // keeps 1 of 3, the other all 3.
        s.give(s.owner, BOOST, 3)
        s.give(s.own[2] as BattleUnit, BOOST, 3)
        return comeBack(s)
      },
      [1, 0, 3],
    ],
  ])('%s', run)
})
