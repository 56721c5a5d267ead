/*
 * Keeps one status on one unit: its level, layers, rounds left and the effects made from its plan.
 * The constructor stores the values, and init then builds the effects and lets them act. A new
 * layer, a move, a detach or a clear is passed on to those effects. Queries by effect type look at
 * effect_mask first and walk the list only for a value of an effect. A removal needs on_detach
 * before clear, because clear empties the list that on_detach walks.
 */
import type { StatusRow } from '../battle/BattleCfg'
import { IsInRate, isAndBitSet } from '../battle/Commfunc'
import type { BattleUnit } from '../battle/units/BattleUnit'
import type { StatusPlan } from './BattleRules'
import type { AttachData } from './records'
import { DENOMINATOR } from './SkillUtils'
import { StatusEffect } from './StatusEffect'
import { STATUS_CATEGORY, STATUS_EFFECT_TYPE, STATUS_FLAG, STATUS_SORT } from './StatusEnum'

const NONE: readonly never[] = []

/** One status on one unit. Its effects do the work. */
export class Status {
  readonly cfg: StatusRow
  readonly giver: BattleUnit
  readonly level: number
  layer = 1
  /** damage of one tick and layer, summed up by the damage-over-time set-ups */
  dot_value = 0
  /** free number of the routines */
  data = 0
  /** one bit for each `STATUS_EFFECT_TYPE` that its effects have */
  effect_mask = 0
  /** ascending cid */
  private effects: readonly StatusEffect[] = NONE
  private rounds: number
  private dispel_resistance = 0
  private readonly skill_id: number

  constructor(
    public unique_id: number,
    private unit: BattleUnit,
    readonly plan: StatusPlan,
    attach: AttachData,
  ) {
    this.cfg = plan.cfg
    this.giver = attach.giver
    // A level of 0 counts as given, since ?? passes over only null and undefined; so does a
    // lifetime of 0 below.
    this.level = attach.level ?? attach.skill_effect.owner_skill.level
    this.rounds = attach.lifetime ?? plan.cfg.lifetime
    this.skill_id = attach.skill_effect.cfg.id
  }

  /** Every slot takes its row of the highest level up to the status's own. */
  init(attach: AttachData): void {
    const rows = this.plan.level(this.level)
    // The mask is complete before the first effect acts, so has_effect answers for the whole
    // status during the set-up.
    for (const row of rows) {
      this.effect_mask |= 1 << row.type
    }
    this.unit.status_effects_changed()
    // Rows are set up from last to first, but each effect goes to the front, so the list keeps the
    // order of the rows: [3], [2, 3], [1, 2, 3]. An effect joins the list only after its own init.
    for (let at = rows.length - 1; at >= 0; at--) {
      const row = rows[at]
      if (row) {
        const effect = new StatusEffect(this.unit, this, row)
        effect.init(attach)
        this.effects = this.effects.length === 0 ? [effect] : [effect, ...this.effects]
      }
    }
  }

  /** @public */
  get_effects(): readonly StatusEffect[] {
    return this.effects
  }

  get owner(): BattleUnit {
    return this.unit
  }

  set owner(unit: BattleUnit) {
    this.unit = unit
    // The effects hold the unit themselves and hand it on to the skills they taught.
    for (const effect of this.effects) {
      effect.owner = unit
    }
  }

  /** Rounds left, or triggers for a status that lives by them. */
  get lifetime(): number {
    return this.rounds
  }

  set lifetime(rounds: number) {
    // With 1 round left, taking 3 stores 0, not -2.
    this.rounds = Math.max(rounds, 0)
  }

  change_unique_id(id: number): void {
    this.unique_id = id
  }

  /** The skill whose effect gave this status. */
  get_giver_skill_id(): number {
    return this.skill_id
  }

  on_pile_up(): void {
    // An attribute bonus adds its power once per call here and takes back power x layer on detach,
    // so the count must rise with every call: power 50 at three layers takes back 150.
    this.layer++
    for (const effect of this.effects) {
      effect.on_pile_up()
    }
  }

  on_detach(): void {
    for (const effect of this.effects) {
      effect.on_detach()
    }
  }

  /**
   * Releases the learned skills but takes back no attribute change; on_detach does that. The mask
   * is zeroed before the unit is told, so the unit no longer finds these effect types here.
   */
  clear(): void {
    for (const effect of this.effects) {
      effect.clear()
    }
    this.effects = NONE
    this.effect_mask = 0
    this.unit.status_effects_changed()
  }

  restore_passive_skill_times(): void {
    for (const effect of this.effects) {
      effect.restore_passive_skill_times()
    }
  }

  decrease_learned_skill_cd(): void {
    for (const effect of this.effects) {
      effect.decrease_learned_skill_cd()
    }
  }

  set_dispel_resistance(permille: number): void {
    this.dispel_resistance = permille
  }

  /** @public */
  get_dispel_resistance(): number {
    return this.dispel_resistance
  }

