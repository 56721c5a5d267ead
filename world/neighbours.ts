// Servers that play together, for modes that need more players than one server has.
import type { World } from './World'

/** The player's server and its neighbour, always in the same order. */
export function neighbours(world: World, nid: number): number[] {
  const ids = world.servers.map(({ id }) => id)
  const at = ids.indexOf(nid)
  const first = at - (at % 2)
  return at < 0 ? [nid] : ids.slice(first, first + 2)
}

/** The server that keeps the common records of servers that play together. */
export const hostOf = (world: World, nid: number): number => neighbours(world, nid)[0] ?? nid
