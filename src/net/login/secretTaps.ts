/** unmarked places of the login page, the last one last */
export const SECRET_PLACES = ['mm1', 'mm2', 'mm3'] as const
export type SecretPlace = (typeof SECRET_PLACES)[number]

const TAPS = 2

/** Counts taps that only testers know of. */
export class SecretTaps {
  private readonly counts = { mm1: 0, mm2: 0, mm3: 0 }

  /** Whether this tap was the last of exactly two on each place. */
  tap(place: SecretPlace): boolean {
    this.counts[place]++
    return place === 'mm3' && SECRET_PLACES.every((one) => this.counts[one] === TAPS)
  }
}
