import { afterEach, beforeEach, expect } from 'vitest'
import { TARGET_LIMITED_TYPE } from '../../battle/BattleUtils'
import { battleConsole } from '../../battle/battleLog'
import { BattleEvent as Ev } from '../../battle/FightEvent'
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
import { actionData, healData } from '../effects/requests'
import type { SkillEffect } from '../effects/SkillEffect'
import type { ActionData } from '../records'
import { Effect } from '../routines'
import { STATUS_EFFECT_TYPE, STATUS_SORT } from '../StatusEnum'

/** The skill that the routine under test belongs to. */
export const SKILL = 2000
/** An active and a normal attack on whom they are told to strike, for the whole attack of 100. */
export const STRIKE = 2001
export const BLOW = 2002
const TEST = 2003

export const MARK = 15
export const BURN = 16
export const BOOST = 17
export const SHIELD = 18
export const STUN = 19
/** teaches `SKILL` */
const LESSON = 20

/** Marks are permanent layers; burns carry tag 1; a boost is a plain buff of 5 at most. */
const STATUSES: readonly StatusSetup[] = [
  { id: MARK, max_num: 9, lifetime: 99, flag: '1011011' },
  { id: BURN, sort: STATUS_SORT.DOT, tags: '1', max_num: 3, lifetime: 5 },
  { id: BOOST, sort: STATUS_SORT.ATTRIBUTE_UP, max_num: 5, lifetime: 5 },
  { id: SHIELD, sort: STATUS_SORT.SHIELD, max_num: 5, effects: [{ type: STATUS_EFFECT_TYPE.SHIELD }] },
  { id: STUN, sort: STATUS_SORT.CONTROL, effects: [{ type: STATUS_EFFECT_TYPE.FORBIDDING_ACTION }] },
  { id: LESSON, lifetime: 9, effects: [{ type: STATUS_EFFECT_TYPE.LEARN_SKILL, type_supplement: [SKILL] }] },
]

export const ALL = { target_max_num: 5 }
export const ALLIES = { ...ALL, target_select_flag: OWN_TEAM }
export const SELF = { target_select: 6 }
/** the effect listens on the whole own team */
export const DOMAIN = { flag: '10', target_select_flag: OWN_TEAM }

/** Gives the listed statuses for certain. */
export const attaching = (...ids: number[]) => ({
  status_id: ids,
  status_rate: ids.map(() => 1000),
  status_prob: 1000,
})

/** The error that the report logs for a heal outside of any action, such as the heals of these tests. */
const UNREPORTED = '未组装到数据'

/** Where the dice stand: chances below 1000 fail, ranges give their highest number, shuffles turn a list round. */
export const dice = { value: 0.9999, draws: 0 }

/** The errors that the running test has logged. */
export const errors: string[] = []

/** Fixed dice and a quiet log for every test of a file. */
export function fixDice(): void {
  const { random } = MySampler
  const { error } = battleConsole
  beforeEach(() => {
    dice.value = 0.9999
    dice.draws = 0
    errors.length = 0
    MySampler.random = () => {
      dice.draws++
      return dice.value
    }
    battleConsole.error = (text) => text !== UNREPORTED && errors.push(text)
  })
  afterEach(() => {
    MySampler.random = random
    battleConsole.error = error
  })
}

export type Templates = SkillSetup['templates']

interface Options extends Partial<BattleSetup> {
  templates?: Templates
  skill_type?: number
  /** the owner learns the skill from a status that the first rival gave */
  taught?: boolean
}

/** Three units of 1000 HP and 100 attack a side. The owner, the first own one, has the skill under test. */
export class PassiveStage {
  readonly owner: BattleUnit
  readonly own: readonly BattleUnit[]
  readonly rival: readonly BattleUnit[]
  readonly fx: SkillEffect
  /** how often the first effect counted as triggered */
  triggers = 0
  /** how often it acted without being counted */
  uncounted = 0
  private readonly tool: SkillEffect

  constructor(fx: FxSetup | readonly FxSetup[], { templates = [], skill_type = 2, taught, ...setup }: Options = {}) {
    const effects = typeof fx[0] === 'number' ? [fx as FxSetup] : (fx as readonly FxSetup[])
    const skills: SkillSetup[] = [
      { id: SKILL, skill_type, fx: effects, templates },
      { id: STRIKE, skill_type: 1, fx: [[1, { target_max_num: 5 }]] },
      { id: BLOW, skill_type: 0, fx: [[1, { target_max_num: 5 }]] },
      { id: TEST, skill_type: 1, fx: [[500]] },
    ]
    const stage = battle({
      own: [taught ? {} : { skills: [SKILL] }, {}, {}],
      rival: [{}, {}, {}],
      ...setup,
      statuses: [...STATUSES, ...(setup.statuses ?? [])],
      skills: [...skills, ...(setup.skills ?? [])],
    })
    this.own = stage.own
    this.rival = stage.rival
    this.owner = stage.own[0] as BattleUnit
    this.tool = this.owner.make_skill(TEST, 1)?.active_effect[0] as SkillEffect
    if (taught) {
      this.give(this.owner, LESSON, 1, this.rival[0])
    }
    const learned = this.owner.status.flatMap((status) => status.get_effects()).flatMap((one) => one.learned_skills)
    const skill = learned[0] ?? this.owner.get_passive_skill(SKILL) ?? this.owner.get_active_skill(SKILL)
    // the effects subscribe from the last to the first
    this.fx = skill?.passive_effect[effects.length - 1] as SkillEffect
    const { trigger_success } = this.fx
    this.fx.trigger_success = () => {
      this.triggers++
      trigger_success.call(this.fx)
    }
    const { battle_field: field } = this.owner
    const { run_routine } = field
    field.run_routine = (fx, ...event) => {
      const before = this.triggers
      const acted = run_routine.call(field, fx, ...event)
      this.uncounted += fx === this.fx && acted && this.triggers === before ? 1 : 0
      return acted
    }
  }

