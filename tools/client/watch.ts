// Tells which files change below some folders.
import { type FSWatcher, statSync, watch } from 'node:fs'
import { filesIn } from '../files.mjs'

type Tell = (file: string) => void

/** Linux watches one folder at a time; what others offer for whole trees misses there what is saved as a new file. */
const ARE_SINGLE = process.platform === 'linux'

const isFolder = (file: string): boolean => statSync(file, { throwIfNoEntry: false })?.isDirectory() ?? false

function watchOne(folder: string, tell: Tell): FSWatcher {
  const watcher = watch(folder, { recursive: !ARE_SINGLE, persistent: false }, (_, name) => {
    tell(`${folder}/${String(name).replaceAll('\\', '/')}`)
  })
  // it may be gone before anybody has looked
  return watcher.on('error', () => watcher.close())
}

/** Gives what ends it. */
export function watchFolders(roots: readonly string[], tell: Tell): () => void {
  const watchers = new Map<string, FSWatcher>()
  const add = (folder: string): void => {
    watchers.get(folder)?.close()
    watchers.set(
      folder,
      watchOne(folder, (file) => {
        tell(file)
        if (ARE_SINGLE && isFolder(file)) {
          addTree(file).forEach(tell)
        }
      }),
    )
  }
  /** gives the files that lie there already: whoever made the folder was faster */
  const addTree = (root: string): string[] => {
    const files = ARE_SINGLE ? filesIn(root).map((file) => `${root}/${file}`) : []
    const folders = files.filter(isFolder)
    for (const folder of [root, ...folders]) {
      add(folder)
    }
    return files.filter((file) => !folders.includes(file))
  }
  roots.forEach(addTree)
  return () => {
    for (const watcher of watchers.values()) {
      watcher.close()
    }
  }
}
