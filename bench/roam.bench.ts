// Measures the growth of the heap while a player opens the main pages and thirty windows again and again.
import { ViewShots } from '../tools/shot/views'
import { openBrowser } from './browser'
import { codeSize, heapSize } from './heap'
import type { Figure } from './run'

export const where = 'node'
export const isSteady = true

/** rounds until everything that stays in memory is loaded */
const WARM_UP = 3
const ROUNDS = 20

async function measure(): Promise<Figure[]> {
  const browser = await openBrowser()
  try {
    // a small page, because a larger one is only drawn more slowly
    const views = await ViewShots.open(browser, 180, 320)
    const devtools = await views.devtools()
    const heldAfter = async (rounds: number) => {
      await views.roam(rounds)
      return (await heapSize(devtools)) - (await codeSize(devtools))
    }
    const before = await heldAfter(WARM_UP)
    const after = await heldAfter(ROUNDS)
    await views.close()
    return [{ name: 'views.heap', value: (after - before) / 1e6, unit: 'MB' }]
  } finally {
    await browser.close()
  }
}

let measured: Promise<Figure[]> | undefined

/** measured once, because there are enough rounds */
export function run(): Promise<Figure[]> {
  measured ??= measure()
  return measured
}
