// Follows changes of sources while `npm start` runs: makes prefabs and texts and compiles the client, starts the studio and
// the world anew if the change concerns them, and reloads open pages.
import { watch } from 'node:fs'
import type { WorldProcess } from '../../world/WorldProcess'
import { renewStudio } from '../artist.mjs'
import { buildPrefabs, endBuild, prefabsBuilt } from '../prefabs/build.mjs'
import { isOutdated } from '../ts.mjs'
import { collected } from './collected'
import { compile } from './compiled.mjs'
import type { Pages } from './pages'
import { partsOf } from './parts.mjs'
import { watchFolders } from './watch'

const FOLDERS = ['src', 'proto', 'art', 'world', 'assets', 'tools']
const SOURCE = /(?<!\.test)\.(tsx?|json|mjs|html)$/
/** files that pages load and that belong to no program */
const ASSETS = /^(art\/|assets\/|index\.html$)/
const PAGE = 'index.html'
const PREFABS = /(\.prefab\.tsx|\/words\.ts|\/ui\/blocks\/.*\.tsx?|\/ui\/theme\.ts)$/
/** files of this process, which must be started anew by hand after a change */
const OWN = new Set(
  partsOf('tools/start.mjs', ['tools', 'world']).concat(partsOf('world/front.ts', ['tools', 'world'])),
)
/** milliseconds in which changes are collected, because a merge changes many files */
const QUIET = 100
/** milliseconds for which the compiler waits for the next change */
const PATIENCE = 300_000

export function followSources(pages: Pages, world: WorldProcess): void {
  const changed = new Set<string>()
  let saves = 0
  /** whether a source has changed since open pages were loaded */
  let arePagesOld = false

  /** Builds everything that these files concern. Gives the fault, if there is one. */
  async function build(files: readonly string[]): Promise<string> {
    // after a fault in the layouts any change may have mended it
    const hasPrefabs = files.some((file) => PREFABS.test(file)) || Boolean(await prefabsBuilt())
    if (hasPrefabs) {
      buildPrefabs('--go-on')
    }
    const { fault, isNew } = await compile(PATIENCE)
    if (isOutdated('art-studio')) {
      pages.tellOfDrawings('')
      renewStudio()
    }
    const { tables } = world
    const wrong = fault ?? ((await world.renew()) || (await prefabsBuilt()))
    arePagesOld ||= isNew || hasPrefabs || files.some((file) => ASSETS.test(file)) || world.tables !== tables
    return wrong
  }

  async function follow(): Promise<void> {
    const save = saves
    const files = [...changed]
    changed.clear()
    const wrong = await build(files)
    if (save !== saves) {
      // a later change has ended this build: the next build includes these files
      files.forEach((file) => void changed.add(file))
    } else if (arePagesOld && !wrong) {
      arePagesOld = false
      pages.renew()
    } else {
      pages.tell(wrong)
    }
  }

  /** Starts everything that takes long at once. */
  async function begin(): Promise<void> {
    const begun = world.renew()
    prefabsBuilt()
    const { fault } = await compile()
    const wrong = fault ?? ((await begun) || (await prefabsBuilt()))
    if (saves === 0) {
      pages.tell(wrong)
    }
  }

  function interrupt(): void {
    saves++
    endBuild()
    world.interrupt()
  }

  const tell = (error: unknown): void => pages.tell(String(error))
  begin().catch(tell)
  const start = collected(() => follow().catch(tell), QUIET, interrupt)
  const remind = collected(
    async () => console.log('A file of this process has changed: end it and start it again.'),
    QUIET,
  )
  const hear = (file: string): void => {
    if (OWN.has(file)) {
      remind()
    }
    if (SOURCE.test(file)) {
      changed.add(file)
      start()
    }
  }
  watchFolders(FOLDERS, hear)
  // the page is a file of the project's own folder, which is watched without its subfolders
  watch('.', { persistent: false }, (_, name) => name === PAGE && hear(PAGE))
}
