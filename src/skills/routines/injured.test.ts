/*
 * Checks, in a staged battle, the routines that act on a struck unit: those that change the
 * defence, those that change a known damage, and those for indirect hits. A table case names its
 * effects, plays a few hits and gives the expected outcome, and `run` carries it out. Units have
 * 1000 HP and an attack of 100 unless a case sets them otherwise. `suffer` and `sting` report the
 * HP lost so far, not by the last hit alone, so expected numbers add up from hit to hit.
 */
import { describe, expect, it } from 'vitest'
import { AttributeAdjust } from '../../battle/attributes'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { attackData } from '../effects/requests'
import { STATUS_EFFECT_TYPE, STATUS_SORT } from '../StatusEnum'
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
  MARK,
  PassiveStage,
  run,
  SKILL,
  suffer,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const OTHERS = { flag: '10', target_select_flag: '011', ...ALL }

const ATTACK = 1002
/** 250 of it make a hit a fifth weaker. */
const HIT_REDUCTION = 2312
/** Friends of the owner are struck for 100 each. */
const strikeFriends = (s: PassiveStage): number[] => suffer(s, 100, s.own.slice(1))

describe('before the damage is known', () => {
  it('changeSpareAttribute notes its number for the defence', () => {
    const s = new PassiveStage([Effect.changeSpareAttribute, { power: 30 }])
    const defence = { owner: s.owner, attribute_adjust: new AttributeAdjust() }
    // The event is sent by hand, because a number that no formula reads would leave no trace in
    // the lost HP.
    s.owner.events.dispatchEvent(Ev.BEFORE_INJURED, s.owner, first(s.rival), attackData(s.fx, s.owner, []), defence)
    expect([defence.attribute_adjust.get(2207), s.triggers]).toEqual([30, 1])
  })

  // In the first row 250 of the reduction turn 100 into 100 / 1.25 = 80. The second blow comes
  // from a friend, whom the effect doesn't aim at, so it adds the full 100.
  it.each<Case>([
    [
      'harden helps against attackers that it aims at',
      [Effect.harden, { power: 250, power_supplement: HIT_REDUCTION }],
      (s) => [suffer(s)[0], suffer(s, 100, [s.owner], s.own[1])[0]],
      [80, 180],
    ],
    ...(['hardenPerOwnStatus', 'hardenPerAttackerStatus'] as const).map(
      (name): Case => [
        `${name} counts up to two boosts`,
        [
          Effect[name],
          { power: 250, power_supplement: HIT_REDUCTION, condition: [2], status_id: [3, BOOST], ...DOMAIN },
        ],
        (s) => {
          const [, friend] = s.own as [BattleUnit, BattleUnit]
          const [, rival] = s.rival as [BattleUnit, BattleUnit]
          const [counted, other] = name === 'hardenPerOwnStatus' ? [friend, rival] : [rival, friend]
          s.give(other, BOOST, 5)
          // The boosts pile up to 0, 1, 2 and 3, yet the count stops at two: 300, 300 / 1.25, then
          // 300 / 1.5 twice. The five boosts on the other unit must not count.
          return [0, 1, 1, 1].map((boosts) => {
            s.give(counted, BOOST, boosts)
            // The refill makes each loss stand for one hit instead of the running total.
            friend.hp = 1000
            return suffer(s, 300, [friend])[1]
          })
        },
        [300, 240, 200, 200],
      ],
    ),
    [
      'actEveryNthHit lets its owner act after every third hit on a friend',
      [Effect.actEveryNthHit, { ...DOMAIN, power: 3, condition: [BLOW, 400] }],
      (s) =>
        [1, 2, 3, 4].map(() => {
          suffer(s, 10, s.own.slice(1, 2))
          // The third hit queues the owner's blow at strength 400; after the fourth the list is
          // empty again.
          return s.waiting()
        }),
      [[], [], [[1, BLOW, 400]], []],
    ],
  ])('%s', run)
})

