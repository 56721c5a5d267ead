// While "npm start" runs, what is changed shows at once: prefabs and texts are made anew, the client is compiled, whoever
// draws and the world begin anew where it concerns them, and open pages load themselves anew.
import type { WorldProcess } from '../../world/WorldProcess'
import { dismissArtist } from '../artist.mjs'
import { buildPrefabs, prefabsBuilt } from '../prefabs/build.mjs'
import { isOutdated } from '../ts.mjs'
import { collected } from './collected'
import { compile } from './compiled.mjs'
import type { Pages } from './pages'
import { watchFolders } from './watch'

const FOLDERS = ['src', 'proto', 'art', 'world', 'assets']
const SOURCE = /(?<!\.test)\.(tsx?|json)$/
const DRAWINGS = /^art\//
const PREFABS = /(\.prefab\.tsx|\/words\.ts|\/ui\/blocks\/.*\.tsx?|\/ui\/theme\.ts)$/
/** milliseconds in which changes are collected: a merge brings many */
const QUIET = 100
/** milliseconds for which the compiler waits for the next change */
const PATIENCE = 300_000

/** Gives what is wrong with them. One that is, is tried once more: what it lacked may be there by now. */
const laidOut = async (): Promise<string> => (await prefabsBuilt()) && buildPrefabs('--go-on')

export function followSources(pages: Pages, world: WorldProcess): void {
  const changed = new Set<string>()

  async function follow(): Promise<void> {
    const files = [...changed]
    changed.clear()
    const hasPrefabs = files.some((file) => PREFABS.test(file))
    if (hasPrefabs) {
      buildPrefabs('--go-on')
    }
    const { fault, isNew } = await compile(PATIENCE)
    if (isOutdated('art-studio')) {
      dismissArtist()
    }
    const { tables } = world
    const wrong = fault ?? ((await world.renew()) || (await laidOut()))
    const isOld = isNew || hasPrefabs || files.some((file) => DRAWINGS.test(file)) || world.tables !== tables
    !wrong && isOld ? pages.renew() : pages.tell(wrong)
  }
  const start = collected(() => follow().catch(console.error), QUIET)
  watchFolders(FOLDERS, (file) => {
    if (SOURCE.test(file)) {
      changed.add(file)
      start()
    }
  })
}
