// Recognises the contents of table cells by their codes, so that no list has to say which columns are prices or awards.
import { baseOf, kindOf } from '../src/app/cfg/kinds'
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
  const kind = kindOf(code)
  return kind >= first && kind <= last
}
export const isItem = (code: number): boolean => isOf(code, ITEMS)
/** whether the code belongs to something that a player can own */
export const isOfThing = (code: number): boolean => [ITEMS, GEAR, PARTNERS, LOOKS].some((kinds) => isOf(code, kinds))

/**
 * Flags in the last bits of a shape: the cell contains codes of items, codes that no table has, or counts that are too
 * small.
 */
export const [THINGS, LOST, FEW] = [1, 2, 4]
const TOLD = THINGS | LOST | FEW
const [NOTHING, NUMBER, OTHER, LIST, MAP] = [0, 8, 16, 24, 32]

const isMap = (value: Cell): value is object => typeof value === 'object' && value !== null && !Array.isArray(value)

/** Finds the shape of cells: cells of the same shape have things, counts and other numbers in the same places. */
export class Shapes {
  constructor(
    private readonly codes: Codes,
    /** whether the column holds prices, which are whole numbers and may be 0 */
    readonly isPaid: boolean,
  ) {}

  /** Returns the shape of a cell. Only maps at the top are read by their values: nested ones are recorded fights. */
  of(cell: Cell): number {
    return isMap(cell) ? this.ofParts(Object.values(cell), MAP) : this.ofPart(cell)
  }

  /** Returns the codes in a cell that no table has. */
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

  /** Returns the shape of a list. Equal neighbours count once, because lists may be long or short. */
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

  /**
   * Returns the shape of the second value of a pair: a count or another code. Counts in prices may be as large as codes of
   * things that can't be paid with.
   */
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
    // the last two digits of a code of gear may be a level or star
    if (isOf(value, GEAR) && this.codes.has(baseOf(value))) {
      return THINGS
    }
    // round numbers are amounts, not codes
    return value % 1000 !== 0 && isOfThing(value) ? LOST : NUMBER
  }
}
