import { inspect } from 'node:util'

/** Passes faults of a running world on to a developer's pages. */
export const faults = { tell: (_fault: string): void => {} }

/** Logs a fault in the world's code that has ended one request or job; the world goes on. */
export function report(what: string, error: unknown): void {
  console.error(`${what} went wrong:`, error)
  faults.tell(`${what} went wrong: ${inspect(error)}`)
}
