import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { storage } from '../../framework'
import { SdkUtils } from '../host/SdkUtils'

/** the mark belongs to the device, not to a role */
export const PAUSE_SCOPE = 'dezivu'

/** Back to the login page, which then waits for the player. */
export function leaveToLogin(): void {
  storage.set(StorageKey.PauseAutoEnterServer, 'true', PAUSE_SCOPE)
  zq.timer.scheduleOnce(() => SdkUtils.restartGame())
}
