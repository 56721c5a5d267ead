import type { Attributes } from '../battle/attributes'
import type { StatusEffectRow } from '../battle/BattleCfg'
import { BattleLog } from '../battle/battleLog'
import { joinedAnew, round } from '../battle/Commfunc'
import type { BattleUnit } from '../battle/units/BattleUnit'
import type { AttachData } from './records'
import { Skill } from './Skill'
import { DENOMINATOR, IsActiveSkill, IsPassiveSkill } from './SkillUtils'
import type { Status } from './Status'
import { STATUS_EFFECT_TYPE as TYPE } from './StatusEnum'

/** The changes of an effect when its status comes, gets a layer, and goes. Types that only answer queries have no entry. */
interface Action {
  attach(effect: StatusEffect, data: AttachData): void
  pileUp?(effect: StatusEffect): void
  detach?(effect: StatusEffect): void
}

/** The values from which a shield was worked out, for the battle log. */
export interface ShieldTrace {
  giver: BattleUnit
  owner: BattleUnit
  giver_attribute: Attributes
  owner_attribute: Attributes
  base: number
  shield_value: number
  factor: number
  times_for_factor: number
}

const NONE: readonly never[] = []

/** One effect of a status: it changes its unit, and undoes the change. */
export class StatusEffect {
  readonly giver: BattleUnit
  learned_skills: readonly Skill[] = NONE
  /** the damage that a shield can still absorb */
  shield_value = 0
  /** the amount that was applied, where it depends on the units */
  adjust_value = 0
  /** the touched attribute before the change, for the battle log */
  before_attr: number | undefined = undefined
  private unit: BattleUnit

  constructor(
    owner: BattleUnit,
    private readonly owner_status: Status,
    readonly cfg: StatusEffectRow,
  ) {
    this.unit = owner
    this.giver = owner_status.giver
  }

  get owner(): BattleUnit {
    return this.unit
  }

  /** Nothing is undone or applied again when the status moves: only the learned skills change hands. */
  set owner(unit: BattleUnit) {
    this.unit = unit
    for (const skill of this.learned_skills) {
      skill.owner = unit
    }
  }

  get_owner_status(): Status {
    return this.owner_status
  }

  /** @public */
  get_before_attr(): number | undefined {
    return this.before_attr
  }

  init(data: AttachData): void {
    ACTIONS[this.cfg.type]?.attach(this, data)
  }

  on_pile_up(): void {
    ACTIONS[this.cfg.type]?.pileUp?.(this)
  }

  on_detach(): void {
    ACTIONS[this.cfg.type]?.detach?.(this)
  }

  clear(): void {
    for (const skill of this.learned_skills) {
      skill.clear()
    }
    this.learned_skills = NONE
  }

  restore_passive_skill_times(): void {
    for (const skill of this.learned_skills) {
      skill.restore_times()
    }
  }

  decrease_learned_skill_cd(): void {
    for (const skill of this.learned_skills) {
      skill.cd--
    }
  }
}

const powerOf = (effect: StatusEffect): number => effect.cfg.power ?? 0
const supplementOf = (effect: StatusEffect): number => effect.cfg.power_supplement ?? 0
const listOf = (effect: StatusEffect): readonly number[] => effect.cfg.type_supplement ?? []

function adjust({ owner }: StatusEffect, attribute: number, amount: number): void {
  owner.adjust_attribute(attribute, amount)
  owner.recalc_attribute()
}

/** Bonuses 2001 to 2004 and their offsets 2101 to 2104 are logged as the attribute that they change. */
function noteBefore(effect: StatusEffect, attribute: number): void {
  const isBonus = attribute > 2000 && attribute <= 2004
  const isOffset = attribute > 2100 && attribute <= 2104
  effect.before_attr = effect.owner.attr(isBonus ? attribute - 1000 : isOffset ? attribute - 1100 : attribute)
}

function learnSkills(effect: StatusEffect, data: AttachData): void {
  const { owner, giver } = effect
  for (const id of listOf(effect)) {
    const plan = owner.rules.skill(id)
    if (!plan) {
      BattleLog(0, 'can not learn skill: %$, can not find cfg', id)
      continue
    }
    const skill = new Skill(owner, plan, giver, effect)
    skill.level = effect.get_owner_status().level
    owner.reporter.on_learn_skill(owner, skill)
    skill.init(data.learn_skill_param)
    effect.learned_skills = joinedAnew(effect.learned_skills, skill)
  }
}

function forgetSkills(effect: StatusEffect): void {
  const { owner, learned_skills } = effect
  for (const skill of learned_skills) {
    owner.reporter.on_forget_skill(owner, skill)
    skill.clear()
  }
  effect.learned_skills = NONE
}

