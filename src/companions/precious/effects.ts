// What treasures add for things that the player does elsewhere.
import { getAttr } from '../../app/attributes/attrLine'
import type { PreciousVO } from '../PreciousVO'

/** Lists that end early hold their last entry for all further stars. */
const forStar = (list: readonly number[] = [], star: number): number =>
  list[Math.min(Math.max(star, 1), list.length) - 1] ?? 0

interface Effect {
  /** what one batch adds, and how many count */
  readonly gain: number
  readonly limit: number
  /** the attribute's name, and one gain as it is shown */
  readonly name: string
  readonly showGain: string
}

export function effectAt({ cfg }: PreciousVO, star: number): Effect {
  const gain = forStar(cfg?.add_attribute, star)
  const { name = '', showValue = '' } = cfg?.att_id ? getAttr(cfg.att_id, gain) : {}
  return { gain, limit: forStar(cfg?.add_limit, star), name, showGain: showValue }
}

/** All that its batches have added so far, as it is shown. */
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
