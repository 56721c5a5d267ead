// Whom somebody has, and who of them is how good.
import { cfg } from '../../../world/config'
import type { Player } from '../../../world/Player'
import { membersOf } from './gathering'

const LEVELS_OF_STAR = 10
/** a partner of so many stars is worth twice what he was */
const STARS_OF_TALENT = 20
/** partners of this race stand beside any other */
const CREATION = 5

const rowOf = (code: number) => cfg.get('Partner').get('Partner').get(code)
const codesOf = ({ facts }: Player): number[] => Object.keys(facts.partners).map(Number)

export const qualityOf = (code: number): number => rowOf(code)?.quality ?? 0

/** How far he has grown. */
export const growthOf = ({ facts: { partners } }: Player, code: number): number =>
  (partners[code]?.level ?? 0) + LEVELS_OF_STAR * (partners[code]?.star ?? 0)

/** What he is beside others of his level. */
export const talentOf = ({ facts }: Player, code: number): number =>
  qualityOf(code) * (1 + (facts.partners[code]?.star ?? 0) / STARS_OF_TALENT)

/** All of them, the furthest grown first. */
export const byGrowth = (player: Player): number[] =>
  codesOf(player).sort((a, b) => growthOf(player, b) - growthOf(player, a))

/** Those who don't fight, the most talented first. */
export function idleOf(player: Player): number[] {
  const members = membersOf(player)
  const idle = codesOf(player).filter((code) => !members.includes(code))
  return idle.sort((a, b) => talentOf(player, b) - talentOf(player, a))
}

/** Who may stand in the line-up of a race. */
export const ofRace = (player: Player, race: number): number[] =>
  codesOf(player).filter((code) => [race, CREATION].includes(rowOf(code)?.camp ?? 0))
