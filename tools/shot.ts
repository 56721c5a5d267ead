// Makes pictures of screens: npm run shot -- BagWin 404 gui/bag/BagWin, or --all. A view is given by its name or UI id and
// opens as in the game; any other text is part of a prefab's path, whose bare layout is shown. BagWin#2 shows a view with
// its third sample; --event 302901 shows it on that event's first day, with the sample of that event. --size 720x1560 is a
// taller phone, --insets 87x63 one with a notch and a home bar of these heights. --sheet puts the pictures side by side. At
// the end it names the pictures that have no drawing of their own: art/meanings/, or a line in art/features/, gives them
// one.
import { execFileSync } from 'node:child_process'
import { mkdirSync, readFileSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import path from 'node:path'
import { build } from 'esbuild'
import { type Browser, chromium } from 'playwright-core'
import { UIConfigData } from '../src/app/registry'
import type { SavedNode } from '../src/engine/jsx/jsx-runtime'
import { globs } from './globs.mjs'
import { names } from './names.mjs'
import '../src/features'
import { leftToChance } from '../art/chance'
import { plain } from '../src/ui/blocks/refs'
import { collector } from '../world/testing'
import { filesIn } from './files.mjs'
import { ensureChromium } from './setup.mjs'
import { contactSheets } from './shot/contact'
import { type Insets, phone } from './shot/phone'
import { filled } from './shot/sample'
import { served } from './shot/serve'
import { ViewShots } from './shot/views'

const OUT = 'shots'
const files: string[] = []
interface Options {
  names: string[]
  all: boolean
  sheet: boolean
  width: number
  height: number
  insets: Insets
  /** the event to show; 0 for all */
  event: number
}

function options(given: readonly string[]): Options {
  const after = (name: string) => (given.includes(name) ? (given[given.indexOf(name) + 1] ?? '') : '')
  const [width = 720, height = 1280] = (after('--size') || '720x1280').split('x').map(Number)
  const [top = 0, bottom = 0] = after('--insets').split('x').map(Number)
  const values = ['--size', '--insets', '--event'].map((name) => given.indexOf(name) + 1).filter((at) => at > 0)
  const names = given.filter((one, i) => !one.startsWith('--') && !values.includes(i))
  const event = Number(after('--event'))
  return {
    names,
    all: given.includes('--all'),
    sheet: given.includes('--sheet'),
    width,
    height,
    insets: { top, bottom },
    event,
  }
}

function allPrefabs(): Map<string, SavedNode> {
  const packs = filesIn('built').filter((file) => /^\w+\/prefabs\/\w+\.json$/.test(file))
  return new Map(packs.flatMap((file) => Object.entries(JSON.parse(readFileSync(`built/${file}`, 'utf8')))))
}

const allViews = Object.values(UIConfigData)
/** the view's name, with the number of its sample if one is given */
const viewOf = (asked: string): string | undefined => {
  const [name, ...sample] = asked.split('#')
  const row = allViews.find((one) => one.name === name || String(one.uiid) === name)
  return row && [row.name, ...sample].join('#')
}

/** the dark layer behind a window */
const SHADE: SavedNode = {
  name: 'shade',
  size: [720, 1680],
  position: [0, 0],
  components: { Sprite: plain('#101f2a') },
}

async function shootLayout(
  browser: Browser,
  address: string,
  [name, json]: [string, SavedNode],
  { width, height, insets }: Options,
) {
  const tab = await phone(browser, width, height, insets)
  tab.on('console', (message) => {
    if (!message.text().includes('GL Driver Message')) {
      console.log(`[${name}] ${message.text().slice(0, 400)}`)
    }
  })
  tab.on('pageerror', (error) => console.log(`[${name}] ${error.stack}`))
  await tab.goto(address)
  const said = await tab.evaluate(
    ([view, shade]) =>
      (globalThis as unknown as { show(json: unknown, shade: unknown): Promise<string[]> }).show(view, shade),
    [filled(json), SHADE] as const,
  )
  const file = path.join(OUT, `${name.slice(name.lastIndexOf('/') + 1)}.png`)
  await tab.screenshot({ path: file })
  files.push(file)
  await tab.close()
  const unknown = new Set(said.filter((line) => !line.includes('no component is registered')))
  console.log([file, ...unknown].join('\n  '))
}

async function shootLayouts(browser: Browser, chosen: readonly [string, SavedNode][]): Promise<void> {
  const { outputFiles } = await build({
    entryPoints: ['tools/shot/page.ts'],
    bundle: true,
    write: false,
    format: 'iife',
    target: 'chrome80',
    plugins: [globs, names],
  })
  const server = await served(outputFiles[0]?.text ?? '')
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`
  for (const one of chosen) {
    await shootLayout(browser, address, one, wanted)
  }
  server.close()
}

async function shootViews(browser: Browser, names: readonly string[]): Promise<void> {
  const { width, height, insets, event } = wanted
  const visit = event ? () => collector({ event }) : undefined
  const views = await ViewShots.open(browser, width, height, { visit, insets })
  for (const name of names) {
    const [view = '', chosen] = name.split('#')
    try {
      const sample = Number(chosen ?? (event ? await views.sampleOf(view, event) : 0))
      if (sample < 0) {
        throw new Error(`no sample shows event ${event}: a samples.ts has to name it`)
      }
      const file = path.join(OUT, `${name.replace('#', '-')}.png`)
      await views.shoot(view, file, sample)
      files.push(file)
    } catch (error) {
      console.log(`${name}: ${error instanceof Error ? error.message.slice(0, 400) : error}`)
      process.exitCode = 1
    }
  }
  await views.close()
}

const wanted = options(process.argv.slice(2))
execFileSync(process.execPath, ['tools/prefabs.mjs', '--go-on'], { stdio: 'inherit' })
const views = wanted.all ? allViews.map(({ name }) => name) : wanted.names.flatMap((name) => viewOf(name) ?? [])
const shown = new Set(allViews.filter(({ name }) => views.includes(name)).map(({ prefab }) => prefab))
const parts = wanted.names.filter((name) => !viewOf(name))
const layouts = [...allPrefabs()].filter(([name]) =>
  wanted.all ? !shown.has(name) : parts.some((part) => name.includes(part)),
)
const isUnknown = (name: string): boolean => !viewOf(name) && !layouts.some(([layout]) => layout.includes(name))
const unknown = wanted.names.filter(isUnknown)
if (unknown.length > 0) {
  console.error(`No view and no layout has this name: ${unknown.join(', ')}`)
}
if (views.length + layouts.length === 0) {
  console.error('usage: npm run shot -- VIEW | UI ID | PART OF A PREFAB … [--all] [--size 720x1560] [--insets 87x63]')
  process.exit(2)
}
mkdirSync(OUT, { recursive: true })
const browser = await chromium.launch({ executablePath: ensureChromium() })
if (views.length > 0) {
  await shootViews(browser, views)
}
if (layouts.length > 0) {
  await shootLayouts(browser, layouts)
}
await browser.close()
if (wanted.sheet) {
  console.log((await contactSheets(files, wanted.height / wanted.width)).join('\n'))
}
if (leftToChance().length > 0) {
  console.log(`without a drawing of their own:\n  ${leftToChance().join('\n  ')}`)
}
