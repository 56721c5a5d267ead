// Divides the map into squares, and finds the squares of a thing or of the visible part.

export interface Area {
  readonly x: number
  readonly y: number
  readonly width: number
  readonly height: number
}

/** The number of squares that a stretch touches; a stretch without length touches one. */
export function getRange(start: number, cell: number, length: number): number {
  return Math.max(1, Math.ceil((start + length) / cell) - Math.floor(start / cell))
}

/** The first square of a stretch that is on the map, and the one behind its last square. */
function span(start: number, length: number, cell: number, count: number): readonly [number, number] {
  const first = Math.floor(start / cell)
  return [Math.max(0, first), Math.min(count, first + getRange(start, cell, length))]
}

export class Cells {
  readonly columns: number
  readonly rows: number

  constructor(
    readonly size: number,
    readonly width: number,
    readonly height: number,
  ) {
    this.columns = Math.ceil(width / size)
    this.rows = Math.ceil(height / size)
  }

  /** Names of the squares that an area touches; y grows downwards. */
  under({ x, y, width, height }: Area): string[] {
    const [left, right] = span(x, width, this.size, this.columns)
    const [top, bottom] = span(y, height, this.size, this.rows)
    const names: string[] = []
    for (let row = top; row < bottom; row++) {
      for (let column = left; column < right; column++) {
        names.push(`${row}_${column}`)
      }
    }
    return names
  }

  /** The things of each square. */
  sort<T>(things: readonly T[], areaOf: (thing: T) => Area): ReadonlyMap<string, readonly T[]> {
    const sorted = new Map<string, T[]>()
    for (const thing of things) {
      for (const name of this.under(areaOf(thing))) {
        const there = sorted.get(name) ?? []
        there.push(thing)
        sorted.set(name, there)
      }
    }
    return sorted
  }
}
