import type {
  BattleCfg,
  SkillConfigRow,
  SkillEffectRow,
  SkillRow,
  StatusEffectRow,
  StatusRow,
  UnitRow,
} from '../battle/BattleCfg'
import { Assert } from '../battle/battleLog'
import { bitArr, FixToInteger, IsBeauty, IsCouple, IsLead, IsMatrix, tBitSet } from '../battle/Commfunc'
import { BATTLE_EVENT, EVENT_MASK_SORT, type EventId } from '../battle/FightEvent'
import { effectFaults } from './effectFaults'
import { type CombatSystem, CombatSystemInit } from './formulas/CombatSystem'
import type { CheckFunc, EffectName, ScanFunc } from './records'
import { type Routine, SkillSort } from './SkillSort'
import { IsPassiveSkill, LEVEL_STEP, MAX_TRIGGER_TIMES } from './SkillUtils'
import { SkillTargetChecker } from './scan/checkers'
import { SkillTargetScanner } from './scan/scanners'
import { CheckStatusPackToLayer, CheckStatusRefleshNew } from './statusTests'

/** An effect's row with every number in place. An empty `condition` counts as none. */
export interface EffectRecord extends SkillEffectRow {
  name: string
  sort: number
  target_select: number
  target_select_supplement: readonly number[]
  target_max_num: number
  target_min_num: number
  times_per_round: number
  weight: number
  power: number
  power_supplement: number
  condition: readonly number[] | undefined
  status_id: readonly number[]
  /** the row has a `status_id`, even if it names nothing: some routines scan for it all the same */
  lists_status: boolean
  status_rate: readonly number[]
  status_prob: number
}

/** The data that all effects made from one row share. */
export interface EffectPlan {
  readonly cfg: EffectRecord
  /** as the report names it */
  readonly name: EffectName
  readonly slot: number
  readonly flag: number
  readonly target_select_flag: number
  /** the event that a passive effect waits for */
  readonly event: EventId
  readonly routine: Routine | undefined
  readonly scan: ScanFunc | undefined
  readonly check: CheckFunc | undefined
}

/** The effects of a skill at one level. */
export interface SkillLevel {
  /** ascending slot */
  readonly active: readonly EffectPlan[]
  /** descending cid: the order in which they subscribe */
  readonly passive: readonly EffectPlan[]
  readonly templates: ReadonlyMap<number, EffectPlan>
}

export interface SkillPlan {
  readonly cfg: SkillRow
  level(level: number): SkillLevel
}

export interface StatusPlan {
  readonly cfg: StatusRow
  readonly flag: number
  readonly tags: number
  /** `STATUS_CATEGORY` */
  readonly category: number
  readonly packs_to_layer: boolean
  readonly refreshes: boolean
  /** words over a unit that refuses the status */
  readonly resist_words: readonly unknown[] | undefined
  /** the winning effect rows at one level, ascending by cid */
  level(level: number): readonly StatusEffectRow[]
}

/** Tables without constants still give a battle, only without damage over time. */
const NO_CONSTANTS: SkillConfigRow = {
  tag_to_attribute_mingzhong: {},
  tag_to_attribute_kangxing: {},
  tag_to_attribute_zengshang: {},
  tag_to_attribute_jianshang: {},
  defence_minus_constant_1: 1,
  defence_minus_constant_2: 0,
  block_minus: 1,
}

/**
 * The rules of one set of game tables. Every skill and status is prepared once, at its first use, and shared by all later
 * battles. All records have the same fields in the same order, also when their rows lack some: the engine reads objects of one
 * shape several times as fast.
 */
export class BattleRules {
  readonly constants: SkillConfigRow
  readonly combat: CombatSystem
  private readonly skills = new Map<number, SkillPlan | undefined>()
  private readonly statuses = new Map<number, StatusPlan | undefined>()
  private readonly units = new Map<number, UnitRow | undefined>()

