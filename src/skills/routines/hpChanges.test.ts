/*
 * Checks passive effects that answer a change of HP: some wait for a threshold, some count up what
 * was lost or gained, and some step in before a deadly loss. A case makes units suffer or heal in
 * steps and records statuses, losses or waiting actions after them. The steps often stop exactly
 * at a threshold and then go one HP further, which pins down whether the bound itself counts.
 * Units have 1000 HP, so an HP point equals one per mille.
 */
import { describe, expect, it } from 'vitest'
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
  fixDice,
  MARK,
  PassiveStage,
  run,
  SKILL,
  STRIKE,
  suffer,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
const IN_DEATH = { flag: '100000' }

/** Returns the HP that the owner loses by each blow. */
const losses = (s: PassiveStage, ...blows: number[]): number[] =>
  blows.map((damage) => {
    // The HP is read anew for each blow, so the results aren't cumulative. A blow that ends in a
    // gain comes out negative: in the catchFallingHp case HP falls from 301 to 300, is lifted to
    // 450, and the loss reads 301 - 450 = -149.
    const before = s.owner.hp
    suffer(s, damage)
    return before - s.owner.hp
  })

const ATTACK = 1002
/** A template that the effects under test may name. */
const TWO_RIVALS = { cid: 7, target_max_num: 2 }
/** The owner acts with its own attack of 100, the friend who is struck has 10. */
const WEAK_FRIEND = { own: [{ skills: [SKILL] }, { attack: 10 }, {}], templates: [TWO_RIVALS] }

/** The owner's friend loses that much. */
const sufferFriend = (s: PassiveStage, damage: number): number[] => suffer(s, damage, s.own.slice(1, 2))

