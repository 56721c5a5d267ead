/*
 * Runs the target pool, the scanners and the checkers against small staged battles and compares
 * the field-wide places of the units found. `stage` builds a battle whose own unit at place 3
 * holds the effect under test; a case then changes hit points or statuses and calls `scan` or
 * `check`. Random numbers come from one shared mock with a fixed value, so shuffled results have a
 * known order and the draws can be counted. Own units have places from 1, rivals from 101.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { SkillEffectRow } from '../../battle/BattleCfg'
import { MySampler } from '../../battle/MySampler'
import { battle, OWN_TEAM, RIVALS, type UnitSetup } from '../../battle/testing/battle'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { SkillEffect } from '../effects/SkillEffect'
import { ScanAdjacent, ScanTargets } from './pool'

const SKILL = 2000
const MARK = 15
const CURSE = 16
const BOTH = '110'
/**
 * Differs from `BOTH` in the last digit alone, and the pool cases below show the effect: the
 * owner, place 3, drops out.
 */
const OTHERS = '111'

/** The highest number of every range; a shuffle then puts the last first. */
const draws = vi.fn(() => 0.9999)
/**
 * Kept so that the real source can be put back; `MySampler` is shared, and the mock would
 * otherwise outlive the test.
 */
const { random } = MySampler
beforeEach(() => {
  MySampler.random = draws
})
afterEach(() => {
  MySampler.random = random
})

interface Stage {
  fx: SkillEffect
  owner: BattleUnit
  /** by field-wide place */
  at(pos: number): BattleUnit
}

const five: readonly UnitSetup[] = [{}, {}, {}, {}, {}]

/** The own unit at place 3 aims. */
function stage(row: Partial<SkillEffectRow>, own: readonly UnitSetup[] = five, rival = five): Stage {
  // A maximum of 9 exceeds the five units of a side, so nothing is cut off unless a case sets its
  // own numbers; `row` is spread last so that it wins.
  const skills = [{ id: SKILL, skill_type: 1, fx: [[502, { target_max_num: 9, ...row }]] as const }]
  // A `max_num` of 9 leaves room for the repeated marks and curses that the cases give to one
  // unit.
  const statuses = [
    { id: MARK, max_num: 9 },
    { id: CURSE, max_num: 9, sort: 101 },
  ]
  const set = battle({ own, rival, skills, statuses })
  // The first own unit steps in when nobody stands at place 3.
  const owner = set.own.find((unit) => unit.position === 3) ?? (set.own[0] as BattleUnit)
  const fx = owner.make_skill(SKILL, 1)?.active_effect[0] as SkillEffect
  const units = [...set.own, ...set.rival]
  // The mock is shared by all tests, so earlier calls, those of the setup included, are dropped
  // here; the draw counts below start at zero.
  draws.mockClear()
  // The cast hides that a vacant place yields undefined, so ask only for places that the line-up
  // fills.
  return { fx, owner, at: (pos) => units.find((unit) => unit.pos === pos) as BattleUnit }
}

const places = (units: readonly BattleUnit[]): number[] => units.map((unit) => unit.pos)

function give(set: Stage, pos: number, status: number, times = 1): void {
  for (let time = 0; time < times; time++) {
    set.fx.give(set.at(pos), status)
  }
}

describe('the pool', () => {
  it.each([
    ['starts with the owner', BOTH, '', [3, 1, 2, 4, 5, 101, 103, 104, 105]],
    ['can leave it out', OTHERS, '', [1, 2, 4, 5, 101, 103, 104, 105]],
    ['can take the dead', RIVALS, '1', [101, 102, 103, 104, 105]],
  ])('%s', (_name, target_select_flag, flag, expected) => {
    // The sixth own unit stands at place 6, beyond the last place that can be aimed at, and must
    // not turn up in any of the three results.
    const set = stage({ target_select_flag, flag }, [...five, { pos: 6 }])
    // No hit points means dead: 102 is missing from the first two results and present in the
    // third, whose flag admits the dead.
    set.at(102).hp = 0
    expect(places(ScanTargets(set.fx))).toEqual(expected)
  })

  it('leaves out who is held', () => {
    const set = stage({ target_select_flag: OWN_TEAM })
    set.owner.battle_field.battle_queue.move_to_black_room(set.at(101), set.at(4), set.fx)
    expect(places(ScanTargets(set.fx))).toEqual([3, 1, 2, 5])
    // Place 5 borders 2 and 4; with 4 held, only 2 is left.
    expect(places(ScanAdjacent(set.at(5)))).toEqual([2])
  })
})

