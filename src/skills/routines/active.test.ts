/*
 * Casts active effects in small staged battles and compares the HP lost, the statuses and the
 * logged errors with exact numbers. `stage` builds a battle around one effect, helpers such as
 * `give` and `wound` prepare the units, `cast` forces the first own unit to act, and `losses`
 * reads the outcome. Randomness and the error log are replaced before each test and restored after
 * it, so the expected values can be worked out by hand. Preparation has to come before `cast`,
 * because effects read HP and statuses while they run.
 */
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
import { Effect } from './index'

const SKILL = 2000
/**
 * A helper skill with a power of 500, so one use by a unit of 100 attack deals 50. That makes
 * forced actions easy to count.
 */
const STRIKE = 2001
const MARK = 15
const BURN = 16
const BOOST = 17
/**
 * Five exceeds the three units of a side, so the whole side is hit and two places stay empty.
 */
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
/**
 * The sampler and the console are shared objects, so their real functions are kept here to be put
 * back after each test.
 */
const { random } = MySampler
const errors: string[] = []
const { error } = battleConsole
beforeEach(() => {
  draws.mockClear()
  MySampler.random = draws
  // Empties the same array instead of making a new one, since the tests and the replaced `error`
  // both refer to it.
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
    { id: STRIKE, skill_type: 1, fx: [[Effect.strike, { power: 500 }]] as const },
    ...(setup.skills ?? []),
  ]
  // `skills` comes after the spread so that the merged list wins; other fields of `setup`, such as
  // `own` or `rival`, replace the defaults entirely.
  const { own, rival } = battle({ own: [{}, {}, {}], rival: [{}, {}, {}], statuses: STATUSES, ...setup, skills })
  const caster = own[0] as BattleUnit
  // Measured against the maximum, so HP taken by `wound` or set by hand counts as lost too.
  const lost = (units: BattleUnit[]): number[] => units.map((unit) => unit.max_hp - unit.hp)
  return {
    caster,
    own,
    rival,
    // No effect has ordered this action, hence the undefined first argument; `launch` lets a test
    // override single fields of the action.
    cast: (launch) => caster.force_to_action(actionData(undefined, SKILL, launch)),
    losses: () => [lost(own), lost(rival)],
  }
}

/**
 * Attaching needs a skill effect as its source, so the unit makes a strike skill and serves as its
 * own giver. Each round of the loop is one attachment; if the skill yields no effect, nothing is
 * attached.
 */
function give(unit: BattleUnit, status: number, times = 1): void {
  const [skill_effect] = unit.make_skill(STRIKE, 1)?.active_effect ?? []
  for (let time = 0; skill_effect && time < times; time++) {
    unit.attach_status(status, { giver: unit, skill_effect, targets: [unit], is_active: false })
  }
}

/**
 * Sets HP directly by position, without any damage event. Units beyond the end of the list keep
 * theirs, and 0 stages a fallen unit.
 */
const wound = (hp: number[]) => (units: BattleUnit[]) => {
  units.forEach((unit, at) => {
    unit.hp = hp[at] ?? unit.hp
  })
}

