/**
 * One seeded random stream a battle, keyed by its battle-field id, so that a battle replays from its seed.
 * Every draw of a battle comes from here.
 */
export class MySampler {
  static readonly seedIds = new Map<number, { state: number }>()
  /** For a debug run: hears every draw with its stream and value. */
  static trace: ((id: number, value: number) => unknown) | undefined = undefined

  static random(id: number): number {
    const stream = MySampler.seedIds.get(id) as { state: number }
    // at most 9301 x 233279 + 49297: exact in a double, too long for 32 bits, where a remainder takes many times as long
    const next = 9301 * stream.state + 49297
    stream.state = next - Math.floor(next / 233280) * 233280
    const value = stream.state / 233280
    MySampler.trace?.(id, value)
    return value
  }

  /** A whole number from low to high; nothing is drawn when there is no choice. */
  static randomNumber(low: number, high: number, id: number): number {
    return high <= low ? low : low + Math.floor(MySampler.random(id) * (high - low) + 0.5)
  }

  static setSeedId(id: number, seed: number): void {
    MySampler.seedIds.set(id, { state: seed })
  }

  static getSeedBySeeId(id: number): number {
    return MySampler.seedIds.get(id)?.state ?? 0
  }

  static clearSeedId(id: number): void {
    MySampler.seedIds.delete(id)
  }
}
