// Leaderboards: a part declares the value that counts in its `ranks`, and all players of the server are ranked.

import type { Message } from '../proto'
import { Tell } from '../proto'
import { castOf } from './cast/cast'
import { isOfCast, personOf } from './cast/people'
import { faceOf } from './faces'
import { ownTeam } from './lineUps'
import type { Player } from './Player'
import type { World } from './World'

type Row = Message<'Rank_Row'>

export interface Ranking {
  /** the value that counts; roles with 0 aren't ranked */
  value(role: Player): number
  /**
   * The present value of a role of the cast with average pace: with it the cast is ranked, too, and its values grow as
   * players' do. Without it roles of the cast need values of their own.
   */
  readonly cast?: number
  /** further fields of a row */
  more?(role: Player): Partial<Row>
  /** the least value for a place, from 1: players with less get a lower place, and places may stay empty */
  least?(place: number): number
  /** servers that are ranked together; only the player's own when absent */
  servers?(world: World, nid: number): readonly number[]
}

/** Returns rows that aren't roles: guilds. The player's own row has the place 0 if it isn't ranked. */
export type RankRows = (player: Player) => { readonly rows: readonly Partial<Row>[]; readonly own?: Partial<Row> }

export interface Ranked {
  readonly role: Player
  /** from 1 */
  readonly place: number
  readonly value: number
}

const isFor = (one: Ranking | RankRows | undefined): one is Ranking => typeof one === 'object'
const ruleOf = (world: World, type: number) => world.parts.find(({ ranks }) => ranks?.[type])?.ranks?.[type]

/** A factor that makes each role of the cast better in some rankings than in others. */
const giftOf = ({ facts }: Player, type: number): number => 0.8 + ((facts.role_id * 7 + type * 11) % 9) / 20

/** Returns all ranked roles, the best first: to pay awards, or to find opponents. */
export function rankingOf(world: World, nid: number, type: number): Ranked[] {
  const rule = ruleOf(world, type)
  if (!isFor(rule)) {
    return []
  }
  const servers = rule.servers?.(world, nid) ?? [nid]
  const cast = servers.flatMap((one) => castOf(world, one))
  const players = [...world.players.values()].filter((one) => servers.includes(one.facts.nid) && !isOfCast(one))
  const values = new Map(players.map((role) => [role, rule.value(role)]))
  const even = rule.cast && Math.max(rule.cast, ...values.values())
  for (const role of cast) {
    values.set(role, rule.value(role) || Math.floor(personOf(role).pace * giftOf(role, type) * (even ?? 0)))
  }
  return placed(values, rule.least)
}

/** Returns the place of each role with a value, the best first; at equal values players come before the cast. */
export function placed(values: Iterable<readonly [Player, number]>, least?: Ranking['least']): Ranked[] {
  let place = 0
  return [...values]
    .filter(([, value]) => value > 0)
    .sort(
      ([a, first], [b, second]) =>
        second - first || Number(isOfCast(a)) - Number(isOfCast(b)) || a.facts.role_id - b.facts.role_id,
    )
    .map(([role, value]) => {
      for (place++; least && least(place) > value; ) {
        place++
      }
      return { role, value, place }
    })
}

/** The player's place; 0 if he has none. */
export const placeOf = (player: Player, type: number): number =>
  rankingOf(player.world, player.state.nid, type).find(({ role }) => role === player)?.place ?? 0

const MOST_ROWS = 200

function rowOf(rule: Ranking, type: number, { role, place, value }: Ranked): Partial<Row> & { type: number } {
  const { code } = role.state.hero
  return { ...faceOf(role), code, ...rule.more?.(role), type, index: place, value: String(value) }
}

/** The first rows of a ranking and the player's own row, for mails. */
export function headOf(player: Player, type: number, all: readonly Ranked[], count: number): Partial<Row>[] {
  const rule = ruleOf(player.world, type)
  return isFor(rule)
    ? all.filter(({ role }, at) => at < count || role === player).map((ranked) => rowOf(rule, type, ranked))
    : []
}

function tellOwn(player: Player, rule: Ranking, type: number, all: readonly Ranked[]): void {
  const own = all.find(({ role }) => role === player) ?? { role: player, place: 0, value: rule.value(player) }
  player.push(Tell.ownRank, rowOf(rule, type, own))
}

/** Sends only the player's own place, for views that show no list. */
export function tellOwnPlace(player: Player, type: number): void {
  const rule = ruleOf(player.world, type)
  if (isFor(rule)) {
    tellOwn(player, rule, type, rankingOf(player.world, player.state.nid, type))
  }
}

/** Sends a whole ranking; it is empty for types without rules. */
export function tellRanking(player: Player, type: number): void {
  const rule = ruleOf(player.world, type)
  // the player's own client knows his present power, so the ranking must use it, too
  ownTeam(player)
  player.push(Tell.rankBegins, { type })
  if (isFor(rule)) {
    const all = rankingOf(player.world, player.state.nid, type)
    for (const ranked of all.slice(0, MOST_ROWS)) {
      player.push(Tell.playerRank, rowOf(rule, type, ranked))
    }
    tellOwn(player, rule, type, all)
  } else if (rule) {
    const { rows, own } = rule(player)
    for (const [at, row] of rows.slice(0, MOST_ROWS).entries()) {
      player.push(Tell.guildRank, { index: at + 1, ...row, type })
    }
    if (own) {
      player.push(Tell.eventRank, { ...own, type })
    }
  }
  player.push(Tell.rankEnds, { type })
}
