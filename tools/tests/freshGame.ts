// Runs before each test file: gives it a new game without anything that other files have left. A thread for each file would
// do the same, but its start takes longer.
import { afterAll, afterEach, expect, vi } from 'vitest'
import { forgetSpies } from './forgetSpies'
import { keepReady, newGame, shownNames } from './newGame'
import { keepQuiet, toldSince } from './quiet'

forgetSpies()
vi.resetModules()
vi.useRealTimers()
vi.unstubAllGlobals()
// each of these names would keep the previous game in memory
for (const name of shownNames()) {
  Reflect.deleteProperty(globalThis, name)
}

keepQuiet()
const game = newGame()
const testing = () => game('src/engine/testing.ts') as typeof import('../../src/engine/testing')

/** milliseconds for unfinished work of the test file */
const PATIENCE = 5000

// a window that opened later would use modules of the next file's game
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
