/*
 * Checks the effects that follow a landed attack or an indirect hit by playing small battles and
 * comparing lost HP, healed HP or statuses. Table rows hold a title, the effects with their
 * settings, an action on the stage, the expected outcome and sometimes options for the stage;
 * `run` plays them. With the default units a plain blow takes 100, so what goes beyond that in a
 * rival's losses comes from the effect under test.
 */
import { describe, expect, it } from 'vitest'
import { RIVALS } from '../../battle/testing/battle'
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
  first,
  fixDice,
  hits,
  MARK,
  PassiveStage,
  run,
  SELF,
  SHIELD,
  SKILL,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
/**
 * The attribute that the caps below are a share of: 400 permille of it is 40 points for an attack
 * of 100.
 */
const ATTACK = 1002

/** The owner strikes the first rivals, `targets` of them; returns the lost HP of all rivals. */
function strike(s: PassiveStage, targets = 1): number[] {
  s.attack(s.owner, s.rival.slice(0, targets))
  // Losses add up within one case, so a second call includes the first. Where a case needs the
  // damage of one blow alone, it uses `hits` instead.
  return s.lost()
}

describe('after an attack that has landed', () => {
  it.each<Case>([
    [
      'strikeAgain strikes again, up to its cap',
      [Effect.strikeAgain, { condition: [400, 1002] }],
      (s) => strike(s, 2),
      [140, 140, 0],
    ],
    [
      'healByDamage feeds on the burning',
      [Effect.healByDamage, { ...SELF, power: 500, condition: [3, BURN] }],
      (s) => {
        wound(s.own, 500)
        // Three rivals are struck for 100 each but just one burns, so half of 100 is healed, not
        // half of 300.
        s.give(first(s.rival), BURN)
        strike(s, 3)
        return s.owner.hp
      },
      550,
    ],
    [
      'strikePerDebuff is worth more for every debuff',
      [Effect.strikePerDebuff, { power: 100, ...ALL }],
      (s) => {
        // Three burns at 100 permille add 30 to the first rival; the second has no debuff and
        // takes the plain 100.
        s.give(first(s.rival), BURN, 3)
        return strike(s, 2)
      },
      [130, 100, 0],
    ],
    [
      'shieldByDamage turns damage into shields',
      [Effect.shieldByDamage, { ...ALLIES, power: 500, power_supplement: SHIELD }],
      (s) => {
        // Two victims make 200 damage, and half of it goes to each ally in full, not divided among
        // them.
        strike(s, 2)
        return s.own.map((unit) => s.fx.shield_total(unit))
      },
      [100, 100, 100],
    ],
    [
      'healPerStruckMatch heals once for every victim',
      [Effect.healPerStruckMatch, { power: 50 }],
      (s) => {
        wound(s.own, 500)
        // Each of the three victims brings a separate heal of 50, hence 500 + 150.
        strike(s, 3)
        return s.owner.hp
      },
      650,
    ],
    [
      'healMissingPerStruckMatch reckons each heal anew',
      [Effect.healMissingPerStruckMatch, { power: 0, condition: [100] }],
      (s) => {
        wound(s.own, 0)
        // With 999 HP missing, a tenth rounds to 100; after the first heal 898 are missing, which
        // gives 90. Each heal brings one point more than that, hence 101 and 91.
        s.owner.hp = 1
        strike(s, 2)
        return s.owner.hp
      },
      1 + 101 + 91,
    ],
    [
      'strikeWithShields strikes with its shields',
      [Effect.strikeWithShields],
      (s) => {
        // Two shields of 60 add 120 to the plain blow.
        s.give(s.owner, SHIELD, 2, s.owner, 60)
        return strike(s)
      },
      [220, 0, 0],
    ],
    [
      'leapToOthers leaps over to the others',
      [Effect.leapToOthers, { power: 500, condition: [1, 1000, 2] }],
      (s) => strike(s),
      [150, 50, 50],
    ],
    [
      'strikePerStatus counts a victim’s statuses',
      [Effect.strikePerStatus, { power: 200, condition: [3, BURN] }],
      (s) => {
        // Each burn is worth 200 permille, so three add 60; the second rival has none and gets
        // nothing extra.
        s.give(first(s.rival), BURN, 3)
        return strike(s, 2)
      },
      [160, 100, 0],
    ],
    [
      'drainToStrike shares out what friends give, who keep their last HP',
      [Effect.drainToStrike, { ...ALLIES, power: 600, power_supplement: 1002, condition: [5000, 1002, MARK] }],
      (s) => {
        // Each friend gives 60, but the one with 11 HP gives 10 and keeps 1, which makes 130. The
        // two victims share that as 65 each on top of 100, and the owner gets 130 back after
        // paying its own 60. The cap of 500 is not reached.
        wound(s.own, 500)
        ;(s.own[1] as BattleUnit).hp = 11
        strike(s, 2)
        return [s.own.map((unit) => unit.hp), s.lost(), s.has(MARK, s.own), s.triggers]
      },
      [[500 - 60 + 130, 1, 440], [165, 165, 0], [1, 1, 1], 0],
    ],
    [
      'strikeNeighbours reaches the neighbours with half the damage',
      [Effect.strikeNeighbours, { power: 1000, condition: [0, 0, 1, 500] }],
      (s) => strike(s),
      [100, 50, 50],
    ],
    [
      'payStatusToStrike pays with marks',
      [Effect.payStatusToStrike, { ...ALL, condition: [BOOST, 3] }],
      (s) => {
        // Two marks are below the price of three, so the first strike stays plain. Two more make
        // four: the second strike pays three, leaves one and costs all rivals another 100.
        s.give(s.owner, BOOST, 2)
        strike(s)
        s.give(s.owner, BOOST, 2)
        return [strike(s), s.owner.has_status(BOOST)]
      },
      [[300, 100, 100], 1],
    ],
    [
      'strikeOnceMore strikes the front row again, up to its cap',
      [Effect.strikeOnceMore, { target_select: 301, power: 500, condition: [400, ATTACK] }],
      (s) => strike(s, 3),
      [140, 140, 100],
    ],
    [
      'strikeAgainWithLayers wants exactly two marks on its owner',
      [Effect.strikeAgainWithLayers, { power: 500, condition: [MARK, 2] }],
      (s) =>
        [1, 2, 3].map(() => {
          // Marks pile up over the rounds to one, two and three, so the extra 50 may show in the
          // middle round alone.
          s.give(s.owner, MARK)
          return hits(s)[0]
        }),
      [100, 150, 100],
    ],
    ...[1000, 999].map(
      (rate): Case => [
        `strikeOthers strikes two units by chance, up to its cap, and puts out their burns (${rate})`,
        [Effect.strikeOthers, { target_max_num: 2, power: 500, condition: [300, ATTACK, BURN, rate] }],
        (s) => {
          // All three rivals burn, so the result also shows whom the effect passed over. Half the
          // attack would be 50, but the cap holds it to 30. A rate of 999 fails with the fixed
          // dice.
          for (const unit of s.rival) {
            s.give(unit, BURN, 2)
          }
          return [strike(s), s.has(BURN)]
        },
        rate === 1000
          ? [
              [130, 30, 0],
              [0, 0, 2],
            ]
          : [
              [100, 0, 0],
              [2, 2, 2],
            ],
      ],
    ),
    [
      'strikeWithStored strikes with half of what the skill has stored, which stays',
      [Effect.strikeWithStored, { ...ALL, power: 500 }],
      (s) =>
        [0, 80, 80].map((stored) => {
          // `||=` writes while the store is 0, so the rounds strike with 0, 80 and 80. Half of 80
          // costs all rivals 40 in each of the last two rounds, on top of the plain 100 for the
          // first rival.
          s.fx.owner_skill.data ||= stored
          return strike(s)
        }),
      [
        [100, 0, 0],
        [240, 40, 40],
        [380, 80, 80],
      ],
    ],
    [
      'strikeAgainIfAttackerFits lets its owner strike after a marked friend, up to its cap',
      [
        Effect.strikeAgainIfAttackerFits,
        {
          ...DOMAIN,
          target_select: 201,
          target_select_supplement: [MARK],
          power: 500,
          condition: [400, ATTACK],
        },
      ],
      (s) =>
        [0, 1].map((marked) => {
          // The first round marks the owner, which does not help: the friend's blow of 10 stands
          // alone. Once the friend is marked, the owner adds its 50, capped at 40.
          s.give(s.own[marked] as BattleUnit, MARK)
          return hits(s, 1, s.own[1])[0]
        }),
      [10, 50],
      { own: [{ skills: [SKILL] }, { attack: 10 }, {}] },
    ],
    ...[undefined, [400, ATTACK]].map(
      (condition): Case => [
        `giverStrikesAgain strikes the front row with the giver’s attack${condition ? ', up to a share of it' : ''}`,
        [Effect.giverStrikesAgain, { target_select: 301, power: 500, condition }],
        (s) => strike(s, 3),
        condition ? [220, 220, 100] : [250, 250, 100],
        { taught: true, rival: [{ attack: 300 }, {}, {}] },
      ],
    ),
    [
      'strikeAgainIfMany strikes two victims or more again, up to its cap',
      [Effect.strikeAgainIfMany, { power: 500, condition: [2, 400, ATTACK] }],
      (s) => [strike(s, 1), strike(s, 2)],
      [
        [100, 0, 0],
        [240, 140, 0],
      ],
    ],
    ...[
      [[MARK, 100], 30],
      [[MARK, 500, 200, ATTACK, 25], 25],
    ].map(
      ([condition, damage]): Case => [
        `strikeAgainPerLayer strikes the harder the more marks its owner has (${damage})`,
        [Effect.strikeAgainPerLayer, { target_select: 301, power: 100, condition: condition as number[] }],
        (s) => {
          // Two marks at 100 permille on top of a power of 100 make 30 damage; the settings with a
          // cap hold the extra blow to 25.
          s.give(s.owner, MARK, 2)
          return strike(s, 3)
        },
        [100 + Number(damage), 100 + Number(damage), 100],
      ],
    ),
    [
      'strikeWithOthersShields shares out half of its friends’ shields',
      [Effect.strikeWithOthersShields, { target_max_num: 2, power: 500, power_supplement: 7 }],
      (s) => {
        for (const friend of s.own.slice(1)) {
          // The two friends hold 240 in shields; half is 120, and each of the two targets takes
          // 60.
          s.give(friend, SHIELD, 1, friend, 120)
        }
        return strike(s)
      },
      [160, 60, 0],
      { templates: [{ cid: 7, ...ALLIES }] },
    ],
    ...[0, 1].map(
      (marked): Case => [
        `healAfterStrike heals a friend that strikes by half of its ${marked ? 'marked' : 'unmarked'} owner’s attack`,
        [Effect.healAfterStrike, { ...DOMAIN, ...SELF, power: 500, condition: [3, MARK] }],
        (s) => {
          wound(s.own, 500)
          // The friend strikes in both cases, and the mark moves between owner and friend. The
          // friend's attack is 10, so a heal of 50 can only come from the owner's 100.
          s.give(s.own[marked ? 0 : 1] as BattleUnit, MARK)
          hits(s, 1, s.own[1])
          return s.own.map((unit) => unit.hp)
        },
        [500, marked ? 550 : 500, 500],
        { own: [{ skills: [SKILL] }, { attack: 10 }, {}] },
      ],
    ),
    [
      'healMissingAfterStrike heals its targets by a fifth of what the attacker lacks',
      [Effect.healMissingAfterStrike, { ...DOMAIN, ...ALLIES, power: 200 }],
      (s) => {
        wound(s.own, 700)
        // `wound` sets the HP, so the friend now stands at 400 of 1000. A fifth of the 600 it
        // lacks is 120, and the other allies get the same although they lack less.
        wound(s.own.slice(1, 2), 400)
        hits(s, 1, s.own[1])
        return s.own.map((unit) => unit.hp)
      },
      [820, 520, 820],
    ],
    [
      'healAfterCritical heals a friend after its critical hit',
      [Effect.healAfterCritical, { ...DOMAIN, ...SELF, power: 500 }],
      (s) => {
        const friend = s.own[1] as BattleUnit
        wound(s.own, 500)
        // One stage serves both rounds: at 0 the friend's HP stays at 500, at 1000 its hit is
        // critical and heals 50.
        return [0, 1000].map((rate) => {
          friend.adjust_attribute(2305, rate)
          friend.recalc_attribute()
          hits(s, 1, friend)
          return friend.hp
        })
      },
      [500, 550],
    ],
    [
      'shareDamageAsHeal shares out three fifths of the damage as a heal',
      [Effect.shareDamageAsHeal, { ...ALLIES, power: 600 }],
      (s) => {
        wound(s.own, 500)
        // Three fifths of 200 damage are 120, or 40 for each of the three allies.
        strike(s, 2)
        return s.own.map((unit) => unit.hp)
      },
      [540, 540, 540],
    ],
  ])('%s', run)

  it('giverStrikesAfterStrike strikes with the strength of the one who taught it', () => {
    const s = new PassiveStage([Effect.giverStrikesAfterStrike, { power: 500 }], {
      taught: true,
      rival: [{ attack: 300 }, {}, {}],
    })
    // The owner strikes the second rival, which keeps its 100 apart from the 150 that the giver's
    // strike, half of an attack of 300, costs the first.
    s.attack(s.owner, [s.rival[1] as BattleUnit])
    expect(s.lost()).toEqual([150, 100, 0])
  })
})

