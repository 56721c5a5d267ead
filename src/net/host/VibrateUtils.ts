/*
 * Asks the host to vibrate; without a host or its function nothing happens, and the handler isn't
 * called.
 */
import { host } from '../../framework'

/** @public */
export class VibrateUtils {
  static vibrateShort(handler: () => void = () => {}, type = 'light'): void {
    host()?.vibrateShort?.({ type, success: handler })
  }

  static vibrateLong(handler: () => void = () => {}): void {
    host()?.vibrateLong?.({ success: handler })
  }
}
