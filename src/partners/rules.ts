// Rules of partners that the client and the world share.
import type { ItemPair, PartnerTables, TableOf } from '../app/cfg/rows'

type Tables = TableOf<PartnerTables>

/** Returns the refund of a partner's levels and breaks. */
export const refundOfLevels = (
  tables: Tables,
  { level, break_level }: { readonly level: number; readonly break_level: number },
): ItemPair[] => [
  ...(tables.get('PartnerLv').get(level)?.reborn_upgrade_cost ?? []),
  ...(tables.get('PartnerBreak').get(break_level)?.reborn_break_cost ?? []),
]

/** Returns the refund of a partner's sage stages. */
export const refundOfSage = (tables: Tables, stage: number): readonly ItemPair[] =>
  (stage > 0 && tables.get('PartnerSage').get(stage)?.reset_cost) || []

/** Returns the refund of a partner's god stages. Some partners have prices of their own. */
export function refundOfGod(tables: Tables, code: number, stage: number): readonly ItemPair[] {
  const column = tables.get('Config').god_reset_group?.[code] ?? 'reset_cost'
  return (stage > 0 && tables.get('PartnerGod').get(stage)?.[column]) || []
}
