import type { CfgTable } from '../../../app/cfg/CfgTable'
import type { EquipFlameRow } from '../../../app/cfg/rows'

/** What a recast can bring: another flame of the same quality, neither the one that burns nor the one that waits. */
export function otherFlames(
  rows: CfgTable<EquipFlameRow>,
  { code, new_code }: { readonly code: number; readonly new_code?: number },
): EquipFlameRow[] {
  const quality = rows.get(code)?.quality
  return rows.values.filter((row) => row.quality === quality && row.id !== code && row.id !== new_code)
}
