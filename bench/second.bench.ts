// The world's second, with everybody online who has some of everything: after all of them have changed, and a quiet one.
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
  // some things open by themselves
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
