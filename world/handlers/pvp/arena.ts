import { Ask, Tell } from '../../../proto'
import { Duel } from '../../../src/battle/duels'
import { AreanType } from '../../../src/pvp/arena/AreanType'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { castOf, updatedCast } from '../../cast/cast'
import { isOfCast } from '../../cast/people'
import { cfg } from '../../config'
import { midnightOf } from '../../days'
import { ownTeam } from '../../lineUps'
import type { Player } from '../../Player'
import { part } from '../../part'
import { placeOf, type Ranked, rankingOf } from '../../ranks'
import { FIRST_SCORE } from '../../tables/pvp/arena'
import type { World } from '../../World'
import * as table from './seats'

type Numbers = { [role: number]: number }

declare module '../../Commons' {
  interface Commons {
    /** the arena of a server: the season's number and last day, scores, places of yesterday and of the last season */
    arena: { season: number; until: number; scores: Numbers; yesterday: Numbers; last: Numbers }
  }
}

const { Arena: RANKING } = RankEnum.Type
const SEASON = 7
/** points between two places, if power alone decided */
const GAP = 20
/** with this many more points a role wins ten times as often */
const ODDS = 150
/** highest number of points for a victory */
const MOST_POINTS = 30
/** the share by which scores of the cast move each day towards those of their power, and the random difference in points */
const [TOWARDS, LUCK] = [0.3, 60]
const OFFERED = 5
/** number of places above and below in which opponents are chosen */
const REACH = 6

const config = () => cfg.get('Arena').get('Config')

const powerOf = (role: Player): number => Number(role.facts.power ?? 0)

/** The score that fits a role's power, among the cast of the server. */
function scoreFor(role: Player): number {
  const cast = castOf(role.world, role.state.nid)
  const stronger = cast.filter((one) => powerOf(one) > powerOf(role)).length
  return FIRST_SCORE + GAP * (cast.length / 2 - stronger)
}

/** Returns the arena of the player's server. The first call gives scores to the cast. */
function arenaOf({ world, state: { nid } }: Player) {
  const own = world.common('arena', nid)
  if (own.until === 0) {
    own.until = world.today() + SEASON
    for (const role of castOf(world, nid)) {
      own.scores[role.state.role_id] = scoreFor(role)
    }
  }
  return own
}

const scoreOf = (role: Player): number => arenaOf(role).scores[role.state.role_id] ?? 0

function bandAward(sheet: number, rank: number) {
  const rows = cfg.get('ArenaConfig2').get('RankReward').get(sheet)?.values ?? []
  return rank > 0 ? (rows.find((row) => row.rank >= rank)?.rank_award_1 ?? []) : []
}

/** Updates the cast's power before opponents are chosen, since a beginner's power grows fast. */
function updatePowers(player: Player): void {
  if (!scoreOf(player)) {
    // a beginner's first score depends on the power
    ownTeam(player)
  }
  updatedCast(player.world, player.state.nid)
}

/** Chooses opponents above and below the player. A player without a score gets opponents of similar power. */
function choose(player: Player, shown: Numbers = {}): Numbers {
  updatePowers(player)
  const all = rankingOf(player.world, player.state.nid, RANKING).filter(
    ({ role }) => role !== player && !shown[role.state.role_id],
  )
  const own = scoreOf(player) || scoreFor(player)
  const above = all.filter(({ value }) => value > own).slice(-REACH)
  const below = all.filter(({ value }) => value <= own).slice(0, REACH)
  const any = (from: Ranked[], count: number): Ranked[] => {
    const rest = [...from]
    const picks = Math.min(count, rest.length)
    return Array.from(
      { length: picks },
      () => rest.splice(Math.floor(player.world.random() * rest.length), 1)[0] as Ranked,
    )
  }
  const picked = any(above, Math.max(3, OFFERED - below.length))
  const rivals = [...picked, ...any(below, OFFERED - picked.length)].sort((a, b) => a.place - b.place)
  return Object.fromEntries(rivals.map(({ role }) => [role.state.role_id, role.state.role_id]))
}

/** Changes the scores after a fight. A victory over a stronger role gives more points. */
function settle(attacker: Player, defender: Player, isWon: boolean): table.Settlement {
  const { scores } = arenaOf(attacker)
  const [own, other] = [attacker.state.role_id, defender.state.role_id]
  const before = placeOf(attacker, RANKING)
  const beforeOther = placeOf(defender, RANKING)
  const mine = scores[own] ?? scoreFor(attacker)
  const theirs = scores[other] ?? scoreFor(defender)
  const chance = 1 / (1 + 10 ** ((theirs - mine) / ODDS))
  const stake = isWon ? MOST_POINTS * (1 - chance) : (-MOST_POINTS / 2) * chance
  const change = Math.sign(stake) * Math.max(1, Math.round(Math.abs(stake)))
  const rivalChange = -Math.round(change / 2)
  scores[own] = Math.max(1, mine + change)
  scores[other] = Math.max(1, theirs + rivalChange)
  const now = placeOf(attacker, RANKING)
  return {
    extend: [scores[own] ?? 0, change, scores[other] ?? 0, rivalChange, before, beforeOther, now],
    attacker: [change, rivalChange],
    defender: [rivalChange, change],
  }
}

