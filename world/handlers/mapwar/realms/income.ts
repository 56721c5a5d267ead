// What buildings yield to those who stand there, and what that is worth in the rankings.
import { incomeOf, incomeRatio } from '../../../../src/mapwar/realms/rules'
import type { Reward } from '../../../Player'
import type { World } from '../../../World'
import { countsAt, type Realms, rowAt, rules, type Soldier } from './war'

const [SHARE, TURN] = [9, 7]

/** Some buildings yield more, every day others; never the homes. */
export const isHigh = (world: World, position: number): boolean =>
  (rowAt(position)?.level ?? 0) > 0 && (position * TURN + world.today() * 2) % SHARE < 2

export function ratioAt(world: World, war: Realms, position: number): number {
  const crowd = { counts: countsAt(war, position), isHigh: isHigh(world, position) }
  return incomeRatio(rules(), rowAt(position), crowd, world.now())
}

const periods = (world: World, war: Realms, { counted }: Soldier): number =>
  Math.max(0, Math.floor((Math.min(world.now(), war.end) - counted) / rules().earnings_time))

/** Counts what has come since the last time, at the rate of now. */
export function gather(world: World, war: Realms, soldier: Soldier): void {
  const times = soldier.position ? periods(world, war, soldier) : 0
  if (times === 0) {
    return
  }
  const row = rowAt(soldier.position)
  for (const [code, count] of incomeOf(row, ratioAt(world, war, soldier.position))) {
    soldier.stock[code] = (soldier.stock[code] ?? 0) + count * times
  }
  soldier.score += times * (row?.integral_award ?? 0)
  soldier.counted += times * rules().earnings_time
}

export function takeStock(soldier: Soldier): Reward[] {
  const stock = Object.entries(soldier.stock).map(([code, count]): Reward => [Number(code), count])
  soldier.stock = {}
  return stock.filter(([, count]) => count > 0)
}

/** With what has not been counted yet. */
export const scoreOf = (world: World, war: Realms, soldier: Soldier | undefined): number =>
  soldier ? soldier.score + periods(world, war, soldier) * (rowAt(soldier.position)?.integral_award ?? 0) : 0
