import { type Node, type Tween, tween } from '../../engine'
import type { XList } from '../../ui'

const SECONDS = 0.2

interface FoldSizes {
  /** length of the folded list */
  readonly folded: number
  /** the greatest length that fits */
  readonly room: () => number
}

/** A list that folds, with its arrow. */
export class Fold {
  private length: { now: number } | null = null
  private moving: Tween<{ now: number }> | null = null

  constructor(
    private readonly list: XList,
    /** turns round when the list is folded */
    private readonly arrow: Node | null,
    private readonly sizes: FoldSizes,
    public isOpen = true,
  ) {}

  private get goal(): number {
    const { list, sizes } = this
    return this.isOpen ? Math.min(list.listH, sizes.room()) : Math.min(list.listH, sizes.folded)
  }

  /** Fits the length to new entries. */
  fit(): void {
    this.moving?.stop()
    this.moving = null
    this.length = { now: this.goal }
    this.apply()
  }

  toggle(isOpen = !this.isOpen, done?: () => void): void {
    if (isOpen === this.isOpen) {
      return
    }
    this.isOpen = isOpen
    if (!isOpen && this.sizes.folded > 0) {
      // only the first entry stays
      this.list.scrollTo(0)
    }
    this.length ??= { now: this.goal }
    this.moving?.stop()
    this.moving = tween(this.length)
      .to(SECONDS, { now: this.goal }, { onUpdate: () => this.apply() })
      .call(() => done?.())
      .start()
  }

  private apply(): void {
    const { list, arrow, length, isOpen } = this
    if (!list.isValid) {
      this.moving?.stop()
      return
    }
    list.setScrollMaxSize(length?.now ?? 0)
    if (arrow) {
      arrow.setScale(isOpen ? 1 : -1)
    }
  }

  stop(): void {
    this.moving?.stop()
  }
}
