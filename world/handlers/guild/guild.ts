/*
 * Handles the requests around founding, finding, joining and editing a guild, and tells players
 * about their guild when they log in. Requests that change something pass their checks first, then
 * pay where there is a price, and only then touch the guild, since `refuse` ends the request where
 * it stands. Guilds live in the world's common `guilds`, keyed by id, while a player's state holds
 * just the id of the own guild and the open applications. Work on members, logs and messages is
 * left to the functions of `records`, which the other guild features share.
 */
import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { isOnlyUseChinese } from '../../../src/app/items/texts'
import { HOUR } from '../../../src/app/spans'
import { DateUtils } from '../../../src/app/utils/DateUtils'
import { Banner, NAME } from '../../../src/guild/finder/rules'
import { GuildLog, GuildPostEnum, GuildVal, MemberAction } from '../../../src/guild/GuildVal'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { ownTeam } from '../../lineUps'
import { isOpen, vipOf } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import type { RankRows } from '../../ranks'
import { tellNews } from '../../rows'
import { GuildTip } from '../../tables/guild'
import { uiidOf } from '../../views'
import { guildsOf } from './castGuilds'
import { rankGuilds } from './guildRanks'
import { guildById } from './melee/records'
import {
  askFor,
  forgetUnheard,
  GUILD,
  type Guild,
  guildOf,
  guildRules,
  isFull,
  join,
  memberOf,
  newGuild,
  powerOf,
  rolesOf,
  summaryOf,
  tellAll,
  tellGuild,
  tellLosses,
  tellMates,
  tellMembers,
  tellOf,
  write,
  writeUnheard,
} from './records'

/**
 * Merges the fields that `face` below returns into the shared type; the two must be changed
 * together.
 */
declare module '../../faces' {
  interface FaceOfFeatures {
    guild_id: number
    guild_name: string
    guild_post: number
  }
}

type Plan = Message<'Guild_Plan'>

const { lastOutTime, mail_daily } = GuildVal.Keys

/**
 * An unknown id has no type and so counts as no flag.
 */
const isFlag = (id: number, type: number): boolean => cfg.get('Guild').get('Flag').get(id)?.type === type

function checkName(player: Player, name: string): void {
  // Spreading counts whole code points, so a rare character that takes two units in a string still
  // counts as one.
  const { length } = [...name]
  if (length < NAME.shortest || length > NAME.longest || !isOnlyUseChinese(name)) {
    player.refuse(GuildTip.unfit)
  }
  // Names need to be unique only among the guilds of the player's own `nid`.
  if (guildsOf(player.world, player.state.nid).some((guild) => guild.name === name)) {
    player.refuse(GuildTip.nameTaken)
  }
}

function checkBulletin(player: Player, text: string): void {
  // Text of blanks alone is refused, but blanks around other text count towards the limit.
  if (!text.trim() || [...text].length > guildRules().announce_text_limit) {
    player.refuse(GuildTip.unfit)
  }
}

/** Refuses settings that the client can't offer. `known`: the present requirement, which may stay when the tables change. */
function checkRules(player: Player, { check, need_power, flag, flag_sign }: Plan, known = '0'): void {
  // `need_power` travels as a string, so the table's numbers are turned into strings for the
  // comparison.
  const isOffered =
    need_power === '0' || need_power === known || guildRules().power_require.map(String).includes(need_power)
  if (![0, 1].includes(check) || !isOffered || !isFlag(flag, Banner.flag) || !isFlag(flag_sign, Banner.sign)) {
    player.refuse(Tip.unknownRequest)
  }
}

