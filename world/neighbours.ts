// Which servers play together where a mode needs more people than one has.
import type { World } from './World'

/** The player's server and the one beside it, always in the same order. */
export function neighbours(world: World, nid: number): number[] {
  const ids = world.servers.map(({ id }) => id)
  const at = ids.indexOf(nid)
  const first = at - (at % 2)
  return at < 0 ? [nid] : ids.slice(first, first + 2)
}

/** The one of them that keeps what they share. */
export const hostOf = (world: World, nid: number): number => neighbours(world, nid)[0] ?? nid
