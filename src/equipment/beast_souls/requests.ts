import { zq } from '../../app/zq'
import type { BeastSoulVO } from '../BeastSoulVO'

/** Where a soul is, as requests name it: its wearer and hole, or its own id in the bag. */
export function placeOf(soul: BeastSoulVO): readonly [uid: number, hole: number] {
  const code = soul.owner?.code
  return code ? [code, soul.beast] : [soul.realId, 0]
}

export const toggleLock = (soul: BeastSoulVO): void => zq.proxy.partner.reqBeastLock(...placeOf(soul))

/** The open lock says that the soul may be eaten. */
export const lockImage = ({ lock }: BeastSoulVO): string => (lock ? 'common1#icon_unlock' : 'common1#icon_unlocking')
