// Pictures of views at work, without a server: node tools/ts.mjs tools/live.ts BagWin,ItemUseWin opens them with each of their samples;
// further arguments choose: a number is the place of a sample, anything else is view data: GalleryWin '{"tab":2}'
import { execFileSync } from 'node:child_process'
import { mkdirSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import { build } from 'esbuild'
import { chromium } from 'playwright-core'
import { collector } from '../world/testing'
import { findChromium } from './setup.mjs'
import { served } from './shot/serve'

interface Live {
  start(told: unknown): Promise<void>
  open(view: string, sample: number, data?: unknown): Promise<void>
  countSamples(view: string): number
}

const [names = 'GalleryWin', ...given] = process.argv.slice(2)
execFileSync(process.execPath, ['tools/prefabs.mjs'], { stdio: 'inherit' })
const { outputFiles } = await build({
  entryPoints: ['tools/shot/live.ts'],
  bundle: true,
  write: false,
  format: 'iife',
  target: 'es2022',
  keepNames: true,
})
const server = await served(outputFiles[0]?.text ?? '')
const browser = await chromium.launch({ executablePath: findChromium() })
const tab = await browser.newPage({ viewport: { width: 720, height: 1280 } })
tab.on('console', (message) => {
  if (!message.text().includes('GL Driver Message')) {
    console.log(message.text().slice(0, 600))
  }
})
tab.on('pageerror', (error) => console.log(error.stack))
await tab.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`)
mkdirSync('shots', { recursive: true })
await tab.evaluate((told) => (globalThis as unknown as { live: Live }).live.start(told), collector().told as never)

async function shoot(view: string, sample: number, data: unknown): Promise<void> {
  await tab.evaluate(
    ([name, place, own]) => (globalThis as unknown as { live: Live }).live.open(name, place, own ?? undefined),
    [view, sample, data] as const,
  )
  const file = `shots/live-${view}${sample > 0 ? sample : ''}.png`
  await tab.screenshot({ path: file })
  console.log(file)
}

for (const view of names.split(',')) {
  const count = await tab.evaluate((name) => (globalThis as unknown as { live: Live }).live.countSamples(name), view)
  const chosen = given.length > 0 ? given : Array.from({ length: Math.max(1, count) }, (_, at) => String(at))
  for (const [at, one] of chosen.entries()) {
    const data = JSON.parse(one)
    const isPlace = typeof data === 'number'
    await shoot(view, isPlace ? data : at, isPlace ? null : data)
  }
}
await browser.close()
server.close()
