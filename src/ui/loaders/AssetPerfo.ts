/*
 * Sorts the assets in memory into a tree by bundle and path and prints it to the console. The
 * object is also put on globalThis, so that printMemory can be called by hand.
 */
import { assets } from '../../engine'

interface Entry {
  path: string
  ref: number
  asset: unknown
}
interface Folder {
  [name: string]: Folder | Entry[]
}

/** Tells a developer which assets are in memory. */
export const AssetPerfo = {
  /** @public */
  printMemory(): void {
    const all: Folder = {}
    const loaded = assets.loadedBundles.flatMap(({ name, assetsInMemory }) =>
      assetsInMemory.map((asset) => ({ bundle: name, asset })),
    )
    for (const { bundle, asset } of loaded) {
      const { name: path, refs: ref } = asset
      const steps = path.split('/')
      // Paths below gui are grouped by three steps, others by one: in bundle x, gui/a/b/c goes to
      // the list x, gui, a, b, and foo/bar to x, foo.
      const depth = steps[0] === 'gui' ? 3 : 1
      let folder = all
      for (const step of [bundle, ...steps.slice(0, depth - 1)]) {
        folder[step] ??= {}
        folder = folder[step] as Folder
      }
      const last = steps[depth - 1] ?? ''
      folder[last] ??= []
      ;(folder[last] as Entry[]).push({ path, ref, asset })
    }
    console.log('资源内存占用打印：', all)
  },
} as const

Object.assign(globalThis, { AssetPerfo })
