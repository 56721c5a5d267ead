// Guilds carry treasure home every day, and rob each other.

import { Ask, Tell } from '../../../../proto'
import { DAY } from '../../../../src/app/spans'
import { awardOf, GUILDS, GuildTransVal, PERSONS } from '../../../../src/guild/escort/rules'
import { ResAwardType } from '../../../../src/items/gain/award'
import { RankEnum } from '../../../../src/ranks/RankEnum'
import { isOfCast } from '../../../cast/people'
import { cfg } from '../../../config'
import { midnightOf } from '../../../days'
import { neighbours } from '../../../neighbours'
import { isOpenOn } from '../../../openings'
import { type Player, Tip } from '../../../Player'
import { part } from '../../../part'
import { type Ranking, type RankRows, rankingOf } from '../../../ranks'
import { GuildTip } from '../../../tables/guild'
import { EscortTip } from '../../../tables/guild/escort'
import { uiidOf } from '../../../views'
import type { World } from '../../../World'
import { keepOwed } from '../../dues'
import { sendPrize } from '../../mails'
import { guildsOf } from '../castGuilds'
import { payGuilds, rankGuilds } from '../guildRanks'
import { type Guild, guildOf, rolesOf } from '../records'
import { arrive, giveUp, hurry, take } from './carrying'
import { beginContest, enliven, goOn, goOnUnseen, lookAt, rest } from './people'
import {
  boxOf,
  burdenOf,
  closesAt,
  config,
  crossesServers,
  ESCORT,
  guildById,
  isRunning,
  knownTerritory,
  opensAt,
  reachable,
  robbersOf,
  tellBurden,
  tellTerritory,
  toldBox,
  toldGuild,
  toldMember,
} from './territories'

const { Keys, Rivals, Alert } = GuildTransVal
const { TransPlayer, TransPlayerKuafu, TransGuild, TransGuildKuafu } = RankEnum.Type
/** minutes in which a box comes home and a new one takes its place */
const JOURNEY = 10
/** number of guilds that are offered at once, of each kind */
const OFFERED = 3

/** Returns the player's guild, after the contest has begun for all guilds. */
function ownGuild(player: Player): Guild {
  // `refuse` ends the request here, so callers can rely on a guild. The contest begins first
  // because `knownTerritory` and `boxOf` find nothing for a guild that has no territory yet.
  const own = guildOf(player) ?? player.refuse(GuildTip.gone)
  beginContest(player.world, player.state.nid)
  return own
}

/**
 * Sent at login and again at the minute in which the escorts open or close. `kuafu` is 1 on days
 * when neighbouring servers take part.
 */
function tellOpen(player: Player): void {
  const { world } = player
  player.push(Tell.escortOpen, { open: Number(isRunning(world)), kuafu: Number(crossesServers(world.today())) })
}

// ---------------------------------------------------------------- territories and rivals

function visit(player: Player, id: number): void {
  const { world, state } = player
  ownGuild(player)
  const guild = guildById(world, id) ?? player.refuse(GuildTip.gone)
  // `guildById` finds guilds on other servers too, so reach is checked separately. On a weekday
  // only the player's own server is in reach.
  if (!reachable(world, state.nid).some((nid) => world.common('guilds', nid).all[id])) {
    player.refuse(EscortTip.tooFar)
  }
  // `viewed` makes `goOn` treat the territory as watched for 900 seconds, with no sign needed that
  // the player has left. `view` has no such limit in `tellBox`, which keeps sending changes of
  // these boxes until another guild is visited.
  state.escort = { ...state.escort, view: id, viewed: world.now() }
  lookAt(world, guild)
  // Boxes are sent off before the territory is told, so the first message already shows them on
  // their way.
  if (isRunning(world)) {
    enliven(world, guild)
  }
  tellTerritory(player, guild)
  tellBurden(player)
}

/**
 * Draws without repetition: each guild drawn is spliced out of the copy, and the caller's list
 * stays whole. The number of draws is fixed beforehand, because `left` shrinks. Five guilds give
 * three draws, from 5, 4 and 3; two guilds give both, in random order; none give an empty list.
 */
function someOf(world: World, guilds: readonly Guild[]): number[] {
  const left = [...guilds]
  return Array.from({ length: Math.min(OFFERED, left.length) }, () => {
    const [guild] = left.splice(Math.floor(world.random() * left.length), 1)
    return guild?.id ?? 0
  })
}

