// Replaces world/sets.ts in tests: all games of a thread share the tables, which only the first one makes. They are frozen,
// so that a test that writes into them fails instead of changing them for the next file.
import { once } from '../../src/engine/testing'

type Sets = typeof import('../../world/sets')

function frozen<T>(value: T): T {
  if (typeof value === 'object' && value !== null) {
    Object.values(value).forEach(frozen)
    Object.freeze(value)
  }
  return value
}

export const { sets, text, version } = once('game tables', () => {
  const { sets, text, version }: Sets = require('../../world/sets')
  return { sets: frozen(sets), text, version }
})
