// Functions that both arenas share: a player's state, challenges, records, tasks and awards.

import type { Message, Tell } from '../../../proto'
import type { ItemPair } from '../../../src/app/cfg/rows'
import { JADE, PILL } from '../../../src/app/items/things'
import { DateUtils } from '../../../src/app/utils/DateUtils'
import { LAST_SEED, WON } from '../../../src/battle/rules'
import { ResAwardType } from '../../../src/items/gain/award'
import type { AreanType } from '../../../src/pvp/arena/AreanType'
import { MOST_AT_ONCE } from '../../../src/pvp/arena/rules'
import type { ArenaTaskRow } from '../../../src/pvp/arena/tables'
import { fightAgain } from '../../battles'
import { isOfCast, isUp, personOf } from '../../cast/people'
import { faceOf } from '../../faces'
import { lineUpOf, tellLineUp, toldLineUp } from '../../lineUps'
import { achieve } from '../../measures'
import { type Player, type Reward, Tip, wholeCount } from '../../Player'
import { together } from '../../rewards'
import { modes } from '../../tables/names'
import { ArenaTask } from '../../tables/pvp/arena'
import type { World } from '../../World'
import { keepLog, settleFight } from '../battle'
import { keepOwed } from '../dues'
import { byTime } from '../items'
import { keptFor, sendPrize } from '../mails'
import { buyThing } from '../shops'

type Record = Message<'Res_Arena_Record'>
type Numbers = { [key: number]: number }

export interface Seat {
  /** free challenges that are left today */
  free: number
  skips: boolean
  /** the rank that was sent last */
  told: number
  /** offered opponents: the client's key for an opponent -> role id */
  rivals: Numbers
  records: Record[]
  /** kind of task -> progress, and tasks whose awards were claimed */
  deeds: Numbers
  claimed: number[]
  streak: number
  /** the day on which the player has claimed the award for yesterday's place */
  paid: number
  season: number
  /** number of attacks on the player since the last visit */
  struck: number
}

declare module '../../Player' {
  interface State {
    arenas?: { [kind: number]: Seat }
  }
}

/** The differences between the two arenas. */
export interface Arena {
  readonly kind: AreanType
  readonly name: 'arena' | 'ladder'
  readonly fightId: number
  readonly free: number
  readonly messages: {
    readonly list: typeof Tell.arenaRivals | typeof Tell.crossArenaRivals
    readonly team: typeof Tell.arenaTeam | typeof Tell.crossArenaTeam
  } & {
    readonly fight: typeof Tell.arenaFight | typeof Tell.crossArenaFight
    readonly record: typeof Tell.arenaRecord | typeof Tell.crossArenaRecord
  }
  cost(): ItemPair
  tasks(): readonly ArenaTaskRow[]
  award(player: Player, row: ArenaTaskRow): readonly ItemPair[]
  rank(player: Player): number
  /** returns new opponents, in the form of `Seat.rivals`; `shown`: those that the player no longer wants */
  choose(player: Player, shown?: Numbers): Numbers
  /** the rank and the score as text: "rank_score" */
  params(role: Player): string
  season(player: Player): number
  /** the award for the player's place at the end of the last season */
  seasonAward(player: Player): readonly ItemPair[]
  dayAward(player: Player): readonly ItemPair[]
  /** Changes scores or places after a fight, and gives the changes for both sides. */
  settle(attacker: Player, defender: Player, isWon: boolean): Settlement
  tell(player: Player): void
}

export interface Settlement {
  /** values for the result window */
  readonly extend: number[]
  /** change_score and rival_change_score of each side's record */
  readonly attacker: readonly [number, number]
  readonly defender: readonly [number, number]
}

const MOST_RECORDS = 20
const MOST_STRIKES = 6
/** sorts roles without a rank behind all others */
const LAST = 1e9
/** awards by result; some are given in minutes of income */
const PRIZES: { readonly [result: number]: readonly Reward[] } = {
  1: [
    [JADE, 15],
    [PILL, 4],
  ],
  2: [[PILL, 2]],
}

