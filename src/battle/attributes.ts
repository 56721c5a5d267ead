import { UnitAttrConst } from './BattleUtils'
import { ATTRIBUTE_ID } from './FightConst'

/** All attributes of a battle in ascending id order. Slot 0 belongs to no attribute and stays 0. */
export const ATTRIBUTE_IDS: readonly number[] = [
  0,
  ...new Set([...Object.values(ATTRIBUTE_ID), ...Object.values(UnitAttrConst).map(Number)].sort((a, b) => a - b)),
]

export const ATTRIBUTE_COUNT = ATTRIBUTE_IDS.length

const LAST_ID = ATTRIBUTE_IDS[ATTRIBUTE_COUNT - 1] ?? 0
const SLOTS = new Uint8Array(LAST_ID + 1)
ATTRIBUTE_IDS.forEach((id, slot) => {
  SLOTS[id] = slot
})

/** The place of an attribute in a unit's arrays; 0 for an id that the battle doesn't know. */
export function attrSlot(id: number): number {
  return id > 0 && id <= LAST_ID ? (SLOTS[id] as number) : 0
}

type AttributeValues<Value> = { [attribute: string]: Value }

/**
 * A copy to change. It begins with the highest id: an object that grows upwards from the lowest one keeps room for all
 * the numbers between them.
 */
export function copyOfAttributes<Value>(attributes: Readonly<AttributeValues<Value>> = {}): AttributeValues<Value> {
  const copy: AttributeValues<Value> = {}
  for (const id of Object.keys(attributes).reverse()) {
    copy[id] = attributes[id] as Value
  }
  return copy
}

/** One unit's attributes, or a snapshot of them: one number per `attrSlot`. */
export type Attributes = number[]

/** Begun with a fraction, which makes it a list of such: it never has to become one later. */
const NONE: Attributes = ATTRIBUTE_IDS.map(() => 0.5).fill(0)

export const newAttributes = (): Attributes => NONE.slice()

/**
 * Extra amounts of single attributes, in ascending id order: listeners add them to one hit, heal or status test. An id that
 * was added is kept even at 0, because the formulas count its presence.
 */
export class AttributeAdjust {
  ids: number[] | undefined = undefined
  amounts: number[] | undefined = undefined

  static of(entries: Iterable<readonly [number, number]>): AttributeAdjust {
    const adjust = new AttributeAdjust()
    for (const [id, amount] of entries) {
      adjust.add(id, amount)
    }
    return adjust
  }

  get(id: number): number {
    const at = this.ids ? this.ids.indexOf(id) : -1
    return at < 0 ? 0 : ((this.amounts as number[])[at] as number)
  }

  add(id: number, amount: number): void {
    this.put(id, amount, true)
  }

  set(id: number, amount: number): void {
    this.put(id, amount, false)
  }

  copy(): AttributeAdjust {
    const copy = new AttributeAdjust()
    if (this.ids && this.amounts) {
      copy.ids = this.ids.slice()
      copy.amounts = this.amounts.slice()
    }
    return copy
  }

  private put(id: number, amount: number, onTop: boolean): void {
    if (!this.ids || !this.amounts) {
      this.ids = [id]
      this.amounts = [amount]
      return
    }
    let at = 0
    while (at < this.ids.length && (this.ids[at] as number) < id) {
      at++
    }
    if (this.ids[at] === id) {
      this.amounts[at] = onTop ? (this.amounts[at] as number) + amount : amount
    } else {
      this.ids.splice(at, 0, id)
      this.amounts.splice(at, 0, amount)
    }
  }
}
