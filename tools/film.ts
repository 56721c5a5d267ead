// Shows a fight as a strip of pictures: node tools/ts.mjs tools/film.ts [own rival seed] [shots/x.png] [--speed 1] [--from 2] [--for 8] [--every 0.25] [--heroes]
// It writes shots/film.png; --near shows only the battlefield, and --frames writes each picture as a file.
import { execFileSync } from 'node:child_process'
import { mkdirSync, writeFileSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import { build } from 'esbuild'
import { chromium } from 'playwright-core'
import sharp from 'sharp'
import { collector } from '../world/testing'
import { globs } from './globs.mjs'
import { names } from './names.mjs'
import { ensureChromium } from './setup.mjs'
import { served } from './shot/serve'

const words = process.argv.slice(2)
const option = (name: string, usual: number): number => {
  const at = words.indexOf(`--${name}`)
  return at < 0 ? usual : Number(words.splice(at, 2)[1])
}
const flag = (name: string): boolean => {
  const at = words.indexOf(`--${name}`)
  return at >= 0 && words.splice(at, 1).length > 0
}
const [speed, from, length, every] = [option('speed', 1), option('from', 0), option('for', 8), option('every', 0.25)]
const [frames, heroes, near] = [flag('frames'), flag('heroes'), flag('near')]
const out = words.find((word) => word.endsWith('.png')) ?? 'shots/film.png'
const [own = 49900001, rival = 49900002, seed = 7] = words.filter((word) => word !== out).map(Number)

execFileSync(process.execPath, ['tools/prefabs.mjs', '--go-on'], { stdio: 'inherit' })
const { outputFiles } = await build({
  entryPoints: ['tools/shot/fight.ts'],
  bundle: true,
  write: false,
  format: 'iife',
  target: 'es2022',
  plugins: [globs, names],
})
const server = await served(outputFiles[0]?.text ?? '')
const browser = await chromium.launch({ executablePath: ensureChromium() })
const tab = await browser.newPage({ viewport: { width: 720, height: 1280 } })
tab.on('console', (message) => {
  if (!message.text().includes('GL Driver Message')) {
    console.log(message.text().slice(0, 400))
  }
})
tab.on('pageerror', (error) => console.log(error.stack))
await tab.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`)
// biome-ignore lint/suspicious/noExplicitAny: objects of the page
const page = <T>(run: (page: any, given: any) => T, given?: unknown) =>
  tab.evaluate(new Function('given', `return (${run})(globalThis, given)`) as never, given as never)
await page(({ live }, told) => live.start(told), collector().told)
await page(({ fight }, given) => fight.begin(...given), [own, rival, seed, speed, heroes])
await page(({ fight }, seconds) => fight.pass(seconds), from)

mkdirSync('shots/film', { recursive: true })
const pictures: Buffer[] = []
for (let at = 0; at < length; at += every) {
  const picture = await tab.screenshot()
  pictures.push(picture)
  if (frames) {
    writeFileSync(`shots/film/${String(pictures.length).padStart(3, '0')}.png`, picture)
  }
  await page(({ fight }, seconds) => fight.pass(seconds), every)
}
await browser.close()
server.close()

const ACROSS = near ? 4 : 8
const SIZE = near ? { width: 480, height: 420 } : { width: 240, height: 427 }
const FIELD = near ? { left: 0, top: 430, width: 720, height: 630 } : { left: 0, top: 0, width: 720, height: 1280 }
const small = await Promise.all(pictures.map((one) => sharp(one).extract(FIELD).resize(SIZE).toBuffer()))
await sharp({
  create: {
    width: SIZE.width * Math.min(ACROSS, small.length),
    height: SIZE.height * Math.ceil(small.length / ACROSS),
    channels: 3,
    background: '#000',
  },
})
  .composite(
    small.map((input, i) => ({ input, left: (i % ACROSS) * SIZE.width, top: Math.floor(i / ACROSS) * SIZE.height })),
  )
  .png()
  .toFile(out)
console.log(`${pictures.length} pictures in ${out}`)
