// Stamina grows by itself up to a limit. The client and the world calculate it with the same rules.
import type { Recovery } from './tables'

export interface Stamina {
  /** the stored value, and the seconds since it was stored */
  readonly stored: number
  readonly elapsed: number
  readonly limit: number
  /** seconds for a point; 0: stamina doesn't grow */
  readonly interval: number
}

/** Stamina above the limit stays, but doesn't grow. */
export function staminaNow({ stored, elapsed, limit, interval }: Stamina): number {
  if (stored >= limit || interval <= 0) {
    return stored
  }
  return Math.min(stored + Math.max(0, Math.floor(elapsed / interval)), limit)
}

/** Seconds until the next point; 0 when stamina doesn't grow. */
export function untilNext(stamina: Stamina): number {
  const { elapsed, limit, interval } = stamina
  return interval <= 0 || staminaNow(stamina) >= limit ? 0 : interval - (elapsed % interval)
}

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
