import type { SkillEffect } from '../skills/effects/SkillEffect'
import type { ActionData } from '../skills/records'
import type { BattleField } from './BattleField'
import { insert } from './Commfunc'
import { BattleEvent as Ev } from './FightEvent'
import type { BattleUnit } from './units/BattleUnit'

export interface QueueEntry {
  unit: BattleUnit
  /** an extra action */
  data?: ActionData
}

const goesBefore = (unit: BattleUnit, other: BattleUnit): boolean =>
  unit.speed > other.speed || (unit.speed === other.speed && unit.pos < other.pos)

/** The order in which units act in a round, and the units that are held out of the fight. */
export class BattleQueue {
  /** front first */
  private units: BattleUnit[] = []
  /** extra actions: served before any unit's own turn */
  private privileged: QueueEntry[] = []
  /** held unit to its jailer */
  private readonly black_room = new Map<BattleUnit, BattleUnit>()

  constructor(private readonly field: BattleField) {}

  get queue(): readonly BattleUnit[] {
    return this.units
  }

  get_order_key(): number {
    return 9999990
  }

  start(): void {
    this.field.events.addEventListener(Ev.ROUND_END, this.round_end, this, 1001)
  }

  pop(): QueueEntry | undefined {
    const entry = this.privileged.shift()
    if (entry) {
      return entry
    }
    const unit = this.units.shift()
    return unit && { unit }
  }

  round_end(): void {
    this.units = []
    this.privileged = []
  }

  /** By speed; at equal speed the lower slot goes first. */
  push(unit: BattleUnit): void {
    const at = this.units.findIndex((other) => goesBefore(unit, other))
    insert(this.units, at < 0 ? this.units.length : at, unit)
  }

  /** @public */
  push_top(unit: BattleUnit): void {
    this.units.unshift(unit)
  }

  /** @public */
  push_back(unit: BattleUnit): void {
    this.units.push(unit)
  }

  remove(unit: BattleUnit): void {
    const at = this.units.indexOf(unit)
    if (at >= 0) {
      this.units.splice(at, 1)
    }
  }

  is_unit_in_queue(unit: BattleUnit): boolean {
    return this.units.includes(unit)
  }

  /** Served next. @public */
  push_top_privilege(unit: BattleUnit, data: ActionData): void {
    this.privileged.unshift({ unit, data })
  }

  /** Served after the extra actions that already wait. */
  push_back_privilege(unit: BattleUnit, data: ActionData): void {
    this.privileged.push({ unit, data })
  }

  /** Takes back the unit's extra action that would come next. */
  remove_privilege(unit: BattleUnit): void {
    const at = this.privileged.findIndex((entry) => entry.unit === unit)
    if (at >= 0) {
      this.privileged.splice(at, 1)
    }
  }

  move_to_black_room(jailer: BattleUnit, unit: BattleUnit, effect: SkillEffect): void {
    this.black_room.set(unit, jailer)
    this.field.reporter.on_move_to_black_room(jailer, unit, effect)
  }

  /** The unit's jailer, if it is held. */
  is_in_black_room(unit: BattleUnit): BattleUnit | undefined {
    return this.black_room.size === 0 ? undefined : this.black_room.get(unit)
  }

  /** Frees all units that the jailer holds. Those that haven't acted yet get a turn. */
  set_free_from_black_room(jailer: BattleUnit, effect: SkillEffect): BattleUnit[] {
    const held = [...this.black_room.keys()].filter((unit) => this.black_room.get(unit) === jailer)
    held.sort((a, b) => a.pos - b.pos)
    for (const unit of held) {
      this.field.reporter.on_set_free_from_black_room(jailer, unit, effect)
      if (!unit.has_already_action()) {
        this.push(unit)
      }
    }
    for (const unit of held) {
      this.black_room.delete(unit)
    }
    return held
  }
}
