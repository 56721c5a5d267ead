import type { LimitRow } from '../tables'

export const GiftType = { mustBuy: 0, day: 1, week: 2, month: 3 } as const

/** which of the day's packs an ad pays for */
const AD_ORDER = 2
export const isForAd = ({ type, order }: LimitRow): boolean => type === GiftType.day && order === AD_ORDER
