import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { TARGET_LIMITED_TYPE } from '../../battle/BattleUtils'
import { battleConsole } from '../../battle/battleLog'
import { BattleEvent as Ev, type EventId } from '../../battle/FightEvent'
import { MySampler } from '../../battle/MySampler'
import {
  type BattleSetup,
  battle,
  type FxSetup,
  OWN_TEAM,
  type SkillSetup,
  type StatusSetup,
} from '../../battle/testing/battle'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { actionData } from '../effects/requests'
import type { ActionData } from '../records'
import { STATUS_SORT } from '../StatusEnum'

const SKILL = 2000
const STRIKE = 2001
const MARK = 15
const BURN = 16
const BOOST = 17
const ALL = { target_max_num: 5 }
const ALLIES = { ...ALL, target_select_flag: OWN_TEAM }

/** Marks are permanent layers; a burn has a tag; a boost is a plain buff. */
const STATUSES: readonly StatusSetup[] = [
  { id: MARK, max_num: 9, lifetime: 99, flag: '1011001' },
  { id: BURN, sort: STATUS_SORT.DOT, tags: '1', max_num: 3, lifetime: 5 },
  { id: BOOST, sort: STATUS_SORT.ATTRIBUTE_UP, max_num: 3 },
]

/** Chances below 1000 fail, ranges give their highest number, shuffles turn the list round. */
const draws = vi.fn(() => 0.9999)
const { random } = MySampler
const errors: string[] = []
const { error } = battleConsole
beforeEach(() => {
  draws.mockClear()
  MySampler.random = draws
  errors.length = 0
  battleConsole.error = (text) => errors.push(text)
})
afterEach(() => {
  MySampler.random = random
  battleConsole.error = error
})

interface Stage {
  caster: BattleUnit
  own: BattleUnit[]
  rival: BattleUnit[]
  cast(launch?: Partial<ActionData>): void
  /** HP lost since the stage was set, own side and rivals */
  losses(): [own: number[], rival: number[]]
}

type Templates = SkillSetup['templates']

/** Three units of 1000 HP and 100 attack a side; the first own one can cast the effect. */
function stage(fx: FxSetup, templates: Templates = [], setup: Partial<BattleSetup> = {}): Stage {
  const skills = [
    { id: SKILL, skill_type: 1, fx: [fx], templates },
    { id: STRIKE, skill_type: 1, fx: [[1, { power: 500 }]] as const },
    ...(setup.skills ?? []),
  ]
  const { own, rival } = battle({ own: [{}, {}, {}], rival: [{}, {}, {}], statuses: STATUSES, ...setup, skills })
  const caster = own[0] as BattleUnit
  const lost = (units: BattleUnit[]): number[] => units.map((unit) => unit.max_hp - unit.hp)
  return {
    caster,
    own,
    rival,
    cast: (launch) => caster.force_to_action(actionData(undefined, SKILL, launch)),
    losses: () => [lost(own), lost(rival)],
  }
}

function give(unit: BattleUnit, status: number, times = 1): void {
  const [skill_effect] = unit.make_skill(STRIKE, 1)?.active_effect ?? []
  for (let time = 0; skill_effect && time < times; time++) {
    unit.attach_status(status, { giver: unit, skill_effect, targets: [unit], is_active: false })
  }
}

const wound = (hp: number[]) => (units: BattleUnit[]) => {
  units.forEach((unit, at) => {
    unit.hp = hp[at] ?? unit.hp
  })
}

