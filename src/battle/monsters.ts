// Turns the monsters of a fight into a team, like a player's line-up.
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { ReportTeam } from '../app/cfg/fights'
import type { FightRow } from './BattleCfg'
import { makeMonsterTeam } from './monsterTeam'
import { fightTables } from './service/fightTables'

const pairs = (values: { readonly [key: string]: number | string }) =>
  Object.entries(values).map(([key, value]) => ({ key: Number(key), value }))

/** The monsters of a fight, with their attributes and skills. */
export function monstersOf(fightId: number): ReportTeam {
  const shown = CfgUtils.getTeamInFightCfg(fightId)
  const fight = CfgUtils.getFightCfg(fightId) as FightRow | null
  const stance = fight ? makeMonsterTeam(fight, fightTables()).stance : {}
  return {
    ...shown,
    // no player has these units: a view must not ask the server for more data on them
    lead: { ...shown.lead, role_id: 0 },
    stance: (shown.stance ?? []).map((unit) => {
      const { base_attribute = {}, skills = {} } = stance[unit.pos ?? 0] ?? {}
      const attribute = pairs(base_attribute).map(({ key, value }) => ({ key, value: String(value) }))
      return { ...unit, attribute, skills: pairs(skills) }
    }),
  }
}

/** The same team for a line-up page, without the special looks of monsters. */
export const asShown = (team: ReportTeam): ReportTeam => ({
  ...team,
  stance: (team.stance ?? []).map((unit) => ({ ...unit, dresses: [] })),
})
