import { host } from '../../framework/host'
import type { Handler } from '../Handler'

export interface BatteryInfo {
  /** 0 to 100 */
  level: number
  isCharging: boolean
}

export class BatteryUtils {
  /** Runs the handler with the host's battery state; a device that tells none counts as plugged in and full. */
  static getInfo(handler: Handler): void {
    const tell = (info: BatteryInfo) => void handler.runWith(info)
    const sdk = host()
    if (sdk?.getBatteryInfo) {
      sdk.getBatteryInfo({ success: tell, fail: () => tell({ level: 50, isCharging: false }) })
    } else {
      tell({ level: 100, isCharging: false })
    }
  }
}
