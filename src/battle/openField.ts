import '../skills/routines'
import { rulesOf } from '../skills/BattleRules'
import type { SkillEffect } from '../skills/effects/SkillEffect'
import type { BattleCfg } from './BattleCfg'
import { BattleField } from './BattleField'
import type { BattleInput } from './BattleInput'
import { BATTLE_TEAM_TYPE, VICTORY_CONDITION } from './BattleUtils'
import { battleDebug } from './battleLog'
import { MySampler } from './MySampler'
import { make_team } from './makeTeam'
import { BattleReporter, type BurntStatus } from './report/BattleReporter'

export interface BattleWatcher {
  /** keeps the readable story of the battle */
  log?: boolean
  /** called for every random number, with the effect whose routine drew it */
  onDraw?(value: number, effect: SkillEffect | undefined): void
  /** called for statuses that torch and tap hits have removed on the live battle */
  onBurnt?(status: BurntStatus): void
}

let lastFieldId = 0

/** Builds both sides with their listeners; the units aren't placed yet. */
export function openField(input: BattleInput, cfg: BattleCfg, watcher: BattleWatcher): BattleField {
  lastFieldId++
  const battleFieldId = lastFieldId
  MySampler.setSeedId(battleFieldId, input.seed)
  const rules = rulesOf(cfg, input.formulaFlag)
  const isPvp = input.pvp ?? false
  const own = make_team(input.challenge_team, BATTLE_TEAM_TYPE.CHALLENGE, isPvp, rules)
  const rival = make_team(input.rival_team, BATTLE_TEAM_TYPE.RIVAL, isPvp, rules)
  const condition = input.condition ?? VICTORY_CONDITION.KILL_ALL
  const battle_level = Math.max(input.challenge_team.playinfos?.level ?? 0, input.rival_team.playinfos?.level ?? 0)
  const reporter = new BattleReporter(battle_level, condition)
  reporter.onBurnt = watcher.onBurnt
  reporter._ClieLog = watcher.log || battleDebug.isLogBattle || battleDebug.isServerLog ? [] : undefined
  const field = new BattleField(own, rival, reporter, {
    fightId: input.id,
    battleFieldId,
    max_round: input.round_max,
    condition,
    batch: input.batch ?? 0,
    battle_level,
    start_hp: input.start_hp ?? {},
  })
  reporter.init(field)
  const { onDraw } = watcher
  if (onDraw) {
    MySampler.trace = (id, value) => id === battleFieldId && onDraw(value, field.running)
  }
  return field
}

export function closeField(field: BattleField): void {
  field.clear()
  field.events.destroy()
  MySampler.clearSeedId(field.battleFieldId)
  MySampler.trace = undefined
}
