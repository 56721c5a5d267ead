/*
 * Decides which statuses an effect puts on, takes from or spreads from units, and answers
 * questions about the statuses they have. Attaching runs from the chance through a batch of status
 * codes to the target's listeners, which may refuse some, and then to the unit itself. The other
 * operations read a status list whose first entry says how the rest is meant, and `testOf` turns
 * it into a test. Random draws belong to the battle, so their number and order are part of the
 * behaviour: moving a `roll` or `shuffle` changes later outcomes.
 */
import { AttributeAdjust } from '../../battle/attributes'
import { Assert, BattleLog } from '../../battle/battleLog'
import { joined } from '../../battle/Commfunc'
import { BattleEvent as Ev } from '../../battle/FightEvent'
import type { BattleUnit } from '../../battle/units/BattleUnit'
import type {
  AttachBatch,
  AttachData,
  AttachResult,
  DispelData,
  DispelResult,
  HitData,
  Immunity,
  SpreadData,
} from '../records'
import { DENOMINATOR } from '../SkillUtils'
import type { Status } from '../Status'
import { HANDLE_STATUS_TYPE as HOW } from '../StatusEnum'
import { isReverse, type StatusList, testOf } from '../statusLists'
import { EffectCore } from './EffectCore'
import { SKILL_EFFECT_FLAG } from './flags'
import type { SkillEffect } from './SkillEffect'

/** How an effect gives, takes, spreads and tests statuses. */
export class StatusOperations extends EffectCore {
  /** Tries the effect's statuses on every target of the data. */
  attach_status(this: SkillEffect, data: AttachData, times = 1): AttachResult[] {
    this.SpecialAdjustAttribute(data.giver)
    let attempts = times
    // With this flag the repetitions become a factor that travels in the data: `times` of 3 gives
    // one attempt with `times_for_factor` 3 instead of three attempts.
    if (this.has_flag(SKILL_EFFECT_FLAG.ATTACH_STATUS_TIMES_FOR_FACTOR)) {
      data.times_for_factor = times
      attempts = 1
    }
    let results: AttachResult[] | undefined
    for (const unit of data.targets) {
      const { status_id, status_rate } = this.cfg
      const result = this.attach_status_to(unit, data, attempts, this.chance_for(unit, data), status_id, status_rate)
      results = result ? joined(results, result) : results
    }
    // A target with nothing to try adds no result, but the report goes out even with an empty
    // list.
    results ??= []
    this.owner.reporter.on_attach_status_result(results)
    return results
  }

  /** Nothing when there was nothing to try. */
  attach_status_to(
    this: SkillEffect,
    target: BattleUnit,
    data: AttachData,
    times: number,
    chance: number,
    ids: readonly number[],
    rates: readonly number[],
  ): AttachResult | undefined {
    const spared = this.has_flag(SKILL_EFFECT_FLAG.REVIVE_IGNORE_ATTACH_STATUS) && target.revive_count > 0
    // These cases end before any draw. A 0 as the first id means no statuses, whatever follows it.
    if (!chance || !ids[0] || spared) {
      return undefined
    }
    const inWeight = this.has_flag(SKILL_EFFECT_FLAG.ATTACH_STATUS_IN_WEIGHT)
    const result: AttachResult = { giver: data.giver, acceptor: target, skill_effect: this, statuses: [] }
    // only whole attempts count: a routine may ask for two and a half
    for (let time = 1; time <= times; time++) {
      const batch = inWeight
        ? this.hit_one_by_weight(target, data, chance, ids, rates)
        : this.hit_each(target, data, chance, ids, rates)
      // The batch is attached before the next attempt, so that attempt already meets the statuses
      // of this one. A failed attempt leaves `statuses` as it was, and the result is still
      // answered.
      if (batch) {
        this.attach_batch(target, data, batch, result)
      }
    }
    return result
  }

  dispel_status(this: SkillEffect, data: DispelData): DispelResult[] {
    const { power, status_id } = this.cfg
    const results = data.targets.map((target) =>
      this.dispel_status_for(target, data, power, this.chance_for(target, data), status_id),
    )
    this.owner.reporter.on_dispel_status_result(results)
    return results
  }

