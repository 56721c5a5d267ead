// Attributes that treasures gain by tasks of the player.
import { getAttr } from '../../app/attributes/attrLine'
import type { PreciousVO } from '../PreciousVO'

/** Gives the entry of a star. The last entry of a short list counts for all higher stars. */
const forStar = (list: readonly number[] = [], star: number): number =>
  list[Math.min(Math.max(star, 1), list.length) - 1] ?? 0

interface Effect {
  /** gain of one batch, and the largest number of batches */
  readonly gain: number
  readonly limit: number
  /** name of the attribute, and gain of one batch as text */
  readonly name: string
  readonly showGain: string
}

export function effectAt({ cfg }: PreciousVO, star: number): Effect {
  const gain = forStar(cfg?.add_attribute, star)
  const { name = '', showValue = '' } = cfg?.att_id ? getAttr(cfg.att_id, gain) : {}
  return { gain, limit: forStar(cfg?.add_limit, star), name, showGain: showValue }
}

/** Gives the gain of all batches as text. */
export function shownTotal(vo: PreciousVO): string {
  const { att_id = 0 } = vo.cfg ?? {}
  const total = vo.getTaskAttributes()?.[att_id]
  return total === undefined ? '0' : getAttr(att_id, total).showValue
}

/** Batches that count: no more than the star allows. */
export const batchesOf = (vo: PreciousVO): number =>
  Math.min(Math.floor(vo.tasksCount / (vo.cfg?.task_num || 1)), effectAt(vo, vo.star).limit)

/** "Every {0} won waves bring {1}." */
export const deedWords = ({ cfg }: PreciousVO, gain: number): string =>
  (cfg?.special_des ?? '').replace('{0}', String(cfg?.task_num ?? 1)).replace('{1}', String(gain))
