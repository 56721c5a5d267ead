/** A cell that exists, and the entry that it shows now. */
export interface LiveCell {
  index: number
  /** cells of one kind stand in for each other */
  readonly kind: unknown
}

export interface CellOwner<C extends LiveCell> {
  kindOf(index: number): unknown
  makeCell(kind: unknown): C
  /** from now on the cell shows the entry of its index; `isBack`: it comes from the pool or is new */
  fillCell(cell: C, isBack: boolean): void
  /** no entry needs the cell for now */
  restCell(cell: C): void
}

/**
 * The cells of a list: of all its entries only those in sight and a few around them have one. A cell that is no longer
 * needed at one end is used again at the other.
 */
export class LiveCells<C extends LiveCell> {
  /** in the order in which they were made; an entry that scrolls in takes the place of the one that left */
  readonly used: C[] = []
  readonly resting: C[] = []
  first = 0
  last = -1
  private readonly byIndex = new Map<number, C>()
  /** kept between calls, so that scrolling allocates nothing */
  private readonly spare: (C | null)[] = []
  private spareFrom = 0
  private isDrawing = false
  /** the range wanted since cells are being drawn: their sizes have changed it */
  private wanted: readonly [first: number, last: number] | null = null

  constructor(private readonly owner: CellOwner<C>) {}

  at(index: number): C | undefined {
    return this.byIndex.get(index)
  }

  /** Only entries that come into the range are drawn. */
  slide(first: number, last: number): void {
    const { used, spare, byIndex } = this
    if (this.isDrawing) {
      this.wanted = [first, last]
      return
    }
    if (first === this.first && last === this.last) {
      return
    }
    this.clearSpare()
    for (const cell of used) {
      if (cell.index < first || cell.index > last) {
        byIndex.delete(cell.index)
        spare.push(cell)
      }
    }
    this.cover(first, last)
    for (const cell of spare) {
      if (cell !== null) {
        used.splice(used.indexOf(cell), 1)
        this.rest(cell)
      }
    }
    this.clearSpare()
    this.catchUp()
  }

  /**
   * Draws every cell again, in the order of their entries. Each cell keeps its place, since a finger may lie on it, and its
   * animations go on.
   */
  assign(first: number, last: number): void {
    const { used, spare, byIndex, owner } = this
    const kept = new Map<number, C>()
    this.clearSpare()
    for (const cell of used) {
      const { index, kind } = cell
      if (index >= first && index <= last && owner.kindOf(index) === kind) {
        kept.set(index, cell)
      } else {
        spare.push(cell)
      }
    }
    used.length = 0
    byIndex.clear()
    this.cover(first, last, kept)
    for (const cell of spare) {
      if (cell !== null) {
        this.rest(cell)
      }
    }
    this.clearSpare()
    this.catchUp()
  }

  private catchUp(): void {
    const { wanted } = this
    this.wanted = null
    if (wanted) {
      this.slide(...wanted)
    }
  }

  /** Entries were added or removed: cells keep their entry, and are set aside when it is gone (-1). */
  renumber(indexOf: (cell: C) => number): void {
    const { used, byIndex } = this
    byIndex.clear()
    for (const cell of [...used]) {
      const index = indexOf(cell)
      if (index < 0) {
        used.splice(used.indexOf(cell), 1)
        this.rest(cell)
      } else {
        cell.index = index
        byIndex.set(index, cell)
      }
    }
    // the next range is compared as a whole
    this.first = 0
    this.last = -1
  }

  /** a cell that its owner destroys */
  drop(cell: C): void {
    this.byIndex.delete(cell.index)
    this.used.splice(this.used.indexOf(cell), 1)
  }

  /** gives all cells to the owner, which destroys them */
  takeAll(): C[] {
    const all = [...this.used, ...this.resting]
    this.used.length = 0
    this.resting.length = 0
    this.byIndex.clear()
    this.first = 0
    this.last = -1
    return all
  }

  /** `kept`: all are drawn anew, and these stay where they are */
  private cover(first: number, last: number, kept?: ReadonlyMap<number, C>): void {
    this.first = first
    this.last = last
    this.isDrawing = true
    try {
      for (let index = first; index <= last; index++) {
        if (!this.byIndex.has(index)) {
          this.bring(index, kept)
        }
      }
    } finally {
      this.isDrawing = false
    }
  }

  private bring(index: number, kept?: ReadonlyMap<number, C>): void {
    const kind = this.owner.kindOf(index)
    const moved = kept?.get(index) ?? this.fromSpare(kind)
    const cell = moved ?? this.fromPool(kind) ?? this.owner.makeCell(kind)
    cell.index = index
    this.byIndex.set(index, cell)
    if (moved === null || kept) {
      this.used.push(cell)
    }
    this.owner.fillCell(cell, moved === null)
  }

  private fromSpare(kind: unknown): C | null {
    const { spare } = this
    while (spare[this.spareFrom] === null) {
      this.spareFrom++
    }
    for (let i = this.spareFrom; i < spare.length; i++) {
      const cell = spare[i] ?? null
      if (cell !== null && cell.kind === kind) {
        spare[i] = null
        return cell
      }
    }
    return null
  }

  private fromPool(kind: unknown): C | undefined {
    const at = this.resting.findIndex((cell) => cell.kind === kind)
    return at < 0 ? undefined : this.resting.splice(at, 1)[0]
  }

  private clearSpare(): void {
    this.spare.length = 0
    this.spareFrom = 0
  }

  private rest(cell: C): void {
    cell.index = -1
    this.resting.push(cell)
    this.owner.restCell(cell)
  }
}
