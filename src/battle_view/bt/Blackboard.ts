let made = 0

/** The values that the nodes of a tree share, by key. */
export class Blackboard {
  readonly id = `${this.constructor.name}${++made}`
  private readonly notes = new Map<string, unknown>()

  write(key: string, value: unknown): void {
    this.notes.set(key, value)
  }

  // biome-ignore lint/suspicious/noExplicitAny: the code that reads a key knows the type of its value
  read<T = any>(key: string): T | undefined {
    return this.notes.get(key) as T | undefined
  }

  has(key: string): boolean {
    return this.notes.has(key)
  }

  /** Answers whether there was anything under the key. */
  delete(key: string): boolean {
    return this.notes.delete(key)
  }

  clear(): void {
    this.notes.clear()
  }

  forEach(fn: (value: unknown, key: string) => void): void {
    this.notes.forEach(fn)
  }

  get size(): number {
    return this.notes.size
  }
}

/** Shared by all trees. */
export const globalboard = new Blackboard()
