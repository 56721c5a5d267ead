import { type Asset, type AssetType, assets, type Bundle, instantiate, type Node, Prefab } from '../engine'
import { log } from './log'

/** The bundle for assets that belong to no other bundle. */
export const MAIN_BUNDLE = 'resources'

/** Loads, finds and releases assets by path. */
export class ResourceLoader {
  load<T extends Asset>(path: string, type?: AssetType<T>, bundle = MAIN_BUNDLE): Promise<T> {
    const loaded = assets.bundle(bundle)
    return loaded ? loaded.load(path, type) : this.loadBundle(bundle).then((one) => one.load(path, type))
  }

  loadBundle(name: string): Promise<Bundle> {
    return assets.loadBundle(name)
  }

  async loadFolder(
    folder: string,
    onProgress?: (finished: number, total: number) => void,
    bundle = MAIN_BUNDLE,
  ): Promise<Asset[]> {
    return (await this.loadBundle(bundle)).loadFolder(folder, onProgress)
  }

  /** `isAnew`: the file that came from there before can't be used */
  loadRemote<T extends Asset>(url: string, type: AssetType<T>, isAnew = false): Promise<T> {
    return assets.loadRemote(url, type, isAnew)
  }

  /** The asset when it is in memory. */
  get<T extends Asset>(path: string, type?: AssetType<T>, bundle = MAIN_BUNDLE): T | null {
    return assets.bundle(bundle)?.get(path, type) ?? null
  }

  release(path: string, type?: AssetType, bundle = MAIN_BUNDLE): void {
    assets.bundle(bundle)?.release(path, type)
  }

  /** Hands over a new instance, in the same call when the prefab is in memory. */
  loadPrefabNode(
    path: string,
    onLoaded: (node: Node, prefab: Prefab) => void,
    onFailed?: () => void,
    bundle = MAIN_BUNDLE,
  ): void {
    const prefab = this.get(path, Prefab, bundle)
    if (prefab) {
      onLoaded(instantiate(prefab), prefab)
      return
    }
    this.load(path, Prefab, bundle).then(
      (loaded) => onLoaded(instantiate(loaded), loaded),
      (error) => {
        log.engine.error(`名为【${path}】的资源加载失败`, error)
        onFailed?.()
      },
    )
  }
}

export const resources = new ResourceLoader()
