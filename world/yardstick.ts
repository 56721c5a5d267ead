// Measures how hard a fight is: the day of the plan on which an eager player can win it.
import { SystemType } from '../src/app/items/GameEnum'
import type { FightRow } from '../src/battle/BattleCfg'
import { WON } from '../src/battle/rules'
import { PARTS } from '../src/equipment/rules'
import { fightAgain } from './battles'
import { cfg } from './config'
import { lineUpOf } from './lineUps'
import { companionStages } from './tables/companions/road'
import { PLANNED_STARS } from './tables/partners/growth'
import { roster } from './tables/partners/roster'
import { breakFor, LEVELS, planned } from './tables/plan'
import type { NetTeam } from './teams'
import { visit } from './testing'

/** the partners that a player gets on the road without searching: stage -> partner */
const TEAM = [
  [0, 12000100],
  [1, 12000300],
  [3, 12034100],
  [6, 12000700],
  [12, 12000500],
] as const
/** the companions beside them: kind, field of a line-up, the stage behind which they come, and their greatest number */
const BESIDES = [
  [SystemType.Beauty, 'beauties_data', companionStages.power, 'Beauty', 5],
  [SystemType.Fairy, 'fairies_data', companionStages.fairy, 'Fairy', 3],
  [SystemType.Matrix, 'matrixs_data', companionStages.matrix, 'Matrix', 3],
] as const
const LAST_COMPANION_STAR = 10
const SEEDS = [11, 222, 3333, 44_444, 55_555]
/** present and full HP, attack and defence, which make up nearly all of a line-up's power */
const STRENGTH: readonly number[] = [1000, 1001, 1002, 1003]

const { player } = visit()
player.give(roster.map(({ id }) => [id, 1]))

/** Returns companions that have grown as far as the partners. */
function companionsAt(stage: number, share: number) {
  return BESIDES.map(([kind, field, opens, table, count]) => {
    const codes = cfg
      .get(table as 'Beauty')
      .get(table as 'Beauty')
      .keys.slice(0, stage > opens ? count : 0)
      .map(Number)
    for (const code of codes) {
      if (!player.state.companions[kind][code]) {
        player.give([[code, 1]])
      }
      Object.assign(player.state.companions[kind][code] ?? {}, { star: Math.floor(share * LAST_COMPANION_STAR) })
    }
    return [field, codes.map((value, at) => ({ key: at + 1, value }))] as const
  })
}

const known = new Map<number, NetTeam>()

/** The team of a player who takes the partners that the road gives him. */
export function usualTeam(day: number): NetTeam {
  const found = known.get(day)
  if (found) {
    return found
  }
  const members = TEAM.filter(([stage]) => stage <= planned('stage', day)).map(([, code]) => code)
  const team = teamOf(members, day)
  known.set(day, team)
  return team
}

/**
 * Makes a team with the levels, stars and gear of the plan. Its attributes are then multiplied up to the power that the plan
 * has for that day.
 */
export function teamOf(members: readonly number[], day: number): NetTeam {
  const { partners, hero, formations } = player.state
  const share = Math.min(1, planned('grown', day))
  const level = Math.max(1, Math.round(share * LEVELS.planned))
  const growth = { level, break_level: breakFor(level) }
  const sub_equipments = PARTS.map((part) => ({ code: 31_001_000 + 10_000 * part, ...growth }))
  for (const code of members) {
    Object.assign(partners[code] ?? {}, { ...growth, star: Math.floor(share * PLANNED_STARS), sub_equipments })
  }
  Object.assign(hero, growth)
  const formation_data = members.map((value, at) => ({ key: at + 1, value }))
  const besides = Object.fromEntries(companionsAt(planned('stage', day), share))
  Object.assign(formations[1] ?? {}, { formation_data, ...besides })
  return withPower(lineUpOf(player), planned('strength', day))
}

export function withPower(team: NetTeam, power: number): NetTeam {
  const times = power / Number(team.power)
  const stance = team.stance.map((unit) => ({
    ...unit,
    attribute: unit.attribute.map(({ key, value }) => ({
      key,
      value: STRENGTH.includes(key) ? String(Math.round(times * Number(value))) : value,
    })),
  }))
  return { ...team, stance, power: String(Math.round(power)) }
}

/** Whether the line-up wins most of several fights. */
export function beats(own: NetTeam, fight: FightRow): boolean {
  const wins = SEEDS.filter(
    (seed) => fightAgain(null, { fightId: fight.id, seed, own, enemies: fight })?.result === WON,
  )
  return wins.length > SEEDS.length / 2
}

/** the first minutes, and a year */
const [FIRST, LAST, TRIES] = [0.005, 360, 12] as const

/** The first day on which the fight is won. */
export function dayFor(fight: FightRow): number {
  let low: number = FIRST
  let high: number = LAST
  for (let tries = 0; tries < TRIES; tries++) {
    const middle = Math.sqrt(low * high)
    if (beats(usualTeam(middle), fight)) {
      high = middle
    } else {
      low = middle
    }
  }
  return high
}