describe('before the damage arrives', () => {
  // The pool holds 800 permille of 100, so three hits of 100 lose 50, then the last 30, then
  // nothing: 50, 120, 220 in all. The cap lets 30 of 100 through and leaves a hit of 20 alone,
  // hence one trigger. Sharing spreads 90 of 100 over three units.
  it.each<Case>([
    [
      'coverWeakest covers the weakest friend that is struck',
      [Effect.coverWeakest, { ...OTHERS, power: 500 }],
      (s) => {
        ;(s.own[2] as BattleUnit).hp = 900
        // The owner takes 150, half of 301 rounded down, and the friend at 900 HP loses 151 on top
        // of the 100 it lacked.
        return suffer(s, 301, s.own.slice(1))
      },
      [150, 301, 100 + 151],
    ],
    [
      'coverWeakest covers the first of equals',
      [Effect.coverWeakest, { ...OTHERS, power: 500 }],
      (s) => suffer(s, 300, s.own.slice(1)),
      [150, 150, 300],
    ],
    [
      'absorbFromPool has a pool that runs dry',
      [Effect.absorbFromPool, { ...DOMAIN, power: 500, condition: [800, 1002] }],
      (s) => [1, 2, 3].map(() => suffer(s)[0]),
      [50, 120, 220],
    ],
    [
      'delayDamage puts a part off',
      [Effect.delayDamage, { ...DOMAIN, power: 500, power_supplement: BURN }],
      (s) => {
        const [lost] = suffer(s)
        // Half of the 100 waits in the status, as 10 for each of its five rounds.
        return [lost, s.owner.status.map((status) => status.data)]
      },
      [50, [10]],
    ],
    [
      'capDamage caps a hit',
      [Effect.capDamage, { power: 300 }],
      (s) => [suffer(s)[0], suffer(s, 20)[0], s.triggers],
      [30, 50, 1],
    ],
    [
      'shareDamage shares a hit',
      [Effect.shareDamage, { ...ALLIES, target_select_flag: '011', power: 900 }],
      (s) => suffer(s),
      [30, 30, 30],
    ],
    [
      'dampenDamage damps single-target hits by another rate',
      [Effect.dampenDamage, { ...DOMAIN, power: 500, power_supplement: 100, condition: [1] }],
      (s) => {
        // the strike may hit five
        const [many] = suffer(s)
        // This skill has a single target, so the second rate applies: a tenth off makes 90, after
        // the 50 from the first strike.
        s.attack(s.rival[1] as BattleUnit, [s.owner], undefined, 1001)
        return [many, s.lost(s.own)[0]]
      },
      [50, 140],
    ],
    [
      'turnBlowIntoHeal turns a heavy blow into a heal',
      [Effect.turnBlowIntoHeal, { power: 1000, condition: [BOOST, 500, 1002] }],
      (s) => {
        wound(s.own, 500)
        s.give(s.owner, BOOST, 2)
        // The blow of 100 reaches the owner's attack, so it is voided, heals 50 and uses up one
        // boost. 99 falls short and lands in full, and the other boost stays.
        return [suffer(s)[0], suffer(s, 99)[0], s.owner.has_status(BOOST)]
      },
      [450, 549, 1],
    ],
    [
      'dampenCombo softens combos',
      [Effect.dampenCombo, { power: 300 }],
      (s) => {
        s.attack(first(s.rival), [s.owner], { is_combo: true })
        // 300 permille is what remains of a combo hit, not what is cut; the plain hit after it
        // isn't touched.
        return [s.lost(s.own)[0], suffer(s)[0]]
      },
      [30, 130],
    ],
    [
      'ignoreDamage spares its owner’s friends, not its owner',
      [Effect.ignoreDamage, OTHERS],
      (s) => suffer(s, 100, s.own),
      [100, 0, 0],
    ],
    [
      'replaceDamage deals a number, boosts the victim, and its owner pays with marks',
      [Effect.replaceDamage, { ...DOMAIN, power: 7, condition: [3, MARK], ...attaching(BOOST) }],
      (s) => {
        s.give(s.owner, MARK, 2)
        s.give(s.own[1] as BattleUnit, MARK)
        // The friend's own mark stays, which shows that the price is taken from the owner.
        return [suffer(s, 100, s.own.slice(1, 2)), s.has(BOOST, s.own), s.has(MARK, s.own)]
      },
      [
        [0, 7, 0],
        [0, 1, 0],
        [0, 1, 0],
      ],
    ],
    [
      'dampenHeavyDamage cuts what is above half of its owner’s attack',
      [Effect.dampenHeavyDamage, { ...OTHERS, power: 300, condition: [500, ATTACK] }],
      (s) => [suffer(s, 50, s.own), suffer(s, 60, s.own)],
      [
        [50, 50, 50],
        [110, 92, 92],
      ],
    ],
    [
      'healByDamageTaken heals its team by a part of the hit',
      [Effect.healByDamageTaken, { ...ALLIES, power: 300 }],
      (s) => {
        wound(s.own, 500)
        // The heal of 30 reaches the whole team, and the owner still takes the full 100, so its
        // 500 become 570.
        return suffer(s)
      },
      [570, 470, 470],
    ],
    [
      'healInsteadOfDamage heals by the giver’s attack, and trades the victim’s marks for boosts',
      [Effect.healInsteadOfDamage, { ...DOMAIN, power: 400, condition: [3, MARK], ...attaching(BOOST) }],
      (s) => {
        wound(s.own, 500)
        s.give(s.own[1] as BattleUnit, MARK, 2)
        // The heal is 400 permille of the giver's attack of 200, so 500 lost HP become 420; an
        // attack of 100 would have made it 460.
        return [suffer(s, 100, s.own.slice(1, 2)), s.has(MARK, s.own), s.has(BOOST, s.own)]
      },
      [
        [500, 420, 500],
        [0, 0, 0],
        // the heal brings one of them
        [0, 2, 0],
      ],
      { taught: true, rival: [{ attack: 200 }, {}, {}] },
    ],
    [
      'attachOnDamage lets a struck friend choose whom to mark',
      [Effect.attachOnDamage, { ...DOMAIN, target_select: 6, ...attaching(MARK) }],
      (s) => {
        suffer(s, 100, s.own.slice(1, 2))
        return [s.has(MARK, s.own), s.has(MARK)]
      },
      [
        [0, 1, 0],
        [0, 0, 0],
      ],
    ],
    [
      'dampenAndStealStatus takes two fifths off, and a boost from the struck friend',
      [Effect.dampenAndStealStatus, { ...DOMAIN, power: 1000, power_supplement: 400, condition: [3, BOOST] }],
      (s) => {
        s.give(s.own[1] as BattleUnit, BOOST, 2)
        return [suffer(s, 100, s.own.slice(1, 2)), s.has(BOOST, s.own)]
      },
      [
        [0, 60, 0],
        [1, 1, 0],
      ],
    ],
    [
      'payStatusToIgnoreDamage spares a friend as long as its owner has marks to pay with',
      [
        Effect.payStatusToIgnoreDamage,
        { ...DOMAIN, power: MARK, power_supplement: 1, target_select: 201, target_select_supplement: [MARK] },
      ],
      (s) => {
        s.give(s.owner, MARK)
        // The owner's one mark pays for the first friend; the second strike finds none left and
        // lands in full.
        return [strikeFriends(s), s.has(MARK, s.own)]
      },
      [
        [0, 0, 100],
        [0, 0, 0],
      ],
    ],
  ])('%s', run)

  it('returnDamageToGiver passes a part, rounded up, to the giver', () => {
    const s = new PassiveStage([Effect.returnDamageToGiver, { power: 100 }], { taught: true })
    // A tenth of 101 is 10.1, rounded up to 11, and the victim keeps the other 90.
    expect([suffer(s, 101), s.lost()]).toEqual([
      [90, 0, 0],
      [11, 0, 0],
    ])
  })
})

