import { Ask } from '../../proto'
import { game } from '../engine'
import { EventMessage, log } from '../framework'
import type { VersionRecord } from '../net/server/forceUpdate'
import { GameOverlays } from './GameOverlays'
import { GlobalVar } from './GlobalVar'
import { GmsMgr } from './GmsMgr'
import { addClickEffect, addTabLayer, addVersionLabel, homeBar } from './homeLayers'
import { changed, MINUTE } from './reads'
import { type LoadingCloudParams, models, shared, UIID } from './registry'
import type { BroadcastMessage } from './services'
import { zq } from './zq'

/** `NetNodeState` of a closed socket */
const CLOSED = 0
const PING_AFTER = 4000
const PING_ANSWER_WITHIN = 2000
const PING_AGAIN_AFTER = 1500
/** ms between attempts to connect, if no view tries */
const TRY_AGAIN_AFTER = 10_000
/** seconds after a reconnection until versions are compared, and the longest pause until that is tried again */
const [FIRST_CHECK, RARE_CHECKS] = [3, 60]
/** a check comes at a moment between its time and that many times more */
const SPREAD = 5

/** Runs the game once the player is in it: the tick, the ping, pause and resume, the shared overlays. */
export class GameMgr {
  /** the game socket is connected */
  private _pingFlag = true
  /** when the last ping, message or reset was */
  private _lastPingTime = 0
  /** no ping is outstanding */
  private _isPingBack = true
  private _onBackground = false
  /** the server has ended the session: a reconnection would end the player's game on another device */
  private _isPutOut = false
  /** the last one that was told */
  private minute = 0
  /** the next comparison of versions */
  private nextCheck = ''
  private readonly overlays = new GameOverlays()

  init(): void {
    zq.guide.init()
    zq.battleMgr.battleHttp = models.ServerModel.pathInfo.battleServiceUrl
    this.initEvents()
    addTabLayer()
    addClickEffect()
    for (const window of [UIID.NetErrorWin, UIID.ForceUpdateWin]) {
      zq.layerMgr.prepare(window)
    }
    this.overlays.prepareCloud()
    models.RedModel.checkAllRed()
    zq.timer.schedule(() => GmsMgr.dispatchEvent('GlobalPerSecond'), 1)
    zq.sound.initAudiostorage()
    models.SettingModel.setPsSchedule()
    addVersionLabel()
    shared.CostTipMgr?.init()
  }

  initEvents(): void {
    GmsMgr.on(EventMessage.GAME_ENTER, this.onResumeGame, this)
    GmsMgr.on(EventMessage.GAME_EXIT, this.onPauseGame, this)
    GmsMgr.on('GlobalPlayBroadcast', this.openBroadcast, this)
    GmsMgr.on('GlobalShowCombatChange', this.showCombatChange, this)
    GmsMgr.on('GameServerConnected', this.onServerConnected, this)
    GmsMgr.on('GameServerDisConnect', this.onServerDisconnect, this)
    GmsMgr.on('GameServerNetError', this.showNetError, this)
    GmsMgr.on('GameReconnectSuc', this.onReconnectSuc, this)
    GmsMgr.on('GlobalPerSecond', this.onSec, this)
    GmsMgr.on('ResetPingTime', this.resetPingTime, this)
    GmsMgr.on('ShowLoadingCloud', this.onLoadingCloud, this)
    GmsMgr.on('CloseLoadingCloud', this.onCloseLoadingCloud, this)
  }

  /** False: a ping went out. True: its answer or any other message came in. */
  setPingBack(flag: boolean): void {
    this._isPingBack = flag
    if (flag) {
      this.resetPingTime()
    }
  }

  /** The last ping has had its time. */
  checkPingBack(): void {
    if (!this._isPingBack && this.sinceLastPing() > PING_ANSWER_WITHIN) {
      // after that a window tells the player, and goes on trying
      this.leaveLine(Ask.ping, 1)
    }
  }

  /** The request has no answer, so the line may have died without notice: connects anew, unless the player was put out. */
  leaveLine(asked: number, tries?: number): void {
    if (this._isPutOut) {
      return
    }
    if (zq.net.getState() === CLOSED) {
      zq.net.setReconnectTimes()
      zq.net.reconnect()
    } else {
      log.net.error(`触发主动断开: no answer to request ${asked}`)
      zq.net.setReconnectTimes(tries)
      zq.net.close(true)
    }
  }

  /** Asks again soon after a resume, when an answer is still missing. */
  doPing(): void {
    if (!this._isPingBack && this.sinceLastPing() >= PING_AGAIN_AFTER) {
      this.ping()
    }
  }

  resetPingTime(): void {
    this._lastPingTime = game.clock.source.now()
  }

