import { gaps } from '../gaps'
import type { Asset } from './Asset'
import { framesOf } from './frames'
import { membersOf } from './pack'
import { type Raw, readAsset } from './readers'
import { Atlas, SpriteFrame } from './SpriteFrame'
import { type AssetEntry, type AssetList, type AssetSource, jsonOf, makeOfFiles } from './source'

export type AssetType<T extends Asset = Asset> = abstract new (...args: never[]) => T

const PICTURE_END = '/spriteFrame'
/** path of the one picture for all that a list doesn't have */
const STAND_IN = '?'

/** where a path leads: an asset, or one picture of an atlas */
interface Place {
  path: string
  entry: AssetEntry
  frame?: string
}

const withoutEnd = (path: string): string => (path.endsWith(PICTURE_END) ? path.slice(0, -PICTURE_END.length) : path)

function isOfType(asset: Asset, type: AssetType | undefined): boolean {
  return type === undefined || asset instanceof type
}

/** The assets that are delivered together. Pictures may be asked for with "/spriteFrame" behind their path. */
export class Bundle {
  private readonly loaded = new Map<string, Asset>()
  private readonly loading = new Map<string, Promise<Asset>>()
  private readonly packs = new Map<string, Promise<ReadonlyMap<string, string>>>()

  constructor(
    readonly name: string,
    private readonly content: AssetList,
    private readonly source: AssetSource,
  ) {}

  has(path: string, type?: AssetType): boolean {
    const place = this.placeOf(path)
    return place !== null && (type === undefined || this.fits(place, type))
  }

  /** why the asset in the list doesn't fit the wanted type; empty when the list has no such name */
  unlike(path: string, { kind = 'image' }: AssetType & { kind?: string }): string {
    const place = this.placeOf(path)
    return place ? `its "kind" in ${this.name}.json is "${place.entry.kind}", not "${kind}"` : ''
  }

  /** gives the asset if it is in memory */
  get<T extends Asset>(path: string, type?: AssetType<T>): T | null {
    const place = this.wanted(path)
    const asset = place === null ? null : this.inside(this.loaded.get(place.path), place)
    return asset !== null && isOfType(asset, type) ? (asset as T) : null
  }

  async load<T extends Asset>(path: string, type?: AssetType<T>): Promise<T> {
    const place = this.wanted(path)
    if (place === null) {
      throw new Error(`no asset "${path}" in bundle "${this.name}"`)
    }
    const asset = this.inside(this.loaded.get(place.path) ?? (await this.read(place)), place)
    if (asset === null || !isOfType(asset, type)) {
      throw new Error(`"${path}" in bundle "${this.name}" is no ${type?.name ?? 'asset'}`)
    }
    return asset as T
  }

  /** all assets of a folder and below; after each it tells how many of them have come */
  loadFolder(folder: string, onProgress?: (finished: number, total: number) => void): Promise<Asset[]> {
    const paths = this.paths(folder)
    let finished = 0
    return Promise.all(
      paths.map(async (path) => {
        const asset = await this.load(path)
        onProgress?.(++finished, paths.length)
        return asset
      }),
    )
  }

  /** frees an asset without references */
  release(path: string, type?: AssetType): void {
    this.get(path, type)?.release()
  }

  /** of the assets in a folder and below; its pictures may be one asset, which has the folder's name */
  paths(folder = ''): string[] {
    const start = folder === '' || folder.endsWith('/') ? folder : `${folder}/`
    return Object.keys(this.content.assets).filter((path) => `${path}/`.startsWith(start))
  }

  get assetsInMemory(): Asset[] {
    return [...this.loaded.values()]
  }

  /** finds the asset and notes that it is about to be shown */
  private wanted(path: string): Place | null {
    const place = this.placeOf(path)
    if (place?.path === STAND_IN) {
      gaps.report(`${this.name}.json has no picture "${withoutEnd(path)}": ${place.entry.file} is shown`)
    }
    return place
  }

  private placeOf(wanted: string): Place | null {
    const path = withoutEnd(wanted)
    const isPicture = path !== wanted
    const { assets, any } = this.content
    const entry = assets[path]
    if (entry !== undefined && (!isPicture || entry.kind === 'image')) {
      return { path, entry }
    }
    const cut = path.lastIndexOf('/')
    const folder = path.slice(0, Math.max(0, cut))
    const frame = path.slice(cut + 1)
    for (const atlas of [folder, ...(assets[folder]?.more ?? [])]) {
      const page = assets[atlas]
      if (page !== undefined && framesOf(page)[frame] !== undefined) {
        return { path: atlas, entry: page, frame }
      }
    }
    if (any !== undefined && entry === undefined) {
      return { path: any.file.includes('*') ? path : STAND_IN, entry: any }
    }
    return null
  }

  /** without loading it; kinds that only one class belongs to are told by their name */
  private fits({ entry, frame }: Place, type: AssetType): boolean {
    const isPicture = entry.kind === 'image' || frame !== undefined
    if (type === (SpriteFrame as AssetType)) {
      return isPicture
    }
    if (type === (Atlas as AssetType)) {
      return entry.kind === 'atlas' && frame === undefined
    }
    const kind = (type as { kind?: string }).kind
    return kind === undefined || kind === entry.kind
  }

  private inside(asset: Asset | undefined, { frame }: Place): Asset | null {
    return frame === undefined ? (asset ?? null) : ((asset as Atlas | undefined)?.frame(frame) ?? null)
  }

  private read(place: Place): Promise<Asset> {
    const { path } = place
    let loading = this.loading.get(path)
    if (loading === undefined) {
      loading = readAsset((isAnew) => this.rawOf(place, isAnew)).then((asset) => {
        asset.name = path
        asset.onGone = () => this.loaded.delete(path)
        this.loaded.set(path, asset)
        return asset
      })
      this.loading.set(path, loading)
      const over = () => this.loading.delete(path)
      loading.then(over, over)
    }
    return loading
  }

  private rawOf({ path, entry }: Place, isAnew: boolean): Raw {
    if (!entry.file) {
      throw new Error(`"${path}" has no "file" in ${this.name}.json`)
    }
    const place = entry.file.replace('*', () => path)
    const [file = '', member] = place.split('#')
    const bytes = () => this.source.read(this.name, file, isAnew)
    const text = async () => new TextDecoder().decode(await bytes())
    const json = async () =>
      jsonOf(member === undefined ? await text() : ((await this.pack(file)).get(member) ?? ''), place)
    const beside = (name: string) =>
      this.source.read(this.name, file.slice(0, file.lastIndexOf('/') + 1) + name, isAnew)
    return { name: path, file, entry, bundle: this, bytes, text, json, beside }
  }

  /** a file that holds many assets is read once */
  private pack(file: string): Promise<ReadonlyMap<string, string>> {
    let pack = this.packs.get(file)
    if (pack === undefined) {
      pack = makeOfFiles(async (isAnew) =>
        membersOf(new TextDecoder().decode(await this.source.read(this.name, file, isAnew))),
      )
      this.packs.set(file, pack)
      pack.catch(() => this.packs.delete(file))
    }
    return pack
  }
}
