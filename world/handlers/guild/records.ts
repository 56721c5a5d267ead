// Stored guilds, and the messages that members get about them.

import type { Draft, Message } from '../../../proto'
import { Tell } from '../../../proto'
import { GuildLog, GuildPostEnum, GuildVal, MemberAction } from '../../../src/guild/GuildVal'
import { ChatSerTypeEnum } from '../../../src/social/chat/channels'
import { isOfCast } from '../../cast/people'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { ModuleId } from '../../modules'
import type { Player } from '../../Player'
import { noteRows } from '../../rows'
import { GuildTip } from '../../tables/guild'
import { MAILS } from '../../tables/social/mails'
import type { World } from '../../World'
import { hearAgain } from '../chatLines'
import { sendMail } from '../mails'

export interface Member {
  role_id: number
  post: number
  today_point: number
  point: number
}

export interface Guild {
  readonly id: number
  name: string
  bulletin: string
  level: number
  /** experience since the guild was founded */
  exp: number
  flag: number
  flag_sign: number
  /** 1: officers answer applications; 0: applicants join at once */
  check: number
  need_power: string
  members: Member[]
  /** role ids */
  applicants: number[]
  log: Message<'Guild_Event'>[]
}

declare module '../../Commons' {
  interface Commons {
    guilds: { last: number; all: { [id: number]: Guild } }
  }
}
declare module '../../Player' {
  interface State {
    /** id of the player's guild; 0 without one */
    guild?: number
    /** guild -> time of the application */
    asked?: { [guild: number]: number }
    /** tips about the guild, with the name in them, that the client may not have received yet */
    unheard?: (readonly [tip: number, name: string])[]
  }
}

/** Guild -> points that a role has earned for it. They stay with that guild when the role leaves. */
export interface Earned {
  [guild: number]: number
}

export const GUILD = ModuleId.GuildModel
const ROLES_OF_A_SERVER = 2 ** 23
/** the second half of a server's ids belongs to guilds */
const FIRST_GUILD = 2 ** 22
const LONGEST_LOG = 100

export const guildRules = () => cfg.get('Guild').get('Config')
/** The server of a guild, by its id; undefined for ids of other things. */
export const serverOfGuild = (id: number): number | undefined =>
  id % ROLES_OF_A_SERVER >= FIRST_GUILD ? Math.floor(id / ROLES_OF_A_SERVER) : undefined

export const guildOf = (role: Player): Guild | undefined =>
  role.state.guild ? role.common('guilds').all[role.state.guild] : undefined
export const memberOf = (guild: Guild, roleId: number): Member | undefined =>
  guild.members.find(({ role_id }) => role_id === roleId)
export const leaderOf = (guild: Guild): Member =>
  guild.members.find(({ post }) => post === GuildPostEnum.leader) as Member
export const isFull = ({ members, level }: Guild): boolean =>
  members.length >= (cfg.get('Guild').get('Level').get(level)?.num ?? 0)

export const rolesOf = (world: World, guild: Guild): Player[] =>
  guild.members.flatMap(({ role_id }) => world.players.get(role_id) ?? [])
export const officersOf = (world: World, guild: Guild): Player[] =>
  rolesOf(world, guild).filter((role) => (memberOf(guild, role.state.role_id)?.post ?? 0) > GuildPostEnum.member)

export const powerOf = (world: World, guild: Guild): string =>
  String(rolesOf(world, guild).reduce((sum, role) => sum + Number(faceOf(role).power), 0))

export function newGuild(
  world: World,
  nid: number,
  plan: Pick<Guild, 'name' | 'bulletin' | 'check' | 'need_power' | 'flag' | 'flag_sign'>,
): Guild {
  const guilds = world.common('guilds', nid)
  guilds.last++
  const id = nid * ROLES_OF_A_SERVER + FIRST_GUILD + guilds.last
  const guild = { ...plan, id, level: 1, exp: 0, members: [], applicants: [], log: [] }
  guilds.all[id] = guild
  return guild
}

export function write(world: World, guild: Guild, string_id: number, ...params: string[]): void {
  guild.log = [...guild.log, { time: world.now(), string_id, params }].slice(-LONGEST_LOG)
}

// ---------------------------------------------------------------- messages

