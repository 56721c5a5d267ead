// Messages about the realms.

import type { Draft, Message } from '../../../../proto'
import { Tell } from '../../../../proto'
import { faceOf, leadOf } from '../../../faces'
import { hostOf } from '../../../neighbours'
import type { Player } from '../../../Player'
import type { World } from '../../../World'
import { guildById } from '../../guild/melee/records'
import type { Guild } from '../../guild/records'
import { playersOf } from '../war'
import { isHigh } from './income'
import { countsAt, type Place, peopleAt, placeAt, type Realms, realmsAt, realmsOf, rowAt } from './war'

/**
 * Guild 0 stands for no guild and becomes an empty text, not "0".
 */
const idOf = (guild: number): string => (guild ? String(guild) : '')

/** players that have the map open */
const looking = new WeakSet<Player>()
/**
 * The set is weak, so an entry here doesn't keep a player in memory.
 */
export const watch = (player: Player): void => void looking.add(player)
export const leaveMap = (player: Player): void => void looking.delete(player)

/**
 * `looking` says nothing about the connection, so being online is tested as well.
 */
const watchers = (world: World, home: number): Player[] =>
  playersOf(world, home).filter((player) => player.isOnline && looking.has(player))

export function tellSeason(player: Player): void {
  const { begin, end, next } = realmsOf(player)
  player.push(Tell.realmsSeason, { season_begin: begin, season_end: end, next_dlc: next })
}

export function tellGuild(player: Player, { id, name, flag, flag_sign }: Guild): void {
  player.push(Tell.realmGuild, { guild_base: { id: String(id), name, flag, flag_sign } })
}

/** Sends all guilds that take part. */
export function tellGuilds(player: Player): void {
  // Object keys are texts, hence `Number`; ids whose guild can't be found are skipped.
  for (const id of Object.keys(realmsOf(player).homes)) {
    const guild = guildById(player.world, Number(id))
    if (guild) {
      tellGuild(player, guild)
    }
  }
}

/** The end of a takeover as a time; negative while the takeover goes back. */
function endOf({ speed, at, done }: Place, need: number): number {
  // With a need of 300 seconds, 100 done at time 1000 and a speed of 2, the rest takes 100 seconds
  // and the result is 1100. At speed -2 the 100 seconds are gone after 50, which gives -1050. At
  // speed 0 there is no end, so it is 0.
  return speed > 0 ? Math.ceil(at + (need - done) / speed) : speed < 0 ? -Math.ceil(at - done / speed) : 0
}

function buildingOf(world: World, war: Realms, position: number): Draft<Message<'Res_Sjzc_Map_One'>> {
  // `placeAt` adds an empty record for a building that has none, so even telling about it can
  // change `places`.
  const place = placeAt(war, position)
  return {
    pos_id: position,
    guild_id: idOf(place.guild),
    guild_num: countsAt(war, position),
    is_high: isHigh(position, world.today()),
    last_end_time: place.since,
    progress_guild_id: idOf(place.taker),
    pause_time: place.speed === 0 ? Math.floor(place.done) : 0,
    last_time: endOf(place, rowAt(position)?.occupy_time ?? 0),
  }
}

export function tellBuilding(player: Player, position: number): void {
  player.push(Tell.realm, buildingOf(player.world, realmsOf(player), position))
}

/**
 * Undefined if the role has no player in the world or no soldier in this war; callers then send
 * nothing.
 */
function soldierRecord(world: World, war: Realms, role: number): Draft<Message<'Res_Sjzc_Pos_One'>> | undefined {
  const [player, soldier] = [world.players.get(role), war.soldiers[role]]
  if (!player || !soldier) {
    return undefined
  }
  const { position, guild, hp } = soldier
  const lead_info = leadOf(player) as Message<'Battle_Report_Lead'>
  return { pos_id: position, role_id: role, guild_id: idOf(guild), hp, power: String(faceOf(player).power), lead_info }
}

export function tellPeople(player: Player, position: number): void {
  const war = realmsOf(player)
  // Uses the slower `peopleAt` because the records need role ids, which `soldiersAt` doesn't
  // return.
  for (const role of peopleAt(war, position)) {
    const record = soldierRecord(player.world, war, role)
    if (record) {
      player.push(Tell.realmRole, record)
    }
  }
}

// ---------------------------------------------------------------- changes

export function showBuildings(world: World, home: number, positions: readonly number[]): void {
  const war = realmsAt(world, home)
  for (const player of watchers(world, home)) {
    // Callers may pass a position twice, or 0 for none: [5, 0, 5] sends building 5 once to each
    // watcher.
    for (const position of new Set(positions.filter((one) => one > 0))) {
      player.push(Tell.realm, buildingOf(world, war, position))
    }
  }
}

/** Sends the new name of a guild, with its buildings. */
export function showGuild(world: World, home: number, guild: Guild): void {
  const { homes, places } = realmsAt(world, home)
  // A guild without a home in this war isn't announced, so the loop gets an empty list.
  for (const player of homes[guild.id] ? watchers(world, home) : []) {
    tellGuild(player, guild)
  }
  // Buildings that the guild is only taking over count too, since their message carries its id as
  // `progress_guild_id`.
  const held = Object.keys(places).filter((position) => {
    const place = places[Number(position)]
    return place?.guild === guild.id || place?.taker === guild.id
  })
  showBuildings(world, home, held.map(Number))
}

/** Sends a soldier that has moved or whose HP have changed. */
export function showSoldier(world: World, home: number, role: number): void {
  const all = watchers(world, home)
  // Built once for all watchers, and not at all when nobody is looking.
  const record = all.length > 0 ? soldierRecord(world, realmsAt(world, home), role) : undefined
  // A soldier at position 0 stands in no building, so nothing is sent; a missing record ends the
  // same way.
  for (const player of record?.pos_id ? all : []) {
    player.push(Tell.realmRole, record as Draft<Message<'Res_Sjzc_Pos_One'>>)
  }
}

export function showLeaving(world: World, home: number, role: number, position: number): void {
  // Position 0 means that the soldier was in no building, so there is nothing to remove from the
  // map.
  for (const player of position ? watchers(world, home) : []) {
    player.push(Tell.realmRoleGone, { pos_id: position, role_id: role })
  }
}

/**
 * The server id under which the war shared by the role's servers is stored, as `realmsAt` looks it
 * up.
 */
export const homeOfRole = ({ world, state }: Player): number => hostOf(world, state.nid)
