import { once } from 'node:events'
import { availableParallelism, loadavg } from 'node:os'

/** Waits until a child process has ended and its last message is read. Gives its exit code and the signal that ended it. */
export async function endOf(child) {
  const [end] = await Promise.all([once(child, 'exit'), child.connected && once(child, 'disconnect')])
  return end
}

/** Gives a busy machine's time for work that takes an idle machine this many milliseconds. */
export const whenBusy = (milliseconds) => milliseconds * Math.max(1, loadavg()[0] / availableParallelism())