// A minimum of 0 takes the maximum without a draw, and equal bounds need no draw either. Only the
// range 1 to 3 costs one, and the fixed high value makes it 3.
it.each([
  [0, 2, 2, 0],
  [2, 2, 2, 0],
  [1, 3, 3, 1],
])('between %i and %i targets', (target_min_num, target_max_num, count, drawn) => {
  const set = stage({ target_min_num, target_max_num })
  expect([set.fx.scan().length, draws.mock.calls.length]).toEqual([count, drawn])
})

it('a shuffle draws once less than there are units', () => {
  const set = stage({ target_select: 2, target_min_num: 1, target_max_num: 3 })
  expect(places(set.fx.scan())).toEqual([105, 101, 102])
  // One draw settles the number of targets, and four shuffle the five rivals.
  expect(draws).toHaveBeenCalledTimes(5)
})

describe('scans', () => {
  // 102 and 104 share 800 so that the order by hit points has to fall back on the place.
  const wounded = (set: Stage): void => {
    for (const [pos, hp] of [
      [101, 250],
      [102, 800],
      [103, 100],
      [104, 800],
      [105, 900],
    ] as const) {
      set.at(pos).hp = hp
    }
  }
  // Counts differ on purpose: 105 carries three statuses, 104 two, 102 one, and 101 and 103 none.
  const marked = (set: Stage): void => {
    give(set, 104, MARK, 2)
    give(set, 102, MARK)
    give(set, 105, CURSE, 3)
  }
  // The attack of 90 occurs twice, at 102 and 104, to test ties in the order by attribute.
  const rival: readonly UnitSetup[] = [
    { attack: 50, camp: 2, orienta: 3 },
    { attack: 90, camp: 1, orienta: 3 },
    { attack: 70, camp: 2, orienta: 1 },
    { attack: 90, camp: 3, orienta: 2 },
    { attack: 10, camp: 1, orienta: 1 },
  ]

  // In the random rows the shuffle moves the last unit to the front: the back row 103, 104, 105
  // becomes 105, 103, 104. Row 208 reads attribute 1002, at least 2 statuses, and the list [3,
  // MARK, CURSE]; 102 has just one mark and fails, then 104 with attack 90 precedes 105 with 10.
  it.each([
    ['lowest attribute', 101, [1002], [105, 101, 103, 102, 104]],
    ['highest attribute, ties by place', 102, [1002], [102, 104, 103, 101, 105]],
    ['weakest', 103, [], [103, 101, 102, 104, 105]],
    ['strongest', 104, [], [105, 102, 104, 101, 103]],
    ['below a bound first', 105, [300], [101, 103, 102, 104, 105]],
    ['above a bound first', 106, [300], [102, 104, 105, 101, 103]],
    ['most statuses of the ids', 201, [MARK, CURSE], [105, 104, 102, 101, 103]],
    ['a camp first', 202, [1], [102, 105, 101, 103, 104]],
    ['a class first', 203, [3], [101, 102, 103, 104, 105]],
    ['most statuses of a list, in random order', 204, [3, MARK], [104, 102, 105, 101, 103]],
    ['the back row', 205, [], [103, 104, 105]],
    ['who has a status', 206, [MARK], [104, 102]],
    ['everybody when nobody has it', 206, [99], [105, 101, 102, 103, 104]],
    ['any of some camps', 207, [2, 3], [104, 101, 103]],
    ['nobody of an absent camp', 207, [9], []],
    ['enough statuses, then the attribute', 208, [1002, 2, 3, MARK, CURSE], [104, 105]],
    ['the front row', 301, [], [102, 101]],
    ['the back row at random', 302, [], [105, 103, 104]],
  ])('%s (%i)', (_name, target_select, target_select_supplement, expected) => {
    const set = stage({ target_select, target_select_supplement }, five, rival)
    wounded(set)
    marked(set)
    expect(places(set.fx.scan())).toEqual(expected)
  })

  it('a row that is empty gives way to the other', () => {
    // Rivals at 4 and 5 leave the front row empty, so rule 301 shuffles the whole pool; below, a
    // lone rival at place 1 does the same for the back row.
    const back = [{ pos: 4 }, { pos: 5 }]
    expect(places(stage({ target_select: 301 }, five, back).fx.scan())).toEqual([105, 104])
    expect(places(stage({ target_select: 302 }, five, [{}]).fx.scan())).toEqual([101])
  })

  it('remembers whom the unit met', () => {
    // The default argument builds a fresh stage for each rule, so no case sees the changes of
    // another.
    const of = (target_select: number, set = stage({ target_select })): number[] => {
      set.owner.last_attacker = set.at(102)
      set.owner.last_targets = [set.at(104), set.at(105)]
      set.owner.killer = set.at(101)
      set.at(105).hp = 0
      return places(set.fx.scan(set.owner, set.at(103)))
    }
    // Rule 4 drops 105 because it is dead. Rule 8 looks around the second argument, 103, whose
    // neighbours are 101 and 104.
    expect([3, 4, 5, 6, 7, 8].map((select) => of(select))).toEqual([[102], [104], [101], [3], [103], [101, 104]])
  })

  // Both rules give [2, 1] for different reasons: 9 shuffles the two dead, while 209 puts attack
  // 90 before 10.
  it.each([9, 209])('finds the own dead (%i)', (target_select) => {
    const own = [{ attack: 10 }, { attack: 90 }, {}]
    const set = stage({ target_select, target_select_supplement: [1002] }, own)
    set.at(1).hp = 0
    set.at(2).hp = 0
    expect(places(set.fx.scan())).toEqual([2, 1])
  })
})

