/*
 * Keeps the statuses of a unit and everything derived from them. The list, the count per status id
 * and the cached mask of effects have to change together, which is why the public methods go
 * through a few small private helpers. Attaching checks cooldown and limit, then renews, piles up
 * or creates a status, and announces it once list and count are right. Removing takes two steps:
 * detach_status undoes the status and lowers the count, and drop_status takes it off the list.
 * Listeners may attach or remove statuses in between, so loops check that a status is still held.
 */
import type { SkillEffect } from '../../skills/effects/SkillEffect'
import type { AttachData, DispelData, RemovalInfo, SpreadData } from '../../skills/records'
import { Status } from '../../skills/Status'
import { STATUS_EFFECT_TYPE } from '../../skills/StatusEnum'
import { ScanAdjacent } from '../../skills/scan/pool'
import type { StatusRow } from '../BattleCfg'
import { Assert } from '../battleLog'
import { joinedAnew } from '../Commfunc'
import { BattleEvent as Ev } from '../FightEvent'
import type { BattleUnit } from './BattleUnit'
import { UnitAttributes } from './UnitAttributes'

/** The statuses that a unit carries. */
export class UnitStatuses extends UnitAttributes {
  /** Ascending unique id. Replaced on every change: a walk that is under way keeps the list that it took. */
  status: readonly Status[] = []
  /**
   * Only grows, so a new status sorts behind the ones already held; a renewed one keeps its old
   * id.
   */
  last_status_id = 0
  /**
   * Status id to the number held, where each layer counts as one.
   */
  readonly status_count = new Map<number, number>()
  /** status id to the round from which it may be attached again */
  status_cd: Map<number, number> | undefined = undefined
  /**
   * Status id to the amount added to the configured limit; attach_status reads it, copies do not.
   */
  status_extra_num: Map<number, number> | undefined = undefined
  /** bits of all status effects; -1 when it has to be worked out again */
  private effect_mask = 0

  status_effects_changed(): void {
    // Has to follow every replacement of the list, or has_status_effect would answer from the old
    // one.
    this.effect_mask = -1
  }

  has_status_effect(type: number): boolean {
    // The mask is joined from all statuses only when it is asked for. Type 3 tests the bit of
    // value 8. Types have to stay within 0 to 30: shifts wrap at 32, and bit 31 would make the
    // mask negative, which here means outdated.
    if (this.effect_mask < 0) {
      this.effect_mask = 0
      for (const status of this.status) {
        this.effect_mask |= status.effect_mask
      }
    }
    return (this.effect_mask & (1 << type)) !== 0
  }

  is_sealed_passive(): boolean {
    return this.has_status_effect(STATUS_EFFECT_TYPE.SEAL_PASSIVE)
  }

  is_sealed_teammate_passive(): boolean {
    return this.has_status_effect(STATUS_EFFECT_TYPE.SEAL_TEAMMATE_PASSIVE)
  }

  is_sealed_myself_passive(): boolean {
    return this.has_status_effect(STATUS_EFFECT_TYPE.SEAL_MYSELF_PASSIVE)
  }

  is_sealed_active(): boolean {
    return this.has_status_effect(STATUS_EFFECT_TYPE.SEAL_ACTIVE)
  }

  /** How often the unit has a status, layers counted. */
  has_status(id: number): number {
    return this.status_count.get(id) ?? 0
  }

  has_status_by_tag(tag: number): number {
    // Counts instances, unlike has_status: one status with three layers counts once.
    return this.count_statuses((status) => status.has_tag(tag))
  }

  /** @public */
  has_status_by_sort(sort: number): number {
    return this.count_statuses((status) => status.cfg.sort === sort)
  }

  /** @public */
  has_buff(): number {
    return this.count_statuses((status) => status.is_buff())
  }

  has_debuff(): number {
    return this.count_statuses((status) => status.is_debuff())
  }

  spawn_next_status_id(): number {
    this.last_status_id++
    return this.last_status_id
  }

  change_status_extra_num(id: number, delta: number): void {
    // The map is made at the first change, so most readers have to allow for its absence.
    this.status_extra_num ??= new Map()
    this.status_extra_num.set(id, (this.status_extra_num.get(id) ?? 0) + delta)
  }

