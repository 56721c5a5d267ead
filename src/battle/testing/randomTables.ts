/*
 * Generates skill, effect and status rows from a seed, so that each routine in SkillSort gets
 * skills whose numbers fit the parameters it declares. RandomTables starts with a few fixed
 * skills, then walks the sorts in ascending order and adds random ones, and for event routines
 * also an active skill that teaches the first of them through a status. The draw helpers all throw
 * the same Dice, so an added, removed or moved throw shifts what is drawn after it for the same
 * seed. Finally rows turns the gathered lists into tables.
 */
import { Effect } from '../../skills/routines'
import { type Param, type ParamKind, type Routine, type RoutineParams, SkillSort, sortOf } from '../../skills/SkillSort'
import { SKILL_TYPE } from '../../skills/SkillUtils'
import { STATUS_SORT, STATUS_EFFECT_TYPE as TYPE } from '../../skills/StatusEnum'
import { SkillTargetChecker } from '../../skills/scan/checkers'
import type { SkillEffectRow, SkillRow, StatusEffectRow, StatusRow } from '../BattleCfg'
import { EVENT_MASK_SORT } from '../FightEvent'
import type { BattleRows } from '../TableCfg'
import { SKILL_CONFIG } from './battle'

/** Numbers of a test, the same for the same seed; none of them is a battle's own. */
export class Dice {
  /**
   * The state has to be a whole number that isn't 0 or a multiple of 2147483647, because from 0
   * each further state would be 0 too.
   */
  constructor(private state: number) {}

  /** a whole number below n */
  below(n: number): number {
    // A state below 2 to the 31st times 48271 stays well under 2 to the 53rd, so the product is
    // exact. State 1 is followed by 48271 and then 182605794.
    this.state = (this.state * 48271) % 2147483647
    return this.state % n
  }

  pick<T>(list: readonly T[]): T {
    // The list must not be empty: a remainder by 0 is NaN, which finds no entry, and the cast
    // would hide the undefined.
    return list[this.below(list.length)] as T
  }

  chance(percent: number): boolean {
    // The throw is 0 to 99, so 30 is met by 0 to 29, 0 never and 100 always.
    return this.below(100) < percent
  }
}

/** Attacks that a unit may be told to do, and the two normal attacks that may replace each other. */
export const NORMAL_ATTACKS = [1001, 1002]
const ACTIONS = [1001, 1002, 1003]
/** skills that every unit has */
export const ATTACK_ALL = 1003
export const HEAL = 1004
export const COMMON_PASSIVE = 1005
const SPARE_ACTIVE = 1006
const SPARE_PASSIVE = 1007
const TEACH_DOT = 1010
const TEACH_HOT = 1011
const TEMPLATES = [1, 2, 3, 4, 5]
/**
 * Ids are raised before use, so the first generated one is 2001. That lies above the fixed skills
 * and statuses, which lets a lesson use one number for its skill and its status.
 */
const FIRST_SKILL = 2000
/**
 * Its target skill 2001 is the first one generated, so it exists once variants is at least 1.
 */
const DUEL = { id: 1, owner_skill_factor: 500, target_skill_factor: 500, owner_status: [6], target_skills: [2001] }
/**
 * The ids 12000100 to 12000500 must match the codes that RandomBattles gives to its units by
 * position.
 */
const PARTNERS = [1, 2, 3, 4, 5].map((n) => ({ id: 12000000 + n * 100, camp: n, orienta: n, normal_attack: 1001 }))

/** stays on the dead */
const KEPT = 16
/** digits from bit 9 down to bit 1 */
const LAYERED = '001011011'
/**
 * Ids must be unique, as skills and status lists refer to them. A lifetime or max_num left out is
 * filled in by rows, which also moves effect into a table of its own.
 */
