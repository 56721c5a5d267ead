// Measures the world's answer to a hundred draws in one request.
import { Ask } from '../proto'
import { log } from '../src/framework/log'
import { collector } from '../world/testing'

export const where = 'node'

const ROUNDS = 20

export async function run() {
  log.enabled = false
  const { visitor } = collector()
  visitor.ask(Ask.gmCommand, { command: 'draws 10000' })
  const draw = () => visitor.ask(Ask.seekTreasure, { type: 2, cnt: 100 })
  // The first request isn't timed. With it, 21 requests make 2100 draws, well within the 10000 of
  // the command above.
  draw()
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    draw()
  }
  return [{ name: 'draws.hundred', value: (performance.now() - start) / ROUNDS, unit: 'ms' }]
}
