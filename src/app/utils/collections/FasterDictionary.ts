// Part of the toolbox: nothing in the game uses it.
import { NumberExtension } from '../NumberExtension'
import { HashHelpers } from './HashHelpers'

const NONE = -1

/** One key: its neighbours in the chain of its bucket, newest last. */
export class FastNode<K> {
  previous = NONE
  next = NONE

  constructor(
    readonly key: K,
    readonly hashcode: number,
  ) {}
}

/** Hash dictionary whose values lie side by side, in no order. */
export class FasterDictionary<K, V> {
  private values: V[]
  private nodes: FastNode<K>[]
  /** 1 + place of the newest node of each bucket */
  private buckets: number[]
  private used = 0
  private capacity: number
  private collisions = 0

  constructor(capacity = 1) {
    this.capacity = capacity
    this.values = []
    this.nodes = []
    this.buckets = new Array(HashHelpers.getPrime(capacity)).fill(0)
  }

  get count(): number {
    return this.used
  }

  /** The values, dense and unordered. */
  getValuesArray(): readonly V[] {
    return this.values
  }

  add(key: K, value: V): void {
    if (!this.addValue(key, value).added) {
      throw new Error('key 已经存在')
    }
  }

  set(key: K, value: V): void {
    this.addValue(key, value)
  }

  /** Overwrites the value of a present key. */
  addValue(key: K, value: V): { added: boolean; index: number } {
    const hashcode = HashHelpers.getHashCode(key)
    const known = this.find(key, hashcode)
    if (known !== NONE) {
      this.values[known] = value
      return { added: false, index: known }
    }
    if (this.used === this.capacity) {
      this.capacity = HashHelpers.expandPrime(this.used)
    }
    const index = this.used++
    this.nodes[index] = new FastNode(key, hashcode)
    this.values[index] = value
    this.link(index)
    if (this.collisions > this.buckets.length) {
      this.rebuild(HashHelpers.expandPrime(this.collisions))
    }
    return { added: true, index }
  }

  /** The last value moves into the gap. */
  remove(key: K): boolean {
    const index = this.find(key)
    if (index === NONE) {
      return false
    }
    this.unlink(index)
    const last = --this.used
    if (index !== last) {
      this.move(last, index)
    }
    this.nodes.length = last
    this.values.length = last
    return true
  }

  containsKey(key: K): boolean {
    return this.find(key) !== NONE
  }

  getIndex(key: K): number {
    const index = this.find(key)
    if (index === NONE) {
      throw new Error('未找到key')
    }
    return index
  }

  get(key: K): V {
    return this.values[this.getIndex(key)] as V
  }

  /** @public */
  tryGetValue(key: K): V | null {
    const index = this.find(key)
    return index === NONE ? null : (this.values[index] as V)
  }

  trim(): void {
    this.capacity = Math.min(this.capacity, HashHelpers.expandPrime(this.used))
  }

  clear(): void {
    this.fastClear()
    this.values = []
    this.nodes = []
  }

  fastClear(): void {
    this.used = 0
    this.collisions = 0
    this.values.length = 0
    this.nodes.length = 0
    this.buckets.fill(0)
  }

  private bucketOf(hashcode: number): number {
    return (hashcode >>> 0) % this.buckets.length
  }

  private newestIn(bucket: number): number {
    return NumberExtension.toNumber(this.buckets[bucket]) - 1
  }

  private find(key: K, hashcode = HashHelpers.getHashCode(key)): number {
    let at = this.newestIn(this.bucketOf(hashcode))
    while (at !== NONE) {
      const node = this.nodes[at] as FastNode<K>
      // biome-ignore lint/suspicious/noDoubleEquals: a number finds its text
      if (node.hashcode === hashcode && node.key == key) {
        return at
      }
      at = node.previous
    }
    return NONE
  }

  private link(index: number): void {
    const node = this.nodes[index] as FastNode<K>
    const bucket = this.bucketOf(node.hashcode)
    const newest = this.newestIn(bucket)
    node.previous = newest
    node.next = NONE
    if (newest !== NONE) {
      this.collisions++
      ;(this.nodes[newest] as FastNode<K>).next = index
    }
    this.buckets[bucket] = index + 1
  }

  private rebuild(bucketCount: number): void {
    this.buckets = new Array(bucketCount).fill(0)
    this.collisions = 0
    for (let index = 0; index < this.used; index++) {
      this.link(index)
    }
  }

  private unlink(index: number): void {
    const { hashcode, previous, next } = this.nodes[index] as FastNode<K>
    const bucket = this.bucketOf(hashcode)
    if (this.newestIn(bucket) === index) {
      if (next !== NONE) {
        throw new Error('如果 bucket 指向单元格，那么 next 必须不存在。')
      }
      this.buckets[bucket] = previous + 1
    } else if (next === NONE) {
      throw new Error('如果 bucket 指向另一个单元格，则 NEXT 必须存在')
    }
    this.join(previous, next)
  }

  private join(previous: number, next: number): void {
    if (next !== NONE) {
      ;(this.nodes[next] as FastNode<K>).previous = previous
    }
    if (previous !== NONE) {
      ;(this.nodes[previous] as FastNode<K>).next = next
    }
  }

  private move(from: number, to: number): void {
    const node = this.nodes[from] as FastNode<K>
    const bucket = this.bucketOf(node.hashcode)
    if (this.newestIn(bucket) === from) {
      this.buckets[bucket] = to + 1
    }
    this.nodes[to] = node
    this.values[to] = this.values[from] as V
    if (node.next !== NONE) {
      ;(this.nodes[node.next] as FastNode<K>).previous = to
    }
    if (node.previous !== NONE) {
      ;(this.nodes[node.previous] as FastNode<K>).next = to
    }
  }
}
