import type { Draft, Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { Duel } from '../../../src/battle/duels'
import { WON } from '../../../src/battle/rules'
import { awardsAt } from '../../../src/ranks/placeAwards'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { castOf, willingCast } from '../../cast/cast'
import { isOfCast } from '../../cast/people'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { lineUpOf, tellLineUp, toldLineUp } from '../../lineUps'
import { achieve } from '../../measures'
import { hostOf, neighbours } from '../../neighbours'
import { isOpenOn } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { hosts } from '../../races'
import type { RankRows } from '../../ranks'
import { GuildTip } from '../../tables/guild'
import { WarTip } from '../../tables/guild/war'
import { type NetTeam, withStrength } from '../../teams'
import { uiidOf } from '../../views'
import type { World } from '../../World'
import { settleFight } from '../battle'
import { seedOf } from '../pvp/seats'
import { SEASON, seasonBegan } from '../server'
import { guildsOf } from './castGuilds'
import { payGuilds, rankGuilds, type Sides, takeSide } from './guildRanks'
import { allGuilds, guildById, isHour } from './melee/records'
import { type Guild, guildOf, leaderOf, rolesOf, serverOfGuild } from './records'

/** The state of a guild in the war. */
interface Camp {
  /** id of the guild that it attacks today */
  attack: number
  star: number
  score: number
  sum: number
  wins: number
  fails: number
  /** stars that members have lost today, and the number of attacks that they have held off */
  lost: { [role: number]: number }
  held: { [role: number]: number }
  log: Draft<Message<'War_Log'>>[]
}
interface War {
  /** first day of the season; 0 before the first request */
  season: number
  camps: { [guild: number]: Camp }
  sides?: Sides
}

declare module '../../Commons' {
  interface Commons {
    /** one state for neighbouring servers; the first server keeps it */
    guildWar: War
  }
}
declare module '../../Player' {
  interface State {
    /** the player's challenges today, the roles that were swept, and the guild that the client last got the state for */
    war?: { count: number; swept: number[]; guild?: number }
  }
}

/** players that have asked for the members of both guilds since their login: the page may still show them */
const watching = new WeakSet<Player>()

const { GuildWar } = RankEnum.Type
const MOST_STARS = 3
const LONGEST_LOG = 80
const FIRST_STRIKES = 16
/** number of rounds that the cast's guilds have fought before the first request */
const EARLIER = 3

const rules = () => cfg.get('Faction').get('Config')
const newWar = (): War => ({ season: 0, camps: {}, sides: {} })
const keptWar = (world: World, nid: number): War => world.common('guildWar', hostOf(world, nid))

function warOf(world: World, nid: number): War {
  const war = keptWar(world, nid)
  if (war.season === 0) {
    war.season = seasonBegan(world)
    for (const guild of neighbours(world, nid).flatMap((one) => guildsOf(world, one))) {
      const leader = world.players.get(leaderOf(guild)?.role_id ?? 0)
      if (leader && !isOfCast(leader)) {
        continue
      }
      const wins = guild.id % (EARLIER + 1)
      Object.assign(campOf(world, guild), { wins, fails: EARLIER - wins, sum: 60 + 90 * wins })
    }
    const strikers = neighbours(world, nid).flatMap((one) => castOf(world, one).filter((_, at) => at % 4 === 0))
    for (const striker of strikers.slice(0, FIRST_STRIKES)) {
      strike(striker)
    }
  }
  return war
}

/** Chooses the guild to attack, on the neighbouring server; another one each day. */
function opponentOf(world: World, guild: Guild): number {
  const home = serverOfGuild(guild.id) ?? 0
  const abroad = neighbours(world, home).find((nid) => nid !== home) ?? home
  const others = guildsOf(world, abroad).filter(({ id, members }) => id !== guild.id && members.length > 0)
  return others[(guild.id + world.today()) % Math.max(1, others.length)]?.id ?? 0
}

function campOf(world: World, guild: Guild): Camp {
  const { camps } = keptWar(world, serverOfGuild(guild.id) ?? 0)
  camps[guild.id] ??= {
    attack: opponentOf(world, guild),
    star: 0,
    score: 0,
    sum: 0,
    wins: 0,
    fails: 0,
    lost: {},
    held: {},
    log: [],
  }
  const camp = camps[guild.id] as Camp
  if (camp.attack && !guildById(world, camp.attack)) {
    // the other guild was dissolved
    camp.attack = opponentOf(world, guild)
  }
  return camp
}

// ---------------------------------------------------------------- messages

function tellBase(player: Player, guild: Guild): void {
  const { attack, star, score, sum, wins, fails } = campOf(player.world, guild)
  player.push(Tell.warGuild, {
    guild_id: guild.id,
    attack_guild_id: attack,
    guild_name: guild.name,
    flag: guild.flag,
    flag_sign: guild.flag_sign,
    star,
    score,
    sum_score: sum,
    win_count: wins,
    fail_count: fails,
  })
}

/** Sends a role with its state in the war. Roles without a guild are needed for their names in the log. */
function tellMember(player: Player, guild: Guild | undefined, role: Player): void {
  const camp = guild && campOf(player.world, guild)
  const { role_id } = role.state
  player.push(Tell.warMember, {
    guild_id: guild?.id ?? 0,
    role_id,
    team_list: tellLineUp(player, role, 'war'),
    star: camp?.lost[role_id] ?? 0,
    defense: camp?.held[role_id] ?? 0,
  })
}

function tellOwn(player: Player): void {
  const { count = 0, swept = [] } = player.state.war ?? {}
  player.push(Tell.ownWar, { type: guildOf(player) ? 1 : 2, fight_count: count, role_list: swept })
}

/** Sends both guilds that fight today, with their members. */
function tellCamps(player: Player, guild: Guild): void {
  const rivals = guildById(player.world, campOf(player.world, guild).attack)
  for (const one of [guild, ...(rivals ? [rivals] : [])]) {
    for (const role of rolesOf(player.world, one)) {
      tellMember(player, one, role)
    }
    tellBase(player, one)
  }
  tellOwn(player)
}

/** Sends the defender and the attackers' stars after a fight to all other players whose page shows these guilds. */
function tellWatchers(attacker: Player, guild: Guild, defender: Player, rivals: Guild): void {
  const { world } = attacker
  for (const viewer of world.players.values()) {
    const own = viewer !== attacker && viewer.isOnline && watching.has(viewer) ? guildOf(viewer) : undefined
    const shown = own ? [own.id, campOf(world, own).attack] : []
    if (shown.includes(rivals.id)) {
      tellMember(viewer, rivals, defender)
    }
    if (shown.includes(guild.id)) {
      tellBase(viewer, guild)
    }
  }
}

/** Sends the log, after the guilds and roles in it that the client doesn't know from today's fight. */
function tellLog(player: Player, { log }: Camp): void {
  const { world } = player
  const own = guildOf(player)
  const known = own && isHour(world) ? [own.id, campOf(world, own).attack] : []
  const guilds = log.flatMap(({ guild_id = 0, rival_guild_id = 0 }) => [guild_id, rival_guild_id])
  for (const id of new Set(guilds.filter((one) => !known.includes(one)))) {
    const guild = guildById(world, id)
    if (guild) {
      tellBase(player, guild)
    }
  }
  for (const id of new Set(log.flatMap(({ role_id = 0, rival_role = 0 }) => [role_id, rival_role]))) {
    const role = world.players.get(id)
    if (role) {
      tellMember(player, guildOf(role), role)
    }
  }
  for (const one of log) {
    player.push(Tell.warLog, one)
  }
}

// ---------------------------------------------------------------- a fight

/** The team without the fields that only a battle needs. */
function shownTeam({ lead, stance, power }: NetTeam): Draft<NetTeam> {
  return {
    lead,
    power,
    stance: stance.map(({ code, pos, star, level, dresses }) => ({ code, pos, star, level, dresses })),
  }
}

interface Meeting {
  readonly guild: Guild
  readonly rivals: Guild
  readonly difficult: number
  readonly isWon: boolean
}

function settle(attacker: Player, defender: Player, { guild, rivals, difficult, isWon }: Meeting): void {
  const { world } = attacker
  const [own, other] = [campOf(world, guild), campOf(world, rivals)]
  const { role_id } = defender.state
  const before = other.lost[role_id] ?? 0
  if (isWon) {
    const [, stars = 0, score = 0] = rules().obtained[difficult] ?? []
    other.lost[role_id] = Math.min(MOST_STARS, Math.max(before, stars))
    own.star += Math.max(0, stars - before)
    own.score += score
    own.sum += score
    const war = keptWar(world, attacker.state.nid)
    war.sides ??= {}
    takeSide(war.sides, attacker)
  } else {
    other.held[role_id] = (other.held[role_id] ?? 0) + 1
  }
  const record = { result: isWon ? 1 : 0, time: world.now(), difficult, challenge_team: shownTeam(lineUpOf(attacker)) }
  const sides = [
    [guild, attacker, rivals, defender, 1],
    [rivals, defender, guild, attacker, 0],
  ] as const
  for (const [home, role, abroad, rival, is_attack] of sides) {
    const who = { guild_id: home.id, role_id: role.state.role_id, is_attack }
    const whom = { rival_guild_id: abroad.id, rival_role: rival.state.role_id, server_id: rival.state.nid }
    const camp = campOf(world, home)
    camp.log = [...camp.log, { ...record, ...who, ...whom }].slice(-LONGEST_LOG)
  }
  tellWatchers(attacker, guild, defender, rivals)
}

/** Whether the season ends today; the war rests on this day. */
const isLastDay = (world: World): boolean => seasonBegan(world) + SEASON - world.today() <= 1

/** Returns the role to fight; refuses roles of other guilds and times without fights. */
function targetOf(player: Player, id: number) {
  const { world, state } = player
  warOf(world, state.nid)
  const guild = guildOf(player) ?? player.refuse(GuildTip.gone)
  if (!isHour(world)) {
    player.refuse(WarTip.closed)
  }
  if (isLastDay(world)) {
    player.refuse(WarTip.lastDay)
  }
  if ((state.war?.count ?? 0) >= rules().challenge) {
    player.refuse(WarTip.noTries)
  }
  const rivals = guildById(world, campOf(world, guild).attack)
  const role = rivals && rolesOf(world, rivals).find((one) => one.state.role_id === id)
  return rivals && role ? { guild, rivals, role } : player.refuse(Tip.unknownRequest)
}

function countTry(player: Player, swept: readonly number[] = []): void {
  const { count = 0, swept: before = [] } = player.state.war ?? {}
  player.state.war = { ...player.state.war, count: count + 1, swept: [...before, ...swept] }
  achieve(player, 'guildWars')
}

function challenge(player: Player, id: number, difficult: number): void {
  const { guild, rivals, role } = targetOf(player, id)
  const [ratio, stars] = rules().obtained[difficult] ?? player.refuse(Tip.unknownRequest)
  if (stars <= (campOf(player.world, rivals).lost[id] ?? 0)) {
    player.refuse(WarTip.beaten)
  }
  const team = withStrength(toldLineUp(player, role, 'war'), ratio)
  const begin_seed = seedOf(player.world)
  const fight =
    settleFight(player, { fightId: Duel.guildWar, seed: begin_seed, rival: team }) ?? player.refuse(Tip.unknownRequest)
  const isWon = fight.result === WON
  countTry(player)
  settle(player, role, { guild, rivals, difficult, isWon })
  player.give(isWon ? rules().challenge_reward[2] : [])
  player.push(Tell.warFight, { team, begin_seed })
  tellMember(player, rivals, role)
  tellBase(player, guild)
  tellOwn(player)
}

function sweep(player: Player, id: number): void {
  const { rivals } = targetOf(player, id)
  if ((campOf(player.world, rivals).lost[id] ?? 0) < MOST_STARS) {
    player.refuse(Tip.unknownRequest)
  }
  if (player.state.war?.swept.includes(id)) {
    player.refuse(WarTip.swept)
  }
  countTry(player, [id])
  player.award(0, rules().sweep_reward)
  tellOwn(player)
}

// ---------------------------------------------------------------- the cast, and the days

/** Lets a role of the cast attack a member of the other guild that can still lose stars. */
function strike(attacker: Player): void {
  const { world } = attacker
  const guild = guildOf(attacker)
  const rivals = guild && guildById(world, campOf(world, guild).attack)
  if (!guild || !rivals) {
    return
  }
  const { lost } = campOf(world, rivals)
  const whole = rolesOf(world, rivals).filter(({ state }) => (lost[state.role_id] ?? 0) < MOST_STARS)
  const defender = whole[Math.floor(world.random() * whole.length)]
  if (defender) {
    const lead = Number(faceOf(attacker).power) / Math.max(1, Number(faceOf(defender).power))
    const least = 1 + (lost[defender.state.role_id] ?? 0)
    const difficult = Math.max(least, lead > 1.2 ? 3 : lead > 1 ? 2 : 1)
    const [ratio = 1] = rules().obtained[difficult] ?? []
    settle(attacker, defender, { guild, rivals, difficult, isWon: lead * (0.8 + 0.4 * world.random()) > ratio })
  }
}

/** Runs `act` for each war that has begun. */
function eachWar(world: World, act: (war: War, nid: number) => void): void {
  for (const nid of hosts(world)) {
    const war = keptWar(world, nid)
    if (war.season > 0) {
      act(war, nid)
    }
  }
}

/** Begins the season when the page is open for players, also without a request, so that its prizes are paid. */
function beginAll(world: World): void {
  for (const nid of hosts(world)) {
    if (isOpenOn(world, neighbours(world, nid), uiidOf('GuildWarPage'))) {
      warOf(world, nid)
    }
  }
}

/** higher than the points of any guild in a season */
const A_VICTORY = 1e9

const worthOf = (camp: Camp | undefined): number => (camp ? camp.wins * A_VICTORY + camp.sum : 0)

/** Ranks guilds by victories, then by points. The rows show victories and rounds. */
function rankCamps(world: World, nid: number, ownId?: number) {
  const { rows, own } = rankGuilds(world, allGuilds(world, nid), (guild) => worthOf(campOf(world, guild)), ownId)
  const told = (row: (typeof rows)[number]) => {
    const { wins = 0, fails = 0 } = keptWar(world, nid).camps[row.guild_id ?? 0] ?? {}
    return { ...row, value: String(wins), second_value: wins + fails }
  }
  return { rows: rows.map(told), own: told(own) }
}

function payPlaces(world: World, nid: number): void {
  const rows = cfg.get('Faction').get('Playoff').get(1)?.values ?? []
  const { camps, sides } = keptWar(world, nid)
  payGuilds(world, {
    name: 'guildWar',
    page: 'GuildWarPage',
    servers: neighbours(world, nid),
    guilds: allGuilds(world, nid),
    worthOf: (id) => worthOf(camps[id]),
    sides,
    awardAt: (place) => awardsAt(rows, place),
  })
}

/** Ends the day: a guild with more stars than the guild that it attacks has won. */
function endDay(world: World): void {
  eachWar(world, (war, nid) => {
    const stars = Object.fromEntries(Object.entries(war.camps).map(([id, { star }]) => [id, star]))
    for (const [id, camp] of Object.entries(war.camps)) {
      const guild = guildById(world, Number(id))
      if (!guild) {
        // a dissolved guild keeps its points, since former members still get its prizes
        continue
      }
      const hasWon = camp.star > (stars[camp.attack] ?? 0)
      const [wins, fails] = [camp.wins + Number(hasWon), camp.fails + Number(!hasWon)]
      Object.assign(camp, { wins, fails, attack: opponentOf(world, guild), star: 0, score: 0, lost: {}, held: {} })
    }
    if (war.season !== seasonBegan(world)) {
      payPlaces(world, nid)
      Object.assign(war, newWar())
    }
  })
}

const ranking: RankRows = ({ world, state }) => {
  warOf(world, state.nid)
  return rankCamps(world, state.nid, state.guild)
}

/** For developers: gives the player's guild some fights. */
export function showWar(player: Player): void {
  const { world } = player
  const guild = guildOf(player)
  warOf(world, player.state.nid)
  const rivals = guild && guildById(world, campOf(world, guild).attack)
  for (const [at, role] of (rivals ? rolesOf(world, rivals) : []).slice(0, 4).entries()) {
    if (guild && rivals) {
      const difficult = 3 - (at % 3)
      settle(player, role, { guild, rivals, difficult, isWon: at < 3 })
      settle(role, player, { guild: rivals, rivals: guild, difficult: 1, isWon: false })
    }
  }
  player.state.war = { count: 2, swept: [] }
}

/** The war between the guilds of neighbouring servers, in which each guild attacks another one every day. */
export const guildWar = part({
  name: 'guildWar',
  isOnlyShown: true,
  commons: { guildWar: newWar },
  ranks: { [GuildWar]: ranking },
  day(player) {
    player.state.war = { ...player.state.war, count: 0, swept: [] }
    tellOwn(player)
  },
  second(player) {
    const { war = { count: 0, swept: [] }, guild = 0 } = player.state
    if ((war.guild ?? 0) !== guild) {
      player.attempt(() => {
        player.state.war = { ...war, guild }
        tellOwn(player)
      })
    }
  },
  login(player) {
    watching.delete(player)
    tellOwn(player)
  },
  clock: {
    hour(world) {
      beginAll(world)
      eachWar(world, (_, nid) => {
        for (const role of neighbours(world, nid).flatMap((one) =>
          isHour(world) && !isLastDay(world) ? willingCast(world, one, 'fierce') : [],
        )) {
          if (world.random() < 0.3) {
            strike(role)
          }
        }
      })
    },
    day: endDay,
  },
  requests: {
    [Ask.warGuild](player, { guild_id }) {
      warOf(player.world, player.state.nid)
      watching.add(player)
      tellCamps(player, guildById(player.world, guild_id) ?? player.refuse(GuildTip.gone))
    },
    [Ask.fightInWar]: (player, { player_id, difficulty }) => challenge(player, player_id, difficulty),
    [Ask.sweepInWar]: (player, { role_id }) => sweep(player, role_id),
    [Ask.warLog](player, { guild_id }) {
      const guild = guildById(player.world, guild_id) ?? player.refuse(GuildTip.gone)
      warOf(player.world, player.state.nid)
      tellLog(player, campOf(player.world, guild))
    },
  },
})
