/*
 * Checks passive effects that answer single hits, kills and indirect hits, by playing a small
 * fight with the effect under test and comparing what it leaves behind. A table entry holds a
 * title, the effect with its settings, a function that plays the fight, the expected result and
 * sometimes a setup for the units; it.each spreads it over run. Extra actions are either read from
 * those that wait or fought out with playOut, so that their damage shows in the losses. Unless a
 * case sets other values, the numbers rest on an attack of 100 and 1000 HP.
 */
import { describe, expect, it } from 'vitest'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import {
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
  SHIELD,
  SKILL,
  STRIKE,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const ATTACK = 1002

/** A normal attack that strikes one rival. */
const SINGLE = 1001
const EVERYBODY = { flag: '10', target_select_flag: '110' }
/**
 * The friend's attack of 10 keeps its damage apart from the owner's 100, so a sum of losses tells
 * who struck.
 */
const WEAK_FRIEND = { own: [{ skills: [SKILL] }, { attack: 10 }, {}] }
const DEFENDER = { target_select: 7 }

/** Fights out all extra actions that wait, with those that they bring about. */
function playOut({ owner }: PassiveStage): void {
  const { battle_queue: queue } = owner.battle_field
  // The queue is asked anew after each action, so actions that were added meanwhile get their turn
  // too. An entry without data ends the loop just as an empty queue does.
  for (let entry = queue.pop(); entry?.data; entry = queue.pop()) {
    entry.unit.action_again(entry.data)
  }
}

describe('a single hit', () => {
  it.each<Case>([
    [
      'actAgainBeforeHit lets its owner strike two more times after a friend',
      [Effect.actAgainBeforeHit, { ...EVERYBODY, power: 300, power_supplement: 1000, condition: [SINGLE, 2, 2] }],
      (s) => {
        // The friend takes 10, then the owner strikes twice with 300 per mille of its attack of
        // 100: 10 + 30 + 30 = 70.
        hits(s, 1, s.own[1])
        playOut(s)
        return [s.lost(), s.triggers]
      },
      [[70, 0, 0], 2],
      WEAK_FRIEND,
    ],
    [
      'strengthenHitWithLayers wants more than one mark on the attacker',
      [Effect.strengthenHitWithLayers, { power: 30, condition: [MARK, 1] }],
      (s) => {
        // The three marks on the defender are there to show that they don't count. The attacker's
        // first mark leaves the hit at 100, and its second brings the bonus of 30.
        s.give(first(s.rival), MARK, 3)
        return [1, 2].map(() => {
          s.give(s.owner, MARK)
          return hits(s)[0]
        })
      },
      [100, 130],
    ],
    ...[
      ['as it is now', 0, 70],
      ['as it was at first', 1, 40],
    ].map(
      ([name, isBase, expected]): Case => [
        `borrowAttributeForHit strikes with the defender’s attack ${name}`,
        [Effect.borrowAttributeForHit, { ...DEFENDER, condition: [Number(isBase)] }],
        (s) => {
          // The attack starts at 40 and rises by 30, so the two cases tell the current value of 70
          // from the base value of 40.
          first(s.rival).adjust_attribute(ATTACK, 30)
          first(s.rival).recalc_attribute()
          return hits(s)
        },
        [expected],
        { rival: [{ attack: 40 }, {}, {}] },
      ],
    ),
    [
      'strikeByMissingHp adds half of the HP that the defender lacks, up to two fifths of its attack',
      [Effect.strikeByMissingHp, { ...DEFENDER, power: 500, condition: [400, ATTACK] }],
      (s) => {
        // At 900 HP the rival lacks 100, and half of that makes the hit 150. It then has 750 HP
        // and lacks 250; half would be 125, but 400 per mille of its attack of 200 bounds the
        // bonus at 80, hence 180.
        first(s.rival).hp = 900
        return hits(s, 2)
      },
      [150, 180],
      { rival: [{ attack: 200 }, {}, {}] },
    ],
    [
      'strengthenHitByWounds grows with the attacker’s wounds down to half of its HP',
      [Effect.strengthenHitByWounds, { power: 0, condition: [500, 60] }],
      (s) =>
        [1000, 800, 100].map((hp) => {
          // The bonus grows evenly to 60 at 500 per mille lost. At 800 HP it is 60 * 200 / 500 =
          // 24; at 100 HP the loss of 900 counts as 500, which gives the full 60.
          s.owner.hp = hp
          return hits(s)[0]
        }),
      [100, 124, 160],
    ],
    [
      'strengthenHitByWounds looks at the defender’s wounds when told',
      [Effect.strengthenHitByWounds, { power: 1, condition: [500, 60] }],
      (s) => {
        // With a power of 1 the same formula reads the defender: 200 HP lost give 24. The owner is
        // unhurt here, so its own wounds would have left the hit at 100.
        first(s.rival).hp = 800
        return hits(s)
      },
      [124],
    ],
    [
      'strengthenHitPerStatus counts up to two of its owner’s boosts',
      [Effect.strengthenHitPerStatus, { power: 10, condition: [2], status_id: [3, BOOST] }],
      (s) =>
        [1, 2, 3].map(() => {
          // A boost is added before each hit. The third no longer helps, because the condition
          // stops the count at two: 100 + 2 * 10.
          s.give(s.owner, BOOST)
          return hits(s)[0]
        }),
      [110, 120, 120],
    ],
    [
      'toggleStatusByCritical gives the attacker a mark, and takes all with a critical hit',
      [Effect.toggleStatusByCritical, { power: MARK }],
      (s) => {
        hits(s, 2)
        // The marks have to be read before the next hit, which is meant to take them away. Two
        // plain hits leave two marks.
        const marks = s.has(MARK, s.own)
        s.owner.adjust_attribute(2305, 1000)
        s.owner.recalc_attribute()
        hits(s)
        return [marks, s.has(MARK, s.own)]
      },
      [
        [2, 0, 0],
        [0, 0, 0],
      ],
    ],
    [
      'strikeAgainAfterHit lets its owner strike after a friend, up to a share of its attack',
      [Effect.strikeAgainAfterHit, { ...EVERYBODY, power: 500, condition: [300, ATTACK] }],
      (s) => [hits(s, 1, s.own[1]), hits(s)],
      [[40], [130]],
      WEAK_FRIEND,
    ],
    [
      'actAgainstDefender comes back for this defender',
      [Effect.actAgainstDefender, { power: 700, power_supplement: 1000, condition: [STRIKE, 1, 1] }],
      (s) => {
        // The extra action isn't fought out, so it can be read as it waits, with the effect's
        // power as its skill factor.
        hits(s)
        return s.waiting()
      },
      [[1, STRIKE, 700]],
    ],
    [
      'actAgainstDefender comes back two more times once its owner was revived',
      [Effect.actAgainstDefender, { power: 300, power_supplement: 1000, condition: [SINGLE, 1, 1, 2] }],
      (s) =>
        [1, 2].map(() => {
          // The first round costs 100 for the hit and 30 for one extra strike. The revival comes
          // after it, so the second round has 1 + 2 extra strikes and costs 190; the losses add up
          // to 320.
          hits(s)
          playOut(s)
          s.owner.be_revived(1000)
          return s.lost()
        }),
      [
        [130, 0, 0],
        [320, 0, 0],
      ],
    ],
    [
      'growOnSameDefender grows on the same defender',
      [Effect.growOnSameDefender, { power: 10, ...attaching(BOOST), target_select: 7 }],
      (s) => [hits(s, 3), s.has(BOOST)],
      [
        [100, 110, 120],
        [2, 0, 0],
      ],
    ],
    ['scaleHit halves a hit', [Effect.scaleHit, { power: 500 }], (s) => hits(s), [50]],
    [
      'strengthenHitOnLastTargets likes those it struck last',
      [Effect.strengthenHitOnLastTargets, { power: 10 }],
      (s) => hits(s, 2),
      [110, 110],
    ],
    [
      'execute executes past every shield',
      [Effect.execute, { power_supplement: 1000 }],
      (s) => {
        // A shield of 5000 could swallow the hit many times over, yet the rival loses its whole
        // 1000 HP and dies.
        s.give(first(s.rival), SHIELD, 1, first(s.rival), 5000)
        return [hits(s), first(s.rival).is_alive()]
      },
      [[1000], false],
    ],
    [
      'execute with a cap below the HP leaves the shields their work',
      [Effect.execute, { power_supplement: 1000, condition: [900, 1001] }],
      (s) => {
        // The hit is capped at 900, less than the rival's 1000 HP, and so the shield counts again:
        // 900 - 800 = 100.
        s.give(first(s.rival), SHIELD, 1, first(s.rival), 800)
        return hits(s)
      },
      [100],
    ],
    [
      'replaceDealtDamage deals a number',
      [Effect.replaceDealtDamage, { power: 1000, power_supplement: 7 }],
      (s) => hits(s),
      [7],
    ],
    [
      'seizeAfterHit takes up to its limit',
      [Effect.seizeAfterHit, { power: 120, power_supplement: 1004, condition: [300, 1004] }],
      (s) => {
        // The limit is 30, which is 300 per mille of 100. The third hit reaches it, and the fourth
        // finds nothing left to take and isn't counted as a trigger.
        hits(s, 4)
        return [s.owner.attr(1004), first(s.rival).attr(1004), s.triggers]
      },
      [130, 70, 3],
    ],
    [
      'attachAfterHeavyHit answers heavy hits',
      [Effect.attachAfterHeavyHit, { power: 100, ...attaching(MARK) }],
      (s) => {
        // The hit of 100 just meets the power of 100, so the bound itself already counts as heavy.
        hits(s)
        return s.has(MARK)
      },
      [1, 0, 0],
    ],
  ])('%s', run)

  it.each(['strengthenHit', 'actAgainstDefender', 'actAgainBeforeHit', 'execute', 'strikeAgainAfterHit'] as const)(
    '%s wants a defender that it aims at',
    (name) => {
      // Aims at marked units, and the mark goes to the second rival alone.
      const aim = { target_select: 201, target_select_supplement: [MARK] }
      const s = new PassiveStage([Effect[name], { ...aim, condition: [SINGLE, 1, 1] }])
      s.give(s.rival[1] as BattleUnit, MARK)
      // The trigger count is never reset between the attacks. It goes from 0 to 1 at the marked
      // rival and stays there for the third, which means that the third attack didn't trigger.
      const triggers = s.rival.map((rival) => {
        s.attack(s.owner, [rival])
        return s.triggers
      })
      expect(triggers).toEqual([0, 1, 1])
    },
  )

  it.each([
    ['strengthenCombo', [130, 100, 100]],
    ['strengthenCounter', [100, 130, 100]],
  ] as const)('%s strengthens hits of its kind alone', (name, expected) => {
    const kinds = [{ is_combo: true }, { is_counter: true }, {}]
    const losses = (condition?: number[]): number[] => {
      // A new stage for each call lets the losses start from zero, and leaves the condition
      // undefined in the first call.
      const s = new PassiveStage([Effect[name], { power: 30, condition }])
      return kinds.map((kind, at) => {
        // The three kinds of hit go to three different rivals, so the loss at a place belongs to
        // one kind.
        s.attack(s.owner, s.rival.slice(at, at + 1), kind)
        return s.lost()[at] as number
      })
    }
    expect(losses()).toEqual(expected)
    // the skill isn't a normal attack
    expect(losses([1])).toEqual([100, 100, 100])
  })

  it('strengthenHitPerDebuff counts debuffs on top of earlier bonuses, up to a limit', () => {
    const s = new PassiveStage([
      [Effect.strengthenHitPerDebuff, { power: 50, power_supplement: ATTACK, condition: [120], weight: 50 }],
      [Effect.strengthenHit, { power: 30, power_supplement: ATTACK, weight: 10 }],
    ])
    // Three burns are worth 3 * 50 = 150, and the other effect adds 30. The limit of 120 covers
    // the sum of 180 and not just the debuffs' part, otherwise the hit would be 250 instead of
    // 220.
    s.give(first(s.rival), BURN, 3)
    expect(hits(s)).toEqual([220])
  })
})

describe('a kill', () => {
  const kill = (s: PassiveStage): void => {
    // With 50 HP left, a plain hit of 100 is deadly.
    first(s.rival).hp = 50
    hits(s)
  }

  it.each<Case>([
    [
      'actAfterKill acts again',
      [Effect.actAfterKill, { power: 800, power_supplement: 1000, condition: [STRIKE, 1, 1] }],
      (s) => {
        kill(s)
        return s.waiting()
      },
      [[1, STRIKE, 800]],
    ],
    [
      'actAfterKill stays when the chain is over',
      [Effect.actAfterKill, { power_supplement: 1000, condition: [STRIKE] }],
      (s) => {
        // This case can't use kill, since it has to pass a combo_hit_count of 0 with the attack.
        // The rival still dies, but no action waits afterwards.
        first(s.rival).hp = 50
        s.attack(s.owner, [first(s.rival)], { combo_hit_count: 0 })
        return s.waiting()
      },
      [],
    ],
    [
      'healAfterKill heals',
      [Effect.healAfterKill, { ...ALLIES, power: 500 }],
      (s) => {
        // The owner is wounded first so that there is room for the heal of 50.
        s.owner.hp = 500
        kill(s)
        return s.owner.hp
      },
      550,
    ],
    [
      'attachAfterKill gives a friend who kills a boost',
      [Effect.attachAfterKill, { ...DOMAIN, target_select: 6, ...attaching(BOOST) }],
      (s) => {
        // The friend's first hit leaves 50 HP and gives nothing. The second one kills, and the
        // boost goes to the friend who struck, not to the effect's owner.
        first(s.rival).hp = 150
        const boosts = [1, 2].map(() => {
          hits(s, 1, s.own[1])
          return s.has(BOOST, s.own)
        })
        return boosts
      },
      [
        [0, 0, 0],
        [0, 1, 0],
      ],
    ],
    [
      'attachAfterKillBySkill wants the right skill',
      [Effect.attachAfterKillBySkill, { ...ALLIES, power: BLOW, power_supplement: 2, ...attaching(BOOST) }],
      (s) => {
        // The kill is made by another skill than the BLOW that the effect names, so nobody gets a
        // boost.
        kill(s)
        return s.has(BOOST, s.own)
      },
      [0, 0, 0],
    ],
  ])('%s', run)
})

describe('an indirect hit', () => {
  it.each<Case>([
    ...[
      [SKILL, 450],
      [STRIKE, 500],
    ].map(
      ([skill, lost]): Case => [
        `healAfterIndirectAttack answers its own skill, not another (${skill})`,
        [Effect.healAfterIndirectAttack, { ...ALLIES, power: 500, condition: [Number(skill)] }],
        (s) => {
          // Everyone is wounded by 500 first. The indirect strike heals 50 when the condition
          // names the skill that strikes, which leaves 450 lost; with another skill the 500
          // remain.
          wound(s.own, 500)
          s.fx.strike([first(s.rival)])
          return s.lost(s.own)
        },
        [lost, lost, lost],
      ],
    ),
    [
      'borrowAttributeForIndirectHit strikes with the defender’s attack',
      [Effect.borrowAttributeForIndirectHit, DEFENDER],
      (s) => {
        s.fx.strike([first(s.rival)])
        // The loss of 40 is read before the ordinary hit lands. That hit is back at the owner's
        // own 100, so the borrowed attack applies to indirect hits and not to this one.
        return [s.lost()[0], hits(s)]
      },
      [40, [100]],
      { rival: [{ attack: 40 }, {}, {}] },
    ],
  ])('%s', run)
})
