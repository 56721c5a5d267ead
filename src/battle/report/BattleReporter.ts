import type { SkillEffect } from '../../skills/effects/SkillEffect'
import type {
  ActionData,
  AttachData,
  ChangeData,
  DamageResult,
  HealOutcome,
  HealResult,
  Immunity,
  RemovalInfo,
  ReviveRecord,
  SpareHpData,
} from '../../skills/records'
import type { Skill } from '../../skills/Skill'
import type { Status } from '../../skills/Status'
import type { BattleField } from '../BattleField'
import type { BattleTeam } from '../BattleTeam'
import { ActionType, BATTLE_RESULT, type BattleResult, IHurtSign, StatusType, VICTORY_CONDITION } from '../BattleUtils'
import { battleConsole, battleDebug } from '../battleLog'
import { bitArr } from '../Commfunc'
import { BattleEvent as Ev } from '../FightEvent'
import type { BattleUnit } from '../units/BattleUnit'
import type { BattleStatistics, HurtEntry, SkillEntry, StatusEntry, WaveInfo } from './BattleRecord'
import { hurtOf } from './hurtEntries'
import { ReportLog } from './ReportLog'
import { emptyStatistics, SlotSums, settleStatistics } from './statistics'
import { nameOf, PHASE, type Place, WaveRecorder } from './WaveRecorder'

/** A skill effect that playback will show: which one, in whose skin, and in which wave info for the first time. */
export interface ShownEffect {
  id: number
  cid: number
  skin: number | string | undefined
  bout: number
}

/** What the torch burnt away: it never reaches the report. */
export interface BurntStatus {
  id: number
  unique_id: number
  idx: number
}

const UNPREPARED = '未组装到数据'

const shieldType = (status: Status): number => (status.is_shield() ? StatusType.Shile : StatusType.None)

/** The status as its holder has it at a round's start or end. */
const syncEntry = (unit: BattleUnit, status: Status): StatusEntry => ({
  id: status.cfg.id,
  unique_id: status.unique_id,
  layer: status.layer,
  life: status.lifetime,
  value: status.get_shield_value(),
  type: shieldType(status),
  buff_words: status.cfg.buff_words,
  idx: unit.pos,
})

/**
 * Records one battle while it runs: every hit, heal, status and shield under the wave info, the moment and the
 * skill entry where playback shows it, and the sums of damage and healing. Nothing in a battle depends on it,
 * except that it raises BATTLE_AFTER at each round start.
 */
export class BattleReporter extends ReportLog {
  readonly waves = new WaveRecorder()
  statistics: BattleStatistics = emptyStatistics()
  onShown: ((effect: ShownEffect) => void) | undefined = undefined
  onBurnt: ((status: BurntStatus) => void) | undefined = undefined
  private field: BattleField | undefined = undefined
  private readonly sums = { damage: new SlotSums(), heal: new SlotSums(), injure: new SlotSums() }

  constructor(
    /** the higher player level of the two sides: defence counts for less there */
    readonly battle_level: number,
    private readonly condition: number,
  ) {
    super()
  }

  init(field: BattleField): void {
    this.field = field
    field.addEventListener(Ev.BATTLE_START, this.on_battle_start, this, 1)
    field.addEventListener(Ev.ROUND_START, this.on_round_start, this, 1)
    field.addEventListener(Ev.ROUND_END, this.on_round_end, this, 1000)
  }

  get res(): WaveInfo[] {
    return this.waves.waveInfos
  }

  clearGjRes(): void {
    this.waves.clear()
  }

  on_battle_start(): void {
    this.waves.open_battle().battleState = 0
    this.waves.reset_hits()
  }

  on_round_start(): void {
    this.write(`—— 第${this.round}回合 ——`)
    const wave = this.waves.open_round(this.round)
    this.waves.reset_hits()
    wave.boutState = 1
    this.field?.dispatchEvent(Ev.BATTLE_AFTER)
  }

  on_round_end(): void {
    this.waves.reset_hits()
    if (this.waves.wave) {
      this.waves.wave.boutState = 2
    }
  }

