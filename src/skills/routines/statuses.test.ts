/*
 * Tests the passive routines that answer to statuses arriving, leaving, being refused and being
 * dispelled, and those around a duel. A table case names its effects, a script that plays on a
 * PassiveStage, and the expected result; run builds and compares. Scripts set the stage by hand,
 * let one round or one status go by, and read back statuses, lost hp, waiting actions or triggers.
 * The arrays list the units of a team in order, with the owner first in its own. The dice are
 * fixed, so chances below certainty give the same outcome each time.
 */
import { describe, expect, it } from 'vitest'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import { OWN_TEAM } from '../../battle/testing/battle'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import {
  ALL,
  attaching,
  BOOST,
  BURN,
  type Case,
  DOMAIN,
  dice,
  first,
  fixDice,
  MARK,
  PassiveStage,
  run,
  SELF,
  SHIELD,
  SKILL,
  STRIKE,
  STUN,
} from '../testing/passiveStage'
import { Effect } from './index'

// Has to run before the cases are played, since their expected values rest on fixed draws.
fixDice()
const SPEED = 1004
const TEAM = { target_select_flag: OWN_TEAM }

/** The skill under test also attaches these statuses to its targets when a round starts. */
const attacher = (...ids: number[]) =>
  [Effect.attachAtRoundStart, { ...SELF, ...attaching(...ids), weight: 200 }] as const