  /** Attaches a status without any test of chance; nothing when the unit can't take another. */
  attach_status(this: BattleUnit, id: number, data: AttachData): Status | undefined {
    const plan = this.rules.status(id)
    if (!Assert(2, plan, 'cls: BattleUnit(attach_status) => can not attach status id = %$, has no cfg', id) || !plan) {
      return undefined
    }
    // A buff_cd of 2 set in round 3 stores round 5, so rounds 3 and 4 refuse the status and round
    // 5 takes it.
    if (plan.cfg.buff_cd && this.battle_field.current_round < (this.status_cd?.get(id) ?? 0)) {
      return undefined
    }
    // With a max_num of 3 and 1 extra, the fifth is refused. At the limit a status can only be
    // renewed, and only if its plan refreshes and the same skill gave one before.
    if (this.has_status(id) >= plan.cfg.max_num + (this.status_extra_num?.get(id) ?? 0)) {
      const renewed = plan.refreshes ? this.renew_status(id, data, data) : undefined
      if (renewed) {
        this.record_status_cd(plan.cfg)
        this.announce_status(renewed, data)
      }
      return renewed
    }
    // Layers gather per giver: the same status from another unit becomes an instance of its own.
    let status = plan.packs_to_layer
      ? this.status.find((one) => one.cfg.id === id && one.giver === data.giver)
      : undefined
    if (status) {
      status.on_pile_up()
    } else {
      status = new Status(this.spawn_next_status_id(), this, plan, data)
      // Initialised before it joins the list, and counted only after that.
      status.init(data)
      this.hold_status(status)
    }
    // A new layer and a new instance both count as one, which is what the limit above compares.
    this.count_status(id, 1)
    this.record_status_cd(plan.cfg)
    this.announce_status(status, data)
    return status
  }

  /** A copy keeps level and lifetime of its source and never piles up. */
  attach_status_from_copy(this: BattleUnit, source: Status, data: AttachData): Status | undefined {
    const { cfg, plan, level, lifetime } = source
    // The status is built with the level and lifetime of the source, while init and the events get
    // the data as it was passed.
    const copied = { ...data, level, lifetime }
    // Neither the extra number nor the cooldown plays a part for a copy, and none is recorded.
    if (this.has_status(cfg.id) >= cfg.max_num) {
      const renewed = plan.refreshes ? this.renew_status(cfg.id, copied, data) : undefined
      if (renewed) {
        this.announce_status(renewed, data)
      }
      return renewed
    }
    const status = new Status(this.spawn_next_status_id(), this, plan, copied)
    status.init(data)
    this.hold_status(status)
    // Counts one, however many layers the source has.
    this.count_status(cfg.id, 1)
    this.announce_status(status, data)
    return status
  }

  on_dispel_status(this: BattleUnit, status: Status, data: DispelData): { id: number; code: number } {
    const { dispeller, skill_effect } = data
    this.reporter.on_dispel_status(status, data)
    // Both events go out while the status is still held and working, first to the dispeller and
    // then to the holder.
    dispeller.events.dispatchEvent(Ev.DISPEL_STATUS, dispeller, this, status, data)
    this.events.dispatchEvent(Ev.BE_DISPEL_STATUS, this, dispeller, status, data)
    this.detach_status(status, false, skill_effect.removal_info(dispeller))
    this.drop_status(status)
    return { id: status.unique_id, code: status.cfg.id }
  }

  /** The status jumps over to the holder's neighbours. */
  on_spread_status(this: BattleUnit, status: Status, data: SpreadData): void {
    const { spreader: giver, skill_effect, is_active } = data
    // Each neighbour takes a copy under its own limit; the holder's status is not removed here.
    for (const neighbour of ScanAdjacent(this)) {
      neighbour.attach_status_from_copy(status, { giver, skill_effect, targets: [neighbour], is_active })
    }
  }

  /** Undoes a status; the caller takes it off the list. */
  detach_status(this: BattleUnit, status: Status, byTorch = false, source?: RemovalInfo): void {
    this.reporter.on_detach_status(this, status, byTorch, source)
    // All layers go at once: a packed status with three layers lowers the count by 3, any other by
    // 1. A second call for the same status would subtract again, so callers first make sure that
    // it is still held.
    this.count_status(status.cfg.id, -(status.pack_to_layer ? status.layer : 1))
    // Listeners already see the lower count, while the effects of the status are undone only after
    // them.
    this.events.dispatchEvent(Ev.DETACH_STATUS, this, status)
    status.on_detach()
    status.clear()
  }

  /** The status goes over to another unit as it is: nothing is undone. */
  be_steal_status(this: BattleUnit, status: Status, source?: RemovalInfo): void {
    // on_detach, clear and DETACH_STATUS are left out on purpose of the move, since the status
    // goes on working for its new owner.
    this.reporter.on_detach_status(this, status, false, source)
    this.count_status(status.cfg.id, -(status.pack_to_layer ? status.layer : 1))
    this.drop_status(status)
  }

  steal_status_from(this: BattleUnit, skill_effect: SkillEffect, from: BattleUnit, status: Status): void {
    from.be_steal_status(status, skill_effect.removal_info())
    // Ids are numbered per unit, so the old one could clash with one of this unit; it has to
    // change before the status joins the list.
    status.change_unique_id(this.spawn_next_status_id())
    this.hold_status(status)
    this.count_status(status.cfg.id, status.layer)
    // The report comes after this, so that it shows the new owner. Neither limit nor cooldown is
    // tested, and no attach event is sent.
    status.owner = this
    this.reporter.on_attach_status(status, {
      giver: skill_effect.owner,
      skill_effect,
      targets: [this],
      is_active: false,
    })
  }

  /** Removes that many instances of a status, oldest first; all without a count. */
  remove_status(this: BattleUnit, id: number, count = 0, source?: RemovalInfo): void {
    // The count means instances: 1 takes a whole status with all its layers.
    this.remove_statuses((status) => status.cfg.id === id, count, source)
  }

