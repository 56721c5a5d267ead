/*
 * Builds the live team of one side from its record. The team starts with the configured energy, or
 * 0 if none is set; then each kind of unit is wrapped in its own class and placed through the
 * matching setter. Couples, beauties and matrices may be missing, the stance may not.
 */
import type { BattleRules } from '../skills/BattleRules'
import type { TeamRecord } from './BattleInput'
import { BattleTeam } from './BattleTeam'
import { BattleUnit } from './units/BattleUnit'
import { BattleBeauty, BattleCouple, BattleMatrix } from './units/SupportUnits'

/** The units of a team record, each in its place. Without PvP the PvP attributes don't count. */
export function make_team(record: TeamRecord, teamType: number, isPvp: boolean, rules: BattleRules): BattleTeam {
  const team = new BattleTeam(teamType, rules.constants.init_energy ?? 0)
  for (const unit of Object.values(record.stance)) {
    team.set_stance(new BattleUnit(unit, rules, isPvp))
  }
  for (const couple of record.couple_stance ?? []) {
    team.set_couple(new BattleCouple(couple, rules, isPvp))
  }
  for (const beauty of record.beauty_stance ?? []) {
    team.set_beauty(new BattleBeauty(beauty, rules, isPvp))
  }
  for (const matrix of record.matrix_stance ?? []) {
    team.set_matrix(new BattleMatrix(matrix, rules, isPvp))
  }
  return team
}
