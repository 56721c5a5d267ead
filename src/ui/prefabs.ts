import type { UIConfigRow } from '../app/registry'
import { showStartFailure } from '../app/startFailure'
import { zq } from '../app/zq'
import { type Node, Prefab } from '../engine'
import { start } from '../framework/RootComponent'
import { resources } from '../framework/resources'
import { uiidOf } from './names'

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

/**
 * Something of the client can't be had, and why: a new release has taken its place, the line is lost, only a new page can ask
 * for it again, or none of these.
 */
class Missing extends Error {
  constructor(
    readonly why: 'outdated' | 'offline' | 'spoiled' | 'broken',
    readonly reason: unknown,
  ) {
    super(`${why}: ${reason}`)
  }
}

export const isMissing = (error: unknown, why: Missing['why']): boolean => error instanceof Missing && error.why === why

async function explain(): Promise<Missing['why']> {
  try {
    if (await start.isOutdated()) {
      return 'outdated'
    }
    return start.isSpoiled() ? 'spoiled' : 'broken'
  } catch {
    return 'offline'
  }
}

/**
 * Loads code. All code is loaded through this function, which turns failures into a `Missing` error. Each file was requested
 * twice by then.
 */
export async function fetchParts<Parts>(fetch: () => Promise<Parts>): Promise<Parts> {
  try {
    return await fetch()
  } catch (error) {
    throw new Missing(await explain(), error)
  }
}

/** Whether a reload of the page would help. */
export const asksForNewPage = (error: unknown): boolean => isMissing(error, 'outdated') || isMissing(error, 'spoiled')

/** Tells the player that a view is missing, and what he can do about it. `view` is its UI id. */
export function tellMissing(error?: unknown, view?: number): void {
  const [update, restart] = [uiidOf('ForceUpdateWin'), uiidOf('NetErrorWin')]
  if (!asksForNewPage(error)) {
    zq.module.toast('common.netBroken', true)
  } else if (view === update || view === restart) {
    // not even the window that says so
    showStartFailure(zq.layerMgr.root, start.renew)
  } else if (isMissing(error, 'outdated')) {
    zq.module.has(update) || zq.module.open(update, { force: false, update_for: 1 })
  } else {
    zq.module.has(restart) || zq.module.open(restart, { dec: 'common.spoiled', single: true })
  }
}

/** a layout may name any of them */
const allWidgets = () => import('./index')

/** Prefab and class of a view; the prefab stays in memory. */
export async function fetchView(row: UIConfigRow): Promise<Prefab> {
  const loading = () => resources.load(row.prefab, Prefab, row.bundle).then(keepPrefab)
  const widgets = row.ownWidgets ? undefined : allWidgets
  const [prefab, cls] = await fetchParts(() => Promise.all([loading(), row.cls ?? row.load?.(), widgets?.()]))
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
