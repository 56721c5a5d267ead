// Tells which files change below some folders.
import { type FSWatcher, readdirSync, statSync, watch } from 'node:fs'
import { named } from '../files.mjs'

type Tell = (file: string) => void

/** Linux watches one folder at a time; what others offer for whole trees misses there what is saved as a new file. */
const ARE_SINGLE = process.platform === 'linux'

const isFolder = (file: string): boolean => statSync(file, { throwIfNoEntry: false })?.isDirectory() ?? false

function watchOne(folder: string, tell: Tell): FSWatcher {
  const watcher = watch(folder, { recursive: !ARE_SINGLE, persistent: false }, (_, name) => {
    tell(`${folder}/${named(String(name))}`)
  })
  // it may be gone before anybody has looked
  return watcher.on('error', () => watcher.close())
}

/** Gives what ends it. */
export function watchFolders(roots: readonly string[], tell: Tell): () => void {
  const watchers = new Map<string, FSWatcher>()
  const change = (file: string): void => {
    tell(file)
    if (ARE_SINGLE && isFolder(file)) {
      add(file).forEach(tell)
    }
  }
  /** gives the files that lie there already: whoever has made the folder may have been faster */
  const add = (folder: string): string[] => {
    watchers.get(folder)?.close()
    try {
      watchers.set(folder, watchOne(folder, change))
      const found = ARE_SINGLE ? readdirSync(folder, { withFileTypes: true }) : []
      return found.flatMap((one) => (one.isDirectory() ? add(`${folder}/${one.name}`) : `${folder}/${one.name}`))
    } catch (error) {
      // it may be gone again, or there are more folders than the system lets anybody watch
      console.error(`What changes in ${folder} shows only after a new start: ${error}`)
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