const STATUSES: readonly (Omit<StatusRow, 'lifetime' | 'max_num'> & Partial<StatusRow> & { effect: Deed })[] = [
  { id: 1, sort: STATUS_SORT.DOT, tags: '1', max_num: 3, effect: [TYPE.LEARN_SKILL, 800, 1002, [TEACH_DOT]] },
  { id: 2, sort: STATUS_SORT.DOT, tags: '10', max_num: 3, effect: [TYPE.LEARN_SKILL, 500, 1002, [TEACH_DOT]] },
  { id: 3, sort: STATUS_SORT.HOT, effect: [TYPE.LEARN_SKILL, 600, 1002, [TEACH_HOT]] },
  { id: 4, sort: STATUS_SORT.SHIELD, max_num: 2, effect: [TYPE.SHIELD, 1500, 1002] },
  { id: 5, sort: STATUS_SORT.SHIELD, flag: '100000000', effect: [TYPE.SHIELD, 300, 1002] },
  { id: 6, sort: STATUS_SORT.ATTRIBUTE_UP, max_num: 5, tags: '1000', effect: [TYPE.ADJUST_ATTRIBUTE, 100, 2002] },
  { id: 7, sort: STATUS_SORT.ATTRIBUTE_DOWN, max_num: 5, effect: [TYPE.ADJUST_ATTRIBUTE, -100, 2003] },
  { id: 8, sort: STATUS_SORT.CONTROL, lifetime: 1, effect: [TYPE.FORBIDDING_ACTION] },
  { id: 9, sort: STATUS_SORT.CONTROL, lifetime: 1, effect: [TYPE.SLEEPING] },
  { id: 10, sort: STATUS_SORT.CONTROL, lifetime: 1, effect: [TYPE.OUT_OF_CONTROL, 0, 0, [1]] },
  { id: 11, sort: STATUS_SORT.CONTROL, lifetime: 1, effect: [TYPE.OUT_OF_CONTROL, 0, 0, [2]] },
  { id: 12, sort: STATUS_SORT.CONTROL, lifetime: 1, effect: [TYPE.OUT_OF_CONTROL, 0, 0, [3]] },
  { id: 13, sort: STATUS_SORT.CONTROL, lifetime: 1, effect: [TYPE.SEAL_ACTIVE] },
  { id: 14, sort: STATUS_SORT.CONTROL, lifetime: 1, effect: [TYPE.SEAL_PASSIVE] },
  { id: 23, sort: STATUS_SORT.ATTRIBUTE_UP, effect: [TYPE.ADJUST_ATTRIBUTE, 500, 2004] },
  { id: 15, sort: STATUS_SORT.EVENT, lifetime: 99, max_num: 6, flag: LAYERED, effect: [TYPE.EMPYT] },
  { id: 16, sort: STATUS_SORT.EVENT, flag: '10', max_num: 3, effect: [TYPE.EMPYT] },
  {
    id: 17,
    sort: STATUS_SORT.ATTRIBUTE_UP,
    flag: '10000000',
    effect: [TYPE.ADJUST_ATTRIBUTE_BY_GIVER, 200, 1002, [1002, 90]],
  },
  { id: 18, sort: STATUS_SORT.IMMUNITY, effect: [TYPE.STATUS_EXTRA_NUM, 1, 6] },
  { id: 19, sort: STATUS_SORT.CONTROL, lifetime: 1, effect: [TYPE.SEAL_TEAMMATE_PASSIVE] },
  { id: 20, sort: STATUS_SORT.CONTROL, lifetime: 1, effect: [TYPE.SEAL_MYSELF_PASSIVE] },
  { id: 21, sort: STATUS_SORT.ATTRIBUTE_DOWN, effect: [TYPE.SWITCH_ATTRIBUTE, 2305, 2306] },
  { id: 22, sort: STATUS_SORT.ATTRIBUTE_UP, effect: [TYPE.COPY_ATTRIBUTE, 2311, 2305] },
]
/** the fields of a status effect besides id and cid */
type Deed = readonly [type: number, power?: number, power_supplement?: number, type_supplement?: readonly number[]]

/**
 * The mapped type demands an entry for each ParamKind, so a new kind doesn't compile until it has
 * numbers here. Repeated entries are weights: rate gives 1000 in half of its draws, and KEPT fills
 * 4 of the 26 places of status. The 0 of own_skill is never drawn, since draw answers with the
 * skill's id instead.
 */
const DRAWN: { readonly [K in ParamKind]: readonly number[] } = {
  permille: [200, 500, 1000],
  strength: [200, 500, 1000],
  limit: [200, 500, 1000],
  rate: [300, 700, 1000, 1000],
  attr: [1001, 1002, 1002, 1003, 2305, 2311],
  status: [...STATUSES.map(({ id }) => id), KEPT, KEPT, KEPT],
  skill: ACTIONS,
  normal_attack: NORMAL_ATTACKS,
  active_skill: [ATTACK_ALL, ATTACK_ALL, HEAL, SPARE_ACTIVE],
  passive_skill: [COMMON_PASSIVE, COMMON_PASSIVE, SPARE_PASSIVE],
  routine: [Effect.damageOverTime, Effect.strikeAgain, Effect.strikeAtRoundStart],
  own_skill: [0],
  template: TEMPLATES,
  count: [1, 1, 2, 3],
  amount: [1, 50, 200],
  flag: [0, 1],
  tag: [1, 2, 4],
  sort: [1, 3, 4, 101, 102, 103, 201],
  round: [1, 2, 3],
  duel: [1],
}

