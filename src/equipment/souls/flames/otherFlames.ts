import type { CfgTable } from '../../../app/cfg/CfgTable'
import type { EquipFlameRow } from '../../../app/cfg/rows'

/**
 * Lists the possible results of a recast: flames of the same quality, without the present one and the one that was just
 * rolled.
 */
export function otherFlames(
  rows: CfgTable<EquipFlameRow>,
  { code, new_code }: { readonly code: number; readonly new_code?: number },
): EquipFlameRow[] {
  const quality = rows.get(code)?.quality
  return rows.values.filter((row) => row.quality === quality && row.id !== code && row.id !== new_code)
}
