// Stamina grows by itself up to a limit. The client and the world calculate it with the same rules.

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
