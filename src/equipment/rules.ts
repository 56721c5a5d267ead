// Rules of equipment and inner cores that the client and the world share.
import type { EquipTables, ItemPair, TableOf } from '../app/cfg/rows'
import type { EquipLifeUpgradeRow } from './tables'

type Tables = TableOf<EquipTables>

/** the parts of a partner's gear, a piece each */
export const PARTS = [1, 2, 3, 4] as const
/** the slots for a partner's immortal stones */
export const PLAID_SLOTS = [1, 2, 3, 4] as const

/** difference between the codes of a piece and the same piece in the next quality */
const NEXT_QUALITY = 1000

/** Returns the code of a piece after its next break: a new quality has codes of its own. */
export function codeAfterBreak(tables: Tables, { code, level }: { readonly code: number; readonly level: number }) {
  const rows = tables.get('EquipUpgrade')
  const isNewQuality = rows.get(level + 1)?.quality !== rows.get(level)?.quality
  return isNewQuality && tables.get('Equip').has(code + NEXT_QUALITY) ? code + NEXT_QUALITY : code
}

/** Returns the refund of a piece's levels and breaks. */
export const refundOfPiece = (
  tables: Tables,
  { level, break_level }: { readonly level: number; readonly break_level: number },
): ItemPair[] => [
  ...(tables.get('EquipUpgrade').get(level)?.reborn_upgrade_cost ?? []),
  ...(tables.get('EquipBreak').get(break_level)?.reborn_break_cost ?? []),
]

/** difference between the codes of an inner core and the next core */
const NEXT_CORE = 100

/** Returns the row of a core's next level, or of the first level of the next core; null after the last one. */
export function nextOfCore(tables: Tables, code: number, level: number): EquipLifeUpgradeRow | null {
  const levels = tables.get('EquipLifeUpgrade')
  return levels.get(code)?.get(level, 1) ?? levels.get(code + NEXT_CORE)?.get(0) ?? null
}
