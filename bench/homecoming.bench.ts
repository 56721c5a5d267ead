// Measures the login of a player who has some of everything after a day away: the longest time in which the world answers no
// other request.
import { Tell } from '../proto'
import type { Received } from '../proto/frames'
import { DAY } from '../src/app/spans'
import { log } from '../src/framework/log'
import { keepTime } from '../world/pulse'
import { collector } from '../world/testing'
import { longestPause } from './turns'

export const where = 'node'
export const isAlone = true

export async function run() {
  log.enabled = false
  const { visitor } = collector()
  visitor.close()
  visitor.wait(DAY)
  const stop = keepTime(visitor.world)
  const told: Received[] = []
  setImmediate(() => told.push(...visitor.reconnect()))
  // this message is the last one of a login
  const value = await longestPause(() => told.concat(visitor.take()).some(({ id }) => id === Tell.hunts))
  stop()
  return [{ name: 'world.homecoming', value, unit: 'ms' }]
}