  remove_tag_status(this: BattleUnit, tag: number, count = 0, source?: RemovalInfo): void {
    this.remove_statuses((status) => status.has_tag(tag), count, source)
  }

  remove_sort_status(this: BattleUnit, sort: number, count = 0, source?: RemovalInfo): void {
    this.remove_statuses((status) => status.cfg.sort === sort, count, source)
  }

  remove_buff(this: BattleUnit, count = 0, source?: RemovalInfo): void {
    this.remove_statuses((status) => status.is_buff(), count, source)
  }

  remove_debuff(this: BattleUnit, count = 0, source?: RemovalInfo): void {
    this.remove_statuses((status) => status.is_debuff(), count, source)
  }

  remove_specify_status(this: BattleUnit, status: Status, source?: RemovalInfo): void {
    // Does nothing when the unit no longer holds this very instance.
    this.remove_statuses((one) => one === status, 1, source)
  }

  /** A hit wakes the unit. */
  remove_sleeping_status(this: BattleUnit, source?: RemovalInfo): void {
    // The cached mask spares the walk through the list when nobody sleeps; the count of 0 then
    // removes every match.
    if (this.has_status_effect(STATUS_EFFECT_TYPE.SLEEPING)) {
      this.remove_statuses((status) => status.is_sleeping(), 0, source)
    }
  }

  /** Statuses taken meanwhile by a nested event are skipped. */
  protected remove_statuses(
    this: BattleUnit,
    fits: (status: Status) => boolean,
    count: number,
    source?: RemovalInfo,
  ): void {
    let removed = 0
    // The filter gives a fixed list of candidates, so statuses attached during the loop are not
    // touched.
    for (const status of this.status.filter(fits)) {
      if (!this.status.includes(status)) {
        continue
      }
      this.detach_status(status, false, source)
      this.drop_status(status)
      removed++
      // The first comparison comes with removed at 1, so a count of 0 never matches and all
      // candidates go.
      if (removed === count) {
        return
      }
    }
  }

  /** The end of one may prolong or end another, so each is looked at when its turn comes. */
  protected remove_outlived_statuses(this: BattleUnit): void {
    // The loop keeps the array that it began with, so a status attached meanwhile waits for the
    // next call.
    for (const status of this.status) {
      if (status.lifetime <= 0 && this.status.includes(status)) {
        this.detach_status(status)
        this.drop_status(status)
      }
    }
  }

  protected drop_status(status: Status): void {
    // Builds a new array instead of cutting the old one, which a caller may still be walking. The
    // count is left to detach_status.
    this.status = this.status.filter((one) => one !== status)
    this.status_effects_changed()
  }

  protected drop_statuses(gone: (status: Status) => boolean): void {
    this.status = this.status.filter((status) => !gone(status))
    this.status_effects_changed()
  }

  private hold_status(status: Status): void {
    this.status = joinedAnew(this.status, status)
    this.status_effects_changed()
  }

  private count_status(id: number, delta: number): void {
    // An id whose count falls to 0 stays in the map, which reads the same as a missing one.
    this.status_count.set(id, this.has_status(id) + delta)
  }

  private count_statuses(fits: (status: Status) => boolean): number {
    let count = 0
    for (const status of this.status) {
      count += fits(status) ? 1 : 0
    }
    return count
  }

  private record_status_cd(this: BattleUnit, { id, buff_cd }: StatusRow): void {
    // A missing buff_cd and one of 0 both leave no entry.
    if (buff_cd) {
      this.status_cd ??= new Map()
      this.status_cd.set(id, this.battle_field.current_round + buff_cd)
    }
  }

  /** A fresh instance takes the place and unique id of the one that the same skill gave. */
  private renew_status(this: BattleUnit, id: number, made: AttachData, data: AttachData): Status | undefined {
    const skill = data.skill_effect.cfg.id
    // The giving skill decides, not the giving unit: two units with the same skill renew each
    // other's status.
    const old = this.status.find((one) => one.cfg.id === id && one.get_giver_skill_id() === skill)
    if (!old) {
      return undefined
    }
    // The old effects are undone before the new ones start, so they don't overlap. No
    // DETACH_STATUS is sent and the count stays, as one instance replaces another.
    old.on_detach()
    old.clear()
    const fresh = new Status(old.unique_id, this, old.plan, made)
    fresh.init(data)
    // Putting the new one in the same place with the same id keeps the list in ascending order.
    this.status = this.status.map((one) => (one === old ? fresh : one))
    this.status_effects_changed()
    return fresh
  }

  private announce_status(this: BattleUnit, status: Status, data: AttachData): void {
    this.reporter.on_attach_status(status, data)
    // The giver's listeners come before the holder's, and a renewal is announced like a first
    // attachment.
    data.giver.events.dispatchEvent(Ev.GIVE_STATUS, data.giver, this, status, data)
    this.events.dispatchEvent(Ev.ATTACH_STATUS, this, status, data)
  }
}