const STATUS_LISTS = [[1, 1, 2, 4], [3, 1, 6, 15, 16], [5, 1, 4, 103], [7], [8], [5, 103, 101, 102]]
/**
 * Read from the checkers themselves, so a select added there is drawn too; without a case in
 * drawSupplement it gets the default supplement.
 */
const CHECKED_SELECTS = [...SkillTargetChecker.keys()]

/**
 * Turns one declared parameter into a number. A list is a choice of literal values, in which text
 * names a routine and becomes its sort. A plain string names a kind in DRAWN, and a question mark
 * at its end allows 0.
 */
function draw(dice: Dice, param: Param, skill: number): number {
  if (typeof param !== 'string') {
    const value = dice.pick<number | string>(param)
    return typeof value === 'string' ? (sortOf(value) ?? 0) : value
  }
  const kind = param.replace('?', '') as ParamKind
  // The dice is thrown only for optional parameters, so making one optional also shifts the draws
  // that follow.
  if (param.endsWith('?') && dice.chance(30)) {
    return 0
  }
  return kind === 'own_skill' ? skill : dice.pick(DRAWN[kind])
}

const isOptional = (param: Param | 'statuses'): boolean => typeof param === 'string' && param.endsWith('?')

function drawCondition(dice: Dice, params: RoutineParams['condition'], skill: number): number[] | undefined {
  if (params === undefined || (typeof params === 'string' && params.endsWith('?') && dice.chance(40))) {
    return undefined
  }
  if (typeof params !== 'string') {
    // A list can be left out as a whole only if each part is optional. With one required part it
    // stays, and its optional parts may still come out as 0.
    if (params.every(isOptional) && dice.chance(40)) {
      return undefined
    }
    // Flattened because 'statuses' puts in a whole list: a strength drawn as 500 and then
    // 'statuses' can give 500, 3, 1, 6, 15, 16.
    return params.flatMap((param) =>
      param === 'statuses' ? dice.pick(STATUS_LISTS) : [draw(dice, param as Param, skill)],
    )
  }
  return params.startsWith('cap') ? [dice.pick([500, 3000]), 1002] : dice.pick(STATUS_LISTS)
}

function drawStatuses(dice: Dice, kind: RoutineParams['status_id']): Partial<SkillEffectRow> {
  // The empty object adds no fields when drawEffect spreads it, so the row has no status at all.
  if (!kind || (kind.endsWith('?') && dice.chance(40))) {
    return {}
  }
  const prob = { status_prob: dice.pick([500, 1000, 1000]) }
  if (kind.startsWith('statuses')) {
    return { ...prob, status_id: dice.pick(STATUS_LISTS) }
  }
  // The two ids are drawn apart and may be equal. Their rates are matched by index, so both lists
  // need the same length; the ready lists above go without rates.
  const status_id = [dice.pick(DRAWN.status), dice.pick(DRAWN.status)]
  return { ...prob, status_id, status_rate: status_id.map(() => dice.pick([600, 1000])) }
}

/** The supplement that a scan or check reads besides its key. */
function drawSupplement(dice: Dice, select: number): readonly number[] {
  // The form of the supplement hangs on the select: a single rate, a status id, or a list.
  switch (select) {
    case 105:
    case 106:
      return [dice.pick([300, 700, 1000])]
    case 201:
    case 206:
      return [dice.pick(DRAWN.status)]
    case 202:
    case 203:
    case 207:
      return [1, 2, 3]
    case 204:
      return dice.pick(STATUS_LISTS)
    case 208:
    case 210:
      // scan and check read their list from different places: all buffs or all debuffs suit both
      return dice.pick([
        [1, 7, 7],
        [1, 8, 8],
      ])
    default:
      // Also reached by select 1, which drawAim takes for at least half of the effects.
      return [1002, 100]
  }
}

