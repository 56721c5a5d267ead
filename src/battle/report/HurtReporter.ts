/*
 * Files combat events as entries of the current wave info and totals damage and healing by slot. A
 * hit or heal is filed with its HP record still open, and the next on_hp_change of the same slot
 * fills it in, so the data callbacks must run before the HP change. WaveRecorder holds the open
 * hurts and picks the list from the progress of the action, while the code here picks the skill
 * effect, the slots and the hurt. The totals come from separate result callbacks, so they count
 * even when no entry could be filed.
 */
import type { SkillEffect } from '../../skills/effects/SkillEffect'
import type { ChangeData, DamageResult, HealOutcome, HealResult, ReviveRecord, SpareHpData } from '../../skills/records'
import type { Status } from '../../skills/Status'
import type { BattleField } from '../BattleField'
import { IHurtSign, StatusType } from '../BattleUtils'
import { battleConsole } from '../battleLog'
import { joined } from '../Commfunc'
import type { BattleUnit } from '../units/BattleUnit'
import type { HurtEntry, SkillEntry, WaveInfo } from './BattleRecord'
import { hurtOf } from './hurtEntries'
import { ReportLog } from './ReportLog'
import { SlotSums } from './statistics'
import { PHASE, type Place, WaveRecorder } from './WaveRecorder'

const UNPREPARED = '未组装到数据'

/** Files every change of a unit's HP or presence under the skill entry that shows it, and sums damage and healing. */
export class HurtReporter extends ReportLog {
  readonly waves = new WaveRecorder()
  protected field: BattleField | undefined = undefined
  protected readonly sums = { damage: new SlotSums(), heal: new SlotSums(), injure: new SlotSums() }

  override on_passive_skill_trigger_success(effect: SkillEffect): void {
    super.on_passive_skill_trigger_success(effect)
    // A trigger is never placed among the hits, even while some still wait for their HP change,
    // and it opens a wave info if there is none.
    const { list } = this.waves.plain_place(this.open_wave())
    const { pos } = effect.owner
    const entry = this.waves.new_entry(pos, pos, effect.plan.name)
    entry.isPassive = true
    list.push(entry)
  }

  on_attack_data(result: DamageResult): void {
    this.add_direct(result.skill_effect, result.attacker, result.defender, hurtOf.hit(result))
  }

  on_heal_data(result: HealResult): void {
    this.add_direct(result.skill_effect, result.healer, result.patient, hurtOf.heal(result))
  }

  on_indirect_attack_data(result: DamageResult): void {
    this.add_indirect(result.skill_effect, result.attacker, result.defender, hurtOf.indirectHit(result))
  }

  on_indirect_heal_data(result: HealResult): void {
    this.add_indirect(result.skill_effect, result.healer, result.patient, hurtOf.indirectHeal(result))
  }

  on_attack_result(results: readonly DamageResult[]): void {
    this.add_damage(results)
    const wave = this.waves.wave
    // hits_place marks the wave info as needed and may create an empty list, so it is asked only
    // when some result has a cover.
    if (wave && results.some((result) => result.intervene_data)) {
      const place = this.waves.hits_place(wave)
      for (const { defender, intervene_data: cover, skill_effect } of results) {
        if (cover) {
          this.add_cover(place, defender, cover, skill_effect)
        }
      }
    }
  }

  on_indirect_attack_result(results: readonly DamageResult[]): void {
    this.add_damage(results)
  }

  /** The full heal counts, as the full damage does. */
  on_heal_result({ result }: HealOutcome): void {
    for (const { healer, heal } of result) {
      this.sums.heal.add(healer.pos, heal)
    }
  }

  on_indirect_heal_result(outcome: HealOutcome): void {
    this.on_heal_result(outcome)
  }

  override on_hp_change(unit: BattleUnit, before: number, data: ChangeData | SpareHpData): void {
    super.on_hp_change(unit, before, data)
    // Runs even when HP stayed the same, because this call also takes the slot off the waiting
    // hits. A drop from 500 to 380 of 1000 is stored as preHp 500, curHp 380, maxHp 1000.
    this.waves.complete_hurt(unit.pos, unit.hp, before, unit.max_hp)
  }