describe('attacks', () => {
  type Case = [name: string, fx: FxSetup, expected: number[], prepare?: (stage: Stage) => void, templates?: Templates]
  const cases: Case[] = [
    ['1 strikes its targets', [1, { ...ALL, power: 1500 }], [150, 150, 150]],
    ['2 hits without an attack', [2, ALL], [100, 100, 100]],
    ['511 strikes c0 times', [511, { condition: [3] }], [300, 0, 0]],
    [
      '511 strikes more often for layers',
      [511, { condition: [2, MARK, 0, 2] }],
      [300, 0, 0],
      (s) => give(s.caster, MARK, 3),
    ],
    ['513 grows with the living rivals', [513, { condition: [5000, 1002, 200] }], [160, 0, 0]],
    [
      '513 grows with layers',
      [513, { condition: [5000, 1002, 0, MARK, 500] }],
      [200, 0, 0],
      (s) => give(s.caster, MARK, 2),
    ],
    ['513 is capped', [513, { condition: [900, 1002] }], [90, 0, 0]],
    ['515 doubles with each step', [515, { condition: [0, 0, 1] }], [400, 0, 0]],
    ['518 grows with what the target lacks', [518], [750 + 175, 0, 0], (s) => wound([250])(s.rival)],
    ['520 splits its factor', [520, { ...ALL, power: 3000 }], [100, 100, 100]],
    ['520 caps each part', [520, { ...ALL, power: 3000, condition: [800] }], [80, 80, 80]],
    ['520 leaves one target everything', [520, { power: 3000 }], [300, 0, 0]],
    ['521 aims by itself while all live', [521], [100, 0, 0]],
    [
      '521 aims by the number of the fallen',
      [521],
      [100, 100, 0],
      (s) => wound([1000, 0])(s.own),
      [{ cid: 1, target_max_num: 2 }],
    ],
  ]

  it.each(cases)('%s', (_name, fx, expected, prepare, templates) => {
    const set = stage(fx, templates)
    prepare?.(set)
    set.cast()
    expect(set.losses()[1]).toEqual(expected)
    expect(errors).toEqual([])
  })

  it('1 takes factor and targets from the launch', () => {
    const set = stage([1])
    const target_limited = { type: TARGET_LIMITED_TYPE.PRIORITY, giver: [set.rival[2] as BattleUnit] }
    set.cast({ skill_factor: 1500, target_limited })
    expect(set.losses()[1]).toEqual([0, 0, 150])
  })

  it('511 spends the layers unless it is told to keep them', () => {
    const kept = [0, 1].map((keep) => {
      const set = stage([511, { condition: [1, MARK, keep] }])
      give(set.caster, MARK, 2)
      set.cast()
      return set.caster.has_status(MARK)
    })
    expect(kept).toEqual([0, 2])
  })

  it('515 is never critical and draws for the block alone', () => {
    const set = stage([515, { condition: [1] }])
    draws.mockClear()
    set.cast()
    expect(draws).toHaveBeenCalledTimes(1)
  })

  it.each([
    ['fits', 1, [30, 30, 0], 0],
    ['does not fit', 0, [100, 0, 0], 1],
  ])('517 strikes through the template when the first target %s', (_name, marks, expected, left) => {
    const template = {
      cid: 5,
      power: 300,
      target_select: 201,
      target_select_supplement: [BOOST],
      target_max_num: 2,
      condition: [3, BOOST, MARK],
    }
    const set = stage([517, { condition: [5] }], [template])
    const first = set.rival[0] as BattleUnit
    give(first, marks ? BOOST : MARK)
    set.cast()
    expect(set.losses()[1]).toEqual(expected)
    expect(first.has_status(BOOST) + first.has_status(MARK)).toBe(left)
  })

  it.each([
    ['pays and deals the price', 1000, [100, 0, 0], [200, 0, 0]],
    ['spares itself when weak, but deals the price', 400, [600, 0, 0], [140, 0, 0]],
  ])('519 %s', (_name, hp, own, rival) => {
    const set = stage([519, { condition: [100, 500] }])
    set.caster.hp = hp
    set.cast()
    expect(set.losses()).toEqual([own, rival])
  })

  it('522 marks the caster for whom both strikes hit, and sends it out again', () => {
    const set = stage([522, { target_max_num: 2, condition: [1, MARK, STRIKE] }], [{ cid: 1, target_max_num: 1 }])
    set.cast()
    expect(set.losses()[1]).toEqual([200, 100, 0])
    expect(set.caster.has_status(MARK)).toBe(1)
    const entry = set.caster.battle_field.battle_queue.pop()
    expect([entry?.unit, entry?.data?.skill_id, entry?.data?.target_limited.giver]).toEqual([
      set.caster,
      STRIKE,
      [set.rival[0]],
    ])
  })

  it('507 swallows its target, but strikes the last one standing', () => {
    const set = stage([507, { condition: [500, 1002, 1], status_id: [MARK], status_rate: [1000], status_prob: 1000 }])
    const [first, second] = set.rival as [BattleUnit, BattleUnit]
    set.cast()
    expect([first.is_in_black_room(), set.caster.has_status(MARK)]).toEqual([true, 1])
    set.cast()
    set.cast()
    expect(set.rival.map((unit) => unit.is_in_black_room())).toEqual([true, true, false])
    expect([second.hp, set.losses()[1]]).toEqual([1000, [0, 0, 50]])
  })

  it('509 sets off what burns, as far as the battle goes', () => {
    const set = stage([509, { ...ALL, condition: [1], power: MARK }], [], { rounds: 2 })
    const target = set.rival[0] as BattleUnit
    give(target, BURN, 2)
    for (const status of target.status) {
      status.dot_value = 100
    }
    set.cast()
    // two burns of 100; before round 1 three rounds are left to count
    expect(set.losses()[1]).toEqual([600, 0, 0])
    expect([target.has_status(BURN), set.caster.has_status(MARK)]).toEqual([0, 2])
  })

  it.each([517, 522])('%i without its template says so and does nothing', (sort) => {
    const set = stage([sort, { condition: [9, MARK] }])
    set.cast()
    expect(set.losses()[1]).toEqual([0, 0, 0])
    expect(errors).toHaveLength(1)
  })
})

