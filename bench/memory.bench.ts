// Measures the graphics memory of a release on the home page, after the player has opened many other pages.
import { ViewShots } from '../tools/shot/views'
import { openBrowser } from './browser'
import type { Figure } from './run'

export const where = 'node'
export const isReleased = true
export const isSteady = true

const PAGES = 30

let measured: Promise<Figure[]> | undefined

async function measure(): Promise<Figure[]> {
  const browser = await openBrowser()
  // a small page, because a larger one is only drawn more slowly
  const views = await ViewShots.open(browser, 180, 320, { isReleased: true })
  const bytes = await views.walk(PAGES)
  await views.close()
  await browser.close()
  return [{ name: 'memory.textures', value: bytes / 1e6, unit: 'MB' }]
}

/** measured once for all rounds, because it takes minutes and the result is always the same */
export function run(): Promise<Figure[]> {
  measured ??= measure()
  return measured
}
