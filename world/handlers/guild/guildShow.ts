/*
 * Sets up a sample guild for a player without one, led by that player and filled with roles from
 * the cast. The roles leave their own guilds first, then join or apply; afterwards come
 * experience, skills, tasks, bosses, melee and war, which build on the membership.
 */
import { GuildLog, GuildPostEnum } from '../../../src/guild/GuildVal'
import { castOf } from '../../cast/cast'
import type { Player } from '../../Player'
import { part } from '../../part'
import { showBosses } from '../guildBoss'
import { GUILD_SKILLS } from '../guildSkills'
import { showTasks } from '../guildTasks'
import { guildsOf } from './castGuilds'
import { earn } from './growth'
import { showMelee } from './melee/melee'
import { askFor, guildOf, join, leave, newGuild, write } from './records'
import { showWar } from './war'

const { member, sur_leader, leader } = GuildPostEnum
/** places in the list of the cast: two officers, some members, and the applicants */
const PEOPLE = [8, 18, 5, 16, 27, 37]
const WAITING = [7, 28, 38]
const EXP = 330
/** levels of the first skills for warriors, guards and mages */
const SKILLS = { 101: 10, 102: 10, 103: 6, 201: 8, 202: 5, 301: 10, 302: 3 }

function showGuild(player: Player): void {
  const { world, state } = player
  if (guildOf(player)) {
    return
  }
  // Called for its effect, not its result: the loop below skips roles without a guild, so the
  // cast's guilds have to exist by then.
  guildsOf(world, state.nid)
  const cast = castOf(world, state.nid)
  const looks = { flag: 105, flag_sign: 205, check: 1, need_power: '5000' }
  const guild = newGuild(world, state.nid, { name: '云海仙宗', bulletin: '云海之上，同门同心，共赴仙途。', ...looks })
  write(world, guild, GuildLog.founded, state.name)
  join(player, guild, leader)
  for (const number of [...PEOPLE, ...WAITING]) {
    const role = cast[number]
    const home = role && guildOf(role)
    if (home) {
      leave(role, home)
      if (WAITING.includes(number)) {
        askFor(role, guild)
      } else {
        write(world, guild, GuildLog.joined, role.state.name)
        // Place 8, the first in `PEOPLE`, becomes vice leader; the others join as plain members.
        join(role, guild, number === PEOPLE[0] ? sur_leader : member)
      }
    }
  }
  earn(player, EXP)
  player.set(GUILD_SKILLS, SKILLS)
  showTasks(player)
  showBosses(player, guild)
  showMelee(player)
  showWar(player)
}

export const guildShow = part({ name: 'guildShow', texts: { guild_show: showGuild } })
