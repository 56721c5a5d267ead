// What tasks, achievements and goals count.

import { AdType } from '../src/app/items/AdVal'
import { JADE } from '../src/app/items/things'
import { HatchVal } from '../src/life/hatch/HatchVal'
import { depthOf } from '../src/life/mining/shaft'
import { stageOf, vipOf } from './openings'
import type { Player, Reward } from './Player'
import type { Deed } from './part'

const MAIN = 1
/** climbs, and their highest floor that was won */
const [TOWER, TREE, KUNLUN] = [7, 114, 83]
const FLOOR = 1
const HATCH = 2

/** What simply holds, whenever it was reached. */
const STANDING = {
  heroLevel: ({ state }: Player) => state.hero.level ?? 1,
  stage: (player: Player) => Math.max(0, stageOf(player) - 1),
  vip: vipOf,
  partners: ({ state }: Player) => Object.keys(state.partners).length,
  partnerLevel: ({ state }: Player) => Math.max(0, ...Object.values(state.partners).map(({ level }) => level)),
  stars: ({ state }: Player) => Math.max(0, ...Object.values(state.partners).map(({ star }) => star)),
  artifactStar: ({ state }: Player) => {
    const worn = Object.values(state.partners).flatMap(({ artifact }) => artifact ?? [])
    return Math.max(0, ...[...worn, ...Object.values(state.gear[320])].map(({ star = 0 }) => star))
  },
  mineDepth: ({ state }: Player) => (state.mining ? depthOf(state.mining.shaft) : 0),
  lineUp: ({ state }: Player) => state.formations[MAIN]?.formation_data.filter(({ value }) => value > 0).length ?? 0,
  // gear that nobody has raised yet isn't written down, and is at its first level
  gearLevel: ({ state }: Player) =>
    Math.max(
      1,
      ...Object.values(state.partners).flatMap(({ sub_equipments = [] }) =>
        sub_equipments.map(({ level = 0 }) => level),
      ),
    ),
  tower: (player: Player) => player.get(TOWER, FLOOR),
  tree: (player: Player) => player.get(TREE, FLOOR),
  kunlun: (player: Player) => player.get(KUNLUN, FLOOR),
  hatches: (player: Player) => player.get(HATCH, HatchVal.Keys.total_times),
  realm: ({ state }: Player) => state.hero.refining_level ?? 0,
  guild: ({ state }: Player) => Number(Boolean(state.guild)),
  powers: ({ state }: Player) => Object.keys(state.companions[121]).length,
  fairies: ({ state }: Player) => Object.keys(state.companions[122]).length,
  matrices: ({ state }: Player) => Object.keys(state.companions[123]).length,
  preciouses: ({ state }: Player) => Object.keys(state.companions[124]).length,
} as const

/** ends of fights, and sweeps; a god can be fought without end, and counts for nothing here */
const DUNGEONS: readonly number[] = [
  11201, 16901, 15601, 14402, 14403, 14901, 14902, 20401, 20402, 16402, 16601, 16602, 20201,
]

/** How many were drawn, by one of these requests. */
const drawn =
  (...requests: readonly number[]) =>
  ({ id, body }: Deed): number =>
    requests.includes(id) ? Number((body as { readonly cnt?: number }).cnt ?? 0) : 0

