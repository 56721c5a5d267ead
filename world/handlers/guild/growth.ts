/*
 * Adds the same points to a member's day count, the member's total and the guild's experience,
 * raises the guild's level where that suffices, and then sends the new state to the guild.
 */
import { GuildLog, MemberAction } from '../../../src/guild/GuildVal'
import { cfg } from '../../config'
import type { Player } from '../../Player'
import { guildOf, memberOf, tellAll, tellOf, write } from './records'

/** Adds points to a member's activity and to the guild's experience. */
export function earn(role: Player, points: number): void {
  const { world, state } = role
  const guild = guildOf(role)
  const member = guild && memberOf(guild, state.role_id)
  if (!guild || !member) {
    return
  }
  member.today_point += points
  member.point += points
  guild.exp += points
  const levels = cfg.get('Guild').get('Level')
  // One large gain can pass several levels, with a log entry for each. The infinite threshold ends
  // the loop after the table's last level.
  while (guild.exp >= (levels.get(guild.level + 1)?.exp ?? Number.POSITIVE_INFINITY)) {
    guild.level++
    write(world, guild, GuildLog.level, String(guild.level))
  }
  tellOf(world, guild, member, MemberAction.changed)
  tellAll(world, guild)
}