const local: table.Arena = {
  kind: AreanType.arena,
  name: 'arena',
  fightId: Duel.arena,
  free: 5,
  messages: { list: Tell.arenaRivals, team: Tell.arenaTeam, fight: Tell.arenaFight, record: Tell.arenaRecord },
  cost: () => config().arena_local_cost,
  tasks: () => cfg.get('ArenaConfig2').get('task').values,
  award: (_, row) => row.award ?? [],
  rank: (player) => placeOf(player, RANKING),
  choose,
  params: (role) => `${placeOf(role, RANKING)}_${scoreOf(role)}`,
  season: (player) => arenaOf(player).season,
  seasonAward: (player) => bandAward(2, arenaOf(player).last[player.state.role_id] ?? 0),
  dayAward: (player) => bandAward(1, arenaOf(player).yesterday[player.state.role_id] ?? 0),
  settle,
  tell(player) {
    const { until, yesterday } = arenaOf(player)
    player.push(Tell.arena, {
      ...table.standingOf(player, local),
      left_time: midnightOf(until),
      // the score with which a new player begins
      score: scoreOf(player) || scoreFor(player),
      yester_rank: yesterday[player.state.role_id] ?? 0,
    })
  },
}

/** Moves the scores of the cast, which depend on power and luck, as if it had fought. */
function moveCast(world: World, nid: number): void {
  const { scores } = world.common('arena', nid)
  for (const role of castOf(world, nid)) {
    const { role_id } = role.state
    const due = scoreFor(role) + LUCK * (2 * world.random() - 1)
    const score = scores[role_id] ?? due
    scores[role_id] = Math.max(1, Math.round(score + TOWARDS * (due - score)))
  }
}

/** Saves the places of the day. At the end of a season also saves its places, and halves the differences of scores. */
function endDay(world: World, nid: number): void {
  const arena = world.common('arena', nid)
  const places = Object.fromEntries(
    rankingOf(world, nid, RANKING).map(({ role, place }) => [role.state.role_id, place]),
  )
  table.endDay(world, [nid], local)
  arena.yesterday = places
  moveCast(world, nid)
  if (world.today() >= arena.until) {
    arena.last = places
    arena.season++
    arena.until = world.today() + SEASON
    for (const [role, score] of Object.entries(arena.scores)) {
      arena.scores[Number(role)] = Math.round((score + FIRST_SCORE) / 2)
    }
    table.endSeason(world, [nid], local)
  }
}

/** Lets roles of the cast attack players with places near theirs. */
function letCastAttack(world: World, nid: number): void {
  const all = rankingOf(world, nid, RANKING)
  for (const { role, place } of all.filter((one) => !isOfCast(one.role))) {
    const near = all.slice(Math.max(0, place - REACH), place + REACH).map((one) => one.role)
    const striker = near.find((one) => isOfCast(one) && table.wouldAttack(one))
    if (striker) {
      table.strike(local, striker, role)
    }
  }
}

const hasBegun = (world: World, nid: number): boolean => Object.keys(world.common('arena', nid).scores).length > 0

/** The arena of each server. */
export const arena = part({
  name: 'arena',
  isOnlyShown: true,
  commons: { arena: () => ({ season: 1, until: 0, scores: {}, yesterday: {}, last: {} }) },
  ranks: { [RANKING]: { value: scoreOf } },
  login(player) {
    if (table.hasSeat(player, local)) {
      local.tell(player)
    } else {
      player.push(Tell.arena, { free: local.free })
    }
  },
  day: (player) => table.renewDay(player, local),
  clock: {
    hour: table.inEach(hasBegun, letCastAttack),
    day: table.inEach(hasBegun, endDay),
  },
  requests: {
    [Ask.enterArena]: (player) => table.enter(player, local),
    [Ask.refreshArena](player) {
      player.pay([cfg.get('ArenaConfig2').get('Config').refresh_cost])
      table.refresh(player, local)
    },
    [Ask.arenaTeam]: (player, { player_id }) => table.showTeam(player, local, player_id),
    [Ask.buyArenaFights]: (player, { num }) => table.buyChallenges(player, local, num),
    [Ask.fightInArena]: (player, { player_id }) => table.challenge(player, local, player_id),
    [Ask.arenaRecords]: (player) => table.tellRecords(player, local),
    [Ask.toggleArenaSkip]: (player) => table.toggleSkip(player, local),
    [Ask.claimArenaTask]: (player, { id }) => table.claimTask(player, local, id),
    [Ask.claimArenaDay]: (player) => table.claimDay(player, local),
  },
})