/** What is done, time and again: how often a request counts. */
const DONE = {
  income: ({ id }: Deed) => Number(id === 10601),
  levelAwards: ({ id, body }: Deed) => Number(id === 10605 && body.msg === undefined),
  /** those that were lost count for nothing */
  waves: ({ id, body }: Deed) => Number(id === 10603 && body.verify_data.result === 1),
  partnerLevels: ({ id, body }: Deed) => (id === 10203 ? Number(body.count) : 0),
  breaks: ({ id }: Deed) => Number(id === 10202),
  heroLevels: ({ id, body }: Deed) => (id === 11701 ? Number(body.count) : 0),
  starUps: ({ id }: Deed) => Number(id === 10204),
  gearLevels: ({ id, body }: Deed) =>
    id === 11601 ? Number(body.count) : id === 11618 ? body.equipments.reduce((sum, { value }) => sum + value, 0) : 0,
  torches: ({ id, body }: Deed) => (id === 10606 ? Number(body.num) : 0),
  amass: ({ id, body }: Deed) => (id === 12701 ? Number(body.cnt) : 0),
  things({ id, body }: Deed): number {
    const together = id === 10507 ? body.use_list.reduce((sum, { value }) => sum + value, 0) : 0
    return id === 10501 ? Number(body.count) : together
  },
  ads: ({ id }: Deed) => Number(id === 14503 || id === 14501),
  duels: ({ id }: Deed) => Number(id === 11905 || id === 12805),
  /** against whoever is found, with three teams or for a place in the contest */
  matches: ({ id }: Deed) => Number(id === 20006 || id === 16703),
  /** a stake on a guess is no further one */
  guesses: ({ id, body }: Deed) => Number(id === 16701 || (id === 18301 && body.num === 0)),
  shares: ({ id }: Deed) => Number(id === 10013),
  towerFights: ({ id }: Deed) => Number(id === 11201),
  /** who has come to the top of the tower still has those of the camps, and their sweeps */
  towers: ({ id }: Deed) => Number(id === 11201 || id === 14402 || id === 14403),
  guildAds: ({ id, body }: Deed) => Number(id === 14503 && body.type === AdType.GuildTask),
  guildSigns: ({ id }: Deed) => Number(id === 10705),
  guildBosses: ({ id }: Deed) => Number(id === 10721),
  guildMelees: ({ id }: Deed) => Number(id === 18810),
  guildWars: ({ id }: Deed) => Number(id === 16002),
  eggs: drawn(15201),
  chops: drawn(15302),
  /** spirits, powers, fairies */
  spirits: drawn(14801, 17601),
  hunts: drawn(15403),
  searches: drawn(15406),
  worships: ({ id }: Deed) => Number(id === 19003),
  demons: ({ id }: Deed) => Number(id === 14901 || id === 14902),
  trials: ({ id }: Deed) => Number(id === 16601 || id === 16602),
  soulFights: ({ id }: Deed) => Number(id === 20401 || id === 20402),
  divinityFights: ({ id }: Deed) => Number(id === 18002),
  /** fights and sweeps of all towers and dungeons */
  dungeons: ({ id }: Deed) => Number(DUNGEONS.includes(id)),
} as const

/** What other hooks count. */
const FURTHER = ['logins', 'jade', 'escorts'] as const

export type Measure = keyof typeof STANDING | keyof typeof DONE | (typeof FURTHER)[number]

declare module './Player' {
  interface State {
    /** all that the player has ever done, by measure */
    deeds?: { [measure: string]: number }
  }
}

export function countDeed(player: Player, measure: Measure, more: number): void {
  if (more > 0) {
    player.state.deeds = { ...player.state.deeds, [measure]: (player.state.deeds?.[measure] ?? 0) + more }
  }
}

/** How often a request counts for a measure. */
export const countOf = (measure: Measure, deed: Deed): number =>
  (DONE as { readonly [name: string]: ((deed: Deed) => number) | undefined })[measure]?.(deed) ?? 0

/** What simply holds; undefined for what has to be done. */
export const standingOf = (player: Player, measure: Measure): number | undefined =>
  (STANDING as { readonly [name: string]: ((player: Player) => number) | undefined })[measure]?.(player)

export function countDeeds(player: Player, deed: Deed): void {
  for (const [measure, count] of Object.entries(DONE)) {
    countDeed(player, measure as Measure, count(deed))
  }
}

export function countCosts(player: Player, costs: readonly Reward[]): void {
  for (const [code, count] of costs) {
    countDeed(player, 'jade', code === JADE ? count : 0)
  }
}

/** What was done before a period began: its own counts are what has come since. */
export const deedsNow = (player: Player): { readonly [measure: string]: number } => ({ ...player.state.deeds })

/** The same for what begins with a day: that he came today belongs to it. */
export const deedsBeforeToday = (player: Player): { readonly [measure: string]: number } => ({
  ...player.state.deeds,
  logins: Math.max(0, (player.state.deeds?.logins ?? 0) - 1),
})

/** How far the player is: with `before`, only what he has done since. */
export function measured(
  player: Player,
  measure: Measure,
  before: { readonly [measure: string]: number } = {},
): number {
  return standingOf(player, measure) ?? (player.state.deeds?.[measure] ?? 0) - (before[measure] ?? 0)
}