  override on_spare_hp_change(unit: BattleUnit, before: number, after: number, data: SpareHpData): void {
    super.on_spare_hp_change(unit, before, after, data)
    this.add_own_change(unit, data.skill_effect, hurtOf.spareHp(unit, before, after))
  }

  override on_self_harming(unit: BattleUnit, damage: number, effect: SkillEffect): void {
    super.on_self_harming(unit, damage, effect)
    this.add_own_change(unit, effect, hurtOf.selfHarm(unit, damage))
  }

  override on_shield_protected(
    unit: BattleUnit,
    shield: Status,
    taken: number,
    before: number,
    data: ChangeData,
  ): void {
    super.on_shield_protected(unit, shield, taken, before, data)
    const { wave } = this.waves
    // A shield opens no wave info: without one, or without a skill effect, just the log line
    // remains.
    if (!wave || !data.skill_effect) {
      return
    }
    const place = this.waves.hits_place(wave)
    // When the place is after the hits, damage absorbed from an attack still goes to the action's
    // hits, under the attack's own effect. Otherwise it goes to the list of the moment under
    // data.skill_effect.
    const isActions = place.phase === PHASE.AFTER_HITS && data.attack_data !== undefined
    const effect = (isActions && data.attack_data?.skill_effect) || data.skill_effect
    const list = isActions ? (wave.actData?.datas ?? place.list) : place.list
    const fromIdx = (data.attacker ?? effect.owner).pos
    const entry = this.entry_in(list, unit.pos, fromIdx, effect)
    entry.hurt ??= []
    const { id, name } = shield.cfg
    const { unique_id } = shield
    entry.clearHurts = joined(entry.clearHurts, { id, unique_id, type: StatusType.Shile, value: taken, name, fromIdx })
  }

  override on_unit_revive(unit: BattleUnit, revive: ReviveRecord): void {
    super.on_unit_revive(unit, revive)
    const { wave } = this.waves
    if (!wave) {
      battleConsole.error(UNPREPARED)
      return
    }
    const effect = revive.skill_effect
    const { list, phase } = this.waves.own_hits_place(wave, effect.plan.name)
    // own_hits_place reports AMONG_HITS for the action's own hits, a phase this check accepts. A
    // revive by another effect can share that list, but its slot stays out of revives.
    if (wave.actData && this.waves.isInActSkillHurt(wave.actData, phase, effect.plan.name)) {
      wave.actData.revives ??= []
      wave.actData.revives.push(unit.pos)
    }
    this.add_hurt(this.entry_in(list, unit.pos, revive.healer.pos, effect), hurtOf.revive(unit, revive.heal))
  }

  override on_move_to_black_room(jailer: BattleUnit, unit: BattleUnit, effect: SkillEffect): void {
    super.on_move_to_black_room(jailer, unit, effect)
    this.add_presence(jailer, unit, effect, { hurtSign: IHurtSign.Swallow, name: '吞噬' })
  }

  override on_set_free_from_black_room(jailer: BattleUnit, unit: BattleUnit, effect: SkillEffect): void {
    super.on_set_free_from_black_room(jailer, unit, effect)
    this.add_presence(jailer, unit, effect, { hurtSign: IHurtSign.UnSwallow, name: '解吞噬' })
  }

  protected get round(): number {
    return this.field?.current_round ?? 0
  }

  protected open_wave(): WaveInfo {
    return this.waves.current_or_new(this.round)
  }

  /**
   * Reuses the latest entry with the same slot, skillid and cid, so several changes by one effect
   * gather in one entry. actIdx matters only for a new entry, and an order number is used up only
   * then.
   */
  protected entry_in(list: SkillEntry[], idx: number, actIdx: number, effect: SkillEffect): SkillEntry {
    const name = effect.plan.name
    const found = this.waves.find_entry(list, idx, name)
    if (found) {
      return found
    }
    const entry = this.waves.new_entry(idx, actIdx, name)
    list.push(entry)
    return entry
  }

