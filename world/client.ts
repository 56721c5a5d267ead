// The client from its sources: compiled in one piece, with pictures that are drawn when the game asks for them.
import { readFile } from 'node:fs/promises'
import path from 'node:path'
import { drawn, hearFaults } from '../tools/artist.mjs'
import { compile, compiled, GAME } from '../tools/client/compiled.mjs'
import type { Pages } from '../tools/client/pages'
import { prefabsBuilt } from '../tools/prefabs/build.mjs'
import { type Found, fileIn } from './files'
import { endFirst, firstPicture } from './firstPictures'
import type { Client } from './http'

const PAGE = 'index.html'
const COMPILED = `${path.posix.dirname(GAME)}/`
const MAIN = '/src/main.ts'
const SOURCE = /^(src|proto)\/([\w./-]+\.tsx?)$/

/** A module that is imported for its source gives the running game's parts instead of its own exports. */
const handOut = (part: string): string =>
  `import { parts } from '/${GAME}'
export const then = (give, fail) => parts['/${part}']().then(give, fail)`

/** a file that the tools have made, or an asset as it lies in its folder */
async function made(name: string): Promise<Found | undefined> {
  if (name.startsWith('fonts/')) {
    return fileIn('assets', name)
  }
  await prefabsBuilt()
  return (await fileIn('built', name)) ?? fileIn('assets', name)
}

type Draw = (name: string) => Promise<Found | undefined>

/** The names that art/answer.ts draws. All other files are the world's, and mustn't wait for the drawing process. */
const DRAWN = /^spine|\/spine\/|\.(webp|fnt)$/
const asset = (name: string, draw: Draw): Promise<Found | undefined> => (DRAWN.test(name) ? draw(name) : made(name))

/** `script` runs in each page beside the game. */
function clientWith(draw: Draw, script?: string): Client {
  return async (name, { 'sec-fetch-dest': use }) => {
    if (name === '' || name === PAGE) {
      const page = await readFile(PAGE, 'utf8')
      const more = script ? `<script type="module">${await readFile(script, 'utf8')}</script>` : ''
      const body = page.replace(MAIN, `/${GAME}`).replace('</head>', `${more}</head>`)
      return { type: 'text/html; charset=utf-8', body }
    }
    if (name.startsWith(COMPILED)) {
      await compiled()
      return fileIn(COMPILED, name.slice(COMPILED.length))
    }
    const [, folder, file = ''] = SOURCE.exec(name) ?? []
    if (folder) {
      return use === 'script' ? { type: 'text/javascript', body: handOut(name) } : fileIn(folder, file)
    }
    return name.startsWith('assets/') ? asset(name.slice('assets/'.length), draw) : undefined
  }
}

/** Serves the client from its present sources. Until the studio is `awake`, the first pictures come from the project. */
export async function developed(pages: Pages, awake: Promise<void>): Promise<Client> {
  hearFaults((fault) => pages.tellOfDrawings(fault))
  const tell = (error: Error): undefined => {
    pages.tellOfDrawings(error.message)
  }
  awake.then(() => endFirst(drawn)).then((hasOldPicture) => hasOldPicture && pages.reload(), tell)
  const draw = async (name: string) => (await firstPicture(name)) ?? drawn(name).catch(tell)
  return clientWith(draw, 'tools/client/follow.mjs')
}

/** Serves the client as its sources are now, for tests that must not see later changes. */
export async function steady(): Promise<Client> {
  const { fault } = await compile()
  if (fault) {
    throw new Error(fault)
  }
  return clientWith(drawn)
}