/**
 * Draws separately for each server in reach, so with three servers up to nine guilds are stored.
 * The choice is kept in the player's state, and reopening the list shows the same rivals.
 */
function chooseRivals(player: Player, own: Guild): void {
  const { world, state } = player
  const groups = reachable(world, state.nid).map((nid) => guildsOf(world, nid).filter(({ id }) => id !== own.id))
  state.escort = { ...state.escort, rivals: groups.flatMap((guilds) => someOf(world, guilds)) }
}

function tellRivals(player: Player, act: number): void {
  const { world, state } = player
  const own = ownGuild(player)
  if (act === 1) {
    // Seconds until the next redraw. With a `refresh_time` of 60, a last redraw at 1000 and the
    // time 1045, `wait` is 15 and the request is refused; from 1060 on it passes.
    const wait = player.get(ESCORT, Keys.reflash_time) + config().refresh_time - world.now()
    if (wait > 0) {
      player.refuse(EscortTip.refreshed, `${wait}秒`)
    }
    player.set(ESCORT, { [Keys.reflash_time]: world.now() })
  }
  // A missing or empty list is filled without the wait and without starting it, for example on the
  // first look after `day` has cleared the rivals.
  if (act === 1 || !state.escort?.rivals?.length) {
    chooseRivals(player, own)
  }
  const isNear = (id: number) => world.common('guilds', state.nid).all[id] !== undefined
  // Records outlast the weekend, so a robber from another server can still be listed on a weekday.
  // Such guilds are left out until servers meet again.
  const within = (id: number) => isNear(id) || crossesServers(world.today())
  const offered = (player.state.escort?.rivals ?? []).map((id) => [id, isNear(id) ? Rivals.near : Rivals.far] as const)
  const robbers = robbersOf(world, own).map((id) => [id, Rivals.robbers] as const)
  // `robbersOf` puts the latest first, so the cut keeps the three most recent robbers. A guild
  // that is both offered and a robber is sent twice, with different flags.
  for (const [id, flag] of [...offered, ...robbers.slice(0, OFFERED)]) {
    const guild = guildById(world, id)
    if (guild && within(id)) {
      const box_info = lookAt(world, guild).boxes.map((box) => toldBox(world, guild, box))
      player.push(Tell.escortRival, { guild_info: toldGuild(guild), box_info, flag })
    }
  }
  player.push(Tell.escortRefresh, { next_refresh_time: player.get(ESCORT, Keys.reflash_time) + config().refresh_time })
}

// ---------------------------------------------------------------- awards and rankings

function payDue(player: Player): void {
  const { due = [] } = player.state.escort ?? {}
  if (due.length === 0) {
    player.refuse(Tip.alreadyTaken)
  }
  // The list is emptied before anything is awarded, so a repeated claim is refused. The loop below
  // still works on the old array, which `due` holds.
  player.state.escort = { ...player.state.escort, due: [] }
  player.set(ESCORT, { [Keys.have_award]: 0 })
  for (const [type, level, count] of due) {
    // An entry [2, 3, 4] awards the icon item 4 times, with the params "2", "3" and "1".
    player.award(ResAwardType.Trans, [[config().show_icon, count]], { params: [type, level, 1].map(String) })
  }
}

function claimTask(player: Player, id: number): void {
  const task = cfg.get('GuildCarry').get('Task').get(id) ?? player.refuse(Tip.unknownRequest)
  if (player.get(ESCORT, Keys.task + id)) {
    player.refuse(Tip.alreadyTaken)
  }
  if (player.get(ESCORT, Keys.trans_count) < task.number) {
    player.refuse(Tip.unknownRequest)
  }
  // Marked before the award is given, so that the same task can't pay twice in a day. `day` sets
  // the mark back to 0.
  player.set(ESCORT, { [Keys.task + id]: 1 })
  player.award(0, task.award)
}

const persons = (servers?: Ranking['servers']): Ranking => ({
  value: ({ world, state }) => world.common('escorts', state.nid).scores[state.role_id] ?? 0,
  ...(servers && { servers }),
})

/**
 * Takes the world first, so that the result can be handed to `rankGuilds` as a function of the
 * guild alone. A guild without a territory counts as 0 and isn't given one here.
 */
const scoreOf =
  (world: World) =>
  ({ id }: Guild): number =>
    knownTerritory(world, id)?.score ?? 0
const guildsIn = (world: World, servers: readonly number[]): Guild[] =>
  servers.flatMap((nid) => Object.values(world.common('guilds', nid).all))
