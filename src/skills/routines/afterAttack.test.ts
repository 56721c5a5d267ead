/*
 * Checks the passive routines that answer a finished attack. A row holds a title, the effect with
 * its config overrides, a script that plays on the stage and returns what it observed, and the
 * expected value. The table hands its rows to the shared run helper; the final test builds its
 * stages itself, because it looks at the config of two separate battles. Expected numbers rest on
 * a plain hit costing 100 HP.
 */
import { describe, expect, it } from 'vitest'
import { OWN_TEAM } from '../../battle/testing/battle'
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
  STRIKE,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

// Must come before the cases, since some of them depend on whether a rate just below certainty
// fails.
fixDice()
/**
 * Serves the last test, as the power_supplement of a stage whose case sets none.
 */
const ATTACK = 1002
/** A normal attack that strikes one rival. */
const SINGLE = 1001
/** the unit qualifies while it carries a mark */
const MARKED = { target_select: 201, target_select_supplement: [MARK] }

describe('after an attack', () => {
  it.each<Case>([
    [
      'comboOfScanned goes on for as many links as it drew',
      [Effect.comboOfScanned, { power_supplement: 1000, condition: [STRIKE, 1, 3], ...ALLIES, target_max_num: 1 }],
      (s) => {
        // The opening attack costs the first rival 100, and three links cost all three rivals 100
        // each: 100 + 300 = 400, then 300 and 300.
        hits(s)
        return [s.lost(), s.triggers]
      },
      [[400, 300, 300], 3],
    ],
    [
      'moveTicksAfterAttack moves the rivals’ burns to its target',
      [Effect.moveTicksAfterAttack, { power: 500, power_supplement: 2 }],
      (s) => {
        // Up to 2 layers leave each rival, so 3 becomes 1 and 1 becomes 0. They arrive at half
        // strength: two of 40 turn into 20, and the one of 20 into 10.
        const [, second, third] = s.rival as [BattleUnit, BattleUnit, BattleUnit]
        s.burn(second, 40, 3)
        s.burn(third, 20)
        hits(s)
        return [s.has(BURN), first(s.rival).status.map((status) => status.dot_value)]
      },
      [
        [3, 1, 0],
        [20, 20, 10],
      ],
    ],
    [
      'tickStruck sets off the burns of its victims',
      [Effect.tickStruck, { condition: [3, BURN] }],
      (s) => {
        // Two layers of 40 add 80 to the hit of 100.
        s.burn(first(s.rival), 40, 2)
        return hits(s)
      },
      [180],
    ],
    [
      'feedOnRoundDamage heals for what the round’s attacks dealt, and starts again',
      [Effect.feedOnRoundDamage, { power: 1500, condition: [MARK, 500, SHIELD] }],
      (s) => {
        s.give(s.owner, MARK, 2)
        s.owner.hp = 960
        // The first attack's 100 isn't enough to set anything off. After the second, half of the
        // 200 dealt is healed: 40 fills the owner up to 1000 and the other 60 becomes a shield.
        // The marks are used up.
        const story = [1, 2].map(() => {
          hits(s)
          return [s.owner.hp, s.owner.has_status(MARK), s.fx.shield_total(s.owner)]
        })
        return story
      },
      [
        [960, 2, 0],
        [1000, 0, 60],
      ],
    ],
    [
      'repeatNormalAttack strikes twice with the same skill',
      [Effect.repeatNormalAttack, { power_supplement: 1000, times_per_round: 1 }],
      (s) => {
        // The repeated blow is a normal attack too, but the limit of one per round keeps it from
        // causing another.
        const blows = hits(s, 1, s.owner, BLOW)
        return [blows, s.triggers]
      },
      [[200], 1],
    ],
    [
      'shedStatusAfterAttack trades marks',
      [Effect.shedStatusAfterAttack, { power: MARK, power_supplement: 2, condition: [BOOST] }],
      (s) => {
        s.give(s.owner, BOOST)
        s.give(s.owner, MARK)
        hits(s)
        // One mark is below the required 2, so the boost is still there. The second mark completes
        // the price and the boost goes.
        const before = s.owner.has_status(BOOST)
        s.give(s.owner, MARK)
        hits(s)
        return [before, s.owner.has_status(BOOST)]
      },
      [1, 0],
    ],
    [
      'comboPerStatuses acts once for every three marks',
      [Effect.comboPerStatuses, { power: MARK, power_supplement: 3, condition: [BLOW, 500, 0, 3] }],
      (s) => {
        // 7 marks hold 3 twice, so two links of 50 follow the hit: 100 + 2 * 50 = 200.
        s.give(s.owner, MARK, 7)
        return hits(s)
      },
      [200],
    ],
    [
      'attachEveryNthAttack attaches on every third attack',
      [Effect.attachEveryNthAttack, { power: 3, ...attaching(BOOST) }],
      (s) =>
        [1, 2, 3, 4, 5, 6].map(() => {
          // The boost is read after each attack, so the third and the sixth already show their own
          // gain.
          hits(s)
          return s.has(BOOST)[0]
        }),
      [0, 0, 1, 1, 1, 2],
    ],
    [
      'comboAgainstMatching strikes two more times after a marked victim',
      [Effect.comboAgainstMatching, { ...MARKED, power: 500, power_supplement: 1000, condition: [SINGLE, 2, 2] }],
      (s) => {
        s.give(first(s.rival), MARK)
        // This attack spares the marked rival, so no combo follows. The next one strikes all three
        // for 100, and two links of 50 land on the first rival, which brings all of them to 200.
        s.attack(s.owner, s.rival.slice(1))
        const before = s.lost()
        s.attack(s.owner, s.rival)
        return [before, s.lost()]
      },
      [
        [0, 100, 100],
        [200, 200, 200],
      ],
    ],
    [
      'comboWhenRivalsMatch strikes once more while two rivals are marked',
      [Effect.comboWhenRivalsMatch, { ...MARKED, power: 500, power_supplement: 2, condition: [SINGLE, 1, 1] }],
      (s) =>
        s.rival.slice(1).map((unit) => {
          // One marked rival is too few; with the second, a link of 50 joins the hit. The result
          // of hits covers this call alone, while lost adds up over the whole case.
          s.give(unit, MARK)
          return hits(s)[0]
        }),
      [100, 150],
    ],
    [
      'tickScanned sets off the burns of its targets after an active skill',
      [Effect.tickScanned, ALL],
      (s) => {
        s.burn(s.rival[1] as BattleUnit, 40, 2)
        s.burn(s.rival[2] as BattleUnit, 30)
        // The normal blow leaves the burns alone. The active skill costs the first rival another
        // 100 and sets off 40 * 2 = 80 and 30 on the others.
        return [BLOW, STRIKE].map((skill) => {
          hits(s, 1, s.owner, skill)
          return s.lost()
        })
      },
      [
        [100, 0, 0],
        [200, 80, 30],
      ],
    ],
    ...[1000, 999].map(
      (rate): Case => [
        `tickNormallyStruck sets off half of the burns of a marked victim, by chance (${rate})`,
        [Effect.tickNormallyStruck, { ...MARKED, power: 500, power_supplement: rate }],
        (s) => {
          s.burn(first(s.rival), 40, 2)
          s.burn(s.rival[1] as BattleUnit, 40, 2)
          s.give(first(s.rival), MARK)
          // Only the normal blow counts, and only for the marked rival: half of its 80 makes 240
          // instead of 200. The second rival burns as well but has no mark, and a rate of 999
          // fails under the fixed dice.
          return [STRIKE, BLOW].map((skill) => {
            s.attack(s.owner, s.rival.slice(0, 2), undefined, skill)
            return s.lost()
          })
        },
        [
          [100, 100, 0],
          [rate === 1000 ? 240 : 200, 200, 0],
        ],
      ],
    ),
    [
      'comboAfterCritical strikes a normal blow after a critical hit',
      [Effect.comboAfterCritical, { power: 500, power_supplement: 1000, condition: [0, 1, 1] }],
      (s) => {
        const plain = hits(s)
        // Raising this attribute makes the next hit critical. It deals 150, and the link at 500
        // permille adds half of that.
        s.owner.adjust_attribute(2305, 1000)
        s.owner.recalc_attribute()
        return [plain, hits(s)]
      },
      [[100], [150 + 75]],
    ],
    [
      'attachAfterAttack boosts its owner when a friend has struck this normal blow',
      [Effect.attachAfterAttack, { ...DOMAIN, ...SELF, power: 0, condition: [BLOW], ...attaching(BOOST) }],
      (s) =>
        [STRIKE, SINGLE, BLOW].map((skill) => {
          // The attacker is a friend, yet the boost lands on the owner, and only for the one skill
          // that the condition lists.
          hits(s, 1, s.own[1], skill)
          return s.has(BOOST, s.own)
        }),
      [
        [0, 0, 0],
        [0, 0, 0],
        [1, 0, 0],
      ],
    ],
    [
      'healMissingAfterAttack heals its owner better with every mark',
      [Effect.healMissingAfterAttack, { ...DOMAIN, power: 100, power_supplement: 50, condition: [MARK] }],
      (s) => {
        wound(s.own, 500)
        // Two marks raise the rate to 100 + 2 * 50 = 200 permille, and 200 permille of the 500
        // missing HP is 100. The friends stay at 500.
        s.give(s.owner, MARK, 2)
        hits(s, 1, s.own[1])
        return s.lost(s.own)
      },
      [400, 500, 500],
    ],
    [
      'tickStruckOneByOne strikes for each burn by itself, rounded',
      [Effect.tickStruckOneByOne, { condition: [3, BURN] }],
      (s) => {
        // Each layer of 1.5 is rounded to 2 before it strikes, which makes 6; adding up first
        // would give 4.5.
        s.burn(first(s.rival), 1.5, 3)
        return hits(s)
      },
      [100 + 3 * 2],
    ],
    ...[
      ['gives its marked owner spare HP', undefined, 50],
      ['wants a normal attack when told', [0], 0],
    ].map(
      ([name, condition, spare]): Case => [
        `spareHpAfterAttack ${name}`,
        [Effect.spareHpAfterAttack, { ...DOMAIN, power: 50, power_supplement: MARK, condition: condition as number[] }],
        (s) =>
          [1, 0].map((marked) => {
            // The friend is marked first, which earns nothing although it is the attacker. Only
            // the mark on the owner, at index 0, counts.
            s.give(s.own[marked] as BattleUnit, MARK)
            hits(s, 1, s.own[1])
            return s.own.map((unit) => unit.get_spare_hp())
          }),
        [
          [0, 0, 0],
          [spare, 0, 0],
        ],
      ],
    ),
    [
      'restartingCombo starts anew as often as its marked owner may',
      [
        Effect.restartingCombo,
        {
          ...MARKED,
          target_select_flag: OWN_TEAM,
          power: 500,
          power_supplement: 1000,
          condition: [SINGLE, 1, 1],
          times_per_round: 3,
        },
      ],
      (s) => {
        // Without the mark the owner gets no link at all. With it, the combo restarts up to the
        // limit of 3 per round, each time for 50.
        const before = hits(s)
        s.give(s.owner, MARK)
        return [before, hits(s)]
      },
      [[100], [100 + 3 * 50]],
    ],
  ])('%s', run)

  it('tiringCombo tires with every further link, for the rest of the battle', () => {
    const s = new PassiveStage([Effect.tiringCombo, { power_supplement: 1000, condition: [STRIKE, 1, 5, 100] }])
    hits(s)
    // the first link is certain, the second would need a draw of 900
    expect([s.triggers, s.fx.cfg.power_supplement]).toEqual([1, 900])
    // The loss of 100 per link stays within its own battle: a new stage starts with its configured
    // value untouched.
    expect(new PassiveStage([Effect.tiringCombo]).fx.cfg.power_supplement).toBe(ATTACK)
  })
})