function raiseShield(effect: StatusEffect, data: AttachData): void {
  const { owner } = effect
  const { giver, times_for_factor = 1 } = data
  const { combat } = owner.rules
  const base =
    data.shield_value || round((giver.attr(supplementOf(effect)) * powerOf(effect) * times_for_factor) / DENOMINATOR)
  const giver_attribute = combat.adjust_attribute(giver, data.attribute_adjust)
  const owner_attribute = combat.adjust_attribute(owner, undefined)
  const factor = combat.calc_hudun_adjust(giver_attribute, owner_attribute)
  const shield_value = round(base * factor)
  effect.shield_value = shield_value
  if (owner.reporter._ClieLog) {
    const attributes = { giver_attribute, owner_attribute }
    owner.reporter.report_hudun({ giver, owner, ...attributes, base, shield_value, factor, times_for_factor })
  }
}

/** The owner takes a share of an attribute of the status's giver. */
function adjustByGiver(effect: StatusEffect, data: AttachData): void {
  const [attribute = 0, cap = 0] = listOf(effect)
  const share = round((data.giver.attr(supplementOf(effect)) * powerOf(effect)) / DENOMINATOR)
  effect.adjust_value = cap ? Math.min(share, cap) : share
  noteBefore(effect, attribute)
  adjust(effect, attribute, effect.adjust_value)
}

function changeExtraNumber(effect: StatusEffect, delta: number): void {
  const { owner } = effect
  owner.change_status_extra_num(supplementOf(effect), delta)
  owner.reporter.on_change_status_extra_num(owner, supplementOf(effect), delta)
}

/** Pairs of old and new skill. The switch outlasts the status. */
function switchSkills(effect: StatusEffect): void {
  const { owner } = effect
  const list = listOf(effect)
  for (let at = 0; at + 1 < list.length; at += 2) {
    const from = list[at] as number
    const to = list[at + 1] as number
    const cfg = owner.rules.skill(from)?.cfg
    const active = cfg && IsActiveSkill(cfg) ? owner.get_active_skill(from) : undefined
    const passive = cfg && IsPassiveSkill(cfg) ? owner.get_passive_skill(from) : undefined
    if (active) {
      owner.instead_active_skill(from, to, active.level)
    } else if (passive) {
      owner.instead_passive_skill(from, to, passive.level)
    } else {
      owner.instead_normal_attack(from, to, owner.get_normal_attack()?.level ?? 1)
    }
  }
}

/** One attribute takes the value of another. */
function copyAttribute(effect: StatusEffect): void {
  const { owner } = effect
  effect.adjust_value = owner.attr(supplementOf(effect)) - owner.attr(powerOf(effect))
  noteBefore(effect, powerOf(effect))
  adjust(effect, powerOf(effect), effect.adjust_value)
}

/** Two attributes change places; a second time changes them back. */
function switchAttributes(effect: StatusEffect): void {
  const { owner } = effect
  const difference = owner.attr(powerOf(effect)) - owner.attr(supplementOf(effect))
  owner.adjust_attribute(supplementOf(effect), difference)
  owner.adjust_attribute(powerOf(effect), -difference)
  owner.recalc_attribute()
}

const ACTIONS: { readonly [type: number]: Action } = {
  [TYPE.LEARN_SKILL]: { attach: learnSkills, detach: forgetSkills },
  [TYPE.ADJUST_ATTRIBUTE]: {
    attach(effect, { times_for_factor = 1 }) {
      noteBefore(effect, supplementOf(effect))
      adjust(effect, supplementOf(effect), powerOf(effect) * times_for_factor)
    },
    pileUp: (effect) => adjust(effect, supplementOf(effect), powerOf(effect)),
    // takes back one share a layer, without the factor: the server does the same
    detach: (effect) => adjust(effect, supplementOf(effect), -powerOf(effect) * effect.get_owner_status().layer),
  },
  [TYPE.SHIELD]: { attach: raiseShield },
  [TYPE.ADJUST_ATTRIBUTE_BY_GIVER]: {
    attach: adjustByGiver,
    detach: (effect) => adjust(effect, listOf(effect)[0] ?? 0, -effect.adjust_value),
  },
  [TYPE.STATUS_EXTRA_NUM]: {
    attach: (effect) => changeExtraNumber(effect, powerOf(effect)),
    detach: (effect) => changeExtraNumber(effect, -powerOf(effect)),
  },
  [TYPE.SWITCH_SKILL]: { attach: switchSkills },
  [TYPE.COPY_ATTRIBUTE]: {
    attach: copyAttribute,
    detach: (effect) => adjust(effect, powerOf(effect), -effect.adjust_value),
  },
  [TYPE.SWITCH_ATTRIBUTE]: { attach: switchAttributes, detach: switchAttributes },
}
