import type { SkillEffect } from '../skills/effects/SkillEffect'
import type { DeathRecord } from '../skills/records'
import type { Routine } from '../skills/SkillSort'
import { BattleQueue } from './BattleQueue'
import type { BattleTeam } from './BattleTeam'
import { BATTLE_RESULT, type BattleResult, VICTORY_CONDITION } from './BattleUtils'
import { BattleLog } from './battleLog'
import { BattleEvent as Ev } from './FightEvent'
import { MySampler } from './MySampler'
import { Observer } from './Observer'
import type { BattleReporter } from './report/BattleReporter'
import type { BattleUnit } from './units/BattleUnit'

/** Routines within routines end here: no skill set is meant to go that deep. */
const DEEPEST_CHAIN = 100
const MOST_ACTIONS_A_ROUND = 2000

const WHEN_ROUNDS_RUN_OUT: { readonly [condition: number]: BattleResult } = {
  [VICTORY_CONDITION.KILL_ALL]: BATTLE_RESULT.LOSE,
  [VICTORY_CONDITION.ALIVE_IN_MAX_ROUND]: BATTLE_RESULT.WIN,
  [VICTORY_CONDITION.SURE_VICTORY]: BATTLE_RESULT.WIN,
}

type SupportPhase = 'couple_action' | 'beauty_action' | 'matrix_action'

export interface FieldSetup {
  fightId: number
  battleFieldId: number
  max_round: number
  condition: number
  batch: number
  /** the higher player level of the two sides */
  battle_level: number
  /** starting HP by field-wide slot */
  start_hp: { readonly [slot: number]: number | undefined }
}

/** One battle between two teams: its rounds, its queue and its result. */
export class BattleField {
  readonly events = new Observer()
  readonly battleFieldId: number
  readonly fightId: number
  readonly max_round: number
  readonly batch: number
  readonly battle_level: number
  readonly start_hp: FieldSetup['start_hp']
  readonly battle_queue: BattleQueue
  result: BattleResult | undefined = BATTLE_RESULT.UNDETERMINED
  /** the endless battle of the home screen */
  GJ = false
  isEnd = false
  /** the effect whose routine is running: a debug run logs it with every draw */
  running: SkillEffect | undefined = undefined
  private readonly condition: number
  private round = 0
  private acting: BattleUnit | undefined = undefined
  private first_action: BattleUnit | undefined = undefined
  private to_be_confirmed_dead_list: DeathRecord[] = []
  private chain = 0
  private actions_in_round = 0
  /** the last round in which a chain was cut: once a round is enough to know */
  private chain_cut_in = -1

  constructor(
    readonly challenge_team: BattleTeam,
    readonly rival_team: BattleTeam,
    readonly reporter: BattleReporter,
    setup: FieldSetup,
  ) {
    this.battleFieldId = setup.battleFieldId
    this.fightId = setup.fightId
    this.max_round = setup.max_round
    this.condition = setup.condition
    this.batch = setup.batch
    this.battle_level = setup.battle_level
    this.start_hp = setup.start_hp
    this.battle_queue = new BattleQueue(this)
  }

  /** 0 before the first round */
  get current_round(): number {
    return this.round
  }

  /** The unit whose action is running. */
  get current_action_unit(): BattleUnit | undefined {
    return this.acting
  }

  get first_action_unit(): BattleUnit | undefined {
    return this.first_action
  }

  /** Places both sides and fights to the end; a stepped idle battle only opens. */
  fight(idle = false, stepped = false): void {
    this.GJ = idle
    this.challenge_team.place_to_battle(this, this.rival_team)
    this.rival_team.place_to_battle(this, this.challenge_team)
    this.battle_queue.start()
    this.result = this.support_phase('matrix_action')
    if (this.result) {
      this.isEnd = true
      return
    }
    this.events.dispatchEvent(Ev.BATTLE_START, this)
    if (!stepped) {
      this.result = this.startBattle()
    }
  }

  startBattle(): BattleResult {
    for (let round = 1; round <= this.max_round; round++) {
      const decided = this.open_round(round) ?? this.play_queue() ?? this.close_round()
      if (decided) {
        return decided
      }
    }
    this.isEnd = true
    return this.result_after_rounds()
  }

