import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage, tabStorage } from '../../framework'
import { SdkUtils } from '../host/SdkUtils'

/** the mark belongs to the device, not to a role */
const SCOPE = 'dezivu'
/** where nothing can be kept on the device, the tab still can */
const STORES = [storage, tabStorage]

/** Makes the login page wait for a tap, although the host would let the player in without one. */
export function pauseAutoEnter(isPaused: boolean): void {
  for (const store of STORES) {
    store.set(StorageKey.PauseAutoEnterServer, isPaused, SCOPE)
  }
}

export const isAutoEnterPaused = (): boolean =>
  STORES.some((store) => store.get(StorageKey.PauseAutoEnterServer, '', SCOPE) === 'true')

/** Back to the login page, which then waits for the player. */
export function leaveToLogin(): void {
  pauseAutoEnter(true)
  zq.timer.scheduleOnce(() => SdkUtils.restartGame())
}
