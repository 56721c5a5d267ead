import type { StatusRow } from '../battle/BattleCfg'
import { MAX_LIFETIME } from '../battle/BattleUtils'
import { isAndBitSet, tBitSet } from '../battle/Commfunc'
import { STATUS_FLAG } from './StatusEnum'

const LAYERED = [
  STATUS_FLAG.PACK_TO_LAYER,
  STATUS_FLAG.DISALLOW_DISPEL,
  STATUS_FLAG.DISALLOW_STEAL,
  STATUS_FLAG.DISALLOW_SPREAD,
]

/** A permanent status that nobody can take away piles up in one instance. */
export function CheckStatusPackToLayer(cfg: StatusRow): boolean {
  const flag = tBitSet(cfg.flag)
  return cfg.lifetime >= MAX_LIFETIME && LAYERED.every((member) => isAndBitSet(flag, member))
}

/** At its maximum of one, the status is replaced by a fresh one from the same effect. */
export const CheckStatusRefleshNew = (cfg: StatusRow): boolean =>
  cfg.max_num === 1 && isAndBitSet(tBitSet(cfg.flag), STATUS_FLAG.REFLESH_NEW)
