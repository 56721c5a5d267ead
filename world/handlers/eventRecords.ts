// The records of events: those of players, and of the others who live on their server.
import { castOf } from '../cast/cast'
import { isUp } from '../cast/people'
import { plans, rulesOf } from '../eventKinds'
import { isRunning, roundOf } from '../eventRounds'
import { tellWins, type Win, winOf } from '../eventWins'
import type { Player, Reward } from '../Player'
import type { World } from '../World'

/** so many are there for whoever looks first */
const BEFORE = 12
const BETWEEN = 420

type Wins = (world: World, id: number, nid: number) => Reward | undefined
const winsOf = (id: number): Wins | undefined => rulesOf(id)?.wins

/** One of those who live here has tried his luck, too. */
function otherWin(
  world: World,
  nid: number,
  { id, wins, turn = 0 }: { readonly id: number; readonly wins: Wins | undefined; readonly turn?: number },
): readonly [Player, Reward] | undefined {
  const others = castOf(world, nid)
  // not the same one again and again
  const role = others[(Math.floor(world.random() * others.length) + 7 * turn) % others.length]
  const thing = role && wins?.(world, id, nid)
  return thing && [role, thing]
}

/** What was won since then; others have won enough for whoever looks first. */
export function winsSince(world: World, nid: number, id: number, start: number, wins = winsOf(id)): readonly Win[] {
  const known = (world.common('eventWins', nid)[id] ?? []).filter((win) => Number(win.created_at) >= start)
  const missing = BEFORE - known.length
  const first = Number(known[0]?.created_at ?? world.now())
  const others = Array.from({ length: Math.max(0, missing) }, (_, at) => {
    const win = otherWin(world, nid, { id, wins, turn: at })
    const time = first - (missing - at) * BETWEEN
    return win && time >= start ? winOf(win[0], id, [win[0].state.name, ...win[1]], time) : []
  }).flat()
  const all = [...others, ...known]
  world.common('eventWins', nid)[id] = all
  return all
}

/** Answers who asks for an event's records: those of its present round. */
export function tellRecords(player: Player, id: number): void {
  const { world, state } = player
  const plan = plans.find((one) => one.id === id)
  const start = plan ? roundOf(world, state.nid, plan).start : 0
  for (const win of winsSince(world, state.nid, id, start)) {
    player.push(37702, win)
  }
}

/** Somebody else wins something, once anybody has looked. */
export function letOtherWin(world: World, nid: number, id: number, wins = winsOf(id)): void {
  const [role, thing] = otherWin(world, nid, { id, wins }) ?? []
  if (role && thing && isUp(role) && world.common('eventWins', nid)[id]) {
    tellWins(role, id, [thing])
  }
}

/** Servers on which a player is there to hear of it. */
export const liveServers = (world: World): ReadonlySet<number> =>
  new Set([...world.players.values()].filter(({ isOnline }) => isOnline).map(({ state }) => state.nid))

/** Now and then somebody else wins something, as long as a player is there to hear of it. */
export function goOn(world: World): void {
  for (const nid of liveServers(world)) {
    const drawn = plans.filter(({ id }) => rulesOf(id)?.wins)
    for (const { id } of drawn.filter((plan) => isRunning(world, roundOf(world, nid, plan)))) {
      letOtherWin(world, nid, id)
    }
  }
}
