// Runs before each test file: all files of a thread share one game, which begins anew without anything that the last one has
// left. A thread for each file would do the same, but its start takes longer.
import { afterAll, afterEach, expect, vi } from 'vitest'
import { gameOfThread } from './game'
import { keepQuiet, toldSince } from './quiet'

vi.restoreAllMocks()
vi.clearAllMocks()
vi.resetModules()
vi.useRealTimers()
vi.unstubAllGlobals()
keepQuiet()
const { beginAnew, keepReady, testing } = gameOfThread()
beginAnew()

/** milliseconds for unfinished work of the test file */
const PATIENCE = 5000

// a window that opened later would open in the next file's client
afterAll(async () => {
  vi.useRealTimers()
  const { settled } = testing
  let over: NodeJS.Timeout | undefined
  await Promise.race([settled(), new Promise((go) => (over = setTimeout(go, PATIENCE)))])
  clearTimeout(over)
  keepReady()
})

afterEach(async ({ task }) => {
  const told = [...toldSince(), ...testing.notes.splice(0)]
  if (task.result?.state === 'fail' && told.length > 0) {
    console.log(told.join('\n'))
  }
  expect(testing.breaches.splice(0).join('\n')).toBe('')
})