  /** Takes up to `count` statuses of the list, at least one; a status that resists doesn't use up the count. */
  dispel_status_for(
    this: SkillEffect,
    target: BattleUnit,
    data: DispelData,
    count: number,
    chance: number,
    list: StatusList,
  ): DispelResult {
    const result: DispelResult = { dispeller: data.dispeller, acceptor: target, skill_effect: this, statuses: [] }
    const { id } = this.cfg
    Assert(1, list.length > 0, 'skill_effect[%$] status_id is empty, check it', id)
    // The roll comes before the list is looked at, so it takes its draw even if the list turns out
    // to be unusable.
    if (!this.roll(chance)) {
      return result
    }
    const test = testOf(list)
    if (!test) {
      BattleLog(2, 'cls: SkillEffect(dispel_status_for) => skill_effect[%$] dispel type error, check it', id)
      return result
    }
    // `filter` gives a new array, so shuffling it leaves the unit's own order alone, and statuses
    // removed meanwhile don't disturb the loop.
    const candidates = target.status.filter((status) => !status.disallow_dispel && test(status.plan))
    for (const status of this.shuffle(candidates)) {
      // one that an event of an earlier dispel has taken already is dispelled all the same: so does the server
      if (status.resist_dispel(target.battleFieldId)) {
        continue
      }
      result.statuses.push(target.on_dispel_status(status, data))
      // Compared after the dispel, so a `count` of 0 still takes one. With a `count` of 2 and a
      // second candidate that resists, the first and the third go.
      if (result.statuses.length >= count) {
        break
      }
    }
    return result
  }

  spread_status(this: SkillEffect, data: SpreadData): void {
    const { power, status_id } = this.cfg
    for (const target of data.targets) {
      this.spread_status_for(target, data, power, this.chance_for(target, data), status_id)
    }
  }

  spread_status_for(
    this: SkillEffect,
    target: BattleUnit,
    data: SpreadData,
    count: number,
    chance: number,
    list: StatusList,
  ): void {
    const { id } = this.cfg
    Assert(1, list.length > 0, 'skill_effect%$ status_id is empty, check it', id)
    if (!this.roll(chance)) {
      return
    }
    const test = testOf(list)
    if (!test) {
      BattleLog(2, 'skill_effect[%$] spread type error, check it', id)
      return
    }
    const candidates = this.shuffle(target.status.filter((status) => !status.disallow_spread && test(status.plan)))
    // a random spread may be told to hand over none, any other hands over at least one
    const limit = list[0] === HOW.RANDOM ? count : Math.max(count, 1)
    // A negative limit must become 0 here: `slice(0, -1)` would hand over everything but the last
    // status.
    for (const status of candidates.slice(0, Math.max(limit, 0))) {
      target.on_spread_status(status, data)
    }
  }

  /** Removes everything that the list names, without any chance. */
  remove_status_for(this: SkillEffect, target: BattleUnit, list: StatusList): void {
    const { id } = this.cfg
    const [how, ...wanted] = list
    // The removal names the skill and the effect by id, but without the effect's name.
    const source = { ...this.removal_info(), name: undefined }
    Assert(2, list.length > 0, 'skill_effect[%$] remove_status_for status_id is empty, check it', id)
    switch (how) {
      case HOW.LIMITED_TAGS:
        for (const tag of wanted) {
          target.remove_tag_status(tag, 0, source)
        }
        break
      case HOW.LIMITED_ID:
        for (const statusId of wanted) {
          target.remove_status(statusId, 0, source)
        }
        break
      case HOW.LIMITED_SORT:
        for (const sort of wanted) {
          target.remove_sort_status(sort, 0, source)
        }
        break
      case HOW.BUFF:
        target.remove_buff(0, source)
        break
      case HOW.DEBUFF:
        target.remove_debuff(0, source)
        break
      // These types are known, but can't be used for a removal: they are logged and the unit keeps
      // its statuses.
      case HOW.RANDOM:
      case HOW.REVERSE_TAGS:
      case HOW.REVERSE_ID:
      case HOW.REVERSE_SORT:
        BattleLog(2, 'skill_effect[%$] remove_status_for type = %$, check it', id, how)
        break
      default:
        BattleLog(2, 'skill_effect[%$] remove_status_for type error, check it', id)
    }
  }

