import type { BattleInput, TeamRecord, UnitRecord } from '../../../src/battle/BattleInput'
import { makeMonsterTeam } from '../../../src/battle/monsterTeam'
import { TableCfg } from '../../../src/battle/TableCfg'
import { battleRows } from '.'
import { companionSkills } from './skills'
import { DIVINE_POWER, FAIRY, MATRIX } from './units'

export const sampleCfg = new TableCfg(battleRows)

const skillsOf = (code: number): UnitRecord['skills'] =>
  Object.fromEntries(
    companionSkills.filter(({ id }) => String(id).slice(2, 5) === String(code).slice(2, 5)).map(({ id }) => [id, 1]),
  )
const SKILLS = new Map([DIVINE_POWER, FAIRY, MATRIX].map((code) => [code, skillsOf(code)]))

const companion = (code: number, slot_skills?: UnitRecord['slot_skills']): UnitRecord => ({
  pos: 1,
  code,
  base_attribute: {},
  skills: SKILLS.get(code) ?? {},
  slot_skills,
})

/** One companion of each kind beside the line-up. */
const withCompanions = ({ stance, playinfos }: TeamRecord): TeamRecord => ({
  stance,
  playinfos,
  couple_stance: [companion(DIVINE_POWER)],
  beauty_stance: [
    companion(FAIRY, [
      [42200101, 1],
      [42200102, 1],
    ]),
  ],
  matrix_stance: [companion(MATRIX)],
})

/** Two fights of the tables against each other, both sides with their companions. */
export function sampleFight(own: number, rival: number, seed: number): BattleInput {
  const [ownRow, rivalRow] = [own, rival].map((id) => {
    const row = sampleCfg.row('Fight', 'FightConfig', id)
    if (!row) {
      const ids = battleRows.Fight.FightConfig.map((fight) => `${fight.id} ${fight.name}`)
      throw new Error(`no fight ${id}; there are ${ids.join(', ')}`)
    }
    return row
  }) as [(typeof battleRows.Fight.FightConfig)[number], (typeof battleRows.Fight.FightConfig)[number]]
  return {
    id: rival,
    seed,
    round_max: rivalRow.round ?? 15,
    condition: rivalRow.condition,
    challenge_team: withCompanions(makeMonsterTeam(ownRow, sampleCfg)),
    rival_team: withCompanions(makeMonsterTeam(rivalRow, sampleCfg)),
  }
}
