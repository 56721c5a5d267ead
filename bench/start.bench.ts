// Measures the start from the address to the first frame with a button: the size of all files, and the time.
import { setTimeout } from 'node:timers/promises'
import { gzipSync } from 'node:zlib'
import type { Browser, Page } from 'playwright-core'
import { parts } from '../world/handlers'
import { openWorld, type Running } from '../world/http'
import { memory } from '../world/Store'
import { servers } from '../world/servers'
import { World } from '../world/World'
import { openBrowser } from './browser'
import type { Figure } from './run'

export const where = 'node'
export const isReleased = true

const PORT = 5400
/** milliseconds */
const [CALM, PAUSE, LONGEST] = [800, 40, 60_000] as const
const PLAYABLE = "performance.getEntriesByName('playable')[0]?.startTime"
/** the names of files that were requested before that frame; later ones are for later pages */
const ASKED = `performance.getEntries().filter(({ startTime }) => startTime < ${PLAYABLE}).map(({ name }) => name)`
/** types of files that servers compress */
const PACKED = /javascript|json|html|css|svg|text/

interface Opened {
  world: Running
  browser: Browser
}

let opened: Promise<Opened> | undefined

async function open(): Promise<Opened> {
  const world = await openWorld(new World({ parts, servers, store: memory, isForDevelopers: false }), PORT)
  return { world, browser: await openBrowser() }
}

/** called when all rounds are over */
export async function close(): Promise<void> {
  const { world, browser } = (await opened) ?? {}
  await browser?.close()
  world?.close()
}

async function timeToPlay(page: Page, address: string, slowness: number): Promise<number> {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowness })
  // a browser is busy for a moment after it has opened a window
  await setTimeout(CALM)
  await page.goto(address, { waitUntil: 'commit' })
  for (let waited = 0; waited < LONGEST; waited += PAUSE) {
    // a direct question, because the test tool would first load its own scripts into the page
    const { result } = await devtools.send('Runtime.evaluate', { expression: PLAYABLE })
    if (result.value !== undefined) {
      return result.value as number
    }
    await setTimeout(PAUSE)
  }
  throw new Error('nothing to tap came')
}

async function openPage<T>(browser: Browser, use: (page: Page) => Promise<T>): Promise<T> {
  const context = await browser.newContext({ viewport: { width: 360, height: 640 } })
  try {
    return await use(await context.newPage())
  } finally {
    await context.close()
  }
}

const timeOf = (browser: Browser, address: string, slowness: number): Promise<number> =>
  openPage(browser, (page) => timeToPlay(page, address, slowness))

/** Measures sizes on a visit of its own, because handing over each file takes time. */
async function sizesOf(browser: Browser, address: string) {
  const sizes: Promise<{ url: string; isScript: boolean; size: number }>[] = []
  const asked = await openPage(browser, async (page) => {
    page.on('response', (response) => {
      const type = response.headers()['content-type'] ?? ''
      const measured = response.body().then(
        (body) => (PACKED.test(type) ? gzipSync(body).length : body.length),
        () => 0,
      )
      const [url, isScript] = [response.url(), type.includes('javascript')]
      sizes.push(measured.then((size) => ({ url, isScript, size })))
    })
    await timeToPlay(page, address, 1)
    await Promise.all(sizes)
    return page.evaluate<string[]>(ASKED)
  })
  const files = (await Promise.all(sizes)).filter(({ url }) => asked.includes(url))
  const sum = (some: typeof files) => some.reduce((all, { size }) => all + size, 0) / 1000
  return { scripts: sum(files.filter(({ isScript }) => isScript)), total: sum(files) }
}

/** measured once, because sizes are the same at every visit */
let sizes: ReturnType<typeof sizesOf> | undefined

export async function run(): Promise<Figure[]> {
  opened ??= open()
  const { world, browser } = await opened
  const address = `http://127.0.0.1:${world.port}/`
  sizes ??= sizesOf(browser, address)
  const { scripts, total } = await sizes
  return [
    { name: 'start.scripts', value: scripts, unit: 'KB' },
    { name: 'start.total', value: total, unit: 'KB' },
    { name: 'start.time', value: await timeOf(browser, address, 1), unit: 'ms' },
    { name: 'start.time.slow', value: await timeOf(browser, address, 4), unit: 'ms' },
  ]
}
