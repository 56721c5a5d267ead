/*
 * Checks the round-end routines by playing short scenes on a small stage with three units a side.
 * A case in the table holds a title, the effect with its config, a scene that returns what it
 * observed, the expected value and, where needed, options for the stage; `run` plays them. Scenes
 * that count rounds, touch the status or look at the logged errors are written out below the
 * table. The expected numbers rest on the stage's usual units, with 1000 max HP and an attack of
 * 100.
 */
import { describe, expect, it } from 'vitest'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import {
  ALL,
  ALLIES,
  attaching,
  BOOST,
  BURN,
  type Case,
  errors,
  first,
  fixDice,
  MARK,
  PassiveStage,
  run,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

// Runs once on loading, before any case, because several of the tested routines roll or shuffle
// and the expected values are exact.
fixDice()
/** the unit qualifies while it carries a mark */
const MARKED = { target_select: 201, target_select_supplement: [MARK], target_select_flag: '110' }

describe('at the end of a round', () => {
  it.each<Case>([
    [
      'strikeRepeatedlyAtRoundEnd strikes anew each time, no unit more often than allowed',
      [Effect.strikeRepeatedlyAtRoundEnd, { ...ALL, condition: [4, 1] }],
      (s) => {
        // Four strikes with at most one hit a unit: the three rivals lose 100 each, and the fourth
        // strike finds nobody left.
        s.roundEnd()
        return s.lost()
      },
      [100, 100, 100],
    ],
    [
      'strikeIfStillAtRoundEnd strikes and feeds its owner, who kept still',
      [Effect.strikeIfStillAtRoundEnd, { power: 500, power_supplement: 400, condition: [1, 1000, MARK] }],
      (s) => {
        // The owner starts wounded so that the heal shows. The strike deals 500‰ of 100, which is
        // 50, and 400‰ of that heals 20, hence 520. Only the burning rival gets the mark.
        s.owner.hp = 500
        s.give(first(s.rival), BURN)
        s.roundEnd()
        return [s.lost(), s.owner.hp, s.has(MARK)]
      },
      [[50, 0, 0], 520, [1, 0, 0]],
    ],
    [
      'strikeIfStillAtRoundEnd lets an owner rest that has acted',
      [Effect.strikeIfStillAtRoundEnd],
      (s) => {
        s.owner.has_attacked = true
        s.roundEnd()
        return s.lost()
      },
      [0, 0, 0],
    ],
    [
      'releaseStoredAtRoundEnd deals what the skill has stored, once',
      [Effect.releaseStoredAtRoundEnd, { ...ALL, power_supplement: 0 }],
      (s) => {
        // With `power_supplement` 0 the store isn't divided, so each rival loses the full 95. The
        // second round finds an empty store and must not trigger.
        s.fx.owner_skill.data = 95
        s.roundEnd()
        s.roundEnd()
        return [s.lost(), s.triggers, s.fx.owner_skill.data]
      },
      [[95, 95, 95], 1, 0],
    ],
    [
      'dispelSelfAtRoundEnd needs more statuses than its number',
      [Effect.dispelSelfAtRoundEnd, { status_id: [3, BURN], status_prob: 1000, power: 9, power_supplement: 2 }],
      (s) =>
        [2, 3].map((burns) => {
          // Gives just the difference, so that the owner has exactly 2 and then 3 burns. Two isn't
          // more than `power_supplement` and stays; three are all dispelled.
          s.give(s.owner, BURN, burns - s.owner.has_status(BURN))
          s.roundEnd()
          return s.owner.has_status(BURN)
        }),
      [2, 0],
    ],
    [
      'shedStatusAtRoundEnd uses up a status of a unit that passes',
      [Effect.shedStatusAtRoundEnd, { ...MARKED, power: 2, power_supplement: BOOST }],
      (s) => {
        // The first round fails for want of the mark. The second takes 2 of the 3 layers and
        // leaves 1.
        s.give(s.owner, BOOST, 3)
        s.roundEnd()
        s.give(s.owner, MARK)
        s.roundEnd()
        return [s.triggers, s.owner.has_status(BOOST)]
      },
      [1, 1],
    ],
    [
      'dispelForStatusesAtRoundEnd pays a gift for every two dispelled statuses',
      [
        Effect.dispelForStatusesAtRoundEnd,
        { ...ALL, status_id: [7], status_prob: 1000, power: 5, condition: [2, MARK] },
      ],
      (s) => {
        // Five statuses at one gift per two make 2.5, and the expected 3 shows that the last,
        // incomplete pair is paid as well.
        s.give(first(s.rival), BOOST, 5)
        s.roundEnd()
        return [s.has(BOOST), s.has(MARK, s.own)]
      },
      [
        [0, 0, 0],
        [3, 0, 0],
      ],
    ],
    [
      'attachAtRoundEnd boosts its two targets',
      [Effect.attachAtRoundEnd, { target_max_num: 2, ...attaching(BOOST) }],
      (s) => {
        s.roundEnd()
        return s.has(BOOST)
      },
      [1, 1, 0],
    ],
    ...(
      [
        ['healMissingAtRoundEnd', 'three tenths of what it lacks', { power: 300 }, 580],
        ['healSelfAtRoundEnd', 'three tenths of its attack', { power: 300 }, 430],
      ] as const
    ).map(
      ([name, amount, row, hp]): Case => [
        `${name} heals its marked owner by ${amount}`,
        [Effect[name], { ...MARKED, ...row }],
        (s) =>
          s.own.slice(0, 2).map(() => {
            // Every pass resets the HP to 400, and the mark comes only after the first pass, so
            // that only the second one heals. 300‰ of the missing 600 gives 580; 300‰ of an attack
            // of 100 gives 430.
            wound(s.own, 400)
            s.roundEnd()
            s.give(s.owner, MARK)
            return s.own.map((unit) => unit.hp)
          }),
        [
          [400, 400, 400],
          [hp, 400, 400],
        ],
      ],
    ),
    [
      'healWeakSelfAtRoundEnd heals an owner with less than half of its HP by a fifth',
      [Effect.healWeakSelfAtRoundEnd, { power: 500, power_supplement: 200 }],
      (s) =>
        [500, 499].map((hp) => {
          // Tests the edge: 500 isn't below 500‰ and gets nothing, while 499 gains a fifth of
          // 1000.
          s.owner.hp = hp
          s.roundEnd()
          return s.owner.hp
        }),
      [500, 699],
    ],
    [
      'attachToSelfAtRoundEnd boosts its marked owner',
      [Effect.attachToSelfAtRoundEnd, { ...MARKED, ...attaching(BOOST) }],
      (s) =>
        [1, 2].map(() => {
          // The mark is given after the first round, so the first result shows the check failing
          // and the second shows it passing.
          s.roundEnd()
          s.give(s.owner, MARK)
          return s.has(BOOST, s.own)
        }),
      [
        [0, 0, 0],
        [1, 0, 0],
      ],
    ],
    [
      'hurtOwnerAtRoundEnd hurts its owner by half of the giver’s attack',
      [Effect.hurtOwnerAtRoundEnd, { power: 500 }],
      (s) => {
        // The expected 150 is 500‰ of the attack of 300 set for the first rival, who is the giver
        // here. With the owner's own attack it would be 50.
        s.roundEnd()
        return [s.lost(s.own), s.lost()]
      },
      [
        [150, 0, 0],
        [0, 0, 0],
      ],
      { taught: true, rival: [{ attack: 300 }, {}, {}] },
    ],
    [
      'hurtOwnerByStoredAtRoundEnd takes back what keepExcessHeal has kept',
      [[Effect.hurtOwnerByStoredAtRoundEnd], [Effect.keepExcessHeal]],
      (s) => {
        // The first heal of 50 just fills the owner up and leaves no excess, so nothing triggers.
        // The second, of 70, is all excess and comes back as damage.
        s.owner.hp = 950
        s.heal(s.owner, [s.owner], 50)
        s.roundEnd()
        const before = s.triggers
        s.heal(s.owner, [s.owner], 70)
        s.roundEnd()
        return [before, s.lost(s.own)]
      },
      [0, [70, 0, 0]],
      { taught: true },
    ],
  ])('%s', run)

  it('healOrReviveAtRoundEnd brings a teammate back every other round and heals in the others', () => {
    // Revives with 400 HP and then has to wait two rounds: rounds 1 and 3 revive, and round 2
    // heals the owner by 100 instead.
    const s = new PassiveStage([Effect.healOrReviveAtRoundEnd, { ...ALLIES, power: 1000, condition: [400, 2] }])
    const friend = s.own[1] as BattleUnit
    s.owner.hp = 500
    const story = [1, 2, 3].map((round) => {
      // The friend is put to death again before each round, so that there is always someone to
      // revive.
      friend.hp = 0
      s.roundEnd(round)
      return [friend.hp, s.owner.hp]
    })
    expect(story).toEqual([
      [400, 500],
      [0, 600],
      [400, 600],
    ])
  })

  it('damageOverTime burns for what the giver was worth when the status came', () => {
    const s = new PassiveStage([Effect.damageOverTime, { power: 300 }], { taught: true })
    // the status that taught the skill carries no kind of damage over time, so that its tick is worth nothing by itself
    const status = s.fx.owner_status
    // Overwrites what `init` stored. The loss of 42 then proves that the tick is read from the
    // status and not worked out anew from `power`.
    if (status) {
      status.dot_value = 42
    }
    s.roundEnd()
    expect(s.lost(s.own)).toEqual([42, 0, 0])
  })

  it('healOverTime heals by the giver’s attack', () => {
    const s = new PassiveStage([Effect.healOverTime, { power: 1500 }], { taught: true })
    s.owner.hp = 500
    s.roundEnd()
    // 1500‰ of the giver's attack of 100 heals 150.
    expect(s.owner.hp).toBe(650)
  })

  it('healOverTime without a giver says so', () => {
    const s = new PassiveStage([Effect.healOverTime])
    s.roundEnd()
    // The missing giver is reported twice, once by `init` and once by `run`, and the effect never
    // triggers.
    expect([s.triggers, errors.length]).toEqual([0, 2])
  })
})
