// One screen, panel or cell that is saved as a file of its own.
import type { SavedNode } from './jsx-runtime'

export interface PrefabFile {
  /** where game code loads it from; a bundle other than "resources" stands before an "@" */
  path: string
  root: SavedNode
}

export function prefab(path: string, build: () => SavedNode): PrefabFile {
  const name = path.slice(path.lastIndexOf('/') + 1)
  return { path, root: { ...build(), name } }
}
