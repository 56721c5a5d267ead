/*
 * Checks effects that attach, remove or spread statuses once an attack has landed. A row of the
 * table holds a title, an effect with its settings, a function that plays on a stage and returns
 * what it saw, and the value expected; some rows add a set-up of units or templates. The functions
 * attack through the stage and count statuses afterwards. A row that attacks twice does so on one
 * stage, so its second result includes whatever the first attack left behind.
 */
import { describe, expect, it } from 'vitest'
import { OWN_TEAM } from '../../battle/testing/battle'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import {
  ALL,
  attaching,
  BLOW,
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
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

// The rows compare exact counts, even for a drawn number and for critical hits, so chance has to
// be settled before any of them runs.
fixDice()
/** the front row qualifies, which is the first and the second unit */
const FRONT = { target_select: 301 }

/** The owner, or another unit, strikes all rivals. */
const strike = (s: PassiveStage, skill = STRIKE, attacker = s.owner): void =>
  s.attack(attacker, s.rival, undefined, skill)

describe('statuses after an attack that has landed', () => {
  it.each<Case>([
    [
      'attachPerStruck attaches once for every two victims',
      [Effect.attachPerStruck, { ...SELF, power: 2, ...attaching(BOOST) }],
      (s) =>
        [1, 3].map((targets) => {
          // One victim doesn't fill a step of two and gives 0; three fill one step, and the odd
          // victim is dropped, which gives 1.
          s.attack(s.owner, s.rival.slice(0, targets))
          return s.owner.has_status(BOOST)
        }),
      [0, 1],
    ],
    [
      'shedStatusAfterStrike uses up one status when it names no number',
      [Effect.shedStatusAfterStrike, { power: BOOST, power_supplement: 0 }],
      (s) => {
        // Of three boosts two remain, since a number of 0 counts as one. The mark is there to show
        // that other statuses are left alone.
        s.give(s.owner, BOOST, 3)
        s.give(s.owner, MARK)
        strike(s)
        return [s.owner.has_status(BOOST), s.owner.has_status(MARK)]
      },
      [2, 1],
    ],
    [
      'spreadFromStruck spreads from a single victim',
      [Effect.spreadFromStruck, { status_id: [3, BURN], status_prob: 1000, power: 1 }],
      (s) => {
        s.give(first(s.rival), BURN)
        // Two victims are too many for the effect, so the burn stays where it was. The count is
        // read before the second attack, which has one victim and passes the burn on to the
        // others.
        s.attack(s.owner, s.rival.slice(0, 2))
        const before = s.has(BURN)
        s.attack(s.owner, [first(s.rival)])
        return [before, s.has(BURN)]
      },
      [
        [1, 0, 0],
        [1, 1, 1],
      ],
    ],
    [
      'attachDrawnTimes draws how often it attaches',
      [Effect.attachDrawnTimes, { power: 1, power_supplement: 3, ...attaching(BOOST) }],
      (s) => {
        // One draw between 1 and 3 holds for the whole attack: it comes out as 3 here, and both
        // victims get three boosts.
        s.attack(s.owner, s.rival.slice(0, 2))
        return s.has(BOOST)
      },
      [3, 3, 0],
    ],
    [
      'attachToStruck marks those of the front row whom one skill has struck',
      [Effect.attachToStruck, { ...FRONT, condition: [BLOW], ...attaching(MARK) }],
      (s) =>
        [STRIKE, BLOW].map((skill) => {
          // Both skills hit all three rivals. STRIKE isn't in the condition and marks nobody; BLOW
          // is, but the third rival fails the front row check.
          strike(s, skill)
          return s.has(MARK)
        }),
      [
        [0, 0, 0],
        [1, 1, 0],
      ],
    ],
    ...(
      [
        ['attachAfterStrike', 'any attack', [1, 2]],
        ['attachAfterActiveStrike', 'an active skill', [1, 1]],
      ] as const
    ).map(
      ([name, kind, boosts]): Case => [
        `${name} boosts a friend that has struck with ${kind}`,
        [Effect[name], { ...DOMAIN, ...SELF, ...attaching(BOOST) }],
        (s) =>
          [STRIKE, BLOW].map((skill) => {
            // The effect belongs to the owner while a friend strikes, and the friend gets the
            // boost. STRIKE counts for both effects; BLOW raises the count to 2 only where any
            // attack will do.
            strike(s, skill, s.own[1])
            return s.has(BOOST, s.own)
          }),
        boosts.map((count) => [0, count, 0]),
      ],
    ),
    [
      'attachAfterNormalStrike boosts a friend that has struck a normal blow and is marked',
      [Effect.attachAfterNormalStrike, { ...DOMAIN, ...SELF, power: 7, ...attaching(BOOST) }],
      (s) => {
        const friend = s.own[1] as BattleUnit
        // This blow comes before the mark, so template 7 turns the friend down. Had it counted,
        // the last result would be 2 instead of 1.
        strike(s, BLOW, friend)
        s.give(friend, MARK)
        return [STRIKE, BLOW].map((skill) => {
          strike(s, skill, friend)
          return s.has(BOOST, s.own)
        })
      },
      [
        [0, 0, 0],
        [0, 1, 0],
      ],
      { templates: [{ cid: 7, target_select: 201, target_select_supplement: [MARK], target_select_flag: OWN_TEAM }] },
    ],
    [
      'attachToNormallyStruck marks those of the front row whom a normal blow has struck',
      [Effect.attachToNormallyStruck, { ...FRONT, ...attaching(MARK) }],
      (s) =>
        [STRIKE, BLOW].map((skill) => {
          // STRIKE isn't a normal attack and leaves no mark, although it hits the same three
          // rivals as BLOW.
          strike(s, skill)
          return s.has(MARK)
        }),
      [
        [0, 0, 0],
        [1, 1, 0],
      ],
    ],
    [
      'dispelStruck takes two boosts from each victim in the front row',
      [Effect.dispelStruck, { ...FRONT, power: 2, status_id: [7], status_prob: 1000 }],
      (s) => {
        // Three boosts each, so that taking two leaves a remainder: 1 in the front row, against
        // the untouched 3 of the third rival.
        for (const unit of s.rival) {
          s.give(unit, BOOST, 3)
        }
        strike(s)
        return s.has(BOOST)
      },
      [1, 1, 3],
    ],
    [
      'dispelAfterStrike takes a boost from its targets after a normal blow, struck or not',
      [Effect.dispelAfterStrike, { ...ALL, power: 1, condition: [1], status_id: [7], status_prob: 1000 }],
      (s) => {
        for (const unit of s.rival) {
          s.give(unit, BOOST, 2)
        }
        return [STRIKE, BLOW].map((skill) => {
          // Only the first rival is attacked, yet all three lose a boost, because the effect picks
          // its targets by its own scan. STRIKE changes nothing, as condition 1 asks for a normal
          // blow.
          s.attack(s.owner, [first(s.rival)], undefined, skill)
          return s.has(BOOST)
        })
      },
      [
        [2, 2, 2],
        [1, 1, 1],
      ],
    ],
    [
      'attachWhenEnoughLive boosts a friend that strikes while more than two of them live',
      [Effect.attachWhenEnoughLive, { ...DOMAIN, ...SELF, power: 2, ...attaching(BOOST) }],
      (s) =>
        [1, 2].map(() => {
          strike(s, STRIKE, s.own[1])
          // The third friend drops out after the first strike. Three living are more than 2 and
          // bring a boost; two are not, so the count stays at 1.
          wound(s.own.slice(2), 0)
          return s.has(BOOST, s.own)
        }),
      [
        [0, 1, 0],
        [0, 1, 0],
      ],
    ],
    ...(
      [
        ['attachPerCritical', 'its owner for each critical hit', SELF, [2, 0, 0, 0, 0, 0]],
        ['attachPerPlainHit', 'its owner for each hit that wasn’t critical', SELF, [3, 0, 0, 0, 0, 0]],
        ['attachToCriticallyStruck', 'the victims of critical hits', {}, [0, 0, 0, 1, 1, 0]],
      ] as const
    ).map(
      ([name, boosted, aim, boosts]): Case => [
        `${name} boosts ${boosted}`,
        [Effect[name], { ...aim, ...attaching(BOOST) }],
        (s) => {
          const third = s.rival[2] as BattleUnit
          // Five hits, three of them on the third rival: the first two are critical and the other
          // three plain. The effects for the owner therefore count hits and not victims, which
          // gives 2 and 3.
          s.attack(s.owner, [...s.rival, third, third])
          return s.has(BOOST, [...s.own, ...s.rival])
        },
        boosts,
        // the third rival stands every critical hit
        {
          own: [{ skills: [SKILL], attributes: { 2305: 1000 } }, {}, {}],
          rival: [{}, {}, { attributes: { 2306: 1000 } }],
        },
      ],
    ),
  ])('%s', run)

  it('attachSurerByCritical gives critical hits a chance of their own', () => {
    const certain = [100, 1000].map((critical) => {
      // With status_prob at 0 and power at 1000, a mark can only come from a critical hit. The
      // lower critical value yields none under the fixed dice, the higher one marks both victims.
      // Each value needs a fresh stage, or marks would add up.
      const s = new PassiveStage([Effect.attachSurerByCritical, { ...attaching(MARK), status_prob: 0, power: 1000 }], {
        own: [{ skills: [2000], attributes: { 2305: critical } }],
      })
      s.attack(s.owner, s.rival.slice(0, 2))
      return s.has(MARK)
    })
    expect(certain).toEqual([
      [0, 0, 0],
      [1, 1, 0],
    ])
  })
})