const guilds =
  (servers: (world: World, nid: number) => readonly number[]): RankRows =>
  ({ world, state }) =>
    rankGuilds(world, guildsIn(world, servers(world, state.nid)), scoreOf(world), state.guild)

/**
 * Has the same shape as `neighbours`, so `guilds` can take either: for server 5 it returns [5].
 */
const alone = (_: World, nid: number): readonly number[] => [nid]

/** Sends the prizes for yesterday's places by mail. */
function payPlaces(world: World, nid: number): void {
  // The day has already changed when this runs, so yesterday decides which ranking is paid. On a
  // Monday that is Sunday's, with the neighbouring servers; on a Saturday it is Friday's, with one
  // server.
  const crossed = crossesServers(world.today() - 1)
  const { rank, rank_1 } = config()
  const rows = (group: number) => cfg.get('GuildCarry').get('CarryRanking').get(group)?.values ?? []
  for (const { role, place } of rankingOf(world, nid, crossed ? TransPlayerKuafu : TransPlayer)) {
    // A ranking across servers also lists roles from elsewhere. Each server pays only its own,
    // otherwise a role would get a prize from every server that shares the ranking.
    if (!isOfCast(role) && role.state.nid === nid) {
      sendPrize(role, 'escort', awardOf(rank_1, rows(PERSONS), place))
    }
  }
  payGuilds(world, {
    name: 'escortGuild',
    page: 'GuildTransPage',
    servers: [nid],
    guilds: guildsIn(world, crossed ? neighbours(world, nid) : [nid]),
    // Reads the live score, so the prizes must be worked out before `beginDay` sets it to 0.
    worthOf: (id) => knownTerritory(world, id)?.score ?? 0,
    sides: world.common('escorts', nid).sides,
    awardAt: (place) => awardOf(rank, rows(GUILDS), place),
  })
}

/**
 * Whether only totals are needed, because the world stood still for a day and no player carries a box. A player's box can be
 * robbed at any time.
 */
const isUnseen = ({ clock, players }: World): boolean =>
  clock.isOver(DAY) && ![...players.values()].some((one) => !isOfCast(one) && burdenOf(one))

function liveOn(world: World, passTime = goOn): void {
  const isOpen = isRunning(world)
  // Empty outside the opening hours. The contest begins on all these servers before time passes on
  // the first one, since its cast may rob guilds on the others.
  const taking = world.servers.filter(({ id }) => isOpen && isOpenOn(world, [id], uiidOf('GuildTransPage')))
  // at weekends the guilds of neighbouring servers take part, too
  for (const { id } of taking) {
    beginContest(world, id)
  }
  // Runs for all servers even when closed, because boxes still have to arrive and empty places
  // have to be filled. `isOpen` only stops new departures and robberies.
  for (const { id } of world.servers) {
    passTime(world, id, isOpen)
  }
}

function beginDay(world: World, nid: number): void {
  const escorts = world.common('escorts', nid)
  // Only points and sides start afresh. Boxes, records and treasures stay in the territories, so a
  // box can be carried across midnight.
  Object.assign(escorts, { scores: {}, sides: {} })
  for (const territory of Object.values(escorts.territories)) {
    territory.score = 0
  }
  rest(world, nid)
}

// ---------------------------------------------------------------- the part

/** Tells the player about records since the last visit. */
function tellNews(player: Player, own: Guild): void {
  const { read = 0 } = player.state.escort ?? {}
  // A player who has never opened the records has `read` 0 and hears of any dated entry. An entry
  // from the very second of the last reading doesn't count as new.
  const news = (knownTerritory(player.world, own.id)?.records ?? []).filter(({ time = 0 }) => Number(time) > read)
  if (news.length > 0) {
    player.push(Tell.escortNews, { type: Alert.record })
  }
}

