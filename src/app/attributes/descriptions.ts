/*
 * Builds the lines of an attribute panel from a set. The kind picks which view of the set is read,
 * the values are summed by common id, and each sum goes to getAttr for its texts. Every read
 * passes false, so nothing here gives the set back to its pool.
 */
import { log } from '../../framework/log'
import type { AttributeRow } from '../cfg/rows'
import { type Big, big } from '../utils/big'
import { AttrType, DescType, getAttrType, transerAttr } from './AttrEnum'
import type { AttributesVO, AttributeTexts } from './AttributesVO'
import { attributeTable } from './attributeTable'
import { type AttrLine, getAttr } from './attrLine'

const isBaseValue = (id: number | string): boolean => getAttrType(id) === AttrType.Basic_Value

function rowOf(id: number | string): AttributeRow | undefined {
  const { rows, slots } = attributeTable()
  const slot = slots[id]
  return slot === undefined ? undefined : rows[slot]
}

/** The lines of an attribute panel: attributes with a common id are one line. */
export function describe(set: AttributesVO, kind: number, includeZero: boolean): AttrLine[] {
  const sums = new Map<number, Big>()
  for (const [id, text] of Object.entries(valuesFor(set, kind, includeZero))) {
    const row = rowOf(id)
    if (!row || row.show) {
      continue
    }
    const common = row.common_id || row.id
    // Without this check the sum would end up as a line with no name.
    if (!rowOf(common)) {
      log.custom.error(`AttributesVO-Error => attribute ${id}'s common_id ${common} is not exist!`)
      continue
    }
    // Base values are rounded one by one before they are added: 1.4 and 1.4 make 2, not 3.
    const value = isBaseValue(id) ? big(text).round() : big(text)
    // A Map keeps insertion order, so a line stands where the first member of its group was met.
    sums.set(common, sums.get(common)?.plus(value) ?? value)
  }
  return [...sums].map(([id, value]) => getAttr(id, value))
}

function valuesFor(set: AttributesVO, kind: number, includeZero: boolean): AttributeTexts {
  switch (kind) {
    case DescType.BasicValue:
      return set.toBase(true, includeZero, false)
    case DescType.NoBasicPercentage:
      return set.toFinally(true, includeZero, false)
    case DescType.Special:
      return set.toSpecial(true, includeZero, false)
    case DescType.Filt:
      return listed(set, includeZero)
    default:
      // Any other kind shows plain sums, with percentages not yet applied to base values.
      return set.toJSON(true, includeZero, false)
  }
}

const isListed = (row: AttributeRow | undefined): boolean => (row?.attribute_sort ?? 0) > 0

/** Only attributes with a place of their own in panels. */
function listed(set: AttributesVO, includeZero: boolean): AttributeTexts {
  const values: AttributeTexts = Object.create(null)
  for (const row of attributeTable().rows) {
    // The row of the common id decides for the whole group, whatever sort value the member itself
    // has.
    if (!isListed(rowOf(row.common_id || row.id))) {
      continue
    }
    // a percentage with a line of its own must not be counted twice
    const boosted = isBaseValue(row.id) && !isListed(rowOf(transerAttr(row.id, AttrType.Basic_Percentage)))
    const value = boosted ? set.getBasicValue(row.id, false) : set.getValue(row.id, false)
    if (includeZero || value !== '0') {
      values[row.id] = value
    }
  }
  return values
}
