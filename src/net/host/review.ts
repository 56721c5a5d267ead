import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { UIID } from '../../app/registry'
import { host } from '../../framework/host'
import { OS, PlatformJudge } from './PlatformJudge'

/** Views that stay shut while a store reviews the package. */
const BANNED = ['ItemGetWayWin', 'ItemGetWayRecommendedWin', 'FirstRechargePage', 'VipShopWin', 'ActPushGiftWin']
const BANNED_EXCEPT_IOS = 'WelfarePage'

/** Whether a store reviews this package; `strict` false asks only for the host's word. */
export function isOnReviewMode(strict = true): boolean {
  const { isReview = false, isIgnoreIOSReview = false } = host()?.pkgInfo ?? {}
  if (!strict) {
    return isReview
  }
  return (
    GlobalVar.pkgType >= GamePkgType.MiniRelease &&
    isReview &&
    !isIgnoreIOSReview &&
    PlatformJudge.getOS() !== OS.Android
  )
}

export function isOnNativeIOSReviewMode(): boolean {
  return PlatformJudge.isNativeIOS() && isOnReviewMode()
}

export function checkShouldBan(uiId: number | string): boolean {
  if (!isOnReviewMode()) {
    return false
  }
  const ids = UIID as unknown as { readonly [view: string]: number | undefined }
  const names = PlatformJudge.isNativeIOS() ? BANNED : [...BANNED, BANNED_EXCEPT_IOS]
  return names.some((name) => ids[name] !== undefined && ids[name] === Number(uiId))
}