  override on_unit_action(unit: BattleUnit, skill: Skill): void {
    super.on_unit_action(unit, skill)
    this.start_action(unit, skill, ActionType.Owner)
  }

  override on_unit_multi_action(unit: BattleUnit, skill: Skill, data: ActionData): void {
    super.on_unit_multi_action(unit, skill, data)
    this.start_action(unit, skill, ActionType.Again)
  }

  override on_unit_force_to_action(unit: BattleUnit, skill: Skill, data: ActionData): void {
    super.on_unit_force_to_action(unit, skill, data)
    this.start_action(unit, skill, ActionType.Passive)
  }

  on_unit_action_end(unit: BattleUnit): void {
    this.end_action()
    if (this.waves.wave) {
      this.waves.wave.backIdx = unit.pos
    }
  }

  on_unit_multi_action_end(unit: BattleUnit, _data: ActionData): void {
    this.on_unit_action_end(unit)
  }

  on_unit_force_to_action_end(_unit: BattleUnit, _data: ActionData): void {
    this.end_action()
  }

  override on_passive_skill_trigger_success(effect: SkillEffect): void {
    super.on_passive_skill_trigger_success(effect)
    const { list } = this.waves.plain_place(this.open_wave())
    const { pos } = effect.owner
    const entry = this.waves.new_entry(pos, pos, nameOf(effect))
    entry.isPassive = true
    list.push(entry)
    this.show(effect, effect.owner)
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
    const effect = data.attack_data?.skill_effect ?? data.skill_effect
    if (!wave || !effect) {
      return
    }
    const place = this.waves.hits_place(wave)
    const isActions = place.phase === PHASE.AFTER_HITS && data.attack_data !== undefined
    const list = isActions ? (wave.actData?.datas ?? place.list) : place.list
    const fromIdx = (data.attacker ?? effect.owner).pos
    const entry = this.entry_in(list, unit.pos, fromIdx, effect)
    entry.clearHurts ??= []
    const { id, name } = shield.cfg
    entry.clearHurts.push({ id, unique_id: shield.unique_id, type: StatusType.Shile, value: taken, name, fromIdx })
  }

  override on_attach_status(status: Status, data: AttachData): void {
    super.on_attach_status(status, data)
    const { owner } = status
    const { list } = this.waves.own_hits_place(this.open_wave(), nameOf(data.skill_effect))
    const entry = this.entry_in(list, owner.pos, data.giver.pos, data.skill_effect)
    entry.addStatus ??= []
    entry.addStatus.push({
      id: status.cfg.id,
      unique_id: status.unique_id,
      layer: owner.has_status(status.cfg.id),
      life: status.lifetime,
      value: status.get_shield_value(),
      type: shieldType(status),
      buff_words: status.cfg.buff_words,
      fromIdx: data.giver.pos,
      sign: this.waves.next_order(),
    })
  }

  override on_detach_status(unit: BattleUnit, status: Status, byTorch: boolean, source?: RemovalInfo): void {
    super.on_detach_status(unit, status, byTorch, source)
    const { id } = status.cfg
    const { unique_id } = status
    if (byTorch) {
      this.onBurnt?.({ id, unique_id, idx: unit.pos })
      return
    }
    const isOpen = this.waves.wave !== undefined
    const wave = this.open_wave()
    const list = this.removal_list(wave, unit, source)
    const removal = { id, unique_id, idx: unit.pos, type: shieldType(status), sign: this.waves.next_order() }
    if (isOpen) {
      list.push(removal)
    } else {
      wave.startRoundRemoveStatus ??= []
      wave.startRoundRemoveStatus.push(removal)
    }
  }

  startRoundSyncStatus(unit: BattleUnit, status: Status): void {
    const { wave } = this.waves
    if (wave) {
      wave.isNeed = true
      wave.startRoundsyncStatus ??= []
      wave.startRoundsyncStatus.push(syncEntry(unit, status))
    }
  }

