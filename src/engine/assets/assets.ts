import type { Asset } from './Asset'
import { type AssetType, Bundle } from './Bundle'
import { AudioClip, BinaryAsset, JsonAsset, TextAsset } from './kinds'
import { readAsset } from './readers'
import { SpriteFrame } from './SpriteFrame'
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

  /** what was loaded from an address and is still in memory */
  getRemote<T extends Asset>(url: string, type?: AssetType<T>): T | null {
    const asset = this.remote.get(url)
    return asset !== undefined && (type === undefined || asset instanceof type) ? (asset as T) : null
  }

  async loadRemote<T extends Asset>(url: string, type: AssetType<T>): Promise<T> {
    const known = this.getRemote(url, type)
    if (known !== null) {
      return known
    }
    const kind = REMOTE_KINDS.find(([cls]) => cls === type)?.[1]
    if (!/^https?:\/\//i.test(url) || kind === undefined) {
      throw new Error(`cannot load ${type.name} from "${url}"`)
    }
    const bytes = () => this.source.fetch(url)
    const text = async () => new TextDecoder().decode(await bytes())
    const json = async () => JSON.parse(await text())
    const asset = await readAsset({ name: url, entry: { kind, file: url }, bundle: null, bytes, text, json })
    asset.name = url
    asset.onGone = () => this.remote.delete(url)
    this.remote.set(url, asset)
    return asset as T
  }

  /** lets an asset go that nobody holds */
  release(asset: Asset): void {
    asset.release()
  }

  /** lets pictures go that nobody held last time, and nobody holds now */
  releaseUnclaimed(): void {
    for (const bundle of this.bundles.values()) {
      bundle.releaseUnclaimed()
    }
  }

  get loadedBundles(): readonly Bundle[] {
    return [...this.bundles.values()]
  }

  /** everything in memory that somebody holds */
  get held(): Asset[] {
    const all = [...this.bundles.values()].flatMap((bundle) => bundle.assetsInMemory)
    return [...all, ...this.remote.values()].filter((asset) => asset.refs > 0)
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