describe('checks', () => {
  const rival = [{ attack: 50, camp: 2, orienta: 3 }, { attack: 150 }, {}, {}, {}]

  // The dead 103 is outside the pool, so the weakest is 102; yet 103 passes the bound of 600,
  // since the side test does not ask whether a unit lives. Rules 111 and 112 look at the owner's
  // attribute alone, so the aimed units pass or fail together.
  it.each([
    ['a side that it aims at', 1, [], [101, 102, 103]],
    ['the owner itself', 6, [], [3]],
    ['the dead', 9, [], [103]],
    ['the lowest attribute of all', 101, [1002], [101]],
    ['the highest', 102, [1002], [102]],
    ['the weakest', 103, [], [102]],
    ['below a bound', 105, [600], [102, 103]],
    ['above a bound', 106, [600], [101]],
    ['weaker than the owner', 107, [], [102, 103]],
    ['stronger than the owner', 108, [], [101]],
    ['a lower attribute than the owner', 109, [1002], [101]],
    ['a higher one', 110, [1002], [102]],
    ['the owner above a number', 111, [1002, 99], [101, 102, 103]],
    ['the owner below a number', 112, [1002, 99], []],
    ['a status', 201, [MARK], [101, 102]],
    ['enough of a status', 201, [MARK, 3], [102]],
    ['a camp', 202, [2], [101]],
    ['a class', 203, [3, 4], [101]],
    ['a status list', 204, [4, MARK], [103]],
    ['enough of a list', 208, [2, 3, MARK], [102]],
    ['not enough of it, or the wrong side', 210, [2, 3, MARK], [3, 101, 103]],
    ['the front row', 301, [], [101, 102]],
    ['the back row', 302, [], [103]],
  ])('%s (%i)', (_name, target_select, target_select_supplement, expected) => {
    const set = stage({ target_select, target_select_supplement }, five, rival)
    set.owner.hp = 900
    set.at(102).hp = 500
    set.at(103).hp = 0
    give(set, 101, MARK)
    give(set, 102, MARK, 3)
    // The owner is asked too, to show which rules turn down a unit on the side that is not aimed
    // at.
    const asked = [3, 101, 102, 103].map((pos) => set.at(pos))
    expect(places(asked.filter((unit) => set.fx.check(set.owner, unit)))).toEqual(expected)
  })
})