describe('an indirect hit', () => {
  const POISON_SKILL = 2010
  const POISON = {
    id: 30,
    sort: STATUS_SORT.DOT,
    tags: '1',
    lifetime: 5,
    effects: [{ type: STATUS_EFFECT_TYPE.LEARN_SKILL, type_supplement: [POISON_SKILL] }],
  }

  /** The first rival strikes the whole own team indirectly; returns the lost HP after each strike. */
  const sting = (s: PassiveStage, ...damages: number[]): number[][] =>
    damages.map((damage) => {
      s.fx.strike([...s.own], { damage, skip_formula: true }, first(s.rival))
      return s.lost(s.own)
    })

  // Three tenths of an attack of 100 are 30, of 200 they are 60. A sting of 20 passes whole, and
  // one of 70 brings the totals to 50, 50 and 80 with a trigger for each of the three units; the
  // direct hit of 100 isn't capped. In the last row 50 equals the limit and passes, while 60 loses
  // 18.
  it.each<Case>([
    [
      'noteIndirectAttack counts indirect hits alone',
      [Effect.noteIndirectAttack],
      (s) => [suffer(s), sting(s, 50), s.triggers],
      [[100, 0, 0], [[150, 50, 50]], 1],
    ],
    [
      'ignoreIndirectDamage spares its owner’s friends, not its owner',
      [Effect.ignoreIndirectDamage, OTHERS],
      (s) => [sting(s, 50), suffer(s, 100, s.own)],
      [[[50, 0, 0]], [150, 100, 100]],
    ],
    ...(['capIndirectDamage', 'limitIndirectDamage'] as const).map(
      (name): Case => [
        `${name} lets through three tenths of the victim’s attack`,
        [Effect[name], { ...DOMAIN, power: 300 }],
        (s) => [sting(s, 20, 70), s.triggers, suffer(s)],
        [
          [
            [20, 20, 20],
            [50, 50, 80],
          ],
          3,
          [150, 50, 80],
        ],
        { own: [{ skills: [SKILL] }, {}, { attack: 200 }] },
      ],
    ),
    [
      'dampenIndirectDamage cuts what is above half of its owner’s attack',
      [Effect.dampenIndirectDamage, { ...OTHERS, power: 300, power_supplement: 0, condition: [0, 500, ATTACK] }],
      (s) => sting(s, 50, 60),
      [
        [50, 50, 50],
        [110, 92, 92],
      ],
    ],
  ])('%s', run)

  it('hurtAfterTick lets the giver of its status strike after each tick of damage over time, not after other hits', () => {
    const s = new PassiveStage([Effect.hurtAfterTick, { power: 500 }], {
      taught: true,
      rival: [{ attack: 200 }, {}, {}],
      skills: [{ id: POISON_SKILL, fx: [[Effect.damageOverTime, { power: 300 }]] }],
      statuses: [POISON],
    })
    // The poison comes from the second rival, whereas the status that taught the tested skill
    // comes from the first, whose attack is 200.
    s.give(s.owner, POISON.id, 1, s.rival[1])
    sting(s, 10)
    const before = s.owner.hp
    s.roundEnd()
    // The sting alone cost 10, so no strike followed it. The round's end brings the tick of 30 and
    // then 100, half of the giver's attack.
    expect([before, s.owner.hp]).toEqual([990, 990 - 30 - 100])
  })
})
