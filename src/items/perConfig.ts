import { zq } from '../app/zq'

/** A list worked out from the game tables once; every call gives a copy that the caller may change. */
export function perConfig<T>(compute: () => readonly T[]): () => T[] {
  let tables: unknown = null
  let list: readonly T[] = []
  return () => {
    if (tables !== zq.cfg) {
      list = compute()
      tables = zq.cfg
    }
    return [...list]
  }
}