const prizeFor = (player: Player, result = 0): readonly Reward[] =>
  (PRIZES[result] ?? player.refuse(Tip.unknownRequest)).map((one) => byTime(player, one))

export const seedOf = (world: World): number => 1 + Math.floor(world.random() * LAST_SEED)
const pairsOf = (list: readonly Reward[]) => list.map(([key, value]) => ({ key, value }))

export function seatOf(player: Player, { kind, free }: Arena): Seat {
  player.state.arenas ??= {}
  const none = { rivals: {}, records: [], deeds: {}, claimed: [], streak: 0, paid: 0, season: 0, struck: 0 }
  player.state.arenas[kind] ??= { free, skips: false, told: 0, ...none }
  return player.state.arenas[kind]
}

export const hasSeat = ({ facts }: Player, { kind }: Arena): boolean => !!facts.arenas?.[kind]

/** The values that both arenas send in the same way. */
export function standingOf(player: Player, arena: Arena) {
  const seat = seatOf(player, arena)
  const rank = arena.rank(player)
  const last_rank = seat.told
  seat.told = rank
  const tasks = arena.tasks()
  return {
    rank,
    last_rank,
    free: seat.free,
    ignore_fight: Number(seat.skips),
    day_rank_award: Number(seat.paid !== player.world.today() && arena.dayAward(player).length > 0),
    task_award: tasks.map(({ id }) => ({ key: id, value: Number(seat.claimed.includes(id)) })),
    task_value: Object.values(ArenaTask).map((key) => ({ key, value: seat.deeds[key] ?? 0 })),
  }
}

// ---------------------------------------------------------------- seasons and visits

/** The awards of finished tasks that the player hasn't claimed. */
const owedFor = (player: Player, arena: Arena, { deeds, claimed }: Seat): ItemPair[] =>
  arena
    .tasks()
    .filter(({ id, task, target }) => !claimed.includes(id) && (deeds[task] ?? 0) >= target)
    .flatMap((row) => arena.award(player, row))

/** Begins a season for a player: resets the tasks, and sends the awards of the last season by mail. */
function beginSeason(player: Player, arena: Arena): void {
  const seat = seatOf(player, arena)
  const season = arena.season(player)
  if (seat.season === season) {
    return
  }
  const award = seat.season > 0 ? [...arena.seasonAward(player), ...owedFor(player, arena, seat)] : []
  Object.assign(seat, { season, deeds: {}, claimed: [], streak: 0 })
  sendPrize(player, arena.name, together(award))
}

const rivalOf = (role: Player, arena: Arena) => {
  const face = faceOf(role)
  return { ...face, id: String(role.state.role_id), params: arena.params(role) }
}

/** All players with a state in the arena, also absent ones. */
const seated = (world: World, servers: readonly number[], arena: Arena): Player[] =>
  [...world.players.values()].filter((one) => servers.includes(one.facts.nid) && !isOfCast(one) && hasSeat(one, arena))

export function endSeason(world: World, servers: readonly number[], arena: Arena): void {
  for (const player of seated(world, servers, arena)) {
    beginSeason(player, arena)
  }
}

/**
 * Sends by mail the awards for yesterday's places that weren't claimed. An absent player gets them for as many days as daily
 * letters are kept: his place stays without any fight. Call it before the places of a new day are saved.
 */
export function endDay(world: World, servers: readonly number[], arena: Arena): void {
  const isPaid = ({ isOnline, facts }: Player) => isOnline || world.now() - facts.seen <= keptFor()
  const claims = (player: Player) => [() => takeDay(player, arena, world.today() - 1)]
  for (const player of seated(world, servers, arena).filter(isPaid)) {
    keepOwed(player, { name: modes[arena.name], claims: claims(player) })
  }
}

export function tellRivals(player: Player, arena: Arena): void {
  const roles = Object.values(seatOf(player, arena).rivals).flatMap((id) => player.world.players.get(id) ?? [])
  const match_list = roles
    .sort((a, b) => (arena.rank(a) || LAST) - (arena.rank(b) || LAST))
    .map((role) => rivalOf(role, arena))
  player.push(arena.messages.list, { match_list })
}

