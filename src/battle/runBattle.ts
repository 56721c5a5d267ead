import type { BattleCfg } from './BattleCfg'
import type { BattleField } from './BattleField'
import type { BattleInput } from './BattleInput'
import { BATTLE_RESULT, type BattleResult, TEAM_POSITION_INTERVAL } from './BattleUtils'
import { MySampler } from './MySampler'
import { type BattleWatcher, closeField, openField } from './openField'
import type { BattleReport, BattleStatistics, WaveInfo } from './report/BattleRecord'

export interface BattleOutcome {
  /** 1 won, 2 lost */
  result: BattleResult
  /** where the random stream stands: the server compares it */
  endSeed: number
  round: number
  waves: WaveInfo[]
  stats: BattleStatistics
  report: BattleReport<BattleInput>
  log: string[]
}

/** In words by which two runs can be compared. */
export const endingOf = ({ result, round, endSeed }: { result: number; round: number; endSeed: number }): string =>
  `${result === BATTLE_RESULT.WIN ? 'won' : 'lost'} in round ${round}, end seed ${endSeed}`

/** One step of a live battle. */
export interface BattleStep {
  waves: WaveInfo[]
  ended: boolean
  /** once it has ended; 0 when the victory condition left it open */
  result: BattleResult | undefined
  seed: number
  round: number
  /** once it has ended */
  stats: BattleStatistics | undefined
}

export interface LiveBattle {
  readonly field: BattleField
  /** goes on until something happened that can be shown, or until the end */
  step(): BattleStep
  /** a torch or tap hit on the unit at a field-wide slot */
  hit(slot: number, damage: number): void
  /** the own units fight on with another torch's skill, or with none */
  setTorch(skill: number | undefined): void
  close(): void
}

/** Fights a battle to its end. The same input and tables give the same outcome, draw for draw. */
export function runBattle(input: BattleInput, cfg: BattleCfg, watcher: BattleWatcher = {}): BattleOutcome {
  const field = openField(input, cfg, watcher)
  try {
    field.fight()
    const { reporter } = field
    const result = reporter.on_battle_result(field.result, input)
    const round = field.current_round
    const stats = reporter.statistics
    const waves = reporter.res
    return {
      result,
      endSeed: MySampler.getSeedBySeeId(field.battleFieldId),
      round,
      waves,
      stats,
      report: { playerinfos: input, wave_infos: waves, is_jump: false, preRound: round, ...stats },
      log: reporter._ClieLog ?? [],
    }
  } finally {
    closeField(field)
  }
}

/** Opens a battle that is fought one action at a time: the endless battle of the home screen. */
export function openBattle(input: BattleInput, cfg: BattleCfg, watcher: BattleWatcher = {}): LiveBattle {
  const field = openField(input, cfg, watcher)
  const { reporter } = field
  let isOpen = false
  let torch = input.torch_skill
  const next = (): boolean => {
    if (isOpen) {
      return field.stepBattle()
    }
    isOpen = true
    field.fight(true, true)
    return field.stepBattle(0)
  }
  return {
    field,
    step() {
      do {
        reporter.clearGjRes()
      } while (!field.isEnd && !next() && reporter.res.length === 0)
      if (field.isEnd) {
        reporter.on_battle_result(field.result, input)
      }
      return {
        waves: reporter.res,
        ended: field.isEnd,
        result: field.isEnd ? field.result : undefined,
        seed: MySampler.getSeedBySeeId(field.battleFieldId),
        round: field.current_round,
        stats: field.isEnd ? reporter.statistics : undefined,
      }
    },
    hit(slot, damage) {
      const team = slot > TEAM_POSITION_INTERVAL ? field.rival_team : field.challenge_team
      team.get_unit_by_pos(slot % TEAM_POSITION_INTERVAL)?.fire_change_hp(damage)
    },
    setTorch(skill) {
      for (const unit of field.challenge_team.all_units()) {
        unit.change_torch_skill(torch, skill)
      }
      torch = skill
    },
    close: () => closeField(field),
  }
}
