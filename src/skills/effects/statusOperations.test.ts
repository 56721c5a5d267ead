/*
 * Checks how an effect attaches, dispels, spreads and removes statuses in a small battle of one
 * giver against two rivals. A mock in place of `MySampler.random` answers from `rolls`, so a test
 * sets its dice and can count the draws. `stage` builds the battle and writes status events into
 * one list, which shows their order as well as the outcome. Sampler and console are shared module
 * state, so the hooks replace them before each test and put them back afterwards.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { SkillEffectRow } from '../../battle/BattleCfg'
import { battleConsole } from '../../battle/battleLog'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import { MySampler } from '../../battle/MySampler'
import { battle, type StatusSetup } from '../../battle/testing/battle'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import { Effect } from '../routines'
import { HANDLE_STATUS_TYPE as HOW } from '../StatusEnum'
import type { SkillEffect } from './SkillEffect'

const SKILL = 2000
const BOOST = 1
const SHIELD = 2
const BURN = 3
const KEPT = 4
const STATUSES: readonly StatusSetup[] = [
  { id: BOOST, sort: 1, max_num: 9, tags: '1000' },
  { id: SHIELD, sort: 4, max_num: 9 },
  { id: BURN, sort: 103, max_num: 9, tags: '1001' },
  // neither dispelled nor spread
  { id: KEPT, sort: 1, max_num: 9, flag: '10001' },
]

const IN_WEIGHT = '1000'
const IN_CHEAT_WEIGHT = '1000001000'
const TIMES_FOR_FACTOR = '100000000'
const NOT_AFTER_REVIVE = '10000000000'

let rolls: number[] = []
/**
 * Turns a roll of 1 to 1000 into 0 to 1: 1 gives 0 and 1000 gives 1. An empty list rolls 1000,
 * which passes only a full rate. A roll passes when it is no higher than the rate, so 400 succeeds
 * against 400 and 401 fails.
 */
const draws = vi.fn(() => ((rolls.shift() ?? 1000) - 1) / 999)
const { random } = MySampler
const { error } = battleConsole
const errors: string[] = []
beforeEach(() => {
  rolls = []
  errors.length = 0
  MySampler.random = draws
  battleConsole.error = (text) => errors.push(text)
})
afterEach(() => {
  MySampler.random = random
  battleConsole.error = error
})

interface Stage {
  fx: SkillEffect
  giver: BattleUnit
  target: BattleUnit
  neighbour: BattleUnit
  events: string[]
}

/** A giver with the effect and a target whose status events are written down. */
function stage(row: Partial<SkillEffectRow> = {}): Stage {
  const skills = [{ id: SKILL, skill_type: 1, fx: [[Effect.attach, row]] as const }]
  const { own, rival } = battle({ own: [{}], rival: [{}, {}], skills, statuses: STATUSES })
  const [giver, target, neighbour] = [own[0], rival[0], rival[1]] as [BattleUnit, BattleUnit, BattleUnit]
  const fx = giver.make_skill(SKILL, 1)?.active_effect[0] as SkillEffect
  const events: string[] = []
  // Hits are announced on the giver, the other events on the target; both write into the same
  // list, so their order to each other is kept.
  giver.events.addEventListener(
    Ev.BEFORE_HIT_STATUS,
    (_event, _giver, _target, hit) => {
      events.push(`hit ${(hit as { code: number }).code}`)
    },
    {},
  )
  target.events.addEventListener(
    Ev.BEFORE_ATTACH_STATUS,
    (_event, _target, batch) => {
      // The text is made at once, so later changes to the batch don't show. An array joins with
      // commas: `[1, 2]` reads 'batch 1,2', and an empty one leaves 'batch ' with its trailing
      // space.
      events.push(`batch ${(batch as { status: number[] }).status}`)
    },
    {},
  )
  target.events.addEventListener(Ev.IMMUNIZE_STATUS, () => events.push('immune'), {})
  target.events.addEventListener(
    Ev.ATTACH_STATUS,
    (_event, _target, status) => {
      events.push(`got ${(status as { cfg: { id: number } }).cfg.id}`)
    },
    {},
  )
  // Draws made while the battle was set up must not count; the mock keeps its answers.
  draws.mockClear()
  return { fx, giver, target, neighbour, events }
}

const held = (unit: BattleUnit): number[] => unit.status.map((status) => status.cfg.id)

function give({ fx, target }: Stage, ...ids: number[]): void {
  for (const id of ids) {
    fx.give(target, id)
  }
}

