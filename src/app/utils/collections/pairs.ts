export class Pair<A, B> {
  constructor(
    public first: A | null,
    public second: B | null,
  ) {}

  clear(): void {
    this.first = null
    this.second = null
  }

  equals(other: Pair<A, B>): boolean {
    return this.first === other.first && this.second === other.second
  }
}

export class PairSet<A, B> {
  readonly all: Pair<A, B>[] = []

  has(pair: Pair<A, B>): boolean {
    return this.placeOf(pair) >= 0
  }

  add(pair: Pair<A, B>): void {
    if (!this.has(pair)) {
      this.all.push(pair)
    }
  }

  /** The last pair moves into the gap. */
  remove(pair: Pair<A, B>): void {
    const place = this.placeOf(pair)
    const last = this.all.length - 1
    if (place >= 0) {
      this.all[place] = this.all[last] as Pair<A, B>
      this.all.length = last
    }
  }

  clear(): void {
    this.all.length = 0
  }

  union(other: PairSet<A, B>): void {
    for (const pair of other.all) {
      this.add(pair)
    }
  }

  except(other: PairSet<A, B>): void {
    for (const pair of [...other.all]) {
      this.remove(pair)
    }
  }

  private placeOf(pair: Pair<A, B>): number {
    return this.all.findIndex((one) => one.equals(pair))
  }
}

/** A 32-bit number cut into equal fields, numbered from 1. */
export class SplitUint {
  private readonly width: number
  private readonly mask: number

  constructor(
    fieldCount: number,
    private value = 0,
  ) {
    this.width = Math.floor(32 / fieldCount)
    this.mask = 2 ** this.width - 1
  }

  getValue(field: number): number {
    return ((this.value >>> (this.width * (field - 1))) & this.mask) >>> 0
  }

  setValue(field: number, value: number): number {
    const shift = this.width * (field - 1)
    this.value = ((this.value & ~(this.mask << shift)) | ((value & this.mask) << shift)) >>> 0
    return this.value
  }

  reset(value = 0): void {
    this.value = value >>> 0
  }

  clear(): void {
    this.value = 0
  }

  toUnit(): number {
    return this.value
  }
}
