import { Ask, Tell } from '../../../proto'
import { Duel } from '../../../src/battle/duels'
import { AreanType } from '../../../src/pvp/arena/AreanType'
import { isOnPodium, Look } from '../../../src/pvp/arena/rules'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { castAround } from '../../cast/cast'
import { isOfCast, personOf } from '../../cast/people'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { isShownLast } from '../../lineUps'
import { hostOf, neighbours } from '../../neighbours'
import { isOpen as isSystemOpen, openDaysOf } from '../../openings'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import { AREAS, CROSS_CHALLENGE } from '../../tables/pvp/arena'
import { uiidOf } from '../../views'
import type { World } from '../../World'
import * as table from './seats'

type Places = { [role: number]: number }

declare module '../../Player' {
  interface State {
    /** number of challenges that were used since the last free ones; an old record has none until its next day */
    ladderUsed?: number
  }
}
declare module '../../Commons' {
  interface Commons {
    /**
     * the ladder that neighbouring servers share: role ids in the order of their places, places of yesterday and of the last
     * season
     */
    ladder: { order: number[]; season: number; yesterday: Places; last: Places }
  }
}

const RANKING = RankEnum.Type.ArenaCross
/** days of a season, which all servers share */
const SEASON = 30
/** ranks of the opponents above the player, as shares of the player's own rank */
const STEPS = [0.3, 0.5, 0.66, 0.8, 0.9, 0.97] as const
const BELOW = [1, 3] as const
const REACH = 8

const config = () => cfg.get('Arena').get('Config')
/** Returns the ladder. The first call fills it with the cast. */
function ladderOf({ world, state: { nid } }: Player) {
  const own = world.common('ladder', hostOf(world, nid))
  if (own.order.length === 0) {
    const cast = castAround(world, nid)
    own.order = cast.sort((a, b) => personOf(b).pace - personOf(a).pace).map(({ state }) => state.role_id)
    own.season = seasonNow(world)
  }
  return own
}

const placeOf = (role: Player): number => ladderOf(role).order.indexOf(role.state.role_id) + 1
const areaOf = ({ state }: Player): number => AREAS[state.nid > 5 ? 1 : 0]
const isOpen = (player: Player): boolean => openDaysOf(player) >= config().cross_open_day
const seasonNow = (world: World): number => 1 + Math.floor(world.clock.age() / SEASON)

/** the number of places from the role to the end of the ladder, as the ranking's value */
const standing = (role: Player): number => (placeOf(role) ? ladderOf(role).order.length + 1 - placeOf(role) : 0)

/** players that have the ladder open */
const watching = new WeakSet<Player>()

function bandAward(player: Player, sheet: number, rank: number) {
  const rows = cfg.get('Arena').get('Award').get(sheet)?.values ?? []
  return rank > 0 ? (rows.find((row) => row.rank >= rank)?.[`rank_award_${areaOf(player)}`] ?? []) : []
}

/** the player's place, or the one behind the last for a player without a place */
const stepOf = (player: Player): number => placeOf(player) || ladderOf(player).order.length + 1

/** Returns the roles that the ladder shows: the first three, those at the given places above, the player, and some below. */
function around(player: Player, above: readonly number[]): Places {
  const { order } = ladderOf(player)
  const own = stepOf(player)
  const ranks = [1, 2, 3, ...above.filter((rank) => rank < own), own, ...BELOW.map((steps) => own + steps)]
  const there = [...new Set(ranks)].filter((rank) => rank >= 1 && rank <= order.length)
  return Object.fromEntries(there.map((rank) => [rank, order[rank - 1] as number]))
}

/** Chooses the places of the opponents above the player. */
function choose(player: Player): Places {
  const own = stepOf(player)
  const jitter = () => player.world.random() - 0.5
  return around(
    player,
    STEPS.map((share) => Math.round(own * share + jitter() * 0.08 * own)),
  )
}

