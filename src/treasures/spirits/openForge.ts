import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { SpiritVO } from '../SpiritVO'

/** One material is chosen by hand; where it takes more of them, they are put in together. */
export const takesMany = (spirit: SpiritVO): boolean => (spirit.getLevelCfg(1)?.upgrade_cost ?? 1) > 1

export function openForge(spirit: SpiritVO): void {
  zq.module.open(takesMany(spirit) ? UIID.EquipArtifactSpiritUpWin : UIID.SpiritForgeWin, spirit)
}
