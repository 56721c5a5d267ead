/*
 * Tells the platform from the native bridge, the host's `plat` and the browser's user agent. The
 * bridge comes first in `getOS` and `getPlateform`. Nothing is stored, so each call asks the
 * bridge and the host anew.
 */
import { host } from '../../framework/host'
import { nativeBridge } from './nativeBridge'

export const OS = { Android: 'Android', iOS: 'iOS', Unknown: 'Unknown' } as const

/** Mini-game platforms by their names in the host's `plat`. */
type MiniGamePlatform = 'wx' | 'hbs' | 'tt' | 'my'
/**
 * Without a host the comparison is with undefined, so the answer is false for each name.
 */
const isMiniGame = (name: MiniGamePlatform): boolean => host()?.plat === name

/** Finds out the platform on which the client runs. */
export class PlatformJudge {
  static getOS(): string {
    const native = nativeBridge()
    if (native) {
      return native.os
    }
    // Outside a browser `navigator` can be missing; the empty text then matches neither pattern,
    // and the result is `Unknown`.
    const agent = globalThis.navigator?.userAgent ?? ''
    if (/android/i.test(agent)) {
      return OS.Android
    }
    return /iphone|ipad|ipod/i.test(agent) ? OS.iOS : OS.Unknown
  }

  static isNative(): boolean {
    return !!nativeBridge()
  }

  /** @public */
  static isNativeAndroid(): boolean {
    return nativeBridge()?.os === OS.Android
  }

  static isNativeIOS(): boolean {
    return nativeBridge()?.os === OS.iOS
  }

  /** @public */
  static getPlateform(): string {
    return nativeBridge()?.os ?? host()?.plat ?? 'browser'
  }

  /** @public */
  static get isWx(): boolean {
    return isMiniGame('wx')
  }

  /** @public */
  static get isHwQuick(): boolean {
    return isMiniGame('hbs')
  }

  static isByteDance(): boolean {
    return isMiniGame('tt')
  }

  static isTaobao(): boolean {
    return isMiniGame('my')
  }
}
