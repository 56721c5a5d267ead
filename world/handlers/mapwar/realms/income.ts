// The income of soldiers from their buildings, and points for the rankings.
import { incomeOf, incomeRatio } from '../../../../src/mapwar/realms/rules'
import { dayOf, midnightOf } from '../../../days'
import type { Reward } from '../../../Player'
import type { World } from '../../../World'
import { credit } from '../../guild/records'
import { countsAt, palace, type Realms, rowAt, rules, type Soldier, soldiersAt } from './war'

const [SHARE, TURN] = [9, 7]

/** Whether a building has a higher income on a day. These buildings change each day, but the palace is always one. */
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

/** Adds points to a soldier and to its present guild, which keeps them. */
export function score(war: Realms, soldier: Soldier, more: number): void {
  credit(war.points, soldier.guild, more)
  soldier.score += more
  if (more > 0) {
    soldier.sides = [...new Set([...(soldier.sides ?? []), soldier.guild])]
  }
}

/** Adds the income up to now. Each period has the rate of the day on which it begins. */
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

/** Counts the income of all soldiers in a building, before one comes or leaves, which changes their rate. */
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

/** A soldier's points with those that aren't counted yet. */
export const scoreOf = (world: World, war: Realms, soldier: Soldier | undefined): number =>
  soldier ? soldier.score + uncounted(world, war, soldier) : 0

/** The points of all guilds with those that aren't counted yet. */
export function guildScores(world: World, war: Realms): { readonly [guild: number]: number } {
  const scores = { ...war.points }
  for (const soldier of Object.values(war.soldiers)) {
    scores[soldier.guild] = (scores[soldier.guild] ?? 0) + uncounted(world, war, soldier)
  }
  return scores
}
