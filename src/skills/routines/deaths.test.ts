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
  suffer,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const IN_DEATH = { flag: '100000' }

describe('deaths and revives', () => {
  /** The first rival kills the units, and the field takes note. */
  function bury(s: PassiveStage, units: readonly BattleUnit[]): void {
    suffer(s, 9000, units)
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
        bury(s, s.own.slice(1))
        return s.lost()
      },
      [50, 50, 50],
    ],
    [
      'reviveDeadByChance draws before it looks',
      [Effect.reviveDeadByChance, { flag: '10', target_select_flag: '101', power: 300, power_supplement: 1000 }],
      (s) => {
        dice.draws = 0
        s.owner.battle_field.push_dead_data({ dead: first(s.rival), killer: s.owner, skill_effect: undefined })
        s.owner.battle_field.check_battle_result()
        return [dice.draws, s.triggers]
      },
      [1, 1],
    ],
    [
      'changeRevival halves revives',
      [
        [Effect.changeRevival, { ...IN_DEATH, power: 500 }],
        [Effect.reviveSelfAtRoundStart, { ...IN_DEATH, power: 600 }],
      ],
      (s) => {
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

  it.each<Case>([
    [
      'feedOnDeath heals twice as much for a friend',
      [Effect.feedOnDeath, { ...DOMAIN, ...ALLIES, power: 100, condition: [2, MARK] }],
      (s) => {
        wound(s.own.slice(0, 1), 500)
        suffer(s, 9000, s.own.slice(1, 2))
        return [s.owner.hp, s.owner.has_status(MARK)]
      },
      [700, 0],
    ],
    [
      'bequeathSeized works out the heirs anew even when nothing was seized',
      [Effect.bequeathSeized, { ...DOMAIN, ...ALLIES, power_supplement: 27000, condition: [0] }],
      (s) => {
        s.owner.set_spare_hp(17.4)
        suffer(s, 9000, s.own.slice(1, 2))
        return s.owner.get_spare_hp()
      },
      17,
    ],
    [
      'burstOnDeath bursts on the neighbours',
      [Effect.burstOnDeath, { ...DOMAIN, power: 100, condition: [BURN] }],
      (s) => {
        const friend = s.own[1] as BattleUnit
        s.give(friend, BURN, 3)
        suffer(s, 9000, [friend])
        return [s.has(BURN, s.own), s.lost(s.own)]
      },
      [
        [0, 0, 0],
        [0, 1000, 0],
      ],
    ],
    [
      'reviveOnDeath may bring back the one who just died',
      [Effect.reviveOnDeath, { ...DOMAIN, power: 200 }],
      (s) => {
        suffer(s, 9000, s.own.slice(2))
        return s.own.map((unit) => unit.hp)
      },
      [1000, 1000, 200],
    ],
    [
      'gainActionPointsOnDeath counts a death once a unit',
      [Effect.gainActionPointsOnDeath, { ...DOMAIN, power: 2 }],
      (s) => {
        const friend = s.own[1] as BattleUnit
        const before = s.owner.team.action_point
        for (const _death of [1, 2]) {
          friend.hp = 1
          suffer(s, 9000, [friend])
        }
        return s.owner.team.action_point - before
      },
      2,
    ],
    [
      'attachPerLayerBeforeDying passes a dying unit’s statuses on',
      [Effect.attachPerLayerBeforeDying, { ...DOMAIN, ...ALLIES, power_supplement: BURN, ...attaching(BOOST) }],
      (s) => {
        s.give(s.own[1] as BattleUnit, BURN, 2)
        suffer(s, 9000, s.own.slice(1, 2))
        return s.has(BOOST, s.own)
      },
      [2, 0, 2],
    ],
  ])('%s', run)

  it('freePrisonersOnDeath frees its prisoners, strikes them, and still counts as failed', () => {
    const s = new PassiveStage([Effect.freePrisonersOnDeath, { ...IN_DEATH, power: 500 }])
    const prisoner = s.rival[1] as BattleUnit
    s.owner.battle_field.battle_queue.move_to_black_room(s.owner, prisoner, s.fx)
    suffer(s, 9000, [s.owner], first(s.rival))
    expect([prisoner.is_in_black_room(), s.lost(), s.triggers]).toEqual([false, [0, 50, 0], 1])
  })
})
