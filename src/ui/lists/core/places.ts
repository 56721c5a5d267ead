// Where the cells of a list lie, whether or not they exist.

/** top, right, bottom, left */
export type Edges = readonly [number, number, number, number]

/** one line across or down, or rows that go on below, or columns that go on beside */
export type Flow = 'none' | 'row' | 'column' | 'rows' | 'columns'

export interface Places {
  /** the room that all entries need */
  readonly width: number
  readonly height: number
  /** the cell's middle, counted from where the content begins; written into `at` */
  readonly at: { x: number; y: number }
  place(index: number): void
  /** the first entry that lies at a distance from the start, or behind it, and the last that lies before one */
  firstFrom(distance: number): number
  lastBefore(distance: number): number
}

/** Cells of one size. */
export class GridPlaces implements Places {
  flow: Flow = 'column'
  /** cells beside each other; 0 for as many as fit */
  lines = 0
  padding: Edges = [0, 0, 0, 0]
  gapX = 0
  gapY = 0
  /** the first entry lies at the right, or at the bottom */
  fromRight = false
  fromBottom = false
  /** fewer cells than the view has room for lie in its middle */
  centreX = false
  centreY = false

  count = 0
  viewWidth = 0
  viewHeight = 0
  cellWidth = 100
  cellHeight = 100

  width = 0
  height = 0
  rows = 0
  columns = 0
  readonly at = { x: 0, y: 0 }

  get isSideways(): boolean {
    return this.flow === 'row' || this.flow === 'columns'
  }

  /** to be called when anything above has changed */
  measure(): void {
    const { flow, lines, padding, gapX, gapY, count, cellWidth, cellHeight, viewWidth, viewHeight } = this
    const [above, right, below, left] = padding
    this.rows = flow === 'row' ? 1 : count
    this.columns = flow === 'row' ? count : 1
    if (flow === 'rows') {
      this.columns = lines || fitting(viewWidth - left - right, cellWidth, gapX)
      this.rows = Math.ceil(count / this.columns)
    } else if (flow === 'columns') {
      this.rows = lines || fitting(viewHeight - above - below, cellHeight, gapY)
      this.columns = Math.ceil(count / this.rows)
    }
    this.width = this.isSideways ? left + right + this.columns * (cellWidth + gapX) - gapX : viewWidth
    this.height = this.isSideways ? viewHeight : above + below + this.rows * (cellHeight + gapY) - gapY
  }

  place(index: number): void {
    const { at, flow } = this
    const i = Math.floor(index)
    at.x = 0
    at.y = 0
    if (index < 0 || flow === 'none') {
      return
    }
    if (flow === 'row') {
      at.x = this.alongX(i)
    } else if (flow === 'column') {
      at.y = this.alongY(i)
    } else if (flow === 'rows') {
      at.x = this.alongX(i % this.columns) - this.viewWidth / 2
      at.y = this.alongY(Math.floor(i / this.columns))
    } else {
      at.x = this.alongX(Math.floor(i / this.rows))
      at.y = this.alongY(i % this.rows) - this.viewHeight / 2
    }
    at.x *= this.fromRight ? -1 : 1
    at.y *= this.fromBottom ? 1 : -1
  }

  private alongX(column: number): number {
    const { cellWidth, gapX, padding, viewWidth, fromRight } = this
    const start = padding[fromRight ? 1 : 3]
    const used = Math.min(this.columns, this.count) * (cellWidth + gapX) - gapX
    const edges = this.flow === 'row' ? 0 : padding[1] + padding[3]
    const isCentred = this.centreX && used + edges < viewWidth
    return (isCentred ? (viewWidth - used) / 2 : start) + cellWidth * (column + 0.5) + gapX * column
  }

  private alongY(row: number): number {
    const { cellHeight, gapY, padding, viewHeight, fromBottom } = this
    const start = padding[fromBottom ? 2 : 0]
    const used = Math.min(this.rows, this.count) * (cellHeight + gapY) - gapY
    const edges = this.flow === 'column' ? 0 : padding[0] + padding[2]
    const isCentred = this.centreY && used + edges < viewHeight
    return (isCentred ? (viewHeight - used) / 2 : start) + cellHeight * (row + 0.5) + gapY * row
  }

