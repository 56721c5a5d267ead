import { type Player, Tip } from '../Player'
import { strengthOf } from '../tables/partners/growth'
import { type PartnerState, partnerOf, partnerRow } from './partnerRecords'

const MOST_ROWS = 50

/** What an onlooker is told of a partner's strength; its owner's client works it out exactly. */
function attributesOf({ code, level, star, break_level, refining, god_level }: PartnerState) {
  const row = partnerRow(code)
  const growth = 1 + 0.05 * star + 0.1 * refining + 0.2 * god_level
  const times = ((row?.quality ?? 3) + 0.3 * level + 6 * break_level) * growth
  return Object.entries(strengthOf(row?.orienta ?? 1, times)).map(([key, value]) => ({
    key: Number(key),
    value: String(value),
  }))
}

const powerOf = (partner: PartnerState): number =>
  Math.round(
    attributesOf(partner).reduce((sum, { key, value }) => sum + Number(value) * (key === 1001 ? 0.04 : 0.4), 0),
  )

/** Who has raised this partner highest, and where the player stands. */
export function rankPartners(player: Player, code: number): void {
  if (!partnerRow(code)) {
    player.refuse(Tip.unknownRequest)
  }
  const rows = [...player.world.players.values()]
    .flatMap(({ state }) => {
      const partner = state.partners?.[code]
      return partner ? [{ state, partner, power: powerOf(partner) }] : []
    })
    .sort((a, b) => b.power - a.power)
    .slice(0, MOST_ROWS)
  player.push(31598, { type: code })
  for (const [at, { state, partner, power }] of rows.entries()) {
    const { role_id, name, hero } = state
    const role_info = {
      role_id,
      name,
      head: hero.head,
      head_frame: hero.head_frame,
      refining_id: hero.refining_level,
      title: hero.title,
    }
    const row = { type: code, index: at + 1, value: String(power), partner_info: partner, role_info }
    player.push(31505, row)
    if (state === player.state) {
      player.push(31506, row)
    }
  }
  player.push(31599, { type: code })
}

export function sendOtherPartner(player: Player, roleId: number, code: number, push: 30245 | 31507): void {
  const owner = player.world.players.get(roleId) ?? player.refuse(Tip.unknownRequest)
  const partner = partnerOf(owner, code)
  const record = { ...partner, attribute: attributesOf(partner) }
  if (push === 31507) {
    player.push(31507, { info: record })
  } else {
    player.push(30245, { data: record })
  }
}