export const guildEscort = part({
  name: 'guildEscort',
  isOnlyShown: true,
  commons: { escorts: () => ({ territories: {}, scores: {} }) },
  ranks: {
    [TransPlayer]: persons(),
    [TransPlayerKuafu]: persons(neighbours),
    [TransGuild]: guilds(alone),
    [TransGuildKuafu]: guilds(neighbours),
  },
  // `claimTask` checks the day's count and the marks of claimed tasks. `day` resets both, so these
  // claims have to be settled before it runs.
  dayEnds(player) {
    const tasks = cfg.get('GuildCarry').get('Task').values
    keepOwed(player, {
      name: '护宝任务',
      claims: tasks.map(
        ({ id }) =>
          () =>
            claimTask(player, id),
      ),
    })
  },
  day(player) {
    const tasks = cfg.get('GuildCarry').get('Task').values
    const unclaimed = Object.fromEntries(tasks.map(({ id }) => [Keys.task + id, 0]))
    const counts = { [Keys.trans_count]: 0, [Keys.giveup_time]: 0, [Keys.giveup_count]: 0 }
    // The box being carried and the awards in `due` aren't touched, so they outlast the change of
    // day.
    player.set(ESCORT, { ...unclaimed, ...counts, [Keys.cur_date]: player.world.today() })
    // other guilds are in reach at weekends
    player.state.escort = { ...player.state.escort, rivals: undefined }
  },
  leavesGuild: (player) => keepOwed(player, { name: '护宝', claims: [() => payDue(player)] }),
  login(player) {
    tellOpen(player)
    tellBurden(player)
    const own = guildOf(player)
    if (own) {
      tellNews(player, own)
    }
  },
  clock: {
    minute(world) {
      if (isUnseen(world)) {
        liveOn(world, goOnUnseen)
      } else {
        // `settle` makes at most one change to a box per call: it comes home, or a new one fills
        // the empty place. A place stays empty for 600 seconds, which is one step of ten minutes,
        // so a longer gap needs several calls.
        world.clock.inSteps(JOURNEY, () => liveOn(world))
      }
      const passed = world.now() - midnightOf(world.today())
      // Both times lie on a full minute, since `secondsOf` appends 00 seconds. `isRunning`
      // includes the opening second and excludes the closing one, so `tellOpen` already reports
      // the new state.
      if (passed === opensAt() || passed === closesAt()) {
        for (const player of world.players.values()) {
          tellOpen(player)
        }
      }
    },
    day(world) {
      const busy = world.servers.filter(({ id }) => Object.keys(world.common('escorts', id).territories).length > 0)
      // Time passes here with `isOpen` false, so boxes can arrive but none set off.
      for (const { id } of busy) {
        // boxes that are on their way still count for the day that is over
        goOn(world, id, false)
        payPlaces(world, id)
      }
      // A loop of its own: at weekends the guild prizes of one server depend on the scores of its
      // neighbours, so no server may be reset until all have paid.
      for (const { id } of busy) {
        beginDay(world, id)
      }
    },
  },
  did(player, { id }) {
    const guild = id === Ask.changeGuild ? guildOf(player) : undefined
    // After any other request, or without a guild, this runs over an empty list. Otherwise online
    // players who look at the guild get its changed details at once.
    for (const one of guild ? player.world.players.values() : []) {
      if (guild && one.isOnline && one.facts.escort?.view === guild.id) {
        tellTerritory(one, guild)
      }
    }
  },
  requests: {
    [Ask.escortTerritory]: (player, { guild_id }) => visit(player, guild_id),
    [Ask.escortRivals]: (player, { act }) => tellRivals(player, act),
    [Ask.takeEscortBox](player, { guild_id, idx }) {
      // Turns away players without a guild, and makes sure that the territories in reach exist
      // before the box is looked up.
      ownGuild(player)
      take(player, guild_id, idx)
    },
    [Ask.dropEscortBox]: giveUp,
    [Ask.arriveWithBox]: arrive,
    [Ask.escortRecords](player) {
      const own = ownGuild(player)
      // Moves the mark that `tellNews` compares with, so entries up to now aren't announced again
      // at the next login.
      player.state.escort = { ...player.state.escort, read: player.world.now() }
      player.push(Tell.escortRecords, { list: lookAt(player.world, own).records })
    },
    [Ask.claimEscortAward]: payDue,
    [Ask.escortBoxLog](player, { guild_id, idx }) {
      ownGuild(player)
      // Sends one message per entry, oldest first. `idx` counts from 1, and a box that doesn't
      // exist yields no message.
      for (const entry of boxOf(player.world, guild_id, idx)?.log ?? []) {
        player.push(Tell.escortBoxLog, { guild_id, idx, ...entry })
      }
    },
    [Ask.escortMembers](player) {
      const own = ownGuild(player)
      for (const role of rolesOf(player.world, own)) {
        // The 0 marks an entry of the full list; `tellMates` sends 1 when a single member's box
        // has changed.
        player.push(Tell.escortMember, toldMember(own, role, 0))
      }
    },
    [Ask.hurryEscort]: hurry,
    [Ask.claimEscortTask]: (player, { id }) => claimTask(player, id),
  },
})
