// What is kept of the war for the realms: guilds of two servers fight in one.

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
import { endOfWeek } from '../war'

/** A building; 0 stands for no guild. */
export interface Place {
  guild: number
  /** when it was taken */
  since: number
  /** who is taking it over, and how many seconds of that were done at a moment */
  taker: number
  done: number
  at: number
  /** seconds that are done in each one; below 0 when it is given up */
  speed: number
}

export interface Soldier {
  guild: number
  position: number
  hp: number
  /** when he fell; 0 while he lives */
  fell: number
  score: number
  /** guilds for which he has won it */
  sides?: readonly number[]
  /** what his buildings have yielded, and up to when that was counted */
  stock: { [code: number]: number }
  counted: number
}

export interface Realms {
  begin: number
  end: number
  /** when the next season begins */
  next: number
  isPaid: boolean
  /** the cast has gone to its buildings */
  isPeopled: boolean
  /** guild -> its home */
  homes: { [guild: number]: number }
  places: { [position: number]: Place }
  soldiers: { [role: number]: Soldier }
  /** what guilds have won, without what has not been counted yet */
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

/** the highest building, which opens on the season's last days */
export const palace = (): number => Math.max(...allPositions())

export const newRealms = (): Realms => ({
  begin: 0,
  end: 0,
  next: 0,
  isPaid: false,
  isPeopled: false,
  homes: {},
  places: {},
  soldiers: {},
  points: {},
  logs: [],
})

/** Whoever can't see the war yet takes no part in it, whatever his guild does. */
export const canTakePart = (role: Player): boolean => isOfCast(role) || isSystemOpen(role, uiidOf('RealmsPage'))

/** A season ends with the week. */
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

/** Role ids of those who stand there. */
export const peopleAt = (war: Realms, position: number): number[] =>
  Object.keys(war.soldiers)
    .map(Number)
    .filter((role) => war.soldiers[role]?.position === position)

/** The same without their ids, which take much longer to read. */
export const soldiersAt = (war: Realms, position: number): Soldier[] =>
  Object.values(war.soldiers).filter((soldier) => soldier.position === position)

/** How many of each guild stand there. */
export function countsAt(war: Realms, position: number): { key: number; value: number }[] {
  const counts = new Map<number, number>()
  for (const { guild } of soldiersAt(war, position)) {
    counts.set(guild, (counts.get(guild) ?? 0) + 1)
  }
  return [...counts].map(([key, value]) => ({ key, value }))
}

// ---------------------------------------------------------------- homes

const isHome = ({ level }: BuildingRow): boolean => level === 0
/** guilds don't begin beside each other */
const SPREAD = 3

const homesOf = () => tables().get('Building').values.filter(isHome)
/** Whether one is free. */
export const hasHomes = ({ homes }: Realms): boolean => Object.keys(homes).length < homesOf().length

/** Its home, as long as one is free for it. */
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
