/*
 * Connects the free fights between guilds to player requests, the world clock, the leaderboards
 * and the day change. Points, notices and revenges live in one record shared by neighbouring
 * servers, while a player's quest progress and claim marks live in the MELEE module and a running
 * match in the player's state. A request for a match first checks the player, then picks the other
 * guild, takes payment and hands over to `matches`. At the end of the day the shared record is
 * paid out and emptied, and the player's unclaimed quests are settled before the quest values
 * return to 0.
 */
import { Ask, Tell } from '../../../../proto'
import { FormConst } from '../../../../src/app/items/teams/FormConst'
import { claimKey, GuildFreepkVal, MeleeWay } from '../../../../src/guild/freepk/GuildFreepkVal'
import { RankEnum } from '../../../../src/ranks/RankEnum'
import { isOfCast } from '../../../cast/people'
import { cfg } from '../../../config'
import { faceOf } from '../../../faces'
import { ownTeam } from '../../../lineUps'
import { ModuleId } from '../../../modules'
import { neighbours } from '../../../neighbours'
import { type Player, Tip, wholeCount } from '../../../Player'
import { part } from '../../../part'
import { rankingOf } from '../../../ranks'
import { GuildTip } from '../../../tables/guild'
import { isMeleePack, MeleeTip } from '../../../tables/guild/freepk'
import type { World } from '../../../World'
import { charge } from '../../charges'
import { keepOwed } from '../../dues'
import { copyMain } from '../../formations'
import { sendPrize } from '../../mails'
import { payGuilds, rankGuilds } from '../guildRanks'
import { type Guild, guildOf, memberOf, rolesOf } from '../records'
import * as matches from './matches'
import * as records from './records'

const { MELEE } = records
const PACKS = ModuleId.GuildFreepk3Model
const { Keys, Quest } = GuildFreepkVal
const { GuildFreePerson, GuildFreeGuild } = RankEnum.Type

/**
 * A guild without an entry counts as 0. Reading through `meleeOf` can begin the day's fights, so
 * the first look at this ranking may be slow.
 */
const rankScores = (world: World, nid: number, ownId?: number) =>
  rankGuilds(world, records.allGuilds(world, nid), ({ id }) => records.meleeOf(world, nid).points[id] ?? 0, ownId)

// ---------------------------------------------------------------- day and guild

function beginDay(player: Player): void {
  // Two keys per quest: the progress that `claimQuest` compares with the target, and the mark that
  // it sets to 1. Both go back to 0, so a quest can be earned and claimed again the next day.
  const quests = cfg.get('Melee').get('Quest').values
  const unclaimed = Object.fromEntries(
    quests.flatMap((quest) => [
      [claimKey(quest), 0],
      [quest.task, 0],
    ]),
  )
  const [startTime, endTime] = records.hoursOf(player.world)
  player.set(MELEE, {
    ...unclaimed,
    [Keys.startTime]: startTime,
    [Keys.endTime]: endTime,
    [Keys.dayItemCost]: 0,
    [Keys.preSucCost]: 0,
    [Keys.myBeAck]: 0,
  })
}

/** Ends a match after the player has changed the guild, after the hours, or after the other guild was dissolved. */
function endStaleMatch(player: Player): void {
  const { guild = 0, melee } = player.state
  // A player without a guild compares as 0, so leaving a guild counts as a change too. The key
  // takes the present guild before the match ends, so a later call finds both equal and skips this
  // branch.
  if (player.get(MELEE, Keys.lockGuildId) !== guild) {
    player.attempt(() => {
      player.set(MELEE, { [Keys.lockGuildId]: guild })
      matches.endMatch(player, false)
    })
  }
  // after the hours, or without the other guild
  if (melee && !(records.isHour(player.world) && matches.rivalGuild(player))) {
    player.attempt(() => matches.endMatch(player, false))
  }
}

/**
 * Takes the first row whose `rank` is not below the place, so the rows must be in rising order.
 * With rows for ranks 1, 3 and 10, place 2 gets the row of rank 3, and place 11 gets nothing.
 * Place 0 means unranked and gets nothing either.
 */
const awardOf = (sheet: number, place: number) =>
  cfg
    .get('Melee')
    .get('Ranking')
    .get(sheet)
    ?.values.find(({ rank }) => place > 0 && place <= rank)?.rank_award ?? []

