/*
 * Turns the events of a running battle into wave infos for playback. After init, round events and
 * unit actions open and close waves, while the hooks for statuses, energy and resistance file
 * their entries in the wave that is open, or in one opened for them. The overridden hooks first
 * call HurtReporter, whose waves and sums hold the state shared by all of this. Order numbers are
 * handed out along the way, and playback uses them to put entries among the hits. At the end
 * on_battle_result settles the sums and the result.
 */
import type { ActionData, AttachData, Immunity, RemovalInfo } from '../../skills/records'
import type { Skill } from '../../skills/Skill'
import type { Status } from '../../skills/Status'
import type { BattleField } from '../BattleField'
import type { BattleTeam } from '../BattleTeam'
import { ActionType, BATTLE_RESULT, type BattleResult, StatusType, VICTORY_CONDITION } from '../BattleUtils'
import { battleConsole, battleDebug } from '../battleLog'
import { joined } from '../Commfunc'
import { BattleEvent as Ev } from '../FightEvent'
import type { BattleUnit } from '../units/BattleUnit'
import type { BattleStatistics, ResistEntry, StatusEntry, WaveInfo } from './BattleRecord'
import { HurtReporter } from './HurtReporter'
import { newAction } from './newRecords'
import { emptyStatistics, settleStatistics } from './statistics'

/** A status that the torch has removed: it never reaches the report. */
export interface BurntStatus {
  id: number
  unique_id: number
  idx: number
}

/**
 * Lets the report tell a shield from other statuses, which all get None.
 */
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
export class BattleReporter extends HurtReporter {
  /**
   * Stays empty until on_battle_result puts the settled statistics here; the running totals are in
   * sums.
   */
  statistics: BattleStatistics = emptyStatistics()
  onBurnt: ((status: BurntStatus) => void) | undefined = undefined

  constructor(
    /** the higher player level of the two sides: defence counts for less there */
    readonly battle_level: number,
    private readonly condition: number,
  ) {
    super()
  }

