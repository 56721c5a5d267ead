// New players whose files are broken on their way must get into the game by following the messages on the screen. A broken
// file has the same headers for caching as the right one, for a year.
import type { IncomingMessage } from 'node:http'
import { gzipSync } from 'node:zlib'
import type { Found } from '../world/files'
import { GamePage } from './GamePage'

const HOLDS = { 'cache-control': 'public, max-age=31536000, immutable' }
/** seconds on a quiet machine */
const LONG = 150

const FAULTS = {
  missing: async () => undefined,
  words: async () => ({ type: 'text/html', body: '<p>back soon</p>', headers: HOLDS }),
  cut: async (found: Found) => ({ ...found, body: found.body.slice(0, found.body.length / 2), headers: HOLDS }),
  packed: async (found: Found) => ({ ...found, body: gzipSync(found.body), headers: HOLDS }),
  silent: () => new Promise<undefined>(() => {}),
}
type Fault = keyof typeof FAULTS

const times = (count: number, fault: Fault): Fault[] => Array(count).fill(fault)
const forGood = (fault: Fault): Fault[] => times(1000, fault)

/** name of the player -> files, and their faults at the first request, the second, … */
const NEWCOMERS: { readonly [name: string]: readonly (readonly [files: RegExp, faults: readonly Fault[]])[] } = {
  'words for all files': [[/./, ['words']]],
  'half of all files': [[/./, ['cut']]],
  'silence of all that is asked for first': [
    [
      /assets\/((resources|words)\.json|resources\/(config\/config|prefabs\/net|gui\/(login|skin|icon)).*)$/,
      ['silent'],
    ],
  ],
  'broken scripts': [
    [/code\/index-.*css$/, ['silent']],
    [/code\/index-.*js$/, ['packed', ...times(4, 'missing')]],
    [/code\/features-/, ['silent']],
    [/code\/CreateRolePage-/, times(6, 'missing')],
  ],
  'broken data': [
    [/config\.bin$/, ['cut', 'silent']],
    [/assets\/(resources|words|picture)\.json$/, ['packed']],
    [/prefabs\/home\./, ['cut', 'cut', ...times(3, 'missing'), 'words', 'words']],
    [/assets\/spine\.json$/, forGood('missing')],
    [/woff2$/, forGood('silent')],
  ],
}

const asked = new Map<string, number>()

/** Breaks the files of a player, whose name is that of his browser. */
async function onWay({ headers }: IncomingMessage, name: string, found?: Found): Promise<Found | undefined> {
  const who = headers['user-agent'] ?? ''
  const [, faults = []] = NEWCOMERS[who]?.find(([files]) => files.test(name)) ?? []
  const before = asked.get(who + name) ?? 0
  asked.set(who + name, before + 1)
  const fault = name === 'index.html' ? undefined : faults[before]
  return fault && found ? FAULTS[fault](found) : found
}

/** the buttons on the way into the game, the ones in front first */
const BUTTONS = [
  'startFailure/btnRetry',
  'NetErrorWin/btnLogin',
  'PrivacyAlertWin/btnSure',
  'CreateRolePage/btnSure',
  'LoginPage/btnStart',
]

/** Follows the messages on the screen; gives whether the player is in the game. */
async function goOn(game: GamePage): Promise<boolean> {
  const retry = game.page.getByText('重试')
  if (await retry.isVisible()) {
    await Promise.all([game.page.waitForEvent('load'), retry.click()])
  }
  for (const button of BUTTONS) {
    if (await game.isSeen(button)) {
      await game.tap(button, 2)
      return false
    }
  }
  return (await game.isSeen('ExplorePage')) && !(await game.isSeen('LoginPage'))
}

async function comeIn(name: string): Promise<string[]> {
  const game = await host.newcomer(name)
  try {
    // while a file is missing, the page never counts as loaded
    game.start().catch(() => {})
    // the page may be reloaded during the check
    await game.until(() => goOn(game).catch(() => false), LONG, 'the home page')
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
const all = Object.keys(NEWCOMERS)
const problems = (await Promise.all(all.map(comeIn))).flat()
await host.close()
console.log([...problems, `${all.length - problems.length} passed, ${problems.length} failed`].join('\n'))
process.exit(problems.length > 0 ? 1 : 0)
