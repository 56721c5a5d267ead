// Finds room for rectangles on a texture page: rows of similar heights, whose places can be given back one by one.

export interface Place {
  x: number
  y: number
  width: number
  height: number
}

interface Span {
  x: number
  width: number
  taken: boolean
}

interface Shelf {
  y: number
  height: number
  taken: number
  /** from left to right, without gaps */
  spans: Span[]
}

/** heights are rounded up, so that places fit others later */
const STEP = 8
/** how much higher than its content a shelf may be while there is room for a new one */
const WASTE = 1.4

export class Shelves {
  private shelves: Shelf[] = []
  private taken = 0

  constructor(
    readonly width: number,
    readonly height: number,
  ) {}

  get isEmpty(): boolean {
    return this.taken === 0
  }

  put(width: number, height: number): Place | null {
    const shelf = this.shelfFor(width, height, height * WASTE) ?? this.newShelf(height) ?? this.shelfFor(width, height)
    const x = shelf === undefined ? -1 : this.take(shelf, width)
    return shelf === undefined || x < 0 ? null : { x, y: shelf.y, width, height }
  }

  free(place: Place): void {
    const shelf = this.shelves.find((one) => one.y === place.y)
    const at = shelf?.spans.findIndex((span) => span.x === place.x && span.taken) ?? -1
    if (shelf === undefined || at < 0) {
      return
    }
    const span = shelf.spans[at] as Span
    const before = shelf.spans[at - 1]
    const after = shelf.spans[at + 1]
    span.taken = false
    if (after !== undefined && !after.taken) {
      span.width += after.width
      shelf.spans.splice(at + 1, 1)
    }
    if (before !== undefined && !before.taken) {
      before.width += span.width
      shelf.spans.splice(at, 1)
    }
    shelf.taken -= 1
    this.taken -= 1
    if (shelf.taken === 0) {
      this.joinEmpty()
    }
  }

  private take(shelf: Shelf, width: number): number {
    const at = shelf.spans.findIndex((span) => !span.taken && span.width >= width)
    const span = shelf.spans[at]
    if (span === undefined) {
      return -1
    }
    if (span.width > width) {
      shelf.spans.splice(at + 1, 0, { x: span.x + width, width: span.width - width, taken: false })
      span.width = width
    }
    span.taken = true
    shelf.taken += 1
    this.taken += 1
    return span.x
  }

  /** the lowest shelf in use that has room */
  private shelfFor(width: number, height: number, most = Number.POSITIVE_INFINITY): Shelf | undefined {
    let best: Shelf | undefined
    for (const shelf of this.shelves) {
      const fits = shelf.taken > 0 && shelf.height >= height && shelf.height <= Math.max(most, height + STEP)
      if (fits && (best === undefined || shelf.height < best.height)) {
        best = shelf.spans.some((span) => !span.taken && span.width >= width) ? shelf : best
      }
    }
    return best
  }

  /** takes a piece of an empty shelf, or of the room below the last one */
  private newShelf(height: number): Shelf | undefined {
    const wanted = Math.ceil(height / STEP) * STEP
    const last = this.shelves[this.shelves.length - 1]
    const bottom = last === undefined ? 0 : last.y + last.height
    const empty = this.shelves.findIndex((shelf) => shelf.taken === 0 && shelf.height >= height)
    const found = this.shelves[empty]
    if (found === undefined) {
      const room = Math.min(wanted, this.height - bottom)
      return room < height ? undefined : this.insert(this.shelves.length, bottom, room)
    }
    if (found.height > wanted) {
      this.insert(empty + 1, found.y + wanted, found.height - wanted)
      found.height = wanted
    }
    return found
  }

  private insert(at: number, y: number, height: number): Shelf {
    const shelf: Shelf = { y, height, taken: 0, spans: [{ x: 0, width: this.width, taken: false }] }
    this.shelves.splice(at, 0, shelf)
    return shelf
  }

  private joinEmpty(): void {
    const joined: Shelf[] = []
    for (const shelf of this.shelves) {
      const last = joined[joined.length - 1]
      if (last !== undefined && last.taken === 0 && shelf.taken === 0) {
        last.height += shelf.height
      } else {
        joined.push(shelf)
      }
    }
    if (joined[joined.length - 1]?.taken === 0) {
      joined.pop()
    }
    this.shelves = joined
  }
}
