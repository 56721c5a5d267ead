// How far players have let things grow.
import { AscendKind } from '../src/events/growth'
import type { Player } from './Player'
import { familyOf, type Treasure, type TreasureKind } from './treasures'

/** The highest star of an artifact or relic, worn or not; an awakening has changed its code. */
function topStar(player: Player, kind: TreasureKind, code: number): number {
  const { partners, hero } = player.facts
  const worn = [...Object.values(partners).map(({ artifact, relic }) => (kind === 320 ? artifact : relic))]
  if (kind === 320) {
    worn.push(hero.artifact)
  }
  const family = familyOf(kind, { code })
  const pieces = [...worn, ...Object.values(player.facts.gear[kind])].filter(
    (piece) => piece?.code && familyOf(kind, piece as Treasure) === family,
  )
  return Math.max(-1, ...pieces.map((piece) => piece?.star ?? 0))
}

const GROWN: { readonly [cid: number]: ((player: Player, code: number) => number) | undefined } = {
  [AscendKind.star]: ({ facts }, code) => facts.partners[code]?.star ?? -1,
  [AscendKind.artifact]: (player, code) => topStar(player, 320, code),
  [AscendKind.relic]: (player, code) => topStar(player, 360, code),
  [AscendKind.refining]: ({ facts }, code) => facts.partners[code]?.refining ?? -1,
}

/** `cid`: what grows, see `AscendKind`; -1 for who hasn't got it. */
export const grownTo = (player: Player, cid: number, code: number): number => GROWN[cid]?.(player, code) ?? -1
