/*
 * Turns a short set-up into a small battle for tests. The set-up's skills and statuses become
 * table rows, and its units become both the teams' records and rows of the partner table. A unit's
 * own effects are added as further skills while the teams are built, so the tables are handed over
 * only after both sides are complete. The field is then opened on the finished input and tables,
 * and its units and log go back to the test.
 */
import type { RealityMarbleRow, SkillEffectRow, SkillRow, StatusEffectRow, StatusRow, UnitRow } from '../BattleCfg'
import type { BattleField } from '../BattleField'
import type { BattleInput, UnitRecord } from '../BattleInput'
import { openField } from '../openField'
import { type BattleRows, TableCfg } from '../TableCfg'
import type { BattleUnit } from '../units/BattleUnit'

/** An effect by its sort, with further fields of its row. */
export type FxSetup = readonly [sort: number, row?: Partial<SkillEffectRow>]

/**
 * Fields given here win over the defaults of the skill row. A unit has the skill only if its own
 * `skills` names the id.
 */
export interface SkillSetup extends Partial<SkillRow> {
  id: number
  fx: readonly FxSetup[]
  /** rows that routines use as templates, by cid */
  templates?: readonly (Partial<SkillEffectRow> & { cid: number })[]
}

export interface StatusSetup extends Partial<StatusRow> {
  id: number
  effects?: readonly Partial<StatusEffectRow>[]
}

/**
 * Only what a test is about needs a value: otherwise a unit has 1000 HP, attack 100, defence 0 and
 * speed 100, and stands at its place in the list, counted from 1.
 */
export interface UnitSetup {
  hp?: number
  attack?: number
  defence?: number
  speed?: number
  pos?: number
  camp?: number
  orienta?: number
  /** further attributes by id, rates in per mille */
  attributes?: { readonly [attribute: number]: number }
  /** one passive skill with these effects */
  fx?: FxSetup | readonly FxSetup[]
  skills?: readonly number[]
}

export interface BattleSetup {
  own: readonly UnitSetup[]
  rival: readonly UnitSetup[]
  seed?: number
  rounds?: number
  condition?: number
  pvp?: boolean
  skills?: readonly SkillSetup[]
  statuses?: readonly StatusSetup[]
  /** duels */
  marbles?: readonly RealityMarbleRow[]
}

/** Every unit of a set-up strikes the first living rival with its whole attack. */
export const NORMAL_ATTACK = 1001
/**
 * Raised before each use, so the first such skill is 9001. Skills of a set-up must keep clear of
 * the ids from there on.
 */
const FIRST_OWN_SKILL = 9000

export const RIVALS = '100'
export const OWN_TEAM = '010'

export const SKILL_CONFIG = {
  init_energy: 0,
  buff_resist_rate: 1,
  tag_to_attribute_mingzhong: { 1: 2511, 2: 2521, 3: 2531, 9: 2591 },
  tag_to_attribute_kangxing: { 1: 2512, 2: 2522, 3: 2532, 9: 2592 },
  tag_to_attribute_zengshang: { 1: 3111, 2: 3121, 3: 3131, 9: 3191 },
  tag_to_attribute_jianshang: { 1: 3112, 2: 3122, 3: 3132, 9: 3192 },
  defence_minus_constant_1: 1000,
  defence_minus_constant_2: 10,
  block_minus: 0.5,
}

/** Fills up an effect row: it aims at the first rival and strikes with the whole attack. */
const effectRow = (skill: number, slot: number, [sort, row]: FxSetup): SkillEffectRow => ({
  id: skill,
  cid: 100 + slot,
  sort,
  target_select: 1,
  target_select_flag: RIVALS,
  target_max_num: 1,
  times_per_round: 99,
  power: 1000,
  power_supplement: 1002,
  ...row,
})

class Tables {
  private readonly skills: SkillRow[] = []
  private readonly effects: SkillEffectRow[] = []

  constructor(private readonly setup: BattleSetup) {
    this.addSkill({ id: NORMAL_ATTACK, skill_type: 0, fx: [[1]] })
    for (const skill of setup.skills ?? []) {
      this.addSkill(skill)
    }
  }

  /**
   * Effects get their cids by order, 101 for the first and 102 for the second. Templates bring
   * their own, which must differ from these.
   */
  addSkill({ fx, templates = [], ...row }: SkillSetup): void {
    this.skills.push({ skill_type: 2, cd: 0, init_cd: 0, ...row })
    this.effects.push(...fx.map((one, slot) => effectRow(row.id, slot + 1, one)))
    this.effects.push(...templates.map((one) => ({ ...effectRow(row.id, 0, [0]), ...one })))
  }