/** Sends the prizes by mail and resets the fights. */
function endDay(world: World): void {
  matches.endAll(world)
  for (const { id: nid } of world.servers) {
    const servers = neighbours(world, nid)
    // Neighbouring servers share one record, so only the first of them pays; otherwise the prizes
    // would go out once per server. Day 0 means that no fights have begun. `keptMelee` is used for
    // this test because `meleeOf` would begin them.
    if (servers[0] !== nid || records.keptMelee(world, nid).day === 0) {
      continue
    }
    // The places were given before this filter, so a player behind two roles of the cast still
    // gets the prize for place 3.
    for (const { role, place } of rankingOf(world, nid, GuildFreePerson).filter((one) => !isOfCast(one.role))) {
      sendPrize(role, 'freePk', awardOf(1, place))
    }
    const { points, sides } = records.keptMelee(world, nid)
    payGuilds(world, {
      name: 'freePkGuild',
      page: 'GuildFreePkMain',
      servers,
      guilds: records.allGuilds(world, nid),
      worthOf: (id) => points[id] ?? 0,
      sides,
      awardAt: (place) => awardOf(2, place),
    })
    // Must come after both payments, which read the old points. It overwrites all fields of the
    // shared object, and day 0 lets the next `meleeOf` begin afresh.
    Object.assign(records.keptMelee(world, nid), records.newMelee())
  }
}

// ---------------------------------------------------------------- requests

const known = (player: Player, id: number): Guild => records.guildById(player.world, id) ?? player.refuse(GuildTip.gone)

function tellMembers(player: Player, guild: Guild): void {
  // Without a running match `status` stays undefined; with one it tells whether this member has
  // already been beaten in it.
  const { melee } = player.state
  // updates the player's power, which others see; the player's own client knows it already
  ownTeam(player)
  for (const role of rolesOf(player.world, guild)) {
    const { role_id, name, head, power, online_time } = faceOf(role)
    player.push(Tell.meleeMember, {
      role_id,
      name,
      head,
      power,
      online: online_time === 0,
      score: records.scoreOf(role),
      post: memberOf(guild, role_id)?.post,
      status: melee?.beaten.includes(role_id),
    })
  }
  player.push(Tell.meleeMembersEnd, { guild_id: guild.id })
}

function tellNotices(player: Player): void {
  const own = guildOf(player)?.id
  // New notices are appended, so the reversed order sends the latest first. The copy is needed
  // because `reverse` would otherwise turn round the shared list itself.
  for (const notice of [...records.meleeOf(player.world, player.state.nid).notices].reverse()) {
    player.push(Tell.meleeNotice, { ...notice, forbid: notice.challenge_guild_id === own })
  }
}

/**
 * The list is kept under the guild that was attacked, so all its members see the same entries.
 */
const revengesOf = (player: Player) =>
  records.meleeOf(player.world, player.state.nid).revenges[player.state.guild ?? 0] ?? []

function tellRevenges(player: Player): void {
  // Clears the mark that `tellMatch` sets when somebody fights the player's guild.
  player.set(MELEE, { [Keys.myBeAck]: 0 })
  for (const revenge of [...revengesOf(player)].reverse()) {
    player.push(Tell.meleeRevenge, revenge)
  }
}

/** Begins a match against the guild of a role in the notices, or of a role that has fought the player's guild. */
function callOut(player: Player, found: { readonly challenge_guild_id: number } | undefined, way: MeleeWay): void {
  const own = matches.readyFor(player)
  // A missing entry becomes id 0, and a guild may have been dissolved since the entry was written.
  // Both end in the refusal below, as does a notice of the player's own guild.
  const rivals = records.guildById(player.world, found?.challenge_guild_id ?? 0)
  if (!rivals || rivals.id === own.id) {
    player.refuse(MeleeTip.notOffered)
  }
  // The payment is an argument, so it is taken after the refusals above and before `meet` runs.
  matches.meet(player, rivals, way, matches.payExtra(player, records.meleeRules().prop_2))
}

function claimQuest(player: Player, key: number): void {
  // The key comes from the client, so it must match a configured quest before anything is read or
  // written under it.
  const quest = cfg
    .get('Melee')
    .get('Quest')
    .values.find((one) => claimKey(one) === key)
  if (!quest || player.get(MELEE, quest.task) < quest.target) {
    player.refuse(Tip.unknownRequest)
  }
  if (player.get(MELEE, key) > 0) {
    player.refuse(Tip.alreadyTaken)
  }
  // The mark is set before the award, so a second claim meets the refusal above.
  player.set(MELEE, { [key]: 1 })
  player.award(0, quest.award)
}

