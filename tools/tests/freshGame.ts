// Runs before each test file: it gets a game of its own, so nothing that others left behind is there. A thread for each
// file would do the same, and take most of the time for its start.
import { afterAll, afterEach, expect, vi } from 'vitest'
import { forgetSpies } from './forgetSpies'
import { keepReady, newGame, shownNames } from './newGame'
import { keepQuiet, toldSince } from './quiet'

forgetSpies()
vi.resetModules()
vi.useRealTimers()
vi.unstubAllGlobals()
// each would keep the whole game before it alive
for (const name of shownNames()) {
  Reflect.deleteProperty(globalThis, name)
}

keepQuiet()
const game = newGame()
const testing = () => game('src/engine/testing.ts') as typeof import('../../src/engine/testing')

/** milliseconds for what a test has held back for good */
const PATIENCE = 5000

// a window that comes only now would be built of the next file's modules
afterAll(async () => {
  vi.useRealTimers()
  const { settled } = testing()
  let over: NodeJS.Timeout | undefined
  await Promise.race([settled(), new Promise((go) => (over = setTimeout(go, PATIENCE)))])
  clearTimeout(over)
  keepReady()
})

afterEach(async ({ task }) => {
  const told = [...toldSince(), ...testing().notes.splice(0)]
  if (task.result?.state === 'fail' && told.length > 0) {
    console.log(told.join('\n'))
  }
  expect(testing().breaches.splice(0).join('\n')).toBe('')
})
