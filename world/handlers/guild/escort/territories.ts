// State of the escorts: boxes, carriers, treasure houses and records, with the messages about them.

import type { Draft, Message } from '../../../../proto'
import { Tell } from '../../../../proto'
import { DateUtils } from '../../../../src/app/utils/DateUtils'
import { GuildTransVal, wayOf } from '../../../../src/guild/escort/rules'
import { isOfCast } from '../../../cast/people'
import { cfg } from '../../../config'
import { midnightOf } from '../../../days'
import { faceOf } from '../../../faces'
import { ModuleId } from '../../../modules'
import { neighbours } from '../../../neighbours'
import type { Player } from '../../../Player'
import { EscortLog } from '../../../tables/guild/escort'
import type { World } from '../../../World'
import type { Sides } from '../guildRanks'
import { type Guild, guildOf, memberOf, rolesOf, serverOfGuild } from '../records'

export interface Box {
  readonly idx: number
  /** 0: the place is empty until `next` */
  type: number
  level: number
  pos: number
  next: number
  /** role id; 0 without a carrier */
  carrier: number
  /** the carrier's guild */
  side: number
  since: number
  /** number of boxes that the carrier had brought in before */
  nth: number
  log: { id: number; params: string[]; time: number }[]
}

export interface Territory {
  boxes: Box[]
  records: Draft<Message<'Escort_Record'>>[]
  /** number of treasures in the treasure house, by kind */
  treasure: number[]
  finds: string[][]
  /** points of today */
  score: number
}

declare module '../../../Commons' {
  interface Commons {
    /** territories of a server's guilds, as far as they were needed, and today's points of the server's roles */
    escorts: { territories: { [guild: number]: Territory }; scores: { [role: number]: number }; sides?: Sides }
  }
}
declare module '../../../Player' {
  interface State {
    escort?: {
      /** the box that the role carries */
      carries?: { guild: number; idx: number }
      /** the guild whose territory the player looks at, and since when */
      view?: number
      viewed?: number
      /** awards of boxes that the player hasn't claimed yet: kind, level, count */
      due?: [type: number, level: number, count: number][]
      /** guilds that are offered to the player */
      rivals?: number[]
      /** time at which the player has last read the records */
      read?: number
      /** kinds of the cards that the player has turned in the treasure house, and the day of these cards */
      cards?: number[]
      laid?: number
    }
  }
}

export const ESCORT = ModuleId.GuildTransNewModel
export const BOXES = 6
const KINDS = [1, 1, 1, 2, 2, 2, 3, 3, 4]
const LEVELS = [1, 1, 2, 2, 3]
const WAIT = 600
const LOGS = 20
const RECORDS = 60

export const config = () => cfg.get('GuildCarry').get('Config')
export const rowOf = ({ type, level }: Pick<Box, 'type' | 'level'>) =>
  cfg.get('GuildCarry').get('CarryType').get(type)?.get(level)
export const pick = <T>(world: World, list: readonly T[]): T => list[Math.floor(world.random() * list.length)] as T

// ---------------------------------------------------------------- hours and days

const secondsOf = (time: string): number => DateUtils.getTimeByHHMMSS(`${time}00`)
export const opensAt = (): number => secondsOf(config().start_time)
export const closesAt = (): number => secondsOf(config().over_time)

export function isRunning(world: World): boolean {
  const passed = world.now() - midnightOf(world.today())
  return passed >= opensAt() && passed < closesAt()
}

/** Whether guilds of neighbouring servers meet on this day, as they do at weekends. */
export const crossesServers = (day: number): boolean => DateUtils.isWeekend(midnightOf(day))

export const reachable = (world: World, nid: number): number[] =>
  crossesServers(world.today()) ? neighbours(world, nid) : [nid]

// ---------------------------------------------------------------- boxes

export const escortsOf = (world: World, guild: number) => world.common('escorts', serverOfGuild(guild) ?? 0)

export const guildById = (world: World, id: number): Guild | undefined => {
  const nid = serverOfGuild(id)
  return nid === undefined ? undefined : world.common('guilds', nid).all[id]
}

/** Puts a new box in place. Each carrier, also of another guild, has half of the way to go. */
export function putBox(world: World, box: Box): void {
  const pos = config().carry_length / 2
  // makes neighbouring boxes differ, also when the random numbers are the same
  const one = (list: readonly number[]) => list[(Math.floor(world.random() * list.length) + 2 * box.idx) % list.length]
  Object.assign(box, { type: one(KINDS), level: one(LEVELS), pos, next: 0, carrier: 0, log: [] })
}

export function newBox(world: World, idx: number): Box {
  const box = { idx, type: 0, level: 0, pos: 0, next: 0, carrier: 0, side: 0, since: 0, nth: 0, log: [] }
  putBox(world, box)
  return box
}

export function newTerritory(world: World): Territory {
  const boxes = Array.from({ length: BOXES }, (_, at) => newBox(world, at + 1))
  return { boxes, records: [], treasure: [0, 0, 0, 0], finds: [], score: 0 }
}

export const knownTerritory = (world: World, guild: number): Territory | undefined =>
  escortsOf(world, guild).territories[guild]

export const boxOf = (world: World, guild: number, idx: number): Box | undefined =>
  knownTerritory(world, guild)?.boxes[idx - 1]

/** The box that the player carries, and the guild it comes from. */
export function burdenOf({ world, state }: Player): { guild: Guild; box: Box } | undefined {
  const { guild: id, idx } = state.escort?.carries ?? { guild: 0, idx: 0 }
  const guild = guildById(world, id)
  const box = guild && boxOf(world, id, idx)
  return guild && box?.carrier === state.role_id ? { guild, box } : undefined
}

