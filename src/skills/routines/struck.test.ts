/*
 * Tests the passive routines that answer to being struck, blocking, covering and being healed. A
 * case lets the owner or a friend suffer damage and then reads lost hp, statuses, waiting actions
 * or stored data. Lost hp adds up within a case, so later figures contain the earlier ones. Many
 * cases strike a friend instead of the owner, and give friend, owner and giver different attacks
 * or marks, so that the numbers show whose values were used and who paid.
 */
import { describe, it } from 'vitest'
import { BATTLE_UNIT_TYPE } from '../../battle/FightConst'
import type { BattleUnit } from '../../battle/units/BattleUnit'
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
  SHIELD,
  SKILL,
  STRIKE,
  suffer,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

// The expected values need fixed draws, so this comes before the cases.
fixDice()
const OTHERS = { flag: '10', target_select_flag: '011', ...ALL }

const ATTACK = 1002
/** the unit that has struck last */
const ATTACKER = { target_select: 3 }
/** An owner with an attack of 100, and a friend of another strength who is struck in its place. */
const STRONG_FRIEND = { own: [{ skills: [SKILL] }, { attack: 200 }, {}] }
/** The first rival has given the status that taught the owner the skill. */
const STRONG_GIVER = { taught: true, rival: [{ attack: 200 }, {}, {}] }
/**
 * Strikes the second unit of the owner's team, and returns what the whole team has lost so far,
 * not just this blow.
 */
const sufferFriend = (s: PassiveStage, damage = 100): number[] => suffer(s, damage, s.own.slice(1, 2))

/** The unit blocks every hit, which halves it. */
function learnToBlock(unit: BattleUnit): void {
  unit.adjust_attribute(2315, 1000)
  // An adjusted attribute has to be recalculated before the next hit can use it.
  unit.recalc_attribute()
}

