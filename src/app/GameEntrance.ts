import { game } from '../engine'
import { EventMessage, language, log, messages } from '../framework'
import { RootComponent, start } from '../framework/RootComponent'
import { GUI } from '../framework/ScreenFit'
import { bindTimers, timers } from '../framework/timers'
import { CfgCache } from './cfg/CfgCache'
import { provide, WITH_FEATURES } from './facade'
import { GameCache } from './GameCache'
import { ProxyManager } from './ProxyManager'
import { UIConfigData } from './registry'
import { showStartFailure } from './startFailure'
import { TimerMgr } from './TimerMgr'
import { zq } from './zq'

/** The scene's entry: creates the services of the facade in their fixed order. */
export class GameEntrance extends RootComponent {
  protected init(): void {
    language.init()
    game.words = (key) => language.t(key)
    bindTimers(this)
    zq.timer = new TimerMgr()
    zq.cache = new GameCache()
    zq.cfg = new CfgCache()
    provide('http')
    provide('module')
    provide('layerMgr', this.gui)
    zq.module.initLayerMgr(zq.layerMgr, UIConfigData)
    game.events.on('show', this.onGameShow, this)
    game.events.on('hide', this.onGameHide, this)
    const screen = this.gui.addComponent(GUI)
    game.events.on('resize', () => {
      screen.resize()
      messages.dispatchEvent(EventMessage.GAME_RESIZE)
    })
  }

  /** The rest of the services, which need every feature to be registered. */
  protected run(): void {
    for (const service of WITH_FEATURES) {
      provide(service)
    }
    provide('net')
    zq.proxy = new ProxyManager()
    provide('sound')
  }

  private onGameShow(): void {
    log.business.info('Game.EVENT_SHOW')
    zq.timer.comeBack()
    timers().load()
    zq.sound?.resumeAll()
    game.resume()
    messages.dispatchEvent(EventMessage.GAME_ENTER)
  }

  private onGameHide(): void {
    log.business.info('Game.EVENT_HIDE')
    timers().save()
    zq.sound?.pauseAll()
    game.pause()
    messages.dispatchEvent(EventMessage.GAME_EXIT)
  }

  protected onConfigFailed(retry: () => void): void {
    showStartFailure(this.gui, retry)
    start.onSeen()
  }
}
