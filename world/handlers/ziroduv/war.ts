// The war as the world keeps it: who holds what, where the teams are, and who fights whom.

import type { Draft, Message } from '../../../proto'
import { HOUR } from '../../../src/app/spans'
import { DateUtils } from '../../../src/app/utils/DateUtils'
import { TdhwMathStage, TdhwTeamState } from '../../../src/mapwar/ziroduv/state'
import type { WarBuildingRow, ZiroDuvConfig } from '../../../src/mapwar/ziroduv/tables'
import { cfg } from '../../config'
import { midnightOf } from '../../days'
import { hostOf } from '../../neighbours'
import type { Player } from '../../Player'
import type { World } from '../../World'
import type { Earned } from '../guild/records'
import type { DayContest } from '../pvp/contests'
import { ground } from './ground'

export interface Team {
  guild: number
  /** a player leads it; all others are led by the cast */
  isPlayers: boolean
  state: TdhwTeamState
  /** the building where it is, or that it has left */
  at: number
  /** where it marches */
  to: number
  /** when a march or its revival is over, and how long either takes */
  until: number
  lasts: number
  vit: number
  lives: number
  score: number
  kills: number
  /** victories since it fell last */
  row: number
  /** on buildings */
  attacks: number
  /** when it decides again, if the cast lead it */
  next: number
  /** its leader has left the guild: wherever he goes, also back there, he begins anew */
  hasLeft?: boolean
}

export interface Fight {
  readonly at: number
  readonly attacker: number
  /** 0: the guard of the building */
  readonly defender: number
  readonly until: number
}

export interface War extends DayContest {
  /** guild -> when it has signed up */
  signed: { [guild: number]: number }
  /** guild -> its home base */
  homes: { [guild: number]: number }
  /** building -> who holds it, and what HP are left: all when absent */
  places: { [building: number]: { guild?: number; hp?: number } }
  teams: { [role: number]: Team }
  fights: Fight[]
  points: Earned
  /** stage of the road that is as hard as the teams are strong */
  level: number
  /** the last minute that was counted, and the last moment until which it went on for whoever looks */
  minute: number
  ticked: number
}

export const newWar = (): Omit<War, keyof DayContest> => ({
  signed: {},
  homes: {},
  places: {},
  teams: {},
  fights: [],
  points: {},
  level: 1,
  minute: 0,
  ticked: 0,
})

export type Report = Draft<Message<'Tdhw_Report'>>

declare module '../../Commons' {
  interface Commons {
    /** of servers that play together, kept by the first of them; so is all that follows */
    ziroduv: War
    /** guilds that sign up by themselves, and how often their people have signed in this week */
    ziroduvGuilds: { auto: { [guild: number]: number }; week: number; signs: { [guild: number]: number } }
    /** role -> its fights of this season */
    ziroduvReports: { [role: number]: Report[] }
    ziroduvSeasons: { [season: number]: Season }
  }
}

/** How a season has ended, the best first. */
export interface Season {
  readonly guilds: readonly Draft<Message<'Tdhw_Guild'>>[]
  readonly people: readonly Draft<Message<'Tdhw_Role'>>[]
}

/** One war and who looks on. */
export interface Scene {
  readonly world: World
  readonly home: number
  readonly war: War
  readonly watchers: readonly Player[]
}

const { SafeBattle, HunBattle, BattleBef } = TdhwMathStage
const { Defend, Battle, XingJun } = TdhwTeamState

export const rules = (): ZiroDuvConfig => cfg.get('Vazoziz').get('Config')
export const buildingRow = (id: number): WarBuildingRow =>
  cfg
    .get('Vazoziz')
    .get('Build')
    .get(ground().types.get(id) ?? 0) as WarBuildingRow

export const keptWar = (world: World, home: number): War => world.common('ziroduv', home)

/** Those who fight can talk with each other: from the full hour in which it begins. */
export function isWarHour(world: World): boolean {
  const time = world.now() - midnightOf(world.today())
  const begins = HOUR * Number(rules().challenge_start_time.slice(0, 2))
  return time >= begins && time < DateUtils.getTimeByHHMMSS(cfg.get('Tips').get('ChatConfig').impose_end_time)
}

// ---------------------------------------------------------------- who looks on

const visitors = new WeakMap<World, Set<Player>>()

export function lookOn(player: Player, isThere: boolean): void {
  const all = visitors.get(player.world) ?? new Set()
  visitors.set(player.world, all)
  all.delete(player)
  if (isThere) {
    all.add(player)
  }
}

export function sceneOf(world: World, home: number): Scene {
  const all = [...(visitors.get(world) ?? [])]
  const watchers = all.filter((one) => one.isOnline && hostOf(world, one.state.nid) === home)
  return { world, home, war: keptWar(world, home), watchers }
}

// ---------------------------------------------------------------- what stands where

export const isFighting = (stage: number): boolean => stage === SafeBattle || stage === HunBattle
/** teams are on the map */
export const isOnMap = (stage: number): boolean => stage === BattleBef || isFighting(stage)

export const ownerOf = ({ places }: War, building: number): number => places[building]?.guild ?? 0
export const hpOf = ({ places }: War, building: number): number => places[building]?.hp ?? buildingRow(building).hp

export function setPlace({ places }: War, building: number, change: War['places'][number]): void {
  places[building] = { ...places[building], ...change }
}

export const teamsOf = ({ teams }: War): [role: number, team: Team][] =>
  Object.entries(teams).map(([role, team]) => [Number(role), team])

const isThere = ({ state, at }: Team, building: number): boolean =>
  at === building && (state === Defend || state === Battle)

/** Whoever stands in a building of his guild. */
export const defendersAt = (war: War, building: number): [role: number, team: Team][] =>
  teamsOf(war).filter(([, team]) => isThere(team, building) && team.guild === ownerOf(war, building))

/** Whoever has come for it, or is on the way. */
export const attackersAt = (war: War, building: number): [role: number, team: Team][] =>
  teamsOf(war).filter(([, team]) => {
    const comes = team.state === XingJun && team.to === building
    return (comes || isThere(team, building)) && team.guild !== ownerOf(war, building)
  })

export const fightsAt = ({ fights }: War, building: number): Fight[] => fights.filter(({ at }) => at === building)

export const buildingsOf = (war: War, guild: number): number[] =>
  Object.keys(war.places)
    .map(Number)
    .filter((id) => ownerOf(war, id) === guild)

/** Where the fallen of a guild stand up: at home, or at the best that it still holds; 0 when it holds nothing. */
export function refugeOf(war: War, guild: number): number {
  const held = buildingsOf(war, guild)
  const home = war.homes[guild] ?? 0
  return held.includes(home) ? home : (held.sort((a, b) => buildingRow(b).score - buildingRow(a).score)[0] ?? 0)
}