/** Sends the awards of finished quests by mail, before a new day resets the quests. */
function settleQuests(player: Player): void {
  const quests = cfg.get('Melee').get('Quest').values
  // Each claim goes through `claimQuest`, so unfinished and already claimed quests are refused
  // here just as they are for a request.
  keepOwed(player, { name: '切磋任务', claims: quests.map((quest) => () => claimQuest(player, claimKey(quest))) })
}

/** For developers: gives the player a history of fights and a running match. */
export function showMelee(player: Player): void {
  const { world, state } = player
  const own = guildOf(player)
  // Takes the second rival guild, so nothing happens when there are fewer than two.
  const rivals = own && records.rivalsOf(world, own)[1]
  if (!own || !rivals || state.melee) {
    return
  }
  // Comes first because it resets values that are set below.
  beginDay(player)
  player.set(MELEE, { [Keys.lockGuildId]: own.id, [Keys.comPkCost]: 2, [Keys.preRelCostTime]: world.now() - 600 })
  for (const role of rolesOf(world, rivals).slice(0, 3)) {
    records.raid(role, world.now(), own)
  }
  // Follows the raids, which take points from the player as a member but never go below 0. The
  // player therefore ends with at least 180.
  records.addScore(player, 180)
  player.set(MELEE, { [Quest.beaten]: 8, [Quest.score]: 180 })
  // makes the copy that a client sends before a match
  copyMain(player, FormConst.GuildFreePk)
  matches.beginMatch(player, rivals, MeleeWay.match)
  matches.chooseBoost(player, '0.1')
}

/** Free fights between the guilds of neighbouring servers. */
export const melee = part({
  name: 'melee',
  commons: { melee: records.newMelee },
  begin: beginDay,
  dayEnds: settleQuests,
  day: beginDay,
  login(player) {
    matches.tellRivals(player)
    matches.tellEnd(player)
  },
  second: endStaleMatch,
  clock: {
    // Runs for each server, not just the first of a group as in `endDay`, since each has its own
    // cast.
    hour(world) {
      for (const { id } of world.servers) {
        records.raidHourly(world, id)
      }
    },
    day: endDay,
  },
  ranks: {
    [GuildFreePerson]: { value: records.scoreOf, servers: neighbours },
    [GuildFreeGuild]: ({ world, state }) => rankScores(world, state.nid, state.guild),
  },
  sells: (_, { id }) => (isMeleePack(id) ? { counts: [[PACKS, id]] } : undefined),
  requests: {
    [Ask.findMeleeMatch](player) {
      const own = matches.readyFor(player)
      const all = records.rivalsOf(player.world, own)
      // With 4 rivals and a random number of 0.6, the index is 2. With no rivals the index is 0
      // and finds nothing, so the request is refused before `payMatch` takes anything.
      const rivals = all[Math.floor(player.world.random() * all.length)] ?? player.refuse(MeleeTip.noGuild)
      matches.meet(player, rivals, MeleeWay.match, matches.payMatch(player))
    },
    [Ask.chooseMeleeBoost]: (player, { boost }) => matches.chooseBoost(player, boost),
    [Ask.takeMeleeRevenge]: (player, { role_id }) =>
      callOut(
        player,
        revengesOf(player).find((one) => one.role_id === role_id),
        MeleeWay.revenge,
      ),
    // If a role has several notices, the oldest one decides which guild is challenged, because new
    // ones are appended.
    [Ask.challengeMeleeGuild](player, { role_id }) {
      const { notices } = records.meleeOf(player.world, player.state.nid)
      callOut(
        player,
        notices.find((one) => one.role_id === role_id),
        MeleeWay.challenge,
      )
    },
    [Ask.claimMeleeQuest]: (player, { key }) => claimQuest(player, key),
    [Ask.meleeNotices]: tellNotices,
    [Ask.meleeRevenges]: tellRevenges,
    [Ask.buyMeleePack]: (player, { charge_id, num }) => charge(player, charge_id, 'things', wholeCount(player, num)),
    [Ask.meleeMembers]: (player, { guild_id }) => tellMembers(player, known(player, guild_id)),
    // A fight without `verify_data` is refused, since its seed is needed to work out the result.
    [Ask.endMeleeFight]: (player, { role_id, verify_data }) =>
      matches.fight(player, role_id, verify_data?.begin_seed ?? player.refuse(Tip.unknownRequest)),
    [Ask.meleeTeam]: (player, { role_id }) => matches.showTeam(player, role_id),
    [Ask.meleeGuild](player, { guild_id }) {
      const { name, level, flag, flag_sign, bulletin, members } = known(player, guild_id)
      player.push(Tell.meleeGuild, { guild_id, name, level, flag, flag_sign, bulletin, role_count: members.length })
    },
  },
})
