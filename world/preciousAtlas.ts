// The atlas of precious treasures: treasures bring points, and points raise the atlas's level at once.
import { Tell } from '../proto'
import { SystemType } from '../src/app/items/GameEnum'
import { cfg } from './config'
import type { Player } from './Player'

/** A treasure brings as many points as its quality, and one more for each star. */
function pointsOf({ facts }: Player): number {
  const rows = cfg.get('Precious').get('Precious')
  const owned = Object.values(facts.companions[SystemType.Precious])
  return owned.reduce((sum, { code, star }) => sum + (rows.get(code)?.quality ?? 0) + star - 1, 0)
}

/** Calculated anew each time, because levels may have become cheaper since the points were won. */
export function atlasOf(player: Player): { readonly lv: number; readonly count: number } {
  const levels = cfg.get('Precious').get('PreciousAtlas')
  let [lv, count] = [1, pointsOf(player)]
  for (let next = levels.get(lv, 1); next?.upgrade_cost && count >= next.upgrade_cost; next = levels.get(lv, 1)) {
    count -= next.upgrade_cost
    lv = next.id
  }
  return { lv, count }
}

export const tellPreciousAtlas = (player: Player): void => player.push(Tell.preciousAtlas, atlasOf(player))
