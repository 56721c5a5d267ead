import { nativeBridge } from './nativeBridge'

export const OS = { Android: 'Android', iOS: 'iOS', Unknown: 'Unknown' } as const

/** mini-game platforms name themselves in the host's `plat` or as a global object of their own */
type PlatformGlobals = { wx?: unknown; qg?: unknown; hbs?: unknown; tt?: unknown; my?: unknown; document?: unknown }
const globals = globalThis as PlatformGlobals
/** A browser page may hold anything under such a short name. */
const isMiniGame = (name: keyof PlatformGlobals): boolean => !globals.document && globals[name] !== undefined

/** Tells on what the client runs. */
export class PlatformJudge {
  static getOS(): string {
    const native = nativeBridge()
    if (native) {
      return native.os
    }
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
    return nativeBridge()?.os ?? (globals.document ? 'browser' : 'minigame')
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
