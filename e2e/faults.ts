// Newcomers whose files go wrong on their way: all of them come into the game. A wrong answer says, as the right one may, that
// it holds for a year.
import type { IncomingMessage } from 'node:http'
import { gzipSync } from 'node:zlib'
import type { Found } from '../world/assets'
import { GamePage } from './GamePage'

const HOLDS = { 'cache-control': 'public, max-age=31536000, immutable' }
/** milliseconds, on a busy machine */
const LONG = 120_000

const FAULTS = {
  missing: async () => undefined,
  words: async () => ({ type: 'text/html', body: '<p>back soon</p>', headers: HOLDS }),
  cut: async (found: Found) => ({ ...found, body: found.body.slice(0, found.body.length / 2), headers: HOLDS }),
  packed: async (found: Found) => ({ ...found, body: gzipSync(found.body), headers: HOLDS }),
  silent: () => new Promise<undefined>(() => {}),
}

interface Newcomer {
  /** what becomes of each such file, the first time, the second, … */
  readonly faults: readonly (readonly [files: RegExp, ...faults: (keyof typeof FAULTS)[]])[]
  readonly enter: (game: GamePage) => Promise<void>
}

/** the page may have come several times by then */
async function seeFirstPage({ page }: GamePage): Promise<void> {
  await page.waitForFunction(() => 'zq' in globalThis && !document.querySelector('#loading'), undefined, {
    timeout: LONG,
  })
}

async function enter(game: GamePage): Promise<void> {
  await seeFirstPage(game)
  await game.enter()
}

/** The page tries again by itself, and says at last what is wrong; so does the game, as only a new page can ask again. */
async function enterAtLast(game: GamePage): Promise<void> {
  const { page } = game
  await page.getByText('重试').click({ timeout: LONG })
  await seeFirstPage(game)
  await game.agree()
  await game.tap('LoginPage/btnStart')
  await Promise.all([page.waitForEvent('load', { timeout: LONG }), game.tap('NetErrorWin/btnLogin', 60)])
  await seeFirstPage(game)
  await game.begin()
}

const NEWCOMERS: { readonly [name: string]: Newcomer } = {
  'words for all files': { faults: [[/./, 'words']], enter },
  'broken scripts': {
    faults: [
      [/code\/index-.*js$/, 'packed', 'missing', 'missing', 'missing', 'missing'],
      [/code\/features-/, 'silent'],
    ],
    enter: enterAtLast,
  },
  'broken data': {
    faults: [
      [/config\.bin$/, 'cut', 'silent'],
      [/assets\/(resources|words|picture)\.json$/, 'packed'],
      [/prefabs\/home\./, 'cut', 'cut', 'missing', 'missing', 'missing', 'words', 'words'],
    ],
    enter,
  },
}

const asked = new Map<string, number>()

/** Their browsers bear their names. */
async function onWay({ headers }: IncomingMessage, name: string, found?: Found): Promise<Found | undefined> {
  const who = headers['user-agent'] ?? ''
  const [, ...faults] = NEWCOMERS[who]?.faults.find(([files]) => files.test(name)) ?? []
  const times = asked.get(who + name) ?? 0
  asked.set(who + name, times + 1)
  const fault = name === 'index.html' ? undefined : faults[times]
  return fault && found ? FAULTS[fault](found) : found
}

async function comeIn(name: string, newcomer: Newcomer): Promise<string[]> {
  const game = await host.newcomer(name)
  try {
    await game.start()
    await newcomer.enter(game)
    await game.see('ExplorePage')
    return []
  } catch (error) {
    await game.shot(name).catch(() => {})
    return [`${name}: ${error}`]
  }
}

const host = await GamePage.open({ released: true, pictures: 1 })
if (host.site) {
  host.site.way = onWay
}
const all = Object.entries(NEWCOMERS)
const problems = (await Promise.all(all.map(([name, newcomer]) => comeIn(name, newcomer)))).flat()
await host.close()
console.log([...problems, `${all.length - problems.length} passed, ${problems.length} failed`].join('\n'))
process.exit(problems.length > 0 ? 1 : 0)
