import { Component, game, JsonAsset, type Node } from '../engine'
import { type GameConfig, readGameConfig } from './gameConfig'
import { framework } from './index'
import { languagePath } from './language'
import { LaunchQuery } from './launchQuery'
import { log } from './log'
import { resources } from './resources'
import { storage, tabStorage } from './storage'

const LANGUAGE = 'zh'

/** Values and functions of the page that runs the client. */
export const start = {
  query: '',
  page: '',
  letters: Promise.resolve(),
  /** whether there is a newer client; an error when that can't be found out */
  isOutdated: async (): Promise<boolean> => false,
  /** this page can't have all of the client any more, but the next one can */
  isSpoiled: (): boolean => false,
  /** leads to the next one */
  renew: (): void => {},
  /** called when the first screen, or an error, is visible */
  onSeen: (): void => {},
}

/** The entry component: loads the configuration, then lets its subclass create the services and run. */
export abstract class RootComponent extends Component {
  /** the layer of the game */
  game!: Node
  /** the layers of the screens */
  gui!: Node

  override onLoad(): void {
    this.enabled = false
    this.loadConfig()
  }

  protected async loadConfig(): Promise<void> {
    let config: GameConfig
    try {
      const [asset] = await Promise.all([
        resources.load('config/config', JsonAsset),
        resources.load(languagePath(LANGUAGE), JsonAsset),
        start.letters,
      ])
      config = readGameConfig(asset.json)
    } catch (error) {
      log.config.error('the game configuration cannot be used', error)
      this.onConfigFailed(() => this.loadConfig())
      return
    }
    framework.query = new LaunchQuery(start.query)
    framework.config = config
    for (const store of [storage, tabStorage]) {
      store.init(config.localDataKey, config.localDataIv)
    }
    game.frameRate = config.frameRate
    this.enabled = true
    this.init()
    this.run()
  }

  protected abstract onConfigFailed(retry: () => void): void
  protected abstract init(): void
  protected abstract run(): void
}
