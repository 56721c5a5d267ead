import { BinaryAsset, JsonAsset, makeOfFiles, Prefab } from '../engine'
import { log, resources } from '../framework'
import { ofClient } from '../framework/client'
import { fetchParts, tellMissing } from '../ui/prefabs'
import type { TableInput } from './cfg/records'
import { GlobalVar } from './GlobalVar'
import { GmsMgr } from './GmsMgr'
import { models, shared, UIID } from './registry'
import { unzip } from './unzip'
import { zq } from './zq'

/** Prefabs that the home screen shows at once. */
const FIRST_PREFABS = [
  'gui/main/MainTabBar',
  'gui/main/MainTopBar',
  'gui/main/ChatIcon',
  'gui/common/DarkView',
  'gui/common/Toast',
]
/** the lists of all pictures, figures and sounds */
const FIRST_BUNDLES = ['picture', 'spine', 'audio']
const RETRY_SECONDS = 3
/** seconds that a login waits for the home page's pictures; late ones appear while the player is in the game */
const HOME_SECONDS = 10
/** share of the progress bar that the config file takes */
const CONFIG_SHARE = 0.5

interface ConfigFile {
  readonly CFG: readonly TableInput[]
  readonly ACT: readonly TableInput[]
}

/** The game tables as the server's config version has them: gzipped JSON. */
export function readConfigFile(bytes: Uint8Array): ConfigFile {
  const file = JSON.parse(new TextDecoder().decode(unzip(bytes))) as Partial<ConfigFile>
  if (!Array.isArray(file.CFG) || !Array.isArray(file.ACT)) {
    throw new Error('the config file lacks its game tables or its event tables')
  }
  return file as ConfigFile
}

const loadConfigFile = (path: string): Promise<ConfigFile> =>
  makeOfFiles(async (isAnew) => {
    const asset = await resources.loadRemote(path, BinaryAsset, isAnew)
    // a broken one must be fetched anew
    asset.release()
    return readConfigFile(asset.bytes)
  })

/** Loads a file that the game can't start without: it tries until the file is there, and tells the player why he waits. */
async function loadAtLast<Loaded>(load: () => Promise<Loaded>, trouble: string): Promise<Loaded> {
  try {
    return await load()
  } catch (error) {
    log.config.error(trouble, error)
    GmsMgr.dispatchEvent('UpdateLoadProgressLabel', trouble)
    await new Promise<void>((goOn) => zq.timer.scheduleOnce(goOn, RETRY_SECONDS))
    return loadAtLast(load, trouble)
  }
}

/** Loads all files that a login needs: message types, game tables, the first screens. */
export class LoginLoadMgr {
  private static readonly own = ofClient(() => new LoginLoadMgr())

  static get ins(): LoginLoadMgr {
    return LoginLoadMgr.own()
  }

  /** Brings in the features behind the login page; without the page's main program they are there from the start. */
  static fetchFeatures = async (): Promise<unknown> => undefined

  /** creates the services that need all features */
  begin = (): void => {}
  private game: Promise<void> | null = null
  private protocol: Promise<void> | null = null
  private screens: Promise<void> | null = null
  private isLoadingConfig = false
  /** on its way or unpacked, and where it lies */
  private config: { readonly path: string; readonly file: Promise<ConfigFile> } | null = null
  private animation: string | null = null
  private progress = 0

  /** Everything behind the login page, once; a broken network may be tried again. */
  loadGame(): Promise<void> {
    this.game ??= fetchParts(LoginLoadMgr.fetchFeatures).then(
      () => this.begin(),
      (error) => {
        this.game = null
        throw error
      },
    )
    return this.game
  }

  /** Runs `done` once the game can speak with its server. */
  async loadProto(done?: () => void, target?: unknown): Promise<void> {
    this.protocol ??= Promise.all([resources.load('pb/pb', JsonAsset), this.loadGame()]).then(([asset]) =>
      zq.net.setProtocolMap(asset.json),
    )
    try {
      await this.protocol
    } catch (error) {
      this.protocol = null
      log.config.error('what speaks with the server cannot be loaded', error)
      if (done) {
        tellMissing(error)
      }
      return
    }
    done?.call(target)
  }

