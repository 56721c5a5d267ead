// The records of events: those of players, and of the others who live on their server.
import { castOf } from '../cast/cast'
import { isUp } from '../cast/people'
import { plans, rulesOf } from '../eventKinds'
import { isRunning, roundOf } from '../eventRounds'
import { tellWins, winOf } from '../eventWins'
import type { Player, Reward } from '../Player'
import type { World } from '../World'

/** so many are there for whoever looks first */
const BEFORE = 12
const BETWEEN = 420

/** One of those who live here has tried his luck, too. */
function otherWin(world: World, nid: number, id: number, turn = 0): readonly [Player, Reward] | undefined {
  const others = castOf(world, nid)
  // not the same one again and again
  const role = others[(Math.floor(world.random() * others.length) + 7 * turn) % others.length]
  const thing = role && rulesOf(id)?.wins?.(world, id)
  return thing && [role, thing]
}

/** Answers who asks for an event's records: those of its present round. */
export function tellRecords(player: Player, id: number): void {
  const { world, state } = player
  const plan = plans.find((one) => one.id === id)
  const start = plan ? roundOf(world, state.nid, plan).start : 0
  const known = (world.common('eventWins', state.nid)[id] ?? []).filter((win) => Number(win.created_at) >= start)
  const missing = BEFORE - known.length
  const first = Number(known[0]?.created_at ?? world.now())
  const others = Array.from({ length: Math.max(0, missing) }, (_, at) => {
    const win = otherWin(world, state.nid, id, at)
    const time = first - (missing - at) * BETWEEN
    return win && time >= start ? winOf(win[0], id, [win[0].state.name, ...win[1]], time) : []
  }).flat()
  const wins = [...others, ...known]
  world.common('eventWins', state.nid)[id] = wins
  for (const win of wins) {
    player.push(37702, win)
  }
}

/** Now and then somebody else wins something, as long as a player is there to hear of it. */
export function goOn(world: World): void {
  const servers = new Set([...world.players.values()].filter(({ isOnline }) => isOnline).map(({ state }) => state.nid))
  for (const nid of servers) {
    const drawn = plans.filter(({ id }) => rulesOf(id)?.wins)
    for (const plan of drawn.filter((one) => isRunning(world, roundOf(world, nid, one)))) {
      const [role, thing] = otherWin(world, nid, plan.id) ?? []
      if (role && thing && isUp(role) && world.common('eventWins', nid)[plan.id]) {
        tellWins(role, plan.id, [thing])
      }
    }
  }
}