  constructor(
    readonly cfg: BattleCfg,
    formulaFlag = false,
  ) {
    this.constants = cfg.single('Skill', 'Config') ?? NO_CONSTANTS
    this.combat = CombatSystemInit(this.constants, formulaFlag)
  }

  /** The unit with this code: a hero, a partner, or a companion. */
  unit(code: number): UnitRow | undefined {
    const known = this.units.get(code)
    if (known || this.units.has(code)) {
      return known
    }
    const row = rowOfUnit(this.cfg, code)
    this.units.set(code, row)
    return row
  }

  /** undefined when the tables have no such skill: the caller logs why it needed it. */
  skill(id: number): SkillPlan | undefined {
    return this.skills.get(id) ?? this.first_skill(id)
  }

  status(id: number): StatusPlan | undefined {
    return this.statuses.get(id) ?? this.first_status(id)
  }

  private first_skill(id: number): SkillPlan | undefined {
    if (!this.skills.has(id)) {
      const cfg = this.cfg.row('Skill', 'SkillConfig', id)
      const rows = this.cfg.group('SkillEffect', id)
      this.skills.set(id, cfg && planSkill(cfg, rows))
      for (const row of rows ?? []) {
        const faults = effectFaults(row, this.cfg)
        Assert(1, faults.length === 0, 'skill_effect[%$][%$] %$, check it', row.id, row.cid, faults.join(', '))
      }
    }
    return this.skills.get(id)
  }

  private first_status(id: number): StatusPlan | undefined {
    if (!this.statuses.has(id)) {
      const cfg = this.cfg.row('Skill', 'StatusConfig', id)
      this.statuses.set(id, cfg && planStatus(cfg, this.cfg.group('StatusEffect', id), this.constants))
    }
    return this.statuses.get(id)
  }
}

const books = new WeakMap<BattleCfg, BattleRules[]>()

/** The rule book of these tables, with the multiplying or (`formulaFlag`) the adding formulas. */
export function rulesOf(cfg: BattleCfg, formulaFlag = false): BattleRules {
  const both = books.get(cfg) ?? []
  books.set(cfg, both)
  const at = formulaFlag ? 1 : 0
  both[at] ??= new BattleRules(cfg, formulaFlag)
  return both[at]
}

function rowOfUnit(cfg: BattleCfg, code: number): UnitRow | undefined {
  if (IsLead(code)) {
    return cfg.row('Role', 'Occupation', code)
  }
  if (IsCouple(code)) {
    return cfg.row('Beauty', 'Beauty', code)
  }
  if (IsBeauty(code)) {
    return cfg.row('Fairy', 'Fairy', code)
  }
  return IsMatrix(code) ? cfg.row('Matrix', 'Matrix', code) : cfg.row('Partner', 'Partner', code)
}

function planSkill(row: SkillRow, rows: readonly SkillEffectRow[] | undefined): SkillPlan {
  const levels: (SkillLevel | undefined)[] = []
  const { id, name, skill_type, cd, init_cd, attr_get, attr_get_id, attr_base, skill_energy, help_rate } = row
  const cfg = { id, name, skill_type, cd, init_cd, attr_get, attr_get_id, attr_base, skill_energy, help_rate }
  return {
    cfg,
    level(level) {
      Assert(2, rows, 'cls: Skill(init) => skill[%$],[%$] has no skill_effect cfg, check it', cfg.id, cfg.name)
      levels[level] ??= chooseEffects(rows ?? [], level, IsPassiveSkill(cfg))
      return levels[level]
    },
  }
}

/** Of the rows up to a level, the one with the highest cid holds its slot; rows outside the levels are templates. */
function chooseEffects(rows: readonly SkillEffectRow[], level: number, isPassive: boolean): SkillLevel {
  const live = winnersBySlot(rows, level)
  const taken = new Set(live)
  const templates = new Map<number, EffectPlan>()
  const plans: EffectPlan[] = []
  for (const row of rows) {
    const template = taken.has(row) ? !row.sort : !isInLevels(row.cid, level)
    if (template) {
      templates.set(row.cid, planEffect(row, isPassive))
    } else if (taken.has(row)) {
      plans.push(planEffect(row, isPassive))
    }
  }
  const active = plans.filter(({ cfg }) => cfg.sort < EVENT_MASK_SORT).sort((a, b) => a.slot - b.slot)
  const passive = plans.filter(({ cfg }) => cfg.sort >= EVENT_MASK_SORT).sort((a, b) => b.cfg.cid - a.cfg.cid)
  return { active, passive, templates }
}