  /** Whether a status that is about to come is one of the list and the chance holds. */
  check_immunity_status(this: SkillEffect, statusId: number, chance: number, list: StatusList): boolean {
    const { id } = this.cfg
    Assert(2, list.length > 0, 'skill_effect[%$] check_immunity_status status_id is empty, check it', id)
    const status = this.owner.rules.status(statusId)
    // Rolled before the status or the list is judged, so the draw is spent even when the status
    // doesn't match.
    if (!this.roll(chance)) {
      return false
    }
    const test = this.condition_test(list, 'check_immunity_status')
    return status !== undefined && (test?.(status) ?? false)
  }

  /** Whether the unit has a status of the list; for the REVERSE types, whether it has none of those listed. */
  check_with_status_condition(this: SkillEffect, unit: BattleUnit, list: StatusList): boolean {
    const test = this.condition_test(list, 'check_with_status_condition')
    if (!test) {
      return false
    }
    if (list[0] === HOW.LIMITED_ID || list[0] === HOW.REVERSE_ID) {
      // Position 0 holds the list type and not an id, so it is skipped. For REVERSE_ID with 7 and
      // 8 on a unit that has 8, `hasAny` is true and the answer false.
      const hasAny = list.some((id, at) => at > 0 && unit.has_status(id) > 0)
      return hasAny === (list[0] === HOW.LIMITED_ID)
    }
    // A unit without statuses passes a reverse list and fails any other, as `every` holds for an
    // empty list and `some` doesn't.
    return isReverse(list)
      ? unit.status.every((status) => test(status.plan))
      : unit.status.some((status) => test(status.plan))
  }

  /** The unit's statuses that the list chooses, in the unit's order. */
  collect_with_status_condition(this: SkillEffect, unit: BattleUnit, list: StatusList): Status[] {
    const { id } = this.cfg
    if (list[0] === HOW.RANDOM) {
      BattleLog(2, 'skill_effect[%$]collect_with_status_condition type = 0, check it', id)
      return []
    }
    const test = testOf(list)
    if (!test) {
      BattleLog(2, 'skill_effect[%$]collect_with_status_condition type error, check it', id)
      return []
    }
    // No chance is involved, and the answer is a new array that callers may change without
    // touching the unit's list.
    return unit.status.filter((status) => test(status.plan))
  }

  private condition_test(list: StatusList, operation: string): ReturnType<typeof testOf> {
    const { id } = this.cfg
    // A random list names no statuses to test against, so it is logged and the callers answer
    // false.
    if (list[0] === HOW.RANDOM) {
      BattleLog(2, `skill_effect[%$] ${operation} type = 0, check it`, id)
      return undefined
    }
    const test = testOf(list)
    Assert(2, test, `skill_effect[%$] ${operation} type error, check it`, id)
    return test
  }

  /**
   * A routine's own `chance` replaces `status_prob` and is asked for each target, so the targets
   * of one operation can have different chances.
   */
  private chance_for(this: SkillEffect, target: BattleUnit, data: AttachData | DispelData | SpreadData): number {
    const chance = this.plan.routine?.chance
    return chance ? chance(this, target, data) : this.cfg.status_prob
  }

