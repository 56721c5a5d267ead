import { describe, expect, it } from 'vitest'
import { OWN_TEAM } from '../../battle/testing/battle'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import {
  ALL,
  attaching,
  BOOST,
  BURN,
  type Case,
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

fixDice()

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
        return s.waiting()
      },
      [[1, STRIKE, 500]],
    ],
    [
      'burstWhenFull bursts at the highest count',
      [Effect.burstWhenFull, { power: 500, condition: [BURN] }],
      (s) => {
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
        return [s.waiting(), s.owner.has_status(BOOST)]
      },
      [[[1, STRIKE, 300]], 3],
    ],
    [
      'strikeByCombination combines two statuses into an attack',
      [Effect.strikeByCombination, { power: 800, condition: [BURN, BOOST] }],
      (s) => {
        const target = first(s.rival)
        s.give(target, BURN, 1, s.owner)
        const before = s.lost()[0]
        s.give(target, BOOST, 1, s.owner)
        return [before, s.lost()[0], target.status.length]
      },
      [0, 80, 0],
    ],
    [
      'burstGivenLayers reaches the neighbours',
      [Effect.burstGivenLayers, { power: 100, condition: [BURN, 2] }],
      (s) => {
        s.give(first(s.rival), BURN, 2, s.owner)
        return [s.lost(), s.has(BURN)]
      },
      [
        [20, 20, 20],
        [0, 0, 0],
      ],
    ],
    [
      'attachOnGivingEnough attaches without a trigger',
      [Effect.attachOnGivingEnough, { power: BURN, power_supplement: 2, ...attaching(MARK) }],
      (s) => {
        s.give(first(s.rival), BURN, 2, s.owner)
        return [s.has(MARK), s.triggers]
      },
      [[1, 0, 0], 0],
    ],
    [
      'strengthenStatusChance helps its statuses to hit',
      [
        [Effect.strengthenStatusChance, { power: -500, power_supplement: 2502, status_id: [3, BURN] }],
        [Effect.attachAtRoundStart, { ...ALL, ...attaching(BURN), status_rate: [700] }],
      ],
      (s) => {
        s.roundStart()
        return s.has(BURN)
      },
      [1, 1, 1],
    ],
  ])('%s', run)

  it('burstGivenTicks deals no more rounds than the battle has left', () => {
    const s = new PassiveStage([Effect.burstGivenTicks, { power: MARK, power_supplement: 1 }], { rounds: 2 })
    const target = first(s.rival)
    s.burn(target, 50, 2)
    s.give(target, MARK, 1, s.owner)
    // before round 1 three rounds count; the burns would last for five
    expect([s.lost()[0], target.has_status(BURN)]).toEqual([300, 0])
  })

  it('hurtByBuffs makes buffs hurt, shields twice', () => {
    const s = new PassiveStage([[Effect.hurtByBuffs, { power: 500, condition: [200, 1002] }]], {
      taught: true,
      skills: [{ id: 3000, skill_type: 2, fx: [attacher(BOOST, MARK, SHIELD)] }],
      own: [{ skills: [3000] }],
    })
    s.roundStart()
    expect(s.owner.max_hp - s.owner.hp).toBe(50 + 50 + 20)
  })

  it('healOnRefusing heals whom its skill made immune', () => {
    const s = new PassiveStage([
      [Effect.healOnRefusing, { power: 100, power_supplement: 2000 }],
      [Effect.refuseStatuses, { status_id: [7], status_prob: 1000 }],
      attacher(BOOST),
    ])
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
            status.lifetime = 1
          })
          s.roundEnd()
        }
        return [s.owner.hp, s.triggers]
      },
      [960, 2],
    ],
  ])('%s', run)
})

describe('what the report says of a removed status', () => {
  /** Whom the report names as the burns' remover, while the owner gets its third. */
  function removers(fx: ConstructorParameters<typeof PassiveStage>[0]): Set<number | undefined> {
    const s = new PassiveStage(fx)
    s.give(s.owner, BURN, 2)
    const named = new Set<number | undefined>()
    s.owner.reporter.on_detach_status = (_unit, _status, _byTorch, source) => {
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
    expect(removers(fx)).toEqual(new Set([remover]))
  })
})

describe('damage over time', () => {
  /** The effect under test stands in a skill of the giver; the status teaches its bearer to burn. */
  function burning(fx: ConstructorParameters<typeof PassiveStage>[0]): number {
    const TICK = 30
    const TEACHES = 3000
    const s = new PassiveStage(fx, {
      skills: [{ id: TEACHES, skill_type: 2, fx: [[Effect.damageOverTime, { power: 500 }]] }],
      statuses: [{ id: TICK, sort: 103, tags: '1', lifetime: 3, effects: [{ type: 1, type_supplement: [TEACHES] }] }],
    })
    s.give(first(s.rival), TICK, 1, s.owner)
    s.roundEnd()
    return s.lost()[0] ?? 0
  }

  it.each([
    ['as it is', [Effect.shedOnLosingStatus, {}], 50],
    ['strengthenTick raises a tick', [Effect.strengthenTick, { power: 400, target_select_flag: OWN_TEAM }], 70],
    [
      'strengthenTickByAttribute adds to a tick',
      [Effect.strengthenTickByAttribute, { power: 250, target_select_flag: OWN_TEAM }],
      75,
    ],
    [
      'replaceComingTicks gives it another source',
      [Effect.replaceComingTicks, { power: 100, power_supplement: 1001 }],
      100,
    ],
    ['strengthenComingTicks strengthens the giver for it', [Effect.strengthenComingTicks, { power: 60 }], 80],
  ] as const)('%s', (_name, fx, expected) => {
    expect(burning(fx)).toBe(expected)
  })
})

it('a refused status takes its draw before the list is read', () => {
  const s = new PassiveStage([Effect.refuseStatuses, { status_id: [8], status_prob: 1000 }])
  const test = (fx: SkillEffect): boolean => fx.check_immunity_status(BOOST, 1000, [8])
  dice.draws = 0
  expect([test(s.fx), dice.draws]).toEqual([false, 1])
  const bystander = s.own[1] as BattleUnit
  expect(bystander.status).toEqual([])
})
