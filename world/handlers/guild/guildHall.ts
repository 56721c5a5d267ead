/*
 * Handles what members ask of their guild: signing in, posts, applicants, dismissals, leaving,
 * mail and calls for new members. Most requests first pass through `actingFor`, which yields the
 * guild and the player's own membership or refuses. The guild and member records are shared and
 * changed in place, so a new post counts at once for later requests. `refuse` ends a request where
 * it stands, so the checks come before the first change. Roles of the cast that are turned away or
 * lose their guild here are sent back by `goHome`.
 */
import { Ask, Tell } from '../../../proto'
import { HOUR } from '../../../src/app/spans'
import { GuildLog, GuildPostEnum, GuildVal, MemberAction } from '../../../src/guild/GuildVal'
import { isOfCast } from '../../cast/people'
import { dayOf } from '../../days'
import { achieve } from '../../measures'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { GuildTip } from '../../tables/guild'
import { MAILS } from '../../tables/social/mails'
import { hasBanned } from '../friends/records'
import { settleGuild } from '../guildTasks'
import { sendMail } from '../mails'
import { comeTo, goHome, SIGN_POINTS } from './castGuilds'
import { tellBurden } from './escort/territories'
import { earn } from './growth'
import { endMatchesAgainst } from './melee/matches'
import {
  accept,
  explain,
  GUILD,
  type Guild,
  guildOf,
  guildRules,
  isFull,
  leave,
  type Member,
  memberOf,
  rolesOf,
  tellGuild,
  tellOf,
  withdraw,
  write,
} from './records'

const { signTime, mail_daily, zhaomu_time } = GuildVal.Keys
const { member: MEMBER, sur_leader: VICE, leader: LEADER } = GuildPostEnum
/**
 * Also serves as the list of valid posts: `givePost` refuses a number that has no title here.
 */
const POSTS: { readonly [post: number]: string } = { [MEMBER]: '成员', [VICE]: '副宗主', [LEADER]: '宗主' }
const LONGEST_MAIL = 100
/** number of cast members that come after a call for members */
const CALLED = 3

/** Returns the player's guild and membership; refuses if the player's post is lower than `least`. */
function actingFor(player: Player, least: number): readonly [guild: Guild, own: Member] {
  // Posts are compared as numbers, so this relies on member, vice leader and leader having rising
  // values. Without a guild the same refusal follows as with too low a post.
  const guild = guildOf(player)
  const own = guild && memberOf(guild, player.state.role_id)
  return guild && own && own.post >= least ? [guild, own] : player.refuse(GuildTip.noRight)
}

/**
 * The player's own id is refused too, so nobody can appoint or dismiss themselves.
 */
const otherIn = (player: Player, guild: Guild, id: number): Member =>
  (id !== player.state.role_id && memberOf(guild, id)) || player.refuse(Tip.unknownRequest)
const nameOf = ({ world }: Player, { role_id }: Member): string => world.players.get(role_id)?.state.name ?? ''

function appoint(player: Player, guild: Guild, other: Member, post: number): void {
  const { world } = player
  // `other` has to be the guild's own record, not a copy, or the new post would be lost.
  other.post = post
  tellOf(world, guild, other, MemberAction.changed)
  const role = world.players.get(other.role_id)
  if (role && post > MEMBER) {
    // an officer gets the list of applications
    tellGuild(role, guild)
  }
}

/** Removes a member. A role of the cast returns to its first guild. */
function sendAway(role: Player, guild: Guild): void {
  leave(role, guild)
  if (isOfCast(role)) {
    goHome(role)
  }
}

/**
 * The order matters. Matches end while the guild can still be found by its id, since `endMatch`
 * gives no result without the rival guild. The members are listed before they leave, and cast
 * members go home only after the guild is deleted.
 */
function dissolve(player: Player, guild: Guild): void {
  const { world } = player
  for (const id of guild.applicants) {
    const role = world.players.get(id)
    if (role) {
      refuse(role, guild)
    }
  }
  endMatchesAgainst(guild, world)
  settleGuild(world, guild)
  const people = rolesOf(world, guild)
  for (const role of people) {
    leave(role, guild)
    if (role !== player) {
      explain(role, GuildTip.dissolved, guild.name)
    }
  }
  delete player.common('guilds').all[guild.id]
  // Goes through all players, not just `people`, because a load names its guild by id, whatever
  // guild its carrier is in.
  for (const role of world.players.values()) {
    if (role.state.escort?.carries?.guild === guild.id) {
      // the boxes were removed with the guild
      role.state.escort = { ...role.state.escort, carries: undefined }
      tellBurden(role)
    }
  }
  for (const role of people.filter(isOfCast)) {
    goHome(role)
  }
}

function refuse(role: Player, guild: Guild): void {
  withdraw(role, guild)
  if (isOfCast(role)) {
    goHome(role)
  }
}

/** Takes an applicant in; gives false if the guild is full. */
function takeIn(player: Player, guild: Guild, id: number): boolean {
  const role = player.world.players.get(id)
  // Checked again for each applicant, so a group stops being taken in as soon as the last place is
  // filled.
  if (!role || isFull(guild)) {
    return false
  }
  accept(role, guild)
  return true
}

/** Escapes the tags in a text, since others read it as rich text. */
const plain = (text: string): string => text.replace(/</g, '＜').replace(/>/g, '＞').replace(/&/g, '＆')