/** Settles a fight. The winner takes the place of a higher opponent, and the roles between them move down by one. */
function settle(attacker: Player, defender: Player, isWon: boolean): table.Settlement {
  const ladder = ladderOf(attacker)
  const [own, other] = [attacker.state.role_id, defender.state.role_id]
  const before = placeOf(attacker)
  const beforeOther = placeOf(defender)
  if (isWon && (before === 0 || before > beforeOther)) {
    const rest = ladder.order.filter((role) => role !== own)
    const at = rest.indexOf(other)
    ladder.order = [...rest.slice(0, at), own, ...rest.slice(at)]
    tellWatchers(attacker.world, attacker)
  }
  const now = placeOf(attacker)
  return { extend: [now, before], attacker: [now, before], defender: [placeOf(defender), beforeOther] }
}

/** Tells the players that look at the ladder what the mover has changed there. */
function tellWatchers(world: World, mover: Player): void {
  for (const viewer of world.players.values()) {
    if (viewer !== mover && viewer.isOnline && watching.has(viewer)) {
      const { told } = table.seatOf(viewer, ladder)
      if (placeOf(viewer) === told) {
        tellMoved(viewer)
      } else {
        tellOwnMove(viewer, told)
      }
    }
  }
}

/** Sends the new holders of the places that the viewer sees. */
function tellMoved(viewer: Player): void {
  const { rivals } = table.seatOf(viewer, ladder)
  for (const [rank, role] of Object.entries(rivals)) {
    const holder = viewer.world.players.get(ladderOf(viewer).order[Number(rank) - 1] ?? 0)
    if (holder && holder.state.role_id !== role) {
      rivals[Number(rank)] = holder.state.role_id
      const id = String(holder.state.role_id)
      viewer.push(Tell.crossArenaRival, { role_info: { ...faceOf(holder), id, params: ladder.params(holder) } })
    }
  }
}

/** Sends the viewer's new place and the ladder around it. The places above stay those that the viewer has seen. */
function tellOwnMove(viewer: Player, before: number): void {
  const seat = table.seatOf(viewer, ladder)
  const above = Object.keys(seat.rivals).map(Number)
  seat.rivals = around(
    viewer,
    above.filter((rank) => rank < before),
  )
  ladder.tell(viewer)
  table.tellRivals(viewer, ladder)
}

const ladder: table.Arena = {
  kind: AreanType.arena_cross,
  name: 'ladder',
  fightId: Duel.crossArena,
  free: 1,
  messages: {
    list: Tell.crossArenaRivals,
    team: Tell.crossArenaTeam,
    fight: Tell.crossArenaFight,
    record: Tell.crossArenaRecord,
  },
  cost: () => config().arena_cross_cost,
  tasks: () => cfg.get('Arena').get('task').values,
  award: (player, row) => row[`award_${areaOf(player)}`] ?? [],
  rank: placeOf,
  choose,
  params: (role) => `${placeOf(role)}_0`,
  season: (player) => ladderOf(player).season,
  seasonAward: (player) => bandAward(player, 2, ladderOf(player).last[player.state.role_id] ?? 0),
  dayAward: (player) => bandAward(player, 1, ladderOf(player).yesterday[player.state.role_id] ?? 0),
  settle,
  tell(player) {
    const yester_rank = ladderOf(player).yesterday[player.state.role_id] ?? 0
    const state = Number(isOpen(player))
    player.push(Tell.crossArena, { ...table.standingOf(player, ladder), area: areaOf(player), state, yester_rank })
  },
}

/** Enters with new opponents, because the places have changed since the last visit. */
function enter(player: Player): void {
  if (!table.hasSeat(player, ladder)) {
    fillUp(player)
  }
  table.seatOf(player, ladder).rivals = choose(player)
  table.enter(player, ladder)
}

/** Fights the role at a place, which must be the one that the player has seen there. */
function fight(player: Player, target: string): void {
  const rank = Number(target)
  const own = placeOf(player)
  const id = ladderOf(player).order[rank - 1]
  const holder = player.world.players.get(id ?? 0)
  const isListed = id === table.seatOf(player, ladder).rivals[rank]
  if (!holder || !isListed || !isShownLast(player, holder, 'arena')) {
    player.refuse(Tip.rivalHasMoved)
  }
  const isAllowed = !isOnPodium(rank) || (own > rank && own <= config().challenge_limit)
  if (!isOpen(player) || !isAllowed) {
    player.refuse(Tip.unknownRequest)
  }
  table.challenge(player, ladder, target)
}

