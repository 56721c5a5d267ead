// Compares the partners that a player has.
import { cfg } from '../../../world/config'
import type { Player } from '../../../world/Player'
import { Race } from '../../app/items/GameEnum'
import { membersOf } from './gathering'

const LEVELS_OF_STAR = 10
/** with so many stars a partner is worth twice as much */
const STARS_OF_TALENT = 20
/** partners of this race fit into the line-up of any race */

const rowOf = (code: number) => cfg.get('Partner').get('Partner').get(code)
const codesOf = ({ facts }: Player): number[] => Object.keys(facts.partners).map(Number)

export const qualityOf = (code: number): number => rowOf(code)?.quality ?? 0

/** Returns a partner's growth in levels. */
export const growthOf = ({ facts: { partners } }: Player, code: number): number =>
  (partners[code]?.level ?? 0) + LEVELS_OF_STAR * (partners[code]?.star ?? 0)

/** Returns a partner's value compared with others of his level. */
export const talentOf = ({ facts }: Player, code: number): number =>
  qualityOf(code) * (1 + (facts.partners[code]?.star ?? 0) / STARS_OF_TALENT)

/** Returns all partners, the one with the most growth first. */
export const byGrowth = (player: Player): number[] =>
  codesOf(player).sort((a, b) => growthOf(player, b) - growthOf(player, a))

/** Returns the partners outside the line-up, the most talented first. */
export function idleOf(player: Player): number[] {
  const members = membersOf(player)
  const idle = codesOf(player).filter((code) => !members.includes(code))
  return idle.sort((a, b) => talentOf(player, b) - talentOf(player, a))
}

/** Returns the partners that may fight in the line-up of a race. */
export const ofRace = (player: Player, race: number): number[] =>
  codesOf(player).filter((code) => [race, Race.Creation].includes(rowOf(code)?.camp ?? 0))