describe('attaching', () => {
  const two = { status_id: [BOOST, SHIELD], status_rate: [1000, 400], status_prob: 900 }

  // The columns are name, row, dice, expected events and number of draws. In the first row 900
  // passes the common chance, then 1 and 400 pass the two rates. With 401 the second status still
  // announces its hit but is missing from the batch. By weight, the first die picks the status and
  // the second is the common chance, so the rates cost no draws of their own.
  it.each([
    ['all together after one chance', two, [900, 1, 400], ['hit 1', 'hit 2', 'batch 1,2', 'got 1', 'got 2'], 3],
    ['each by its own rate', two, [900, 1, 401], ['hit 1', 'hit 2', 'batch 1', 'got 1'], 3],
    ['nothing when the common chance fails', two, [901], [], 1],
    ['an empty batch is announced too', { ...two, status_rate: [0, 0] }, [1, 1, 1], ['hit 1', 'hit 2', 'batch '], 3],
    ['one drawn by weight', { ...two, flag: IN_WEIGHT }, [1000, 900], ['hit 2', 'batch 2', 'got 2'], 2],
    ['one that is missing first', { ...two, flag: IN_CHEAT_WEIGHT }, [1, 900], ['hit 1', 'batch 1', 'got 1'], 2],
    ['no chance, no draw', { ...two, status_prob: 0 }, [], [], 0],
    ['no first status, no draw', { ...two, status_id: [0, BOOST] }, [], [], 0],
  ] as [string, Partial<SkillEffectRow>, number[], string[], number][])('%s', (_name, row, dice, events, drawn) => {
    const set = stage(row)
    // Set after `stage`, so that building the battle can't use up the dice.
    rolls = dice
    set.fx.attach([set.target])
    expect([set.events, draws.mock.calls.length]).toEqual([events, drawn])
  })

  it('a listener refuses one status of a batch', () => {
    const set = stage({ ...two, status_rate: [1000, 1000], status_prob: 1000 })
    const refuse = (_event: unknown, _target: unknown, batch: unknown, immune: unknown): void => {
      const { status } = batch as { status: number[] }
      ;(immune as object[]).push({ status_id: status.pop(), skill_effect: set.fx })
    }
    // Weight 1 puts this listener ahead of the one that logs, which is why the log shows the batch
    // without the refused status. `pop` takes the last one, SHIELD.
    set.target.events.addEventListener(Ev.BEFORE_ATTACH_STATUS, refuse, {}, 1)
    const [result] = set.fx.attach([set.target])
    // The first two events are the hits of both statuses, which come before the refusal.
    expect(set.events.slice(2)).toEqual(['batch 1', 'immune', 'got 1'])
    expect(result?.statuses.map((status) => status.cfg.id)).toEqual([BOOST])
  })

  it('passes the number of times on as a factor', () => {
    const set = stage({ ...two, status_prob: 1000, flag: TIMES_FOR_FACTOR })
    const data = set.fx.attach_data([set.target])
    set.fx.attach_status(data, 3)
    // Three times don't attach more: `has_status` answers 1 and the 3 only ends up in
    // `times_for_factor`.
    expect([data.times_for_factor, set.target.has_status(BOOST)]).toEqual([3, 1])
  })

  it('spares the revived where the effect says so', () => {
    const set = stage({ ...two, status_prob: 1000, flag: NOT_AFTER_REVIVE })
    set.target.revive_count = 1
    // The target gets no result at all, rather than a result without statuses.
    expect(set.fx.attach([set.target])).toEqual([])
  })
})

describe('dispelling', () => {
  const dispel = (set: Stage, count: number, list: number[]) => {
    const data = { dispeller: set.giver, skill_effect: set.fx, targets: [set.target], is_active: true }
    // No dice are set, so each draw rolls 1000 and still passes the rate of 1000; only count and
    // list decide.
    return set.fx.dispel_status_for(set.target, data, count, 1000, list).statuses.map(({ code }) => code)
  }

  // A count of 0 still takes one: of the two buffs it is SHIELD, which was given last. In the last
  // row sorts 1 and 4 are spared, which leaves BURN with sort 103.
  it.each([
    ['anything that may be taken', 9, [HOW.RANDOM], [BURN, BOOST, SHIELD]],
    ['at least one', 0, [HOW.BUFF], [SHIELD]],
    ['by tag', 9, [HOW.LIMITED_TAGS, 4], [BURN, BOOST]],
    ['by sort', 9, [HOW.REVERSE_SORT, 1, 4], [BURN]],
  ])('takes %s', (_name, count, list, taken) => {
    const set = stage()
    give(set, BOOST, SHIELD, BURN, KEPT)
    expect(dispel(set, count, list)).toEqual(taken)
    expect(held(set.target)).toContain(KEPT)
  })

  it('a status that resists does not use up the count', () => {
    const set = stage()
    give(set, BOOST, SHIELD)
    // SHIELD would go first, as the row with count 0 above shows. With full resistance it stays,
    // and the single dispel moves on to BOOST.
    set.target.status[1]?.set_dispel_resistance(1000)
    expect(dispel(set, 1, [HOW.BUFF])).toEqual([BOOST])
  })

  it('names a list that chooses nothing', () => {
    const set = stage()
    expect([dispel(set, 1, [99]), errors.length]).toEqual([[], 1])
  })
})

