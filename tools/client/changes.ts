// While "npm start" runs, what is changed shows at once: prefabs and texts are made anew, the client is compiled, whoever
// draws forgets what he knew, and open pages load themselves anew.
import type { WebSocketServer } from 'ws'
import { dismissArtist } from '../artist.mjs'
import { buildPrefabs } from '../prefabs/build.mjs'
import { collected } from './collected'
import { compile, compiled } from './compiled.mjs'
import { watchFolders } from './watch'

const FOLDERS = ['src', 'proto', 'art', 'world', 'assets']
const SOURCE = /\.(tsx?|json)$/
const CLIENT = /^(src|proto)\//
const DRAWINGS = /^art\//
const PREFABS = /(\.prefab\.tsx|\/words\.ts|\/ui\/blocks\/.*\.tsx?|\/ui\/theme\.ts)$/
/** milliseconds in which changes are collected: a merge brings many */
const QUIET = 100
/** milliseconds for which the compiler waits for the next change */
const PATIENCE = 300_000

/** `pages`: those that are open. Gives what loads them anew. */
export function followSources(pages: WebSocketServer): () => void {
  const changed = new Set<string>()
  const tell = (news: string) => pages.clients.forEach((page) => void page.send(news))

  async function show(coming: ReturnType<typeof compiled>, hasMore = false): Promise<void> {
    const { fault, isNew } = await coming
    if (fault) {
      console.error(fault[0])
      tell(fault[1])
    } else if (isNew || hasMore) {
      tell('')
    }
  }

  async function follow(): Promise<void> {
    const files = [...changed]
    changed.clear()
    const isDrawn = files.some((file) => DRAWINGS.test(file))
    if (files.some((file) => CLIENT.test(file))) {
      const hasPrefabs = files.some((file) => PREFABS.test(file))
      const compiling = compile(PATIENCE)
      await (hasPrefabs ? buildPrefabs('--go-on') : undefined)
      await show(compiling, hasPrefabs || isDrawn)
    } else if (isDrawn) {
      tell('')
    }
  }
  pages.on('connection', async (page) => {
    const { fault } = await compiled()
    fault && page.send(fault[1])
  })
  const start = collected(() => follow().catch(console.error), QUIET)
  watchFolders(FOLDERS, (file) => {
    if (SOURCE.test(file)) {
      dismissArtist()
      changed.add(file)
      start()
    }
  })
  compiled().then(({ fault }) => fault && console.error(fault[0]))
  return () => tell('')
}
