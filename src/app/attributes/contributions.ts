import { log } from '../../framework/log'
import type { AttributeEntry, AttributeList, AttributeMap } from '../cfg/rows'
import { GlobalVar } from '../GlobalVar'
import { Big, type BigValue, big } from '../utils/big'
import { AttrType, checkIsExtra, createMap, getAttrType } from './AttrEnum'
import { attributeTable } from './attributeTable'

/** Gives the new value of an attribute after an addition. */
export type Combine = (own: Big, added: Big, id: number) => Big

export const sum: Combine = (own, added) => own.plus(added)

/** Percentages of base values multiply each other, unless the other set of formulas is in force. */
export const stack: Combine = (own, added, id) =>
  getAttrType(id) === AttrType.Basic_Percentage && !GlobalVar.formulaFlag
    ? own.plus(1).times(added.plus(1)).minus(1)
    : own.plus(added)

/** 1 + bonus; null when there is no bonus. */
export function factorOf(bonus: BigValue): Big | null {
  const share = big(bonus ?? 0)
  return share.isZero() || share.isNaN() ? null : share.plus(1)
}

export function mapOf(list: AttributeList): AttributeMap {
  const map = createMap()
  for (const { key, value } of list) {
    map[key] = value
  }
  return map
}

/** The values of a list or map by slot; ids that the game tables lack are reported and left out. */
export function eachKnown(
  source: AttributeList | AttributeMap | null | undefined,
  visit: (slot: number, value: Big) => void,
): void {
  if (Array.isArray(source)) {
    eachListed(source, visit)
    return
  }
  const map = (source ?? {}) as AttributeMap
  for (const id of Object.keys(map)) {
    tell(id, map[id], visit)
  }
}

/** slot -> place of its last entry in the list that is being read */
const latest: number[] = []

/** Of entries with the same id the last counts. */
function eachListed(list: AttributeList, visit: (slot: number, value: Big) => void): void {
  const { slots } = attributeTable()
  for (let at = 0; at < list.length; at++) {
    const slot = slots[(list[at] as AttributeEntry).key]
    if (slot !== undefined) {
      latest[slot] = at
    }
  }
  for (let at = 0; at < list.length; at++) {
    const { key, value } = list[at] as AttributeEntry
    const slot = slots[key]
    if (slot === undefined || latest[slot] === at) {
      tell(key, value, visit)
    }
  }
}

function tell(id: number | string, given: BigValue, visit: (slot: number, value: Big) => void): void {
  const slot = attributeTable().slots[id]
  if (slot !== undefined) {
    const value = big(given)
    visit(slot, value.isNaN() ? Big.ZERO : value)
  } else if (checkIsExtra(id)) {
    log.custom.warn(`AttributesVO-Warning => attribute ${id} is an extra attributes`)
  } else {
    log.custom.error(`AttributesVO-Error => attribute ${id} is not legal`)
  }
}
