import { CardModel } from '../../src/partners/CardModel'
import { type Player, Tip } from '../Player'
import { asClient, canStandIn } from '../standIn'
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

const roughPowerOf = (partner: PartnerState): number =>
  Math.round(
    attributesOf(partner).reduce((sum, { key, value }) => sum + Number(value) * (key === 1001 ? 0.04 : 0.4), 0),
  )

/** what a player's partners are worth, as long as they stay as they are */
const known = new WeakMap<Player, { readonly stamp: string; readonly powers: ReadonlyMap<number, number> }>()

/** As the owner's own client shows it. */
function powerOf(owner: Player, code: number, isFresh: boolean): number | undefined {
  const { partners = {} } = owner.state
  const stamp = JSON.stringify(partners)
  let entry = known.get(owner)
  if ((isFresh || entry?.stamp !== stamp) && canStandIn(owner)) {
    const codes = Object.keys(partners).map(Number)
    const powers = asClient(owner, () => codes.map((one) => [one, Number(CardModel.ins.getCard(one)?.power)] as const))
    entry = { stamp, powers: new Map(powers) }
    known.set(owner, entry)
  }
  return entry?.powers.get(code)
}

/** Who has raised this partner highest, and where the player stands. */
export function rankPartners(player: Player, code: number): void {
  if (!partnerRow(code)) {
    player.refuse(Tip.unknownRequest)
  }
  const rows = [...player.world.players.values()]
    .flatMap((owner) => {
      const partner = owner.state.partners?.[code]
      return partner ? [{ owner, state: owner.state, partner, power: roughPowerOf(partner) }] : []
    })
    .sort((a, b) => b.power - a.power)
    // the exact power takes long to work out: only for those who will be seen
    .slice(0, MOST_ROWS)
    .map((row) => ({ ...row, power: powerOf(row.owner, code, row.owner === player) ?? row.power }))
    .sort((a, b) => b.power - a.power)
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

/** A partner as others see it. */
export function toldPartner(owner: Player, code: number) {
  const partner = partnerOf(owner, code)
  return { ...partner, attribute: attributesOf(partner) }
}

export function sendOtherPartner(player: Player, roleId: number, code: number, push: 30245 | 31507): void {
  const owner = player.world.players.get(roleId) ?? player.refuse(Tip.unknownRequest)
  const record = toldPartner(owner, code)
  if (push === 31507) {
    player.push(31507, { info: record })
  } else {
    player.push(30245, { data: record })
  }
}
