/*
 * Plays the effects that react when a unit gives another one a status, each in a small staged
 * battle. A row holds a title, one or more effects with their config, a script that acts on the
 * stage, the result it must return and, where the default units won't do, a setup for them. Most
 * scripts first give a status that must leave the effect idle, take a reading, and then give the
 * one that sets it off. The result therefore shows both the condition and its consequence. All
 * rows go through the shared `run`.
 */
import { describe, it } from 'vitest'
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
  type PassiveStage,
  run,
  SELF,
  SHIELD,
  SKILL,
  STUN,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

// Rows with a rate of 999 expect a failed roll and those with 1000 a passed one, which holds just
// while the dice are fixed.
fixDice()
/**
 * The unit at index 1 gives the statuses. With 200 attack and a power of 500 it strikes or heals
 * for 200 × 0.5 = 100, while the owner heals for 50, so the numbers tell who acted.
 */
const STRONG_FRIEND = { own: [{ skills: [SKILL] }, { attack: 200 }, {}] }
/** the effect aims at the unit that gets the status */
const TAKER = { target_select: 7 }
/** the unit qualifies while it carries a mark */
const MARKED = { target_select: 201, target_select_supplement: [MARK] }

/** The owner's friend gives the first rival a status. */
const give = (s: PassiveStage, status: number): void => s.give(first(s.rival), status, 1, s.own[1])
/**
 * Goes through `fx.give` to set `is_active`, which attachOnGivingStatus and passOnGivenStatus
 * demand; `give` leaves it unset.
 */
const activelyGive = (s: PassiveStage, status: number): unknown =>
  s.fx.give(first(s.rival), status, { giver: s.own[1], is_active: true })