  /**
   * Remembering the hurt lets the next HP change of entry.idx fill in its hpData; of several open
   * hurts on a slot the latest gets it.
   */
  private add_hurt(entry: SkillEntry, hurt: HurtEntry): void {
    entry.hurt = joined(entry.hurt, hurt)
    this.waves.remember_hurt(entry.idx, hurt)
  }

  /**
   * Without an action to hang on, a direct hit or heal is dropped with an error. Otherwise it gets
   * its own entry, and its slot waits for the HP change.
   */
  private add_direct(effect: SkillEffect, actor: BattleUnit, target: BattleUnit, hurt: HurtEntry): void {
    const { wave } = this.waves
    if (!wave?.actData) {
      battleConsole.error(UNPREPARED)
      return
    }
    const entry = this.waves.new_hurt_entry(target.pos, actor.pos, effect.plan.name, hurt)
    this.waves.add_direct(wave.actData, wave, entry)
  }

  /**
   * Opens a wave info when needed and, unlike add_direct, does not add the slot to the waiting
   * hits.
   */
  private add_indirect(effect: SkillEffect, actor: BattleUnit, target: BattleUnit, hurt: HurtEntry): void {
    const { list } = this.waves.plain_place(this.open_wave())
    list.push(this.waves.new_hurt_entry(target.pos, actor.pos, effect.plan.name, hurt))
  }

  /** Spare HP and self-harm join the hit of the action that they came with. */
  private add_own_change(unit: BattleUnit, effect: SkillEffect, hurt: HurtEntry): void {
    const wave = this.open_wave()
    const { list, phase } = this.waves.hits_place(wave)
    // After the hits, list is the one for later passives, so the action's hits are searched first;
    // without a match there, the change lands in that list.
    const hits = phase === PHASE.AFTER_HITS ? wave.actData?.datas : undefined
    const entry =
      this.waves.find_entry(hits, unit.pos, effect.plan.name) ?? this.entry_in(list, unit.pos, unit.pos, effect)
    this.add_hurt(entry, hurt)
  }

  private add_cover(place: Place, covered: BattleUnit, cover: DamageResult, hitBy: SkillEffect): void {
    // After the hits, the cover joins them under the skill that hit; elsewhere it keeps its own
    // effect. The entry belongs to cover.defender, the unit that took the cover's damage.
    const hits = place.phase === PHASE.AFTER_HITS ? this.waves.wave?.actData?.datas : undefined
    const effect = hits ? hitBy : cover.skill_effect
    const entry = this.entry_in(hits ?? place.list, cover.defender.pos, cover.attacker.pos, effect)
    this.add_hurt(entry, hurtOf.cover(cover, covered))
  }

  private add_presence(jailer: BattleUnit, unit: BattleUnit, effect: SkillEffect, hurt: HurtEntry): void {
    const { wave } = this.waves
    if (wave) {
      const { list } = this.waves.own_hits_place(wave, effect.plan.name)
      // Each call adds a new entry, and its hurt is not remembered, so no later HP change writes
      // hpData into it.
      list.push({ ...this.waves.new_entry(unit.pos, jailer.pos, effect.plan.name), hurt: [hurt] })
    }
  }

  /**
   * The whole batch is credited to the attacker of the first result, so a batch must have one
   * attacker. Hits of 100 and 60, the second with a cover of 40, give the attacker 200, while
   * injure gets 100, 60 and 40 under the units that took them.
   */
  private add_damage(results: readonly DamageResult[]): void {
    const [first] = results
    if (!first) {
      return
    }
    let total = 0
    for (const { defender, damage, intervene_data: cover } of results) {
      total += damage
      this.sums.injure.add(defender.pos, damage)
      if (cover) {
        total += cover.damage
        this.sums.injure.add(cover.defender.pos, cover.damage)
      }
    }
    this.sums.damage.add(first.attacker.pos, total)
  }
}
