// The deeds and states that tasks, achievements and goals count.

import { SystemType } from '../src/app/items/GameEnum'
import { FormConst } from '../src/app/items/teams/FormConst'
import { HatchVal } from '../src/life/hatch/HatchVal'
import { depthOf } from '../src/life/mining/shaft'
import { ModuleId } from './modules'
import { stageOf, vipOf } from './openings'
import type { Player } from './Player'
import { wornArtifacts } from './wearers'

/** the modules of three towers, which store the highest floor that was won under the key `FLOOR` */
const [TOWER, TREE, KUNLUN] = [ModuleId.TrialTowerModel, ModuleId.FusangTreeModel, ModuleId.KunlunModel]
const FLOOR = 1
const HATCH = ModuleId.HatchModel

/** States of a player that count whenever they were reached. */
const STANDING = {
  heroLevel: ({ facts }: Player) => facts.hero.level ?? 1,
  stage: (player: Player) => Math.max(0, stageOf(player) - 1),
  vip: vipOf,
  partners: ({ facts }: Player) => Object.keys(facts.partners).length,
  partnerLevel: ({ facts }: Player) => Math.max(0, ...Object.values(facts.partners).map(({ level }) => level)),
  stars: ({ facts }: Player) => Math.max(0, ...Object.values(facts.partners).map(({ star }) => star)),
  artifactStar: (player: Player) =>
    Math.max(
      0,
      ...[...wornArtifacts(player), ...Object.values(player.facts.gear[SystemType.Treasured])].map(
        ({ star = 0 }) => star,
      ),
    ),
  mineDepth: ({ facts }: Player) => (facts.mining ? depthOf(facts.mining.shaft) : 0),
  lineUp: ({ facts }: Player) =>
    facts.formations[FormConst.PASS]?.formation_data.filter(({ value }) => value > 0).length ?? 0,
  // gear at its first level has no record
  gearLevel: ({ facts }: Player) =>
    Math.max(
      1,
      ...Object.values(facts.partners).flatMap(({ sub_equipments = [] }) =>
        sub_equipments.map(({ level = 0 }) => level),
      ),
    ),
  tower: (player: Player) => player.get(TOWER, FLOOR),
  tree: (player: Player) => player.get(TREE, FLOOR),
  kunlun: (player: Player) => player.get(KUNLUN, FLOOR),
  hatches: (player: Player) => player.get(HATCH, HatchVal.Keys.total_times),
  realm: ({ facts }: Player) => facts.hero.refining_level ?? 0,
  guild: ({ facts }: Player) => Number(Boolean(facts.guild)),
  powers: ({ facts }: Player) => Object.keys(facts.companions[SystemType.Beauty]).length,
  fairies: ({ facts }: Player) => Object.keys(facts.companions[SystemType.Fairy]).length,
  matrices: ({ facts }: Player) => Object.keys(facts.companions[SystemType.Matrix]).length,
  preciouses: ({ facts }: Player) => Object.keys(facts.companions[SystemType.Precious]).length,
} as const

/** Those that can fall: a player resets a partner, or leaves his guild. The highest value that he has reached counts. */
const FALLING = ['partnerLevel', 'stars', 'artifactStar', 'gearLevel', 'lineUp', 'guild'] as const

/** Deeds, which are counted each time: the code that completes a deed calls `achieve`, not the code of the request. */
export const DEEDS = [
  'logins',
  'jade',
  'income',
  'levelAwards',
  'waves',
  'partnerLevels',
  'breaks',
  'heroLevels',
  'starUps',
  'gearLevels',
  'torches',
  'amass',
  'things',
  'ads',
  'duels',
  /** fights against opponents that are found by chance, with three teams, or for a place in the contest */
  'matches',
  'guesses',
  'shares',
  'towerFights',
  /** floors of the great tower and of the camps' towers, also by sweeps */
  'towers',
  'guildAds',
  'guildSigns',
  'guildBosses',
  'guildMelees',
  'guildWars',
  'escorts',
  'eggs',
  'chops',
  /** draws of spirits and of lots */
  'spirits',
  'hunts',
  'searches',
  'worships',
  'demons',
  'trials',
  'soulFights',
  'divinityFights',
  /** first wins in all towers and dungeons, and fights and sweeps that use up a try of the day */
  'dungeons',
  /** points of daily and weekly tasks, also when the tasks are settled while the player is away */
  'taskPoints',
] as const

export type Measure = keyof typeof STANDING | (typeof DEEDS)[number]

declare module './Player' {
  interface State {
    /** all deeds of the player, by measure */
    deeds?: { [measure: string]: number }
    /** the highest values of states that can fall */
    reached?: { readonly [measure: string]: number }
  }
}

/** Saves what the player has reached, before he may lose it. */
export function noteReached(player: Player): void {
  const { reached = {} } = player.facts
  const risen = FALLING.flatMap((measure) => {
    const value = STANDING[measure](player)
    return value > (reached[measure] ?? 0) ? [[measure, value] as const] : []
  })
  if (risen.length > 0) {
    player.state.reached = { ...reached, ...Object.fromEntries(risen) }
  }
}

export function countDeed(player: Player, measure: Measure, more: number): void {
  if (more > 0) {
    player.state.deeds = { ...player.state.deeds, [measure]: (player.state.deeds?.[measure] ?? 0) + more }
  }
}

/** Counts a deed of the player and reports it to all parts, for rankings, treasures and passes. */
export function achieve(player: Player, measure: Measure, count = 1): void {
  if (count > 0) {
    for (const part of player.world.parts) {
      part.achieved?.(player, measure, count)
    }
  }
}

/** For growth that can be taken back: the highest step that has been counted. */
interface Ladders {
  counted?: { [ladder: string]: number }
}

/** Counts the steps from `before` on. Steps that are taken back and made again count only once. */
export function achieveSteps<Ladder extends string>(
  player: Player,
  measure: Measure,
  grown: Ladders & { readonly [ladder in Ladder]: number },
  ladder: Ladder,
  before: number,
): void {
  const known = Math.max(before, grown.counted?.[ladder] ?? 0)
  achieve(player, measure, grown[ladder] - known)
  grown.counted = { ...grown.counted, [ladder]: Math.max(known, grown[ladder]) }
}

/** The player's state for this measure; undefined for deeds. */
export const standingOf = (player: Player, measure: Measure): number | undefined =>
  (STANDING as { readonly [name: string]: ((player: Player) => number) | undefined })[measure]?.(player)

/** The player's counts at the beginning of a period; the period counts the difference. */
export const deedsNow = (player: Player): { readonly [measure: string]: number } => ({ ...player.facts.deeds })

/** The same for periods that begin with a day: today's login belongs to them. */
export const deedsBeforeToday = (player: Player): { readonly [measure: string]: number } => ({
  ...player.facts.deeds,
  logins: Math.max(0, (player.facts.deeds?.logins ?? 0) - 1),
})

/** The player's progress: with `before`, only his deeds since then. */
export function measured(
  player: Player,
  measure: Measure,
  before: { readonly [measure: string]: number } = {},
): number {
  const standing = standingOf(player, measure)
  return standing === undefined
    ? (player.facts.deeds?.[measure] ?? 0) - (before[measure] ?? 0)
    : Math.max(standing, player.facts.reached?.[measure] ?? 0)
}
