/*
 * Plays the effects around healing in staged battles, first those on the healer's side and then
 * those on the patient's. Each row gives a title, the effects with their config, a script, the
 * expected result and, if needed, the units. The scripts wound units, heal them directly or
 * indirectly, and return HP, losses, statuses or counters. Effects that store an amount are paired
 * with one that releases it at the end of the round, so that the store shows up as damage. Rows
 * for one kind of heal also make the other kind, to show that it is ignored.
 */
import { describe, it } from 'vitest'
import { OWN_TEAM } from '../../battle/testing/battle'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { healData } from '../effects/requests'
import {
  ALL,
  ALLIES,
  attaching,
  BOOST,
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
  STRIKE,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

// The rows compare exact HP, so no chance in the battle may shift the numbers.
fixDice()
/** the effect aims at the unit that is healed */
const PATIENT = { target_select: 7 }

/** An indirect heal by a skill that does nothing besides. */
const healIndirectly = (s: PassiveStage, patients: BattleUnit[], heal: number): unknown =>
  s.owner.make_skill(STRIKE, 1)?.active_effect[0]?.heal(patients, { heal })

describe('heals', () => {
  it.each<Case>([
    [
      'storeHeal stores heals for 3008',
      [[Effect.storeHeal], [Effect.releaseStoredAtRoundEnd, { ...ALL, power: 1000, power_supplement: 0 }]],
      (s) => {
        // Three heals of 40 are stored as 120, and the second effect releases all of it on each
        // rival at a power of 1000.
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
        // Heals 2 × 400 = 800. Half of it is 400, split over the two targets the config allows, so
        // the third rival loses nothing.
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
        // `s.heal` yields no value, so `??` moves on to the HP after the heal.
        return s.heal(s.owner, [s.owner], 100) ?? s.owner.hp
      },
      700,
    ],
    [
      'shieldByExcessHeal makes a shield of what is too much',
      [Effect.shieldByExcessHeal, { power: SHIELD }],
      (s) =>
        [400, 700].map((heal) => {
          // Wounds the units anew before each heal, so both are measured against 500 missing HP:
          // 400 leaves no excess and 700 leaves 200.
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
        // The third heal finds two boosts and adds none.
        for (const _time of [1, 2, 3]) {
          s.heal(s.owner, [s.owner], 1)
        }
        return s.owner.has_status(BOOST)
      },
      2,
    ],
    [
      'attachAfterHeal lets a friend that heals boost itself',
      [Effect.attachAfterHeal, { ...DOMAIN, ...SELF, ...attaching(BOOST) }],
      (s) => {
        // The friend heals the whole team, yet the boost sits on the friend alone and names it, at
        // position 2, as the giver.
        s.heal(s.own[1] as BattleUnit, s.own, 10)
        return s.own.map((unit) => unit.status.map((status) => status.giver.pos))
      },
      [[], [2], []],
    ],
    ...[undefined, [1]].map(
      (condition): Case => [
        `healMoreAfterHeal heals its owner, too, when a friend heals${condition ? ' in an extra action' : ''}`,
        [Effect.healMoreAfterHeal, { ...DOMAIN, ...SELF, power: 500, condition }],
        (s) => {
          const friend = s.own[1] as BattleUnit
          wound(s.own, 500)
          // HP carries over from the plain heal to the extra action. The friend gains 10 each
          // time, and the owner 50 whenever the effect acts: twice without a condition, and just
          // in the second pass with it.
          return [false, true].map((is_extra_action) => {
            // Builds the request by hand because it has to carry the `is_extra_action` flag.
            s.fx.do_heal(friend, healData(s.fx, friend, [friend], { heal: 10, is_extra_action }))
            return s.own.map((unit) => unit.hp)
          })
        },
        [
          [condition ? 500 : 550, 510, 500],
          [condition ? 550 : 600, 520, 500],
        ],
      ],
    ),
    [
      'shareHeal shares out half of what was healed',
      [Effect.shareHeal, { ...ALLIES, power: 500 }],
      (s) => {
        wound(s.own, 500)
        // 240 healed in all; half of it is 120, or 40 for each of three allies. The first two end
        // at 500 + 120 + 40 = 660 and the third at 540.
        s.heal(s.owner, s.own.slice(0, 2), 120)
        return s.own.map((unit) => unit.hp)
      },
      [660, 660, 540],
    ],
    [
      'healBetterPerDead heals a tenth more for each dead friend of the patient',
      [Effect.healBetterPerDead, { power: 100 }],
      (s) =>
        s.own.slice(1).map((friend) => {
          // One more friend dies in each pass, so the heal of 100 grows to 110 and then 120. A
          // rival dies as well, to show that its team doesn't count.
          friend.hp = 0
          first(s.rival).hp = 0
          // Puts the HP back, so the second pass shows its own heal and not the sum of both.
          s.owner.hp = 500
          s.heal(s.owner, [s.owner], 100)
          return s.owner.hp
        }),
      [610, 620],
    ],
    [
      'attachAfterCure actively gives each patient a boost',
      [
        [Effect.attachAfterCure, { ...PATIENT, ...attaching(BOOST) }],
        [Effect.attachOnGivingStatus, { ...PATIENT, condition: [3, BOOST], ...attaching(MARK) }],
      ],
      (s) => {
        // The second effect answers active gifts alone, so the marks prove that the boosts were
        // given actively. The owner isn't healed and gets neither.
        s.heal(s.owner, s.own.slice(1), 10)
        return [s.has(BOOST, s.own), s.has(MARK, s.own)]
      },
      [
        [0, 1, 1],
        [0, 1, 1],
      ],
    ],
    [
      'storeIndirectHeal stores indirect heals alone',
      [[Effect.storeIndirectHeal], [Effect.releaseStoredAtRoundEnd, { ...ALL, power: 500, power_supplement: 0 }]],
      (s) => {
        // This direct heal must not be stored. The two indirect ones make 80, and at a power of
        // 500 each rival loses 40.
        s.heal(s.owner, s.own, 30)
        healIndirectly(s, s.own.slice(1), 40)
        s.roundEnd()
        return s.lost()
      },
      [40, 40, 40],
    ],
    [
      'attachToIndirectPatient stops at its number',
      [Effect.attachToIndirectPatient, { power: BOOST, power_supplement: 2, ...attaching(BOOST) }],
      (s) => {
        // The direct heal reaches all three and gives no boost. Of the three indirect heals the
        // last finds two boosts and stops there.
        s.heal(s.owner, s.own, 1)
        return [1, 2, 3].map(() => {
          healIndirectly(s, s.own.slice(1, 2), 1)
          return s.has(BOOST, s.own)
        })
      },
      [
        [0, 1, 0],
        [0, 2, 0],
        [0, 2, 0],
      ],
    ],
  ])('%s', run)
})

describe('being healed', () => {
  /** The owner heals its wounded friend by 100, directly and then indirectly; returns the result of `see` after each heal. */
  const healTwice = (s: PassiveStage, see: () => unknown): unknown[] => {
    // A list with the friend alone: the owner heals but isn't a patient, so the readings tell the
    // two apart.
    const patients = s.own.slice(1, 2)
    wound(patients, 500)
    // The heals are wrapped in functions so that the second one waits until `see` has read the
    // state after the first. The first reading is thus due to the direct heal alone.
    return [() => s.heal(s.owner, patients, 100), () => healIndirectly(s, patients, 100)].map((heal) => {
      heal()
      return see()
    })
  }

  // The paired rows run the same two heals of 100. An effect for direct heals shows in the first
  // reading, one for indirect heals not before the second. changeHeal, for example, leaves 30 of
  // the first heal and all of the second, so the loss goes from 500 to 470 and 370;
  // changeIndirectHeal gives 400 and 370.
  it.each<Case>([
    ...(
      [
        ['changeHeal', [470, 370]],
        ['changeIndirectHeal', [400, 370]],
      ] as const
    ).map(
      ([name, lost]): Case => [
        `${name} leaves three tenths of a heal of its kind`,
        [Effect[name], { ...DOMAIN, power: 300 }],
        (s) => healTwice(s, () => s.lost(s.own)[1]),
        lost,
      ],
    ),
    ...(
      [
        ['attachForHeal', [1, 1]],
        ['attachForIndirectHeal', [0, 1]],
      ] as const
    ).map(
      ([name, boosts]): Case => [
        `${name} boosts the patient of a heal of its kind`,
        [Effect[name], { ...DOMAIN, ...PATIENT, ...attaching(BOOST) }],
        (s) => healTwice(s, () => s.has(BOOST, s.own)),
        boosts.map((count) => [0, count, 0]),
      ],
    ),
    ...(
      [
        ['spareHpForHeal', [30, 30]],
        ['spareHpForIndirectHeal', [0, 30]],
      ] as const
    ).map(
      ([name, spare]): Case => [
        `${name} gives its owner spare HP when a friend gets a heal of its kind`,
        [Effect[name], { ...DOMAIN, power: 300 }],
        (s) => healTwice(s, () => s.own.map((unit) => unit.get_spare_hp())),
        spare.map((hp) => [hp, 0, 0]),
      ],
    ),
    [
      'storeExcessIndirectHeal stores what is too much of an indirect heal, up to its limit',
      [Effect.storeExcessIndirectHeal, { power: 120, power_supplement: 1001 }],
      (s) => {
        // A direct heal that is all excess; it must not enter the store.
        s.heal(s.owner, [s.owner], 50)
        // The limit is 120 permille of 1000, so 120. A heal of 70 at 970 HP stores 40, at 930 it
        // just fits and stores nothing, and at full HP it adds 70 to make 110.
        return [970, 930, 1000].map((hp) => {
          s.owner.hp = hp
          healIndirectly(s, [s.owner], 70)
          return s.fx.owner_skill.data
        })
      },
      [40, 40, 110],
    ],
    [
      'noteIndirectHeal counts the indirect heals of marked patients',
      [
        Effect.noteIndirectHeal,
        { ...DOMAIN, target_select: 201, target_select_supplement: [MARK], target_select_flag: OWN_TEAM },
      ],
      (s) =>
        s.own.slice(0, 2).map((unit) => {
          // The first pass marks the owner, but the friend is the patient, so nothing counts. The
          // second pass marks the friend, and the count moves at the indirect heal alone.
          s.give(unit, MARK)
          return healTwice(s, () => s.triggers)
        }),
      [
        [0, 0],
        [0, 1],
      ],
    ],
    [
      'strengthenHealByAttribute adds the patient’s speed to what heals of one skill are worth to it',
      [Effect.strengthenHealByAttribute, { power: 2319, power_supplement: 1004, condition: [SKILL] }],
      (s) => {
        wound(s.own, 500)
        // The friend heals with a skill other than the one in the condition, so its 100 stays 100.
        s.heal(s.own[1] as BattleUnit, [s.owner], 100)
        const before = s.owner.hp
        // The owner's heal comes from the listed skill. The patient's speed of 200 raises it by a
        // fifth, from 100 to 120, which makes 720.
        s.fx.do_heal(s.owner, healData(s.fx, s.owner, [s.owner], { heal: 100 }))
        return [before, s.owner.hp]
      },
      [600, 720],
      { own: [{ skills: [SKILL], speed: 200 }, {}, {}] },
    ],
  ])('%s', run)
})
