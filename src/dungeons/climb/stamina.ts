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

/** Seconds for a point at this floor: the shortest time whose floors take it in. */
export function secondsAt(recovery: Recovery, floor: number): number {
  const bands = Object.entries(recovery).sort(([a], [b]) => Number(a) - Number(b))
  return Number(bands.find(([, [from, to]]) => from <= floor && floor <= to)?.[0] ?? 0)
}
