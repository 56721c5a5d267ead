// Lottery codes: servers that play together draw the winning codes of each round among the players who have bought one.
import { Tell } from '../proto'
import { type CodeConfig, CordKind, flagOf, OneYuanGiftVal } from '../src/events/luck/luckyCode/OneYuanGiftModel'
import { castOf } from './cast/cast'
import { midnightOf } from './days'
import { contentCycle, isRunning, roundOf } from './eventRounds'
import { type EventPlan, eventTable } from './events'
import { faceOf } from './faces'
import { deliverInTime } from './handlers/charges'
import { sendPrize } from './handlers/mails'
import { luck } from './luck'
import { hostOf, neighbours } from './neighbours'
import { type Player, type Reward, Tip } from './Player'
import { CODES, packsOf } from './tables/events/luck/luckyCode'
import type { World } from './World'

interface CodeRound {
  /** role -> charge -> code */
  readonly codes: { [role: number]: { [charge: number]: number } }
  /** the number of players in the round, as clients were told last */
  told?: number
  /** absent until the round is over */
  winners?: readonly (readonly [role: number, code: number])[]
}

interface CodeDay {
  day: number
  cycle?: number
  rounds: { [round: number]: CodeRound }
}

declare module './Commons' {
  interface Commons {
    /** the day's rounds by their numbers, and the number of the event's round, which decides the prizes */
    luckyCodes: CodeDay
  }
}

export const CODE_PLAN: EventPlan = { id: CODES, days: 1, cycles: 2 }
const { Keys } = OneYuanGiftVal
/** the number of players for each winner */
const SHARE = 8
const [LOWEST, CODE_RANGE] = [100_000, 900_000] as const
/** the share of the cast that buys codes */
const INCLINED = 0.8

const windows = (): CodeConfig['active_time'] => eventTable(CODES, 'Config').active_time
const secondsToday = (world: World): number => world.now() - midnightOf(world.today())

/** The number of the present round, or of the day's last one. */
const roundNow = (world: World): number => windows().filter(([start]) => start <= secondsToday(world)).length
const isOver = (world: World, round: number): boolean => (windows()[round - 1]?.[1] ?? 0) <= secondsToday(world)

/**
 * Returns the day's rounds. Rounds of an earlier day that ended while no player was online are drawn now, with the prizes of
 * that day.
 */
function roundsOf(world: World, nid: number): { [round: number]: CodeRound } {
  const own = world.common('luckyCodes', hostOf(world, nid))
  if (own.day !== world.today()) {
    const { cycle } = roundOf(world, nid, CODE_PLAN)
    const past = { cycle, ...own }
    Object.assign(own, { day: world.today(), cycle, rounds: {} })
    for (const [round, codes] of Object.entries(past.rounds).filter(([, { winners }]) => !winners)) {
      drawWinners(world, nid, Number(round), codes, past)
    }
  }
  return own.rounds
}

function stateOf(world: World, nid: number, round: number): CodeRound {
  const rounds = roundsOf(world, nid)
  const own = rounds[round] ?? { codes: {} }
  rounds[round] = own
  return own
}

// ---------------------------------------------------------------- players in a round

/** Returns the roles of the cast that have bought a code so far. It uses only their ids: reading a role would save it. */
function othersIn(
  world: World,
  nid: number,
  round: number,
  day = world.today(),
): readonly (readonly [role: number, code: number])[] {
  const [start = 0, end = 0] = windows()[round - 1] ?? []
  const share = Math.min(1, (world.now() - midnightOf(day) - start) / (end - start))
  return neighbours(world, nid)
    .flatMap((one) => world.common('cast', one).roles)
    .filter((role) => luck(role, day, round) < INCLINED * share)
    .map((role) => [role, LOWEST + Math.floor(CODE_RANGE * luck(role, round, day))])
}

const joined = (world: World, nid: number, round: number, { codes }: CodeRound): number =>
  othersIn(world, nid, round).length + Object.keys(codes).length
const winnersOf = (people: number): number => Math.max(1, Math.floor(people / SHARE))

/** Gives the player a code after he has paid for a pack of this round. A late payment gets none once the winners are drawn. */
export function giveCode(player: Player, round: number, charge: number): void {
  const { world, state } = player
  const isPast = world.common('luckyCodes', hostOf(world, state.nid)).day > world.today()
  if (isPast || round !== roundNow(world) || isOver(world, round)) {
    player.refuse(Tip.notOpen)
  }
  const { codes, winners } = stateOf(world, state.nid, round)
  if (winners) {
    player.refuse(Tip.notOpen)
  }
  const taken = new Set([
    ...Object.values(codes).flatMap((own) => Object.values(own)),
    ...othersIn(world, state.nid, round).map(([, code]) => code),
  ])
  let code = LOWEST + Math.floor(CODE_RANGE * world.random())
  while (taken.has(code)) {
    code++
  }
  codes[state.role_id] = { ...codes[state.role_id], [charge]: code }
  refreshCodes(player)
}

