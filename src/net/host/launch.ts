import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { GmsMgr } from '../../app/GmsMgr'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { framework, host, log } from '../../framework'
import type { HostSdk, LoginAnswer } from '../../framework/host'
import { ServerModel } from '../server/ServerModel'
import { DEV_SERVICES, NO_PACKAGE } from '../settings'
import { endAd } from './ads'
import { getTTEditTag } from './editing'
import { tellSettings } from './settingsCheck'
import { onResumeCheckShare } from './sharing'

const AD_REWARD_SECONDS = 1
const AD_FORGET_SECONDS = 1.5
const NETWORK_SECONDS = 0.5
const TYPED_SECONDS = 0.1
/** `MwlRedType` of the host's game club */
const CLUB_BADGE = 1

/** Takes over the host's addresses and lets it report back. */
export function initClientInfo(): void {
  const sdk = host()
  ServerModel.ins.setPathInfo(!sdk || GlobalVar.pkgType === GamePkgType.DevLocal ? DEV_SERVICES : sdk)
  if (!sdk) {
    return
  }
  if (framework.query.get('isReview') === '1') {
    sdk.pkgInfo = { ...sdk.pkgInfo, isReview: true }
  }
  tellSettings(sdk)
  sdk.dispatchGameEvent = onResSdkEvent
  sdk.dispatchZqSdkMsg = onResZqSdkMsg
}

export function login(callback: (answer: LoginAnswer) => void): void {
  const sdk = host()
  if (sdk?.login) {
    sdk.login(callback)
  } else {
    callback({ code: 0, data: { unique_id: null, package_id: NO_PACKAGE } })
  }
}

/** a note may go to a service, too, and must have left before the page ends */
const NOTE_SECONDS = 0.4

const loadPageAnew = (): void => globalThis.location?.reload()

/**
 * Leads back to the login page. All code uses this function. A host may ask the player first: if he declines, the game goes
 * on.
 */
export function restartGame(logoutFallback = true): void {
  const sdk = host()
  if (sdk?.restartGame) {
    sdk.restartGame()
  } else if (logoutFallback && sdk?.logout) {
    sdk.logout(loadPageAnew)
  } else {
    loadPageAnew()
  }
}

/** Notes something for the next start, and leads back to the login page. If the host asks the player and he declines, nothing is noted. */
export function noteAndRestart(note: () => void): void {
  const sdk = host()
  const leave = (restart: () => void): void => {
    note()
    zq.timer.scheduleOnce(restart, NOTE_SECONDS)
  }
  if (sdk?.logout && !sdk.restartGame) {
    sdk.logout(() => leave(loadPageAnew))
  } else {
    leave(() => restartGame())
  }
}

export function onPauseGame(): void {}

export function onResumeGame(): void {
  onResumeCheckShare()
  endAd()
  models.WxClubModel.update()
  zq.timer.scheduleOnce(() => forgetAd(host()), AD_FORGET_SECONDS)
}

function forgetAd(sdk: HostSdk | undefined): void {
  if (sdk) {
    sdk.h5AdBackFunc = null
  }
}

export function onResSdkEvent(event: { action: string }): void {
  const sdk = host()
  if (event.action === 'logout') {
    restartGame(false)
  } else if (event.action === 'initAd' && sdk) {
    sdk.jhAdEnable = true
  } else if (event.action === 'onReward' && sdk?.h5AdBackFunc) {
    // the player may be back for a while, and then the host's function is soon forgotten
    const reward = sdk.h5AdBackFunc
    forgetAd(sdk)
    zq.timer.scheduleOnce(reward, AD_REWARD_SECONDS)
  } else {
    log.business.info('the host reports', event.action)
  }
}

type HostMessage = { event: string; params?: unknown }

export function onResZqSdkMsg({ event, params }: HostMessage): void {
  if (event === 'onNetworkStatusChange') {
    if ((params as { isConnected?: boolean } | undefined)?.isConnected && GlobalVar.isEnterGame) {
      zq.timer.scheduleOnce(() => zq.gameMgr.doPing(), NETWORK_SECONDS)
    }
  } else if (event === 'wxClubBtnOnTap') {
    models.MwlModel.removeRedByType(CLUB_BADGE)
  } else if (event === 'onFromSidebar') {
    models.OnceAwardModel.setTaskDone(Number(params))
  } else if (event === 'TTEditComp') {
    zq.timer.scheduleOnce(
      () => GmsMgr.dispatchEvent('TTEditComp', { tag: getTTEditTag(), str: String(params ?? '') }),
      TYPED_SECONDS,
    )
  } else {
    log.business.info('the host sends', event)
  }
}