  firstFrom(distance: number): number {
    return this.lineAt(distance, true) * this.across
  }

  lastBefore(distance: number): number {
    return Math.min(this.count, (this.lineAt(distance, false) + 1) * this.across) - 1
  }

  /** cells in one line across the way of the list */
  get across(): number {
    return Math.max(1, this.isSideways ? this.rows : this.columns)
  }

  private lineAt(distance: number, isFirst: boolean): number {
    const { isSideways, padding } = this
    const size = isSideways ? this.cellWidth : this.cellHeight
    const gap = isSideways ? this.gapX : this.gapY
    const start = isSideways ? padding[this.fromRight ? 1 : 3] : padding[this.fromBottom ? 2 : 0]
    const line = (distance - start + (isFirst ? gap : 0)) / Math.max(1, size + gap)
    const lines = Math.ceil(this.count / this.across)
    return Math.max(0, Math.min(lines - 1, isFirst ? Math.floor(line) : Math.ceil(line) - 1))
  }
}

function fitting(room: number, size: number, gap: number): number {
  return Math.max(1, Math.floor((room + gap) / Math.max(1, size + gap)))
}

/** One line of cells of different lengths. Entries that haven't been shown count as long as the template. */
export class RunPlaces implements Places {
  isSideways = false
  padding: Edges = [0, 0, 0, 0]
  gap = 0
  usual = 100
  viewWidth = 0
  viewHeight = 0
  readonly at = { x: 0, y: 0 }
  /** by index; missing ones are of the usual length */
  readonly sizes: (number | undefined)[] = []
  private total = 0
  /** where each entry begins; good up to `known` */
  private starts: number[] = [0]
  private known = 0

  get count(): number {
    return this.total
  }

  set count(count: number) {
    this.total = count
    this.sizes.length = Math.min(this.sizes.length, count)
    this.known = Math.min(this.known, count)
  }

  get width(): number {
    return this.isSideways ? this.length : this.viewWidth
  }

  get height(): number {
    return this.isSideways ? this.viewHeight : this.length
  }

  get length(): number {
    const { padding, isSideways, total, gap } = this
    const edges = isSideways ? padding[1] + padding[3] : padding[0] + padding[2]
    return edges + this.startOf(total) - (total > 0 ? gap : 0)
  }

  sizeOf(index: number): number {
    return this.sizes[index] ?? this.usual
  }

  /** true when the entry had another length */
  setSize(index: number, size: number): boolean {
    const before = this.sizeOf(index)
    this.sizes[index] = size
    if (before === size) {
      return false
    }
    this.known = Math.min(this.known, index)
    return true
  }

  forget(): void {
    this.sizes.length = 0
    this.known = 0
  }

  private startOf(index: number): number {
    const { starts } = this
    starts[0] = 0
    for (; this.known < index; this.known++) {
      starts[this.known + 1] = (starts[this.known] ?? 0) + this.sizeOf(this.known) + this.gap
    }
    return starts[index] ?? 0
  }

  place(index: number): void {
    const { at, isSideways, padding } = this
    const middle = this.startOf(index) + this.sizeOf(index) / 2
    at.x = isSideways ? padding[3] + middle : 0
    at.y = isSideways ? 0 : -padding[0] - middle
  }

  firstFrom(distance: number): number {
    return Math.max(0, Math.min(this.total - 1, this.entryAt(distance)))
  }

  lastBefore(distance: number): number {
    return Math.min(this.total - 1, this.entryAt(distance))
  }

  private entryAt(distance: number): number {
    const at = distance - this.padding[this.isSideways ? 3 : 0]
    let low = 0
    let high = this.total
    this.startOf(high)
    while (high - low > 1) {
      const middle = (low + high) >> 1
      if ((this.starts[middle] ?? 0) <= at) {
        low = middle
      } else {
        high = middle
      }
    }
    return low
  }
}
