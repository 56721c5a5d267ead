/**
 * Races a promise against a timer that rejects with LATE, a unique symbol callers can tell from
 * other failures.
 */
export const LATE = Symbol('late')

/** An error when it takes longer. */
export const within = <Awaited>(coming: Promise<Awaited>, milliseconds: number): Promise<Awaited> =>
  new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(LATE), milliseconds)
    coming.then(resolve, reject).finally(() => clearTimeout(timer))
  })