/** Gives as many free challenges as the player has used since he got the last ones: bought challenges stay. */
function fillUp(player: Player): void {
  const free = config().cross_free_num
  const { ladderUsed = free - player.count(CROSS_CHALLENGE) } = player.state
  player.state.ladderUsed = 0
  if (ladderUsed > 0) {
    player.give([[CROSS_CHALLENGE, Math.min(free, ladderUsed)]])
  }
}

const hasBegun = (world: World, nid: number): boolean => world.common('ladder', nid).order.length > 0

function endDay(world: World, nid: number): void {
  const own = world.common('ladder', nid)
  table.endDay(world, neighbours(world, nid), ladder)
  const places = Object.fromEntries(own.order.map((role, at) => [role, at + 1]))
  own.yesterday = places
  if (own.season !== seasonNow(world)) {
    own.last = places
    own.season = seasonNow(world)
    table.endSeason(world, neighbours(world, nid), ladder)
  }
}

function letCastAttack(world: World, nid: number): void {
  const { order } = world.common('ladder', nid)
  const players = order.flatMap((id) => world.players.get(id) ?? []).filter((one) => !isOfCast(one))
  for (const player of players) {
    const place = placeOf(player)
    const below = order.slice(place, place + REACH).flatMap((id) => world.players.get(id) ?? [])
    const striker = below.find((one) => isOfCast(one) && table.wouldAttack(one))
    if (striker) {
      table.strike(ladder, striker, player)
    }
  }
}

/** The arena of neighbouring servers. */
export const crossArena = part({
  name: 'crossArena',
  isOnlyShown: true,
  commons: { ladder: () => ({ order: [], season: 0, yesterday: {}, last: {} }) },
  ranks: {
    [RANKING]: { value: standing, servers: neighbours },
  },
  login(player) {
    if (table.hasSeat(player, ladder)) {
      ladder.tell(player)
    } else {
      player.push(Tell.crossArena, { area: areaOf(player), free: ladder.free, state: Number(isOpen(player)) })
    }
  },
  day(player) {
    if (table.hasSeat(player, ladder)) {
      table.renewDay(player, ladder)
      fillUp(player)
    }
  },
  /** Gives the first challenges before the player's first visit, since the way to the arena shows their number. */
  changed(player) {
    const isNew = player.facts.ladderUsed === undefined && !table.hasSeat(player, ladder)
    if (isNew && isSystemOpen(player, uiidOf('MagicartsWin'))) {
      fillUp(player)
    }
  },
  spent(player, costs) {
    const { ladderUsed } = player.facts
    const [, count = 0] = costs.find(([code]) => code === CROSS_CHALLENGE) ?? []
    if (ladderUsed !== undefined && count > 0) {
      player.state.ladderUsed = ladderUsed + count
    }
  },
  clock: {
    hour: table.inEach(hasBegun, letCastAttack),
    day: table.inEach(hasBegun, endDay),
  },
  requests: {
    [Ask.enterCrossArena]: enter,
    [Ask.refreshCrossArena]: (player) => table.refresh(player, ladder),
    [Ask.crossArenaTeam]: (player, { player_id }) => table.showTeam(player, ladder, player_id),
    [Ask.buyCrossArenaFights]: (player, { num }) => table.buyChallenges(player, ladder, num),
    [Ask.fightInCrossArena]: (player, { player_id }) => fight(player, player_id),
    [Ask.crossArenaRecords]: (player) => table.tellRecords(player, ladder),
    [Ask.toggleCrossArenaSkip]: (player) => table.toggleSkip(player, ladder),
    [Ask.claimCrossArenaTask]: (player, { id }) => table.claimTask(player, ladder, id),
    [Ask.watchCrossArena](player, { action }) {
      if (action === Look.come) {
        watching.add(player)
      } else {
        watching.delete(player)
      }
    },
    [Ask.fightCrossArenaQuickly]: (player, { count }) => table.fightQuickly(player, ladder, count),
    [Ask.claimCrossArenaDay]: (player) => table.claimDay(player, ladder),
  },
})