export function summaryOf(world: World, guild: Guild): Draft<Message<'Guild_Summary'>> {
  const { id, name, level, need_power, check, flag, flag_sign, bulletin, members } = guild
  const leader = world.players.get(leaderOf(guild).role_id)
  const face = leader && faceOf(leader)
  return {
    id,
    name,
    level,
    need_power,
    check,
    flag,
    flag_sign,
    guild_bulletin: bulletin,
    count: members.length,
    guild_power: powerOf(world, guild),
    ...(face && {
      leader_name: face.name,
      leader_role_id: face.role_id,
      leader_vip: face.vip,
      leader_head: face.head,
      leader_head_frame: face.head_frame,
      leader_sex: face.sex,
      leader_title: face.title,
    }),
  }
}

function memberRow(guild: Guild, member: Member, role: Player, action: number): Draft<Message<'Guild_Member'>> {
  const { role_name, head, power, refining, vip_level, title, show_vip, online_time } = faceOf(role)
  return {
    ...member,
    guild_id: guild.id,
    action,
    role_name,
    role_head: head,
    power,
    refining,
    vip_level,
    title,
    show_vip,
    last_offline_time: online_time,
  }
}

/** Sends the members, the player last: with this row the client knows that the player is in the guild. */
export function tellMembers(player: Player, guild: Guild): void {
  const { world, state } = player
  const isHimself = ({ role_id }: Member) => Number(role_id === state.role_id)
  for (const member of [...guild.members].sort((a, b) => isHimself(a) - isHimself(b))) {
    const role = world.players.get(member.role_id)
    if (role) {
      player.push(Tell.guildMember, memberRow(guild, member, role, MemberAction.listed))
    }
  }
}

const applicantRow = (role: Player, action: number) => {
  const { role_id, name, head } = faceOf(role)
  return { role_id, name, head, action }
}

function tellApplicants(player: Player, guild: Guild): void {
  for (const id of guild.applicants) {
    const role = player.world.players.get(id)
    if (role) {
      player.push(Tell.guildApplicant, applicantRow(role, 1))
    }
  }
}

export function tellData(player: Player, guild: Guild): void {
  const { id, name, bulletin, level, exp, flag, flag_sign, check, need_power } = guild
  player.push(Tell.guild, {
    guild_id: id,
    guild_name: name,
    guild_bulletin: bulletin,
    level,
    exp,
    flag,
    flag_sign,
    check,
    need_power,
    guild_power: powerOf(player.world, guild),
  })
}

export function tellGuild(player: Player, guild: Guild): void {
  if (player.isOnline) {
    tellData(player, guild)
    tellPeople(player, guild)
  }
}

function tellPeople(player: Player, guild: Guild): void {
  noteRows(player, 'mates', rolesOf(player.world, guild))
  tellMembers(player, guild)
  if ((memberOf(guild, player.state.role_id)?.post ?? 0) > GuildPostEnum.member) {
    tellApplicants(player, guild)
  }
}

/** Sends members whose look or power has changed, and the guild with its new power. */
export function tellMates(player: Player, changed: readonly Player[]): void {
  const guild = guildOf(player)
  for (const role of guild ? changed : []) {
    const member = guild && memberOf(guild, role.state.role_id)
    if (member) {
      player.push(Tell.guildMember, memberRow(guild, member, role, MemberAction.changed))
    }
  }
  if (guild) {
    tellData(player, guild)
  }
}

/** Sends the guild's data to all online members. */
export function tellAll(world: World, guild: Guild): void {
  for (const role of rolesOf(world, guild).filter(({ isOnline }) => isOnline)) {
    tellData(role, guild)
  }
}

/** Sends a change of one member to all online members. */
export function tellOf(world: World, guild: Guild, member: Member, action: number): void {
  const role = world.players.get(member.role_id)
  for (const one of role ? rolesOf(world, guild).filter(({ isOnline }) => isOnline) : []) {
    one.push(Tell.guildMember, memberRow(guild, member, role as Player, action))
  }
}

/** Sends removals that the client may have missed while it was away. */
export function tellLosses(player: Player): void {
  const { role_id, guild = 0 } = player.state
  const left = MemberAction.left
  // the player may have come back to a former guild
  for (const id of player.lost('guild').filter((one) => one !== guild)) {
    player.push(Tell.guildMember, { guild_id: Number(id), role_id, action: left })
  }
  for (const id of player.lost('guildMember')) {
    player.push(Tell.guildMember, { guild_id: guild, role_id: Number(id), action: left })
  }
  for (const id of player.lost('guildApplicant')) {
    player.push(Tell.guildApplicant, { role_id: Number(id), action: 0 })
  }
  for (const id of player.lost('guildApplication')) {
    player.push(Tell.guildApplication, { guild_id: Number(id), action: 0 })
  }
}