const moveOf = (guild: Guild, box: Box) => ({
  pos: box.pos,
  move_begin_time: box.since,
  move_num: box.nth,
  move_is_grab: Number(box.side !== guild.id),
})

export const wayNow = (world: World, guild: Guild, box: Box) =>
  wayOf(moveOf(guild, box), config().carry_length, rowOf(box)?.carry_time ?? [1], world.now())

export function empty(world: World, box: Box): void {
  Object.assign(box, { type: 0, level: 0, carrier: 0, side: 0, next: world.now() + WAIT })
}

export function noteOn(world: World, box: Box, id: number, ...params: string[]): void {
  box.log = [...box.log, { id, params, time: world.now() }].slice(-LOGS)
}

// ---------------------------------------------------------------- messages

export function toldBox(world: World, guild: Guild, box: Box): Draft<Message<'Escort_Box'>> {
  const { idx, type, level, pos } = box
  const carrier = world.players.get(box.carrier)
  const face = carrier && faceOf(carrier)
  return {
    guild_id: guild.id,
    guild_name: guild.name,
    idx,
    type,
    level,
    pos,
    ...(face && {
      ...moveOf(guild, box),
      move_role_id: face.role_id,
      move_guild_id: box.side,
      role_name: face.name,
      role_head: face.head,
      head_frame: face.head_frame,
      refining_id: face.refining_id,
      role_power: face.power,
      server_id: face.server_id,
    }),
  }
}

export const toldGuild = ({ id, name, flag, flag_sign, level }: Guild) => ({ id, name, flag, flag_sign, level })

export function tellTerritory(player: Player, guild: Guild): void {
  const { world } = player
  const box_info = knownTerritory(world, guild.id)?.boxes.map((box) => toldBox(world, guild, box)) ?? []
  player.push(Tell.escortTerritory, { guild_info: toldGuild(guild), box_info })
}

/** Sends a box to its guild and to the players that look at the territory. */
export function tellBox(world: World, guild: Guild, box: Box): void {
  const told = toldBox(world, guild, box)
  for (const one of world.players.values()) {
    if (one.isOnline && (one.state.escort?.view === guild.id || one.state.guild === guild.id)) {
      one.push(Tell.escortTerritory, { box_info: [told] })
    }
  }
}

export function tellBurden(role: Player): void {
  const { guild, box } = burdenOf(role) ?? {}
  role.push(Tell.ownEscort, guild && box ? { move_info: toldBox(role.world, guild, box) } : {})
}

export function toldMember(guild: Guild, role: Player, act: number): Draft<Message<'Escort_Member'>> {
  const { role_id, name, head, head_frame, refining_id, server_id } = faceOf(role)
  const burden = burdenOf(role)
  return {
    role_id,
    role_name: name,
    role_head: head,
    head_frame,
    refining_id,
    server_id,
    act,
    post: memberOf(guild, role_id)?.post ?? 0,
    move_num: role.get(ESCORT, GuildTransVal.Keys.trans_count),
    ...(burden && { move_info: toldBox(role.world, burden.guild, burden.box) }),
  }
}

export const matesHere = (world: World, guild: Guild): Player[] =>
  rolesOf(world, guild).filter((role) => role.isOnline && !isOfCast(role))

/** Sends a member's box to the member's guild. */
export function tellMates(role: Player): void {
  const guild = guildOf(role)
  for (const mate of guild ? matesHere(role.world, guild) : []) {
    mate.push(Tell.escortMember, toldMember(guild as Guild, role, 1))
  }
}

// ---------------------------------------------------------------- the treasure house

const CARDS = 12

/** The player's cards. New ones are laid each day, and after all are turned. */
export function cardsOf({ world, state }: Player): number[] {
  const { cards, laid } = state.escort ?? {}
  const isOld = !cards || laid !== world.today() || cards.every((kind) => kind > 0)
  return isOld ? Array.from({ length: CARDS }, () => 0) : [...cards]
}

export function tellHouse(player: Player, { treasure }: Territory): void {
  const { world, state } = player
  const end_time = midnightOf(world.today() + 1) - world.now()
  const isLaid = state.escort?.laid === world.today()
  player.push(Tell.treasury, { view: (isLaid && state.escort?.cards) || cardsOf(player), data: treasure, end_time })
}

// ---------------------------------------------------------------- records

const ROBBERIES: readonly number[] = [EscortLog.taken, EscortLog.robbed]

/** Adds an event between two guilds to the records of `guild`. */
export function record(world: World, guild: Guild, other: Guild, string_id: number, ...params: string[]): void {
  const own = knownTerritory(world, guild.id)
  if (!own) {
    return
  }
  const { id: source_guild_id, name: guild_name, level, flag, flag_sign } = other
  const entry = { source_guild_id, guild_name, level, flag, flag_sign, string_id, params, time: world.now() }
  own.records = [...own.records, entry].slice(-RECORDS)
  for (const mate of matesHere(world, guild)) {
    mate.push(Tell.escortNews, { type: GuildTransVal.Alert.record })
  }
}

/** Guilds that have robbed this one, the latest first. */
export function robbersOf(world: World, guild: Guild): number[] {
  const records = knownTerritory(world, guild.id)?.records ?? []
  const robberies = records.filter(({ string_id = 0 }) => ROBBERIES.includes(string_id))
  return [...new Set(robberies.reverse().map(({ source_guild_id = 0 }) => source_guild_id))]
}
