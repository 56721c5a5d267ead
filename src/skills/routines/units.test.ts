import { describe, expect, it } from 'vitest'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { actionData } from '../effects/requests'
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
  STRIKE,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const IN_DEATH = { flag: '100000' }

/** The first rival strikes the units with that much damage. */
function suffer(s: PassiveStage, damage: number, units: readonly BattleUnit[] = [s.owner]): void {
  s.attack(first(s.rival), units, { skill_factor: damage * 10 })
}
/** What each of several blows takes from the owner. */
const losses = (s: PassiveStage, ...blows: number[]): number[] =>
  blows.map((damage) => {
    const before = s.owner.hp
    suffer(s, damage)
    return before - s.owner.hp
  })

describe('actions', () => {
  it.each<Case>([
    [
      'dispelForStrengthBeforeActing strengthens the launch that follows a dispel',
      [
        Effect.dispelForStrengthBeforeActing,
        { ...ALL, status_id: [7], status_prob: 1000, power: 3, condition: [50, 1002, 1002] },
      ],
      (s) =>
        [0, 1].map((boosts) => {
          s.give(first(s.rival), BOOST, boosts)
          const action = actionData(undefined, 0)
          s.owner.events.dispatchEvent(Ev.ACTION_START, s.owner, action)
          return action.attribute_adjust.get(1002)
        }),
      [0, 50],
    ],
    [
      'attachPerLayersBeforeActing counts layers, and tries once for every full two',
      [Effect.attachPerLayersBeforeActing, { power: 2, condition: [201], ...attaching(BOOST) }],
      (s) => {
        s.give(s.owner, MARK, 5)
        s.owner.events.dispatchEvent(Ev.ACTION_START, s.owner)
        return s.owner.has_status(BOOST)
      },
      2,
    ],
    [
      'actAgainAfterActing queues one action fewer each time',
      [Effect.actAgainAfterActing, { power: 600, power_supplement: 1000, condition: [STRIKE, 2, 4] }],
      (s) => {
        const { battle_queue } = s.owner.battle_field
        const counts: (number | undefined)[] = []
        for (let record = {}, go = true; go; ) {
          s.owner.events.dispatchEvent(Ev.ACTION_END, s.owner, record)
          const entry = battle_queue.pop()
          go = entry?.data !== undefined
          record = entry?.data ?? {}
          counts.push(entry?.data?.combo_hit_count)
        }
        return counts
      },
      [3, 2, 1, 0, undefined],
    ],
    [
      'burstTicksAfterActing bursts the rivals’ burns, if there are any',
      [Effect.burstTicksAfterActing, { power: 2, power_supplement: 2 }],
      (s) => {
        s.owner.events.dispatchEvent(Ev.ACTION_END, s.owner, {})
        const before = s.triggers
        s.burn(s.rival[1] as BattleUnit, 30, 3)
        s.owner.events.dispatchEvent(Ev.ACTION_END, s.owner, {})
        return [before, s.triggers, s.lost(), s.has(BURN)]
      },
      [0, 1, [120, 0, 0], [2, 1, 0]],
    ],
    [
      'strikeWithHpAfterActing never takes its owner’s last HP',
      [Effect.strikeWithHpAfterActing, { power: 300, power_supplement: 1000 }],
      (s) =>
        [200, 1].map((hp) => {
          s.owner.hp = hp
          s.owner.events.dispatchEvent(Ev.ACTION_END, s.owner, {})
          return [s.owner.hp, s.lost()[0]]
        }),
      [
        [1, 199],
        [1, 199],
      ],
    ],
    [
      'replaceAction puts another skill in place of the turn',
      [Effect.replaceAction, { power: 500, condition: [STRIKE] }],
      (s) => {
        s.owner.action()
        return s.lost()
      },
      [50, 50, 50],
    ],
  ])('%s', run)

  it('attachOnSelfHarm answers self-harm', () => {
    const s = new PassiveStage([Effect.attachOnSelfHarm, attaching(MARK)])
    s.fx.harm_self(s.owner, 10)
    expect([s.owner.hp, s.has(MARK)]).toEqual([990, [1, 0, 0]])
  })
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
    suffer(s, 9000)
    expect([prisoner.is_in_black_room(), s.lost(), s.triggers]).toEqual([false, [0, 50, 0], 1])
  })
})
