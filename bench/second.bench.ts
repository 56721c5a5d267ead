// The world's second, with everybody online who has some of everything: after all of them have changed, and a quiet one.
import { JADE } from '../src/app/items/things'
import { log } from '../src/framework/log'
import { collector, visit } from '../world/testing'

export const where = 'node'

const PLAYERS = 21

export async function run() {
  log.enabled = false
  const { visitor } = collector()
  const { world } = visitor
  const { role_id, uid, nid, name, ...things } = visitor.player.copyState()
  const players = [visitor.player]
  for (let number = 2; number <= PLAYERS; number++) {
    const { player } = visit({ world, uid: `player${number}` })
    player.attempt(() => Object.assign(player.state, structuredClone(things)))
    players.push(player)
  }
  const second = (): number => {
    const start = performance.now()
    visitor.wait(1)
    return performance.now() - start
  }
  // some things open by themselves
  second()
  second()
  for (const player of players) {
    player.attempt(() => player.give([[JADE, 1]]))
  }
  return [
    { name: 'world.second', value: second(), unit: 'ms' },
    { name: 'world.second.quiet', value: second(), unit: 'ms' },
  ]
}
