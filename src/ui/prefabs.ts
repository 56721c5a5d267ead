import type { UIConfigRow } from '../app/registry'
import { type Node, Prefab } from '../engine'
import { resources } from '../framework/resources'

/** Prefabs that stay in memory although nothing shows them. */
const kept = new WeakSet<Prefab>()

/** One reference, however often it is asked for. */
export function keepPrefab(prefab: Prefab): Prefab {
  if (!kept.has(prefab)) {
    kept.add(prefab)
    prefab.addRef()
  }
  return prefab
}

/** From now on it goes with the last node that was made from it. */
export function letPrefabGo(prefab: Prefab | null): void {
  if (prefab && kept.delete(prefab)) {
    prefab.decRef()
  }
}

/** Prefab and class of a view; the prefab stays in memory. */
export async function fetchView(row: UIConfigRow): Promise<Prefab> {
  const loading = resources.load(row.prefab, Prefab, row.bundle).then(keepPrefab)
  const [prefab, cls] = await Promise.all([loading, row.cls ?? row.load?.()])
  row.cls = cls
  return prefab
}

/** A new instance of a prefab that stays in memory once it was used. */
export function keptPrefabNode(path: string, use: (node: Node) => void): void {
  resources.loadPrefabNode(path, (node, prefab) => {
    keepPrefab(prefab)
    use(node)
  })
}
