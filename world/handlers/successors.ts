// Line-ups of other modes, when a partner has taken over what another one has grown.
import type { Message } from '../../proto'
import { cfg } from '../config'
import type { PartnerState } from './partnerRecords'

type Team = Message<'Res_Formation_Info'>
type Vibes = Message<'Res_Partner_Resonance_Info'>

/** How far a partner has grown: its own levels, and those of the pieces that it wears. */
export const levelsOf = ({ level, sub_equipments = [] }: PartnerState): number =>
  sub_equipments.reduce((sum, piece) => sum + (piece.level ?? 1) - 1, level)

/** Line-ups that a mode sends out together have a group; all others are one of their own. */
const groupOf = ({ formation_id: id }: Team): number => cfg.get('Fight').get('Formation').get(id)?.group ?? -id

const standsIn = (code: number) => (team: Team) => team.formation_data.some(({ value }) => value === code)

function put(team: Team, code: number, place: number): Team {
  team.formation_data = team.formation_data.map((one) => (one.value === place ? { ...one, value: code } : one))
  return team
}

/**
 * The successor stands in for the partner, who has less to fight with now. Who stands there already stays where he is;
 * if he stands beside it, in a line-up of the same group, the two change places. Gives the line-ups that have changed.
 */
export function passPlaces(teams: readonly Team[], partner: number, successor: number): Team[] {
  const others = teams.filter(standsIn(successor))
  return teams.filter(standsIn(partner)).flatMap((team) => {
    const his = others.find((one) => groupOf(one) === groupOf(team))
    if (his === team) {
      return []
    }
    return [put(team, successor, partner), ...(his ? [put(his, partner, successor)] : [])]
  })
}

/** Growth that was lent is lent on, by whoever has it now. */
export function passLoans(teams: readonly Vibes[], partner: number, other: number): Vibes[] {
  const lender = (code: number) => (code === partner ? other : code === other ? partner : code)
  const changed = teams.filter(({ resonance }) => resonance.some(({ value }) => lender(value) !== value))
  for (const team of changed) {
    team.resonance = team.resonance.map(({ key, value }) => ({ key, value: lender(value) }))
  }
  return changed
}
