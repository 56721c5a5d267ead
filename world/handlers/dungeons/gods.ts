import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { combineItems } from '../../../src/app/items/props'
import { AncientGodYJVal } from '../../../src/dungeons/gods/AncientGodVal'
import { godOfSeason, MOST_BOUGHT, REST } from '../../../src/dungeons/gods/rules'
import { awardsAt, type PlaceAwardRow } from '../../../src/ranks/placeAwards'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { damageWith } from '../../cast/course'
import { isOfCast } from '../../cast/people'
import { cfg } from '../../config'
import { dayOf, midnightOf } from '../../days'
import { luck } from '../../luck'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { neighbours } from '../../neighbours'
import { type Player, Tip, wholeCount } from '../../Player'
import { part } from '../../part'
import { placeOf, rankingOf } from '../../ranks'
import { keptTries } from '../../tries'
import type { World } from '../../World'
import { damageOf } from '../battle'
import { placeAmong, rankGuilds } from '../guild/guildRanks'
import { allGuilds } from '../guild/melee/records'
import { credit, type Earned, guildOf } from '../guild/records'
import { byTime } from '../items'
import { sendPrize } from '../mails'
import { seasonAt } from '../server'
import { endFight, mustBeOpen, payFight } from './ground'

declare module '../../Player' {
  interface State {
    /** the player's results against the god of the day */
    god?: {
      /** the highest damage in one fight */
      readonly hurt: number
      readonly fights: number
      /** damage targets whose chests the player has got */
      readonly chests: readonly number[]
      /** the player's place after the last fight */
      readonly place: number
    }
    /** damage that the player has done today to the god of the season, by the player's guild at that time */
    harm?: Earned
  }
}

declare module '../../Commons' {
  interface Commons {
    gods: {
      /** the last day whose places were paid */
      paid: number
      /** role of the cast -> the guild for which it fights today; its present guild when absent */
      sides?: { [role: number]: number }
    }
  }
}

const VIEW = 'AncientGodPage'
const SEASON = ModuleId.AncientGodYJModel
const { Keys, award: CHEST } = AncientGodYJVal
const { AncientGod, AncientGodYJPerson, AncientGodYJGuild } = RankEnum.Type
/** seconds before midnight at which the god of the day leaves */
const LEAVES = 300

const tables = () => cfg.get('Ancientgod')

/** The day that counts. At midnight this is still the day before. */
const dayNow = (world: World): number => dayOf(world.now() - 1)
const isOfToday = (role: Player): boolean => role.state.day === dayNow(role.world)

// ---------------------------------------------------------------- the god of the day

const godOf = (player: Player) => player.state.god ?? { hurt: 0, fights: 0, chests: [], place: 0 }

function godOfDay(day: number) {
  const gods = tables().get('BossConfig').values
  return gods[day % gods.length]
}
const localGod = (world: World) => godOfDay(world.today())
const leavesAt = (world: World): number => midnightOf(world.today() + 1) - LEAVES

function tellGod(player: Player): void {
  const { world } = player
  const { hurt, fights, chests, place } = godOf(player)
  player.push(Tell.ancientGod, {
    id: localGod(world)?.id ?? 0,
    my_hurt: String(hurt),
    rank: place,
    left_time: leavesAt(world),
    vit: fights,
    award_state: chests.map((key) => ({ key, value: 1 })),
  })
}

function strikeGod(player: Player, told: Message<'Verify_Data'> | undefined): void {
  mustBeOpen(player, VIEW)
  const god = localGod(player.world) ?? player.refuse(Tip.unknownRequest)
  if (player.world.now() >= leavesAt(player.world)) {
    player.refuse(Tip.godIsGone)
  }
  const fight = endFight(player, { fightId: god.fight_id }, told)
  if (!fight) {
    return
  }
  const before = godOf(player)
  const damage = damageOf(fight)
  const reached = god.target_award.filter(([hit]) => damage > hit && !before.chests.includes(hit))
  const fights = before.fights + 1
  player.state.god = {
    ...before,
    hurt: Math.max(damage, before.hurt),
    fights,
    chests: [...before.chests, ...reached.map(([hit]) => hit)],
  }
  player.state.god = { ...player.state.god, place: placeOf(player, AncientGod) }
  tellGod(player)
  const joined = fights <= tables().get('Config').fight_free && god.target_award2 ? [god.target_award2] : []
  pay(player, god.fight_id, [...joined, ...reached.flatMap(([, awards]) => awards)])
}

/** Pays the awards of a fight; most fights have none. */
function pay(player: Player, fightId: number, things: readonly ItemPair[]): void {
  if (things.length > 0) {
    payFight(player, fightId, combineItems(things.map((one) => byTime(player, one))))
  }
}

