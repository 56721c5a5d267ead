// The growth of players' things, for events that reward it.
import { SystemType } from '../src/app/items/GameEnum'
import { AscendKind } from '../src/events/growth'
import type { Player } from './Player'
import { familyOf, type Treasure, type TreasureKind } from './treasures'
import { wornArtifacts } from './wearers'

/**
 * The highest star of an artifact or relic, worn or not. Pieces are compared by family, because an awakening changes the code.
 */
function topStar(player: Player, kind: TreasureKind, code: number): number {
  const worn =
    kind === SystemType.Treasured
      ? wornArtifacts(player)
      : Object.values(player.facts.partners).map(({ relic }) => relic)
  const family = familyOf(kind, { code })
  const pieces = [...worn, ...Object.values(player.facts.gear[kind])].filter(
    (piece) => piece?.code && familyOf(kind, piece as Treasure) === family,
  )
  return Math.max(-1, ...pieces.map((piece) => piece?.star ?? 0))
}

const GROWN: { readonly [cid: number]: ((player: Player, code: number) => number) | undefined } = {
  [AscendKind.star]: ({ facts }, code) => facts.partners[code]?.star ?? -1,
  [AscendKind.artifact]: (player, code) => topStar(player, SystemType.Treasured, code),
  [AscendKind.relic]: (player, code) => topStar(player, SystemType.Relic, code),
  [AscendKind.refining]: ({ facts }, code) => facts.partners[code]?.refining ?? -1,
}

/** The level or star of a thing of the player, by its kind (`cid`, see `AscendKind`); -1 if he doesn't have the thing. */
export const grownTo = (player: Player, cid: number, code: number): number => GROWN[cid]?.(player, code) ?? -1
