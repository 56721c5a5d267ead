type Key<T> = (thing: T) => number
type Order<T> = (a: T, b: T) => number

/** A list order: the first key in which two things differ decides, the lower value comes first. */
export function lowestFirst<T>(...keys: readonly Key<T>[]): Order<T> {
  return (a, b) => {
    for (const key of keys) {
      const difference = key(a) - key(b)
      if (difference !== 0) {
        return difference
      }
    }
    return 0
  }
}

/** The same, with the higher value first. */
export function highestFirst<T>(...keys: readonly Key<T>[]): Order<T> {
  const order = lowestFirst(...keys)
  return (a, b) => order(b, a)
}

interface Countable {
  readonly count: number
  clone(): this
}

/** One copy for all things with the same key, with their number as its count. */
export function fold<T extends Countable>(things: readonly T[], keyOf: (thing: T) => number): T[] {
  const stacks = new Map<number, { first: T; count: number }>()
  for (const thing of things) {
    const stack = stacks.get(keyOf(thing))
    if (stack) {
      stack.count++
    } else {
      stacks.set(keyOf(thing), { first: thing, count: 1 })
    }
  }
  return [...stacks.values()].map(({ first, count }) => {
    const copy = first.clone() as T & { update(record: object, keepOthers: boolean): T }
    return copy.update({ count }, true)
  })
}
