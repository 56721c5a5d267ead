// Stamina comes back by itself, a point at a time, up to a limit; client and server count it alike.
import type { Recovery } from './tables'

export interface Stamina {
  /** as it was stored, and how many seconds ago */
  readonly stored: number
  readonly elapsed: number
  readonly limit: number
  /** seconds for a point; 0: none comes back */
  readonly interval: number
}

/** What is stored above the limit stays. */
export function staminaNow({ stored, elapsed, limit, interval }: Stamina): number {
  if (stored >= limit || interval <= 0) {
    return stored
  }
  return Math.min(stored + Math.max(0, Math.floor(elapsed / interval)), limit)
}

/** Seconds until the next point; 0 when none is to come. */
export function untilNext(stamina: Stamina): number {
  const { elapsed, limit, interval } = stamina
  return interval <= 0 || staminaNow(stamina) >= limit ? 0 : interval - (elapsed % interval)
}

/** the privilege of the hero's office by which stamina of the tower comes back sooner */
export const SOONER = 17

/**
 * Seconds for a point at this floor: the shortest time whose floors take it in. `sooner`: by so many percent less, as the
 * hero's office has it.
 */
export function secondsAt(recovery: Recovery, floor: number, sooner = 0): number {
  const bands = Object.entries(recovery).sort(([a], [b]) => Number(a) - Number(b))
  const usual = Number(bands.find(([, [from, to]]) => from <= floor && floor <= to)?.[0] ?? 0)
  return usual - (usual * sooner) / 100
}
