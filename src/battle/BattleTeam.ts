/*
 * Holds the fighters of one side in slot order and its support units in separate lists, and lets
 * them act when the battle field asks. The set methods fill the lists first; placing the team then
 * links it to its field and rival, initialises the units and listens for round starts. Each round
 * start adds an action point and queues the fighters, after which the field calls for the support
 * actions. Action points and the couple rotation carry over between rounds.
 */
import { DENOMINATOR } from '../skills/SkillUtils'
import type { BattleField } from './BattleField'
import { BattleLog } from './battleLog'
import { CalcWeightTotal, IsInRate, insert } from './Commfunc'
import { BATTLE_EVENT, BattleEvent as Ev, type EventId } from './FightEvent'
import type { BattleUnit } from './units/BattleUnit'
import type { BattleBeauty, BattleCouple, BattleMatrix } from './units/SupportUnits'

const ACTION_POINTS_A_ROUND = 1

/** One side of a battle. */
export class BattleTeam {
  rival_team: BattleTeam | undefined = undefined
  battle_field: BattleField | undefined = undefined
  /** ascending slot */
  stance: BattleUnit[] = []
  /** couples that act in rotation, and those that work by their passive skills alone */
  readonly couple_queue: BattleCouple[] = []
  readonly passive_couple: BattleCouple[] = []
  readonly beauty: BattleBeauty[] = []
  readonly assistant_beauty: BattleBeauty[] = []
  readonly matrix: BattleMatrix[] = []
  readonly assistant_matrix: BattleMatrix[] = []
  private current_couple_index = 0

  constructor(
    readonly team_type: number,
    /** pays for the couples' skills */
    public action_point: number,
  ) {}

  set_stance(unit: BattleUnit): void {
    const { stance } = this
    const slot = unit.position
    let at = stance.length
    // Walking from the back, the index stops at the first unit whose slot isn't lower. With slots
    // 1, 3 and 5 taken, a unit for slot 3 replaces the one at index 1, and a unit for slot 4 is
    // inserted at index 2.
    while (at > 0 && (stance[at - 1] as BattleUnit).position >= slot) {
      at--
    }
    const isTaken = at < stance.length && stance[at]?.position === slot
    if (isTaken) {
      BattleLog(1, 'cls: BattleTeam(set_stance) => pos = %$ has battle_unit, check it', slot)
    }
    if (isTaken) {
      stance[at] = unit
    } else {
      insert(stance, at, unit)
    }
    // auras of the units that are placed first already reach it
    unit.team = this
  }

  set_couple(couple: BattleCouple): void {
    const list = couple.is_passive_couple() ? this.passive_couple : this.couple_queue
    list.push(couple)
  }

  set_beauty(beauty: BattleBeauty): void {
    const list = beauty.is_assistant_beauty() ? this.assistant_beauty : this.beauty
    list.push(beauty)
  }

  set_matrix(matrix: BattleMatrix): void {
    const list = matrix.is_assistant_matrix() ? this.assistant_matrix : this.matrix
    list.push(matrix)
  }

  get_unit_by_pos(slot: number): BattleUnit | undefined {
    return this.stance.find((unit) => unit.position === slot)
  }

  /** How many units of the stance live. */
  has_alive(): number {
    let alive = 0
    for (const unit of this.stance) {
      alive += unit.is_alive() ? 1 : 0
    }
    return alive
  }

  /**
   * Support units don't count: a side is defeated when its stance is empty or all dead.
   */
  is_defeated(): boolean {
    for (const unit of this.stance) {
      if (unit.is_alive()) {
        return false
      }
    }
    return true
  }

  get_dead_list(): BattleUnit[] {
    return this.stance.filter((unit) => !unit.is_alive())
  }

  change_action_point(delta: number): void {
    // Reported before the addition, because the reporter is given the old points together with the
    // change.
    this.battle_field?.reporter.on_action_point_change(this, this.action_point, delta)
    this.action_point += delta
  }

  /** Support units come first, so that they average the line-up as it was before its skills worked. */
  place_to_battle(field: BattleField, rival: BattleTeam): void {
    this.battle_field = field
    this.rival_team = rival
    field.events.addEventListener(Ev.ROUND_START, this.on_round_start, this, 99 - this.team_type)
    for (const unit of [...this.support_units(), ...this.stance]) {
      unit.place_to_battle(field, this)
      unit.init()
    }
  }

  on_round_start(event: EventId): void {
    const round = this.battle_field?.current_round
    const text = 'cls: BattleTeam(on_round_start) => evenName: %$, round: %$ '
    BattleLog(0, text, BATTLE_EVENT.get(event), round)
    this.change_action_point(ACTION_POINTS_A_ROUND)
    for (const unit of [...this.stance].reverse()) {
      // A held unit is left out; the queue gives it a turn on its release if it hasn't acted yet.
      if (!unit.is_in_black_room()) {
        this.battle_field?.battle_queue.push(unit)
      }
    }
  }

  /** At most one couple acts; one that lacks the points keeps its turn. */
  couple_action(): boolean {
    // The index only grows and the remainder wraps it: with two couples, index 3 means the second.
    // An empty queue gives NaN, so no couple is found and the answer is false.
    const couple = this.couple_queue[this.current_couple_index % this.couple_queue.length]
    if (!couple?.action(this.action_point)) {
      return false
    }
    this.current_couple_index++
    this.change_action_point(-couple.need_action_point())
    return true
  }

  /** When the main fairy acted, one assistant may join it. */
  beauty_action(): boolean {
    let acted = false
    for (const beauty of this.beauty) {
      // The call stands left of the "or" so that every main fairy acts; the other way round, the
      // first success would skip the rest.
      acted = beauty.action() || acted
    }
    if (acted) {
      this.assist_beauty()
    }
    return acted
  }

  matrix_action(): void {
    for (const matrix of this.matrix) {
      matrix.action()
    }
  }

  all_units(): BattleUnit[] {
    return [...this.stance, ...this.support_units()]
  }

  clear(): void {
    for (const unit of this.all_units()) {
      unit.clear()
    }
  }

  private support_units(): BattleUnit[] {
    const { matrix, assistant_matrix, couple_queue, passive_couple, assistant_beauty, beauty } = this
    return [...matrix, ...assistant_matrix, ...couple_queue, ...passive_couple, ...assistant_beauty, ...beauty]
  }

  private assist_beauty(): void {
    const id = this.battle_field?.battleFieldId ?? 0
    const rates = this.assistant_beauty.map((assistant) => assistant.help_rate())
    const total = rates.reduce((sum, rate) => sum + rate, 0)
    // The first draw decides whether anyone helps, the second who. With rates 300 and 200, a
    // second number up to 300 picks the first assistant, 301 to 500 the other. Without assistants
    // the total is 0 and fails, as the lowest number drawn is 1.
    if (IsInRate(total, DENOMINATOR, id)) {
      this.assistant_beauty[CalcWeightTotal(rates, total, id)]?.action()
    }
  }
}