function drawAim(dice: Dice): Partial<SkillEffectRow> {
  // Settled before the row is built, because the supplement has to suit this very select.
  const target_select = dice.chance(50) ? 1 : dice.pick(CHECKED_SELECTS)
  return {
    target_select,
    target_select_supplement: drawSupplement(dice, target_select),
    target_select_flag: dice.pick(['100', '100', '010', '011', '110', '111']),
    target_max_num: dice.pick([1, 2, 3, 5]),
  }
}

/** `flag` digits: now and then in weight, triggering when dead, critical, true damage; domains only where they act. */
function drawFlag(dice: Dice, sort: number, needed = 0): string {
  // The dice is thrown only for event sorts; active ones never get the domain bit.
  const isDomain = sort >= EVENT_MASK_SORT && dice.chance(25)
  const bits = dice.pick([0, 0, 0, 1 << 2, 1 << 3, 1 << 5, 1 << 5, 1 << 7, 1 << 11, 1 << 12])
  // The digits are a binary number whose rightmost digit is bit 1. Bits of 1 << 5, a domain and a
  // needed bit 3 make 32 + 2 + 4 = 38, written 100110. With needed at 0 the last part is 0 and
  // nothing is shifted.
  return (bits | (isDomain ? 2 : 0) | (needed && 1 << (needed - 1))).toString(2)
}

/**
 * Draws the main effect of a skill from the parameters its routine declares. An undeclared power
 * becomes 0 without a throw, and the id is passed on for parameters that refer to the skill
 * itself.
 */
export function drawEffect(dice: Dice, id: number, sort: number, { p = {} }: Routine): SkillEffectRow {
  return {
    id,
    cid: 101,
    sort,
    flag: drawFlag(dice, sort, p.flag),
    ...drawAim(dice),
    times_per_round: dice.pick([1, 1, 2]),
    weight: dice.pick([10, 99, 500]),
    power: p.power === undefined ? 0 : draw(dice, p.power, id),
    power_supplement: p.power_supplement === undefined ? 0 : draw(dice, p.power_supplement, id),
    condition: drawCondition(dice, p.condition, id),
    ...drawStatuses(dice, p.status_id),
  }
}

/**
 * A routine with a template parameter draws one of the cids in TEMPLATES, so each generated skill
 * carries a row for all five, whether it uses them or not.
 */
const template = (dice: Dice, id: number, cid: number): SkillEffectRow => ({
  id,
  cid,
  sort: 0,
  ...drawAim(dice),
  times_per_round: 1,
  power: dice.pick([300, 1000]),
  power_supplement: 1002,
})

/**
 * Base row for the fixed skills; healing, lessons and ticks spread it and override what differs.
 */
const attack = (id: number, power: number, max: number): SkillEffectRow => ({
  id,
  cid: 101,
  sort: Effect.strike,
  target_select: 2,
  target_select_flag: '100',
  target_max_num: max,
  times_per_round: 99,
  power,
  power_supplement: 1002,
})

/** Gives the status that teaches a skill: routines that need a giver are reached this way. */
const lesson = (id: number, status: number): SkillEffectRow => ({
  ...attack(id, 0, 2),
  sort: Effect.attach,
  target_select_flag: '110',
  status_id: [status],
  status_rate: [1000],
  status_prob: 1000,
})

const tick = (id: number, sort: number): SkillEffectRow => ({ ...attack(id, 0, 1), sort })

/** Every routine in some skills of its own, with numbers that its parameters allow. */
export class RandomTables {
  /** sort to skills */
  readonly skills = new Map<number, readonly number[]>()
  private readonly dice: Dice
  /**
   * Field initialisers run before the constructor body, so the fixed skills stand ahead of the
   * generated ones. Each skill here needs a row with the same id in effects.
   */
  private readonly config: SkillRow[] = [
    ...NORMAL_ATTACKS.map((id) => ({ id, skill_type: SKILL_TYPE.NORMAL })),
    { id: ATTACK_ALL, skill_type: SKILL_TYPE.ACTIVE, init_cd: 2, cd: 2 },
    { id: HEAL, skill_type: SKILL_TYPE.ACTIVE, init_cd: 3, cd: 3 },
    { id: SPARE_ACTIVE, skill_type: SKILL_TYPE.ACTIVE, init_cd: 1, cd: 2 },
    ...[COMMON_PASSIVE, SPARE_PASSIVE, TEACH_DOT, TEACH_HOT].map((id) => ({ id, skill_type: SKILL_TYPE.PASSIVE })),
  ]
  private readonly effects: SkillEffectRow[] = [
    attack(1001, 1000, 1),
    attack(1002, 1200, 1),
    attack(ATTACK_ALL, 900, 3),
    attack(SPARE_ACTIVE, 1100, 2),
    { ...attack(HEAL, 1500, 2), sort: Effect.heal, target_select: 103, target_select_flag: '010' },
    { ...attack(COMMON_PASSIVE, 100, 1), sort: Effect.strikeAtRoundStart },
    { ...attack(SPARE_PASSIVE, 200, 1), sort: Effect.strikeAtRoundStart },
    tick(TEACH_DOT, Effect.damageOverTime),
    tick(TEACH_HOT, Effect.healOverTime),
  ]
  /**
   * A copy, because addLesson appends to it and the shared list would otherwise grow with each
   * instance.
   */
  private readonly statuses = [...STATUSES]
  private lastId = FIRST_SKILL

