import { KnownMap, lookedInto } from '../app/reads'

interface SlotUnit {
  readonly code: number
  getValid(): unknown
}

/** The positions of a line-up, for one kind of unit. */
export class SlotTable<Unit extends SlotUnit> {
  /**
   * position -> unit. The object of a unit that has left can stay, emptied, so that its views see the next unit. `places`
   * (code -> position) changes when another unit takes the position.
   */
  private readonly units = new KnownMap<number, Unit>()
  private readonly places = new KnownMap<number, number>()

  /** Number of units. */
  get size(): number {
    return this.places.size
  }

  has(code: number): boolean {
    return this.places.has(code)
  }

  /** Gives the position of a unit, -1 if it isn't in the line-up. */
  positionOf(code: number): number {
    return this.places.get(code) ?? -1
  }

  /** Gives the object at a position, also an emptied one. */
  objectAt(position: number): Unit | null {
    return this.units.get(position) ?? null
  }

  unitAt(position: number): Unit | null {
    lookedInto(this.places)
    const unit = this.units.get(position)
    return unit?.getValid() ? unit : null
  }

  /** Lists all objects by ascending position, also emptied ones. */
  objects(): [position: number, unit: Unit][] {
    return [...this.units].sort(([a], [b]) => a - b)
  }

  /** Lists the units by ascending position. */
  members(): [position: number, unit: Unit][] {
    lookedInto(this.places)
    return this.objects().filter(([, unit]) => unit.getValid())
  }

  /** Puts a unit at a position. `code` is given if the unit doesn't have its code yet. */
  put(position: number, unit: Unit, code = unit.code): void {
    this.units.set(position, unit)
    this.places.set(code, position)
  }

  /** Removes the unit from its position. Its object stays for the next one. */
  vacate(position: number): Unit | null {
    const unit = this.unitAt(position)
    if (unit) {
      this.places.delete(unit.code)
    }
    return unit
  }

  /** Removes the unit and its object. */
  take(position: number): Unit | null {
    const unit = this.vacate(position)
    this.units.delete(position)
    return unit
  }

  /** Removes all units. Their objects stay. */
  forgetCodes(): void {
    this.places.clear()
  }

  clear(): void {
    this.units.clear()
    this.places.clear()
  }

  /** Swaps two positions; returns false if both are empty. */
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