// Spreading copies: the neighbour gains the statuses and the target keeps all of its own. KEPT
// stays behind even where the list would admit it, as in the last row, which leaves out only BURN.
it.each([
  ['a random spread of none', 0, [HOW.RANDOM], []],
  ['any other spreads at least one', 0, [HOW.BUFF], [SHIELD]],
  ['up to the count', 2, [HOW.REVERSE_ID, BURN], [SHIELD, BOOST]],
])('%s', (_name, count, list, expected) => {
  const set = stage()
  give(set, BOOST, SHIELD, KEPT)
  const data = { spreader: set.giver, skill_effect: set.fx, targets: [set.target], is_active: true }
  set.fx.spread_status_for(set.target, data, count, 1000, list)
  expect(held(set.neighbour)).toEqual(expected)
  expect(held(set.target)).toEqual([BOOST, SHIELD, KEPT])
})

// A reversed list is met only if none of the listed is held, so the BURN tag fails REVERSE_TAGS
// although two other statuses can be collected. Removal answers reversed lists with an error. It
// also takes KEPT under BUFF, since that flag doesn't hold against removal.
describe('status lists', () => {
  // a unit has a boost, a burn and a kept status: those it keeps, whether it meets the condition, those the list collects
  it.each([
    [[HOW.LIMITED_TAGS, 1, 2], [BOOST, KEPT], true, [BURN]],
    [[HOW.REVERSE_TAGS, 1, 2], 'error', false, [BOOST, KEPT]],
    [[HOW.LIMITED_ID, BOOST, SHIELD], [BURN, KEPT], true, [BOOST]],
    [[HOW.REVERSE_ID, SHIELD], 'error', true, [BOOST, BURN, KEPT]],
    [[HOW.LIMITED_SORT, 4], [BOOST, BURN, KEPT], false, []],
    [[HOW.REVERSE_SORT, 4], 'error', true, [BOOST, BURN, KEPT]],
    [[HOW.BUFF], [BURN], true, [BOOST, KEPT]],
    [[HOW.DEBUFF], [BOOST, KEPT], true, [BURN]],
    [[HOW.RANDOM], 'error', 'error', 'error'],
    [[42], 'error', 'error', 'error'],
  ])('%j', (list, kept, meets, collected) => {
    const set = stage()
    give(set, BOOST, BURN, KEPT)
    // A logged error outranks whatever was returned. The list is emptied for each call, so one
    // error can't colour the next answer.
    const outcome = <T>(answer: () => T): T | 'error' => {
      errors.length = 0
      const answered = answer()
      return errors.length > 0 ? 'error' : answered
    }
    const { fx, target } = set
    expect(outcome(() => fx.check_with_status_condition(target, list))).toBe(meets)
    expect(outcome(() => fx.collect_with_status_condition(target, list).map(({ cfg }) => cfg.id))).toEqual(collected)
    const remove = (): number[] => {
      fx.remove_status_for(target, list)
      return held(target)
    }
    // Removal comes last because it changes what the unit holds, which the two checks before it
    // read.
    expect(outcome(remove)).toEqual(kept)
  })

  it('immunity draws first, then looks at the status that is to come', () => {
    const { fx } = stage()
    // Against a rate of 300 the first BURN passes with 300 and the second fails with 301. BOOST
    // passes with 1 but is no debuff, and its draw is counted all the same.
    rolls = [300, 301, 1]
    const immune = [BURN, BURN, BOOST].map((id) => fx.check_immunity_status(id, 300, [HOW.DEBUFF]))
    expect([immune, draws.mock.calls.length]).toEqual([[true, false, false], 3])
  })
})
