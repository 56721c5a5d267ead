// What client and server work out alike.

import { getCfgByCode } from '../../app/cfg/codes'
import type { ItemPair } from '../../app/cfg/rows'
import { combineItems } from '../../app/items/props'
import { DAY } from '../../app/spans'
import { zq } from '../../app/zq'
import type { BuffRow, Minutes } from './tables'

const MINUTE = 60

/** Fixed awards, and so many minutes of the idle battle's income; things that no minutes are given for bring nothing. */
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

/** The buffs that count: of each family of skills the rarest one. */
export function bestBuffs(ids: readonly number[]): BuffRow[] {
  const rows = zq.cfg.get('AncientRuins').get('AncientRuinsSkill').getSome(ids)
  const families = new Set<number>()
  return rows
    .sort((a, b) => b.rare - a.rare)
    .filter(({ skill }) => {
      const family = getCfgByCode(skill)?.common_id || skill
      const isNew = !families.has(family)
      families.add(family)
      return isNew
    })
}

/** Days of the period that are left, today among them: periods end with the server's days. */
export const daysLeft = (period: number, openDays: number): number => period - (openDays % period)

/** Seconds until the midnight that ends the period. */
export function secondsLeft(period: number, openDays: number, now: number): number {
  const time = new Date(now * 1000)
  const today = time.getHours() * 3600 + time.getMinutes() * MINUTE + time.getSeconds()
  return DAY * daysLeft(period, openDays) - today
}
