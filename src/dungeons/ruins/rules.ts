// What client and server work out alike.

import { getCfgByCode } from '../../app/cfg/codes'
import type { ItemPair } from '../../app/cfg/rows'
import { combineItems } from '../../app/items/props'
import { DAY, MINUTE } from '../../app/spans'
import { zq } from '../../app/zq'
import type { BuffRow, Minutes } from './tables'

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

const buffsOf = (ids: readonly number[]) => zq.cfg.get('AncientRuins').get('AncientRuinsSkill').getSome(ids)

/** Of each family of skills the first one. */
function firstOfEach(rows: readonly BuffRow[]): BuffRow[] {
  const families = new Set<number>()
  return rows.filter(({ skill }) => {
    const family = getCfgByCode(skill)?.common_id || skill
    const isNew = !families.has(family)
    families.add(family)
    return isNew
  })
}

/** The buffs that count: of each family of skills the rarest one. */
export const bestBuffs = (ids: readonly number[]): BuffRow[] =>
  firstOfEach(buffsOf(ids).sort((a, b) => b.rare - a.rare))

/** Whoever is offered a buff finds no weaker or stronger form of it beside it. */
export const unlikeBuffs = (ids: readonly number[]): number[] => firstOfEach(buffsOf(ids)).map(({ id }) => id)

/** Days of the period that are left, today among them: periods end with the server's days. */
export const daysLeft = (period: number, openDays: number): number => period - (openDays % period)

/** Seconds until the midnight that ends the period. */
export function secondsLeft(period: number, openDays: number, now: number): number {
  const time = new Date(now * 1000)
  const today = time.getHours() * 3600 + time.getMinutes() * MINUTE + time.getSeconds()
  return DAY * daysLeft(period, openDays) - today
}