describe('heals', () => {
  type Case = [name: string, fx: FxSetup, missing: number[], templates?: Templates]
  const cases: Case[] = [
    ['500 heals', [500, ALLIES], [500, 600, 0]],
    ['501 heals while nobody is dead', [501, { ...ALLIES, condition: [1] }], [500, 600, 0]],
    [
      '510 heals c0 times, all by the HP of before',
      [510, { ...ALLIES, target_select: 103, condition: [3] }],
      [600, 400, 0],
    ],
    ['526 heals a share of what is missing', [526, { ...ALLIES, power: 500 }], [300, 350, 0]],
  ]

  it.each(cases)('%s', (_name, fx, missing, templates) => {
    const set = stage(fx, templates)
    wound([400, 300])(set.own)
    set.cast()
    expect(set.losses()[0]).toEqual(missing)
  })

  it('501 brings the dead back through its template', () => {
    const template = { cid: 1, power: 300, target_select: 9, target_max_num: 1 }
    const set = stage([501, { condition: [1] }], [template])
    wound([1000, 0])(set.own)
    set.cast()
    expect(set.losses()[0]).toEqual([0, 700, 0])
  })

  it('512 heals each once at most; the weak get more, and the status for certain', () => {
    const condition = [5, 1, 999, BOOST, 300, 1000]
    const set = stage([512, { ...ALLIES, condition }])
    wound([400, 300])(set.own)
    set.cast()
    expect(set.losses()[0]).toEqual([500, 500, 0])
    expect(set.own.map((unit) => unit.has_status(BOOST))).toEqual([0, 1, 0])
  })
})

describe('statuses', () => {
  const sure = { status_id: [BOOST], status_rate: [1000], status_prob: 1000 }
  const counts = (units: BattleUnit[], status = BOOST): number[] => units.map((unit) => unit.has_status(status))

  it.each([
    ['502 attaches', [502, { ...ALLIES, ...sure }], [], [1, 1, 1]],
    [
      '508 has another chance for whom its template accepts',
      [508, { ...ALLIES, ...sure, status_prob: 500, power: 1, power_supplement: 1000 }],
      [{ cid: 1, target_select: 203, target_select_flag: OWN_TEAM, target_select_supplement: [3] }],
      [0, 0, 1],
    ],
    ['524 needs few targets', [524, { ...ALLIES, ...sure, status_prob: 600, power: 200 }], [], [1, 1, 1]],
    ['524 fails with more', [524, { ...ALLIES, ...sure, status_prob: 500, power: 200 }], [], [0, 0, 0]],
    ['525 tries again for layers', [525, { ...ALLIES, ...sure, power: MARK, power_supplement: 2 }], [], [3, 3, 3]],
  ] as [string, FxSetup, Templates, number[]][])('%s', (_name, fx, templates, expected) => {
    const set = stage(fx, templates, { own: [{}, {}, { orienta: 3 }] })
    give(set.caster, MARK, 5)
    set.cast()
    expect(counts(set.own)).toEqual(expected)
  })

  it('525 without a divisor tries once and says so', () => {
    const set = stage([525, { ...ALLIES, ...sure, power: MARK, power_supplement: 0 }])
    set.cast()
    expect([counts(set.own), errors.length]).toEqual([[1, 1, 1], 1])
  })

  it('503 dispels and 527 removes', () => {
    const dispel = stage([503, { ...ALL, power: 2, status_id: [7], status_prob: 1000 }])
    const remove = stage([527, { ...ALL, power: BOOST, power_supplement: 1 }])
    for (const set of [dispel, remove]) {
      for (const unit of set.rival) {
        give(unit, BOOST, 3)
      }
      set.cast()
    }
    expect([counts(dispel.rival), counts(remove.rival)]).toEqual([
      [1, 1, 1],
      [2, 2, 2],
    ])
  })

  it('504 spreads to the neighbours', () => {
    const set = stage([504, { power: 1, status_id: [8], status_prob: 1000 }])
    give(set.rival[2] as BattleUnit, BURN)
    give(set.rival[0] as BattleUnit, BURN)
    set.cast()
    expect(counts(set.rival, BURN)).toEqual([1, 1, 2])
  })

  it('505 opens a domain: what it teaches listens on everybody inside', () => {
    const DOMAIN = 18
    const LESSON = 2002
    const fx: FxSetup = [505, { target_max_num: 2, condition: [DOMAIN], ...sure }]
    const set = stage(fx, [], {
      statuses: [...STATUSES, { id: DOMAIN, effects: [{ type: 1, type_supplement: [LESSON] }] }],
      skills: [{ id: LESSON, fx: [[11000, { flag: '10', times_per_round: 0 }]] }],
    })
    set.cast()
    expect(counts(set.rival)).toEqual([1, 1, 0])
    const heard = vi.spyOn(set.caster.reporter, 'on_passive_skill_trigger')
    for (const unit of [...set.own, ...set.rival]) {
      unit.events.dispatchEvent(Ev.ACTION_END, unit, {})
    }
    expect(heard).toHaveBeenCalledTimes(2)
  })
})