describe('attacks', () => {
  type Case = [name: string, fx: FxSetup, expected: number[], prepare?: (stage: Stage) => void, templates?: Templates]
  // Expected are the losses of the three rivals, where a plain strike deals 100. Three marks add
  // one strike to c0 = 2, giving 300. Three living rivals at 200 per mille each add 60 percent,
  // giving 160; two layers at 500 double it to 200; a cap of 900 leaves 90. Two doublings make
  // 400. A rival at 250 HP has already lost 750 and takes 175, as it lacks 75 percent. A factor of
  // 3000 split by three is 1000 each, or 80 damage under a cap of 800.
  const cases: Case[] = [
    ['strike strikes its targets', [Effect.strike, { ...ALL, power: 1500 }], [150, 150, 150]],
    ['strikeIndirectly hits without an attack', [Effect.strikeIndirectly, ALL], [100, 100, 100]],
    ['strikeRepeatedly strikes c0 times', [Effect.strikeRepeatedly, { condition: [3] }], [300, 0, 0]],
    [
      'strikeRepeatedly strikes more often for layers',
      [Effect.strikeRepeatedly, { condition: [2, MARK, 0, 2] }],
      [300, 0, 0],
      (s) => give(s.caster, MARK, 3),
    ],
    [
      'strikeByLivingRivals grows with the living rivals',
      [Effect.strikeByLivingRivals, { condition: [5000, 1002, 200] }],
      [160, 0, 0],
    ],
    [
      'strikeByLivingRivals grows with layers',
      [Effect.strikeByLivingRivals, { condition: [5000, 1002, 0, MARK, 500] }],
      [200, 0, 0],
      (s) => give(s.caster, MARK, 2),
    ],
    ['strikeByLivingRivals is capped', [Effect.strikeByLivingRivals, { condition: [900, 1002] }], [90, 0, 0]],
    ['strikeByLuckyDraw doubles with each step', [Effect.strikeByLuckyDraw, { condition: [0, 0, 1] }], [400, 0, 0]],
    [
      'strikeWeakHarder grows with what the target lacks',
      [Effect.strikeWeakHarder],
      [750 + 175, 0, 0],
      (s) => wound([250])(s.rival),
    ],
    ['strikeSharingFactor splits its factor', [Effect.strikeSharingFactor, { ...ALL, power: 3000 }], [100, 100, 100]],
    [
      'strikeSharingFactor caps each part',
      [Effect.strikeSharingFactor, { ...ALL, power: 3000, condition: [800] }],
      [80, 80, 80],
    ],
    ['strikeSharingFactor leaves one target everything', [Effect.strikeSharingFactor, { power: 3000 }], [300, 0, 0]],
    ['strikeByFallenAllies aims by itself while all live', [Effect.strikeByFallenAllies], [100, 0, 0]],
    [
      'strikeByFallenAllies aims by the number of the fallen',
      [Effect.strikeByFallenAllies],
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
    // Effects may log a problem and carry on, so matching damage alone would not reveal a broken
    // config.
    expect(errors).toEqual([])
  })

  // The launch aims at the third rival instead of the first, and its factor of 1500 gives 150
  // instead of 100.
  it('strike takes factor and targets from the launch', () => {
    const set = stage([Effect.strike])
    const target_limited = { type: TARGET_LIMITED_TYPE.PRIORITY, giver: [set.rival[2] as BattleUnit] }
    set.cast({ skill_factor: 1500, target_limited })
    expect(set.losses()[1]).toEqual([0, 0, 150])
  })

  it('strikeRepeatedly spends the layers unless it is told to keep them', () => {
    // The index doubles as the keep flag: with 0 both layers are gone after the cast, with 1 both
    // remain.
    const kept = [0, 1].map((keep) => {
      const set = stage([Effect.strikeRepeatedly, { condition: [1, MARK, keep] }])
      give(set.caster, MARK, 2)
      set.cast()
      return set.caster.has_status(MARK)
    })
    expect(kept).toEqual([0, 2])
  })

  it('strikeByLuckyDraw is never critical and draws for the block alone', () => {
    const set = stage([Effect.strikeByLuckyDraw, { condition: [1] }])
    // Cleared after the stage is set, so that only draws of the cast itself are counted. A roll
    // for a critical hit would make it two.
    draws.mockClear()
    set.cast()
    expect(draws).toHaveBeenCalledTimes(1)
  })

  // A boosted first target is struck with the template's power of 300, so it and its neighbour
  // lose 30 each and the boost is used up. With a mark instead, the effect's own strike deals 100
  // to one target and the mark stays.
  it.each([
    ['fits', 1, [30, 30, 0], 0],
    ['does not fit', 0, [100, 0, 0], 1],
  ])('strikeThroughTemplate strikes through the template when the first target %s', (_name, marks, expected, left) => {
    const template = {
      cid: 5,
      power: 300,
      target_select: 201,
      target_select_supplement: [BOOST],
      target_max_num: 2,
      condition: [3, BOOST, MARK],
    }
    const set = stage([Effect.strikeThroughTemplate, { condition: [5] }], [template])
    const first = set.rival[0] as BattleUnit
    // The target gets just one of the two statuses, so the sum checked at the end tells whether
    // that one is left.
    give(first, marks ? BOOST : MARK)
    set.cast()
    expect(set.losses()[1]).toEqual(expected)
    expect(first.has_status(BOOST) + first.has_status(MARK)).toBe(left)
  })

  // The price is 100 per mille of the current HP, and it is dealt on top of the strike of 100. At
  // 1000 HP that is 100 paid and 200 dealt. At 400 HP, below the limit of 500 per mille, it is 40,
  // so 140 are dealt; the 600 missing from the caster were gone before the cast.
  it.each([
    ['pays and deals the price', 1000, [100, 0, 0], [200, 0, 0]],
    ['spares itself when weak, but deals the price', 400, [600, 0, 0], [140, 0, 0]],
  ])('519 %s', (_name, hp, own, rival) => {
    const set = stage([Effect.strikeWithBlood, { condition: [100, 500] }])
    set.caster.hp = hp
    set.cast()
    expect(set.losses()).toEqual([own, rival])
  })

  // The first strike hits two rivals and the template's strike one, so only the first rival takes
  // both.
  it('strikeTwice marks the caster for whom both strikes hit, and sends it out again', () => {
    const set = stage(
      [Effect.strikeTwice, { target_max_num: 2, condition: [1, MARK, STRIKE] }],
      [{ cid: 1, target_max_num: 1 }],
    )
    set.cast()
    expect(set.losses()[1]).toEqual([200, 100, 0])
    expect(set.caster.has_status(MARK)).toBe(1)
    // The follow-up is still waiting in the queue, which is why its 50 damage is absent from the
    // losses above. It has to aim at the rival that was hit twice.
    const entry = set.caster.battle_field.battle_queue.pop()
    expect([entry?.unit, entry?.data?.skill_id, entry?.data?.target_limited.giver]).toEqual([
      set.caster,
      STRIKE,
      [set.rival[0]],
    ])
  })

  // Three casts against three rivals: the first two swallow one each without hurting it, the third
  // finds a single rival left and strikes it for 50 instead.
  it('swallowOrStrike swallows its target, but strikes the last one standing', () => {
    const set = stage([
      Effect.swallowOrStrike,
      { condition: [500, 1002, 1], status_id: [MARK], status_rate: [1000], status_prob: 1000 },
    ])
    const [first, second] = set.rival as [BattleUnit, BattleUnit]
    set.cast()
    expect([first.is_in_black_room(), set.caster.has_status(MARK)]).toEqual([true, 1])
    set.cast()
    set.cast()
    expect(set.rival.map((unit) => unit.is_in_black_room())).toEqual([true, true, false])
    expect([second.hp, set.losses()[1]]).toEqual([1000, [0, 0, 50]])
    // the status is for a unit that has swallowed another one
    expect(set.rival.map((unit) => unit.has_status(MARK))).toEqual([0, 0, 0])
  })

  // The burns would last five rounds, longer than the battle set to two, so the end of the battle
  // limits what is counted.
  it('detonate sets off what burns, as far as the battle goes', () => {
    const set = stage([Effect.detonate, { ...ALL, condition: [1], power: MARK }], [], { rounds: 2 })
    const target = set.rival[0] as BattleUnit
    give(target, BURN, 2)
    for (const status of target.status) {
      status.dot_value = 100
    }
    set.cast()
    // two burns of 100; before round 1 three rounds are left to count
    expect(set.losses()[1]).toEqual([600, 0, 0])
    // Both burns are used up, and the caster gets one mark for each.
    expect([target.has_status(BURN), set.caster.has_status(MARK)]).toEqual([0, 2])
  })

  // The condition names template 9, which the stage does not have. The cast must end with one
  // logged error instead of throwing or striking.
  it.each([517, 522])('%i without its template says so and does nothing', (sort) => {
    const set = stage([sort, { condition: [9, MARK] }])
    set.cast()
    expect(set.losses()[1]).toEqual([0, 0, 0])
    expect(errors).toHaveLength(1)
  })
})