export function credit(earned: Earned, guild: number, more: number): void {
  earned[guild] = (earned[guild] ?? 0) + more
}

// ---------------------------------------------------------------- joining and leaving

export function askFor(role: Player, guild: Guild): void {
  const { state, world } = role
  state.asked = { ...state.asked, [guild.id]: world.now() }
  guild.applicants.push(state.role_id)
  role.push(Tell.guildApplication, { guild_id: guild.id, action: 1 })
  for (const officer of officersOf(world, guild)) {
    officer.push(Tell.guildApplicant, applicantRow(role, 1))
  }
}

export function withdraw(role: Player, guild: Guild): void {
  const { state, world } = role
  const { [guild.id]: _, ...rest } = state.asked ?? {}
  state.asked = rest
  guild.applicants = guild.applicants.filter((id) => id !== state.role_id)
  role.push(Tell.guildApplication, { guild_id: guild.id, action: 0 })
  role.lose('guildApplication', guild.id)
  for (const officer of officersOf(world, guild)) {
    officer.push(Tell.guildApplicant, { role_id: state.role_id, action: 0 })
    officer.lose('guildApplicant', state.role_id)
  }
}

/** Adds a role to a guild, and withdraws its other applications. */
export function join(role: Player, guild: Guild, post: number = GuildPostEnum.member): void {
  const { state, world } = role
  for (const id of Object.keys(state.asked ?? {})) {
    const other = role.common('guilds').all[Number(id)]
    if (other) {
      withdraw(role, other)
    }
  }
  const member = { role_id: state.role_id, post, today_point: 0, point: 0 }
  tellOf(world, guild, member, MemberAction.joined)
  guild.members.push(member)
  state.guild = guild.id
  tellAll(world, guild)
  if (role.isOnline) {
    tellPeople(role, guild)
  }
  hearAgain(role, ChatSerTypeEnum.guild)
}

/** Tells a role that others have changed its membership. An absent player gets a mail. */
export function explain(role: Player, tip_id: number, name: string): void {
  role.push(Tell.tip, { tip_id, req_id: 0, params: [name] })
  if (!isOfCast(role)) {
    role.state.unheard = [...(role.state.unheard ?? []), [tip_id, name]]
  }
  if (!role.isOnline) {
    writeUnheard(role)
  }
}

/** Sends by mail the tips that the player may not have received. */
export function writeUnheard(role: Player): void {
  for (const [tip, name] of role.facts.unheard ?? []) {
    const words = cfg.get('Tips').get('Tips').get(tip)?.dec.replace('{0}', name) ?? ''
    sendMail(role, { code: MAILS.guild, content_placeholder: [words, name] })
  }
  forgetUnheard(role)
}

export function forgetUnheard(role: Player): void {
  if (role.facts.unheard) {
    delete role.state.unheard
  }
}

/** Takes an applicant in. */
export function accept(role: Player, guild: Guild): void {
  write(role.world, guild, GuildLog.joined, role.state.name)
  join(role, guild)
  explain(role, GuildTip.accepted, guild.name)
}

/** Removes a role from its guild, after the open claims of guild features were paid. */
export function leave(role: Player, guild: Guild): void {
  const { state, world } = role
  const { role_id } = state
  const gone = { guild_id: guild.id, role_id, action: MemberAction.left }
  for (const part of isOfCast(role) ? [] : world.parts) {
    part.leavesGuild?.(role)
  }
  guild.members = guild.members.filter((one) => one.role_id !== role_id)
  state.guild = 0
  for (const one of rolesOf(world, guild)) {
    one.push(Tell.guildMember, gone)
    one.lose('guildMember', role_id)
  }
  tellAll(world, guild)
  if (!isOfCast(role)) {
    const { lastOutTime, out_num } = GuildVal.Keys
    role.push(Tell.guildMember, gone)
    role.lose('guild', guild.id)
    role.set(GUILD, { [lastOutTime]: world.now(), [out_num]: role.get(GUILD, out_num) + 1 })
  }
}