/** Pays the places in the evening, when the god of the day leaves. */
function settleDay(world: World): void {
  if (world.now() !== leavesAt(world)) {
    return
  }
  payDay(world)
  for (const role of world.players.values()) {
    if (role.isOnline && !world.clock.isOver(LEAVES)) {
      tellGod(role)
    }
  }
}

/** Pays the places of a day once. It runs again at midnight, in case the world wasn't running when the god left. */
function payDay(world: World): void {
  const settled = world.common('gods')
  const day = dayNow(world)
  if (settled.paid === day) {
    return
  }
  settled.paid = day
  const rows =
    tables()
      .get('RankConfig')
      .get(godOfDay(day)?.id ?? 0)?.values ?? []
  const payAll = () => world.servers.forEach(({ id }) => void payPlaces(world, id, [AncientGod, 'god'], rows))
  world.clock.makeUp(midnightOf(day + 1) - LEAVES, payAll)
}

const prizeAt = (role: Player, rows: readonly PlaceAwardRow[], place: number) =>
  awardsAt(rows, place).map((one) => byTime(role, one))

/** Sends the prizes to the ranked players of a server, but not to the cast. */
function payPlaces(
  world: World,
  nid: number,
  [type, contest]: readonly [type: number, contest: 'god' | 'godOfSeason'],
  rows: readonly PlaceAwardRow[],
): void {
  const players = [...world.players.values()].filter((role) => role.facts.nid === nid && !isOfCast(role))
  if (!players.some((role) => hurtOf(role, type) > 0)) {
    return
  }
  for (const { role, place } of rankingOf(world, nid, type)) {
    if (role.state.nid === nid && !isOfCast(role)) {
      sendPrize(role, contest, prizeAt(role, rows, place))
    }
  }
}

// ---------------------------------------------------------------- the god of the season

const seasonHurt = (role: Player): number => (isOfToday(role) ? role.get(SEASON, Keys.hurt) : 0)
const localHurt = (role: Player): number => (isOfToday(role) ? godOf(role).hurt : 0)
const hurtOf = (role: Player, type: number): number => (type === AncientGod ? localHurt(role) : seasonHurt(role))

/** The damage of a role of the cast: it depends on the role's power, and on luck that changes by the day. */
function castHurt({ world, facts }: Player, type: number): number {
  const form = 0.7 + 0.6 * luck(facts.role_id, type, dayNow(world))
  return Math.floor(form * damageWith(Number(facts.power ?? 0)))
}

const hurtIn =
  (type: number) =>
  (role: Player): number =>
    isOfCast(role) ? castHurt(role, type) : hurtOf(role, type)

const idOfSeason = (season: number): number => godOfSeason(season, tables().get('CrossBossConfig').values.length)

/** The damage that a role has done today, by guild. */
function harmBy(role: Player, hurt = hurtIn(AncientGodYJPerson)(role)): Earned {
  const { role_id, guild = 0 } = role.facts
  const { sides = {} } = role.world.common('gods')
  return isOfCast(role) ? { [sides[role_id] ?? guild]: hurt } : (role.facts.harm ?? { [guild]: hurt })
}

/** The damage that has been done for each guild. */
function harmFor(world: World, nid: number): Earned {
  const harm: Earned = {}
  for (const { role, value } of rankingOf(world, nid, AncientGodYJPerson)) {
    for (const [guild, share] of Object.entries(harmBy(role, value))) {
      credit(harm, Number(guild), share)
    }
  }
  return harm
}

function rankHarm(world: World, nid: number, ownId?: number) {
  const harm = harmFor(world, nid)
  return rankGuilds(world, allGuilds(world, nid), ({ id }) => harm[id] ?? 0, ownId)
}

/** Notes the guilds of the cast at midnight. A role that changes its guild during the day still fights for the old one. */
function chooseSides(world: World): void {
  const cast = [...world.players.values()].filter(isOfCast)
  world.common('gods').sides = Object.fromEntries(cast.map(({ facts }) => [facts.role_id, facts.guild ?? 0]))
}

function tellPlaces(player: Player): void {
  const { nid, guild } = player.state
  player.set(SEASON, {
    [Keys.rank]: placeOf(player, AncientGodYJPerson),
    [Keys.guildRank]: guild ? (rankHarm(player.world, nid, guild).own.index ?? 0) : 0,
  })
}

function checkSeason(player: Player): void {
  mustBeOpen(player, VIEW, '#1')
  if (!guildOf(player)) {
    player.refuse(Tip.noGuild)
  }
  const { world } = player
  if (world.now() >= seasonAt(world).end - REST) {
    player.refuse(Tip.godIsGone)
  }
}

