import { zq } from '../../app/zq'
import { RoleVO } from '../../role/RoleVO'
import type { CardVO } from '../CardVO'

/** How far a unit has come within its tier: 1 when a break is due. */
export function breakProgress(vo: CardVO | RoleVO): number {
  const { level, break_level } = vo
  const levels =
    vo instanceof RoleVO
      ? zq.cfg
          .get('Role')
          .get('Practice')
          .values.filter((row) => (row.breakthrough ?? 0) === break_level)
      : zq.cfg
          .get('Partner')
          .get('PartnerLv')
          .values.filter((row) => (row.break_limit ?? 0) === break_level)
  const low = Math.min(levels[0]?.id ?? level, level)
  const high = levels.at(-1)?.id ?? level
  return high > low ? (level - low) / (high - low) : 1
}
