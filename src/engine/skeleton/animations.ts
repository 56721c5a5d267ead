import { type Dictionary, readAnimation } from './animation'
import type { AnimationData } from './data'
import type { AnimationJson } from './format'

/**
 * All of a figure. Each is read when it is first played, since most figures never play half of theirs; until then it is
 * kept as text, which takes half the memory.
 */
export class Animations {
  readonly names: readonly string[]
  private readonly unread: Map<string, string>
  private readonly known = new Map<string, AnimationData>()

  constructor(
    files: { readonly [name: string]: AnimationJson },
    private readonly dictionary: Dictionary,
  ) {
    this.names = Object.keys(files)
    this.unread = new Map(Object.entries(files).map(([name, file]) => [name, JSON.stringify(file)]))
  }

  has(name: string): boolean {
    return this.known.has(name) || this.unread.has(name)
  }

  get(name: string): AnimationData | undefined {
    const file = this.unread.get(name)
    if (file !== undefined) {
      this.known.set(name, readAnimation(name, JSON.parse(file) as AnimationJson, this.dictionary))
      this.unread.delete(name)
    }
    return this.known.get(name)
  }
}
