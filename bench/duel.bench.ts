// Measures a whole bracket of 64 in the world: 63 battles, with the line-ups of all players.
import { Ask } from '../proto'
import { visit } from '../world/testing'

export const where = 'node'

export async function run() {
  const player = visit({ gm: true })
  player.ask(Ask.gmCommand, { command: 'stage 30' })
  player.ask(Ask.gmCommand, { command: 'peakduel 3' })
  const start = performance.now()
  player.ask(Ask.gmCommand, { command: 'peakduel 5' })
  return [{ name: 'duel.bracket', value: performance.now() - start, unit: 'ms' }]
}
