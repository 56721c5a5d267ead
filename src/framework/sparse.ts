/** beyond it, engines look keys up one by one */
const FAR = 2 ** 30

/**
 * A new object for values by id. A usual object keeps room for all numbers below its highest id: 12 KB for a single attribute.
 * This one holds only its entries.
 */
export function forIds<Values extends object>(empty: Values): Values {
  const values = empty as { [id: number]: unknown }
  values[FAR] = undefined
  delete values[FAR]
  return empty
}

export function byId<Value>(entries: Iterable<readonly [id: string | number, value: Value]>): { [id: string]: Value } {
  const values = forIds<{ [id: string]: Value }>({})
  for (const [id, value] of entries) {
    values[id] = value
  }
  return values
}
