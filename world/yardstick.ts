// How hard a fight is: the level at which partners who have nothing but their levels win it.
import type { FightRow } from '../src/battle/BattleCfg'
import { fightAgain } from './battles'
import { lineUpOf } from './lineUps'
import type { NetTeam } from './teams'
import { visit } from './testing'

/** whom a player begins with, and who joins on the road, in their order */
const TEAM = [12000100, 12000300, 12034100, 12000700, 12000500]
const SEEDS = [11, 222, 3333, 44_444, 55_555]
const LEVELS_PER_BREAK = 20
const LAST_LEVEL = 200
const WON = 1

const { player } = visit()
player.give(TEAM.map((code) => [code, 1]))

const known = new Map<string, NetTeam>()

/** The first of them at this level, as their player's client lines them up. */
export function usualTeam(level: number, members = TEAM.length): NetTeam {
  const key = `${members} ${level}`
  const found = known.get(key)
  if (found) {
    return found
  }
  const { partners, hero, formations } = player.state
  const growth = { level, break_level: Math.floor((level - 1) / LEVELS_PER_BREAK) }
  for (const one of [...TEAM.map((code) => partners[code]), hero]) {
    Object.assign(one ?? {}, growth)
  }
  const formation_data = TEAM.slice(0, members).map((value, at) => ({ key: at + 1, value }))
  Object.assign(formations[1] ?? {}, { formation_data })
  const team = lineUpOf(player)
  known.set(key, team)
  return team
}

export const powerOf = (level: number): number => Number(usualTeam(level).power)

/** Whether the line-up wins as a rule, not by luck. */
export function beats(own: NetTeam, fight: FightRow): boolean {
  const wins = SEEDS.filter(
    (seed) => fightAgain(null, { fightId: fight.id, seed, own, enemies: fight })?.result === WON,
  )
  return wins.length > SEEDS.length / 2
}

/** The lowest level that wins. */
export function levelFor(fight: FightRow): number {
  let [low, high] = [0, LAST_LEVEL]
  while (high - low > 1) {
    const middle = Math.floor((low + high) / 2)
    if (beats(usualTeam(middle), fight)) {
      high = middle
    } else {
      low = middle
    }
  }
  return high
}
