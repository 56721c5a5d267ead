import { host } from '../../framework/host'
import type { Handler } from '../Handler'

export interface BatteryInfo {
  /** 0 to 100 */
  level: number
  isCharging: boolean
}

/** the level that is shown when the host can't tell the battery's */
const UNKNOWN = 50

export class BatteryUtils {
  /** Runs the handler with the host's battery state; a device that tells none counts as plugged in and full. */
  static getInfo(handler: Handler): void {
    const tell = (info: BatteryInfo) => void handler.runWith(info)
    const sdk = host()
    if (sdk?.getBatteryInfo) {
      const success = ({ level, isCharging }: Partial<BatteryInfo>) =>
        tell({ level: Number.isFinite(level) ? Number(level) : UNKNOWN, isCharging: isCharging === true })
      sdk.getBatteryInfo({ success, fail: () => success({}) })
    } else {
      tell({ level: 100, isCharging: false })
    }
  }
}
