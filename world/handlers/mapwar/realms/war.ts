// State of the war for the realms, which the guilds of two servers share.

import type { Message } from '../../../../proto'
import { RealmsVar } from '../../../../src/mapwar/realms/RealmsVar'
import { linksOf } from '../../../../src/mapwar/realms/rules'
import type { BuildingRow, RealmsConfig } from '../../../../src/mapwar/realms/tables'
import { isOfCast } from '../../../cast/people'
import { cfg } from '../../../config'
import { midnightOf } from '../../../days'
import { ModuleId } from '../../../modules'
import { hostOf } from '../../../neighbours'
import { isOpen as isSystemOpen } from '../../../openings'
import type { Player } from '../../../Player'
import { uiidOf } from '../../../views'
import type { World } from '../../../World'
import type { Earned, Guild } from '../../guild/records'
import { endOfWeek, newSeason, type Season } from '../war'

/** A building; `guild` is 0 without an owner. */
export interface Place {
  guild: number
  /** time at which the guild took the building */
  since: number
  /** the guild that takes the building over, and the seconds of this that were done at the time `at` */
  taker: number
  done: number
  at: number
  /** progress of the takeover in each second; negative while it goes back */
  speed: number
}

export interface Soldier {
  guild: number
  position: number
  hp: number
  /** time at which the soldier fell; 0 while it is alive */
  fell: number
  score: number
  /** guilds for which the soldier has won points */
  sides?: readonly number[]
  /** income that waits for the player, and the time up to which it was counted */
  stock: { [code: number]: number }
  counted: number
}

export interface Realms extends Season {
  /** guild -> its home */
  homes: { [guild: number]: number }
  places: { [position: number]: Place }
  soldiers: { [role: number]: Soldier }
  /** points of the guilds, without those that aren't counted yet */
  points: Earned
  logs: Message<'Res_Sjzc_Log'>[]
}

declare module '../../../Commons' {
  interface Commons {
    realms: Realms
  }
}

export const REALMS = ModuleId.RealmsModel
export const { Keys } = RealmsVar
/** seconds between two seasons */
export const BREAK = 600

export const tables = () => cfg.get('Battlefield')
export const rules = (): RealmsConfig => tables().get('Config')
export const rowAt = (position: number): BuildingRow | null => tables().get('Building').get(position)
export const allPositions = (): number[] =>
  tables()
    .get('Building')
    .values.map(({ id }) => id)

/** the last building, which opens on the last days of a season */
export const palace = (): number => Math.max(...allPositions())

export const newRealms = (): Realms => ({
  ...newSeason(),
  homes: {},
  places: {},
  soldiers: {},
  points: {},
  logs: [],
})

/** Whether the role can take part: for players the page must be open. */
export const canTakePart = (role: Player): boolean => isOfCast(role) || isSystemOpen(role, uiidOf('RealmsPage'))

/** Begins a season, which ends with the week. */
export function beginSeason(world: World, war: Realms, begin: number): void {
  const end = endOfWeek(world)
  Object.assign(war, newRealms(), { begin, end, next: end + BREAK })
}

export function realmsAt(world: World, nid: number): Realms {
  const war = world.common('realms', hostOf(world, nid))
  if (war.end === 0) {
    beginSeason(world, war, midnightOf(world.today()))
  }
  return war
}
export const realmsOf = ({ world, state }: Player): Realms => realmsAt(world, state.nid)

export const isOpen = (world: World, { begin, end }: Realms): boolean => world.now() >= begin && world.now() < end

export function placeAt(war: Realms, position: number): Place {
  war.places[position] ??= { guild: 0, since: 0, taker: 0, done: 0, at: 0, speed: 0 }
  return war.places[position]
}

let links: ReturnType<typeof linksOf> | undefined
export function nextTo(position: number): number[] {
  links ??= linksOf(tables().get('Building').values)
  return [...(links.get(position) ?? [])]
}

export const soldierOf = (war: Realms, { state }: Player): Soldier | undefined => war.soldiers[state.role_id]

/** The role ids of the soldiers in a building. */
export const peopleAt = (war: Realms, position: number): number[] =>
  Object.keys(war.soldiers)
    .map(Number)
    .filter((role) => war.soldiers[role]?.position === position)

/** The soldiers in a building. This is much faster than `peopleAt`. */
export const soldiersAt = (war: Realms, position: number): Soldier[] =>
  Object.values(war.soldiers).filter((soldier) => soldier.position === position)

/** The number of soldiers of each guild in a building. */
export function countsAt(war: Realms, position: number): { key: number; value: number }[] {
  const counts = new Map<number, number>()
  for (const { guild } of soldiersAt(war, position)) {
    counts.set(guild, (counts.get(guild) ?? 0) + 1)
  }
  return [...counts].map(([key, value]) => ({ key, value }))
}

// ---------------------------------------------------------------- homes

const isHome = ({ level }: BuildingRow): boolean => level === 0
/** order in which homes are given away, so that guilds don't begin beside each other */
const SPREAD = 3

const homesOf = () => tables().get('Building').values.filter(isHome)
/** Whether a home is free. */
export const hasHomes = ({ homes }: Realms): boolean => Object.keys(homes).length < homesOf().length

/** Returns the guild's home, and chooses a free one for a new guild; 0 if all are taken. */
export function enlist(war: Realms, { id }: Pick<Guild, 'id'>): number {
  const homes = homesOf()
  const taken = new Set(Object.values(war.homes))
  const inTurns = Array.from({ length: SPREAD }, (_, first) => homes.filter((_, at) => at % SPREAD === first)).flat()
  const position = war.homes[id] ?? inTurns.find((home) => !taken.has(home.id))?.id ?? 0
  if (position) {
    war.homes[id] = position
    placeAt(war, position).guild = id
  }
  return position
}
