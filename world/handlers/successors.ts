// Changes line-ups of other modes after two partners have exchanged their growth.
import type { Message } from '../../proto'
import { cfg } from '../config'
import type { PartnerState } from './partnerRecords'

type Team = Message<'Res_Formation_Info'>
type Vibes = Message<'Res_Partner_Resonance_Info'>

/** A partner's levels with those of its equipment. */
export const levelsOf = ({ level, sub_equipments = [] }: PartnerState): number =>
  sub_equipments.reduce((sum, piece) => sum + (piece.level ?? 1) - 1, level)

/** The group of a line-up, which a mode uses at the same time. Other line-ups are a group of their own. */
const groupOf = ({ formation_id: id }: Team): number => cfg.get('Fight').get('Formation').get(id)?.group ?? -id

const standsIn = (code: number) => (team: Team) => team.formation_data.some(({ value }) => value === code)

function put(team: Team, code: number, place: number): Team {
  team.formation_data = team.formation_data.map((one) => (one.value === place ? { ...one, value: code } : one))
  return team
}

/**
 * Replaces a partner by its successor, which has more growth now. If both stand in line-ups of the same group, they swap
 * places; in the same line-up both stay. Returns the changed line-ups.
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

/** Changes the partner whose growth a line-up borrows, after that growth went to another partner. */
export function passLoans(teams: readonly Vibes[], partner: number, other: number): Vibes[] {
  const lender = (code: number) => (code === partner ? other : code === other ? partner : code)
  const changed = teams.filter(({ resonance }) => resonance.some(({ value }) => lender(value) !== value))
  for (const team of changed) {
    team.resonance = team.resonance.map(({ key, value }) => ({ key, value: lender(value) }))
  }
  return changed
}