  /** A direct attack on exactly these units. */
  attack(attacker: BattleUnit, targets: readonly BattleUnit[], over?: Partial<ActionData>, skill = STRIKE): void {
    const target_limited = { type: TARGET_LIMITED_TYPE.LIMITED_TARGET, giver: [...targets] }
    attacker.force_to_action(actionData(undefined, skill, { target_limited, ...over }))
  }

  /** A direct heal of a fixed amount. */
  heal(healer: BattleUnit, targets: readonly BattleUnit[], heal: number): void {
    this.tool.do_heal(healer, healData(this.tool, healer, [...targets], { heal }))
  }

  give(unit: BattleUnit, status: number, times = 1, giver: BattleUnit = unit, shield_value?: number): void {
    for (let time = 0; time < times; time++) {
      this.tool.give(unit, status, { giver, shield_value })
    }
  }

  /** Burns that take that much each round. */
  burn(unit: BattleUnit, damage: number, times = 1): void {
    this.give(unit, BURN, times)
    for (const status of unit.status) {
      status.dot_value = status.cfg.id === BURN ? damage : 0
    }
  }

  roundStart(round = 1): void {
    const { battle_field: field } = this.owner
    field.events.dispatchEvent(Ev.ROUND_START, field, round)
  }

  roundEnd(round = 1): void {
    const { battle_field: field } = this.owner
    field.events.dispatchEvent(Ev.ROUND_END, field, round)
  }

  /** HP that the units lack. */
  lost(units: readonly BattleUnit[] = this.rival): number[] {
    return units.map((unit) => unit.max_hp - unit.hp)
  }

  /** How often the units have a status. */
  has(status: number, units: readonly BattleUnit[] = this.rival): number[] {
    return units.map((unit) => unit.has_status(status))
  }

  /** Extra actions that wait, in their order: who with which skill. */
  waiting(): [pos: number, skill: number | undefined, factor: number | undefined][] {
    const { battle_queue: queue } = this.owner.battle_field
    const found: ReturnType<PassiveStage['waiting']> = []
    for (let entry = queue.pop(); entry?.data; entry = queue.pop()) {
      found.push([entry.unit.pos, entry.data.skill_id, entry.data.skill_factor])
    }
    return found
  }
}

export const first = (units: readonly BattleUnit[]): BattleUnit => units[0] as BattleUnit

export function wound(units: readonly BattleUnit[], hp: number): void {
  for (const unit of units) {
    unit.hp = hp
  }
}

/** A rival, the second unless another is named, strikes the units; what the own side lacks then. */
export function suffer(
  s: PassiveStage,
  damage = 100,
  units: readonly BattleUnit[] = [s.owner],
  attacker = s.rival[1] as BattleUnit,
): number[] {
  s.attack(attacker, units, { skill_factor: damage * 10 })
  return s.lost(s.own)
}

/** Attacks the first rival `count` times. Returns the damage of each attack. */
export function hits(s: PassiveStage, count = 1, attacker = s.owner, skill = STRIKE): number[] {
  return Array.from({ length: count }, () => {
    const target = first(s.rival)
    const before = target.hp
    s.attack(attacker, [target], undefined, skill)
    return before - target.hp
  })
}

/** Routines that the server lets act, or say so, without counting a trigger: they spend no use of the round. */
const UNCOUNTED: ReadonlySet<number> = new Set([
  Effect.attachOnGivingEnough,
  Effect.drainToStrike,
  Effect.rewardKiller,
  Effect.shedStatusesWhenStrong,
])

/** One line of a table of cases: what the stage shows after it was played with. */
export type Case = [
  name: string,
  fx: FxSetup | readonly FxSetup[],
  play: (s: PassiveStage) => unknown,
  expected: unknown,
  options?: Options,
]

export function run(_name: string, fx: Case[1], play: Case[2], expected: unknown, options?: Options): void {
  const s = new PassiveStage(fx, options)
  expect(play(s)).toEqual(expected)
  if (!UNCOUNTED.has(s.fx.cfg.sort)) {
    expect(s.uncounted).toBe(0)
  }
  expect(errors).toEqual([])
}
