// What the graphics chip holds of a release on the home page, after a player has gone to many others and back.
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
  // small, because only drawing takes longer in a large one
  const views = await ViewShots.open(browser, 180, 320, { isReleased: true })
  const bytes = await views.walk(PAGES)
  await views.close()
  await browser.close()
  return [{ name: 'memory.textures', value: bytes / 1e6, unit: 'MB' }]
}

/** takes minutes and always finds the same: once does for all rounds */
export function run(): Promise<Figure[]> {
  measured ??= measure()
  return measured
}
