// Makes pictures of views without a server: node tools/ts.mjs tools/live.ts BagWin,ItemUseWin shows them with each of their
// samples. Further arguments choose: a number is the place of a sample, other text is view data: GalleryWin '{"tab":2}'
import { execFileSync } from 'node:child_process'
import { mkdirSync } from 'node:fs'
import { chromium } from 'playwright-core'
import { ensureChromium } from './setup.mjs'
import { ViewShots } from './shot/views'

const [names = 'GalleryWin', ...given] = process.argv.slice(2)
execFileSync(process.execPath, ['tools/prefabs.mjs', '--go-on'], { stdio: 'inherit' })
mkdirSync('shots', { recursive: true })
const browser = await chromium.launch({ executablePath: ensureChromium() })
const views = await ViewShots.open(browser)
for (const view of names.split(',')) {
  const places = Array.from({ length: await views.countSamples(view) }, (_, at) => String(at))
  for (const [at, one] of (given.length > 0 ? given : places).entries()) {
    const data = JSON.parse(one)
    const place = typeof data === 'number' ? data : at
    await views.shoot(view, `shots/live-${view}${place > 0 ? place : ''}.png`, place, place === data ? null : data)
  }
}
await views.close()
await browser.close()
