import { host } from '../../framework'

export interface NetworkInfo {
  networkType?: string
  status?: string
}

export class NetworkUtils {
  /** The kind of the phone's network, for the power-saving screen. */
  static getInfo(handler: (info: NetworkInfo) => void): void {
    const sdk = host()
    if (sdk?.getNetworkType) {
      sdk.getNetworkType({ success: (info) => handler({ ...info, status: 'good' }) })
    } else {
      handler({ networkType: 'wifi', status: 'best' })
    }
  }
}
