import { EVENT_MASK_SORT, type EventArgs, type EventId } from '../battle/FightEvent'
import type { BattleUnit } from '../battle/units/BattleUnit'
import type { SkillEffect } from './effects/SkillEffect'
import type { ActionData, AttachData, AttackData, DispelData, HealData, SpreadData } from './records'

/** The meaning of a number in an effect's record, for its routine. */
export type ParamKind =
  | 'permille' // a factor or share
  | 'strength' // a factor or share that a skill's levels raise, even among the conditions
  | 'limit' // a share that protects the better the smaller it is: a skill's levels lower it
  | 'rate' // a chance per mille
  | 'attr' // an attribute id
  | 'status' // a status id
  | 'skill' // a skill id
  | 'normal_attack' // a skill id of that kind
  | 'active_skill'
  | 'passive_skill'
  | 'own_skill' // the id of the effect's own skill
  | 'routine' // the sort of another effect
  | 'template' // the cid of a template effect of the same skill
  | 'count' // a small whole number
  | 'amount' // a flat number of HP or of an attribute
  | 'flag' // 0 or 1
  | 'tag' // a status tag
  | 'sort' // a status sort
  | 'round' // a round number
  | 'duel' // a record of `RealityMarble`

/** A kind with "?" may be missing or 0; a list gives the only numbers, or names of routines, that make sense. */
export type Param = ParamKind | `${ParamKind}?` | readonly number[] | readonly string[]

/** "cap" is [per mille, attribute id]; "statuses" a status list: how it chooses, then ids, tags or sorts. */
type ConditionParams = 'cap' | 'cap?' | 'statuses' | 'statuses?' | readonly (Param | 'statuses')[]

/** Checks the game tables when they load and feeds the random battles. Parameters that are left out are not read. */
export interface RoutineParams {
  power?: Param
  power_supplement?: Param
  condition?: ConditionParams
  /** "attach": the statuses that the effect gives, with their rates; "statuses": a status list */
  status_id?: 'attach' | 'attach?' | 'statuses' | 'statuses?'
  /**
   * The name of the routine that prepares the values of this one: of another effect of the same skill, or for an active skill,
   * of another skill of the unit.
   */
  fed_by?: string
  /** a member of `SKILL_EFFECT_FLAG` without which the routine never applies */
  flag?: number
}

/** The less common hooks of a routine. */
interface RoutineHooks {
  p?: RoutineParams
  /** set-up, right after the effect subscribed */
  init?(fx: SkillEffect): void
  /** undoes the changes of the set-up or the routine */
  clear?(fx: SkillEffect): void
  /** changes one target's copy of the attack or heal; a heal skips the target unless this answers true */
  adjust?(fx: SkillEffect, target: BattleUnit, data: AttackData | HealData): boolean | undefined
  /** the chance for one target in place of the record's `status_prob` */
  chance?(fx: SkillEffect, target: BattleUnit, data: AttachData | DispelData | SpreadData): number
}

export interface PassiveRoutine<E extends EventId> extends RoutineHooks {
  /** Gives whether it applied. Only a call of `trigger_success` counts as a trigger. */
  run(fx: SkillEffect, ...args: EventArgs[E]): boolean
}

export interface ActiveRoutine extends RoutineHooks {
  run(fx: SkillEffect, caster: BattleUnit, launch: ActionData): void
}

/** A routine of any event, as the effects call it. */
export interface Routine extends RoutineHooks {
  run(fx: SkillEffect, a?: unknown, b?: unknown, c?: unknown, d?: unknown): boolean | undefined
}

/** Every effect routine by the `sort` of its effects. Filled by the files of `routines/`. */
export const SkillSort = new Map<number, Routine>()

/** The name of each routine -> its `sort`. Every file of `routines/` adds its own. */
// biome-ignore lint/suspicious/noEmptyInterface: the files of `routines/` fill it
export interface Effects {}

const names = new Map<number, string>()
const sorts = new Map<string, number>()

/** Logs and tests call a routine by its name. */
export const effectName = (sort: number): string => names.get(sort) ?? `${sort}`

/** Nothing without such a routine. */
export const sortOf = (name: string): number | undefined => sorts.get(name)

/** Tables and reports have the `sort`, never the name. */
type Table<Name extends string, Routine> = { readonly [N in Name]: Routine & { readonly sort: number } }
type Sorts<Name extends string> = { readonly [N in Name]: number }

/** Routines of one event by name; each `sort` is event id x 1000 + n. */
export function routines<E extends EventId, Name extends string>(
  event: E,
  table: Table<Name, PassiveRoutine<E>>,
): Sorts<Name> {
  return file(table, (sort) => Math.floor(sort / EVENT_MASK_SORT) === event)
}

/** Routines that run when their skill is launched; each `sort` is below 1000. */
export function activeRoutines<Name extends string>(table: Table<Name, ActiveRoutine>): Sorts<Name> {
  return file(table, (sort) => sort < EVENT_MASK_SORT)
}

function file<Name extends string>(table: Table<Name, unknown>, fits: (sort: number) => boolean): Sorts<Name> {
  const rows = Object.entries<Routine & { readonly sort: number }>(table as unknown as Table<string, Routine>)
  for (const [name, routine] of rows) {
    const { sort } = routine
    if (!fits(sort) || names.has(sort) || sorts.has(name)) {
      throw new Error(`${name}: sort ${sort} is another event's, or name or sort are taken`)
    }
    names.set(sort, name)
    sorts.set(name, sort)
    SkillSort.set(sort, routine)
  }
  return Object.fromEntries(rows.map(([name, { sort }]) => [name, sort])) as Sorts<Name>
}
