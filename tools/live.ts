// Pictures of views at work, without a server: node tools/ts.mjs tools/live.ts GalleryWin '{"tab":2}' '{"tab":3}'
import { execFileSync } from 'node:child_process'
import { mkdirSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import { build } from 'esbuild'
import { chromium } from 'playwright-core'
import { findChromium } from './setup.mjs'
import { served } from './shot/serve'

interface Live {
  start(): Promise<void>
  open(view: string, data: unknown): Promise<void>
}

const [view = 'GalleryWin', ...given] = process.argv.slice(2)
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
mkdirSync('shots', { recursive: true })
for (const [i, data] of (given.length > 0 ? given : ['null']).entries()) {
  const tab = await browser.newPage({ viewport: { width: 720, height: 1280 } })
  tab.on('console', (message) => {
    if (!message.text().includes('GL Driver Message')) {
      console.log(message.text().slice(0, 600))
    }
  })
  tab.on('pageerror', (error) => console.log(error.stack))
  await tab.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`)
  await tab.evaluate(
    async ([name, json]) => {
      const { live } = globalThis as unknown as { live: Live }
      await live.start()
      await live.open(name, JSON.parse(json) ?? undefined)
    },
    [view, data] as const,
  )
  const file = `shots/live-${view}${i > 0 ? i : ''}.png`
  await tab.screenshot({ path: file })
  console.log(file)
  await tab.close()
}
await browser.close()
server.close()