const isInLevels = (cid: number, level: number): boolean => cid > LEVEL_STEP && cid < (level + 1) * LEVEL_STEP

function winnersBySlot<Row extends { cid: number }>(rows: readonly Row[], level: number): Row[] {
  const winners = new Map<number, Row>()
  for (const row of [...rows].sort((a, b) => b.cid - a.cid)) {
    const slot = row.cid % LEVEL_STEP
    if (isInLevels(row.cid, level) && !winners.has(slot)) {
      winners.set(slot, row)
    }
  }
  return [...winners.values()]
}

function planEffect(row: SkillEffectRow, isPassive: boolean): EffectPlan {
  const cfg: EffectRecord = {
    id: row.id,
    cid: row.cid,
    flag: row.flag,
    target_select_flag: row.target_select_flag,
    name: row.name ?? '',
    sort: row.sort ?? 0,
    target_select: row.target_select ?? 0,
    target_select_supplement: row.target_select_supplement ?? [],
    target_max_num: row.target_max_num ?? 0,
    target_min_num: row.target_min_num ?? 0,
    times_per_round: row.times_per_round ?? MAX_TRIGGER_TIMES,
    weight: row.weight ?? 99,
    power: row.power ?? 0,
    power_supplement: row.power_supplement ?? 0,
    condition: row.condition?.length ? row.condition : undefined,
    status_id: row.status_id ?? [],
    lists_status: row.status_id !== undefined,
    status_rate: row.status_rate ?? [],
    status_prob: row.status_prob ?? 0,
  }
  const event = FixToInteger(cfg.sort / EVENT_MASK_SORT)
  return {
    cfg,
    name: { skillid: cfg.id, cid: cfg.cid, isPassive },
    slot: cfg.cid % LEVEL_STEP,
    flag: tBitSet(row.flag),
    target_select_flag: tBitSet(row.target_select_flag),
    event: (BATTLE_EVENT.has(event) ? event : 0) as EventId,
    routine: SkillSort.get(cfg.sort),
    scan: SkillTargetScanner.get(cfg.target_select),
    check: SkillTargetChecker.get(cfg.target_select),
  }
}

function resistWords({ sort, tags }: StatusRow, constants: SkillConfigRow): readonly unknown[] | undefined {
  const { buff_resist_words_sort: bySort, buff_resist_words_tags: byTag } = constants
  const tag = bitArr(tags ?? '').find((one) => byTag?.[one])
  return bySort?.[sort] ?? (tag === undefined ? undefined : byTag?.[tag])
}

function planStatus(
  row: StatusRow,
  rows: readonly StatusEffectRow[] | undefined,
  constants: SkillConfigRow,
): StatusPlan {
  const levels: (readonly StatusEffectRow[] | undefined)[] = []
  const { id, name, sort, tags, flag, lifetime, max_num, buff_cd, buff_words } = row
  const cfg = { id, name, sort, tags, flag, lifetime, max_num, buff_cd, buff_words }
  return {
    cfg,
    flag: tBitSet(cfg.flag),
    tags: tBitSet(cfg.tags),
    category: FixToInteger(cfg.sort / 100),
    packs_to_layer: CheckStatusPackToLayer(cfg),
    refreshes: CheckStatusRefleshNew(cfg),
    resist_words: resistWords(cfg, constants),
    level(level) {
      Assert(2, rows, 'Status[%$],[%$] has no StatusEffect cfg, check it', cfg.id, cfg.name)
      levels[level] ??= winnersBySlot(rows ?? [], level).reverse()
      return levels[level]
    },
  }
}
