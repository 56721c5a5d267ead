// Records of wins at events, those of players and those of the cast.
import { Tell } from '../../proto'
import { PrizeClass, type PrizeRow } from '../../src/events/draws/tables'
import { bannerOfPrize, isOldNews } from '../banners'
import { castOf } from '../cast/cast'
import { isUp } from '../cast/people'
import { plans, rulesOf } from '../eventKinds'
import { isRunning, roundOf } from '../eventRounds'
import { tellWins, type Win, winOf } from '../eventWins'
import type { Player, Reward } from '../Player'
import { eventTables } from '../tables'
import type { World } from '../World'

/** lowest number of records in the list */
const BEFORE = 12
const BETWEEN = 420
const TRIES = 5

type Wins = (world: World, id: number, nid: number) => Reward | undefined
const winsOf = (id: number): Wins | undefined => rulesOf(id)?.wins

interface Luck {
  readonly id: number
  readonly wins: Wins | undefined
  readonly turn?: number
  /** code of the last thing that was won */
  readonly last?: string | number | undefined
}

/** Draws a thing, and tries again if it is the same as the last one, since most draws give the same few things. */
function newThing(world: World, nid: number, { id, wins, last }: Luck): Reward | undefined {
  let thing = wins?.(world, id, nid)
  for (let i = 0; i < TRIES && thing && String(thing[0]) === String(last); i++) {
    thing = wins?.(world, id, nid)
  }
  return thing
}

/** Lets a role of the cast win something. */
function castWin(world: World, nid: number, luck: Luck): readonly [Player, Reward] | undefined {
  const { turn = 0 } = luck
  const others = castOf(world, nid)
  // varies the role, also when the random number is the same
  const role = others[(Math.floor(world.random() * others.length) + 7 * turn) % others.length]
  const thing = role && newThing(world, nid, luck)
  return thing && [role, thing]
}

/** Returns the wins since `start`. If there are too few, wins of the cast are added. */
export function winsSince(world: World, nid: number, id: number, start: number, wins = winsOf(id)): readonly Win[] {
  const known = (world.common('eventWins', nid)[id] ?? []).filter((win) => Number(win.created_at) >= start)
  const missing = BEFORE - known.length
  const first = Number(known[0]?.created_at ?? world.now())
  let last: Reward[0] | undefined
  const others = Array.from({ length: Math.max(0, missing) }, (_, at) => {
    const win = castWin(world, nid, { id, wins, turn: at, last })
    last = win?.[1][0]
    const time = first - (missing - at) * BETWEEN
    return win && time >= start ? winOf(win[0], id, [win[0].state.name, ...win[1]], time) : []
  }).flat()
  const all = [...others, ...known]
  world.common('eventWins', nid)[id] = all
  return all
}

/** Sends the records of an event's present round. */
export function tellRecords(player: Player, id: number): void {
  const { world, state } = player
  const plan = plans.find((one) => one.id === id)
  const start = plan ? roundOf(world, state.nid, plan).start : 0
  for (const win of winsSince(world, state.nid, id, start)) {
    player.push(Tell.eventRecord, win)
  }
}

/** Whether the thing is a main prize of the event. */
function isFirstPrize(id: number, [code, count]: Reward): boolean {
  const rows = eventTables.flatMap(({ table, rows }) => (table === String(id) && Array.isArray(rows) ? rows : []))
  return (rows as readonly PrizeRow[]).some(
    ({ radio, award, award_num = 1 }) => radio === PrizeClass.biggest && award === code && award_num === count,
  )
}

/** Records a win of the cast: a main prize, or any prize after a player has opened the records. */
export function letCastWin(world: World, nid: number, id: number, wins = winsOf(id)): void {
  const known = world.common('eventWins', nid)[id]
  const [role, thing] = castWin(world, nid, { id, wins, last: known?.at(-1)?.params[1] }) ?? []
  if (!role || !thing || !isUp(role)) {
    return
  }
  const isFirst = isFirstPrize(id, thing)
  if (known || isFirst) {
    tellWins(role, id, [thing])
  }
  if (isFirst && !isOldNews(world, nid, thing)) {
    bannerOfPrize(role, id, thing)
  }
}

/** Servers with a player online. */
export const liveServers = (world: World): ReadonlySet<number> =>
  new Set([...world.players.values()].filter(({ isOnline }) => isOnline).map(({ facts }) => facts.nid))

/** Records wins of the cast at the events that run, on servers with a player online. */
export function goOn(world: World): void {
  for (const nid of liveServers(world)) {
    const drawn = plans.filter(({ id }) => rulesOf(id)?.wins)
    for (const { id } of drawn.filter((plan) => isRunning(world, roundOf(world, nid, plan)))) {
      letCastWin(world, nid, id)
    }
  }
}
