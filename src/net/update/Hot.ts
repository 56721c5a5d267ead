import { log } from '../../framework'
import { nativeBridge } from '../host/nativeBridge'
import { UPDATE_KEY } from '../settings'
import { AssetsManager, MANIFEST, type UpdateProgress } from './AssetsManager'
import { compareVersions } from './versions'

/** the native start of the package looks for files there first */
const SEARCH_PATHS = 'HotUpdateSearchPaths'
/** the version of the package for which the update was made: a native start of any other version leaves these paths out */
const MADE_FOR = 'HotUpdatePackage'

/** Packages whose pages have no such store keep the folders themselves. */
const notes = (): Storage | null | undefined => globalThis.localStorage

export interface HotOptions {
  onVersionInfo(versions: { local: string; server: string }): void
  onNeedToUpdate(totalBytes: number): void
  onNoNeedToUpdate(): void
  onUpdateFailed(error: unknown): void
  onUpdateSucceed(): void
  onUpdateProgress(progress: UpdateProgress): void
}

/** Updates a native package's files in place. */
export class Hot {
  static readonly State = { None: 0, Check: 1, Update: 2 } as const

  state: number = Hot.State.None
  private assetsMgr: AssetsManager | null = null
  private options: HotOptions | null = null

  private get storagePath(): string {
    return `${nativeBridge()?.files?.writablePath ?? ''}native_remote`
  }

  async init(options: HotOptions, key = UPDATE_KEY): Promise<void> {
    const files = nativeBridge()?.files
    if (this.assetsMgr) {
      return
    }
    if (!files || !key) {
      // the package can't write files, or has no key to check them
      log.business.warn(`【热更新】 this edition has no ${files ? 'key' : 'files'} for updates`)
      options.onNoNeedToUpdate()
      return
    }
    this.options = options
    log.business.info('【热更新】', files.writablePath, files.searchPaths)
    const compare = (local: string, server: string): number => {
      options.onVersionInfo({ local, server })
      return compareVersions(local, server)
    }
    this.assetsMgr = new AssetsManager(files, this.storagePath, key, compare)
    await this.checkUpdate()
  }

  async checkUpdate(): Promise<void> {
    const { assetsMgr, options } = this
    if (!assetsMgr || !options) {
      log.business.warn('【热更新】请先初始化')
      return
    }
    this.state = Hot.State.Check
    try {
      if (!assetsMgr.local && !(await assetsMgr.loadLocal(notes()?.getItem(MADE_FOR)))) {
        // the package's own manifest can't be read, and another try would fail, too: the game starts as it is
        log.operator.warn(`【热更新】加载本地 manifest 失败 ${MANIFEST}`)
        options.onNoNeedToUpdate()
        return
      }
      if (assetsMgr.hasForeignUpdate && (await this.leaveUpdate(assetsMgr))) {
        options.onUpdateSucceed()
        return
      }
      if (assetsMgr.isInUse) {
        // earlier versions of the game didn't note it
        notes()?.setItem(MADE_FOR, assetsMgr.packageVersion)
      }
      if (await assetsMgr.check()) {
        options.onNeedToUpdate(assetsMgr.totalBytes)
      } else {
        options.onNoNeedToUpdate()
      }
    } catch (error) {
      this.fail(error)
    }
  }

  async hotUpdate(): Promise<void> {
    const { assetsMgr, options } = this
    if (!assetsMgr || !options) {
      log.business.warn('【热更新】请先初始化')
      return
    }
    this.state = Hot.State.Update
    try {
      this.finish(await assetsMgr.update((progress) => options.onUpdateProgress(progress)))
    } catch (error) {
      this.fail(error)
    }
  }

  /** From the next start on the new files come first. */
  private finish(fresh: readonly string[]): void {
    const files = nativeBridge()?.files
    if (files) {
      const paths = [...fresh, ...this.ownPaths]
      notes()?.setItem(SEARCH_PATHS, JSON.stringify(paths))
      // the last step: without this note the next start begins the update anew
      notes()?.setItem(MADE_FOR, this.assetsMgr?.packageVersion ?? '')
      files.searchPaths = paths
    }
    log.business.info('【热更新】更新成功')
    this.options?.onUpdateSucceed()
  }

  /**
   * Removes an update that was made for an earlier package: the store has brought a new version. Returns whether the game runs
   * with files of that update, and has to start again.
   */
  private async leaveUpdate(assetsMgr: AssetsManager): Promise<boolean> {
    const files = nativeBridge()?.files
    const { ownPaths } = this
    const { isInUse } = assetsMgr
    notes()?.removeItem(SEARCH_PATHS)
    notes()?.removeItem(MADE_FOR)
    if (files) {
      files.searchPaths = ownPaths
    }
    await assetsMgr.removeUpdate()
    return isInUse
  }

  /** The folders of the package itself. */
  private get ownPaths(): string[] {
    const paths = nativeBridge()?.files?.searchPaths ?? []
    return paths.filter((path) => !path.includes(this.storagePath))
  }

  private fail(error: unknown): void {
    log.business.error('【热更新】', error)
    this.options?.onUpdateFailed(error)
  }
}
