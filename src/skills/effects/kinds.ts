/*
 * Runs an effect's routine either when its skill is launched or when a battle event fires. A
 * passive effect hooks one callback to its plan's event on the battle field, its owner or the
 * units of its domain. Each firing goes through a chain of blocks, is reported with the resulting
 * code, and reaches the routine only on NONE. The event sources are worked out from the current
 * owner, so a change of owner has to unsubscribe first and subscribe again afterwards.
 */
import type { BattleField } from '../../battle/BattleField'
import { Assert, BattleLog } from '../../battle/battleLog'
import { BattleEvent as Ev, type EventId } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type { ActionData, SkillInitParam } from '../records'
import { STATUS_EFFECT_TYPE } from '../StatusEnum'
import { SKILL_EFFECT_FLAG } from './flags'
import { SkillEffect } from './SkillEffect'

/** Why a passive effect may not trigger; 0 when it may. */
export const BLOCK_CODE = {
  NONE: 0,
  DEAD: 1,
  SEALED: 2,
  COOLDOWN: 3,
  TIMES_RUN_OUT: 4,
  STATUS_SPENT: 5,
  NOT_LAUNCHING: 6,
  BLACK_ROOM: 7,
  SEALED_TEAMMATE: 8,
  SEALED_MYSELF: 9,
} as const

/** Runs when its skill is launched. */
export class ActiveSkillEffect extends SkillEffect {
  do_launch(launch: ActionData): void {
    const { id, name, sort } = this.cfg
    const { routine } = this.plan
    const text = 'cls: ActiveSkillEffect(do_launch) => skilleffect%$ %$ can not find sort = %$ func, check it quickly'
    if (Assert(2, routine, text, id, name, sort) && routine) {
      this.owner.battle_field.run_routine(this, routine, this.owner, launch)
    }
  }
}

/** Never runs: routines use its record, aim and operations. */
export class EmptySkillEffect extends SkillEffect {}

/** Waits for one battle event. */
export class PassiveSkillEffect extends SkillEffect {
  /**
   * The listener is in place before the routine's own `init` runs. `domain_targets` serves this
   * first subscription only; after a change of owner the domain is scanned anew.
   */
  init(param?: SkillInitParam): void {
    this.do_subscribe(param)
    this.plan.routine?.init?.(this)
  }

  /**
   * Unsubscribing comes first because `possible_sources` reads `owner`: after the switch it would
   * look for the listeners around the new unit.
   */
  override set_owner(unit: BattleUnit): void {
    this.do_unsubscribe()
    super.set_owner(unit)
    this.do_subscribe()
  }

  override clear(): void {
    this.plan.routine?.clear?.(this)
    this.do_unsubscribe()
  }

  get_order_key(): number {
    return this.owner.get_order_key()
  }

  do_subscribe(param?: SkillInitParam): void {
    // The field test wins over the domain test, so a domain effect with a field event listens once
    // on the field and not on each unit.
    const sources = this.listens_on_field
      ? [this.owner.battle_field]
      : this.is_domain
        ? (param?.domain_targets ?? this.scan_domain_targets())
        : [this.owner]
    for (const source of sources) {
      source?.events.addEventListener(this.plan.event, this.on_event_trigger, this, this.cfg.weight)
    }
  }

  do_unsubscribe(): void {
    // The units chosen at subscription aren't stored, and a new scan could give others by now, so
    // removal goes over all candidates of both sides.
    for (const source of this.possible_sources()) {
      source?.events.removeEventListener(this.plan.event, undefined, this, this.cfg.weight)
    }
  }

  on_event_trigger(event: EventId, a: unknown, b: unknown, c: unknown, d: unknown): void {
    const { reporter } = this.owner
    const code = this.block_code(event)
    reporter.on_passive_skill_trigger(this, code)
    if (code !== BLOCK_CODE.NONE) {
      return
    }
    const { routine } = this.plan
    if (!routine) {
      const { id, name, sort } = this.cfg
      BattleLog(2, 'skilleffect%$ %$ can not find sort = %$ func, check it quickly', id, name, sort)
    } else if (!this.owner.battle_field.run_routine(this, routine, a, b, c, d)) {
      reporter.on_passive_skill_trigger_failed(this)
    }
  }

  private get listens_on_field(): boolean {
    return this.plan.event < Ev.ACTION_START
  }

  /** A domain effect may have listened on anyone of both sides. */
  private possible_sources(): readonly (BattleField | BattleUnit | undefined)[] {
    const { owner } = this
    if (this.listens_on_field) {
      return [owner.battle_field]
    }
    return this.is_domain ? [owner, ...owner.team.stance, ...(owner.team.rival_team?.stance ?? [])] : [owner]
  }

  /**
   * The order of the checks decides which code is reported when several apply: a dead owner in the
   * black room yields BLACK_ROOM, not DEAD.
   */
  private block_code(event: EventId): number {
    const { owner, owner_skill: skill } = this
    if (owner.is_in_black_room()) {
      return BLOCK_CODE.BLACK_ROOM
    }
    if (!owner.is_alive() && !this.has_flag(SKILL_EFFECT_FLAG.TRIGGER_IN_DEAD)) {
      return BLOCK_CODE.DEAD
    }
    if (skill.is_passive_skill && owner.is_sealed_passive()) {
      return BLOCK_CODE.SEALED
    }
    // `is_cooldown` has to be true for the effect to fire; false is what blocks.
    if (!skill.is_cooldown) {
      return BLOCK_CODE.COOLDOWN
    }
    if (this.is_times_run_out) {
      return BLOCK_CODE.TIMES_RUN_OUT
    }
    const sealed = this.seal_code()
    if (sealed !== BLOCK_CODE.NONE) {
      return sealed
    }
    const fires = event === Ev.BATTLE_START || skill.is_passive_skill || owner.get_current_launch_skill() === skill
    return fires ? BLOCK_CODE.NONE : BLOCK_CODE.NOT_LAUNCHING
  }

  /** Blocks that depend on the status that taught the skill. */
  private seal_code(): number {
    const { owner, owner_skill: skill } = this
    const status = skill.get_owner_status()
    if (status?.life_for_times && status.lifetime <= 0) {
      return BLOCK_CODE.STATUS_SPENT
    }
    if (!owner.has_status_effect(STATUS_EFFECT_TYPE.SEAL_TEAMMATE_PASSIVE) && !owner.is_sealed_myself_passive()) {
      return BLOCK_CODE.NONE
    }
    // The owner is on its own team, so with both seals active a status it gave itself yields
    // SEALED_TEAMMATE.
    if (status && owner.is_sealed_teammate_passive() && status.giver.team === owner.team) {
      return BLOCK_CODE.SEALED_TEAMMATE
    }
    // A skill that no status taught counts as the owner's own here. One taught by a rival's status
    // passes both seals.
    return owner.is_sealed_myself_passive() && (!status || status.giver === owner)
      ? BLOCK_CODE.SEALED_MYSELF
      : BLOCK_CODE.NONE
  }
}
