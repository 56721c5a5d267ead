// Players that have the fishing page open: they see the bites at their boats and at those of others.
import { Tell } from '../../../proto'
import { FishingVar, placeOf, SEATS } from '../../../src/life/fishing/FishingVar'
import type { Player } from '../../Player'
import { FISHING } from '../../tables/fishing'
import { wakesAt, waters } from './contest'
import { allFish } from './records'

/** seconds between two bites at the boats of others */
const LATER = 50
const COMMON = 12

const watching = new WeakMap<Player, { ground: number; until: number }>()

export const isWatching = (player: Player): boolean => watching.has(player)

export function watch(player: Player, kind: number): void {
  if (kind === FishingVar.EnterViewType.Enter) {
    watching.set(player, { ground: watching.get(player)?.ground ?? 0, until: player.world.now() })
  } else {
    watching.delete(player)
  }
}

/** `ground`: the ground that the client shows */
export function lookAt(player: Player, ground: number): void {
  watching.set(player, { ground, until: player.world.now() })
}

export function showOthers(player: Player): void {
  const view = watching.get(player)
  const now = player.world.now()
  if (!view || view.until >= now || wakesAt(now) > now) {
    return
  }
  const { places } = waters(player.world, player.state.nid)
  for (const place of SEATS.map((seat) => placeOf(view.ground, seat))) {
    const role = places[place]?.role
    const bites = Math.floor((now + 13 * place) / LATER)
    if (role && role !== player.state.role_id && bites > Math.floor((view.until + 13 * place) / LATER)) {
      player.push(Tell.fishingCatch, {
        id: FISHING,
        key: place,
        value: allFish()[(7 * place + 5 * bites) % COMMON]?.id ?? 1,
      })
    }
  }
  view.until = now
}