function strikeSeasonGod(player: Player, told: Message<'Verify_Data'> | undefined): void {
  checkSeason(player)
  const id = idOfSeason(seasonAt(player.world).season)
  const god = tables().get('CrossBossConfig').get(id) ?? player.refuse(Tip.unknownRequest)
  const { fight_free } = tables().get('CrossConfig')
  const fights = player.get(SEASON, Keys.challengeTime)
  if (fights >= fight_free + player.get(SEASON, Keys.buyTime)) {
    player.refuse(Tip.soldOut)
  }
  const fight = endFight(player, { fightId: god.fight_id }, told)
  if (!fight) {
    return
  }
  const damage = damageOf(fight)
  const before = player.get(SEASON, Keys.hurt)
  const harm = { ...harmBy(player) }
  credit(harm, player.state.guild ?? 0, Math.max(0, damage - before))
  player.state.harm = harm
  const reached = (tables().get('CrossAwardConfig').get(id)?.values ?? []).filter(
    ({ cid, target_hurt }) => damage > target_hurt && !player.get(SEASON, CHEST + cid),
  )
  player.set(SEASON, {
    [Keys.hurt]: Math.max(damage, before),
    [Keys.challengeTime]: fights + 1,
    ...Object.fromEntries(reached.map(({ cid }) => [CHEST + cid, 1])),
  })
  achieve(player, 'dungeons')
  tellPlaces(player)
  const joined = fights < fight_free && god.target_exp ? [god.target_exp] : []
  pay(player, god.fight_id, [...joined, ...reached.map(({ target_award }) => target_award)])
}

function buyTries(player: Player, num: number): void {
  checkSeason(player)
  const tries = wholeCount(player, num)
  const bought = player.get(SEASON, Keys.buyTime)
  if (bought + tries > MOST_BOUGHT) {
    player.refuse(Tip.soldOut)
  }
  const [code, count] = tables().get('CrossConfig').fight_pay
  player.pay([[code, count * tries]])
  player.set(SEASON, { [Keys.buyTime]: bought + tries })
}

/** Pays at midnight the places of the day before. */
function settleSeasonDay(world: World): void {
  payDay(world)
  const id = idOfSeason(seasonAt(world, world.now() - 1).season)
  const rowsOf = (sheet: 'CrossRankConfig' | 'GuildRankConfig') => tables().get(sheet).get(id)?.values ?? []
  for (const { id: nid } of world.servers) {
    payPlaces(world, nid, [AncientGodYJPerson, 'godOfSeason'], rowsOf('CrossRankConfig'))
    const strikers = [...world.players.values()].filter((role) => role.facts.nid === nid && seasonHurt(role) > 0)
    const [harm, guilds] = strikers.length > 0 ? [harmFor(world, nid), allGuilds(world, nid)] : [{}, []]
    for (const role of strikers) {
      // a player who has fought for two guilds gets the prize of the better place
      const sides = Object.entries(harmBy(role)).flatMap(([id, share]) => (share > 0 ? [Number(id)] : []))
      const place = Math.min(...sides.map((id) => placeAmong(guilds, (one) => harm[one] ?? 0, id)))
      sendPrize(role, 'godOfGuild', prizeAt(role, rowsOf('GuildRankConfig'), place))
    }
  }
  chooseSides(world)
}

/** The ancient gods: one for each day, and one for each season that players with a guild can fight. */
export const gods = part({
  name: 'gods',
  day(player) {
    delete player.state.god
    delete player.state.harm
    const { fight_free } = tables().get('CrossConfig')
    const kept = keptTries(fight_free, player.get(SEASON, Keys.buyTime), player.get(SEASON, Keys.challengeTime))
    player.state.modules[SEASON] = {}
    player.set(SEASON, {
      [Keys.reset_time]: midnightOf(player.world.today()),
      [Keys.hurt]: 0,
      [Keys.challengeTime]: 0,
      [Keys.buyTime]: kept,
    })
    tellGod(player)
  },
  login: tellGod,
  commons: { gods: () => ({ paid: 0 }) },
  clock: { minute: settleDay, day: settleSeasonDay },
  ranks: {
    [AncientGod]: { value: hurtIn(AncientGod) },
    [AncientGodYJPerson]: { value: hurtIn(AncientGodYJPerson), servers: neighbours },
    [AncientGodYJGuild]: ({ world, state }) => rankHarm(world, state.nid, state.guild),
  },
  requests: {
    [Ask.ancientGod](player) {
      player.state.god = { ...godOf(player), place: placeOf(player, AncientGod) }
      tellGod(player)
    },
    [Ask.fightAncientGod]: (player, { verify_data }) => strikeGod(player, verify_data),
    [Ask.seasonGodPlaces]: tellPlaces,
    [Ask.fightSeasonGod]: (player, { verify_data }) => strikeSeasonGod(player, verify_data),
    [Ask.buySeasonGodTries]: (player, { num }) => buyTries(player, num),
  },
})
