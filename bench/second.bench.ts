// The world's second, with everybody online who has some of everything.
import { log } from '../src/framework/log'
import { collector, visit } from '../world/testing'

export const where = 'node'

const PLAYERS = 21

export async function run() {
  log.enabled = false
  const { visitor } = collector()
  const { world } = visitor
  const { role_id, uid, nid, name, ...things } = visitor.player.copyState()
  for (let number = 2; number <= PLAYERS; number++) {
    const other = visit({ world, uid: `player${number}` })
    other.player.attempt(() => Object.assign(other.state, structuredClone(things)))
  }
  visitor.wait(1)
  const start = performance.now()
  visitor.wait(1)
  return [{ name: 'world.second', value: performance.now() - start, unit: 'ms' }]
}
