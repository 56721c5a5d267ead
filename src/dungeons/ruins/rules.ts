// Rules that the client and the world share.

import { getCfgByCode } from '../../app/cfg/codes'
import type { ItemPair } from '../../app/cfg/rows'
import { combineItems } from '../../app/items/props'
import { DAY, MINUTE } from '../../app/spans'
import { zq } from '../../app/zq'
import type { BuffRow, Minutes } from './tables'

/** Fixed awards, plus this number of minutes of the idle income. Items without minutes in the table give nothing. */
export function withIncome(
  fixed: readonly ItemPair[] = [],
  minutes: Minutes = {},
  rates: readonly ItemPair[] = [],
): ItemPair[] {
  const earned = rates.flatMap(([code, rate]): ItemPair[] => {
    const time = minutes[code]
    return time === undefined ? [] : [[code, Math.round(rate * time * MINUTE)]]
  })
  return combineItems(fixed, earned) as ItemPair[]
}

const buffsOf = (ids: readonly number[]) => zq.cfg.get('AncientRuins').get('AncientRuinsSkill').getSome(ids)

/** The first buff of each family of skills. */
function firstOfEach(rows: readonly BuffRow[]): BuffRow[] {
  const families = new Set<number>()
  return rows.filter(({ skill }) => {
    const family = getCfgByCode(skill)?.common_id || skill
    const isNew = !families.has(family)
    families.add(family)
    return isNew
  })
}

/** The buffs that have an effect: the rarest one of each family of skills. */
export const bestBuffs = (ids: readonly number[]): BuffRow[] =>
  firstOfEach(buffsOf(ids).sort((a, b) => b.rare - a.rare))

/** Offered buffs must not contain a weaker or stronger form of each other. */
export const unlikeBuffs = (ids: readonly number[]): number[] => firstOfEach(buffsOf(ids)).map(({ id }) => id)

/** Days left in the period, including today. Periods end with the server's days. */
export const daysLeft = (period: number, openDays: number): number => period - (openDays % period)

/** Seconds until the midnight that ends the period. */
export function secondsLeft(period: number, openDays: number, now: number): number {
  const time = new Date(now * 1000)
  const today = time.getHours() * 3600 + time.getMinutes() * MINUTE + time.getSeconds()
  return DAY * daysLeft(period, openDays) - today
}