/** The management of a guild. */
export const guildHall = part({
  name: 'guildHall',
  requests: {
    [Ask.signInAtGuild](player) {
      const { world, state } = player
      const guild = guildOf(player) ?? player.refuse(GuildTip.gone)
      // The limit is one sign-in per day as `dayOf` counts them, not a wait of 24 hours.
      if (dayOf(player.get(GUILD, signTime)) === world.today()) {
        player.refuse(Tip.alreadyTaken)
      }
      player.set(GUILD, { [signTime]: world.now() })
      achieve(player, 'guildSigns')
      write(world, guild, GuildLog.signed, state.name, String(SIGN_POINTS))
      earn(player, SIGN_POINTS)
    },
    [Ask.givePost](player, { role_id, post }) {
      const [guild, own] = actingFor(player, LEADER)
      const other = otherIn(player, guild, role_id)
      if (!POSTS[post] || other.post === post) {
        player.refuse(Tip.unknownRequest)
      }
      // `other` can't be among those counted, as someone who already holds the post was refused
      // above. With a `vice_num` of 2 and two vice leaders, a third is refused.
      if (post === VICE && guild.members.filter((one) => one.post === VICE).length >= guildRules().vice_num) {
        player.refuse(GuildTip.viceLeadersFull)
      }
      if (post === LEADER) {
        write(player.world, guild, GuildLog.leader, player.state.name, nameOf(player, other))
        // The old leader becomes a plain member, not a vice leader, before the other one is
        // appointed, so the guild doesn't have two leaders.
        own.post = MEMBER
      } else {
        write(player.world, guild, GuildLog.post, nameOf(player, other), POSTS[post] ?? '')
      }
      appoint(player, guild, other, post)
      if (post === LEADER) {
        tellOf(player.world, guild, own, MemberAction.changed)
      }
    },
    [Ask.answerApplicant](player, { role_id, agree }) {
      const [guild] = actingFor(player, VICE)
      // A `role_id` of 0 answers all applicants at once.
      const all = role_id === 0
      const waiting = all ? [...guild.applicants] : guild.applicants.filter((id) => id === role_id)
      if (waiting.length === 0) {
        // Finds the reason why a single applicant isn't waiting. If this guild is 5 and the role
        // is now in 9, the tip is `hasGuild`; if the role is in 5 or in none, it is `answered`.
        const { guild: other = 0 } = player.world.players.get(role_id)?.state ?? {}
        const isGone = other > 0 && other !== guild.id
        player.refuse(all ? Tip.unknownRequest : isGone ? GuildTip.hasGuild : GuildTip.answered)
      }
      for (const id of waiting) {
        const role = player.world.players.get(id)
        if (!agree && role) {
          // Only a failure with the first applicant is refused, as nothing has changed by then.
          // Later ones are passed over: with one free place and three waiting, the first gets in
          // and the others keep waiting.
          refuse(role, guild)
        } else if (agree && !takeIn(player, guild, id) && id === waiting[0]) {
          player.refuse(GuildTip.full)
        }
      }
    },
    [Ask.dismissMember](player, { role_id }) {
      const [guild, own] = actingFor(player, VICE)
      const other = otherIn(player, guild, role_id)
      // Equal posts are refused as well, so a vice leader can't dismiss another one.
      if (other.post >= own.post) {
        player.refuse(GuildTip.noRight)
      }
      write(player.world, guild, GuildLog.dismissed, nameOf(player, other), player.state.name)
      const role = player.world.players.get(role_id)
      if (role) {
        sendAway(role, guild)
        explain(role, GuildTip.dismissed, player.state.name)
      }
    },
    [Ask.leaveGuild](player) {
      const [guild, own] = actingFor(player, MEMBER)
      // A leader can't simply leave: the whole guild is dissolved, however many members it has. To
      // keep it going, the post must be handed over first.
      if (own.post === LEADER) {
        dissolve(player, guild)
      } else {
        write(player.world, guild, GuildLog.left, player.state.name)
        leave(player, guild)
      }
    },
    [Ask.guildLog](player) {
      player.push(Tell.guildLog, { list: (guildOf(player) ?? player.refuse(GuildTip.gone)).log })
    },
    [Ask.mailGuild](player, { content }) {
      const [guild] = actingFor(player, VICE)
      const sent = player.get(GUILD, mail_daily)
      if (sent >= guildRules().mail_max_daily) {
        player.refuse(GuildTip.noMoreMails)
      }
      // Spreading counts code points, so an emoji made of a surrogate pair counts once, where
      // `length` would give 2. A text of only spaces is refused.
      if (!content.trim() || [...content].length > LONGEST_MAIL) {
        player.refuse(GuildTip.unfit)
      }
      player.set(GUILD, { [mail_daily]: sent + 1 })
      // Members who have banned the sender get nothing, and aren't told of it; the mail still
      // counts towards the daily limit.
      for (const role of rolesOf(player.world, guild).filter((one) => !isOfCast(one) && !hasBanned(one, player))) {
        sendMail(role, { code: MAILS.guild, content_placeholder: [plain(content), plain(player.state.name)] })
      }
    },
    [Ask.recruit](player, { dec }) {
      const { world, state } = player
      const [guild] = actingFor(player, VICE)
      const { recruit_limit, recruit_text_limit } = guildRules()
      // The wait belongs to the player, not the guild, so two officers can each make a call. At
      // exactly `recruit_limit` hours the next one is allowed.
      if (world.now() - player.get(GUILD, zhaomu_time) < recruit_limit * HOUR) {
        player.refuse(GuildTip.recruited)
      }
      if (!dec.trim() || [...dec].length > recruit_text_limit) {
        player.refuse(GuildTip.unfit)
      }
      player.set(GUILD, { [zhaomu_time]: world.now() })
      comeTo(world, state.nid, guild, CALLED)
    },
  },
})
