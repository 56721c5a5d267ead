// State of the war: buildings, teams and fights.

import type { Draft, Message } from '../../../proto'
import { TdhwMathStage, TdhwTeamState } from '../../../src/mapwar/ziroduv/state'
import type { WarBuildingRow, ZiroDuvConfig } from '../../../src/mapwar/ziroduv/tables'
import { cfg } from '../../config'
import { hostOf } from '../../neighbours'
import type { Player } from '../../Player'
import type { World } from '../../World'
import type { Earned } from '../guild/records'
import type { DayContest } from '../pvp/contests'
import { ground } from './ground'

export interface Team {
  guild: number
  /** whether a player leads the team, and not the cast */
  isPlayers: boolean
  state: TdhwTeamState
  /** the present building, or the last one during a march */
  at: number
  /** target of the march */
  to: number
  /** time at which a march or a revival ends, and its whole duration */
  until: number
  lasts: number
  vit: number
  lives: number
  score: number
  kills: number
  /** victories since the last fall */
  row: number
  /** number of attacks on buildings */
  attacks: number
  /** time of the next decision of a cast team */
  next: number
  /** the role has left the guild: in its next guild, also in the same one again, the team begins anew */
  hasLeft?: boolean
}

export interface Fight {
  readonly at: number
  readonly attacker: number
  /** role id; 0 for the guards of the building */
  readonly defender: number
  readonly until: number
}

export interface War extends DayContest {
  /** guild -> time of the registration */
  signed: { [guild: number]: number }
  /** guild -> its home */
  homes: { [guild: number]: number }
  /** building -> its guild and its HP; full HP when absent */
  places: { [building: number]: { guild?: number; hp?: number } }
  teams: { [role: number]: Team }
  fights: Fight[]
  points: Earned
  /** stage of the road whose enemies are as strong as the teams */
  level: number
  /** the last minute that was counted, and the last second for players that look on */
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
    /** the following states are shared by neighbouring servers; the first server keeps them */
    ziroduv: War
    /** guilds with automatic registration, and the members' sign-ins of this week */
    ziroduvGuilds: { auto: { [guild: number]: number }; week: number; signs: { [guild: number]: number } }
    /** role -> its fights of this season */
    ziroduvReports: { [role: number]: Report[] }
    ziroduvSeasons: { [season: number]: Season }
  }
}

/** The results of a season, the best first. */
export interface Season {
  readonly guilds: readonly Draft<Message<'Tdhw_Guild'>>[]
  readonly people: readonly Draft<Message<'Tdhw_Role'>>[]
}

/** A war with the players that look on. */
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

// ---------------------------------------------------------------- players that look on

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

// ---------------------------------------------------------------- buildings and teams

export const isFighting = (stage: number): boolean => stage === SafeBattle || stage === HunBattle
/** whether teams are on the map */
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

/** The teams in a building that belongs to their guild. */
export const defendersAt = (war: War, building: number): [role: number, team: Team][] =>
  teamsOf(war).filter(([, team]) => isThere(team, building) && team.guild === ownerOf(war, building))

/** The teams of other guilds that are in the building or march there. */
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

/** The building in which a guild's teams revive: its home, or else its best building; 0 without any. */
export function refugeOf(war: War, guild: number): number {
  const held = buildingsOf(war, guild)
  const home = war.homes[guild] ?? 0
  return held.includes(home) ? home : (held.sort((a, b) => buildingRow(b).score - buildingRow(a).score)[0] ?? 0)
}