describe('statuses that a unit gives', () => {
  it.each<Case>([
    [
      'strikeByCombination combines two statuses into an attack',
      [Effect.strikeByCombination, { power: 800, condition: [BURN, BOOST] }],
      (s) => {
        const target = first(s.rival)
        s.give(target, BURN, 1, s.owner)
        // A burn alone is no combination, so this reads 0. The boost completes the pair: both
        // statuses go and a power of 800 costs the target 80.
        const before = s.lost()[0]
        s.give(target, BOOST, 1, s.owner)
        return [before, s.lost()[0], target.status.length]
      },
      [0, 80, 0],
    ],
    [
      'burstGivenLayers reaches the neighbours',
      [Effect.burstGivenLayers, { power: 100, condition: [BURN, 2] }],
      (s) => {
        // Two layers double the power from 100 to 200, so the target and both neighbours lose 20
        // each.
        s.give(first(s.rival), BURN, 2, s.owner)
        return [s.lost(), s.has(BURN)]
      },
      [
        [20, 20, 20],
        [0, 0, 0],
      ],
    ],
    [
      'attachOnGivingEnough attaches without a trigger',
      [Effect.attachOnGivingEnough, { power: BURN, power_supplement: 2, ...attaching(MARK) }],
      (s) => {
        s.give(first(s.rival), BURN, 2, s.owner)
        return [s.has(MARK), s.triggers]
      },
      [[1, 0, 0], 0],
    ],
    [
      'attachOnGivingStatus marks a unit to which a friend actively gives a burn',
      [Effect.attachOnGivingStatus, { ...DOMAIN, ...TAKER, condition: [3, BURN], ...attaching(MARK) }],
      (s) => {
        // Neither of these two sets the effect off: the burn isn't active and the boost isn't
        // listed.
        give(s, BURN)
        activelyGive(s, BOOST)
        const before = s.has(MARK)
        activelyGive(s, BURN)
        // The target ends with two burns, a boost and the mark. The giver of all four is at
        // position 2, so the mark counts as the friend's gift and not the owner's.
        return [before, s.has(MARK), first(s.rival).status.map((status) => status.giver.pos)]
      },
      [
        [0, 0, 0],
        [1, 0, 0],
        [2, 2, 2, 2],
      ],
    ],
    ...[1000, 999].map(
      (rate): Case => [
        `passOnGivenStatus passes an active burn on to the unit’s neighbours, by chance (${rate})`,
        [Effect.passOnGivenStatus, { ...DOMAIN, target_select: 8, power: rate, condition: [3, BURN] }],
        (s) => {
          // The target gets its burns from the friend in any case. Just the active one may spread,
          // which gives each neighbour one burn when the roll passes and none at 999.
          give(s, BURN)
          activelyGive(s, BOOST)
          const before = [s.has(BURN), s.has(BOOST)]
          activelyGive(s, BURN)
          return [...before, s.has(BURN)]
        },
        [[1, 0, 0], [1, 0, 0], rate === 1000 ? [2, 1, 1] : [2, 0, 0]],
      ],
    ),
    ...[undefined, [999]].map(
      (condition): Case => [
        `hardenGivenStatus lets burns resist a dispel${condition ? ', by chance' : ''}`,
        [
          [Effect.hardenGivenStatus, { power: 1000, power_supplement: 103, condition }],
          [Effect.dispelAtRoundStart, { ...ALL, status_id: [8], status_prob: 1000, power: 9 }],
        ],
        (s) => {
          // Both statuses face the same dispel, but the burn alone has the sort 103 that the
          // effect hardens. When the roll at 999 fails, the burn goes as well.
          s.give(first(s.rival), BURN, 1, s.owner)
          s.give(first(s.rival), STUN, 1, s.owner)
          s.roundStart()
          return first(s.rival).status.map((status) => status.cfg.id)
        },
        condition ? [] : [BURN],
      ],
    ),
    ...(
      [
        ['healOnGivingStatus', 'its owner', [550, 500, 500]],
        ['giverHealsOnGivingStatus', 'the giver', [500, 600, 500]],
      ] as const
    ).map(
      ([name, patient, healed]): Case => [
        `${name} heals ${patient} when a friend gives a burn`,
        [Effect[name], { ...DOMAIN, ...SELF, power: 500, condition: [3, BURN] }],
        (s) => {
          // The boost must heal nobody. After the burn the first unit gains 50 or the second one
          // 100, depending on who is the healer.
          wound(s.own, 500)
          give(s, BOOST)
          const before = s.lost(s.own)
          give(s, BURN)
          return [before, s.own.map((unit) => unit.hp)]
        },
        [[500, 500, 500], healed],
        STRONG_FRIEND,
      ],
    ),
    [
      'spendStatusesToStrike lets the giver strike for one burn and one boost',
      [Effect.spendStatusesToStrike, { ...DOMAIN, power: 500, condition: [BURN, BOOST] }],
      (s) => {
        // Two burns without a boost don't pay for a strike. The boost does, and the second burn is
        // left over because a strike takes one of each.
        give(s, BURN)
        give(s, BURN)
        const before = s.lost()
        give(s, BOOST)
        return [before, s.lost(), s.has(BURN), s.has(BOOST)]
      },
      [
        [0, 0, 0],
        [100, 0, 0],
        [1, 0, 0],
        [0, 0, 0],
      ],
      STRONG_FRIEND,
    ],
    [
      'strikeOnGivingStatus lets a friend strike a unit to which it gives a burn',
      [Effect.strikeOnGivingStatus, { ...DOMAIN, power: 500, condition: [3, BURN] }],
      (s) =>
        [BOOST, BURN].map((status) => {
          give(s, status)
          return s.lost()
        }),
      [
        [0, 0, 0],
        [100, 0, 0],
      ],
      STRONG_FRIEND,
    ],
    [
      'strikeCappedOnGivingStatus lets a friend strike a marked unit, up to a share of its attack',
      [
        Effect.strikeCappedOnGivingStatus,
        { ...MARKED, flag: '10', target_select_flag: '110', power: 500, condition: [300, 1002, 3, BURN] },
      ],
      (s) =>
        [BURN, MARK, BURN].map((status) => {
          // The first burn meets an unmarked unit and the mark isn't a listed status, so neither
          // leads to a strike. The last burn would cost 100 but is capped at 300 / 1000 × 200 =
          // 60.
          give(s, status)
          return s.lost()[0]
        }),
      [0, 0, 60],
      STRONG_FRIEND,
    ],
    [
      'attachOnEnoughStatuses boosts a unit with two burns',
      [
        Effect.attachOnEnoughStatuses,
        { ...TAKER, power: 2, condition: [3, BURN], times_per_round: 1, ...attaching(BOOST) },
      ],
      (s) =>
        [1, 2].map(() => {
          // One burn is below the power of 2; the second reaches it.
          s.give(first(s.rival), BURN, 1, s.owner)
          return s.has(BOOST)
        }),
      [
        [0, 0, 0],
        [1, 0, 0],
      ],
    ],
    [
      'attachToSelfOnGivingStatus boosts its marked owner when a friend gives a burn',
      [Effect.attachToSelfOnGivingStatus, { ...DOMAIN, ...MARKED, condition: [3, BURN], ...attaching(BOOST) }],
      (s) => {
        // The first burn finds the owner unmarked, and the shield comes from the friend but isn't
        // listed. Just the last burn meets both conditions.
        give(s, BURN)
        s.give(s.owner, MARK)
        give(s, SHIELD)
        const before = s.has(BOOST, s.own)
        give(s, BURN)
        return [before, s.has(BOOST, s.own)]
      },
      [
        [0, 0, 0],
        [1, 0, 0],
      ],
    ],
  ])('%s', run)
})
