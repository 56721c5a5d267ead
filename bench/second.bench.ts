// Measures the world's second with many players online who have some of everything: after a change of all players, and
// without a change.
import { JADE } from '../src/app/items/things'
import { log } from '../src/framework/log'
import { crowd } from './crowd'

export const where = 'node'

const PLAYERS = 21

export async function run() {
  log.enabled = false
  const visitor = crowd(PLAYERS)
  const second = (): number => {
    const start = performance.now()
    visitor.wait(1)
    return performance.now() - start
  }
  // some features open by themselves in the first seconds
  second()
  second()
  for (const player of [...visitor.world.players.values()].filter(({ isOnline }) => isOnline)) {
    player.attempt(() => player.give([[JADE, 1]]))
  }
  return [
    { name: 'world.second', value: second(), unit: 'ms' },
    { name: 'world.second.quiet', value: second(), unit: 'ms' },
  ]
}
