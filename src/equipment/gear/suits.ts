import { AttributesVO } from '../../app/attributes/AttributesVO'
import type { AttrLine } from '../../app/attributes/attrLine'
import type { CfgTable } from '../../app/cfg/CfgTable'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import type { EquipSuitRow } from '../tables'

export const attributesOf = (given: EquipSuitRow['suit_attribute']): AttrLine[] =>
  AttributesVO.create(given).toDescriptions()

/** A suit that a partner's pieces form, and how many of them. */
export interface WornSuit {
  readonly id: number
  readonly count: number
  readonly rows: CfgTable<EquipSuitRow>
}

/** The lowest first. */
export function suitsOf(card: CardVO): WornSuit[] {
  const levels = card.getEquips().map(({ break_level }) => break_level)
  return [...new Set(levels)]
    .sort((a, b) => a - b)
    .flatMap((id) => {
      const rows = zq.cfg.get('Equip').get('EquipSuit').get(id)
      return rows ? [{ id, count: levels.filter((level) => level === id).length, rows }] : []
    })
}
