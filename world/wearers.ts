// The wearers of gear: partners wear all kinds, and the hero wears an artifact.
import { SystemType } from '../src/app/items/GameEnum'
import { heroArtifact } from '../src/role/heroArtifact'
import { type PartnerState, partnerOf, pushPartner } from './handlers/partnerRecords'
import { pushHero } from './handlers/role'
import { isOpen } from './openings'
import { type Player, Tip } from './Player'

export type Wearer = { code?: number } & Pick<PartnerState, 'artifact' | 'relic' | 'plaid' | 'souls' | 'monster_souls'>

const isHero = ({ state }: Player, { code }: Wearer): boolean => code === state.hero.code

export const wearersOf = ({ state }: Player): Wearer[] => [...Object.values(state.partners), state.hero]

/** The artifacts that the hero and the partners wear, for reading only. */
export const wornArtifacts = ({ facts }: Player) =>
  [...Object.values(facts.partners), facts.hero].flatMap(({ artifact }) => (artifact?.code ? [artifact] : []))

/** The hero or a partner of the player; refuses if he doesn't have that partner. */
export const wearerOf = (player: Player, code: number): Wearer =>
  isHero(player, { code }) ? player.state.hero : partnerOf(player, code)

/** Refuses kinds of gear for which the hero has no place, or none yet. */
export function checkPlace(player: Player, wearer: Wearer, kind: number): void {
  if (isHero(player, wearer)) {
    if (kind !== SystemType.Treasured) {
      player.refuse(Tip.unknownRequest)
    }
    if (!isOpen(player, heroArtifact())) {
      player.refuse(Tip.notOpen)
    }
  }
}

export function pushWearer(player: Player, wearer: Wearer): void {
  if (isHero(player, wearer)) {
    pushHero(player)
  } else {
    pushPartner(player, wearer as PartnerState)
  }
}
