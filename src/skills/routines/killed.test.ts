/*
 * Checks the routines that answer a death, by staging kills and comparing HP, statuses, queued
 * actions or action points afterwards. `killFriend` and `killRival` supply the deaths for many
 * cases; others strike the owner or a friend directly. Units start with 1000 HP and an attack of
 * 100 unless a case sets them otherwise. Several cases give the same statuses to units that must
 * not be affected, so that an effect reaching too far shows up in the numbers.
 */
import { describe, expect, it } from 'vitest'
import { NORMAL_ATTACK } from '../../battle/testing/battle'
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
  MARK,
  PassiveStage,
  run,
  SKILL,
  STRIKE,
  suffer,
  wound,
} from '../testing/passiveStage'
import { Effect } from './index'

fixDice()
/**
 * For the cases in which the owner itself is the one who dies.
 */
const IN_DEATH = { flag: '100000' }
/** the unit that has struck last */
const ATTACKER = { target_select: 3 }
/**
 * Lets deaths on both sides count, so cases that use it can kill a foe as well as a friend.
 */
const EVERYBODY = { flag: '10', target_select_flag: '110' }
/** A template that the effects under test may name. */
const TWO_RIVALS = { cid: 7, target_max_num: 2 }

describe('a death', () => {
  /** The second rival kills the owner's friend. */
  const killFriend = (s: PassiveStage): number[] => suffer(s, 9000, s.own.slice(1, 2))
  /** A unit of the own side, its owner unless another is named, kills rivals. */
  const killRival = (s: PassiveStage, at: number, over?: { skill?: number; killer?: BattleUnit }): void =>
    s.attack(over?.killer ?? s.owner, s.rival.slice(at, at + 1), { skill_factor: 90_000 }, over?.skill)

  // A blow of 9000 against 1000 HP shows up as a loss of 1000, which is how the dead can be told
  // in the expected lists.
  it.each<Case>([
    [
      'attachToSelfOnDeath boosts its owner, twice for a kill by its own skill',
      [Effect.attachToSelfOnDeath, { ...EVERYBODY, condition: [STRIKE], ...attaching(BOOST) }],
      (s) =>
        [{ skill: STRIKE }, { killer: s.own[1] }, { skill: BLOW }].map((over, at) => {
          // The first kill comes from the skill named in `condition` and gives two boosts. A
          // friend's kill and the owner's kill with another skill give one each, so the count runs
          // 2, 3, 4.
          killRival(s, at, over)
          return s.has(BOOST, s.own)
        }),
      [
        [2, 0, 0],
        [3, 0, 0],
        [4, 0, 0],
      ],
    ],
    ...(['attachOnDeath', 'attachBeforeDying'] as const).map(
      (name): Case => [
        `${name} marks the killer of a friend`,
        [Effect[name], { ...DOMAIN, ...ATTACKER, ...attaching(MARK) }],
        (s) => [killFriend(s), s.has(MARK), s.has(MARK, s.own)],
        [
          [0, 1000, 0],
          [0, 1, 0],
          [0, 0, 0],
        ],
      ],
    ),
    [
      'strikeRepeatedlyOnDeath strikes the healthiest rival, chosen anew for each of four strikes',
      [Effect.strikeRepeatedlyOnDeath, { ...IN_DEATH, target_select: 104, power: 300, condition: [4] }],
      (s) => {
        suffer(s, 9000)
        // Each strike does 30. After three of them the rivals stand equal again and the fourth
        // goes to the first, hence 60, 30, 30.
        return s.lost()
      },
      [60, 30, 30],
    ],
    [
      'healOnDeath heals those who live by half of its owner’s attack',
      [Effect.healOnDeath, { ...DOMAIN, ...ALLIES, power: 500 }],
      (s) => {
        wound(s.own, 500)
        // Half of an attack of 100 takes 500 lost HP down to 450; the dead friend gets nothing.
        return killFriend(s)
      },
      [450, 1000, 450],
    ],
    [
      'healSelfOnDeath heals its owner by a share of its own HP, for a friend but not for a foe',
      [Effect.healSelfOnDeath, { ...EVERYBODY, power: 100, target_select: 202, target_select_supplement: [1] }],
      (s) => {
        wound(s.own, 500)
        killRival(s, 0)
        const before = s.owner.hp
        killFriend(s)
        // The heal of 100 is a tenth of the owner's 1000 HP; a tenth of the dying friend's 3000
        // would be 300. The rival's death before it must leave the owner at 500.
        return [before, s.owner.hp]
      },
      [500, 600],
      { own: [{ skills: [SKILL] }, { hp: 3000 }, {}], rival: [{ camp: 2 }, {}, {}] },
    ],
    [
      'burstTicksOnDeath deals all that its killer’s burns would still do',
      [Effect.burstTicksOnDeath, { ...DOMAIN, ...ATTACKER, condition: [3, BURN] }],
      (s) => {
        for (const rival of s.rival) {
          s.burn(rival, 40, 2)
        }
        killFriend(s)
        // Two burns of 40 with five rounds to go make 400 at once, and the killer's burns are
        // gone. The other rivals keep theirs and lose nothing.
        return [s.lost(), s.has(BURN)]
      },
      [
        [0, 2 * 40 * 5, 0],
        [2, 0, 2],
      ],
    ],
    [
      'deadStrikes lets a dead friend strike its killer',
      [Effect.deadStrikes, { ...DOMAIN, ...ATTACKER, power: 500 }],
      (s) => {
        killFriend(s)
        // 150 is half of the dead friend's attack of 300; the owner's attack would give 50.
        return s.lost()
      },
      [0, 150, 0],
      { own: [{ skills: [SKILL] }, { attack: 300 }, {}] },
    ],
    [
      'deadDispels takes one boost of the killer',
      [Effect.deadDispels, { ...DOMAIN, ...ATTACKER, power: 1, status_id: [3, BOOST], status_prob: 1000 }],
      (s) => {
        for (const unit of [...s.rival, s.owner]) {
          s.give(unit, BOOST, 3)
        }
        killFriend(s)
        // One boost of three goes, from the killer alone; the owner's three show that its own side
        // isn't touched.
        return [s.has(BOOST), s.owner.has_status(BOOST)]
      },
      [[3, 2, 3], 3],
    ],
    ...[0, 1].map(
      (isFriend): Case => [
        `alliesActOnDeath lets the killer of a ${isFriend ? 'friend' : 'foe'} act again`,
        [Effect.alliesActOnDeath, { ...EVERYBODY, ...ATTACKER, power: 400, condition: [isFriend] }],
        (s) => {
          killRival(s, 0)
          // The queue is read between the deaths, so that an action can be tied to its death. Unit
          // 1, the owner, kills the foe, and unit 102 kills the friend; the flag in `condition`
          // picks which of the two deaths counts.
          const forFoe = s.waiting()
          killFriend(s)
          return [forFoe, s.waiting()]
        },
        isFriend ? [[], [[102, NORMAL_ATTACK, 400]]] : [[[1, NORMAL_ATTACK, 400]], []],
      ],
    ),
    ...(
      [
        ['rivals', 0, [0, 0, 0, 1]],
        ['friends', 1, [0, 0, 1, 2]],
        ['units', 2, [0, 1, 2, 3]],
      ] as const
    ).map(
      ([name, side, expected]): Case => [
        `attachWhenEnoughDead boosts the marked unit from the second of the dead ${name} on`,
        [
          Effect.attachWhenEnoughDead,
          {
            ...EVERYBODY,
            target_select: 206,
            target_select_supplement: [MARK],
            condition: [2, side],
            ...attaching(BOOST),
          },
        ],
        (s) => {
          s.give(s.owner, MARK)
          // The order alternates: friend, rival, friend, rival. With a threshold of two, the
          // `friends` case is met at the third death, and the fourth, a rival's, boosts again
          // because two friends are still dead.
          const deaths = [
            () => killFriend(s),
            () => killRival(s, 0),
            () => suffer(s, 9000, s.own.slice(2)),
            () => killRival(s, 1),
          ]
          return deaths.map((die) => {
            die()
            return s.owner.has_status(BOOST)
          })
        },
        expected,
      ],
    ),
    [
      'strikeOnDeath strikes the killer of a friend',
      [Effect.strikeOnDeath, { ...DOMAIN, ...ATTACKER, power: 400, condition: [7] }],
      (s) => {
        killFriend(s)
        // The template allows two targets, but the effect's own selection finds the killer, so 40
        // lands there alone.
        return s.lost()
      },
      [0, 40, 0],
      { templates: [TWO_RIVALS] },
    ],
    [
      'strikeOnDeath strikes the template’s targets when it finds none of its own',
      [
        Effect.strikeOnDeath,
        { ...IN_DEATH, target_select: 207, target_select_supplement: [9], power: 400, condition: [7] },
      ],
      (s) => {
        suffer(s, 9000)
        // Nobody fits the effect's own selection here, so the template's two targets take 40 each.
        return s.lost()
      },
      [40, 40, 0],
      { templates: [TWO_RIVALS] },
    ],
    [
      'spreadBeforeDying passes one burn of a dying friend on to its neighbour',
      [
        Effect.spreadBeforeDying,
        { flag: '11', target_select_flag: '010', target_select: 6, power: 1, status_id: [3, BURN], status_prob: 1000 },
      ],
      (s) => {
        s.give(s.own[1] as BattleUnit, BURN, 2)
        s.give(s.own[1] as BattleUnit, BOOST)
        killFriend(s)
        // One of the two burns passes on. The boost doesn't, as `status_id` doesn't name it, and
        // the dead friend keeps neither.
        return [s.has(BURN, s.own), s.has(BOOST, s.own)]
      },
      [
        [1, 0, 0],
        [0, 0, 0],
      ],
    ],
    [
      'removeStatusesBeforeDying takes all boosts of the killer',
      [Effect.removeStatusesBeforeDying, { ...DOMAIN, ...ATTACKER, condition: [3, BOOST] }],
      (s) => {
        for (const unit of [...s.rival, s.owner]) {
          s.give(unit, BOOST, 2)
        }
        killFriend(s)
        // Both boosts of the killer go, whereas `deadDispels` took a single one.
        return [s.has(BOOST), s.owner.has_status(BOOST)]
      },
      [[2, 0, 2], 2],
    ],
    [
      'feedOnDeath heals once for a foe, and marks its owner',
      [Effect.feedOnDeath, { ...EVERYBODY, target_max_num: 5, power: 100, condition: [2, MARK] }],
      (s) => {
        s.owner.hp = 500
        killRival(s, 0)
        // A foe's death brings one portion of 100, from 500 to 600 HP, and the mark.
        return [s.owner.hp, s.has(MARK, s.own)]
      },
      [600, [1, 0, 0]],
    ],
    [
      'bequeathSeized gives those who live what its skill has seized',
      [
        [
          Effect.bequeathSeized,
          { ...DOMAIN, ...ALLIES, power: SKILL, power_supplement: Effect.seizeAfterHit, condition: [2] },
        ],
        [Effect.seizeAfterHit, { power: 120, power_supplement: 1004, condition: [300, 1004] }],
      ],
      (s) => {
        // The owner must strike first: that seizes 12 of the attribute and raises its 100 to 112.
        // At the friend's death each of the living gains another 12, which makes 124 and 112.
        s.attack(s.owner, s.rival.slice(0, 1))
        killFriend(s)
        return s.own.map((unit) => unit.attr(1004))
      },
      [124, 100, 112],
    ],
    [
      'feedOnDeath heals twice as much for a friend',
      [Effect.feedOnDeath, { ...DOMAIN, ...ALLIES, power: 100, condition: [2, MARK] }],
      (s) => {
        wound(s.own.slice(0, 1), 500)
        suffer(s, 9000, s.own.slice(1, 2))
        // For a friend the portion of 100 is doubled, from 500 to 700 HP, and no mark comes.
        return [s.owner.hp, s.owner.has_status(MARK)]
      },
      [700, 0],
    ],
    [
      'bequeathSeized works out the heirs anew even when nothing was seized',
      [Effect.bequeathSeized, { ...DOMAIN, ...ALLIES, power_supplement: 27000, condition: [0] }],
      (s) => {
        // The fraction serves as a probe: 17 afterwards shows that the value was worked out anew,
        // although there was nothing to pass on.
        s.owner.set_spare_hp(17.4)
        suffer(s, 9000, s.own.slice(1, 2))
        return s.owner.get_spare_hp()
      },
      17,
    ],
    [
      'burstOnDeath bursts on the neighbours',
      [Effect.burstOnDeath, { ...DOMAIN, power: 100, condition: [BURN] }],
      (s) => {
        const friend = s.own[1] as BattleUnit
        s.give(friend, BURN, 3)
        suffer(s, 9000, [friend])
        return [s.has(BURN, s.own), s.lost(s.own)]
      },
      [
        [0, 0, 0],
        [0, 1000, 0],
      ],
    ],
    [
      'reviveOnDeath may bring back the one who just died',
      [Effect.reviveOnDeath, { ...DOMAIN, power: 200 }],
      (s) => {
        suffer(s, 9000, s.own.slice(2))
        // 200 permille of 1000 HP bring the unit back with 200. It is the only one dead, so the
        // choice must fall on it.
        return s.own.map((unit) => unit.hp)
      },
      [1000, 1000, 200],
    ],
    [
      'gainActionPointsOnDeath counts a death once a unit',
      [Effect.gainActionPointsOnDeath, { ...DOMAIN, power: 2 }],
      (s) => {
        const friend = s.own[1] as BattleUnit
        const before = s.owner.team.action_point
        for (const _death of [1, 2]) {
          // Setting the HP brings the friend back so that it can die a second time; the gain stays
          // at 2 instead of reaching 4.
          friend.hp = 1
          suffer(s, 9000, [friend])
        }
        return s.owner.team.action_point - before
      },
      2,
    ],
    [
      'attachPerLayerBeforeDying passes a dying unit’s statuses on',
      [Effect.attachPerLayerBeforeDying, { ...DOMAIN, ...ALLIES, power_supplement: BURN, ...attaching(BOOST) }],
      (s) => {
        s.give(s.own[1] as BattleUnit, BURN, 2)
        suffer(s, 9000, s.own.slice(1, 2))
        // Two layers of burn become two boosts for each living unit, and the dying one gets none.
        return s.has(BOOST, s.own)
      },
      [2, 0, 2],
    ],
  ])('%s', run)

  it('freePrisonersOnDeath frees its prisoners, strikes them, and still counts as failed', () => {
    const s = new PassiveStage([Effect.freePrisonersOnDeath, { ...IN_DEATH, power: 500 }])
    const prisoner = s.rival[1] as BattleUnit
    // The second rival has to be held in the owner's name before the owner dies, or there would be
    // nobody to free. As it is locked up, the first rival deals the deadly blow.
    s.owner.battle_field.battle_queue.move_to_black_room(s.owner, prisoner, s.fx)
    suffer(s, 9000, [s.owner], first(s.rival))
    // The freed prisoner takes 50, half of the owner's attack, although the owner has just been
    // killed.
    expect([prisoner.is_in_black_room(), s.lost(), s.triggers]).toEqual([false, [0, 50, 0], 1])
  })
})