  rows(partners: readonly UnitRow[]): BattleRows {
    const statuses = this.setup.statuses ?? []
    const StatusConfig = statuses.map(({ effects: _, ...one }): StatusRow => {
      return { sort: 201, lifetime: 2, max_num: 1, ...one }
    })
    // A status without `effects` still gets one row of type 0 with cid 101, while an empty list
    // gives none. `id` and `cid` come last, so a row can't override them.
    const StatusEffect = statuses.flatMap(({ id, effects = [{}] }) =>
      effects.map((row, slot): StatusEffectRow => ({ type: 0, ...row, id, cid: 101 + slot })),
    )
    const { skills: SkillConfig, effects: SkillEffect } = this
    const RealityMarble = this.setup.marbles ?? []
    return {
      Skill: { Config: SKILL_CONFIG, SkillConfig, SkillEffect, StatusConfig, StatusEffect, RealityMarble },
      Partner: { Partner: partners },
      Beauty: { Beauty: [{ id: 12100100 }, { id: 12100200 }] },
      Fairy: { Fairy: [{ id: 12200100 }] },
      Matrix: { Matrix: [{ id: 12300100 }] },
    }
  }
}

/**
 * A single effect begins with its sort, a list with another effect. An empty list counts as a list
 * and gives a skill without effects.
 */
const isOne = (fx: FxSetup | readonly FxSetup[]): fx is FxSetup => typeof fx[0] === 'number'

/** A battle in two lines: opened, so that events can be raised by hand; `field.startBattle()` fights it out. */
export interface TestBattle {
  field: BattleField
  own: BattleUnit[]
  rival: BattleUnit[]
  /** the story so far */
  log: string[]
}

export function battleInput(setup: BattleSetup): { input: BattleInput; cfg: TableCfg } {
  const tables = new Tables(setup)
  let skillId = FIRST_OWN_SKILL
  const partners: UnitRow[] = []
  const stanceOf = (units: readonly UnitSetup[], side: number) =>
    Object.fromEntries(
      units.map((unit, at): [string, UnitRecord] => {
        const pos = unit.pos ?? at + 1
        // Own slot 1 gives 12000100, rival slot 1 gives 12001100. An own slot 11 would give that
        // same code, so slots must stay at 10 or below.
        const code = 12000000 + side * 1000 + pos * 100
        const { camp = 1, orienta = 1, attributes = {} } = unit
        partners.push({ id: code, camp, orienta, normal_attack: NORMAL_ATTACK })
        const skills: { [id: string]: number } = { [NORMAL_ATTACK]: 1 }
        for (const id of unit.skills ?? []) {
          skills[id] = 1
        }
        if (unit.fx) {
          skillId++
          skills[skillId] = 1
          tables.addSkill({ id: skillId, fx: isOne(unit.fx) ? [unit.fx] : unit.fx })
        }
        // Ids from 2000 up are rates: 2511 with 300 becomes 0.3, while 1002 with 300 stays 300.
        const rates = Object.entries(attributes).map(([id, value]) => [id, Number(id) < 2000 ? value : value / 1000])
        const { hp = 1000, attack = 100, defence = 0, speed = 100 } = unit
        // `attributes` come last, so an entry for 1001 replaces `hp`.
        const base_attribute = { 1001: hp, 1002: attack, 1003: defence, 1004: speed, ...Object.fromEntries(rates) }
        // Keyed by slot: of two units in the same slot of a side, the later one replaces the
        // earlier.
        return [String(pos), { pos, code, base_attribute, skills, name: `${side ? 'rival' : 'own'}${pos}` }]
      }),
    )
  const input: BattleInput = {
    id: 49900001,
    seed: setup.seed ?? 1,
    round_max: setup.rounds ?? 10,
    condition: setup.condition,
    pvp: setup.pvp,
    challenge_team: { stance: stanceOf(setup.own, 0) },
    rival_team: { stance: stanceOf(setup.rival, 1) },
  }
  // The rows must be read after both stances, which fill `partners` and add the units' own skills.
  return { input, cfg: new TableCfg(tables.rows(partners)) }
}

export function battle(setup: BattleSetup): TestBattle {
  const { input, cfg } = battleInput(setup)
  const field = openField(input, cfg, { log: true })
  field.fight(false, true)
  const log = field.reporter._ClieLog ?? []
  return { field, own: field.challenge_team.stance, rival: field.rival_team.stance, log }
}
