// Measures pauses of the world during work that is done in pieces.
const LIMIT = 60_000

/** The longest time between two moments at which the process could have answered. */
export async function longestPause(isOver: () => boolean): Promise<number> {
  const start = performance.now()
  let longest = 0
  for (let last = start; !isOver(); ) {
    await new Promise((resolve) => setImmediate(resolve))
    const now = performance.now()
    longest = Math.max(longest, now - last)
    last = now
    if (now > start + LIMIT) {
      throw new Error('this is never over')
    }
  }
  return longest
}