export function enter(player: Player, arena: Arena): void {
  const seat = seatOf(player, arena)
  seat.struck = 0
  beginSeason(player, arena)
  if (Object.keys(seat.rivals).length === 0) {
    seat.rivals = arena.choose(player)
  }
  arena.tell(player)
  tellRivals(player, arena)
}

export function refresh(player: Player, arena: Arena): void {
  const seat = seatOf(player, arena)
  seat.rivals = arena.choose(player, seat.rivals)
  tellRivals(player, arena)
}

export function showTeam(player: Player, arena: Arena, id: string): void {
  const role = player.world.players.get(Number(id)) ?? player.refuse(Tip.unknownRequest)
  player.push(arena.messages.team, { team: tellLineUp(player, role, 'arena') })
}

// ---------------------------------------------------------------- fights

export const timeText = (world: World): string => DateUtils.formatTime(world.now() * 1000, 'MM-DD hh:mm')

function note(owner: Player, arena: Arena, rival: Player, more: Partial<Record>) {
  if (isOfCast(owner)) {
    return
  }
  const seat = seatOf(owner, arena)
  const { role_id, name, power, head, head_frame, refining_id, title } = faceOf(rival)
  const rival_info = { role_id, name, power, head, head_frame, refining_id, title }
  const record = {
    uuid: '',
    is_attack: 0,
    result: 0,
    change_score: 0,
    rival_change_score: 0,
    ...more,
    dt: timeText(owner.world),
    rival_info,
  }
  seat.records = [...seat.records, record].slice(-MOST_RECORDS)
  owner.push(arena.messages.record, record)
}

function keepRecords(arena: Arena, attacker: Player, defender: Player, uuid: string, isWon: boolean, told: Settlement) {
  const fields = ([change_score, rival_change_score]: readonly [number, number]) => ({
    change_score,
    rival_change_score,
  })
  note(attacker, arena, defender, { uuid, is_attack: 1, result: isWon ? 1 : 2, ...fields(told.attacker) })
  note(defender, arena, attacker, { uuid, is_attack: 0, result: isWon ? 2 : 1, ...fields(told.defender) })
}

function payFight(player: Player, arena: Arena): void {
  const seat = seatOf(player, arena)
  if (seat.free > 0) {
    seat.free--
  } else {
    player.pay([arena.cost()])
  }
}

function countFight(player: Player, arena: Arena, isWon: boolean): void {
  const seat = seatOf(player, arena)
  const { deeds } = seat
  const { fights, wins, streak } = ArenaTask
  seat.streak = isWon ? seat.streak + 1 : 0
  deeds[fights] = (deeds[fights] ?? 0) + 1
  deeds[wins] = (deeds[wins] ?? 0) + Number(isWon)
  deeds[streak] = Math.max(deeds[streak] ?? 0, seat.streak)
  achieve(player, 'duels')
}

/** Fights an offered opponent. `target`: the client's key for the opponent, which is a role id or a rank. */
export function challenge(player: Player, arena: Arena, target: string): void {
  const { world } = player
  const rival = world.players.get(seatOf(player, arena).rivals[Number(target)] ?? 0) ?? player.refuse(Tip.rivalHasMoved)
  if (rival === player) {
    player.refuse(Tip.unknownRequest)
  }
  payFight(player, arena)
  const team = toldLineUp(player, rival, 'arena')
  const seed = seedOf(world)
  let extend: number[] = []
  const fight = settleFight(player, { fightId: arena.fightId, seed, rival: team }, ({ result, uuid }) => {
    const isWon = result === WON
    const settlement = arena.settle(player, rival, isWon)
    extend = settlement.extend
    countFight(player, arena, isWon)
    keepRecords(arena, player, rival, uuid, isWon, settlement)
    tellAttacked(rival, arena)
    seatOf(player, arena).rivals = arena.choose(player)
    // sent before the result, which a client opens at once if it skips the fight
    arena.tell(player)
    tellRivals(player, arena)
  })
  const awards = prizeFor(player, fight?.result)
  player.give(awards)
  player.push(arena.messages.fight, { team, begin_seed: seed, awards: pairsOf(awards), extend })
}