describe('heals', () => {
  type Case = [name: string, fx: FxSetup, missing: number[], templates?: Templates]
  // Expected is what each own unit still lacks after starting at 400, 300 and 1000 HP. A heal
  // restores 100, so 600 and 700 missing become 500 and 600. The repeated heal picks by the HP
  // from before the cast: all three heals go to the second unit, even once it has passed the
  // first, and leave 400 missing. Healing half of what is missing leaves 300 and 350.
  const cases: Case[] = [
    ['heal heals', [Effect.heal, ALLIES], [500, 600, 0]],
    ['reviveOrHeal heals while nobody is dead', [Effect.reviveOrHeal, { ...ALLIES, condition: [1] }], [500, 600, 0]],
    [
      'healRepeatedly heals c0 times, all by the HP of before',
      [Effect.healRepeatedly, { ...ALLIES, target_select: 103, condition: [3] }],
      [600, 400, 0],
    ],
    ['healMissing heals a share of what is missing', [Effect.healMissing, { ...ALLIES, power: 500 }], [300, 350, 0]],
  ]

  it.each(cases)('%s', (_name, fx, missing, templates) => {
    const set = stage(fx, templates)
    wound([400, 300])(set.own)
    set.cast()
    expect(set.losses()[0]).toEqual(missing)
  })

  it('reviveOrHeal brings the dead back through its template', () => {
    // The revived unit returns with 300 per mille of its 1000 HP, so 700 are still missing.
    const template = { cid: 1, power: 300, target_select: 9, target_max_num: 1 }
    const set = stage([Effect.reviveOrHeal, { condition: [1] }], [template])
    wound([1000, 0])(set.own)
    set.cast()
    expect(set.losses()[0]).toEqual([0, 700, 0])
  })

  // The first unit gets the usual 100. The second, at 300 HP, counts as weak: it gets 200 and is
  // the only one to receive the boost.
  it('healInChain heals each once at most; the weak get more, and the status for certain', () => {
    const condition = [5, 1, 999, BOOST, 300, 1000]
    const set = stage([Effect.healInChain, { ...ALLIES, condition }])
    wound([400, 300])(set.own)
    set.cast()
    expect(set.losses()[0]).toEqual([500, 500, 0])
    expect(set.own.map((unit) => unit.has_status(BOOST))).toEqual([0, 1, 0])
  })
})

