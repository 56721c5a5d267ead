/*
 * Callers reach optional abilities of the host through these functions, and no state is kept
 * between calls. The host is looked up anew at call time, and optional chaining turns a missing
 * host or method into a call that does nothing. The functions ending in `Enable` tell beforehand
 * whether a control makes sense, mostly by testing that the host's method exists. Where an answer
 * is expected, it comes through a handler, which may never run if the host lacks the ability.
 */
import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { host, log } from '../../framework'
import type { ButtonPlace } from '../../framework/host'
import { ServerModel } from '../server/ServerModel'
import { STORE_PAGE } from '../settings'
import { MAKERS } from './sharing'

/**
 * True in local development even with no host at all, so a feature gated by this can be on while
 * its host method is missing; the matching call then does nothing.
 */
const isMakersOrDev = (): boolean => GlobalVar.pkgType === GamePkgType.DevLocal || host()?.plat === MAKERS

export function gameClubEnable(): boolean {
  return isMakersOrDev() || !!host()?.showWeChatGameClubButton
}

/** `layHostButton` keeps it where the game's own button is. */
export function showWxGameClubBtn(place: ButtonPlace): void {
  host()?.showWeChatGameClubButton?.(place)
}

export function hideWxGameClubBtn(): void {
  host()?.hideWeChatGameClubButton?.()
}

export function fetchWxClubData(handler: (answer: unknown) => void): void {
  const sdk = host()
  // With the host's method the answer comes from the host; otherwise the handler runs before this
  // function returns, so callers must be ready for it at once.
  if (sdk?.fetchWxClubData) {
    sdk.fetchWxClubData(handler)
  } else {
    // joined just now
    handler({ dataList: [{ dataType: { type: 1 }, value: zq.timer.getServerTime() }] })
  }
}

export function wxKefuEnable(): boolean {
  return isMakersOrDev() || !!host()?.openKefuChat
}

export function openKefuChat(): void {
  host()?.openKefuChat?.()
}

export function showTTKefuBtn(place: ButtonPlace): void {
  host()?.showTTKefuBtn?.(place)
}

export function hideTTKefuButton(): void {
  host()?.hideTTKefuButton?.()
}

export const dyLeftBarEnable = (): boolean => !!host()?.openDyLeftBar
export const tbLeftBarEnable = (): boolean => !!host()?.openTbLeftBar
export const addShortCutEnable = (): boolean => !!host()?.addShortCut

export function openDyLeftBar(): void {
  host()?.openDyLeftBar?.()
}

export function openTbLeftBar(): void {
  host()?.openTbLeftBar?.()
}

export function addShortCut(handler?: (answer: { code: number }) => void): void {
  // Code 0 counts as success, any other as failure. The toast comes first, then the optional
  // handler.
  host()?.addShortCut?.((answer) => {
    zq.module.toast(answer.code === 0 ? 'login.shortcutAdded' : 'login.shortcutFailed', true)
    handler?.(answer)
  })
}

export const subscribeEnable = (): boolean => !!host()?.reqSubscribe

/** `types`: templates of the messages that the host may send to the player. */
export function reqSubscribe(types: readonly number[], subscribe = true): void {
  const sdk = host()
  // An empty list never reaches the host, and neither toast appears.
  if (!sdk?.reqSubscribe || types.length === 0) {
    log.business.warn('nothing to subscribe to', types)
    return
  }
  const success = () => zq.module.toast(subscribe ? 'login.subscribed' : 'login.unsubscribed', true)
  const role_id = models.RoleModel.role_id
  sdk.reqSubscribe({ types, role_id, nid: ServerModel.ins.server.id, success }, subscribe)
}

export function fetchSubInfoFromBackEnd(): void {
  host()?.fetchSubInfoFromBackEnd?.(models.RoleModel.role_id)
}

/**
 * Asks whether to leave the game; the host deals with the answer. Tells whether the host can ask: a browser tab isn't
 * closed by its page.
 */
export function alertExit(text: string): boolean {
  const canAsk = host()?.alertExit !== undefined
  host()?.alertExit?.(text)
  return canAsk
}

export const isSafeLink = (url: string): boolean => /^https:\/\//i.test(url)

/** An empty address asks the host for its activity page. */
export function openURL(url: string): void {
  // The empty string fails the https pattern, so it has to be let through by name.
  if (url === '' || url === STORE_PAGE || isSafeLink(url)) {
    host()?.openURL?.(url)
  } else {
    log.business.warn(`"${url}" is not opened: only https addresses are`)
  }
}

export function requestPost(request: object): void {
  host()?.requestPost?.(request)
}

/** @public */
export const isGetNotchHeightEnable = (): boolean => !!host()?.getNotchHeight

export function getNotchHeight(handler: (height: number) => void): void {
  host()?.getNotchHeight?.(({ data }) => {
    // Number or text both work: "44px" gives 44. Missing data becomes the text "undefined", parses
    // to NaN and leaves the handler uncalled, while 0 is passed on.
    const height = Number.parseInt(String(data?.notch_screen_height), 10)
    if (!Number.isNaN(height)) {
      handler(height)
    }
  })
}

export function triggerGC(): void {
  host()?.triggerGC?.()
}