  /** Draws only when there is any resistance. */
  resist_dispel(battleFieldId: number): boolean {
    return this.dispel_resistance !== 0 && IsInRate(this.dispel_resistance, DENOMINATOR, battleFieldId)
  }

  has_effect(type: number): boolean {
    // Type 8 tests the bit 256. Shifts wrap at 32, so a type must stay below 32 to have a bit of
    // its own.
    return (this.effect_mask & (1 << type)) !== 0
  }

  /** @public */
  is_forbidding_action(): boolean {
    return this.has_effect(STATUS_EFFECT_TYPE.FORBIDDING_ACTION) || this.is_sleeping()
  }

  is_sleeping(): boolean {
    return this.has_effect(STATUS_EFFECT_TYPE.SLEEPING)
  }

  /** @public */
  is_unselectable(): boolean {
    return this.has_effect(STATUS_EFFECT_TYPE.UNSELECTABLE)
  }

  is_sealed_passive(): boolean {
    return this.has_effect(STATUS_EFFECT_TYPE.SEAL_PASSIVE)
  }

  is_sealed_teammate_passive(): boolean {
    return this.has_effect(STATUS_EFFECT_TYPE.SEAL_TEAMMATE_PASSIVE)
  }

  is_sealed_active(): boolean {
    return this.has_effect(STATUS_EFFECT_TYPE.SEAL_ACTIVE)
  }

  is_shield(): boolean {
    return this.has_effect(STATUS_EFFECT_TYPE.SHIELD)
  }

  /** `OUT_OF_CONTROL_KIND`, or nothing. */
  is_out_of_control(): number | undefined {
    // The first such effect decides; without one, or without a type_supplement, the answer is
    // undefined.
    return this.first_effect(STATUS_EFFECT_TYPE.OUT_OF_CONTROL)?.cfg.type_supplement?.[0]
  }

  get_shield_value(): number {
    return this.first_effect(STATUS_EFFECT_TYPE.SHIELD)?.shield_value ?? 0
  }

  set_shield_value(value: number): void {
    // This is the same effect that get_shield_value reads; without a shield the value is dropped.
    const shield = this.first_effect(STATUS_EFFECT_TYPE.SHIELD)
    if (shield) {
      shield.shield_value = value
    }
  }

  get disallow_dispel(): boolean {
    return isAndBitSet(this.plan.flag, STATUS_FLAG.DISALLOW_DISPEL)
  }

  get keep_for_death(): boolean {
    return isAndBitSet(this.plan.flag, STATUS_FLAG.KEEP_FOR_DEATH)
  }

  /** @public */
  get is_client_ignore(): boolean {
    return isAndBitSet(this.plan.flag, STATUS_FLAG.CLIENT_IGNORE)
  }

  /** @public */
  get disallow_steal(): boolean {
    return isAndBitSet(this.plan.flag, STATUS_FLAG.DISALLOW_STEAL)
  }

  get disallow_spread(): boolean {
    return isAndBitSet(this.plan.flag, STATUS_FLAG.DISALLOW_SPREAD)
  }

  get life_for_times(): boolean {
    return isAndBitSet(this.plan.flag, STATUS_FLAG.LIFE_FOR_TIMES)
  }

  get pack_to_layer(): boolean {
    return isAndBitSet(this.plan.flag, STATUS_FLAG.PACK_TO_LAYER)
  }

  /** @public */
  get reflash_new(): boolean {
    return isAndBitSet(this.plan.flag, STATUS_FLAG.REFLESH_NEW)
  }

  get special_shield(): boolean {
    return isAndBitSet(this.plan.flag, STATUS_FLAG.SPECIAL_SHIELD)
  }

  is_buff(): boolean {
    return this.plan.category === STATUS_CATEGORY.BUFF
  }

  is_debuff(): boolean {
    return this.plan.category === STATUS_CATEGORY.DEBUFF
  }

  /** @public */
  is_other(): boolean {
    return this.plan.category === STATUS_CATEGORY.OTHER
  }

  /** @public */
  is_hot(): boolean {
    return this.cfg.sort === STATUS_SORT.HOT
  }

  is_control(): boolean {
    return this.cfg.sort === STATUS_SORT.CONTROL
  }

  is_dot(): boolean {
    return this.cfg.sort === STATUS_SORT.DOT
  }

  has_tag(tag: number): boolean {
    return isAndBitSet(this.plan.tags, tag)
  }

  /** The kind of damage over time, by the tags that the formulas know. */
  get_dot_tag(): number | undefined {
    // If several tags match, the order of DOT_TAG_TYPE decides.
    return this.unit.rules.combat.DOT_TAG_TYPE.find((tag) => this.has_tag(tag))
  }

  private first_effect(type: number): StatusEffect | undefined {
    // A clear bit spares the walk. While init runs, a bit can be set before its effect is in the
    // list, and the answer is still undefined.
    if (this.has_effect(type)) {
      for (const effect of this.effects) {
        if (effect.cfg.type === type) {
          return effect
        }
      }
    }
    return undefined
  }
}