  constructor(seed: number, variants: number) {
    this.dice = new Dice(seed)
    // Sorted by number, so that the draws don't depend on the order in which routines were
    // registered.
    for (const [sort, routine] of [...SkillSort].sort(([a], [b]) => a - b)) {
      const own = Array.from({ length: variants }, () => this.addSkill(sort, routine))
      // The lesson teaches the first variant, so at least one is needed. With 3 variants an active
      // routine takes three ids and an event routine four.
      this.skills.set(sort, sort < EVENT_MASK_SORT ? own : [...own, this.addLesson(own[0] as number)])
    }
  }

  rows(): BattleRows {
    // The defaults stand first, so a status's own lifetime or max_num wins over 2 and 1.
    const StatusConfig = this.statuses.map(({ effect: _, ...row }): StatusRow => ({ lifetime: 2, max_num: 1, ...row }))
    const StatusEffect = this.statuses.map(({ id, effect }): StatusEffectRow => {
      // The tuple is spread over named columns under the id of its status: the shield with 300 and
      // 1002 gets power 300, power_supplement 1002 and no type_supplement.
      const [type, power, power_supplement, type_supplement] = effect
      return { id, cid: 101, type, power, power_supplement, type_supplement }
    })
    const { config: SkillConfig, effects: SkillEffect } = this
    return {
      Skill: { Config: SKILL_CONFIG, SkillConfig, SkillEffect, StatusConfig, StatusEffect, RealityMarble: [DUEL] },
      Partner: { Partner: PARTNERS },
    }
  }

  private addSkill(sort: number, routine: Routine): number {
    this.lastId++
    const { dice, lastId: id } = this
    const isActive = sort < EVENT_MASK_SORT
    // Active skills have a fixed cooldown and no throw, while passive ones get a cooldown of 1 in
    // a third of the draws.
    this.config.push(
      isActive
        ? { id, skill_type: SKILL_TYPE.ACTIVE, cd: 1, init_cd: 1 }
        : { id, skill_type: SKILL_TYPE.PASSIVE, cd: dice.pick([0, 0, 1]) },
    )
    // The skill's own effect has cid 101 and is followed by the templates with cids 1 to 5, which
    // makes six rows.
    this.effects.push(drawEffect(dice, id, sort, routine), ...TEMPLATES.map((cid) => template(dice, id, cid)))
    const fed_by = sortOf(routine.p?.fed_by ?? '') ?? 0
    const feeder = SkillSort.get(fed_by)
    // A routine fed by an event routine gets the feeder's effect in the same skill. Its cid 102
    // keeps it apart from the main effect, and 99 times per round keep it from running out early.
    if (feeder && fed_by >= EVENT_MASK_SORT) {
      this.effects.push({ ...drawEffect(dice, id, fed_by, feeder), cid: 102, times_per_round: 99 })
    }
    return id
  }

  /** An active skill whose status teaches the given one. */
  private addLesson(skill: number): number {
    this.lastId++
    const id = this.lastId
    this.config.push({ id, skill_type: SKILL_TYPE.ACTIVE, cd: 3, init_cd: 1 })
    // The new id names both the skill and the status it gives, so the status pushed next has to
    // carry the same number.
    this.effects.push(lesson(id, id))
    this.statuses.push({ id, sort: STATUS_SORT.EVENT, lifetime: 4, effect: [TYPE.LEARN_SKILL, 500, 1002, [skill]] })
    return id
  }
}