describe('statuses', () => {
  // Rate and probability are both 1000, the one chance that passes with the fixed draw; cases that
  // lower `status_prob` fail unless their effect raises it again.
  const sure = { status_id: [BOOST], status_rate: [1000], status_prob: 1000 }
  const counts = (units: BattleUnit[], status = BOOST): number[] => units.map((unit) => unit.has_status(status))

  // Expected are the boosts on each own unit. A chance of 500 fails, but the unit accepted by the
  // template gets a second one of 1000. With three targets out of five, two empty places add 200
  // each: 600 becomes a certain 1000, while 500 only reaches 900 and fails. Five marks with a
  // divisor of 2 give two more tries, three in all.
  it.each([
    ['attach attaches', [Effect.attach, { ...ALLIES, ...sure }], [], [1, 1, 1]],
    [
      'attachSurerToMatching has another chance for whom its template accepts',
      [Effect.attachSurerToMatching, { ...ALLIES, ...sure, status_prob: 500, power: 1, power_supplement: 1000 }],
      [{ cid: 1, target_select: 203, target_select_flag: OWN_TEAM, target_select_supplement: [3] }],
      [0, 0, 1],
    ],
    [
      'attachSurerToFew needs few targets',
      [Effect.attachSurerToFew, { ...ALLIES, ...sure, status_prob: 600, power: 200 }],
      [],
      [1, 1, 1],
    ],
    [
      'attachSurerToFew fails with more',
      [Effect.attachSurerToFew, { ...ALLIES, ...sure, status_prob: 500, power: 200 }],
      [],
      [0, 0, 0],
    ],
    [
      'attachPerLayers tries again for layers',
      [Effect.attachPerLayers, { ...ALLIES, ...sure, power: MARK, power_supplement: 2 }],
      [],
      [3, 3, 3],
    ],
  ] as [string, FxSetup, Templates, number[]][])('%s', (_name, fx, templates, expected) => {
    // Only the third unit has the `orienta` that the matching case's template asks for. The marks
    // matter only to the case that counts layers.
    const set = stage(fx, templates, { own: [{}, {}, { orienta: 3 }] })
    give(set.caster, MARK, 5)
    set.cast()
    expect(counts(set.own)).toEqual(expected)
  })

  // A divisor of 0 must not turn into endless tries: each ally gets one boost and one error is
  // logged.
  it('attachPerLayers without a divisor tries once and says so', () => {
    const set = stage([Effect.attachPerLayers, { ...ALLIES, ...sure, power: MARK, power_supplement: 0 }])
    set.cast()
    expect([counts(set.own), errors.length]).toEqual([[1, 1, 1], 1])
  })

  it('dispel dispels and 527 removes', () => {
    const dispel = stage([Effect.dispel, { ...ALL, power: 2, status_id: [7], status_prob: 1000 }])
    const remove = stage([Effect.removeStatus, { ...ALL, power: BOOST, power_supplement: 1 }])
    for (const set of [dispel, remove]) {
      for (const unit of set.rival) {
        give(unit, BOOST, 3)
      }
      set.cast()
    }
    // Each rival starts with three boosts. Dispelling with a power of 2 leaves one, removing a
    // single layer leaves two.
    expect([counts(dispel.rival), counts(remove.rival)]).toEqual([
      [1, 1, 1],
      [2, 2, 2],
    ])
  })

  // The burn of the first rival is copied to the other two and stays where it was. The third had
  // one already and ends with two.
  it('spread spreads to the neighbours', () => {
    const set = stage([Effect.spread, { power: 1, status_id: [8], status_prob: 1000 }])
    give(set.rival[2] as BattleUnit, BURN)
    give(set.rival[0] as BattleUnit, BURN)
    set.cast()
    expect(counts(set.rival, BURN)).toEqual([1, 1, 2])
  })

  it('openDomain opens a domain: what it teaches listens on everybody inside', () => {
    const DOMAIN = 18
    const LESSON = 2002
    const fx: FxSetup = [Effect.openDomain, { target_max_num: 2, condition: [DOMAIN], ...sure }]
    const set = stage(fx, [], {
      statuses: [...STATUSES, { id: DOMAIN, effects: [{ type: 1, type_supplement: [LESSON] }] }],
      skills: [{ id: LESSON, fx: [[Effect.actAgainAfterActing, { flag: '10', times_per_round: 0 }]] }],
    })
    set.cast()
    expect(counts(set.rival)).toEqual([1, 1, 0])
    // Watched only from here on, so triggers during the cast do not count. All six units then end
    // an action, but only the two inside the domain may set off the lesson.
    const heard = vi.spyOn(set.caster.reporter, 'on_passive_skill_trigger')
    for (const unit of [...set.own, ...set.rival]) {
      unit.events.dispatchEvent(Ev.ACTION_END, unit, {})
    }
    expect(heard).toHaveBeenCalledTimes(2)
  })
})

