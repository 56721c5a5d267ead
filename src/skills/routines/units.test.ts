/*
 * Checks effects that act around a unit's turn: before it, at its start or end, in its place, or
 * when a unit harms itself. Most rows send the event straight to a unit, so no real turn gets in
 * the way of the numbers; only the replaced action and the test for the fastest unit play turns.
 * Rows follow the same pattern of title, effect, function, expected value and optional set-up.
 * Where a friend acts instead of the owner, the row shows whom the effect listens to.
 */
import { describe, expect, it } from 'vitest'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { actionData } from '../effects/requests'
import {
  ALL,
  attaching,
  BOOST,
  BURN,
  type Case,
  DOMAIN,
  first,
  fixDice,
  MARK,
  PassiveStage,
  run,
  SELF,
  SKILL,
  STRIKE,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()

/**
 * The unit is optional because callers pass an array element. If it were missing, nothing would be
 * sent, and the expected counts would fail.
 */
const begin = (unit?: BattleUnit): void => unit?.events.dispatchEvent(Ev.ACTION_START, unit, actionData(undefined, 0))
const finish = (unit?: BattleUnit): void => unit?.events.dispatchEvent(Ev.ACTION_END, unit, {})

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
          // The action record is kept in a variable because the effect writes its bonus into it.
          // With no boost to dispel the bonus stays 0; with one it is 50.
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
        // Five layers hold two full pairs, so two boosts arrive and the fifth layer counts for
        // nothing.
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
        // Each round feeds the queued action's data back in as the record of the action that has
        // just ended, so the effect can see how many are left. The first record is empty, like
        // that of an ordinary turn. The loop stops once the queue holds no further data, and that
        // last undefined is recorded too.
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
        // Without burns the effect mustn't trigger, so the count is taken before any are given.
        s.owner.events.dispatchEvent(Ev.ACTION_END, s.owner, {})
        const before = s.triggers
        // Two of the three burns, worth 60 a round, go to the first rival and cost it twice that,
        // 120, at once. They stay on it, and the third remains where it was.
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
          // The full share would be more than 200 HP, so the owner stops at 1 and strikes for 199.
          // With 1 HP left there is nothing to give, and the rival's total loss stays at 199.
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
        // Plays a real turn, as the exchange of skills happens inside it and not on an event sent
        // from here.
        s.owner.action()
        return s.lost()
      },
      [50, 50, 50],
    ],
    ...[
      ['with three tenths of the giver’s attack', [1000], 90],
      ['up to a twentieth of it', [1000, 50, 1002], 15],
      ['by chance', [999], 0],
    ].map(
      ([name, condition, lost]): Case => [
        `giverStrikesBeforeActing strikes a friend that acts, ${name}`,
        [Effect.giverStrikesBeforeActing, { ...DOMAIN, power: 300, condition: condition as number[] }],
        (s) => {
          // The giver's attack is 300, so a power of 300 permille costs the friend 90, and a cap
          // of 50 permille lowers that to 15. The fixed dice let even a rate of 999 fail.
          begin(s.own[1])
          return s.lost(s.own)
        },
        [0, lost, 0],
        { taught: true, rival: [{ attack: 300 }, {}, {}] },
      ],
    ),
    [
      'attachBeforeActing boosts the friend that acts',
      [Effect.attachBeforeActing, { ...DOMAIN, ...SELF, ...attaching(BOOST) }],
      (s) => {
        begin(s.own[1])
        return s.has(BOOST, s.own)
      },
      [0, 1, 0],
    ],
    [
      'attachIfFirstToAct boosts the fastest unit alone',
      [Effect.attachIfFirstToAct, { ...DOMAIN, ...SELF, ...attaching(BOOST) }],
      (s) => {
        // Four steps are enough for all three own units to act, ahead of the rivals with their
        // speed of 1. The result lists who has acted to prove that the others had their turn and
        // still got no boost.
        for (let turn = 0; turn < 4; turn++) {
          s.owner.battle_field.stepBattle()
        }
        return [s.own.map((unit) => unit.has_actioned), s.has(BOOST, s.own)]
      },
      [
        [true, true, true],
        [0, 1, 0],
      ],
      { own: [{ skills: [SKILL] }, { speed: 200 }, {}], rival: [{ speed: 1 }, { speed: 1 }, { speed: 1 }] },
    ],
    [
      'attachAfterActing boosts a friend that has acted, while the owner is marked',
      [Effect.attachAfterActing, { ...DOMAIN, target_select: 7, condition: [3, MARK], ...attaching(BOOST) }],
      (s) =>
        [1, 0].map((marked) => {
          // The friend is marked first, which doesn't help, because the condition looks at the
          // owner. Only when the owner has the mark too does the friend's next finished action
          // bring the boost.
          s.give(s.own[marked] as BattleUnit, MARK)
          finish(s.own[1])
          return s.has(BOOST, s.own)
        }),
      [
        [0, 0, 0],
        [0, 1, 0],
      ],
    ],
    [
      'removeStatusesAfterActing puts out the burns of the unit that has acted',
      [Effect.removeStatusesAfterActing, { ...DOMAIN, ...SELF, status_id: [3, BURN] }],
      (s) => {
        // Everyone gets the same burns and boosts, so the result shows both limits: only the unit
        // that acted is cleared, and only of burns.
        for (const unit of s.own) {
          s.give(unit, BURN, 2)
          s.give(unit, BOOST)
        }
        finish(s.own[1])
        return [s.has(BURN, s.own), s.has(BOOST, s.own)]
      },
      [
        [2, 0, 2],
        [1, 1, 1],
      ],
    ],
    [
      'moveTicksAfterActing moves two burns of each rival to its target, at half their strength',
      [Effect.moveTicksAfterActing, { power: 500, power_supplement: 2 }],
      (s) => {
        // Of three burns of 40 two move and arrive as 20 each; the single burn of 20 arrives as
        // 10. Nobody loses HP, since moving a burn doesn't make it tick.
        s.burn(s.rival[1] as BattleUnit, 40, 3)
        s.burn(s.rival[2] as BattleUnit, 20)
        finish(s.owner)
        return [s.has(BURN), first(s.rival).status.map((status) => status.dot_value), s.lost()]
      },
      [
        [3, 1, 0],
        [20, 20, 10],
        [0, 0, 0],
      ],
    ],
    [
      'shedStatusAfterActing takes all boosts of the unit that has acted',
      [Effect.shedStatusAfterActing, { ...DOMAIN, power: BOOST }],
      (s) => {
        // The settings name no number, and both layers go at once, but only from the friend whose
        // action ended.
        for (const unit of s.own) {
          s.give(unit, BOOST, 2)
        }
        finish(s.own[1])
        return s.has(BOOST, s.own)
      },
      [2, 0, 2],
    ],
    [
      'strikeWithStoredAfterActing shares out half of what its status has stored',
      [Effect.strikeWithStoredAfterActing, { ...ALL, power: 500 }],
      (s) => {
        finish(s.owner)
        const before = s.triggers
        // The test satisfies the type checker. Should the status be missing, nothing would be
        // stored and the expected losses would fail. Half of 240 is 120, which three rivals share
        // at 40 each.
        if (s.fx.owner_status) {
          s.fx.owner_status.data = 240
        }
        finish(s.owner)
        return [before, s.lost()]
      },
      [0, [40, 40, 40]],
      { taught: true },
    ],
    ...[
      ['as it is now', 0, 70],
      ['as it was at first', 1, 40],
    ].map(
      ([name, isBase, attack]): Case => [
        `copyAttributeBeforeAction takes over its target’s attack ${name}`,
        [Effect.copyAttributeBeforeAction, { condition: [Number(isBase)] }],
        (s) => {
          // Raising the attack from 40 to 70 sets the two readings apart: the flag decides whether
          // the owner ends up with 40 or 70. The target keeps its 70 either way.
          first(s.rival).adjust_attribute(1002, 30)
          first(s.rival).recalc_attribute()
          s.owner.events.dispatchEvent(Ev.BEFORE_ACTION, s.owner)
          return [s.owner.attr(1002), first(s.rival).attr(1002)]
        },
        [attack, 70],
        { rival: [{ attack: 40 }, {}, {}] },
      ],
    ),
  ])('%s', run)

  it('attachOnSelfHarm answers self-harm', () => {
    const s = new PassiveStage([Effect.attachOnSelfHarm, attaching(MARK)])
    // The owner pays 10 of its 1000 HP. The mark lands on the first rival, since has looks at the
    // rivals when no units are passed.
    s.fx.harm_self(s.owner, 10)
    expect([s.owner.hp, s.has(MARK)]).toEqual([990, [1, 0, 0]])
  })
})
