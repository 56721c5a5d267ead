// What tasks, achievements and goals count.

import { HatchVal } from '../src/life/hatch/HatchVal'
import { depthOf } from '../src/life/mining/shaft'
import { ModuleId } from './modules'
import { stageOf, vipOf } from './openings'
import type { Player } from './Player'

const MAIN = 1
/** climbs, and their highest floor that was won */
const [TOWER, TREE, KUNLUN] = [ModuleId.TrialTowerModel, ModuleId.FusangTreeModel, ModuleId.KunlunModel]
const FLOOR = 1
const HATCH = ModuleId.HatchModel

/** What simply holds, whenever it was reached. */
const STANDING = {
  heroLevel: ({ facts }: Player) => facts.hero.level ?? 1,
  stage: (player: Player) => Math.max(0, stageOf(player) - 1),
  vip: vipOf,
  partners: ({ facts }: Player) => Object.keys(facts.partners).length,
  partnerLevel: ({ facts }: Player) => Math.max(0, ...Object.values(facts.partners).map(({ level }) => level)),
  stars: ({ facts }: Player) => Math.max(0, ...Object.values(facts.partners).map(({ star }) => star)),
  artifactStar: ({ facts }: Player) => {
    const worn = Object.values(facts.partners).flatMap(({ artifact }) => artifact ?? [])
    return Math.max(0, ...[...worn, ...Object.values(facts.gear[320])].map(({ star = 0 }) => star))
  },
  mineDepth: ({ facts }: Player) => (facts.mining ? depthOf(facts.mining.shaft) : 0),
  lineUp: ({ facts }: Player) => facts.formations[MAIN]?.formation_data.filter(({ value }) => value > 0).length ?? 0,
  // gear that nobody has raised yet isn't written down, and is at its first level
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
  powers: ({ facts }: Player) => Object.keys(facts.companions[121]).length,
  fairies: ({ facts }: Player) => Object.keys(facts.companions[122]).length,
  matrices: ({ facts }: Player) => Object.keys(facts.companions[123]).length,
  preciouses: ({ facts }: Player) => Object.keys(facts.companions[124]).length,
} as const

/** What is done, time and again: `achieve` tells of it where it has come about, not where it was asked for. */
const DONE = [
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
  /** against whoever is found, with three teams or for a place in the contest */
  'matches',
  'guesses',
  'shares',
  'towerFights',
  /** who has come to the top of the tower still has those of the camps, and their sweeps */
  'towers',
  'guildAds',
  'guildSigns',
  'guildBosses',
  'guildMelees',
  'guildWars',
  'escorts',
  'eggs',
  'chops',
  /** spirits, powers, fairies */
  'spirits',
  'hunts',
  'searches',
  'worships',
  'demons',
  'trials',
  'soulFights',
  'divinityFights',
  /** of all towers and dungeons: what was won for the first time, and fights and sweeps that have used up a try of the day */
  'dungeons',
  /** that tasks of the day and the week bring, also when they are settled without him */
  'taskPoints',
] as const

export type Measure = keyof typeof STANDING | (typeof DONE)[number]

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

/** The player has done something that others count, too: rankings, treasures and passes. */
export function achieve(player: Player, measure: Measure, count = 1): void {
  if (count > 0) {
    for (const part of player.world.parts) {
      part.achieved?.(player, measure, count)
    }
  }
}

/** What can be taken back: the steps up to which it has counted. */
interface Ladders {
  counted?: { [ladder: string]: number }
}

/** Something has grown from `before` on. Who takes it back and raises it anew has done nothing new. */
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

/** What simply holds; undefined for what has to be done. */
export const standingOf = (player: Player, measure: Measure): number | undefined =>
  (STANDING as { readonly [name: string]: ((player: Player) => number) | undefined })[measure]?.(player)

/** What was done before a period began: its own counts are what has come since. */
export const deedsNow = (player: Player): { readonly [measure: string]: number } => ({ ...player.facts.deeds })

/** The same for what begins with a day: that he came today belongs to it. */
export const deedsBeforeToday = (player: Player): { readonly [measure: string]: number } => ({
  ...player.facts.deeds,
  logins: Math.max(0, (player.facts.deeds?.logins ?? 0) - 1),
})

/** How far the player is: with `before`, only what he has done since. */
export function measured(
  player: Player,
  measure: Measure,
  before: { readonly [measure: string]: number } = {},
): number {
  return standingOf(player, measure) ?? (player.facts.deeds?.[measure] ?? 0) - (before[measure] ?? 0)
}