describe('forced actions', () => {
  // One use of the helper skill deals 50, one normal attack 100. Three uses make 150; 100 more
  // attack doubles a single use to 100; two marks add two uses to the one ordered, again 150.
  // Target selection 6 makes the check hold and 9 makes it fail: when it holds, `actOneWayOrOther`
  // uses the skill in `power_supplement`, otherwise the one in `power`.
  it.each([
    ['actRepeatedly acts again', [Effect.actRepeatedly, { power: 3, power_supplement: STRIKE }], 150],
    [
      'actRepeatedly adjusts the attributes',
      [Effect.actRepeatedly, { power: 1, power_supplement: STRIKE, condition: [100, 1002] }],
      100,
    ],
    ['actRepeatedly uses the normal attack', [Effect.actRepeatedly, { power: 2, power_supplement: 0 }], 200],
    ['actRepeatedly never orders itself', [Effect.actRepeatedly, { power: 2, power_supplement: SKILL }], 0],
    [
      'actPerLayer acts once more a layer',
      [Effect.actPerLayer, { power: 1, power_supplement: STRIKE, condition: [MARK, 1] }],
      150,
    ],
    [
      'actOneWayOrOther chooses by its check',
      [Effect.actOneWayOrOther, { power: STRIKE, power_supplement: 1001, target_select: 6 }],
      100,
    ],
    [
      'actOneWayOrOther chooses the other',
      [Effect.actOneWayOrOther, { power: STRIKE, power_supplement: 1001, target_select: 9 }],
      50,
    ],
    ['actIfFit acts when its check holds', [Effect.actIfFit, { power: STRIKE, target_select: 6 }], 50],
    ['actIfFit does nothing otherwise', [Effect.actIfFit, { power: STRIKE, target_select: 9 }], 0],
  ] as [string, FxSetup, number][])('%s', (_name, fx, damage) => {
    const set = stage(fx)
    give(set.caster, MARK, 2)
    set.cast()
    expect(set.losses()[1]).toEqual([damage, 0, 0])
  })
})

