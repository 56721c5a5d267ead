import { host } from '../../framework'

export interface NetworkInfo {
  networkType?: string
  status?: string
}

export class NetworkUtils {
  /** What kind of network the phone is on, as the power-saving screen shows it. */
  static getInfo(handler: (info: NetworkInfo) => void): void {
    const sdk = host()
    if (sdk?.getNetworkType) {
      sdk.getNetworkType({ success: (info) => handler({ ...info, status: 'good' }) })
    } else {
      handler({ networkType: 'wifi', status: 'best' })
    }
  }
}
