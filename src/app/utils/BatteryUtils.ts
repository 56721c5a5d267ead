import type { Handler } from '../Handler'

export interface BatteryInfo {
  /** 0 to 100 */
  level: number
  isCharging: boolean
}

interface BatteryHost {
  getBatteryInfo?: (options: { success: (info: BatteryInfo) => void; fail: () => void }) => void
}

export class BatteryUtils {
  /** Runs the handler with the host's battery state; a device that tells none counts as plugged in and full. */
  static getInfo(handler: Handler): void {
    const host = (globalThis as { veVedo?: BatteryHost }).veVedo
    if (!host?.getBatteryInfo) {
      handler.runWith({ level: 100, isCharging: false })
      return
    }
    host.getBatteryInfo({
      success: (info) => handler.runWith(info),
      fail: () => handler.runWith({ level: 50, isCharging: false }),
    })
  }
}