  /**
   * Has to run before the battle starts: it connects the round events, and on_battle_result reads
   * the field without checking that it is there.
   */
  init(field: BattleField): void {
    this.field = field
    field.events.addEventListener(Ev.BATTLE_START, this.on_battle_start, this, 1)
    field.events.addEventListener(Ev.ROUND_START, this.on_round_start, this, 1)
    field.events.addEventListener(Ev.ROUND_END, this.on_round_end, this, 1000)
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

  /**
   * The wave is opened and marked before BATTLE_AFTER goes out, so whatever its listeners report
   * belongs to the new round and not to the last wave of the previous one.
   */
  on_round_start(): void {
    this.write(`—— 第${this.round}回合 ——`)
    const wave = this.waves.open_round(this.round)
    this.waves.reset_hits()
    wave.boutState = 1
    this.field?.events.dispatchEvent(Ev.BATTLE_AFTER)
  }

  /**
   * Replaces the 1 set by on_round_start if the round ends in the wave that opened it, as in a
   * round without actions. No wave is opened just to mark an end.
   */
  on_round_end(): void {
    this.waves.reset_hits()
    if (this.waves.wave) {
      this.waves.wave.boutState = 2
    }
  }

  /**
   * The parent's hook runs before start_action opens the new wave. The three kinds of action
   * differ here only in the action type they record.
   */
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

  /**
   * Besides closing the action, this notes the slot of the unit that acted. A forced action ends
   * without that note, see on_unit_force_to_action_end.
   */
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

  /**
   * The status is filed under the skill entry for its owner's slot, found by giver and effect. Its
   * layer is what the owner answers for the status id, while the entries at a round's start or end
   * take the layer of the status object itself.
   */
  override on_attach_status(status: Status, data: AttachData): void {
    super.on_attach_status(status, data)
    const { owner } = status
    const { list } = this.waves.own_hits_place(this.open_wave(), data.skill_effect.plan.name)
    const entry = this.entry_in(list, owner.pos, data.giver.pos, data.skill_effect)
    entry.addStatus = joined(entry.addStatus, {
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
    // A burnt status goes to the watcher alone: this returns before a wave is opened or an order
    // number is used, so the report shows no trace of it.
    if (byTorch) {
      this.onBurnt?.({ id, unique_id, idx: unit.pos })
      return
    }
    // Must be read before open_wave, after which there is a wave in any case. If none was open,
    // the removal is filed at the round start of the new wave instead of among hits or loose
    // removals.
    const isOpen = this.waves.wave !== undefined
    const wave = this.open_wave()
    const list = this.removal_list(wave, unit, source)
    const removal = { id, unique_id, idx: unit.pos, type: shieldType(status), sign: this.waves.next_order() }
    if (isOpen) {
      list.push(removal)
    } else {
      wave.startRoundRemoveStatus = joined(wave.startRoundRemoveStatus, removal)
    }
  }

  /**
   * Adds to the open wave only; without one the status isn't recorded. Setting isNeed keeps a wave
   * that may hold nothing but such entries from being passed over in playback.
   */
  startRoundSyncStatus(unit: BattleUnit, status: Status): void {
    const { wave } = this.waves
    if (wave) {
      wave.isNeed = true
      wave.startRoundsyncStatus ??= []
      wave.startRoundsyncStatus.push(syncEntry(unit, status))
    }
  }

  /** @public */
  endRoundSyncStatus(unit: BattleUnit, status: Status): void {
    const { wave } = this.waves
    if (wave) {
      wave.isNeed = true
      wave.endRoundsyncStatus ??= []
      wave.endRoundsyncStatus.push(syncEntry(unit, status))
    }
  }

  override on_action_point_change(team: BattleTeam, before: number, delta: number): void {
    super.on_action_point_change(team, before, delta)
    const wave = this.open_wave()
    wave.energy ??= [undefined, undefined]
    // Team types count from 1, so type 1 fills index 0 and type 2 index 1. The array starts with
    // two empty places because often just one side's energy changes. A later change of the same
    // team in this wave takes the place of the earlier one.
    wave.energy[team.team_type - 1] = { orig: before, delta }
  }

  override on_status_be_resisted(giver: BattleUnit, target: BattleUnit, id: number, rate: number, prob: number): void {
    super.on_status_be_resisted(giver, target, id, rate, prob)
    // The combat rules are asked whether the target resists this status at all. If it doesn't, the
    // status failed by chance alone, and the entry is marked as a miss.
    this.add_resisted(giver, target, id, !giver.rules.combat.resists_status(giver, target, id))
  }

  override on_status_be_immunized(giver: BattleUnit, target: BattleUnit, immunity: Immunity): void {
    super.on_status_be_immunized(giver, target, immunity)
    // Immunity is no matter of chance, so the entry never carries isMiss.
    this.add_resisted(giver, target, immunity.status_id)
  }

  /** Completes the report, and decides the result if the field hasn't. */
  on_battle_result(result: BattleResult | undefined, fight?: unknown): BattleResult {
    const field = this.field as BattleField
    const teams = [field.challenge_team, field.rival_team] as const
    const { statistics, dealt, hpLeft } = settleStatistics(teams, this.sums)
    this.statistics = statistics
    this.waves.forget_hurts()
    // A result from the field stands; the tie-break rules are used only when it brought none.
    const settled = result || this.settle_open_result(dealt, hpLeft)
    this.write(`结果为: ${settled === BATTLE_RESULT.WIN ? '战斗胜利' : '战斗失败'}`)
    if (battleDebug.isServerLog) {
      battleConsole.warn(`客户端战斗日志=====>开始---战斗ID:${field.fightId}`)
      battleConsole.log(JSON.stringify({ fight_log: this._ClieLog, playerinfos: fight }))
      battleConsole.warn(`客户端战斗日志=====>结束---战斗ID:${field.fightId}`)
    }
    return settled
  }

  /**
   * Decides a battle that ran out of rounds from the own side's view. Equal numbers count as a
   * win: 5000 damage against 5000 is WIN under DAMAGE_IN_MAX_ROUND. Under a condition that
   * compares neither damage nor HP, such as KILL_ALL, an open battle is LOSE whatever the sums.
   */
  private settle_open_result(dealt: readonly [number, number], hpLeft: readonly [number, number]): BattleResult {
    const byDamage = this.condition === VICTORY_CONDITION.DAMAGE_IN_MAX_ROUND && dealt[0] >= dealt[1]
    const byHp = this.condition === VICTORY_CONDITION.HP_IN_MAX_ROUND && hpLeft[0] >= hpLeft[1]
    return byDamage || byHp ? BATTLE_RESULT.WIN : BATTLE_RESULT.LOSE
  }

  /**
   * Each action gets a wave of its own, with actState 1 until end_action sets 2. The action data
   * must be in place before hits are filed, since they belong to it.
   */
  private start_action(unit: BattleUnit, skill: Skill, actionType: number): void {
    const wave = this.waves.open_action(this.round)
    this.waves.reset_hits()
    wave.actState = 1
    wave.actData = newAction(actionType, unit.pos, skill.cfg.id)
  }

  private end_action(): void {
    this.waves.reset_hits()
    if (this.waves.wave) {
      this.waves.wave.actState = 2
    }
  }

  /**
   * Answers the list itself, not a copy, because on_detach_status pushes the removal onto it. A
   * removal with a known source goes to the skill entry for that unit and source, which is made if
   * it doesn't exist yet; one without a source goes to the loose removals of the current phase.
   */
  private removal_list(wave: WaveInfo, unit: BattleUnit, source: RemovalInfo | undefined) {
    if (source) {
      const { list } = this.waves.own_hits_place(wave, source)
      let entry = this.waves.find_entry(list, unit.pos, source)
      if (!entry) {
        entry = this.waves.new_entry(unit.pos, source.fromidx, source)
        // The entry stands for a removal without damage, so it gets an empty list of hurts.
        entry.hurt = []
        list.push(entry)
      }
      entry.removeStatus ??= []
      return entry.removeStatus
    }
    const { phase } = this.waves.hits_place(wave)
    return this.waves.loose_removals(wave, phase)
  }

  /** Files the words that float over a unit when a status didn't take. */
  private add_resisted(giver: BattleUnit, target: BattleUnit, id: number, isMiss = false): void {
    const words = target.rules.status(id)?.resist_words
    // Statuses without words leave no entry, use up no order number and open no wave.
    if (!words) {
      return
    }
    // The number marks when the words came up: FightBoutVO compares it with the numbers of the
    // direct hits to show them before, during or after these.
    this.waves.dataOrder++
    const wave = this.open_wave()
    wave.resistedImmunized ??= []
    const dataOrder = this.waves.dataOrder
    const entry: ResistEntry = { dataOrder, dec: words, aimId: target.pos, stausId: id, atkId: giver.pos }
    if (isMiss) {
      entry.isMiss = true
    }
    wave.resistedImmunized.push(entry)
  }
}
