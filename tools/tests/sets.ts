// In place of world/sets.ts: the tables are the same for all games of a thread, so only its first one makes them. They
// are frozen: whoever writes into one fails, or the next test file would find it.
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
