import type { Asset } from './Asset'
import { type AssetType, Bundle } from './Bundle'
import { AudioClip, BinaryAsset, JsonAsset, TextAsset } from './kinds'
import { readAsset } from './readers'
import { Atlas, SpriteFrame } from './SpriteFrame'
import { type AssetKind, type AssetSource, MemorySource } from './source'

const REMOTE_KINDS: readonly [AssetType, AssetKind][] = [
  [SpriteFrame, 'image'],
  [AudioClip, 'sound'],
  [JsonAsset, 'json'],
  [TextAsset, 'text'],
  [BinaryAsset, 'binary'],
]

/** All that is loaded: bundles by name, and single files from other addresses. */
class Assets {
  source: AssetSource = new MemorySource()
  private readonly bundles = new Map<string, Bundle>()
  private readonly loading = new Map<string, Promise<Bundle>>()
  private readonly remote = new Map<string, Asset>()
  /** pictures and layouts that had no references at the last check */
  private unclaimed = new Set<Asset>()

  /** when it is loaded */
  bundle(name: string): Bundle | null {
    return this.bundles.get(name) ?? null
  }

  loadBundle(name: string): Promise<Bundle> {
    const known = this.bundles.get(name)
    if (known !== undefined) {
      return Promise.resolve(known)
    }
    const { source } = this
    let loading = this.loading.get(name)
    if (loading === undefined) {
      loading = source.list(name).then((list) => {
        const bundle = new Bundle(name, list, source)
        this.bundles.set(name, bundle)
        return bundle
      })
      this.loading.set(name, loading)
      const over = () => this.loading.delete(name)
      loading.then(over, over)
    }
    return loading
  }

  /** an asset that was loaded from an address and is still in memory */
  getRemote<T extends Asset>(url: string, type?: AssetType<T>): T | null {
    const asset = this.remote.get(url)
    return asset !== undefined && (type === undefined || asset instanceof type) ? (asset as T) : null
  }

  async loadRemote<T extends Asset>(url: string, type: AssetType<T>, isWantedAnew = false): Promise<T> {
    const known = this.getRemote(url, type)
    if (known !== null) {
      return known
    }
    const kind = REMOTE_KINDS.find(([cls]) => cls === type)?.[1]
    if (!/^https?:\/\//i.test(url) || kind === undefined) {
      throw new Error(`cannot load ${type.name} from "${url}"`)
    }
    const asset = await readAsset((isAnew) => {
      const bytes = () => this.source.fetch(url, isAnew || isWantedAnew)
      const text = async () => new TextDecoder().decode(await bytes())
      const json = async () => JSON.parse(await text())
      return { name: url, entry: { kind, file: url }, bundle: null, bytes, text, json }
    })
    asset.name = url
    asset.onGone = () => this.remote.delete(url)
    this.remote.set(url, asset)
    return asset as T
  }

  /** frees an asset without references */
  release(asset: Asset): void {
    asset.release()
  }

  /**
   * Frees pictures and layouts that had no references at this check and at the last one. Those that have just come may still
   * be used.
   */
  releaseUnclaimed(): void {
    const { unclaimed } = this
    this.unclaimed = new Set(this.inMemory.filter(({ isDrawn, refs }) => isDrawn && refs === 0))
    for (const asset of this.unclaimed) {
      if (unclaimed.has(asset)) {
        this.unclaimed.delete(asset)
        asset.release()
      }
    }
  }

  /** Frees the pictures that have had no references since the last check. Assets of fights stay. */
  releaseForgotten(): void {
    for (const asset of this.unclaimed) {
      if (asset.refs === 0 && (asset instanceof Atlas || asset instanceof SpriteFrame)) {
        this.unclaimed.delete(asset)
        asset.release()
      }
    }
  }

  get loadedBundles(): readonly Bundle[] {
    return [...this.bundles.values()]
  }

  /** all assets in memory that have references */
  get held(): Asset[] {
    return this.inMemory.filter((asset) => asset.refs > 0)
  }

  private get inMemory(): Asset[] {
    return [...this.bundles.values()].flatMap((bundle) => bundle.assetsInMemory).concat([...this.remote.values()])
  }

  /** everything anew, for tests */
  reset(source: AssetSource): void {
    this.source = source
    this.bundles.clear()
    this.loading.clear()
    this.remote.clear()
  }
}

export const assets = new Assets()
