// What buildings yield to those who stand there, and what that is worth in the rankings.
import { incomeOf, incomeRatio } from '../../../../src/mapwar/realms/rules'
import { dayOf, midnightOf } from '../../../days'
import type { Reward } from '../../../Player'
import type { World } from '../../../World'
import { credit } from '../../guild/records'
import { countsAt, palace, type Realms, rowAt, rules, type Soldier, soldiersAt } from './war'

const [SHARE, TURN] = [9, 7]

/** Some buildings yield more, every day others; the palace always, homes never. */
export const isHigh = (position: number, day: number): boolean =>
  position === palace() || ((rowAt(position)?.level ?? 0) > 0 && (position * TURN + day * 2) % SHARE < 2)

function ratioAt(war: Realms, position: number, moment: number): number {
  const crowd = { counts: countsAt(war, position), isHigh: isHigh(position, dayOf(moment)) }
  return incomeRatio(rules(), rowAt(position), crowd, moment)
}

const periodsUntil = (moment: number, { counted }: Soldier): number =>
  Math.max(0, Math.floor((moment - counted) / rules().earnings_time))

const periods = (world: World, war: Realms, soldier: Soldier): number =>
  soldier.position ? periodsUntil(Math.min(world.now(), war.end), soldier) : 0

/** Points count for the guild for which they are won, wherever its people go afterwards. */
export function score(war: Realms, soldier: Soldier, more: number): void {
  credit(war.points, soldier.guild, more)
  soldier.score += more
  if (more > 0) {
    soldier.sides = [...new Set([...(soldier.sides ?? []), soldier.guild])]
  }
}

/** Counts what has come since the last time: each day at its own rate, which holds for a period that it begins. */
export function gather(world: World, war: Realms, soldier: Soldier): void {
  const row = rowAt(soldier.position)
  for (let left = periods(world, war, soldier); left > 0; left = periods(world, war, soldier)) {
    const tomorrow = midnightOf(dayOf(soldier.counted) + 1)
    const times = Math.min(left, Math.max(1, periodsUntil(tomorrow, soldier)))
    for (const [code, count] of incomeOf(row, ratioAt(war, soldier.position, soldier.counted))) {
      soldier.stock[code] = (soldier.stock[code] ?? 0) + count * times
    }
    score(war, soldier, times * (row?.integral_award ?? 0))
    soldier.counted += times * rules().earnings_time
  }
}

/** Before somebody comes or goes, which changes what all others there get. */
export function gatherAt(world: World, war: Realms, position: number): void {
  for (const soldier of position ? soldiersAt(war, position) : []) {
    gather(world, war, soldier)
  }
}

export function takeStock(soldier: Soldier): Reward[] {
  const stock = Object.entries(soldier.stock).map(([code, count]): Reward => [Number(code), count])
  soldier.stock = {}
  return stock.filter(([, count]) => count > 0)
}

const uncounted = (world: World, war: Realms, soldier: Soldier): number =>
  periods(world, war, soldier) * (rowAt(soldier.position)?.integral_award ?? 0)

/** With what has not been counted yet. */
export const scoreOf = (world: World, war: Realms, soldier: Soldier | undefined): number =>
  soldier ? soldier.score + uncounted(world, war, soldier) : 0

/** The same of all guilds. */
export function guildScores(world: World, war: Realms): { readonly [guild: number]: number } {
  const scores = { ...war.points }
  for (const soldier of Object.values(war.soldiers)) {
    scores[soldier.guild] = (scores[soldier.guild] ?? 0) + uncounted(world, war, soldier)
  }
  return scores
}