/** Sends the values of the present round that have changed. */
export function refreshCodes(player: Player): void {
  const { world, state } = player
  const round = roundNow(world)
  const all = stateOf(world, state.nid, round)
  const own = all.codes[state.role_id] ?? {}
  const people = joined(world, state.nid, round, all)
  const values = {
    [Keys.start]: midnightOf(world.today()) + (windows()[round - 1]?.[0] ?? 0),
    [Keys.round]: round,
    [Keys.packs]: JSON.stringify(Object.fromEntries(packsOf(round).map((charge) => [charge, own[charge] ?? 0]))),
    [Keys.joined]: people,
    [Keys.winners]: winnersOf(people),
  }
  const changed = Object.entries(values).filter(([key, value]) => player.text(CODES, Number(key)) !== String(value))
  if (changed.length > 0) {
    player.set(CODES, Object.fromEntries(changed))
  }
}

// ---------------------------------------------------------------- winners

const prizeOf = (round: number, { cycle = 1 }: CodeDay): readonly Reward[] =>
  eventTable(CODES, 'Koi').get(contentCycle(CODE_PLAN, cycle)).get(round).reward

/** Draws the winners: each code has one chance, and a player wins only once. */
function drawWinners(world: World, nid: number, round: number, own: CodeRound, day: CodeDay): void {
  const bought = Object.entries(own.codes).flatMap(([role, codes]) =>
    Object.values(codes).map((code) => [Number(role), code] as const),
  )
  const others = othersIn(world, nid, round, day.day)
  const left = [...bought, ...others]
  const winners: (readonly [number, number])[] = []
  for (let count = winnersOf(others.length + Object.keys(own.codes).length); count > 0 && left.length > 0; count--) {
    const winner = left[Math.floor(world.random() * left.length)] as readonly [number, number]
    winners.push(winner)
    left.splice(0, left.length, ...left.filter(([role]) => role !== winner[0]))
  }
  own.winners = winners
  const end = midnightOf(day.day) + (windows()[round - 1]?.[1] ?? 0)
  for (const [role] of winners.filter(([one]) => own.codes[one])) {
    const player = world.players.get(role)
    const send = () => player && sendPrize(player, 'luckyCode', prizeOf(round, day))
    player?.attempt(() => world.clock.makeUp(end, send))
  }
}

/** Sends the winners of a round that is over, and the player's own codes. */
function tellRound(player: Player, round: number): void {
  const { world, state } = player
  const { winners = [], codes } = stateOf(world, state.nid, round)
  const [, end = 0] = windows()[round - 1] ?? []
  const row = { id: CODES, server_id: state.nid, created_at: midnightOf(world.today()) + end }
  for (const [role, code] of winners) {
    const one = world.players.get(role)
    if (one) {
      const { server_id, name, head, head_frame } = faceOf(one)
      const params = [server_id, name, head, code, head_frame].map(String)
      player.push(Tell.eventRecord, { ...row, params, flag: flagOf(round, CordKind.winner) })
    }
  }
  const own = Object.values(codes[state.role_id] ?? {}).map(String)
  if (own.length > 0) {
    player.push(Tell.eventRecord, { ...row, params: own, flag: flagOf(round, CordKind.own) })
  }
}

/** Sends all rounds of the day that are over, because the client forgets them when it loses its connection. */
export function tellRounds(player: Player): void {
  for (let round = 1; round <= roundNow(player.world); round++) {
    if (stateOf(player.world, player.state.nid, round).winners) {
      tellRound(player, round)
    }
  }
}

const playersOf = (world: World, host: number): readonly Player[] =>
  [...world.players.values()].filter(({ isOnline, facts }) => isOnline && hostOf(world, facts.nid) === host)

/** Draws the winners of rounds that are over, and gives the numbers of these rounds. */
function endRounds(world: World, host: number): readonly number[] {
  const due = windows()
    .map((_, at) => at + 1)
    .filter((round) => isOver(world, round) && !stateOf(world, host, round).winners)
  for (const round of due) {
    // codes that are paid take part, also if the player's client hasn't answered since
    for (const player of world.players.values()) {
      if (hostOf(world, player.facts.nid) === host) {
        deliverInTime(player, (charge) => packsOf(round).includes(charge))
      }
    }
    drawWinners(world, host, round, stateOf(world, host, round), world.common('luckyCodes', hostOf(world, host)))
  }
  return due
}

/** Runs every minute of the event: ends rounds, and sends the growing number of players while a player is online. */
export function goOnWithCodes(world: World): void {
  for (const host of new Set(world.servers.map(({ id }) => hostOf(world, id)))) {
    const online = playersOf(world, host)
    if (online.length > 0 && isRunning(world, roundOf(world, host, CODE_PLAN))) {
      goOn(world, host, online)
    }
  }
}

function goOn(world: World, host: number, online: readonly Player[]): void {
  for (const nid of neighbours(world, host).filter((one) => world.common('cast', one).roles.length === 0)) {
    castOf(world, nid)
  }
  const ended = endRounds(world, host)
  if (world.clock.isLongPast && ended.length === 0) {
    return
  }
  const round = roundNow(world)
  const own = stateOf(world, host, round)
  const people = joined(world, host, round, own)
  if (own.told === people && ended.length === 0) {
    return
  }
  own.told = people
  for (const player of online) {
    player.attempt(() => {
      for (const one of ended) {
        tellRound(player, one)
      }
      refreshCodes(player)
    })
  }
}
