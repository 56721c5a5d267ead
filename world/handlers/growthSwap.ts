import { doStagesPass } from '../../src/partners/passing'
import { cfg } from '../config'
import type { Player } from '../Player'
import { type PartnerState, partnerOf, partnerRow, pushPartner } from './partnerRecords'

/** fields that a partner keeps when growth is swapped */
const IDENTITY = ['code', 'star', 'fetter_cids', 'dresses', 'skin_skill'] as const
const STAGES = ['refining', 'god_level'] as const

const climber = (partner: PartnerState) => ({ ...partner, quality: partnerRow(partner.code)?.quality ?? 0 })

/** Gives a partner the level, breaks and gear of another partner. */
export function grownAs(partner: PartnerState, source: PartnerState): PartnerState {
  const doPass = doStagesPass(cfg.get('Partner').get('Config'), climber(partner), climber(source))
  const kept = doPass ? IDENTITY : [...IDENTITY, ...STAGES]
  return { ...source, ...Object.fromEntries(kept.map((field) => [field, partner[field]])) }
}

/** Swaps the growth of two partners. */
export function swapGrowth(player: Player, first: number, second: number): void {
  const [one, other] = [partnerOf(player, first), partnerOf(player, second)]
  const pair = [grownAs(one, other), grownAs(other, one)]
  for (const partner of pair) {
    player.state.partners[partner.code] = partner
    pushPartner(player, partner)
  }
  for (const part of player.world.parts) {
    part.swapped?.(player, first, second)
  }
}
