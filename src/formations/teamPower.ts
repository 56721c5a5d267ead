import type { FormationVO } from './FormationVO'

/** The hero's own strikes count for every team, but where nobody stands nobody fights. */
export const teamPower = (team: FormationVO): string => (team.getMembers(true).length > 0 ? team.power : '0')