/** Wins fights against lower opponents without a battle. */
export function fightQuickly(player: Player, arena: Arena, sent: number): void {
  const count = wholeCount(player, sent)
  const own = arena.rank(player)
  const hasLower = Object.keys(seatOf(player, arena).rivals).some((rank) => Number(rank) > own)
  if (own === 0 || !hasLower || count > MOST_AT_ONCE) {
    player.refuse(Tip.unknownRequest)
  }
  for (let fight = 0; fight < count; fight++) {
    payFight(player, arena)
    countFight(player, arena, true)
  }
  player.award(
    0,
    prizeFor(player, WON).map(([code, one]): Reward => [code, one * count]),
  )
  arena.tell(player)
}

/** Sends the new standing to a defender who is online. */
function tellAttacked(defender: Player, arena: Arena): void {
  if (defender.isOnline && hasSeat(defender, arena)) {
    arena.tell(defender)
  }
}

const COURAGE = 4

/** Whether a role of the cast attacks now; in an arena also mild roles do so at times. */
export const wouldAttack = (role: Player): boolean =>
  isUp(role) && role.world.random() * 10 < personOf(role).temper.fierce + COURAGE

/** Lets a role of the cast attack a player, who may be away. */
export function strike(arena: Arena, attacker: Player, defender: Player): void {
  const { world } = attacker
  const seat = seatOf(defender, arena)
  if (seat.struck >= MOST_STRIKES) {
    return
  }
  seat.struck++
  const own = lineUpOf(attacker)
  const outcome = fightAgain(null, { fightId: arena.fightId, seed: seedOf(world), own, rival: lineUpOf(defender) })
  if (outcome) {
    const isWon = outcome.result === WON
    const settlement = arena.settle(attacker, defender, isWon)
    keepRecords(arena, attacker, defender, keepLog(attacker, outcome), isWon, settlement)
    tellAttacked(defender, arena)
  }
}

export function tellRecords(player: Player, arena: Arena): void {
  for (const record of player.state.arenas?.[arena.kind]?.records ?? []) {
    player.push(arena.messages.record, record)
  }
}

// ---------------------------------------------------------------- hours and days

/** Runs `happen` for each server whose arena has begun. */
export const inEach =
  (hasBegun: (world: World, nid: number) => boolean, happen: (world: World, nid: number) => void) =>
  (world: World): void => {
    for (const { id } of world.servers) {
      if (hasBegun(world, id)) {
        happen(world, id)
      }
    }
  }

// ---------------------------------------------------------------- awards and purchases

export function claimTask(player: Player, arena: Arena, id: number): void {
  const seat = seatOf(player, arena)
  const row = arena.tasks().find((one) => one.id === id)
  if (!row || seat.claimed.includes(id) || (seat.deeds[row.task] ?? 0) < row.target) {
    player.refuse(Tip.unknownRequest)
  }
  seat.claimed.push(id)
  player.award(ResAwardType.CommonTips, arena.award(player, row))
  arena.tell(player)
}

function takeDay(player: Player, arena: Arena, day: number): void {
  const seat = seatOf(player, arena)
  const award = arena.dayAward(player)
  if (award.length === 0 || seat.paid === day) {
    player.refuse(Tip.unknownRequest)
  }
  seat.paid = day
  player.award(0, award)
}

export function claimDay(player: Player, arena: Arena): void {
  takeDay(player, arena, player.world.today())
  arena.tell(player)
}

export const buyChallenges = (player: Player, arena: Arena, num: number): void => buyThing(player, arena.cost()[0], num)

export function toggleSkip(player: Player, arena: Arena): void {
  const seat = seatOf(player, arena)
  seat.skips = !seat.skips
}

export function renewDay(player: Player, arena: Arena): void {
  if (hasSeat(player, arena)) {
    const seat = seatOf(player, arena)
    const { told } = seat
    beginSeason(player, arena)
    seat.free = arena.free
    arena.tell(player)
    // keeps the last rank that was sent: the client shows lost places after the login
    seat.told = told
  }
}