/** Returns a guild that the player can join now; refuses with the reason otherwise. */
function openGuild(player: Player, id: number): Guild {
  const guild = player.common('guilds').all[id] ?? player.refuse(GuildTip.gone)
  checkFree(player)
  // With an `out_time` of 12 and a departure 5 hours ago, 7 hours are left. A `lastOutTime` of 0
  // means that the player hasn't left a guild yet, so the result doesn't count then.
  const left = guildRules().out_time * HOUR - (player.world.now() - player.get(GUILD, lastOutTime))
  if (player.get(GUILD, lastOutTime) > 0 && left > 0) {
    player.refuse(GuildTip.coolDown, DateUtils.getFormatBySecond3(left))
  }
  if (isFull(guild)) {
    player.refuse(GuildTip.full)
  }
  // Must come before `faceOf`, which would otherwise compare an outdated power with the
  // requirement.
  ownTeam(player)
  return Number(faceOf(player).power) < Number(guild.need_power) ? player.refuse(GuildTip.tooWeak) : guild
}

function checkFree(player: Player): void {
  if (!isOpen(player, uiidOf('GuildEnterPage'))) {
    player.refuse(Tip.notOpen)
  }
  if (guildOf(player)) {
    player.refuse(Tip.unknownRequest)
  }
}

function edit(player: Player, guild: Guild, plan: Plan): void {
  const { check, need_power, flag, flag_sign } = plan
  // words that stay the same cost nothing, as when a change is sent twice
  const guild_name = plan.guild_name === guild.name ? '' : plan.guild_name
  const guild_bulletin = plan.guild_bulletin === guild.bulletin ? '' : plan.guild_bulletin
  // Someone who isn't in the member list gets 0 and fails the comparison below.
  const post = memberOf(guild, player.state.role_id)?.post ?? 0
  const hasWords = !!guild_name || !!guild_bulletin
  // Name, bulletin and banner belong to the leader; a `sur_leader` may change only `check` and
  // `need_power`. The comparison needs posts whose numbers rise with their rank.
  const isLook = hasWords || flag !== guild.flag || flag_sign !== guild.flag_sign
  if (post < (isLook ? GuildPostEnum.leader : GuildPostEnum.sur_leader)) {
    player.refuse(GuildTip.noRight)
  }
  if (hasWords && vipOf(player) < guildRules().restrict_vip) {
    player.refuse(GuildTip.vipToEdit, guildRules().restrict_vip)
  }
  // Passing the present requirement lets a guild keep an old value that the table no longer lists.
  checkRules(player, plan, guild.need_power)
  if (guild_name) {
    checkName(player, guild_name)
  }
  if (guild_bulletin) {
    checkBulletin(player, guild_bulletin)
  }
  // The price is the same for one change or several in a request, and changes to `check` or
  // `need_power` alone are free. It comes after the checks, so a refused plan costs nothing.
  player.pay(isLook ? guildRules().rename_cost : [])
  const words = { name: guild_name || guild.name, bulletin: guild_bulletin || guild.bulletin }
  // Empty words fall back to the present ones, so a request can leave either of them out.
  Object.assign(guild, { ...words, check, need_power, flag, flag_sign })
  tellAll(player.world, guild)
}

const byPower: RankRows = ({ world, state }) =>
  rankGuilds(world, guildsOf(world, state.nid), (guild) => Number(powerOf(world, guild)), state.guild)

function matesOf(player: Player): readonly Player[] {
  const own = guildOf(player)
  return own ? rolesOf(player.world, own) : []
}