describe('indirect hits', () => {
  it.each<Case>([
    [
      'feedOnIndirectDamage feeds on indirect damage',
      [
        [Effect.feedOnIndirectDamage, { power: 2000, condition: [MARK, 100] }],
        [Effect.strikeAtRoundStart, { ...ALL }],
      ],
      (s) => {
        wound(s.own, 500)
        // The round start strikes three rivals for 100 each, and 100 permille of those 300 is the
        // heal of 30.
        s.roundStart()
        return s.owner.hp
      },
      530,
    ],
    [
      'strengthenIndirectHit strengthens indirect hits',
      [[Effect.strengthenIndirectHit, { power: 20 }], [Effect.strikeAtRoundStart]],
      (s) => {
        s.roundStart()
        return s.lost()
      },
      [120, 0, 0],
    ],
    [
      'attachAfterIndirectHit answers hits of one kind',
      [
        [Effect.attachAfterIndirectHit, { power: 2000, ...attaching(MARK), target_select_flag: RIVALS }],
        [Effect.strikeAtRoundStart],
        [Effect.strikeAgain],
      ],
      (s) => {
        s.roundStart()
        // The round-start hit has left one mark. The following attack brings another extra strike
        // through `strikeAgain`, yet the marks must stay as they are.
        const before = s.has(MARK)
        strike(s)
        return [before, s.has(MARK)]
      },
      [
        [1, 0, 0],
        [1, 0, 0],
      ],
    ],
  ])('%s', run)
})

it('effects of a normal attack work while it runs', () => {
  const s = new PassiveStage([Effect.healAfterNormalStrike, { ...SELF, power: 500 }])
  wound(s.own, 500)
  strike(s)
  // The first attack was made without `BLOW` and must heal nothing; the second passes it and heals
  // 50.
  const before = s.owner.hp
  s.attack(s.owner, [first(s.rival)], undefined, BLOW)
  expect([before, s.owner.hp]).toEqual([500, 550])
})
