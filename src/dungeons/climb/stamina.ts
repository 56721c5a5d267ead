// How fast stamina grows. The client and the world calculate it with the same rules.
import type { Recovery } from './tables'

/** the privilege of the hero's office that lets the tower's stamina grow faster */
export const SOONER = 17

/**
 * Seconds for a point of stamina on this floor: the shortest time whose range of floors contains it. `sooner`: the percentage
 * by which the hero's office shortens it.
 */
export function secondsAt(recovery: Recovery, floor: number, sooner = 0): number {
  const bands = Object.entries(recovery).sort(([a], [b]) => Number(a) - Number(b))
  const usual = Number(bands.find(([, [from, to]]) => from <= floor && floor <= to)?.[0] ?? 0)
  return usual - (usual * sooner) / 100
}
