/*
 * Splits the total of one attribute into what each group of sources gave, starting from a table of
 * values per source tag. Tags without a source row and sources that gave nothing are skipped.
 */
import type { AttributeSourceRow } from '../cfg/rows'
import { big } from '../utils/big'
import { zq } from '../zq'
import { AttrType, getAttrType, transerAttr } from './AttrEnum'
import type { AttributeTexts } from './AttributesVO'
import { stack } from './contributions'

/** The contribution of a group of sources to an attribute and to its percentage. */
export interface ReportLine {
  cfg: AttributeSourceRow
  attrs: AttributeTexts
}

/** Sources with a common parent are one line. */
export function breakDown(table: { readonly [tag: string]: AttributeTexts }, id: number): ReportLine[] {
  // 1001 is reported together with 2001. For other ids both keys are equal, so attrs holds a
  // single entry.
  const twin = getAttrType(id) === AttrType.Basic_Value ? transerAttr(id, AttrType.Basic_Percentage) : id
  const sources = zq.cfg.get('Attribute').get('Source')
  const lines: { [group: string]: ReportLine } = Object.create(null)
  for (const [tag, values] of Object.entries(table)) {
    const source = sources.get(tag)
    const given: AttributeTexts = { [id]: values[id] ?? '0', [twin]: values[twin] ?? '0' }
    if (!source || Object.values(given).every((value) => value === '0')) {
      continue
    }
    const group = source.parent || source.id
    const line = lines[group]
    if (line) {
      for (const [key, value] of Object.entries(given)) {
        // Percentages of base values stack here as they do in a set, so 0.2 and 0.1 give 0.32.
        line.attrs[key] = String(stack(big(line.attrs[key]), big(value), Number(key)))
      }
    } else {
      lines[group] = { cfg: sources.get(group) ?? source, attrs: given }
    }
  }
  // Groups without an order count as 0.
  return Object.values(lines).sort((a, b) => (a.cfg.order ?? 0) - (b.cfg.order ?? 0))
}
