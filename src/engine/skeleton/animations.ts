import { type Dictionary, readAnimation } from './animation'
import type { AnimationData } from './data'
import type { AnimationJson } from './format'

/** All of a figure. Each is read when it is first played, since most figures never play half of theirs. */
export class Animations {
  readonly names: readonly string[]
  private readonly unread: Map<string, AnimationJson>
  private readonly known = new Map<string, AnimationData>()

  constructor(
    files: { readonly [name: string]: AnimationJson },
    private readonly dictionary: Dictionary,
  ) {
    this.names = Object.keys(files)
    this.unread = new Map(Object.entries(files))
  }

  has(name: string): boolean {
    return this.known.has(name) || this.unread.has(name)
  }

  get(name: string): AnimationData | undefined {
    const file = this.unread.get(name)
    if (file) {
      this.known.set(name, readAnimation(name, file, this.dictionary))
      this.unread.delete(name)
    }
    return this.known.get(name)
  }
}
