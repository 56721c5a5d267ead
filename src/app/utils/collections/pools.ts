/** Pools of empty lists, one queue a key. */
export class ListPool {
  private static readonly queues = new Map<string, unknown[][]>()

  static obtain<T>(key: string): T[] {
    return (queueOf(ListPool.queues, key).shift() ?? []) as T[]
  }

  static free(key: string, list: unknown[]): void {
    list.length = 0
    queueOf(ListPool.queues, key).push(list)
  }

  static warmCache(key: string, count: number): void {
    warm(queueOf(ListPool.queues, key), count, () => [])
  }

  static trimCache(key: string, count: number): void {
    trim(queueOf(ListPool.queues, key), count)
  }

  static clearCache(key: string): void {
    ListPool.queues.delete(key)
  }
}

export interface isIPoolable {
  reset(): void
}
type PoolClass<T extends object = object> = new () => T

/** Pools of objects, one queue a class. */
export class Pool {
  private static readonly queues = new Map<PoolClass, object[]>()

  static obtain<T extends object>(type: PoolClass<T>): T {
    return (queueOf(Pool.queues, type as PoolClass).shift() as T | undefined) ?? new type()
  }

  static free<T extends object>(type: PoolClass<T>, object: T): void {
    ;(object as Partial<isIPoolable>).reset?.()
    queueOf(Pool.queues, type as PoolClass).push(object)
  }

  static warmCache<T extends object>(type: PoolClass<T>, count: number): void {
    warm(queueOf(Pool.queues, type as PoolClass), count, () => new type())
  }

  static trimCache(type: PoolClass, count: number): void {
    trim(queueOf(Pool.queues, type), count)
  }

  static clearCache(type: PoolClass): void {
    Pool.queues.delete(type)
  }
}

function queueOf<Key, Item>(queues: Map<Key, Item[]>, key: Key): Item[] {
  let queue = queues.get(key)
  if (!queue) {
    queue = []
    queues.set(key, queue)
  }
  return queue
}

function warm<Item>(queue: Item[], count: number, make: () => Item): void {
  while (queue.length < count) {
    queue.push(make())
  }
}

function trim(queue: unknown[], count: number): void {
  queue.splice(0, Math.max(queue.length - count, 0))
}
