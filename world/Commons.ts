import { type Attempts, Kept } from './attempts'
import type { Store } from './Store'

/**
 * The records that belong to no player, such as guilds and auctions: plain JSON. Features add their own fields. The names are
 * stored: `stored.test.ts` holds them.
 */
// biome-ignore lint/suspicious/noEmptyInterface: features fill it
export interface Commons {}

/** name -> the record as it is at first */
export type Beginnings = { readonly [Name in keyof Commons]?: () => Commons[Name] }

/** Keeps the common records of each server, and those that all servers share (server 0). */
export class CommonThings {
  private readonly things = new Map<string, Kept<unknown>>()
  private readonly beginnings = new Map<string, () => unknown>()

  constructor(
    private readonly attempts: Attempts,
    private readonly store: Store,
  ) {
    for (const [key, text] of store.load('commons')) {
      this.add(key, JSON.parse(text), text)
    }
  }

  declare(owner: string, beginnings: Beginnings = {}): void {
    for (const [name, first] of Object.entries<() => unknown>(beginnings)) {
      if (this.beginnings.has(name)) {
        throw new Error(`${owner}: another part has "${name}", too`)
      }
      this.beginnings.set(name, first)
    }
  }

  get<Name extends keyof Commons>(name: Name, nid: number): Commons[Name] {
    const key = `${name}-${nid}`
    const thing = this.things.get(key) ?? this.add(key, this.begin(name))
    return thing.value as Commons[Name]
  }

  /** Returns the present text of each record, under its name in the store. */
  texts(): Map<string, string> {
    return new Map([...this.things].map(([key, { text }]) => [key, text]))
  }

  private begin(name: string): unknown {
    const first = this.beginnings.get(name)
    if (!first) {
      throw new Error(`no part of the world has "${name}"`)
    }
    return first()
  }

  private add(key: string, value: unknown, saved?: string): Kept<unknown> {
    const thing = new Kept(this.attempts, value, (text) => this.store.save('commons', key, () => text), saved)
    this.things.set(key, thing)
    return thing
  }
}
