// Guilds of the cast, and members of the cast in players' guilds.
import { GuildLog, GuildPostEnum } from '../../../src/guild/GuildVal'
import { castOf, knownCast, willingCast } from '../../cast/cast'
import { isOfCast, isUp, personOf } from '../../cast/people'
import { faceOf } from '../../faces'
import { neighbours } from '../../neighbours'
import type { Player } from '../../Player'
import { part } from '../../part'
import { castGuilds } from '../../tables/guild/castGuilds'
import type { World } from '../../World'
import { earn } from './growth'
import {
  accept,
  askFor,
  type Guild,
  isFull,
  join,
  leaderOf,
  leave,
  memberOf,
  newGuild,
  rolesOf,
  tellMembers,
  withdraw,
  write,
} from './records'

export const SIGN_POINTS = 10
const VICE_LEADERS = 2
/** seconds until a leader of the cast answers an application */
const THINKING = 6
/** most members of the cast in a player's guild */
const MOST_GUESTS = 12
/** number of members below which nobody leaves a guild of the cast */
const LEAST_AT_HOME = 6

const guildsOn = (world: World, nid: number): Guild[] => Object.values(world.common('guilds', nid).all)
const isLedByCast = (world: World, guild: Guild): boolean => {
  const leader = world.players.get(leaderOf(guild).role_id)
  return !!leader && isOfCast(leader)
}

function found(world: World, nid: number): void {
  const isNextDoor = neighbours(world, nid).at(-1) !== nid
  for (const [at, { names, exp, ...plan }] of castGuilds.entries()) {
    const guild = newGuild(world, nid, { ...plan, name: names[Number(isNextDoor)] ?? names[0] })
    const people = castOf(world, nid).filter((role) => personOf(role).guild === at + 1)
    for (const [place, role] of people.entries()) {
      const { leader, sur_leader, member } = GuildPostEnum
      join(role, guild, place === 0 ? leader : place <= VICE_LEADERS ? sur_leader : member)
    }
    write(world, guild, GuildLog.founded, people[0]?.state.name ?? '')
    for (const role of people) {
      earn(role, Math.floor(exp / people.length))
    }
  }
}

/** All guilds of a server. A login must not call it, since the first call founds the guilds of the cast, which takes long. */
export function guildsOf(world: World, nid: number): Guild[] {
  if (!castOf(world, nid).some(({ state }) => state.guild !== undefined)) {
    found(world, nid)
  }
  return guildsOn(world, nid)
}

/** Sends a role of the cast back to the guild in which it began. */
export function goHome(role: Player): void {
  const { world, state } = role
  const { guild: number } = personOf(role)
  const home = guildsOn(world, state.nid).find((guild) => {
    const leader = world.players.get(leaderOf(guild).role_id)
    return leader && isOfCast(leader) && personOf(leader).guild === number
  })
  if (home && !isFull(home)) {
    join(role, home)
  }
}

/** Lets the cast's leader of a guild answer a player's application. */
function answer(player: Player, id: number): void {
  const guild = player.common('guilds').all[id]
  if (guild && isLedByCast(player.world, guild)) {
    withdraw(player, guild)
    if (!isFull(guild) && Number(faceOf(player).power) >= Number(guild.need_power)) {
      accept(player, guild)
    }
  }
}

/** Lets members of the cast leave their guild for this one, or apply to it. */
export function comeTo(world: World, nid: number, guild: Guild, count = 1): void {
  const guests = [...guild.members.map(({ role_id }) => role_id), ...guild.applicants].filter((id) => {
    const role = world.players.get(id)
    return role && isOfCast(role)
  })
  const willing = willingCast(world, nid, 'kind').filter((role) => {
    const home = world.common('guilds', nid).all[role.state.guild ?? 0]
    const isPlain = home && memberOf(home, role.state.role_id)?.post === GuildPostEnum.member
    const isFree = isPlain && home.members.length > LEAST_AT_HOME && isLedByCast(world, home)
    return isFree && Number(faceOf(role).power) >= Number(guild.need_power)
  })
  for (const role of willing.slice(0, Math.max(0, Math.min(count, MOST_GUESTS - guests.length)))) {
    const home = world.common('guilds', nid).all[role.state.guild ?? 0]
    if (home && !isFull(guild)) {
      write(world, home, GuildLog.left, role.state.name)
      leave(role, home)
      if (guild.check) {
        askFor(role, guild)
      } else {
        write(world, guild, GuildLog.joined, role.state.name)
        join(role, guild)
      }
    }
  }
}

export const guildCast = part({
  name: 'guildCast',
  second(player) {
    const { asked = {}, guild } = player.state
    for (const [id, since] of guild ? [] : Object.entries(asked)) {
      if (player.world.now() >= since + THINKING) {
        player.attempt(() => answer(player, Number(id)))
      }
    }
  },
  clock: {
    minute(world) {
      for (const { id } of world.servers) {
        for (const guild of knownCast(world, id).length > 0 ? guildsOn(world, id) : []) {
          if (!isLedByCast(world, guild) && world.random() < 0.5) {
            comeTo(world, id, guild)
          }
        }
      }
    },
    hour(world) {
      for (const role of world.servers.flatMap(({ id }) => knownCast(world, id))) {
        const guild = role.common('guilds').all[role.state.guild ?? 0]
        const own = guild && memberOf(guild, role.state.role_id)
        if (guild && own?.today_point === 0 && isUp(role)) {
          earn(role, SIGN_POINTS)
          write(world, guild, GuildLog.signed, role.state.name, String(SIGN_POINTS))
        }
      }
    },
    day(world) {
      for (const guild of world.servers.flatMap(({ id }) => guildsOn(world, id))) {
        guild.members = guild.members.map((member) => ({ ...member, today_point: 0 }))
        for (const role of rolesOf(world, guild).filter(({ isOnline }) => isOnline)) {
          tellMembers(role, guild)
        }
      }
    },
  },
})