describe('statuses that come', () => {
  it.each<Case>([
    [
      'refuseStatuses refuses what its list names, with a draw for each',
      [[Effect.refuseStatuses, { status_id: [7], status_prob: 1000 }], attacher(BOOST, MARK, SHIELD)],
      (s) => {
        s.roundStart()
        // Boost and shield are both refused, yet only one trigger is counted, because a batch is
        // handled in a single run. The mark isn't covered by the list and stays.
        return [s.owner.status.map((status) => status.cfg.id), s.triggers]
      },
      [[MARK], 1],
    ],
    [
      'refuseStatusesAndAct acts again for it',
      [
        [
          Effect.refuseStatusesAndAct,
          { power: 500, power_supplement: 1000, status_id: [7], status_prob: 1000, condition: [STRIKE] },
        ],
        attacher(BOOST),
      ],
      (s) => {
        s.roundStart()
        // The 500 in the waiting action is the effect's power; the 1000 is the chance that it
        // acts.
        return s.waiting()
      },
      [[1, STRIKE, 500]],
    ],
    [
      'burstWhenFull bursts at the highest count',
      [Effect.burstWhenFull, { power: 500, condition: [BURN] }],
      (s) => {
        // Two burns must not burst yet, so hp is still 1000 afterwards. The third reaches the
        // limit, costs 500 permille of an attack of 100, and leaves no burn.
        s.give(s.owner, BURN, 2)
        const before = s.owner.hp
        s.give(s.owner, BURN)
        return [before, s.owner.hp, s.owner.has_status(BURN)]
      },
      [1000, 950, 0],
    ],
    [
      'freePrisonersWhenControlled loses its prisoners with control',
      [Effect.freePrisonersWhenControlled],
      (s) => {
        const prisoner = first(s.rival)
        s.owner.battle_field.battle_queue.move_to_black_room(s.owner, prisoner, s.fx)
        // A boost comes first to show that a status without control frees nobody.
        s.give(s.owner, BOOST)
        const held = prisoner.is_in_black_room()
        s.give(s.owner, STUN)
        return [held, prisoner.is_in_black_room(), s.lost()]
      },
      [true, false, [100, 0, 0]],
    ],
    [
      'actWhenLayered spends or keeps the stacks',
      [Effect.actWhenLayered, { power: 100, power_supplement: STRIKE, condition: [BOOST, 3, 1] }],
      (s) => {
        s.give(s.owner, BOOST, 3)
        // Three layers at power 100 give a factor of 300. The last condition is 1, so all three
        // boosts are kept.
        return [s.waiting(), s.owner.has_status(BOOST)]
      },
      [[[1, STRIKE, 300]], 3],
    ],
    [
      'strengthenStatusChance helps its statuses to hit',
      [
        [Effect.strengthenStatusChance, { power: -500, power_supplement: 2502, status_id: [3, BURN] }],
        [Effect.attachAtRoundStart, { ...ALL, ...attaching(BURN), status_rate: [700] }],
      ],
      (s) => {
        // The burn goes out at a rate of 700, short of certain. Lowering the resistance by 500
        // lets it reach all three rivals.
        s.roundStart()
        return s.has(BURN)
      },
      [1, 1, 1],
    ],
    ...[1000, 999].map(
      (rate): Case => [
        `refuseStatusesAndPayBack gives its giver a burn for each refused status, by chance (${rate})`,
        [
          [Effect.refuseStatusesAndPayBack, { power: rate, power_supplement: BURN, status_id: [7], status_prob: 1000 }],
          attacher(BOOST, MARK, SHIELD),
        ],
        (s) => {
          s.roundStart()
          // The status that taught the skill comes first and is cut off. At 1000, boost and shield
          // are refused and the giver, the first rival, gets two burns; at 999 the fixed dice
          // fail, and the whole batch arrives.
          return [s.has(BURN), s.owner.status.map((status) => status.cfg.id).slice(1)]
        },
        rate === 1000
          ? [[2, 0, 0], [MARK]]
          : [
              [0, 0, 0],
              [BOOST, MARK, SHIELD],
            ],
        { taught: true },
      ],
    ),
    [
      'refuseStatusesAndAttach marks its owner in place of a boost, as long as it has no mark',
      [
        [Effect.refuseStatusesAndAttach, { power: MARK, power_supplement: 1000, condition: [7], ...attaching(MARK) }],
        attacher(BOOST),
      ],
      (s) =>
        [1, 2].map((round) => {
          // In the first round the boost is refused and a mark takes its place. In the second the
          // mark is already there, so the boost gets through.
          s.roundStart(round)
          return [s.has(MARK, s.own), s.has(BOOST, s.own)]
        }),
      [
        [
          [1, 0, 0],
          [0, 0, 0],
        ],
        [
          [1, 0, 0],
          [1, 0, 0],
        ],
      ],
    ],
    [
      'attachWhenHavingAll marks a friend that has two burns and two boosts',
      [
        Effect.attachWhenHavingAll,
        { ...DOMAIN, ...SELF, power: 1, condition: [BURN, BOOST], times_per_round: 1, ...attaching(MARK) },
      ],
      (s) => {
        const friend = s.own[1] as BattleUnit
        // Three burns are more than enough, so the boosts decide: one is too few for power 1, two
        // will do. The mark is itself a status that arrives while the condition holds, hence the
        // limit of one use per round.
        s.give(friend, BURN, 3)
        return [1, 2].map(() => {
          s.give(friend, BOOST)
          return s.has(MARK, s.own)
        })
      },
      [
        [0, 0, 0],
        [0, 1, 0],
      ],
    ],
    [
      'strikeWhenEnoughMatch strikes the units of its template while two friends are marked',
      [
        Effect.strikeWhenEnoughMatch,
        { target_select: 201, target_select_supplement: [MARK], ...TEAM, power: 500, condition: [2, 7] },
      ],
      (s) =>
        s.own.slice(1).map((friend) => {
          s.give(friend, MARK)
          // The skill listens to its owner only, so it takes a boost on the owner to set it off.
          // After the first mark one friend passes, which is short of two; after the second both
          // do. The template stops at two units, so the third rival loses nothing.
          s.give(s.owner, BOOST)
          return s.lost()
        }),
      [
        [0, 0, 0],
        [50, 50, 0],
      ],
      { templates: [{ cid: 7, target_max_num: 2 }] },
    ],
    [
      'attachOnGettingStatus marks its owner when a friend gets a burn',
      [Effect.attachOnGettingStatus, { ...DOMAIN, ...SELF, condition: [3, BURN], ...attaching(MARK) }],
      (s) =>
        [BOOST, BURN].map((status) => {
          s.give(s.own[1] as BattleUnit, status)
          // The friend gets the burn, but the mark lands on the owner.
          return s.has(MARK, s.own)
        }),
      [
        [0, 0, 0],
        [1, 0, 0],
      ],
    ],
    [
      'attachOnGettingOwnStatus marks its owner when a friend gets a boost from it',
      [Effect.attachOnGettingOwnStatus, { ...DOMAIN, condition: [3, BOOST], ...attaching(MARK) }],
      (s) => {
        const friend = s.own[1] as BattleUnit
        // The first two gifts each miss one half of the test: the right status from the wrong
        // giver, then the wrong status from the right giver. Only the last one meets both.
        s.give(friend, BOOST, 1, friend)
        s.give(friend, BURN, 1, s.owner)
        const before = s.has(MARK, s.own)
        s.give(friend, BOOST, 1, s.owner)
        return [before, s.has(MARK, s.own)]
      },
      [
        [0, 0, 0],
        [1, 0, 0],
      ],
    ],
    ...[SKILL, STRIKE].map(
      (skill): Case => [
        `attachOnRefusing marks a unit that refuses a boost by its own skill, not by another (${skill})`,
        [
          [Effect.attachOnRefusing, { power_supplement: skill, condition: [3, BOOST], ...attaching(MARK) }],
          [Effect.refuseStatuses, { status_id: [7], status_prob: 1000 }],
          attacher(BOOST, SHIELD),
        ],
        (s) => {
          s.roundStart()
          // Boost and shield are refused in either case. What differs is the skill that the effect
          // waits for, and with another skill's id no mark appears.
          return s.owner.status.map((status) => status.cfg.id)
        },
        skill === SKILL ? [MARK] : [],
      ],
    ),
  ])('%s', run)

  it('hurtByBuffs makes buffs hurt, shields twice', () => {
    const s = new PassiveStage([[Effect.hurtByBuffs, { power: 500, condition: [200, 1002] }]], {
      taught: true,
      skills: [{ id: 3000, skill_type: 2, fx: [attacher(BOOST, MARK, SHIELD)] }],
      own: [{ skills: [3000] }],
    })
    s.roundStart()
    // Boost and shield cost 50 each, the shield another 200 permille of 100, which is 20. The mark
    // is no buff and costs nothing.
    expect(s.owner.max_hp - s.owner.hp).toBe(50 + 50 + 20)
  })

  it('healOnRefusing heals whom its skill made immune', () => {
    const s = new PassiveStage([
      [Effect.healOnRefusing, { power: 100, power_supplement: 2000 }],
      [Effect.refuseStatuses, { status_id: [7], status_prob: 1000 }],
      attacher(BOOST),
    ])
    // Hp is lowered first so that the heal has room: 100 permille of 1000 max hp brings 500 to
    // 600.
    s.owner.hp = 500
    s.roundStart()
    expect(s.owner.hp).toBe(600)
  })
})

