import { cfg } from '../config'
import type { Player } from '../Player'
import { type PartnerState, partnerOf, partnerRow, pushPartner } from './partnerRecords'

/** who a partner is stays with it */
const IDENTITY = ['code', 'star', 'fetter_cids', 'dresses', 'skin_skill'] as const
const STAGES = ['refining', 'god_level'] as const

/** Sage stages pass only between partners that could have reached them. */
function canBeSage({ code, star }: PartnerState): boolean {
  const [quality, least] = cfg.get('Partner').get('Config').sage_quality
  return (partnerRow(code)?.quality ?? 0) >= quality && star >= least
}

/** A partner with the level, break and gear of another one. */
export function grownAs(partner: PartnerState, source: PartnerState): PartnerState {
  const kept = canBeSage(partner) && canBeSage(source) ? IDENTITY : [...IDENTITY, ...STAGES]
  return { ...source, ...Object.fromEntries(kept.map((field) => [field, partner[field]])) }
}

/** Two partners take over each other's. */
export function swapGrowth(player: Player, first: number, second: number): void {
  const [one, other] = [partnerOf(player, first), partnerOf(player, second)]
  const pair = [grownAs(one, other), grownAs(other, one)]
  for (const partner of pair) {
    player.state.partners[partner.code] = partner
    pushPartner(player, partner)
  }
}