  /** One unit action of a stepped battle, with the round changes before it. True when the battle has ended. */
  stepBattle(mode: 0 | 1 | 2 = 2): boolean {
    if (mode === 0 && this.result) {
      this.isEnd = true
      return true
    }
    if (mode !== 2) {
      const decided = this.open_round(mode === 0 ? 1 : this.round + 1)
      if (decided) {
        return this.end_with(decided)
      }
    }
    if (this.next_action()) {
      const decided = this.check_battle_result()
      return decided ? this.end_with(decided) : false
    }
    const decided = this.close_round()
    if (decided) {
      return this.end_with(decided)
    }
    return this.round < this.max_round ? this.stepBattle(1) : this.end_with(this.result_after_rounds())
  }

  /** A rival side without living units decides before anything else. */
  check_battle_result(): BattleResult | undefined {
    this.confirm_dead()
    if (this.rival_team.is_defeated()) {
      return BATTLE_RESULT.WIN
    }
    if (this.challenge_team.is_defeated()) {
      return this.condition === VICTORY_CONDITION.SURE_VICTORY ? BATTLE_RESULT.WIN : BATTLE_RESULT.LOSE
    }
    return undefined
  }

  push_dead_data(death: DeathRecord): void {
    this.to_be_confirmed_dead_list.push(death)
  }

  /** Deaths that come up meanwhile are dropped with the list. */
  confirm_dead(): void {
    if (this.to_be_confirmed_dead_list.length === 0) {
      return
    }
    for (const death of [...this.to_be_confirmed_dead_list]) {
      death.dead.events.dispatchEvent(Ev.CONFIRMED_DEAD, death.dead, death)
    }
    this.to_be_confirmed_dead_list = []
  }

  /** Runs the routine of an effect; answers whether it applied. */
  run_routine(fx: SkillEffect, routine: Routine, a?: unknown, b?: unknown, c?: unknown, d?: unknown): boolean {
    if (this.chain >= DEEPEST_CHAIN) {
      this.report_deep_chain(fx)
      return false
    }
    const outer = this.running
    this.running = fx
    this.chain++
    const applied = routine.run(fx, a, b, c, d)
    this.chain--
    this.running = outer
    return applied === true
  }

  /** Turns and forced actions alike; false once the round has seen more than any sound set of skills makes. */
  count_action(): boolean {
    this.actions_in_round++
    if (this.actions_in_round === MOST_ACTIONS_A_ROUND + 1) {
      BattleLog(2, 'fight %$: round %$ stopped after %$ actions', this.fightId, this.round, MOST_ACTIONS_A_ROUND)
    }
    return this.actions_in_round <= MOST_ACTIONS_A_ROUND
  }

  clear(): void {
    this.challenge_team.clear()
    this.rival_team.clear()
  }

  private report_deep_chain({ cfg }: SkillEffect): void {
    if (this.chain_cut_in !== this.round) {
      this.chain_cut_in = this.round
      const text = 'fight %$: skill effect %$ %$ refused, its chain of triggers is too deep'
      BattleLog(2, text, this.fightId, cfg.id, cfg.cid)
    }
  }

  private open_round(round: number): BattleResult | undefined {
    this.round = round
    this.actions_in_round = 0
    this.events.dispatchEvent(Ev.ROUND_START, this, round)
    return this.check_battle_result() ?? this.support_phase('couple_action') ?? this.support_phase('beauty_action')
  }

  private play_queue(): BattleResult | undefined {
    while (this.next_action()) {
      const decided = this.check_battle_result()
      if (decided) {
        return decided
      }
    }
    return undefined
  }

  private close_round(): BattleResult | undefined {
    this.first_action = undefined
    this.events.dispatchEvent(Ev.ROUND_END, this, this.round)
    return this.check_battle_result()
  }

  /** False when all units have acted in this round. */
  private next_action(): boolean {
    const entry = this.battle_queue.pop()
    if (!entry) {
      return false
    }
    if (!this.count_action()) {
      return false
    }
    const { unit, data } = entry
    this.first_action ??= unit
    this.acting = unit
    if (data) {
      unit.next_action_data = data
    }
    unit.action()
    this.acting = undefined
    return true
  }

  /** The stream decides which side goes first, even when neither has such a unit. */
  private support_phase(phase: SupportPhase): BattleResult | undefined {
    const { challenge_team: own, rival_team: rival } = this
    const order = MySampler.randomNumber(0, 1, this.battleFieldId) === 0 ? [own, rival] : [rival, own]
    for (const team of order) {
      team[phase]()
      const decided = this.check_battle_result()
      if (decided) {
        return decided
      }
    }
    return undefined
  }

  private end_with(result: BattleResult): boolean {
    this.result = result
    this.isEnd = true
    return true
  }

  private result_after_rounds(): BattleResult {
    return WHEN_ROUNDS_RUN_OUT[this.condition] ?? BATTLE_RESULT.UNDETERMINED
  }
}
