import { AttributesVO } from '../../app/attributes/AttributesVO'
import type { AttrLine } from '../../app/attributes/attrLine'
import { zq } from '../../app/zq'
import type { CardVO } from '../../partners/CardVO'
import { countOfSuit, suitSteps } from '../suitSteps'
import type { EquipSuitRow } from '../tables'

export const attributesOf = (given: EquipSuitRow['suit_attribute']): AttrLine[] =>
  AttributesVO.create(given).toDescriptions()

/** A suit of a partner: the number of its pieces, and the steps that are active. */
export interface WornSuit {
  readonly id: number
  readonly count: number
  readonly rows: readonly EquipSuitRow[]
  readonly active: readonly EquipSuitRow[]
}

const breaksOf = (card: CardVO | null): number[] => card?.getEquips().map(({ break_level }) => break_level) ?? []

/** Gives a suit. `card` is null for a piece without a wearer. */
export function suitOf(card: CardVO | null, id: number): WornSuit {
  const breaks = breaksOf(card)
  const rows = zq.cfg.get('Equip').get('EquipSuit').get(id)?.values ?? []
  const steps = suitSteps(breaks)
  return { id, count: countOfSuit(breaks, id), rows, active: rows.filter((row) => steps.includes(row)) }
}

/** Gives the partner's suits, the lowest first. */
export const suitsOf = (card: CardVO): WornSuit[] =>
  [...new Set(breaksOf(card))]
    .sort((a, b) => a - b)
    .map((id) => suitOf(card, id))
    .filter(({ rows }) => rows.length > 0)
