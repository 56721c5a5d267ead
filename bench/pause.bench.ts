// Measures the start of a world after sixty days, with a player who has some of everything.
import { DAY } from '../src/app/spans'
import { log } from '../src/framework/log'
import { collector, dice } from '../world/testing'

export const where = 'node'
export const isAlone = true

const DAYS = 60

export async function run() {
  log.enabled = false
  const { visitor } = collector()
  Object.assign(visitor.world, { random: dice(7) })
  // one day with the world running, so that the cast exists
  visitor.wait(DAY)
  visitor.close()
  const start = performance.now()
  visitor.wait(DAYS * DAY)
  return [{ name: 'world.pause', value: performance.now() - start, unit: 'ms' }]
}
