import type { FormationVO } from './FormationVO'

/** Gives the power of a team, 0 without partners: the hero's own attacks count for every team, but he can't fight alone. */
export const teamPower = (team: FormationVO): string => (team.getMembers(true).length > 0 ? team.power : '0')
