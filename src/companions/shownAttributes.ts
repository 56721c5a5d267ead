import { AttrEnum } from '../app/attributes/AttrEnum'
import type { AttributesVO } from '../app/attributes/AttributesVO'
import type { AttrLine } from '../app/attributes/attrLine'

const { Attr, DescType } = AttrEnum
/** life and attack, then their percentages */
export const BASE_ATTRIBUTES: readonly number[] = [Attr.A1001, Attr.A1002, Attr.A2001, Attr.A2002]

/** Lists the attributes of a companion: the base attributes in fixed order, then all others. Zeros are left out. */
export function shownAttributes(attributes: AttributesVO): AttrLine[] {
  const lines = new Map(
    attributes
      .toDescriptions(DescType.Common, true)
      .filter(({ value }) => Number(value) !== 0)
      .map((line) => [line.key, line]),
  )
  const base = BASE_ATTRIBUTES.flatMap((id) => lines.get(id) ?? [])
  return [...new Set([...base, ...lines.values()])]
}
