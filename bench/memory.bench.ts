// What a release holds on the home page after a player has gone to many others and back: the graphics chip, and by how much
// more the scripts do than before.
import { ViewShots } from '../tools/shot/views'
import { openBrowser } from './browser'
import { codeSize, heapSize } from './heap'
import type { Figure } from './run'

export const where = 'node'
export const isReleased = true
export const isSteady = true

const PAGES = 30
/** until all that stays loaded is there */
const WARM_UP = 3
const TIMES = 20

let measured: Promise<Figure[]> | undefined

async function measure(): Promise<Figure[]> {
  const browser = await openBrowser()
  // small, because only drawing takes longer in a large one
  const views = await ViewShots.open(browser, 180, 320, true)
  const bytes = await views.walk(PAGES)
  const devtools = await views.devtools()
  const roam = async (times: number) => {
    await views.roam(times)
    return (await heapSize(devtools)) - (await codeSize(devtools))
  }
  const before = await roam(WARM_UP)
  const grown = (await roam(TIMES)) - before
  await views.close()
  await browser.close()
  return [
    { name: 'memory.textures', value: bytes / 1e6, unit: 'MB' },
    { name: 'memory.heap', value: grown / 1e6, unit: 'MB' },
  ]
}

/** takes minutes and always finds the same: once does for all rounds */
export function run(): Promise<Figure[]> {
  measured ??= measure()
  return measured
}
