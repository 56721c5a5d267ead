import { once } from 'node:events'

/** Waits until a child process has ended and its last message is read. Gives its exit code and the signal that ended it. */
export async function endOf(child) {
  const [end] = await Promise.all([once(child, 'exit'), child.connected && once(child, 'disconnect')])
  return end
}