describe('HP below a threshold', () => {
  it.each<Case>([
    [
      'attachWhenWeak marks its team once its owner is below half, and its owner pays with boosts',
      [Effect.attachWhenWeak, { ...DOMAIN, ...ALLIES, power: 500, condition: [3, BOOST], ...attaching(MARK) }],
      (s) => {
        // All three units get boosts, so the result can show that the owner alone pays.
        for (const unit of s.own) {
          s.give(unit, BOOST, 2)
        }
        // The friend drops to 100 HP, far below half, and still nothing happens, because the
        // effect measures its owner.
        sufferFriend(s, 900)
        return [500, 1].map((damage) => {
          // At exactly 500 HP the owner isn't weak yet. One more point brings it to 499, which
          // marks the team and costs the owner both boosts.
          suffer(s, damage)
          return [s.has(MARK, s.own), s.has(BOOST, s.own)]
        })
      },
      [
        [
          [0, 0, 0],
          [2, 2, 2],
        ],
        [
          [1, 1, 1],
          [0, 2, 2],
        ],
      ],
    ],
    [
      'attachTimesWhenWeak boosts its team twice, and gives its owner a mark',
      [
        Effect.attachTimesWhenWeak,
        { ...ALLIES, power: 500, power_supplement: 2, condition: [MARK], ...attaching(BOOST) },
      ],
      (s) =>
        [500, 1].map((damage) => {
          // A power_supplement of 2 gives two boosts to each of the team, while the mark from the
          // condition is given once and to the owner.
          suffer(s, damage)
          return [s.has(BOOST, s.own), s.has(MARK, s.own)]
        }),
      [
        [
          [0, 0, 0],
          [0, 0, 0],
        ],
        [
          [2, 2, 2],
          [1, 0, 0],
        ],
      ],
    ],
    [
      'shedStatusesWhenStrong takes its owner’s boosts once it is back at half',
      [Effect.shedStatusesWhenStrong, { power: 500, condition: [3, BOOST] }],
      (s) => {
        // The heals lead from 100 to 499 and then to 500. Here the bound counts, so the boosts go
        // at exactly half.
        s.owner.hp = 100
        s.give(s.owner, BOOST, 2)
        return [399, 1].map((heal) => {
          s.heal(s.owner, [s.owner], heal)
          return s.owner.has_status(BOOST)
        })
      },
      [2, 0],
    ],
    [
      'healWhenWeak heals a friend below half by a tenth of its HP',
      [Effect.healWhenWeak, { ...DOMAIN, power: 500, power_supplement: 100 }],
      (s) => [sufferFriend(s, 500), sufferFriend(s, 1)],
      [
        [0, 500, 0],
        [0, 401, 0],
      ],
    ],
    [
      'actWhenWeak lets its owner act for a friend below half',
      [Effect.actWhenWeak, { ...DOMAIN, power: 500, power_supplement: 300, condition: [BLOW] }],
      (s) =>
        [500, 1].map((damage) => {
          // The friend's HP is measured, but the action that waits is the owner's, with a skill
          // factor of 300.
          sufferFriend(s, damage)
          return s.waiting()
        }),
      [[], [[1, BLOW, 300]]],
    ],
    [
      'strikeWhenWeak strikes the template’s targets for a friend below half, not for its owner',
      [Effect.strikeWhenWeak, { flag: '10', target_select_flag: '011', power: 500, condition: [7, ATTACK, 300] }],
      (s) => {
        // The owner's own fall to 400 HP must not set off a strike; the zeros in the first result
        // cover this blow too.
        suffer(s, 600)
        return [500, 1].map((damage) => {
          // The damage of 30 is 300 per mille of the owner's attack of 100. The friend's attack of
          // 10 would give 3. The template stops at two targets, which spares the third rival.
          sufferFriend(s, damage)
          return s.lost()
        })
      },
      [
        [0, 0, 0],
        [30, 30, 0],
      ],
      WEAK_FRIEND,
    ],
    [
      'rushToWeak boosts a friend below half and aims its skill at it, unless the friend burns',
      [
        Effect.rushToWeak,
        {
          ...DOMAIN,
          target_select: 7,
          power: 500,
          power_supplement: BURN,
          times_per_round: 1,
          condition: [STRIKE, 200],
          ...attaching(BOOST),
        },
      ],
      (s) => {
        // The burning friend suffers the same blows as the other one and serves as the control: it
        // ends with 501 lost and no boost.
        s.give(s.own[2] as BattleUnit, BURN)
        suffer(s, 500, s.own.slice(1))
        const before = s.has(BOOST, s.own)
        // The rushing skill hits the friend itself for 200 per mille of 100, hence 500 + 1 + 20 =
        // 521. That hit is again a loss below half, and times_per_round keeps it from setting off
        // a further rush.
        return [before, suffer(s, 1, s.own.slice(1)), s.has(BOOST, s.own)]
      },
      [
        [0, 0, 0],
        [0, 521, 501],
        [0, 1, 0],
      ],
      WEAK_FRIEND,
    ],
    [
      'attachAndActWhenWeak boosts its owner, who has to be marked, and lets it act for a friend below half',
      [
        Effect.attachAndActWhenWeak,
        {
          ...DOMAIN,
          power: 500,
          condition: [BLOW, 300],
          target_select: 201,
          target_select_supplement: [MARK],
          ...attaching(BOOST),
        },
      ],
      (s) => {
        const play = (damage: number): unknown => {
          sufferFriend(s, damage)
          return [s.has(BOOST, s.own), s.waiting()]
        }
        // The friend goes to 510 HP and then to 499 while the owner has no mark, so being weak
        // isn't enough.
        sufferFriend(s, 490)
        const before = play(11)
        s.give(s.owner, MARK)
        // Healing back to 510 lets the same threshold be tried again with the mark in place: 500
        // HP does nothing, 499 gives the boost and the action.
        s.heal(s.owner, s.own.slice(1, 2), 11)
        return [before, play(10), play(1)]
      },
      [
        [[0, 0, 0], []],
        [[0, 0, 0], []],
        [[1, 0, 0], [[1, BLOW, 300]]],
      ],
    ],
    [
      'actWhenSpareIsFull trades a friend’s marks and burns for a boost, and lets the friend act',
      [
        Effect.actWhenSpareIsFull,
        { ...DOMAIN, power: 500, power_supplement: MARK, condition: [STRIKE, 400, BURN], ...attaching(BOOST) },
      ],
      (s) => {
        const friend = s.own[1] as BattleUnit
        s.give(friend, MARK, 2)
        s.give(friend, BURN, 2)
        return [499, 500].map((spare) => {
          // The spare HP is set directly, which is why a blow of 1 follows to raise the event. A
          // spare of 499 is one short of half the maximum, and 500 is enough.
          friend.set_spare_hp(spare)
          sufferFriend(s, 1)
          // The friend strikes with its own attack: 400 per mille of 10 takes 4 from each rival.
          return [[MARK, BURN, BOOST].map((id) => friend.has_status(id)), s.lost()]
        })
      },
      [
        [
          [2, 2, 0],
          [0, 0, 0],
        ],
        [
          [0, 0, 1],
          [4, 4, 4],
        ],
      ],
      WEAK_FRIEND,
    ],
  ])('%s', run)
})