  endRoundSyncStatus(unit: BattleUnit, status: Status): void {
    const { wave } = this.waves
    if (wave) {
      wave.isNeed = true
      wave.endRoundsyncStatus ??= []
      wave.endRoundsyncStatus.push(syncEntry(unit, status))
    }
  }

  override on_unit_revive(unit: BattleUnit, revive: ReviveRecord): void {
    super.on_unit_revive(unit, revive)
    const { wave } = this.waves
    if (!wave) {
      battleConsole.error(UNPREPARED)
      return
    }
    const effect = revive.skill_effect
    const { list, phase } = this.waves.own_hits_place(wave, nameOf(effect))
    if (wave.actData && this.waves.isInActSkillHurt(wave.actData, phase, nameOf(effect))) {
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

  override on_action_point_change(team: BattleTeam, before: number, delta: number): void {
    super.on_action_point_change(team, before, delta)
    const wave = this.open_wave()
    wave.energy ??= [undefined, undefined]
    wave.energy[team.team_type - 1] = { orig: before, delta }
  }

  override on_status_be_resisted(giver: BattleUnit, target: BattleUnit, id: number, rate: number, prob: number): void {
    super.on_status_be_resisted(giver, target, id, rate, prob)
    this.add_resisted(giver, target, id)
  }

  override on_status_be_immunized(giver: BattleUnit, target: BattleUnit, immunity: Immunity): void {
    super.on_status_be_immunized(giver, target, immunity)
    this.add_resisted(giver, target, immunity.status_id)
  }

  /** Closes the books and decides what the field left open. */
  on_battle_result(result: BattleResult | undefined, fight?: unknown): BattleResult {
    const field = this.field as BattleField
    const teams = [field.challenge_team, field.rival_team] as const
    const { statistics, dealt, hpLeft } = settleStatistics(teams, this.sums)
    this.statistics = statistics
    this.waves.forget_hurts()
    const settled = result || this.settle_open_result(dealt, hpLeft)
    this.write(`结果为: ${settled === BATTLE_RESULT.WIN ? '战斗胜利' : '战斗失败'}`)
    if (battleDebug.isServerLog) {
      battleConsole.warn(`客户端战斗日志=====>开始---战斗ID:${field.fightId}`)
      battleConsole.log(JSON.stringify({ fight_log: this._ClieLog, playerinfos: fight }))
      battleConsole.warn(`客户端战斗日志=====>结束---战斗ID:${field.fightId}`)
    }
    return settled
  }

  private settle_open_result(dealt: readonly [number, number], hpLeft: readonly [number, number]): BattleResult {
    const byDamage = this.condition === VICTORY_CONDITION.DAMAGE_IN_MAX_ROUND && dealt[0] >= dealt[1]
    const byHp = this.condition === VICTORY_CONDITION.HP_IN_MAX_ROUND && hpLeft[0] >= hpLeft[1]
    return byDamage || byHp ? BATTLE_RESULT.WIN : BATTLE_RESULT.LOSE
  }

  private get round(): number {
    return this.field?.current_round ?? 0
  }

  private open_wave(): WaveInfo {
    return this.waves.current_or_new(this.round)
  }

  private start_action(unit: BattleUnit, skill: Skill, actionType: number): void {
    const wave = this.waves.open_action(this.round)
    this.waves.reset_hits()
    wave.actState = 1
    wave.actData = { actionType, idx: unit.pos, skillId: skill.cfg.id, handerState: 1, isActCom: false }
  }

  private end_action(): void {
    this.waves.reset_hits()
    if (this.waves.wave) {
      this.waves.wave.actState = 2
    }
  }

  private show(effect: SkillEffect, unit: BattleUnit): void {
    const { id, cid } = effect.cfg
    this.onShown?.({ id, cid, skin: unit.orUnitVo.skin, bout: this.waves.boutNum })
  }

  private entry_in(list: SkillEntry[], idx: number, actIdx: number, effect: SkillEffect): SkillEntry {
    const name = nameOf(effect)
    const found = this.waves.find_entry(list, idx, name)
    if (found) {
      return found
    }
    const entry = this.waves.new_entry(idx, actIdx, name)
    list.push(entry)
    return entry
  }

  private add_hurt(entry: SkillEntry, hurt: HurtEntry): void {
    entry.hurt ??= []
    entry.hurt.push(hurt)
    this.waves.remember_hurt(entry.idx, hurt)
  }

  private add_direct(effect: SkillEffect, actor: BattleUnit, target: BattleUnit, hurt: HurtEntry): void {
    const { wave } = this.waves
    if (!wave?.actData) {
      battleConsole.error(UNPREPARED)
      return
    }
    const entry = this.waves.new_entry(target.pos, actor.pos, nameOf(effect))
    this.add_hurt(entry, hurt)
    this.waves.add_direct(wave.actData, wave, entry)
    this.show(effect, actor)
  }

  private add_indirect(effect: SkillEffect, actor: BattleUnit, target: BattleUnit, hurt: HurtEntry): void {
    const { list } = this.waves.plain_place(this.open_wave())
    const entry = this.waves.new_entry(target.pos, actor.pos, nameOf(effect))
    this.add_hurt(entry, hurt)
    list.push(entry)
    this.show(effect, actor)
  }

  /** Spare HP and self-harm join the hit of the action that they came with. */
  private add_own_change(unit: BattleUnit, effect: SkillEffect, hurt: HurtEntry): void {
    const wave = this.open_wave()
    const { list, phase } = this.waves.hits_place(wave)
    const hits = phase === PHASE.AFTER_HITS ? wave.actData?.datas : undefined
    const entry =
      this.waves.find_entry(hits, unit.pos, nameOf(effect)) ?? this.entry_in(list, unit.pos, unit.pos, effect)
    this.add_hurt(entry, hurt)
  }

  private add_cover(place: Place, covered: BattleUnit, cover: DamageResult, hitBy: SkillEffect): void {
    const hits = place.phase === PHASE.AFTER_HITS ? this.waves.wave?.actData?.datas : undefined
    const effect = hits ? hitBy : cover.skill_effect
    const entry = this.entry_in(hits ?? place.list, cover.defender.pos, cover.attacker.pos, effect)
    this.add_hurt(entry, hurtOf.cover(cover, covered))
  }

  private add_presence(jailer: BattleUnit, unit: BattleUnit, effect: SkillEffect, hurt: HurtEntry): void {
    const { wave } = this.waves
    if (wave) {
      const { list } = this.waves.own_hits_place(wave, nameOf(effect))
      list.push({ ...this.waves.new_entry(unit.pos, jailer.pos, nameOf(effect)), hurt: [hurt] })
    }
  }

  private removal_list(wave: WaveInfo, unit: BattleUnit, source: RemovalInfo | undefined) {
    if (source) {
      const { list } = this.waves.own_hits_place(wave, source)
      let entry = this.waves.find_entry(list, unit.pos, source)
      if (!entry) {
        entry = this.waves.new_entry(unit.pos, source.fromidx, source)
        entry.hurt = []
        list.push(entry)
      }
      entry.removeStatus ??= []
      return entry.removeStatus
    }
    const { phase } = this.waves.hits_place(wave)
    return this.waves.loose_removals(wave, phase)
  }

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

  /** Files the words that float over a unit when a status didn't take. */
  private add_resisted(giver: BattleUnit, target: BattleUnit, id: number): void {
    const cfg = target.rules.status(id)?.cfg
    const { buff_resist_words_sort: bySort, buff_resist_words_tags: byTag } = target.rules.constants
    const tag = bitArr(cfg?.tags ?? '').find((one) => byTag?.[one])
    const words = (cfg && bySort?.[cfg.sort]) ?? (tag === undefined ? undefined : byTag?.[tag])
    if (!words) {
      return
    }
    this.waves.dataOrder++
    const wave = this.open_wave()
    wave.resistedImmunized ??= []
    const dataOrder = this.waves.dataOrder
    wave.resistedImmunized.push({ dataOrder, dec: words, aimId: target.pos, stausId: id, atkId: giver.pos })
  }
}