  /**
   * Loads the files of the next pages while the player reads the first one. Code that needs a file loads it again if that
   * failed.
   */
  async loadAhead(): Promise<void> {
    await this.loadProto()
    // each server has tables of its own
    if (models.ServerModel.hasServer) {
      this.prefetch()
    }
    for (const path of FIRST_PREFABS) {
      resources.load(path, Prefab).catch(() => {})
    }
    for (const bundle of FIRST_BUNDLES) {
      resources.loadBundle(bundle).catch(() => {})
    }
    zq.layerMgr.prepare(UIID.ForceUpdateWin)
    zq.layerMgr.prepare(UIID.ExplorePage)
    shared.loadLastSight?.()
  }

  /** The socket is there: loads the game tables, then logs in, and is done. Later connections log in by themselves. */
  async startLoad(): Promise<void> {
    if (GlobalVar.isLoadCfg || this.isLoadingConfig) {
      return
    }
    this.isLoadingConfig = true
    await loadAtLast(() => this.loadConfig(), '配置加载失败，正在重试..')
    this.isLoadingConfig = false
    GlobalVar.isLoadCfg = true
    this.stopAnimation()
    this.setProgress(CONFIG_SHARE)
    zq.proxy.main.reqLogin()
  }

  /** The game tables are the largest file of all: they come while the player is still being connected. */
  prefetch(): void {
    if (!GlobalVar.isLoadCfg) {
      // a failure is told when the login loads them again
      this.fetchConfig().catch(() => {})
    }
  }

  private async fetchConfig(): Promise<ConfigFile> {
    const path = shared.GameResPath?.getConfigPath()
    if (!path) {
      throw new Error('nothing tells where the config file lies')
    }
    if (this.config?.path !== path) {
      this.config = { path, file: loadConfigFile(path) }
    }
    const { config } = this
    try {
      return await config.file
    } catch (error) {
      // another version's may be on its way by now
      this.config = this.config === config ? null : this.config
      throw error
    }
  }

  private async loadConfig(): Promise<void> {
    const { cfgVersion } = GlobalVar
    const { CFG, ACT } = await this.fetchConfig()
    // needed only once
    this.config = null
    if (cfgVersion !== GlobalVar.cfgVersion) {
      // the player has gone over to a server with other tables
      return this.loadConfig()
    }
    zq.cfg.initData(CFG, 'CFG')
    zq.cfg.initData(ACT, 'ACT')
    zq.rd.init()
  }

  /** Lets the progress bar creep while nothing tells how far the config file is. */
  playLoadingAnim(): void {
    this.stopAnimation()
    if (GlobalVar.isLoadCfg) {
      return
    }
    this.animation = zq.timer.schedule(() => this.setProgress(this.progress + (CONFIG_SHARE - this.progress) / 20), 0.1)
  }

  private stopAnimation(): void {
    if (this.animation) {
      zq.timer.unschedule(this.animation)
      this.animation = null
    }
  }

  /** Loads the first screens, once; every call ends with the full bar. */
  async startLoadRes(): Promise<void> {
    this.screens ??= this.loadScreens()
    await this.screens
    this.setProgress(1)
    GmsMgr.dispatchEvent('CompleteLoadProgress')
  }

  private async loadScreens(): Promise<void> {
    GmsMgr.dispatchEvent('UpdateLoadProgressLabel', '正在加载资源..')
    const load = (path: string) => resources.load(path, Prefab)
    const coming = FIRST_PREFABS.map((path) =>
      // some are needed when there is no connection
      loadAtLast(() => load(path), '资源加载失败，正在重试..').then((prefab) => prefab.addRef()),
    )
    const home = this.loadHome()
    for (const [index, prefab] of coming.entries()) {
      await prefab
      this.setProgress(CONFIG_SHARE + ((1 - CONFIG_SHARE) * (index + 1)) / (FIRST_PREFABS.length + 1))
    }
    await home
  }

  /** Without it the home page would have neither land nor icons when the login page leaves; it opens all the same. */
  private async loadHome(): Promise<void> {
    const isLate = new Promise<void>((goOn) => zq.timer.scheduleOnce(goOn, HOME_SECONDS))
    try {
      await Promise.race([Promise.all([zq.layerMgr.prepare(UIID.ExplorePage), shared.loadFirstSight?.()]), isLate])
    } catch (error) {
      log.view.error('what the home page shows first cannot be told', error)
    }
  }

  private setProgress(progress: number): void {
    this.progress = progress
    GmsMgr.dispatchEvent('UpdateLoadProgress', progress)
  }
}