describe('HP lost and gained', () => {
  it.each<Case>([
    [
      'attachAndActAfterLoss boosts each friend who has lost enough, and acts as long as its owner has no mark',
      [
        Effect.attachAndActAfterLoss,
        { ...DOMAIN, power: 300, power_supplement: BURN, condition: [MARK, BLOW], ...attaching(BOOST) },
      ],
      (s) => {
        // The burn exempts the third unit, which suffers the same blows and never gets a boost.
        s.give(s.own[2] as BattleUnit, BURN)
        return [150, 150, 300].map((damage) => {
          // Two blows of 150 add up to the 300 needed. The third blow is enough by itself, but the
          // mark given with the second keeps the owner from acting again.
          suffer(s, damage, s.own.slice(1))
          return [s.has(BOOST, s.own), s.has(MARK, s.own), s.waiting()]
        })
      },
      [
        [[0, 0, 0], [0, 0, 0], []],
        [[0, 1, 0], [1, 0, 0], [[1, BLOW, undefined]]],
        [[0, 2, 0], [1, 0, 0], []],
      ],
    ],
    [
      'giverStrikesAfterLoss strikes after every 300 lost, and forgets what was above it',
      [
        Effect.giverStrikesAfterLoss,
        { ...ALL, target_select_flag: '011', power: 300, condition: [400, ATTACK, 7, 300, ATTACK] },
      ],
      (s) => [250, 100, 250, 50].map((damage) => suffer(s, damage)),
      [
        [250, 0, 0],
        [350, 60, 60],
        [600, 60, 60],
        [650, 120, 120],
      ],
      // a strike of 80 that the template's first unit bounds at 60
      { taught: true, rival: [{ attack: 200 }, {}, {}], templates: [TWO_RIVALS] },
    ],
    [
      'spareHpForGain gives its owner spare HP when a friend is healed',
      [Effect.spareHpForGain, { ...DOMAIN, power: 300 }],
      (s) => {
        // A loss has to leave the spare HP at 0. The heal of 100 afterwards gives the owner 300
        // per mille of it, which is 30.
        sufferFriend(s, 500)
        const before = s.owner.get_spare_hp()
        s.heal(s.owner, s.own.slice(1, 2), 100)
        return [before, ...s.own.map((unit) => unit.get_spare_hp())]
      },
      [0, 30, 0, 0],
    ],
    [
      'changeAttributeWithHp turns losses into attack and takes it back',
      [Effect.changeAttributeWithHp, { power: 10, condition: [100] }],
      (s) => {
        // A loss of 250 per mille holds 2.5 steps of 100, worth 10 each, so the attack rises to
        // 125. The equal heal takes the same 25 away.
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
        // Everyone is still below half, but has been served by the first blow.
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
          // From 600 to 400 HP the bound of 500 is crossed. The second blow starts on the bound
          // and not above it, so it adds no action.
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
        // The loss of 350 pays for three boosts and leaves 50 in the effect's data. The next 50
        // complete the fourth. There are two triggers, one for each blow and not for each boost.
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
        // The mark permits the second life and is also the status it takes away. The burn that it
        // gives is the one that would forbid another.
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
        // The first blow equals the HP left, so it would be deadly, and 1 HP remains. The second
        // falls in the same round, where the effect is used up.
        s.owner.hp = 500
        suffer(s, 500)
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
        // The price is two statuses out of three kinds. One mark and one boost pay it, although
        // there is no burn.
        s.give(s.owner, MARK)
        s.give(s.owner, BOOST)
        s.owner.hp = 500
        return [losses(s, 500, 500), s.owner.status.length]
      },
      [[0, 500], 0],
    ],
    [
      'catchFallingHp lifts HP that would fall to three tenths',
      [Effect.catchFallingHp, { power: 300, power_supplement: 450 }],
      (s) => losses(s, 400, 299, 1),
      [400, 299, 301 - 450],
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
        // The mark pays for the first blow, after which the owner is still at 400 HP. The second
        // one isn't deadly and costs its full 100.
        s.give(s.owner, MARK)
        s.owner.hp = 400
        return losses(s, 400, 100)
      },
      [0, 100],
    ],
  ])('%s', run)

  it('giverSharesHpLoss lets the giver of its status bear half', () => {
    const s = new PassiveStage([Effect.giverSharesHpLoss, { power: 500 }], { taught: true })
    // The attacker is the second rival while the loss of 50 shows at the first, so it is the giver
    // who shares and not the one who strikes.
    s.attack(s.rival[1] as BattleUnit, [s.owner])
    expect([s.owner.hp, s.lost()]).toEqual([950, [50, 0, 0]])
  })
})
