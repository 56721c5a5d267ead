import type { Draft, Message } from '../../proto'
import { Tell } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { MsgAction } from '../../src/app/items/GlobalConst'
import { CHIP } from '../../src/app/items/things'
import { PARTS } from '../../src/equipment/rules'
import { cfg } from '../config'
import { type Player, type Reward, Tip } from '../Player'

type Growth = 'code' | 'level' | 'break_level' | 'star' | 'refining' | 'god_level' | 'fetter_cids' | 'dresses'
export type PartnerState = Omit<Draft<Message<'Partner'>>, Growth> & Pick<Message<'Partner'>, Growth>

declare module '../Player' {
  interface State {
    partners: { [code: number]: PartnerState }
  }
}

const SKIN_OF_PARTNER = 49_000_000

export const newPartner = (code: number): PartnerState => ({
  code,
  level: 1,
  break_level: 0,
  star: 0,
  refining: 0,
  god_level: 0,
  fetter_cids: [],
  dresses: [{ key: code + SKIN_OF_PARTNER, value: 0 }],
})

export const partnerRow = (code: number) => cfg.get('Partner').get('Partner').get(code)

/** Returns a partner of the player; refuses if the player doesn't own it. */
export function partnerOf(player: Player, code: number): PartnerState {
  return player.state.partners[code] ?? player.refuse(Tip.unknownRequest)
}

/** Whether a partner has all stars and needs no more chips. */
export const isFullStar = ({ star }: Pick<PartnerState, 'star'>): boolean =>
  !cfg.get('Partner').get('PartnerStar').get(star, 1)

/** The first piece of equipment for a slot. */
export const firstPiece = (part: number | undefined): number =>
  cfg
    .get('Equip')
    .get('Equip')
    .values.find((row) => row.part === part)?.id ?? 0

/**
 * Adds the missing pieces of equipment. Records have only pieces that have grown, but a client leaves a piece unchanged that
 * isn't in a message.
 */
export function withAllPieces(partner: PartnerState): PartnerState {
  const grown = partner.sub_equipments ?? []
  const parts = grown.map(({ code = 0 }) => cfg.get('Equip').get('Equip').get(code)?.part)
  const others = PARTS.filter((part) => !parts.includes(part)).map((part) => ({
    code: firstPiece(part),
    level: 1,
    break_level: 0,
  }))
  return { ...partner, sub_equipments: [...grown, ...others] }
}

export function pushPartner(player: Player, partner: PartnerState, action: number = MsgAction.Update): void {
  player.push(Tell.partner, { action, partner: withAllPieces(partner) })
}

/** Gives a partner, or its chips if the player has it already. */
export function givePartner(player: Player, code: number, count: number): void {
  const star = code % 100
  const base = code - star
  const row = partnerRow(base) ?? player.refuse(Tip.unknownRequest)
  const isNew = !player.state.partners[base]
  if (isNew) {
    const partner = { ...newPartner(base), star }
    player.state.partners[base] = partner
    pushPartner(player, partner, MsgAction.Add)
  }
  const spare = count - (isNew ? 1 : 0)
  const chips = chipsFor(row.quality ?? 0)
  const ofStars = cfg.get('Partner').get('PartnerStar').get(star)?.reborn_fragment_return ?? 0
  if (spare > 0) {
    player.giveForDouble(base + CHIP, spare * (chips + ofStars))
  }
}

/** The chips that a new partner of this quality costs. */
export const chipsFor = (quality: number): number =>
  cfg.get('Partner').get('Config').combine_debris[quality - 3] ?? Number.POSITIVE_INFINITY

/** Replaces partners that the player owns by their chips. */
export const asItComes = ({ facts }: Player, things: readonly Reward[]): Reward[] =>
  things.map(([code, count]) =>
    facts.partners[code] ? [code + CHIP, count * chipsFor(partnerRow(code)?.quality ?? 0)] : [code, count],
  )

/** Takes costs that a row of the tables may not have. */
export function payFor(player: Player, cost: readonly ItemPair[] | undefined): void {
  player.pay(cost ?? [])
}
