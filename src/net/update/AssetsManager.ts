import { fetchWhole } from '../../engine/arrival'
import { log } from '../../framework'
import type { NativeFiles } from '../host/nativeBridge'
import type { Fetch } from '../http/HttpManager'
import { digestOf, isSigned, type Manifest, readManifest } from './manifest'

export const MANIFEST = 'project.manifest'

export interface UpdateProgress {
  /** 0 to 1 */
  readonly percent: number
  readonly totalBytes: number
  readonly downloadedBytes: number
  readonly path: string
}

type Compare = (local: string, remote: string) => number
type Assets = Manifest['assets']

const sizeOf = (files: readonly (readonly [path: string, file: Assets[string]])[]): number =>
  files.reduce((sum, [, { size }]) => sum + size, 0)

/**
 * Brings a package's files to a newer version; the one in use stays untouched until all of the new one is there. The folder of
 * an update has only the files that the package lacks.
 */
export class AssetsManager {
  /** the version in use */
  local: Manifest | null = null
  /**
   * An update lies there that was made for an earlier package, so that it would be a mixture with the files of this one, or
   * whose end was broken off, so that the game doesn't use it.
   */
  hasForeignUpdate = false
  private own: Manifest | null = null
  private remote: { manifest: Manifest; bytes: Uint8Array } | null = null

  constructor(
    private readonly files: NativeFiles,
    private readonly storagePath: string,
    private readonly publicKey: string,
    private readonly compare: Compare,
    private readonly fetch: Fetch = (url, init) => globalThis.fetch(url, init),
  ) {}

  /** The version that came with the package. */
  get packageVersion(): string {
    return this.own?.version ?? ''
  }

  /**
   * The manifest that came with the package, or that of the last update. `madeFor`: the package's version at the time of that
   * update, if it was noted.
   */
  async loadLocal(madeFor?: string | null): Promise<Manifest | null> {
    const own = await this.readLocal(MANIFEST)
    const update = await this.readLocal(`${this.storagePath}/${MANIFEST}`)
    await this.discard(this.former)
    this.own = own
    this.hasForeignUpdate = !!own && !!update && !this.belongs(own.version, update.version, madeFor)
    this.local = update && !this.hasForeignUpdate ? update : own
    return this.local
  }

  private belongs(own: string, update: string, madeFor?: string | null): boolean {
    return madeFor ? own === madeFor : this.isInUse && this.compare(own, update) < 0
  }

  /** Whether the game looks for its files in the folder of the last update. */
  get isInUse(): boolean {
    return this.files.searchPaths.some((path) => path.includes(this.storagePath))
  }

  /** One that is damaged counts as missing. */
  private async readLocal(path: string): Promise<Manifest | null> {
    try {
      const bytes = await this.files.read(path)
      return bytes && readManifest(bytes)
    } catch (error) {
      log.business.warn('【热更新】', path, error)
      return null
    }
  }

  /** Removes the last update. */
  async removeUpdate(): Promise<void> {
    this.hasForeignUpdate = false
    await this.discard(this.storagePath)
  }

  /** Files that stay because of an error are in nobody's way: the next update removes them. */
  private async discard(folder: string): Promise<void> {
    try {
      await this.files.remove(folder)
    } catch (error) {
      log.business.warn('【热更新】', folder, error)
    }
  }

  /** There the last update lies while it is deleted. */
  private get former(): string {
    return `${this.storagePath}_old`
  }

  /** Whether there is a newer version. */
  async check(): Promise<boolean> {
    const local = this.local
    if (!local) {
      throw new Error('there is no local manifest')
    }
    const bytes = await this.download(local.remoteManifestUrl)
    const signature = new TextDecoder().decode(await this.download(`${local.remoteManifestUrl}.sig`))
    if (!(await isSigned(bytes, signature, this.publicKey))) {
      throw new Error('the manifest is not signed by its maker')
    }
    this.remote = { manifest: readManifest(bytes), bytes }
    return this.compare(local.version, this.remote.manifest.version) < 0
  }

  /** Files of the new version that the package and the last update lack. */
  get totalBytes(): number {
    const missing = this.lackedBy(this.own).filter(([path, { digest }]) => this.local?.assets[path]?.digest !== digest)
    return sizeOf(missing)
  }

  private lackedBy(manifest: Manifest | null) {
    const known: Assets = manifest?.assets ?? {}
    return Object.entries(this.remote?.manifest.assets ?? {}).filter(
      ([path, { digest }]) => known[path]?.digest !== digest,
    )
  }

  /** Downloads and checks the new files, then puts them in the place of the old ones. */
  async update(onProgress: (progress: UpdateProgress) => void): Promise<readonly string[]> {
    const { remote, files, storagePath } = this
    if (!remote || this.compare(this.local?.version ?? '0', remote.manifest.version) >= 0) {
      throw new Error('there is nothing newer')
    }
    const fresh = `${storagePath}_temp`
    await files.remove(fresh)
    const kept = await this.keepFormerFiles(fresh)
    const missing = this.lackedBy(this.own).filter(([path]) => !kept.has(path))
    const totalBytes = sizeOf(missing)
    let downloadedBytes = 0
    for (const [path, { digest }] of missing) {
      const bytes = await this.download(new URL(path, remote.manifest.packageUrl).href)
      if ((await digestOf(bytes)) !== digest) {
        throw new Error(`"${path}" is not what its manifest says`)
      }
      await files.write(`${fresh}/${path}`, bytes)
      downloadedBytes += bytes.length
      onProgress({ percent: downloadedBytes / totalBytes, totalBytes, downloadedBytes, path })
    }
    await files.write(`${fresh}/${MANIFEST}`, remote.bytes)
    await this.replaceBy(fresh)
    return (remote.manifest.searchPaths ?? ['']).map((path) => `${storagePath}/${path}`)
  }

  /**
   * Puts the folder in the place of the last update. The game can be ended at any moment, and must never start with a part of
   * an update: so folders move as a whole, and nothing is deleted where the game looks for files.
   */
  private async replaceBy(fresh: string): Promise<void> {
    const { files, storagePath, former } = this
    await files.remove(former)
    // it fails when there is no last update
    await files.rename(storagePath, former).catch(() => files.remove(storagePath))
    await files.rename(fresh, storagePath)
    await this.discard(former)
  }

  /** Keeps the files of earlier updates that the new version still uses. Gives their names. */
  private async keepFormerFiles(fresh: string): Promise<ReadonlySet<string>> {
    const kept = new Set<string>()
    for (const [path, { digest }] of this.lackedBy(this.own)) {
      const isKnown = this.local?.assets[path]?.digest === digest
      const bytes = isKnown ? await this.files.read(`${this.storagePath}/${path}`) : null
      if (bytes && (await digestOf(bytes)) === digest) {
        await this.files.write(`${fresh}/${path}`, bytes)
        kept.add(path)
      }
    }
    return kept
  }

  private async download(url: string): Promise<Uint8Array> {
    if (!url.startsWith('https://')) {
      throw new Error(`"${url}" is no https address`)
    }
    const { bytes } = await fetchWhole(url, { cache: 'no-store' }, this.fetch)
    return bytes
  }
}