describe('forced actions', () => {
  it.each([
    ['514 acts again', [514, { power: 3, power_supplement: STRIKE }], 150],
    ['514 adjusts the attributes', [514, { power: 1, power_supplement: STRIKE, condition: [100, 1002] }], 100],
    ['514 uses the normal attack', [514, { power: 2, power_supplement: 0 }], 200],
    ['514 never orders itself', [514, { power: 2, power_supplement: SKILL }], 0],
    ['516 acts once more a layer', [516, { power: 1, power_supplement: STRIKE, condition: [MARK, 1] }], 150],
    ['523 chooses by its check', [523, { power: STRIKE, power_supplement: 1001, target_select: 6 }], 100],
    ['523 chooses the other', [523, { power: STRIKE, power_supplement: 1001, target_select: 9 }], 50],
    ['528 acts when its check holds', [528, { power: STRIKE, target_select: 6 }], 50],
    ['528 does nothing otherwise', [528, { power: STRIKE, target_select: 9 }], 0],
  ] as [string, FxSetup, number][])('%s', (_name, fx, damage) => {
    const set = stage(fx)
    give(set.caster, MARK, 2)
    set.cast()
    expect(set.losses()[1]).toEqual([damage, 0, 0])
  })
})

it('skills that force each other come to an end', () => {
  const other = { id: 2002, skill_type: 1, fx: [[514, { power: 2, power_supplement: SKILL }]] as const }
  const { cast } = stage([514, { power: 2, power_supplement: other.id }], [], { skills: [other] })
  cast()
  expect(errors).toEqual([
    expect.stringContaining('its chain of triggers is too deep'),
    'fight 49900001: round 0 stopped after 2000 actions',
  ])
})

describe('a duel', () => {
  const LESSON = 2002
  const duel = (exchanges: number, rival: number) => {
    const record = { id: 3, owner_skills: [LESSON, 9999], target_status: [BOOST], target_skill_factor: 2000 }
    const fx: FxSetup = [506, { power: 3, power_supplement: exchanges, condition: [STRIKE] }]
    const set = stage(fx, [], {
      rival: [{ hp: rival }, {}],
      skills: [{ id: LESSON, fx: [[101000, { power: 1001 }]] }],
      marbles: [{ ...record, owner_skill_factor: 3000 }],
    })
    const story: string[] = []
    const tell = (event: EventId, unit: BattleUnit | undefined, text: string) =>
      unit?.events.addEventListener(event, () => story.push(`${text}${set.rival[0]?.has_status(BOOST)}`), {}, 1)
    tell(Ev.REALITY_MARBLE_START, set.caster, 'start ')
    tell(Ev.REALITY_MARBLE_END, set.caster, 'end ')
    tell(Ev.BEFORE_ATTACK, set.caster, 'caster ')
    tell(Ev.BEFORE_ATTACK, set.rival[0], 'opponent ')
    set.cast()
    return { ...set, story }
  }

  it('is an exchange of blows that leaves nothing behind', () => {
    const { story, losses, rival, caster } = duel(2, 1000)
    expect(story).toEqual(['start 1', 'caster 1', 'opponent 1', 'caster 1', 'opponent 1', 'end 1'])
    expect(losses()).toEqual([
      [400, 0, 0],
      [600, 0],
    ])
    expect([rival[0]?.has_status(BOOST), caster.get_current_launch_skill()]).toEqual([0, undefined])
    expect(errors).toEqual(['can not learn skill[9999], can not find cfg'])
  })

  it('ends when one side falls', () => {
    expect(duel(3, 500).story).toEqual(['start 1', 'caster 1', 'opponent 1', 'caster 1', 'end 0'])
  })
})
