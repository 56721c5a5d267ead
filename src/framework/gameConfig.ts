/** The settings of a deployment, in its asset "config/config". */
export interface GameConfig {
  readonly frameRate: number
  /** key of the local store */
  readonly localDataKey: string
  /** its initialisation vector */
  readonly localDataIv: string
}

/** Reads the settings; throws an error with the reason if they can't be used. */
export function readGameConfig(json: unknown): GameConfig {
  const given = (json ?? {}) as Partial<GameConfig>
  const { frameRate, localDataKey, localDataIv } = given
  if (typeof frameRate !== 'number' || !(frameRate > 0)) {
    throw new Error('config/config has no frameRate')
  }
  if (typeof localDataKey !== 'string' || typeof localDataIv !== 'string' || !localDataKey || !localDataIv) {
    throw new Error('config/config has no key and initialisation vector for the local store')
  }
  return { ...given, frameRate, localDataKey, localDataIv }
}
