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

/** Brings a package's files to a newer version; the one in use stays untouched until all of the new one is there. */
export class AssetsManager {
  local: Manifest | null = null
  private remote: { manifest: Manifest; bytes: Uint8Array } | null = null

  constructor(
    private readonly files: NativeFiles,
    private readonly storagePath: string,
    private readonly publicKey: string,
    private readonly compare: Compare,
    private readonly fetch: Fetch = (url, init) => globalThis.fetch(url, init),
  ) {}

  /** The manifest that came with the package, or the newer one of the last update. */
  async loadLocal(): Promise<Manifest | null> {
    const found = [await this.readLocal(`${this.storagePath}/${MANIFEST}`), await this.readLocal(MANIFEST)]
    const manifests = found.filter((manifest) => manifest !== null)
    this.local = manifests.sort((one, other) => -this.compare(one.version, other.version))[0] ?? null
    return this.local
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

  get totalBytes(): number {
    return this.missing.reduce((sum, [, { size }]) => sum + size, 0)
  }

  /** Files that the new version has and the present one lacks. */
  private get missing() {
    const known = this.local?.assets ?? {}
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
    await this.keepFormerFiles(fresh)
    const totalBytes = this.totalBytes
    let downloadedBytes = 0
    for (const [path, { digest }] of this.missing) {
      const bytes = await this.download(new URL(path, remote.manifest.packageUrl).href)
      if ((await digestOf(bytes)) !== digest) {
        throw new Error(`"${path}" is not what its manifest says`)
      }
      await files.write(`${fresh}/${path}`, bytes)
      downloadedBytes += bytes.length
      onProgress({ percent: downloadedBytes / totalBytes, totalBytes, downloadedBytes, path })
    }
    await files.write(`${fresh}/${MANIFEST}`, remote.bytes)
    await files.remove(storagePath)
    await files.rename(fresh, storagePath)
    return (remote.manifest.searchPaths ?? ['']).map((path) => `${storagePath}/${path}`)
  }

  /** Keeps the files of earlier updates that the new version still uses. */
  private async keepFormerFiles(fresh: string): Promise<void> {
    const changed = new Set(this.missing.map(([path]) => path))
    for (const path of Object.keys(this.remote?.manifest.assets ?? {})) {
      const bytes = changed.has(path) ? null : await this.files.read(`${this.storagePath}/${path}`)
      if (bytes) {
        await this.files.write(`${fresh}/${path}`, bytes)
      }
    }
  }

  private async download(url: string): Promise<Uint8Array> {
    if (!url.startsWith('https://')) {
      throw new Error(`"${url}" is no https address`)
    }
    const { bytes } = await fetchWhole(url, { cache: 'no-store' }, this.fetch)
    return bytes
  }
}