describe('after the whole attack', () => {
  it.each<Case>([
    ...(
      [
        ['strikes back at the attacker with the attack of the friend who was struck', [1000], 80],
        ['is bounded by its owner’s attack', [1000, 500, ATTACK], 50],
        ['strikes once for each unit that it finds', [1000, 0, 0, 1], 240],
        ['needs its chance', [0], 0],
      ] as const
    ).map(
      ([text, condition, expected]): Case => [
        `strikeBack ${text}`,
        [Effect.strikeBack, { ...DOMAIN, ...ALL, power: 400, condition }],
        (s) => {
          // The friend's attack of 200 at power 400 gives 80; by the owner's attack it would be
          // 40. The bound is 500 permille of the owner's 100, so 50, and three units found mean
          // three strikes of 80.
          sufferFriend(s)
          return s.lost()
        },
        [0, expected, 0],
        STRONG_FRIEND,
      ],
    ),
    [
      'attachWhenStruck boosts the attacker of a friend who has a mark',
      [Effect.attachWhenStruck, { ...DOMAIN, ...ATTACKER, condition: [MARK], ...attaching(BOOST) }],
      (s) => {
        // At first the mark sits on the wrong unit: the owner has it, but the friend is the one
        // struck, so nothing happens.
        s.give(s.owner, MARK)
        sufferFriend(s)
        const before = s.has(BOOST)
        s.give(s.own[1] as BattleUnit, MARK)
        sufferFriend(s)
        return [before, s.has(BOOST)]
      },
      [
        [0, 0, 0],
        [0, 1, 0],
      ],
    ],
    [
      'giverStrikesStruck lets the giver strike a struck friend as well, and takes the friend’s marks',
      [Effect.giverStrikesStruck, { ...DOMAIN, power: 400, condition: [3, MARK] }],
      (s) => {
        // Both units carry two marks, so the result shows whose are taken: the friend's go and the
        // owner's stay. The friend loses 100 to the blow and 80 to the giver, 400 permille of 200.
        s.give(s.owner, MARK, 2)
        s.give(s.own[1] as BattleUnit, MARK, 2)
        return [sufferFriend(s), s.has(MARK, s.own)]
      },
      [
        [0, 180, 0],
        [2, 0, 0],
      ],
      STRONG_GIVER,
    ],
    [
      'giverStrikesStruckCapped is bounded by the giver’s attack',
      [Effect.giverStrikesStruckCapped, { ...DOMAIN, power: 400, condition: [300, ATTACK] }],
      (s) => sufferFriend(s),
      [0, 160, 0],
      STRONG_GIVER,
    ],
    [
      'giverStrikesEveryNthBlow strikes after every third blow, bounded by the giver’s attack',
      [Effect.giverStrikesEveryNthBlow, { ...DOMAIN, power: 400, condition: [3, ATTACK, 300] }],
      (s) => [1, 2, 3, 4, 5, 6].map(() => sufferFriend(s, 10)[1]),
      [10, 20, 90, 100, 110, 180],
      STRONG_GIVER,
    ],
    [
      'healAtAttackersCost heals a struck friend by its owner’s attack, and the attacker pays half of it',
      [Effect.healAtAttackersCost, { ...DOMAIN, power: 800, condition: [1000, 500, 1] }],
      (s) => [sufferFriend(s, 300), s.lost()],
      [
        [0, 220, 0],
        [0, 40, 0],
      ],
      STRONG_FRIEND,
    ],
    [
      'healAtAttackersCost heals by the giver’s attack unless told otherwise',
      [Effect.healAtAttackersCost, { power: 800, condition: [1000, 500] }],
      (s) => [suffer(s, 300), s.lost()],
      [
        [140, 0, 0],
        [0, 80, 0],
      ],
      STRONG_GIVER,
    ],
    [
      'attachWhenStruckWeak marks its team once its owner is below half, and its owner pays with boosts',
      [Effect.attachWhenStruckWeak, { ...ALLIES, power: 500, condition: [3, BOOST], ...attaching(MARK) }],
      (s) => {
        s.give(s.owner, BOOST, 2)
        // The first blow leaves exactly half the hp, which isn't yet below it. One more point of
        // damage sets the effect off, and both boosts are spent.
        return [500, 1].map((damage) => {
          suffer(s, damage)
          return [s.has(MARK, s.own), s.owner.has_status(BOOST)]
        })
      },
      [
        [[0, 0, 0], 2],
        [[1, 1, 1], 0],
      ],
    ],
    [
      'rememberDamage adds up the damage on the status that taught the skill',
      [Effect.rememberDamage],
      (s) =>
        [100, 50].map((damage) => {
          suffer(s, damage)
          // The data belongs to the status, so the second blow is added to the first: 100, then
          // 150.
          return s.owner.status.map((status) => status.data)
        }),
      [[100], [150]],
      STRONG_GIVER,
    ],
    ...(['spreadPain', 'spreadPainOfHit'] as const).map(
      (name): Case => [
        `${name} lets the giver’s other victims feel three tenths`,
        [Effect[name], { ...ALLIES, power: 300, power_supplement: MARK }],
        (s) => {
          // The mark singles out the friend who shares the pain: 300 permille of 100 is 30, while
          // the unmarked third unit feels nothing.
          s.give(s.own[1] as BattleUnit, MARK)
          return [suffer(s), s.lost()]
        },
        [
          [100, 30, 0],
          [0, 0, 0],
        ],
        STRONG_GIVER,
      ],
    ),
    [
      'attachToSelfWhenStruck boosts a struck friend, unless a support unit has struck it',
      [Effect.attachToSelfWhenStruck, { ...DOMAIN, condition: [1], ...attaching(BOOST) }],
      (s) => {
        // The first rival becomes a support unit, so the same blow is tried from both kinds of
        // attacker. The friend's boost comes only with the second.
        Object.assign(first(s.rival), { unit_type: BATTLE_UNIT_TYPE.BEAUTY })
        return s.rival.slice(0, 2).map((attacker) => {
          suffer(s, 100, s.own.slice(1, 2), attacker)
          return s.has(BOOST, s.own)
        })
      },
      [
        [0, 0, 0],
        [0, 1, 0],
      ],
    ],
    [
      'strikeBackByDamage reflects',
      [Effect.strikeBackByDamage, { power: 300, condition: [1000] }],
      (s) => {
        // 300 permille of the 100 damage suffered comes back as 30.
        suffer(s)
        return s.lost()
      },
      [0, 30, 0],
    ],
    [
      'strikeBackAtAll makes the whole team pay',
      [Effect.strikeBackAtAll, { ...DOMAIN, power: 900, condition: [0, 1000, 1002] }],
      (s) => {
        // 900 permille of the damage is 90, and the three rivals lose 30 each.
        suffer(s)
        return s.lost()
      },
      [30, 30, 30],
    ],
    [
      'strikeBackWithShields strikes with its shields',
      [Effect.strikeBackWithShields, { ...ALL, power: 500 }],
      (s) => {
        // The shield has to be on the owner before the blow, since it is what the owner strikes
        // back with.
        s.give(s.owner, SHIELD, 1, s.owner, 700)
        suffer(s)
        return s.lost()
      },
      [100, 100, 100],
    ],
    [
      'attachEveryNthBlow attaches on every third hit',
      [Effect.attachEveryNthBlow, { condition: [3], ...attaching(BOOST) }],
      (s) =>
        [1, 2, 3, 4].map(() => {
          // The boost comes with the third hit, and the fourth starts a new count, so it stays at
          // one.
          suffer(s, 10)
          return s.owner.has_status(BOOST)
        }),
      [0, 0, 1, 1],
    ],
  ])('%s', run)
})

