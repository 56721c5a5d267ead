/** beyond it, engines look keys up one by one */
const FAR = 2 ** 30

/**
 * An object for values by id. One that grows as usual keeps room for all the numbers below its highest id: 12 KB for a
 * single attribute. This one holds only what is in it.
 */
export function byId<Value>(entries: Iterable<readonly [id: string | number, value: Value]>): { [id: string]: Value } {
  const values: { [id: string]: Value | undefined } = { [FAR]: undefined }
  delete values[FAR]
  for (const [id, value] of entries) {
    values[id] = value
  }
  return values as { [id: string]: Value }
}
