import { zq } from '../../app/zq'
import { CardVO } from '../CardVO'
import type { AtlasRow } from '../tables'

/** entries of partners that are listed without stars */
const STARLESS = 10

export const Growth = { initial: 0, listed: 1, full: 2 } as const
export type Growth = (typeof Growth)[keyof typeof Growth]

/** A partner of the handbook as it begins, as it is listed, or as far as it can grow. */
export function grownCard({ id: code, type }: Pick<AtlasRow, 'id' | 'type'>, growth: Growth = Growth.listed): CardVO {
  if (growth === Growth.initial) {
    return new CardVO({ code, level: 1, star: 0, refining: 0, break_level: 0 })
  }
  const tables = zq.cfg.get('Partner')
  return new CardVO({
    code,
    level: tables.get('PartnerLv').getLast()?.id ?? 1,
    star: type === STARLESS && growth === Growth.listed ? 0 : (tables.get('PartnerStar').getLast()?.id ?? 0),
    refining: tables.get('PartnerSage').getLast()?.id ?? 0,
    break_level: tables.get('PartnerBreak').getLast()?.id ?? 0,
  })
}
