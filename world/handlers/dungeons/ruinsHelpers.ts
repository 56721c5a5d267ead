// Partners that the player doesn't own and that join a run through the ruins.
import { FormConst } from '../../../src/app/items/teams/FormConst'
import { CardVO } from '../../../src/partners/CardVO'
import type { Player } from '../../Player'
import { asAnybody } from '../../standIn'
import { roster } from '../../tables/partners/roster'
import { newPartner, type PartnerState } from '../partnerRecords'

const STAR = 5
const AHEAD = 10

/** Returns the partners that the player doesn't own and that haven't joined the run. */
export const helpersFor = ({ state }: Player): number[] => {
  const { helpers = [] } = state.copies[FormConst.Ruins] ?? {}
  return roster.map(({ id }) => id).filter((id) => !state.partners[id] && !helpers.includes(id))
}

/** Makes a helper. It has no equipment, but a higher level than the player's best partner. */
export function helperOf({ state }: Player, code: number): PartnerState {
  const best = Object.values(state.partners).reduce(
    (most, one) => (one.level > most.level ? one : most),
    newPartner(code),
  )
  return { ...newPartner(code), level: best.level + AHEAD, break_level: best.break_level, star: STAR, is_cheer: 1 }
}

/** The helpers with their attributes, as messages show the partners of other players. */
export function offerOf(player: Player, codes: readonly number[]) {
  return codes.map((code) => {
    const helper = helperOf(player, code)
    const attributes = asAnybody(() => new CardVO(helper as never).getAttributes({ all: true }).toFinally())
    const { level, break_level, star } = helper
    const attribute = Object.entries(attributes).map(([key, value]) => ({ key: Number(key), value: String(value) }))
    return { code, level, break_level, star, attribute }
  })
}