  /** One status, drawn by weight, gets its chance. */
  private hit_one_by_weight(
    this: SkillEffect,
    target: BattleUnit,
    data: AttachData,
    chance: number,
    ids: readonly number[],
    rates: readonly number[],
  ): AttachBatch | undefined {
    const { giver } = data
    let index = -1
    // With this flag the weights are passed over at first: a random listed status that the target
    // lacks is taken. If it has them all, the weighted draw decides after all. The ids are copied
    // because `shuffle` reorders in place and the list belongs to the effect's record.
    let code = this.has_flag(SKILL_EFFECT_FLAG.ATTACH_STATUS_IN_CHEAT_WEIGHT)
      ? this.shuffle([...ids]).find((id) => target.has_status(id) === 0)
      : undefined
    if (!code) {
      index = this.draw_weighted(rates)
      code = ids[index]
    }
    const hit: HitData = { code: code ?? 0, attribute_adjust: new AttributeAdjust() }
    giver.events.dispatchEvent(Ev.BEFORE_HIT_STATUS, giver, target, hit)
    // The effect's chance goes straight into the hit test; there is no separate roll as in
    // `hit_each`, and the rates serve as weights.
    if (!this.owner.rules.combat.is_status_hit(chance, giver, target, hit)) {
      this.note_resisted(target, data, code ?? 0, chance)
      return undefined
    }
    const text = 'skill_effect[%$] has no status for the weight at index %$, check it'
    // Reads the code from `hit` again, because listeners of BEFORE_HIT_STATUS receive that object
    // and may have put another status in it.
    return Assert(2, hit.code, text, this.cfg.id, index) ? { giver, status: [hit.code] } : undefined
  }

  /** After one chance for all, every listed status has its own. */
  private hit_each(
    this: SkillEffect,
    target: BattleUnit,
    data: AttachData,
    chance: number,
    ids: readonly number[],
    rates: readonly number[],
  ): AttachBatch | undefined {
    // The chance for all and the rate of a status multiply: a chance of 500 and a rate of 200 per
    // mille give about 10 percent, before listeners and the hit test change anything.
    if (!this.roll(chance)) {
      return undefined
    }
    const { giver } = data
    const batch: AttachBatch = { giver, status: [] }
    for (let index = 0; index < ids.length; index++) {
      const id = ids[index] as number
      const hit: HitData = { code: id, attribute_adjust: new AttributeAdjust() }
      giver.events.dispatchEvent(Ev.BEFORE_HIT_STATUS, giver, target, hit)
      // A status without a rate of its own is tested with 0.
      if (this.owner.rules.combat.is_status_hit(rates[index] ?? 0, giver, target, hit)) {
        batch.status = joined(batch.status, hit.code)
      } else {
        this.note_resisted(target, data, id, chance)
      }
    }
    // The batch may be empty when every status missed; unlike a failed first roll, it still
    // reaches the target's listeners.
    return batch
  }

  /** A miss is shown as resisted only when resistance has lowered the chance well below that of the effect. */
  private note_resisted(this: SkillEffect, target: BattleUnit, data: AttachData, code: number, chance: number): void {
    const { status_prob } = this.cfg
    const resist = this.owner.rules.constants.buff_resist_rate ?? 1
    // With a `status_prob` of 1000 and a `buff_resist_rate` of 800 the bound is 800: a miss at 750
    // is reported, one at 800 isn't.
    if (chance < (status_prob * resist) / DENOMINATOR) {
      this.owner.reporter.on_status_be_resisted(data.giver, target, code, chance, status_prob)
    }
  }

  /** Listeners of the target may refuse statuses of the batch; the rest is attached. */
  private attach_batch(
    this: SkillEffect,
    target: BattleUnit,
    data: AttachData,
    batch: AttachBatch,
    result: AttachResult,
  ): void {
    const { giver } = data
    for (const code of batch.status) {
      target.events.dispatchEvent(Ev.BEFORE_ATTACH_STATUS_SINGLE, target, code, giver)
    }
    const immune: Immunity[] = []
    // To refuse a status a listener has to take it out of `batch.status`, which the last loop
    // reads anew. Entries in `immune` only lead to the report and the IMMUNIZE_STATUS event.
    target.events.dispatchEvent(Ev.BEFORE_ATTACH_STATUS, target, batch, immune)
    for (const immunity of immune) {
      this.owner.reporter.on_status_be_immunized(giver, target, immunity)
      target.events.dispatchEvent(Ev.IMMUNIZE_STATUS, target, immunity, giver)
    }
    for (const code of batch.status) {
      const status = target.attach_status(code, data)
      // The unit may answer no status for a code; the result lists just those that it did answer.
      if (status) {
        result.statuses = joined(result.statuses, status)
      }
    }
  }
}
