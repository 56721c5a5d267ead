import { zq } from '../../src/app/zq'
import type { Plenty } from '.'

const ROUNDS = 20

/** What the page does every second. */
function timeOfTick(): number {
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    zq.gms.dispatchEvent('GlobalPerSecond')
  }
  return (performance.now() - start) / ROUNDS
}

export const plenty: Plenty = {
  pages: [{ name: 'dungeons.open', view: 'CopyPage', also: { 'dungeons.tick': timeOfTick } }],
}