  /** The time in the background counts: a line is most often lost there. */
  private sinceLastPing(): number {
    return game.clock.source.now() - this._lastPingTime
  }

  private ping(): void {
    if (!this._isPutOut) {
      this.resetPingTime()
      zq.proxy.main.reqPing()
    }
  }

  /** Banned, or logged in elsewhere: from now on nothing connects by itself. */
  putOut(): void {
    this._isPutOut = true
    zq.net.rejectReconnect()
  }

  private onSec(): void {
    if (this._onBackground || !GlobalVar.isEnterGame) {
      return
    }
    this.tellMinute()
    if (!this._lastPingTime) {
      this.resetPingTime()
    }
    if (this._pingFlag && this._isPingBack && this.sinceLastPing() > PING_AFTER) {
      this.ping()
    }
    this.keepTrying()
    models.BroadcastModel.onSec()
    zq.cfg.checkToRemoveBlockers(zq.timer.getServerTime())
  }

  private tellMinute(): void {
    const minute = Math.floor(zq.timer.getServerTime() / 60)
    if (minute !== this.minute) {
      this.minute = minute
      changed(MINUTE)
    }
  }

  /** The window that tries to connect may have been lost together with the network. */
  private keepTrying(): void {
    const isLost = !this._isPutOut && zq.net.getState() === CLOSED && !zq.module.has(UIID.NetErrorWin)
    if (isLost && this.sinceLastPing() > TRY_AGAIN_AFTER) {
      this.resetPingTime()
      zq.net.reconnect()
    }
  }

  private onServerConnected(): void {
    this._pingFlag = true
    // a server that takes the line and says nothing is noticed like any other silence
    this.setPingBack(true)
  }

  private onServerDisconnect(): void {
    this._pingFlag = false
    this._isPingBack = false
    this.resetPingTime()
  }

  private onReconnectSuc(): void {
    this.checkLater(FIRST_CHECK)
  }

  /** Checks at a random moment: after a restart of the servers all players come back in the same seconds. */
  private checkLater(seconds: number, record?: VersionRecord): void {
    zq.timer.unschedule(this.nextCheck)
    const pause = Math.min(2 * seconds, RARE_CHECKS)
    const moment = seconds * (1 + (SPREAD - 1) * game.chance())
    this.nextCheck = zq.timer.scheduleOnce(() => this.checkForceUpdate(record, pause), moment)
  }

  /** Compares versions with the record, or with the answer of the HTTP service; without an answer it tries again. */
  async checkForceUpdate(record?: VersionRecord, pause = FIRST_CHECK): Promise<void> {
    try {
      const result = await models.ServerModel.checkClientForceUpdate(record)
      models.ServerModel.setForceUpdateData(result)
      GmsMgr.dispatchEvent('ShowForceUpdateIcon')
      if (result?.force) {
        zq.module.open(UIID.ForceUpdateWin, result)
      }
    } catch (error) {
      log.net.warn('the force-update check failed', error)
      this.checkLater(pause, record)
    }
  }

  showNetError(_event?: string, params?: { dec: string; single?: boolean } | null): void {
    if (params) {
      // also during the login, or two clients would put each other out for ever
      this.putOut()
    } else if (!GlobalVar.isEnterGame || this._isPutOut) {
      // the login view tells it itself; a player who was put out has read the reason
      return
    }
    if (zq.module.has(UIID.NetErrorWin)) {
      return
    }
    if (zq.module.has(UIID.PowerSavingWin)) {
      zq.module.remove(UIID.PowerSavingWin)
      zq.timer.scheduleOnce(() => zq.module.open(UIID.NetErrorWin, params), 0.3)
    } else {
      zq.module.open(UIID.NetErrorWin, params)
    }
  }

  private onPauseGame(): void {
    log.business.warn('onPauseGame')
    this._onBackground = true
    shared.SdkUtils?.onPauseGame()
  }

  private onResumeGame(): void {
    log.business.warn('onResumeGame')
    this._onBackground = false
    if (GlobalVar.isEnterGame) {
      zq.timer.scheduleOnce(() => this.doPing(), 0.2)
      shared.SdkUtils?.onResumeGame()
    }
  }

  /** @public */
  getMainTopBar() {
    return homeBar('MainTopBar')
  }

  /** @public */
  getMainTabBar() {
    return homeBar('MainTabBar')
  }

  openBroadcast(_event: string, message: BroadcastMessage): void {
    this.overlays.broadcast(message)
  }

  showCombatChange(_event: string, { begin, end }: { begin: string | number; end: string | number }): void {
    this.overlays.combatChange(begin, end)
  }

  onLoadingCloud(_event: string, params?: LoadingCloudParams): void {
    this.overlays.openCloud(params)
  }

  onCloseLoadingCloud(): void {
    this.overlays.closeCloud()
  }
}