describe('after a hit', () => {
  it.each<Case>([
    ...[1000, 0].map(
      (status_prob): Case => [
        `attachWhenHit boosts the attacker of a friend, and its owner pays only for a success (${status_prob})`,
        [Effect.attachWhenHit, { ...DOMAIN, ...ATTACKER, condition: [3, MARK], ...attaching(BOOST), status_prob }],
        (s) => {
          // Owner and friend both have marks, which shows that the owner pays and the friend
          // doesn't. At a status_prob of 0 no boost lands, and the owner keeps its two.
          s.give(s.owner, MARK, 2)
          s.give(s.own[1] as BattleUnit, MARK)
          sufferFriend(s)
          return [s.has(BOOST), s.has(MARK, s.own)]
        },
        status_prob
          ? [
              [0, 1, 0],
              [0, 1, 0],
            ]
          : [
              [0, 0, 0],
              [2, 1, 0],
            ],
      ],
    ),
    ...(
      [
        ['attachOnBlock', 0, 1],
        ['attachWhenNotBlocked', 1, 1],
      ] as const
    ).map(
      ([name, open, blocked]): Case => [
        `${name} boosts the attacker of a friend, and its owner pays with marks`,
        [Effect[name], { ...DOMAIN, ...ATTACKER, condition: [3, MARK], ...attaching(BOOST) }],
        (s) => {
          const friend = s.own[1] as BattleUnit
          s.give(s.owner, MARK, 2)
          s.give(friend, MARK)
          sufferFriend(s)
          const before = [s.has(BOOST), s.has(MARK, s.own)]
          // The same friend is struck twice, open and then blocking. One routine answers only to
          // the first blow and the other only to the second, so both end with one boost and with
          // the owner's marks spent.
          learnToBlock(friend)
          sufferFriend(s)
          return [before, [s.has(BOOST), s.has(MARK, s.own)]]
        },
        [
          [
            [0, open, 0],
            [open ? 0 : 2, 1, 0],
          ],
          [
            [0, blocked, 0],
            [0, 1, 0],
          ],
        ],
      ],
    ),
    [
      'healOnBlock heals its owner when a friend blocks',
      [Effect.healOnBlock, { ...DOMAIN, power: 300 }],
      (s) => {
        // The owner starts with 500 missing, so a heal can show. The open blow changes nothing for
        // it; the blocked one costs the friend 50 and heals the owner by 300 permille of its
        // attack of 100.
        s.owner.hp = 500
        const before = sufferFriend(s)
        learnToBlock(s.own[1] as BattleUnit)
        return [before, sufferFriend(s)]
      },
      [
        [500, 100, 0],
        [470, 150, 0],
      ],
      STRONG_FRIEND,
    ],
    [
      'actOnBlocks acts after every second hit that was blocked',
      [Effect.actOnBlocks, { ...DOMAIN, power: 500, power_supplement: 2, condition: [STRIKE] }],
      (s) => {
        // An open hit comes first to prove that it isn't counted. If it were, the action would be
        // waiting after the first blocked hit, not after the second.
        sufferFriend(s)
        learnToBlock(s.own[1] as BattleUnit)
        return [1, 2, 3].map(() => {
          sufferFriend(s)
          return s.waiting()
        })
      },
      [[], [[2, STRIKE, 500]], []],
    ],
    [
      'attachFromOwnerWhenHit boosts its owner when a friend is hit',
      [Effect.attachFromOwnerWhenHit, { ...DOMAIN, target_select: 6, ...attaching(BOOST) }],
      (s) => {
        // The friend is hit, but the owner is the one who gets the boost.
        sufferFriend(s)
        return s.has(BOOST, s.own)
      },
      [1, 0, 0],
    ],
    [
      'healAfterCovering heals who covered',
      [
        [Effect.healAfterCovering, { ...ALLIES, power: 400 }],
        [Effect.coverWeakest, { ...OTHERS, power: 500 }],
      ],
      (s) => suffer(s, 100, s.own.slice(1, 2)),
      [10, 10, 0],
    ],
  ])('%s', run)
})

