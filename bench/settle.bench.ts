// Measures fights that the server decides: against a player whose line-up it must calculate first, and against one whose
// line-up it knows.
import { JADE } from '../src/app/items/things'
import { log } from '../src/framework/log'
import { settleFight } from '../world/handlers/battle'
import { lineUpOf } from '../world/lineUps'
import { collector, visit } from '../world/testing'

export const where = 'node'
export const isAlone = true

const FRIENDLY = 43300001
const EARLIER = 12

export async function run() {
  log.enabled = false
  const { visitor } = collector()
  const { player } = visitor
  const rival = visit({ world: visitor.world, uid: 'rival', gm: true }).player
  const { partners, formations } = player.copyState()
  // With the same partners and formations, neither side is stronger by its line-up.
  Object.assign(rival.state, { partners, formations })
  // The rival's line-up is requested inside the measured span, so its calculation counts whenever
  // it isn't known yet.
  const settle = (seed: number): number => {
    const start = performance.now()
    settleFight(player, { fightId: FRIENDLY, seed, rival: lineUpOf(rival) })
    return performance.now() - start
  }
  const settleUnknown = (seed: number): number => {
    // One more jade changes the state of both players, so the next fight can't use line-ups from
    // before.
    for (const { state } of [player, rival]) {
      state.items[JADE] = (state.items[JADE] ?? 0) + 1
    }
    return settle(seed)
  }
  // a running server has decided fights before
  for (let seed = 1; seed <= EARLIER; seed++) {
    settleUnknown(seed)
  }
  const unknown = settleUnknown(EARLIER + 1)
  const start = performance.now()
  // No jade was added since the last fight, so this times the request for a line-up that is known.
  lineUpOf(rival)
  const lineUp = performance.now() - start
  return [
    { name: 'world.settle', value: unknown, unit: 'ms' },
    { name: 'world.settle.known', value: settle(EARLIER + 2), unit: 'ms' },
    { name: 'world.lineUp', value: lineUp, unit: 'ms' },
  ]
}
