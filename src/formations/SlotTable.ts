import { KnownMap, lookedInto } from '../app/reads'

interface SlotUnit {
  readonly code: number
  getValid(): unknown
}

/** Who stands where in a line-up, for one kind of unit. */
export class SlotTable<Unit extends SlotUnit> {
  /**
   * A unit that has left may stay at its position, emptied, so that views of it see the next one: `places` tells when
   * another one stands there.
   */
  private readonly units = new KnownMap<number, Unit>()
  private readonly places = new KnownMap<number, number>()

  /** How many stand there. */
  get size(): number {
    return this.places.size
  }

  has(code: number): boolean {
    return this.places.has(code)
  }

  /** -1 for a code that doesn't stand there */
  positionOf(code: number): number {
    return this.places.get(code) ?? -1
  }

  /** Whatever object is at the position, emptied ones too. */
  objectAt(position: number): Unit | null {
    return this.units.get(position) ?? null
  }

  unitAt(position: number): Unit | null {
    lookedInto(this.places)
    const unit = this.units.get(position)
    return unit?.getValid() ? unit : null
  }

  /** Emptied ones too, by ascending position. */
  objects(): [position: number, unit: Unit][] {
    return [...this.units].sort(([a], [b]) => a - b)
  }

  /** By ascending position. */
  members(): [position: number, unit: Unit][] {
    lookedInto(this.places)
    return this.objects().filter(([, unit]) => unit.getValid())
  }

  /** Puts a unit at a position; `code` while the unit itself doesn't know it yet. */
  put(position: number, unit: Unit, code = unit.code): void {
    this.units.set(position, unit)
    this.places.set(code, position)
  }

  /** The unit goes; its object stays for the next one. */
  vacate(position: number): Unit | null {
    const unit = this.unitAt(position)
    if (unit) {
      this.places.delete(unit.code)
    }
    return unit
  }

  /** The unit goes with its object. */
  take(position: number): Unit | null {
    const unit = this.vacate(position)
    this.units.delete(position)
    return unit
  }

  /** Nobody stands there any more; the objects stay. */
  forgetCodes(): void {
    this.places.clear()
  }

  clear(): void {
    this.units.clear()
    this.places.clear()
  }

  /** False when neither position holds anything. */
  swap(a: number, b: number): boolean {
    const [first, second] = [this.units.get(a), this.units.get(b)]
    if (!first && !second) {
      return false
    }
    this.move(a, second)
    this.move(b, first)
    this.places.clear()
    for (const [position, { code }] of this.members()) {
      this.places.set(code, position)
    }
    return true
  }

  private move(position: number, unit: Unit | undefined): void {
    if (unit) {
      this.units.set(position, unit)
    } else {
      this.units.delete(position)
    }
  }
}
