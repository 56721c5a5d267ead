// Part of the toolbox: nothing in the game uses it.
/** An unordered list with a capacity. The last element takes the place of a removed one. */
export class Bag<T> {
  private readonly elements: (T | undefined)[] = []
  private count = 0

  constructor(private capacity = 64) {}

  get size(): number {
    return this.count
  }

  getCapacity(): number {
    return this.capacity
  }

  isEmpty(): boolean {
    return this.count === 0
  }

  add(element: T): void {
    if (this.count === this.capacity) {
      this.capacity = Math.floor(this.capacity * 1.5) + 1
    }
    this.elements[this.count++] = element
  }

  addAll(bag: Bag<T>): void {
    for (let at = 0; at < bag.count; at++) {
      this.add(bag.elements[at] as T)
    }
  }

  get(index: number): T | undefined {
    if (index >= this.capacity) {
      throw new Error('ArrayIndexOutOfBoundsException')
    }
    return this.elements[index]
  }

  /** @public */
  safeGet(index: number): T | undefined {
    if (index >= this.capacity) {
      this.capacity = Math.floor((index * 7) / 4) + 1
    }
    return this.elements[index]
  }

  set(index: number, element: T): void {
    if (index >= this.capacity) {
      this.capacity = index * 2
    }
    this.elements[index] = element
    this.count = index + 1
  }

  /** @public */
  ensureCapacity(size: number): void {
    if (size >= this.capacity) {
      this.capacity = size * 2
    }
  }

  removeAt(index: number): T | undefined {
    const removed = this.elements[index]
    this.elements[index] = this.elements[--this.count]
    this.elements[this.count] = undefined
    return removed
  }

  remove(element: T): boolean {
    for (let at = 0; at < this.count; at++) {
      // biome-ignore lint/suspicious/noDoubleEquals: a number finds its text
      if (this.elements[at] == element) {
        this.removeAt(at)
        return true
      }
    }
    return false
  }

  removeAll(bag: Bag<T>): boolean {
    let removed = false
    for (let at = 0; at < bag.count; at++) {
      removed = this.remove(bag.elements[at] as T) || removed
    }
    return removed
  }

  contains(element: T): boolean {
    return this.elements.indexOf(element) >= 0 && this.elements.indexOf(element) < this.count
  }

  clear(): void {
    this.elements.length = 0
    this.count = 0
  }
}

export const defaultEquals = (a: unknown, b: unknown): boolean => a === b

export class Node<T> {
  next: Node<T> | undefined = undefined

  constructor(public element: T) {}
}

export class LinkedList<T> {
  private head: Node<T> | undefined = undefined
  private count = 0

  constructor(private readonly equals: (a: T, b: T) => boolean = defaultEquals) {}

  push(element: T): void {
    this.insert(element, this.count)
  }

  insert(element: T, index: number): boolean {
    if (index < 0 || index > this.count) {
      return false
    }
    const node = new Node(element)
    const before = this.nodeAt(index - 1)
    node.next = before ? before.next : this.head
    if (before) {
      before.next = node
    } else {
      this.head = node
    }
    this.count++
    return true
  }

  removeAt(index: number): T | undefined {
    const node = this.nodeAt(index)
    if (!node) {
      return undefined
    }
    const before = this.nodeAt(index - 1)
    if (before) {
      before.next = node.next
    } else {
      this.head = node.next
    }
    this.count--
    return node.element
  }

  remove(element: T): T | undefined {
    return this.removeAt(this.indexOf(element))
  }

  indexOf(element: T): number {
    return this.toArray().findIndex((one) => this.equals(element, one))
  }

  isEmpty(): boolean {
    return this.count === 0
  }

  size(): number {
    return this.count
  }

  clear(): void {
    this.head = undefined
    this.count = 0
  }

  toString(): string {
    return this.toArray().join(', ')
  }

  private toArray(): T[] {
    const elements: T[] = []
    for (let node = this.head; node; node = node.next) {
      elements.push(node.element)
    }
    return elements
  }

  private nodeAt(index: number): Node<T> | undefined {
    let node = index < 0 ? undefined : this.head
    for (let at = 0; at < index && node; at++) {
      node = node.next
    }
    return node
  }
}
