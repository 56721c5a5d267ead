import { zq } from '../../app/zq'
import type { BeastSoulVO } from '../BeastSoulVO'

/** Gives the place of a soul for requests: wearer and hole, or the soul's own id if it is in the bag. */
export function placeOf(soul: BeastSoulVO): readonly [uid: number, hole: number] {
  const code = soul.owner?.code
  return code ? [code, soul.beast] : [soul.realId, 0]
}

export const toggleLock = (soul: BeastSoulVO): void => zq.proxy.partner.reqBeastLock(...placeOf(soul))

/** Gives the picture of the lock. An open lock means that the soul can be used as food. */
export const lockImage = ({ lock }: BeastSoulVO): string => (lock ? 'common1#icon_unlock' : 'common1#icon_unlocking')
