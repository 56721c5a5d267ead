interface Entry<Listener> {
  readonly listener: Listener
  readonly target: unknown
}

/** Listeners by event, each with the object that it is called on, in the order of their registration. */
export class Listeners<Listener> {
  private readonly lists = new Map<string, Entry<Listener>[]>()

  add(event: string, listener: Listener, target: unknown): void {
    const list = this.lists.get(event)
    if (list) {
      list.push({ listener, target })
    } else {
      this.lists.set(event, [{ listener, target }])
    }
  }

  /** Removes the first entry that fits; without a listener, the target's first one. */
  remove(event: string, listener: Listener | null | undefined, target: unknown): void {
    const list = this.lists.get(event) ?? []
    const at = list.findIndex((entry) => entry.target === target && (!listener || entry.listener === listener))
    if (at >= 0) {
      list.splice(at, 1)
    }
    if (list.length === 0) {
      this.lists.delete(event)
    }
  }

  has(event: string, listener: Listener, target: unknown): boolean {
    return !!this.lists.get(event)?.some((entry) => entry.target === target && entry.listener === listener)
  }

  hears(event: string): boolean {
    return this.lists.has(event)
  }

  /** A copy, since a listener may change the list. */
  of(event: string): readonly Entry<Listener>[] {
    const list = this.lists.get(event)
    return list ? [...list] : []
  }

  clear(): void {
    this.lists.clear()
  }
}
