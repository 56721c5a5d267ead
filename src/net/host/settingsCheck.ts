/*
 * Compares the settings that a host page supplies with what the game needs, and logs the
 * differences as warnings for the operator. `tellSettings` first decides from the pkgType and the
 * service address which situation applies; `faultsOf` examines the single settings just for
 * packages that aren't in development and have services of their own. Nothing is corrected or
 * stopped here.
 */
import { GamePkgType, GlobalVar } from '../../app/GlobalVar'
import { log } from '../../framework'
import type { HostSdk } from '../../framework/host'
import { DEV_SERVICES } from '../settings'

/** the effect of each missing function */
const WITHOUT: { readonly [name in keyof HostSdk]?: string } = {
  login: 'all players have one account',
  pay: 'nothing can be bought for money; payServiceUrl alone sells nothing',
  cdnRoot: 'there are no game tables, so nobody gets in',
  serviceUrl: 'there are no servers, so nobody gets in',
  serviceUrl2: 'there are no notices, and ads are not counted',
  dotServiceUrl: 'there are no statistics',
  battleServiceUrl: 'replays are looked for beside the page',
  copyToClipBoard: 'nothing can be copied: invitation codes, ids, group numbers',
  wxShare: 'nobody can be invited',
}
/**
 * Taken from the development services, so a service added there has its address checked here too.
 */
const ADDRESSES = Object.keys(DEV_SERVICES) as (keyof typeof DEV_SERVICES)[]
const METHODS = ['login', 'pay', 'restartGame', 'logout', 'watchVideoAd', 'wxShare', 'copyToClipBoard'] as const

/**
 * Returns the rest of a sentence that `faultsOf` begins with the setting's name, or null if there
 * is no fault.
 */
function faultOfAddress(address: unknown, page: string): string | null {
  if (typeof address !== 'string') {
    return 'is no text'
  }
  if (!address.endsWith('/')) {
    return `must end in "/": ${address}`
  }
  try {
    const { protocol } = new URL(address, page)
    return page.startsWith('https:') && protocol === 'http:'
      ? `must begin with https, as the page does: ${address}`
      : null
  } catch {
    return `is no address: ${address}`
  }
}

/** Mistakes in the settings of a host page, in words for its author. */
export function faultsOf(sdk: HostSdk, page: string): string[] {
  // An empty text counts as missing, but 0 or false counts as given and is then reported for its
  // type.
  const given = (name: keyof HostSdk): boolean => sdk[name] !== undefined && sdk[name] !== null && sdk[name] !== ''
  const missing = Object.entries(WITHOUT).filter(([name]) => !given(name as keyof HostSdk))
  const addresses = ADDRESSES.filter(given).map((name) => [name, faultOfAddress(sdk[name], page)] as const)
  // A function that is absent but not listed in `WITHOUT`, such as `logout`, is not reported at
  // all; one of the wrong type is.
  const methods = METHODS.filter((name) => given(name) && typeof sdk[name] !== 'function')
  return [
    ...missing.map(([name, lack]) => `${name} is missing: ${lack}`),
    ...addresses.flatMap(([name, fault]) => (fault ? [`${name} ${fault}`] : [])),
    ...methods.map((name) => `${name} is no function`),
  ]
}

/** Logs the mistakes once, at the start: their effects may show much later. */
export function tellSettings(sdk: HostSdk): void {
  const { pkgType } = GlobalVar
  const isDeveloped = pkgType === GamePkgType.DevLocal
  const isStandIn = sdk.serviceUrl === DEV_SERVICES.serviceUrl
  // An unknown pkgType doesn't end the checks: it isn't the developers' one, so the host's
  // settings are still examined below.
  if (!Object.values<number>(GamePkgType).includes(pkgType)) {
    log.operator.warn(`config/version.json: there is no pkgType ${pkgType}`)
  }
  if (isDeveloped && !isStandIn && sdk.serviceUrl) {
    log.operator.warn('config/version.json: pkgType 1 is for developers, the services of window.veVedo are not asked')
  } else if (!isDeveloped && isStandIn) {
    log.operator.warn('window.veVedo is missing: all services are looked for beside the page')
  } else if (!isDeveloped) {
    for (const fault of faultsOf(sdk, globalThis.location?.href ?? 'https://localhost/')) {
      log.operator.warn(`window.veVedo: ${fault}`)
    }
  }
}
