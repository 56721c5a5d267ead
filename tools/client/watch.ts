// Reports the files that change below some folders.
import { type FSWatcher, readdirSync, statSync, watch } from 'node:fs'
import { named } from '../files.mjs'

type Tell = (file: string) => void

/** Linux watches one folder at a time; there the general way to watch a tree misses files that editors replace. */
const ARE_SINGLE = process.platform === 'linux'

const isFolder = (file: string): boolean => statSync(file, { throwIfNoEntry: false })?.isDirectory() ?? false

function watchOne(folder: string, tell: Tell): FSWatcher {
  const watcher = watch(folder, { recursive: !ARE_SINGLE, persistent: false }, (_, name) => {
    tell(`${folder}/${named(String(name))}`)
  })
  // the folder may be gone already
  return watcher.on('error', () => watcher.close())
}

/** Gives the function that ends the watching. */
export function watchFolders(roots: readonly string[], tell: Tell): () => void {
  const watchers = new Map<string, FSWatcher>()
  const change = (file: string): void => {
    tell(file)
    if (ARE_SINGLE && isFolder(file)) {
      add(file).forEach(tell)
    }
  }
  /** gives the files that are in the folder already: they may have been written before the watching began */
  const add = (folder: string): string[] => {
    watchers.get(folder)?.close()
    try {
      watchers.set(folder, watchOne(folder, change))
      const found = ARE_SINGLE ? readdirSync(folder, { withFileTypes: true }) : []
      return found.flatMap((one) => (one.isDirectory() ? add(`${folder}/${one.name}`) : `${folder}/${one.name}`))
    } catch (error) {
      // the folder may be gone again, or the system's limit of watched folders may be reached
      console.error(`Changes in ${folder} show only after a new start: ${error}`)
      return []
    }
  }
  roots.forEach(add)
  return () => {
    for (const watcher of watchers.values()) {
      watcher.close()
    }
  }
}