describe('statuses that go', () => {
  it.each<Case>([
    [
      'attachOnLosingStatus counts every second loss',
      [Effect.attachOnLosingStatus, { power: BURN, power_supplement: 2, ...attaching(MARK) }],
      (s) =>
        [1, 2, 3, 4].map(() => {
          s.give(s.owner, BURN)
          s.owner.remove_status(BURN)
          // The marks pile up, so the running count shows when the effect fired: at the second and
          // the fourth loss.
          return s.has(MARK)[0]
        }),
      [0, 1, 1, 2],
    ],
    [
      'healOnDispelling heals for every dispelled status',
      [
        [Effect.healOnDispelling, { ...SELF, power: 100 }],
        [Effect.dispelAtRoundStart, { status_id: [7], status_prob: 1000, power: 5 }],
      ],
      (s) => {
        s.owner.hp = 500
        // Three boosts are dispelled, and each heals 10, so 500 becomes 530.
        s.give(first(s.rival), BOOST, 3)
        s.roundStart()
        return s.owner.hp
      },
      530,
    ],
    [
      'sufferDelayedDamage deals what the status has put off',
      [Effect.sufferDelayedDamage, { power: 500, power_supplement: STUN }],
      (s) => {
        for (const data of [0, 80]) {
          s.give(s.owner, STUN, 1, first(s.rival))
          s.owner.status.forEach((status) => {
            status.data = data
            // With one round of life left, the status ends at the next roundEnd.
            status.lifetime = 1
          })
          s.roundEnd()
        }
        // The first status holds 0 and does no damage but counts as a trigger; the second holds
        // 80, of which 500 permille is 40.
        return [s.owner.hp, s.triggers]
      },
      [960, 2],
    ],
    [
      'attachOnDispelling marks a unit for each status that it loses',
      [
        [Effect.attachOnDispelling, { target_select: 7, ...attaching(MARK) }],
        [Effect.dispelAtRoundStart, { ...ALL, status_id: [7], status_prob: 1000, power: 2 }],
      ],
      (s) => {
        s.give(s.rival[1] as BattleUnit, BOOST, 3)
        s.roundStart()
        // The dispel takes at most two of the three boosts, so two marks come and one boost is
        // left.
        return [s.has(MARK), s.has(BOOST)]
      },
      [
        [0, 2, 0],
        [0, 1, 0],
      ],
    ],
    ...[
      [[400, 1002, BOOST], 40],
      [[0, 0, BOOST], 50],
    ].map(
      ([condition, damage]): Case => [
        `freePrisonersOnStatusEnd strikes its prisoners as they leave with one status (${damage})`,
        [Effect.freePrisonersOnStatusEnd, { power: 500, condition: condition as number[] }],
        (s) => {
          const prisoner = first(s.rival)
          s.owner.battle_field.battle_queue.move_to_black_room(s.owner, prisoner, s.fx)
          // The burn ends first and must leave the prisoner inside, since only the end of a boost
          // is asked for. On release the strike of 50 is capped at 400 permille of 100, or
          // uncapped when the pair is 0.
          return [BURN, BOOST].map((id) => {
            s.give(s.owner, id)
            s.owner.status.forEach((status) => {
              status.lifetime = 1
            })
            s.roundEnd()
            return [prisoner.is_in_black_room(), s.lost()]
          })
        },
        [
          [true, [0, 0, 0]],
          [false, [damage, 0, 0]],
        ],
      ],
    ),
  ])('%s', run)
})