describe('heals and indirect hits', () => {
  it.each<Case>([
    [
      'passOnHeal shares a heal',
      [Effect.passOnHeal, { power: 300, ...ALLIES }],
      (s) => {
        // All three start with 500 missing. The owner gets the heal of 100 and, like the others,
        // the shared 30, so 370 remain for it and 470 for the friends.
        wound(s.own, 500)
        s.heal(s.owner, [s.owner], 100)
        return s.lost(s.own)
      },
      [370, 470, 470],
    ],
    [
      'storeExcessHeal stores what is too much, up to its limit',
      [Effect.storeExcessHeal, { power: 150, power_supplement: 1001 }],
      (s) =>
        [100, 200, 300].map((heal) => {
          // Hp goes back to 900 each time, so 100 of each heal is used and the rest is too much:
          // 0, then 100, then 200. The sum would be 300, but the store stops at 150.
          s.owner.hp = 900
          s.heal(s.owner, [s.owner], heal)
          return s.fx.owner_skill.data
        }),
      [0, 100, 150],
    ],
    [
      'healWithStored spends what the skill has stored, without a trigger',
      [Effect.healWithStored, ALLIES],
      (s) => {
        s.fx.owner_skill.data = 60
        // Of the 100 damage, the stored 60 is healed at once, which leaves 40 lost and an empty
        // store.
        return [suffer(s)[0], s.fx.owner_skill.data, s.triggers]
      },
      [40, 0, 0],
    ],
    [
      'dampenHeavyIndirectDamage cuts indirect damage above the attacker’s measure',
      [Effect.dampenHeavyIndirectDamage, { ...DOMAIN, power: 500, condition: [500, 1002] }],
      (s) => {
        for (const damage of [50, 60]) {
          // The damage is given as a fixed number and skips the formula, so the two hits enter as
          // exactly 50 and 60. The measure is 500 permille of an attack of 100, which is 50.
          s.fx.strike([s.owner], { damage, skip_formula: true }, first(s.rival))
        }
        // The loss is the sum of both hits after the cut: 80 in place of 110.
        return [s.lost(s.own)[0], s.triggers]
      },
      [80, 2],
    ],
  ])('%s', run)
})
