import { once } from 'node:events'
import { availableParallelism, loadavg } from 'node:os'

/**
 * Waits until a child process has ended and its last message is read. Gives its exit code and the signal that ended it.
 * @param {import('node:child_process').ChildProcess} child
 * @returns {Promise<[code: number | null, signal: string | null]>}
 */
export async function endOf(child) {
  const [[code, signal]] = await Promise.all([once(child, 'exit'), child.connected && once(child, 'disconnect')])
  return [code, signal]
}

/**
 * Gives a busy machine's time for work that takes an idle machine this many milliseconds.
 * @param {number} milliseconds
 */
export function whenBusy(milliseconds) {
  const [waiting = 0] = loadavg()
  return milliseconds * Math.max(1, waiting / availableParallelism())
}

const STEPS = 10

/**
 * Calls a function after this many milliseconds, later on a busy machine. The time is counted in steps, because a computer
 * that wakes from its sleep runs out-of-date timers before it reads any message.
 * @param {number} milliseconds
 * @param {() => void} act
 */
export function afterSilence(milliseconds, act) {
  let left = STEPS
  const timer = setInterval(() => {
    left--
    if (left === 0) {
      clearInterval(timer)
      act()
    }
  }, whenBusy(milliseconds) / STEPS)
  return timer.unref()
}