// Each skill orders the other twice, so the number of actions can double with every level. Two
// guards have to stop this, one on the depth of a chain and one on the actions in a round, and
// each reports just once.
it('skills that force each other come to an end', () => {
  const other = {
    id: 2002,
    skill_type: 1,
    fx: [[Effect.actRepeatedly, { power: 2, power_supplement: SKILL }]] as const,
  }
  const { cast } = stage([Effect.actRepeatedly, { power: 2, power_supplement: other.id }], [], { skills: [other] })
  cast()
  expect(errors).toEqual([
    expect.stringContaining('its chain of triggers is too deep'),
    'fight 49900001: round 0 stopped after 2000 actions',
  ])
})

describe('a duel', () => {
  const LESSON = 2002
  // Stages a duel of at most `exchanges` rounds against a first rival with `rival` HP. The
  // marble's id matches the effect's `power`. Its second skill, 9999, does not exist on purpose:
  // the duel has to log that and go on.
  const duel = (exchanges: number, rival: number) => {
    const record = { id: 3, owner_skills: [LESSON, 9999], target_status: [BOOST], target_skill_factor: 2000 }
    const fx: FxSetup = [Effect.duel, { power: 3, power_supplement: exchanges, condition: [STRIKE] }]
    const set = stage(fx, [], {
      rival: [{ hp: rival }, {}],
      skills: [{ id: LESSON, fx: [[Effect.comboOfScanned, { power: 1001 }]] }],
      marbles: [{ ...record, owner_skill_factor: 3000 }],
    })
    const story: string[] = []
    // Each entry ends with the number of boosts on the opponent at that moment, which shows both
    // the order of events and how long the duel's status lasts.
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
    // The marble's factors replace the helper skill's power of 500: the caster deals 300 a blow
    // and the opponent 200, so two exchanges cost 600 and 400.
    expect(losses()).toEqual([
      [400, 0, 0],
      [600, 0],
    ])
    // The opponent still had the status when the end was announced, so it has to be taken away
    // after that event.
    expect([rival[0]?.has_status(BOOST), caster.get_current_launch_skill()]).toEqual([0, undefined])
    expect(errors).toEqual(['can not learn skill[9999], can not find cfg'])
  })

  it('ends when one side falls', () => {
    // Two blows of 300 exceed the 500 HP, so the duel stops in the second of three exchanges,
    // before the opponent can answer. The fallen unit no longer has the status when the end is
    // announced.
    expect(duel(3, 500).story).toEqual(['start 1', 'caster 1', 'opponent 1', 'caster 1', 'end 0'])
  })
})