/** Founding, finding and joining a guild. */
export const guild = part({
  name: 'guild',
  isOnlyShown: true,
  commons: { guilds: () => ({ last: 0, all: {} }) },
  ranks: { [RankEnum.Type.GuildCombat]: byPower },
  // Players without a guild get 0 and empty text, so the fields are present in each face.
  face(role) {
    const own = guildOf(role)
    const post = own && memberOf(own, role.state.role_id)?.post
    return { guild_id: own?.id ?? 0, guild_name: own?.name ?? '', guild_post: post ?? 0 }
  },
  day(player) {
    player.set(GUILD, { [mail_daily]: 0 })
  },
  clock: {
    minute: (world) => tellNews(world, 'mates', matesOf, tellMates),
  },
  heard: forgetUnheard,
  // Runs after a request; a new appearance shows in the member list, so the guild is sent the
  // player's changed row.
  did(player, { id }) {
    const own = id === Ask.changeAppearance && guildOf(player)
    const member = own && memberOf(own, player.state.role_id)
    if (member) {
      tellOf(player.world, own, member, MemberAction.changed)
    }
  },
  // Messages missed while away are dealt with before the present state is sent. A player without a
  // guild gets the open applications instead, whose ids are object keys and have to become numbers
  // again.
  login(player) {
    writeUnheard(player)
    tellLosses(player)
    const own = guildOf(player)
    if (own) {
      tellGuild(player, own)
    } else {
      player.push(Tell.guildApplications, { guilds: Object.keys(player.state.asked ?? {}).map(Number) })
    }
  },
  requests: {
    [Ask.foundGuild](player, plan) {
      checkFree(player)
      checkName(player, plan.guild_name)
      checkBulletin(player, plan.guild_bulletin)
      checkRules(player, plan)
      player.pay(guildRules().creat_item_cost)
      const { guild_name: name, guild_bulletin: bulletin, check, need_power, flag, flag_sign } = plan
      const { world, state } = player
      const founded = newGuild(world, state.nid, { name, bulletin, check, need_power, flag, flag_sign })
      write(world, founded, GuildLog.founded, state.name)
      // The founder joins last, because the guild must exist before it can get its leader.
      join(player, founded, GuildPostEnum.leader)
    },
    [Ask.applyToGuild](player, { guild_id }) {
      const wanted = openGuild(player, guild_id)
      // Guilds without `check` are joined directly, and a second application to the same guild is
      // refused while the first is open.
      if (!wanted.check || player.state.asked?.[guild_id]) {
        player.refuse(Tip.unknownRequest)
      }
      askFor(player, wanted)
    },
    [Ask.guilds](player) {
      const { world, state } = player
      player.push(Tell.guilds, { list: guildsOf(world, state.nid).map((one) => summaryOf(world, one)) })
    },
    [Ask.searchGuilds](player, { guild_id, guild_name }) {
      const { world, state } = player
      // updates the player's power, which others see; the player's own client knows it already
      ownTeam(player)
      // rankings show guilds of other servers, too
      const known = guild_id ? guildById(world, Number(guild_id)) : undefined
      // An empty name has to be caught here, as `includes('')` is true for all names and would
      // list each guild.
      const named = guildsOf(world, state.nid).filter(({ name }) => !!guild_name && name.includes(guild_name))
      // An id takes precedence over a name, and an unknown id gives an empty list instead of
      // falling back to the name.
      const list = guild_id ? (known ? [known] : []) : named
      player.push(Tell.foundGuilds, { list: list.map((one) => summaryOf(world, one)) })
    },
    [Ask.changeGuild](player, plan) {
      edit(player, guildOf(player) ?? player.refuse(GuildTip.gone), plan)
    },
    [Ask.joinGuild](player, { guild_id }) {
      const wanted = openGuild(player, guild_id)
      // The counterpart of `applyToGuild`: a guild that checks its applicants can't be entered
      // this way.
      if (wanted.check) {
        player.refuse(Tip.unknownRequest)
      }
      write(player.world, wanted, GuildLog.joined, player.state.name)
      join(player, wanted)
    },
    [Ask.guildMembers](player, { guild_id }) {
      ownTeam(player)
      // Works for guilds other than the player's own, unlike `Ask.guild` below, which refuses a
      // foreign id.
      tellMembers(player, guildById(player.world, guild_id) ?? player.refuse(GuildTip.gone))
    },
    [Ask.guild](player, { guild_id }) {
      const own = guildOf(player)
      ownTeam(player)
      tellGuild(player, own?.id === guild_id ? own : player.refuse(GuildTip.gone))
    },
  },
})