describe('the report of a removed status', () => {
  /** Returns the removers of the burns that the report names while the owner gets its third burn. */
  function removers(fx: ConstructorParameters<typeof PassiveStage>[0]): Set<number | undefined> {
    const s = new PassiveStage(fx)
    // Two burns are given before the reporter is replaced, so the set holds just what the third
    // one causes.
    s.give(s.owner, BURN, 2)
    const named = new Set<number | undefined>()
    s.owner.reporter.on_detach_status = (_unit, _status, _byTorch, source) => {
      // Without removal info the source is missing, and undefined goes into the set as a value of
      // its own.
      named.add(source?.skillid)
    }
    s.give(s.owner, BURN)
    return named
  }

  it.each([
    ['burstWhenFull: the burst took it', [Effect.burstWhenFull, { power: 500, condition: [BURN] }], SKILL],
    [
      'shedStatusAndAct: it was just used up',
      [Effect.shedStatusAndAct, { ...SELF, power: BURN, condition: [STRIKE, 1000] }],
      undefined,
    ],
    [
      'burstGivenTicks: it came to its end early',
      [Effect.burstGivenTicks, { power: BURN, power_supplement: 3 }],
      undefined,
    ],
  ] as const)('%s', (_name, fx, remover) => {
    // A set holding undefined isn't equal to an empty one, so this also proves that a removal was
    // reported at all.
    expect(removers(fx)).toEqual(new Set([remover]))
  })
})

it('a refused status takes its draw before the list is read', () => {
  const s = new PassiveStage([Effect.refuseStatuses, { status_id: [8], status_prob: 1000 }])
  const test = (fx: SkillEffect): boolean => fx.check_immunity_status(BOOST, 1000, [8])
  dice.draws = 0
  // The list doesn't name the boost, so the answer is false even at full chance, yet one draw has
  // been used. Skipping it would shift the draws that follow.
  expect([test(s.fx), dice.draws]).toEqual([false, 1])
  const bystander = s.own[1] as BattleUnit
  expect(bystander.status).toEqual([])
})

describe('a duel', () => {
  it.each([
    ['seizeBeforeDuel', [112, 112]],
    ['seizeAfterDuel', [100, 112]],
  ] as const)('%s takes speed from the rival, up to a limit for the battle', (name, speeds) => {
    const s = new PassiveStage([Effect[name], { power: 120, power_supplement: SPEED, condition: [300, SPEED] }])
    const rival = s.rival[1] as BattleUnit
    const duel = (): number[] =>
      [Ev.REALITY_MARBLE_START, Ev.REALITY_MARBLE_END].map((event) => {
        // The events are sent by hand, start and then end, with speed read after each; so the pair
        // shows which of the two moments took the speed.
        s.owner.events.dispatchEvent(event, s.owner, rival)
        return s.owner.attr(SPEED)
      })
    expect(duel()).toEqual(speeds)
    duel()
    duel()
    duel()
    // Each seizure takes 120 permille of 100, which is 12, up to 300 permille for the battle,
    // which is 30. Four duels give 12, 12, 6 and nothing, and the last one doesn't count as a
    // trigger.
    expect([s.owner.attr(SPEED), rival.attr(SPEED), s.triggers]).toEqual([130, 70, 3])
  })
})
