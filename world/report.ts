import { inspect } from 'node:util'

/** Passes faults of a running world on to a developer's pages. */
export const faults = { tell: (_fault: string): void => {} }

/**
 * Logs a fault in the world's code that has ended one request or job; the world goes on. A fault that lasts isn't `isNew`
 * any more: only pages hear of it again, because each save clears their messages.
 */
export function report(what: string, error: unknown, isNew = true): void {
  isNew && console.error(`${what} went wrong:`, error)
  faults.tell(`${what} went wrong: ${inspect(error)}`)
}
