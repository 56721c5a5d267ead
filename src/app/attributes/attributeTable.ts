import type { CfgCache } from '../cfg/CfgCache'
import type { AttributeRow } from '../cfg/rows'
import { type Big, big } from '../utils/big'
import { zq } from '../zq'

/** The values of the game table that attribute sets use at every step. */
export interface AttributeTable {
  /** ascending; an attribute's place here is its slot in a set */
  readonly ids: readonly number[]
  readonly rows: readonly AttributeRow[]
  readonly slots: { readonly [id: string]: number | undefined }
  readonly zeros: { readonly [id: string]: string }
  readonly baseSlots: readonly number[]
  /** slot -> slot of the percentage that boosts it; -1 without one */
  readonly twins: readonly number[]
  readonly specials: readonly SpecialPower[]
  /** slot -> combat power of one point */
  readonly worth: readonly Big[]
}

/** A special rating adds a share of the power of the base attribute that it refers to. */
export interface SpecialPower {
  readonly slot: number
  readonly reference: number
  readonly worth: Big
}

let known: { readonly in: CfgCache; readonly table: AttributeTable } | undefined

/** Read once from the game tables. */
export function attributeTable(): AttributeTable {
  if (known?.in !== zq.cfg) {
    known = { in: zq.cfg, table: read() }
  }
  return known.table
}

const isBaseValue = (id: number): boolean => id >= 1000 && id < 1100
const isBasePercentage = (id: number): boolean => id >= 2000 && id < 2100

function read(): AttributeTable {
  const rows = zq.cfg.get('Attribute').get('Attribute').values
  const ids = rows.map((row) => Number(row.id))
  const slots: { [id: string]: number | undefined } = Object.create(null)
  const zeros: { [id: string]: string } = Object.create(null)
  ids.forEach((id, slot) => {
    slots[id] = slot
    zeros[id] = '0'
  })
  const baseSlots = ids.flatMap((id, slot) => (isBaseValue(id) ? [slot] : []))
  const specials = rows.flatMap((row, slot) => {
    const reference = slots[row.reference ?? 0]
    const counts = reference !== undefined && baseSlots.includes(reference) && !!row.attribute_coeff_rare
    return counts && !isBaseValue(row.id) && !isBasePercentage(row.id)
      ? [{ slot, reference, worth: big(row.attribute_coeff_rare) }]
      : []
  })
  return {
    ids,
    rows,
    slots,
    zeros,
    baseSlots,
    specials,
    twins: ids.map((id) => slots[(id % 1000) + 2000] ?? -1),
    worth: rows.map((row) => big(row.attribute_coeff ?? 0).times('0.01')),
  }
}
