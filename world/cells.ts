// What cells of game tables hold, told by their codes: no list says which columns are prices or awards.
import { baseOf } from '../src/app/cfg/kinds'
import type { Cell } from '../src/app/cfg/records'
import { SystemType } from '../src/app/items/GameEnum'

type Codes = ReadonlySet<number>
type Kinds = readonly [first: number, last: number]

const GEAR: Kinds = [SystemType.Equipment, SystemType.beast]
const PARTNERS: Kinds = [SystemType.DevelopmentPartner, SystemType.Role]
const ITEMS: Kinds = [SystemType.Item, SystemType.PreciousChip]
const MONEY: Kinds = [200, 209]
const LOOKS: Kinds = [SystemType.Image, SystemType.CallingCard]
const FIRST_CODE = 10_000_000

function isOf(code: number, [first, last]: Kinds): boolean {
  const kind = Math.floor(code / 100_000)
  return kind >= first && kind <= last
}
export const isItem = (code: number): boolean => isOf(code, ITEMS)
/** whether a player may have what such a code names */
export const isOfThing = (code: number): boolean => [ITEMS, GEAR, PARTNERS, LOOKS].some((kinds) => isOf(code, kinds))

/** What the last bits of a shape tell: there are things, codes that no table has, counts of too little. */
export const [THINGS, LOST, FEW] = [1, 2, 4]
const TOLD = THINGS | LOST | FEW
const [NOTHING, NUMBER, OTHER, LIST, MAP] = [0, 8, 16, 24, 32]

const isMap = (value: Cell): value is object => typeof value === 'object' && value !== null && !Array.isArray(value)

/** Tells how cells are built: those of one shape hold things, counts and other numbers in the same places. */
export class Shapes {
  constructor(
    private readonly codes: Codes,
    /** prices are whole, and may be nothing */
    readonly isPaid: boolean,
  ) {}

  /** Maps within others are recorded fights. */
  of(cell: Cell): number {
    return isMap(cell) ? this.ofParts(Object.values(cell), MAP) : this.ofPart(cell)
  }

  /** codes there that no table has */
  lostIn(cell: Cell): readonly string[] {
    return (JSON.stringify(cell).match(/\d{8}/g) ?? []).filter((code) => this.ofNumber(Number(code)) === LOST)
  }

  private ofPart(value: Cell): number {
    if (typeof value === 'number') {
      return this.ofNumber(value)
    }
    if (Array.isArray(value)) {
      return this.ofParts(value, LIST)
    }
    return value === null || value === undefined ? NOTHING : OTHER
  }

  /** Neighbours that are alike count once: lists may be long or short. */
  private ofParts(parts: readonly Cell[], kind: number): number {
    let all = kind
    let last = -1
    for (let at = 0; at < parts.length; at++) {
      const isSecond = at === 1 && (last === THINGS || last === LOST)
      const shape = isSecond ? this.ofSecond(parts[at]) : this.ofPart(parts[at])
      if (shape !== last) {
        all = ((Math.imul(all, 31) + shape) & ~TOLD) | ((all | shape) & TOLD)
        last = shape
      }
    }
    return all
  }

  /** Behind a code stands its count, or another code; sums of prices may be as great as codes of what nobody pays with. */
  private ofSecond(value: Cell): number {
    const shape = this.ofPart(value)
    if (typeof value !== 'number' || (shape === THINGS && !(this.isPaid && !isOf(value, MONEY)))) {
      return shape
    }
    const isCount = this.isPaid ? value >= 0 && Number.isInteger(value) : value > 0
    return isCount ? NUMBER : NUMBER | FEW
  }

  private ofNumber(value: number): number {
    if (this.codes.has(value)) {
      return THINGS
    }
    if (value < FIRST_CODE) {
      return NUMBER
    }
    // the last two digits of gear may be a level or star
    if (isOf(value, GEAR) && this.codes.has(baseOf(value))) {
      return THINGS
    }
    // round numbers are measures
    return value % 1000 !== 0 && isOfThing(value) ? LOST : NUMBER
  }
}
